import { type Canvas, createCanvas, type SKRSContext2D } from "@napi-rs/canvas";
import { TYPEFACE } from "../../../art/paint/letters.ts";
import type { Pixels } from "../pictures/paintPicture.ts";

/** One field of a contact sheet. */
export interface Exhibit {
  readonly label: string;
  readonly width: number;
  readonly height: number;
  /** Draws the exhibit in its own units. The origin is its upper left corner. */
  draw(context: SKRSContext2D): void;
}

const GAP = 12;
const LABEL = 22;
/** The font of the game, because it looks the same on every machine. */
const FONT = `15px ${TYPEFACE}`;
/** A middle tone, on which both light and dark outlines show. */
const BACKGROUND = "#8f9fc0";

export function toCanvas({ width, height, data }: Pixels): Canvas {
  const canvas = createCanvas(width, height);
  const context = canvas.getContext("2d");
  const image = context.createImageData(width, height);
  image.data.set(data);
  context.putImageData(image, 0, 0);
  return canvas;
}

interface Row {
  readonly exhibits: readonly Exhibit[];
  readonly height: number;
}

const measuring = createCanvas(1, 1).getContext("2d");
measuring.font = FONT;
/** The width of an exhibit on the sheet. A small one is as wide as its label. */
const widthOf = (exhibit: Exhibit, scale: number) =>
  Math.max(exhibit.width * scale, measuring.measureText(exhibit.label).width) + GAP;

/** Puts the exhibits into rows, each with as many as fit. */
function layOut(exhibits: readonly Exhibit[], scale: number, width: number): Row[] {
  const rows: Exhibit[][] = [];
  let used = Number.POSITIVE_INFINITY;
  for (const exhibit of exhibits) {
    const wide = widthOf(exhibit, scale);
    if (used + wide > width) {
      rows.push([]);
      used = GAP;
    }
    rows.at(-1)?.push(exhibit);
    used += wide;
  }
  return rows.map((row) => ({
    exhibits: row,
    height: Math.max(...row.map(({ height }) => height * scale)) + LABEL + GAP,
  }));
}

/** Draws all exhibits on one sheet, at the largest scale up to `largest` at which all of them fit. */
export function drawSheet(exhibits: readonly Exhibit[], largest = 1, width = 1600, height = 1200): Canvas {
  let scale = largest;
  const widest = Math.max(...exhibits.map((exhibit) => exhibit.width));
  scale = Math.min(scale, (width - 2 * GAP) / widest);
  let rows = layOut(exhibits, scale, width);
  const tall = () => rows.reduce((sum, row) => sum + row.height, GAP);
  while (tall() > height && scale > 0.02) {
    scale *= 0.95;
    rows = layOut(exhibits, scale, width);
  }
  const usedWidth = Math.max(
    ...rows.map((row) => row.exhibits.reduce((sum, exhibit) => sum + widthOf(exhibit, scale), GAP)),
  );
  const canvas = createCanvas(Math.ceil(Math.max(usedWidth, 200)), Math.ceil(tall()));
  const context = canvas.getContext("2d");
  context.fillStyle = BACKGROUND;
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.font = FONT;
  let y = GAP;
  for (const row of rows) {
    let x = GAP;
    for (const exhibit of row.exhibits) {
      context.fillStyle = "#ffffff18";
      context.fillRect(x, y, exhibit.width * scale, exhibit.height * scale);
      context.fillStyle = "#ffffff";
      context.fillText(exhibit.label, x, y + exhibit.height * scale + 16);
      context.save();
      context.translate(x, y);
      context.scale(scale, scale);
      exhibit.draw(context);
      context.restore();
      x += widthOf(exhibit, scale);
    }
    y += row.height;
  }
  return canvas;
}
