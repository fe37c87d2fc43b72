import { crc32, deflateSync } from "node:zlib";

const SIGNATURE = [137, 80, 78, 71, 13, 10, 26, 10];
const PALETTE = 3;

/** A picture whose pixels are numbers of colours in a palette. */
export interface Indexed {
  readonly width: number;
  readonly height: number;
  readonly indexes: Uint8Array;
  /** Four bytes for each colour, at most 256 of them. */
  readonly palette: Uint8Array;
}

function chunk(type: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const framed = Buffer.alloc(body.length + 8);
  framed.writeUInt32BE(data.length, 0);
  body.copy(framed, 4);
  framed.writeUInt32BE(crc32(body), body.length + 4);
  return framed;
}

function assemble(
  width: number,
  height: number,
  colourType: number,
  rows: Uint8Array,
  extra: Buffer[],
): Uint8Array {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, colourType, 0, 0, 0], 8);
  // With less memory, the compressor makes shorter blocks, each with codes that suit its part of the picture.
  const packed = deflateSync(rows, { level: 9, memLevel: 7 });
  return Buffer.concat([
    Buffer.from(SIGNATURE),
    chunk("IHDR", header),
    ...extra,
    chunk("IDAT", packed),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

export function encodeIndexed({ width, height, indexes, palette }: Indexed): Uint8Array {
  const rows = new Uint8Array((width + 1) * height);
  for (let y = 0; y < height; y++)
    rows.set(indexes.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
  const colours = palette.length / 4;
  const solid = Buffer.alloc(colours * 3);
  const alphas = Buffer.alloc(colours);
  for (let colour = 0; colour < colours; colour++) {
    solid.set(palette.subarray(colour * 4, colour * 4 + 3), colour * 3);
    alphas[colour] = palette[colour * 4 + 3] ?? 0;
  }
  return assemble(width, height, PALETTE, rows, [chunk("PLTE", solid), chunk("tRNS", alphas)]);
}
