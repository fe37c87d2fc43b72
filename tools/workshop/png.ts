/*
 * Writes pixels as PNG files, in true colour with alpha or with a palette. Both encoders build
 * rows that begin with the number of their filter, and `assemble` compresses these and puts them
 * between the other chunks. True colour gets a filter chosen row by row, while indexed rows stay
 * unfiltered.
 */
import { crc32, deflateSync } from "node:zlib";
import type { Pixels } from "./paintPicture.ts";

const SIGNATURE = [137, 80, 78, 71, 13, 10, 26, 10];
const PALETTE = 3;
const TRUE_COLOUR = 6;

/** Pixels that name their colours by number. */
export interface Indexed {
  readonly width: number;
  readonly height: number;
  readonly indexes: Uint8Array;
  /** Four bytes for each colour, at most 256 of them. */
  readonly palette: Uint8Array;
}

/**
 * The length counts the data alone, but the checksum covers the type, too. Empty data gives 12
 * bytes.
 */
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
  // Eight bits for each channel or index, the colour type, then PNG's standard compression and
  // filtering, without interlacing.
  header.set([8, colourType, 0, 0, 0], 8);
  // Less memory makes shorter blocks, each with codes that suit its part of the picture.
  const packed = deflateSync(rows, { level: 9, memLevel: 7 });
  return Buffer.concat([
    Buffer.from(SIGNATURE),
    chunk("IHDR", header),
    ...extra,
    chunk("IDAT", packed),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

/**
 * PNG's Paeth predictor. For left 10, up 20 and corner 12 the distances are 8, 2 and 6, so it
 * gives 20. Ties must go to left, then up, as decoders decide them the same way.
 */
const nearest = (left: number, up: number, corner: number) => {
  const [toLeft, toUp, toCorner] = [
    Math.abs(up - corner),
    Math.abs(left - corner),
    Math.abs(left + up - 2 * corner),
  ];
  if (toLeft <= toUp && toLeft <= toCorner) return left;
  return toUp <= toCorner ? up : corner;
};

/** For each row, the way of telling it from its neighbours that leaves the smallest numbers. */
function filterRows({ width, height, data }: Pixels): Uint8Array {
  const stride = width * 4;
  const rows = new Uint8Array((stride + 1) * height);
  const attempts = Array.from({ length: 5 }, () => new Uint8Array(stride));
  for (let y = 0; y < height; y++) {
    const sums = [0, 0, 0, 0, 0];
    for (let x = 0; x < stride; x++) {
      const value = data[y * stride + x] ?? 0;
      // Four bytes back lies the same channel of the previous pixel. Neighbours outside the
      // picture count as 0, as decoders assume.
      const left = x >= 4 ? (data[y * stride + x - 4] ?? 0) : 0;
      const up = y > 0 ? (data[(y - 1) * stride + x] ?? 0) : 0;
      const corner = x >= 4 && y > 0 ? (data[(y - 1) * stride + x - 4] ?? 0) : 0;
      // The order is that of PNG's filter numbers 0 to 4, since the position of the winner is
      // written into the file.
      const guesses = [0, left, up, (left + up) >> 1, nearest(left, up, corner)];
      for (let filter = 0; filter < 5; filter++) {
        // Differences wrap around: value 3 with guess 5 leaves 254, which counts as 2 in the sum.
        const rest = (value - (guesses[filter] ?? 0)) & 255;
        const attempt = attempts[filter];
        if (attempt) attempt[x] = rest;
        sums[filter] = (sums[filter] ?? 0) + (rest < 128 ? rest : 256 - rest);
      }
    }
    const best = sums.indexOf(Math.min(...sums));
    rows[y * (stride + 1)] = best;
    const winner = attempts[best];
    if (winner) rows.set(winner, y * (stride + 1) + 1);
  }
  return rows;
}

export const encodeTrueColour = (pixels: Pixels): Uint8Array =>
  assemble(pixels.width, pixels.height, TRUE_COLOUR, filterRows(pixels), []);

export function encodeIndexed({ width, height, indexes, palette }: Indexed): Uint8Array {
  // The first byte of each row stays 0, which means no filter.
  const rows = new Uint8Array((width + 1) * height);
  for (let y = 0; y < height; y++)
    rows.set(indexes.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
  // PNG keeps the colours and their alphas in separate chunks, so each group of four bytes is
  // split into three and one.
  const colours = palette.length / 4;
  const solid = Buffer.alloc(colours * 3);
  const alphas = Buffer.alloc(colours);
  for (let colour = 0; colour < colours; colour++) {
    solid.set(palette.subarray(colour * 4, colour * 4 + 3), colour * 3);
    alphas[colour] = palette[colour * 4 + 3] ?? 0;
  }
  // The palette must come before its alphas, and both before the pixels.
  return assemble(width, height, PALETTE, rows, [chunk("PLTE", solid), chunk("tRNS", alphas)]);
}
