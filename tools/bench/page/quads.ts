/*
 * Draws 20,000 small turned quads in two ways, so that their times can be compared. One way passes
 * each quad through Bitmap and the batch, the other writes the vertices itself and hands them over
 * in a single call. Both read the same positions, angles, tints and textures, and the angles move
 * on before each timed drawing. The arrays, canvas and pictures are set up as the module loads,
 * and window.quads is assigned last, so once it exists everything it needs is ready.
 */
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import { Bitmap } from "../../../src/platform/graphics/Bitmap.ts";
import { OrthographicCamera } from "../../../src/platform/graphics/OrthographicCamera.ts";
import { STORED_WORDS } from "../../../src/platform/graphics/PolygonBatch.ts";
import { WebGlGraphics } from "../../../src/platform/graphics/WebGlGraphics.ts";

declare global {
  interface Window {
    quads: {
      /** Returns the milliseconds of each frame. The frames are drawn in the two ways by turns. */
      time(frames: number): Promise<{ batch: number[]; bare: number[] }>;
      /** Draws this many frames through the batch, and returns the draw calls of the last one. */
      draw(frames: number): number;
    };
  }
}

const QUADS = 20_000;
const TEXTURES = 8;
const SIZE = 4;
const WARM_UP = 60;

const xs = new Float32Array(QUADS);
const ys = new Float32Array(QUADS);
const angles = new Float32Array(QUADS);
const tints = new Uint8Array(QUADS * 4);
for (let quad = 0; quad < QUADS; quad++) {
  // The remainder keeps a whole unturned quad on the canvas: x stays below 1276 and y below 716.
  xs[quad] = (quad * 37) % (1280 - SIZE);
  ys[quad] = (quad * 101) % (720 - SIZE);
  angles[quad] = quad % 360;
  // The byte array keeps each value modulo 256. Quad 300 gets 44, 132, 52 and an alpha of 128 + 44
  // = 172. Alpha never falls below 128.
  tints.set([quad, quad * 3, quad * 7, 128 + (quad % 128)], quad * 4);
}

const canvas = document.createElement("canvas");
canvas.width = 1280;
canvas.height = 720;
document.body.append(canvas);
const graphics = new WebGlGraphics(canvas);
const { batch } = graphics;
const camera = new OrthographicCamera(1280, 720);

const images = Array.from({ length: TEXTURES }, (_, texture) => {
  const picture = new OffscreenCanvas(SIZE, SIZE);
  const context = picture.getContext("2d");
  if (!context) throw new Error("The browser has no canvas.");
  context.fillStyle = `hsl(${texture * 45} 80% 60%)`;
  context.fillRect(0, 0, SIZE, SIZE);
  AssetStore.put(`quad${texture}.png`, picture.transferToImageBitmap());
  return new Bitmap(`quad${texture}.png`);
});

/** Draws the frame as the game does: every picture goes through the one function for images. */
function drawWithBatch(): void {
  batch.startFrame();
  batch.begin();
  batch.setProjection(camera.combined);
  for (let quad = 0; quad < QUADS; quad++) {
    const tint = quad * 4;
    // Neighbouring quads have different textures, since the index modulo 8 picks the picture.
    Bitmap.drawBitmapFull(
      batch,
      images[quad % TEXTURES] as Bitmap,
      xs[quad] as number,
      ys[quad] as number,
      -1,
      -1,
      -1,
      -1,
      tints[tint] as number,
      tints[tint + 1] as number,
      tints[tint + 2] as number,
      tints[tint + 3] as number,
      SIZE / 2,
      SIZE / 2,
      angles[quad] as number,
      1,
      1,
    );
  }
  batch.end();
}

const bareVertices = new Float32Array(QUADS * 4 * STORED_WORDS);
/**
 * A second view of the same memory. Colours must be written through it as whole numbers, because
 * storing them as floats would change their bits.
 */
const bareColors = new Uint32Array(bareVertices.buffer);
/**
 * Built once and reused for each frame, so drawBare only refills the vertices. The order of the
 * textures must match the unit numbers written there.
 */
const bareCall = {
  vertices: bareVertices,
  vertexCount: QUADS * 4,
  indices: new Uint32Array(0),
  indexCount: QUADS * 6,
  isQuadsOnly: true,
  textures: images.map((image) => image.texture),
  textureCount: TEXTURES,
  projection: camera.combined,
  blendSource: 770,
  blendDestination: 771,
};

/** Draws the same frame with as little work as possible. */
function drawBare(): void {
  graphics.clear();
  for (let quad = 0, at = 0; quad < QUADS; quad++) {
    const angle = ((angles[quad] as number) * -Math.PI) / 180;
    // Half the side is already multiplied in. At angle 0, cos is 2 and sin is 0, so the corners
    // lie 2 units from the centre.
    const cos = (Math.cos(angle) * SIZE) / 2;
    const sin = (Math.sin(angle) * SIZE) / 2;
    const x = (xs[quad] as number) + SIZE / 2;
    const y = (ys[quad] as number) + SIZE / 2;
    const tint = quad * 4;
    // Alpha takes the highest byte and red the lowest. As alpha is at least 128, the result is
    // negative, but the Uint32Array stores the same 32 bits as a positive number.
    const color =
      ((tints[tint + 3] as number) << 24) |
      ((tints[tint + 2] as number) << 16) |
      ((tints[tint + 1] as number) << 8) |
      (tints[tint] as number);
    const unit = quad % TEXTURES;
    // Each vertex takes six words: x, y, colour, two picture coordinates and the texture unit.
    // These fixed offsets must agree with STORED_WORDS, which moves on to the next quad.
    bareVertices[at] = x - cos + sin;
    bareVertices[at + 1] = y - sin - cos;
    bareColors[at + 2] = color;
    bareVertices[at + 3] = 0;
    bareVertices[at + 4] = 0;
    bareVertices[at + 5] = unit;
    bareVertices[at + 6] = x - cos - sin;
    bareVertices[at + 7] = y - sin + cos;
    bareColors[at + 8] = color;
    bareVertices[at + 9] = 0;
    bareVertices[at + 10] = 1;
    bareVertices[at + 11] = unit;
    bareVertices[at + 12] = x + cos - sin;
    bareVertices[at + 13] = y + sin + cos;
    bareColors[at + 14] = color;
    bareVertices[at + 15] = 1;
    bareVertices[at + 16] = 1;
    bareVertices[at + 17] = unit;
    bareVertices[at + 18] = x + cos + sin;
    bareVertices[at + 19] = y + sin - cos;
    bareColors[at + 20] = color;
    bareVertices[at + 21] = 1;
    bareVertices[at + 22] = 0;
    bareVertices[at + 23] = unit;
    at += 4 * STORED_WORDS;
  }
  graphics.draw(bareCall);
}

function turnQuads(): void {
  for (let quad = 0; quad < QUADS; quad++) angles[quad] = ((angles[quad] as number) + 1.5) % 360;
}

async function timeFrame(draw: () => void): Promise<number> {
  // Turning comes before the clock starts, so its cost isn't counted.
  turnQuads();
  const start = performance.now();
  draw();
  const time = performance.now() - start;
  // Without this pause, software rendering would fall behind and take its time from the next frame.
  await new Promise(requestAnimationFrame);
  return time;
}

window.quads = {
  async time(frames) {
    const batchTimes: number[] = [];
    const bareTimes: number[] = [];
    // One round times both ways. With 120 frames there are 180 rounds, and the first 60 are left
    // out of both lists.
    for (let frame = 0; frame < WARM_UP + frames; frame++) {
      const batchTime = await timeFrame(drawWithBatch);
      const bareTime = await timeFrame(drawBare);
      if (frame < WARM_UP) continue;
      batchTimes.push(batchTime);
      bareTimes.push(bareTime);
    }
    return { batch: batchTimes, bare: bareTimes };
  },

  draw(frames) {
    // Neither turns the quads nor pauses, so the loop runs nothing but the batch's way of drawing.
    for (let frame = 0; frame < frames; frame++) drawWithBatch();
    return batch.renderCalls;
  },
};
