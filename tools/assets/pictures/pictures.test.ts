/*
 * Checks the way of pictures from painting to use, with real canvases and the game's own readers
 * of fonts and frames. Some tests look at pixels: they compare packed pages or stored files with
 * what was painted. Others pass a finished sheet through `serve` into the `AssetStore` and then
 * measure what the game makes of it. Each sheet is stored under its own path, so that the tests
 * don't read each other's.
 */
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import "../../../art/paint/letters.ts";
import { type FontDescription, type Picture, skeleton } from "../../../art/workshop.ts";
import { GameFont } from "../../../src/gamemanager/text/GameFont.ts";
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import type { Batch } from "../../../src/platform/graphics/Batch.ts";
import { SpriteFrame } from "../../../src/platform/graphics/SpriteFrame.ts";
import { makeProduct } from "../makeProduct.ts";
import { encodePicture } from "./encodePicture.ts";
import { makeFont } from "./makeFont.ts";
import { makeFrames } from "./makeFrames.ts";
import { pack } from "./pack.ts";
import { cut, type Pixels } from "./paintPicture.ts";

/** Makes pixels of many colours, so that a misplaced one is found. */
function pattern(width: number, height: number, seed: number): Pixels {
  // The sum is taken modulo a prime, so values repeat only after 251 bytes, and a shift by a pixel
  // or a row shows. The seed moves the start, which makes pictures of equal size differ.
  const data = new Uint8ClampedArray(width * height * 4).map((_, at) => (at * 31 + seed * 77) % 251);
  return { width, height, data };
}

async function decode(png: Uint8Array): Promise<Pixels> {
  const picture = await loadImage(png);
  const context = createCanvas(picture.width, picture.height).getContext("2d");
  context.drawImage(picture, 0, 0);
  return context.getImageData(0, 0, picture.width, picture.height);
}

/** Puts a finished sheet where the game reads it. */
function serve(path: string, { list, page }: { list: string; page: Pixels }): string {
  AssetStore.put(`${path}.sprites`, list);
  // This image has a size but no pixels, so tests that use it can check places and measures, not
  // colours.
  AssetStore.put(`${path}.png`, { width: page.width, height: page.height, close() {} });
  return path;
}

test("pictures with their own palette are on their own page", async () => {
  const plain = (width: number, height: number, colour: string, palette = ""): Picture => ({
    width,
    height,
    ...(palette && { palette }),
    paint(context) {
      context.fillStyle = colour;
      // The fill reaches a full width and height to both sides of the anchor, so it covers the
      // picture although the anchor is in its middle.
      context.fillRect(-width, -height, 2 * width, 2 * height);
    },
  });
  const slots = [
    { name: "sky", bone: "root", picture: plain(90, 60, "#0000ff", "sky") },
    { name: "sun", bone: "root", picture: plain(30, 30, "#ffff00") },
  ];
  const files = await makeProduct(skeleton("menu", { slots }));
  const pages = new Map(files.map((file) => [file.path, "pixels" in file ? file.pixels : null]));
  const list = files.find(({ path }) => path === "menu/skeleton.atlas");
  const atlas = JSON.parse(new TextDecoder().decode(list && "bytes" in list ? list.bytes : undefined));
  for (const [name, colour] of [
    ["sky", [0, 0, 255, 255]],
    ["sun", [255, 255, 0, 255]],
  ] as const) {
    const { page, x, y } = atlas.regions.find((region: { name: string }) => region.name === name);
    const painted = pages.get(`menu/${atlas.pages[page].file}`);
    // The top left pixel of the region is enough, because each picture has a single colour. A
    // wrong page or place would give another colour or none.
    const at = (y * (painted?.width ?? 0) + x) * 4;
    expect([...(painted?.data.slice(at, at + 4) ?? [])]).toEqual(colour);
  }
  expect(atlas.pages).toHaveLength(2);
});

test("packed pictures keep all their pixels and a rim, and equal ones share a place", () => {
  // Neither 37 and 90 nor 53 and 70 share a factor, so all 60 widths differ, and so do all
  // heights.
  const sizes = Array.from(
    { length: 60 },
    (_, index) => [3 + ((index * 37) % 90), 2 + ((index * 53) % 70)] as const,
  );
  const pictures = new Map(
    sizes.map(([width, height], index) => [`${index}`, pattern(width, height, index)]),
  );
  // This has the size and seed of picture "0", which makes it equal byte for byte.
  pictures.set("twin", pattern(3, 2, 0));
  const page = pack(pictures);
  const taken = new Uint8Array(page.width * page.height);
  for (const [name, { x, y, width, height }] of page.places) {
    const original = pictures.get(name)?.data ?? [];
    expect(Buffer.from(cut(page, x, y, width, height).data).equals(Buffer.from(original))).toBe(true);
    // The twin lies where "0" lies, and counting that place again would look like an overlap.
    if (name === "twin") continue;
    // The loops start one pixel before the picture and end one after it, so rims are counted too
    // and may not overlap either.
    for (let row = y - 1; row <= y + height; row++)
      for (let at = row * page.width + x - 1; at <= row * page.width + x + width; at++)
        taken[at] = (taken[at] ?? 0) + 1;
  }
  expect(taken.some((count) => count > 1)).toBe(false);
  expect(page.places.get("twin")).toEqual(page.places.get("0"));
  expect(() => pack(new Map([["wall", pattern(5000, 1, 0)]]))).toThrow(
    '"wall" is 5000 x 1 pixels and fits no page',
  );
});

test("small pictures fill the gap between a pole and a plank", () => {
  const blocks = [1, 2, 3, 4].map((seed) => [`block${seed}`, pattern(140, 70, seed)] as const);
  // With rims, the pole is 12 x 144, the plank 296 x 82 and each block 142 x 72. Two rows of two
  // blocks beside the pole are 12 + 284 = 296 wide and 144 high, and the plank adds 82. The
  // expected 296 x 226 thus leaves no pixel empty.
  const page = pack(new Map([["pole", pattern(10, 142, 0)], ["plank", pattern(294, 80, 0)], ...blocks]));
  expect([page.width, page.height]).toEqual([296, 226]);
});

/** Returns the mean error of the colours in the stored picture. */
async function measureError(painted: Pixels, file: Uint8Array): Promise<number> {
  const { data } = await decode(file);
  return data.reduce((sum, value, at) => sum + Math.abs(value - painted.data[at]!), 0) / data.length;
}

test("soft, crisp and noisy pictures look like their paintings when they are stored", async () => {
  const context = createCanvas(200, 100).getContext("2d");
  const sky = context.createLinearGradient(0, 0, 200, 100);
  for (const [place, colour] of ["#1c78e8", "#fff2cf", "#f5402f"].entries())
    sky.addColorStop(place / 2, colour);
  context.fillStyle = sky;
  context.fillRect(0, 0, 200, 100);
  const soft = context.getImageData(0, 0, 200, 100);

  // `getImageData` returned a copy, so `soft` keeps its pixels when the canvas is used again.
  context.clearRect(0, 0, 200, 100);
  for (const [at, colour] of ["#ff0000", "#0000ff", "#00ff00"].entries()) {
    context.fillStyle = colour;
    context.fillRect(at * 9, at * 9, 7, 90);
  }
  const crisp = context.getImageData(0, 0, 200, 100);

  let seed = 1;
  const noise = pattern(64, 64, 1);
  for (let at = 0; at < noise.data.length; at++) {
    // A fixed start gives the same noise in each run. The product stays far below 2 ** 53, so no
    // digits are lost.
    seed = (seed * 48271) % 2147483647;
    // Noise is opaque, because a canvas multiplies colours with alpha, and clear pixels would not
    // come back exactly from `decode`.
    noise.data[at] = at % 4 === 3 ? 255 : seed & 255;
  }
  // The second value is the largest mean error of a byte, alpha included. Zero demands that each
  // byte returns unchanged, while the gradient may lose a little.
  for (const [painted, most] of [
    [soft, 1.5],
    [crisp, 0],
    [noise, 0],
  ] as const) {
    const { bytes, width, height } = await encodePicture(painted);
    expect([width, height]).toEqual([painted.width, painted.height]);
    expect(await measureError(painted, bytes)).toBeLessThanOrEqual(most);
  }
});

/** Returns the top and the foot of each letter that the game draws for a text at (0, 0). */
function letters(font: GameFont, text: string): { top: number; foot: number }[] {
  const drawn: { top: number; foot: number }[] = [];
  const batch: Pick<Batch, "drawSprite"> = {
    drawSprite(sprite) {
      const vertices = sprite.getCorners();
      // The corners are five numbers apart, with the height second in each. Taking the least and
      // the greatest makes their order irrelevant.
      const heights = [1, 6, 11, 16].map((at) => vertices[at] ?? 0);
      drawn.push({ top: Math.min(...heights), foot: Math.max(...heights) });
    },
  };
  font.drawStringScaled(batch as Batch, text, 0, 0, 1);
  return drawn;
}

const plain: FontDescription = { typeface: "Lilita One", capitals: 30 };

test("the game reads a font as it was painted", () => {
  // The anchor is in the middle of the lower edge, and the paint ends there, so the coin's foot is
  // on the line of the letters.
  const coin: Picture = {
    width: 30,
    height: 30,
    anchor: [15, 30],
    paint: (context) => context.fillRect(-15, -30, 30, 30),
  };
  const font = new GameFont(serve("plain", makeFont({ ...plain, signs: { "|": coin } })));
  expect(Math.abs(font.lineHeight - 30)).toBeLessThanOrEqual(3);
  // Each character must give one sprite, so quotes, "<" and "&" have to survive being written to
  // the list and read again.
  expect(letters(font, 'Bg"<&|')).toHaveLength(6);
  // A "g" hangs below the line, and its top is lower than that of a "B". The coin stands on the line.
  const [capital, small, sign] = letters(font, "Bg|");
  expect(capital?.top).toBe(0);
  expect(small?.top).toBeGreaterThan(3);
  expect(small?.foot).toBeGreaterThan((capital?.foot ?? 0) + 3);
  // The "B" keeps an empty pixel below its foot, but the coin fills its picture to the edge, so
  // their feet can't match exactly.
  expect(Math.abs((sign?.foot ?? 0) - (capital?.foot ?? 0))).toBeLessThanOrEqual(2);

  const outlined = new GameFont(serve("outlined", makeFont({ ...plain, outline: 4 })));
  // The outline is added to the advance of each letter: four letters times 4 make 16. The widths
  // of the letters themselves cancel out.
  expect(outlined.getStringWidth("Goal") - font.getStringWidth("Goal")).toBe(16);
});

// Each case breaks one thing only, so that no earlier check in `makeFont` throws another sentence
// first.
test.each([
  ['needs the letter "B"', { characters: "A1" }],
  ['needs the letter "1"', { characters: "AB" }],
  ["isn't registered", { typeface: "Nobody's Hand" }],
])("a font that the game can't use is a mistake: %s", (sentence, more) => {
  expect(() => makeFont({ ...plain, ...more })).toThrow(sentence);
});

test("the game reads frames in their order, each at its place in the whole", () => {
  const puff = (x: number, size: number): Picture => ({
    width: 40,
    height: 30,
    anchor: [0, 0],
    paint: (context) => context.fillRect(x, 10, size, size),
  });
  const frames = SpriteFrame.loadFrames(
    serve("puff", makeFrames({ small: puff(5, 4), large: puff(20, 12) })),
  );
  // The small square covers columns 5 to 8. With an empty pixel on each side its image is 6 wide
  // and starts at 4, and its top moves from 10 to 9. The large one covers 20 to 31, which gives 14
  // and 19.
  expect(
    frames.map(({ image, offsetX, offsetY, frameWidth, frameHeight }) => [
      image?.width,
      offsetX,
      offsetY,
      frameWidth,
      frameHeight,
    ]),
  ).toEqual([
    [6, 4, 9, 40, 30],
    [14, 19, 9, 40, 30],
  ]);
});
