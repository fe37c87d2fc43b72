import { createCanvas } from "@napi-rs/canvas";
import type { Picture } from "../../../art/workshop.ts";
import { mistake } from "../mistake.ts";

/** Pixels of four bytes each. Colours are not multiplied with alpha. */
export interface Pixels {
  readonly width: number;
  readonly height: number;
  readonly data: Uint8ClampedArray;
}

export interface Painted extends Pixels {
  /** The top left corner, in pixels from the picture's anchor. */
  readonly left: number;
  readonly top: number;
  /** Pixels for each unit. */
  readonly density: number;
  /** Pictures with the same palette are on the same page. */
  readonly palette?: string;
}

/** Pixels with less alpha than this can't be seen. Without the limit, blurred shadows would have wide empty borders. */
const FAINT = 3;

export interface Area {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** Returns the painted part of a picture in pixels, or null if nothing is painted. */
export function paintedArea({ width, height, data }: Pixels): Area | null {
  const rows = new Uint8Array(height);
  const columns = new Uint8Array(width);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < FAINT) continue;
      rows[y] = 1;
      columns[x] = 1;
    }
  }
  if (!columns.includes(1)) return null;
  return {
    left: columns.indexOf(1),
    top: rows.indexOf(1),
    right: columns.lastIndexOf(1) + 1,
    bottom: rows.lastIndexOf(1) + 1,
  };
}

export function trim(picture: Painted, name: string): Painted {
  const area =
    paintedArea(picture) ?? mistake(`Picture "${name}" is empty: it paints nothing inside its size.`);
  // One empty pixel stays around the paint, so that its edge is smooth when the picture turns.
  const left = Math.max(0, area.left - 1);
  const top = Math.max(0, area.top - 1);
  const right = Math.min(picture.width, area.right + 1);
  const bottom = Math.min(picture.height, area.bottom + 1);
  if (right - left === picture.width && bottom - top === picture.height) return picture;
  return {
    ...picture,
    ...cut(picture, left, top, right - left, bottom - top),
    left: picture.left + left,
    top: picture.top + top,
  };
}

export function cut(source: Pixels, left: number, top: number, width: number, height: number): Pixels {
  const data = new Uint8ClampedArray(width * height * 4);
  for (let y = 0; y < height; y++) {
    const from = ((top + y) * source.width + left) * 4;
    data.set(source.data.subarray(from, from + width * 4), y * width * 4);
  }
  return { width, height, data };
}

/** Returns where a picture's pixels will be. */
function frameOf(picture: Picture, name: string): Omit<Painted, "data"> {
  const density = picture.density ?? 1;
  const [anchorX, anchorY] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  const width = Math.ceil(picture.width * density - 1e-6);
  const height = Math.ceil(picture.height * density - 1e-6);
  if (!(width > 0 && height > 0)) mistake(`Picture "${name}" has no size.`);
  const { palette } = picture;
  return {
    width,
    height,
    left: -anchorX * density,
    top: -anchorY * density,
    density,
    ...(palette !== undefined && { palette }),
  };
}

export function paintPicture(picture: Picture, name: string): Painted {
  const frame = frameOf(picture, name);
  const { width, height, left, top, density } = frame;
  const context = createCanvas(width, height).getContext("2d");
  context.translate(-left, -top);
  context.scale(density, density);
  picture.paint(context);
  return { ...frame, data: context.getImageData(0, 0, width, height).data };
}

/** Returns a picture that is painted only when its pixels are first used. */
export function paintLater(picture: Picture, name: string): Painted {
  let painted: Painted | null = null;
  return {
    ...frameOf(picture, name),
    get data() {
      painted ??= paintPicture(picture, name);
      return painted.data;
    },
  };
}
