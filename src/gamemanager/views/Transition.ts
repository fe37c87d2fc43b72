import { GameApp } from "../../platform/GameApp.ts";
import { type Batch, VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { packColor, WHITE } from "../../platform/graphics/PackedColor.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { Texture } from "../../platform/graphics/Texture.ts";

const WIPE_STEPS = 20;
const FADE_STEPS = 7;

/** How far the flag's foot lies to the left of its top. */
const LEAN = 180;
const CELL = 60;
const COLUMNS = 3;
const HEM = 14;
const SHADOW = 26;
const FLAG_WIDTH = COLUMNS * CELL + 2 * HEM;

const CREAM = packColor(255, 243, 218, 255);
const NIGHT = packColor(43, 26, 94, 255);
const GOLD = packColor(255, 194, 31, 255);
const SHADE = packColor(43, 18, 56, 70);

const corners = new Float32Array(4 * VERTEX_FLOATS);

/**
 * Moves the last picture of the old view off the screen. The new view is below it from the first step on, and gets all
 * input.
 */
export class Transition {
  private static picture: Texture | null = null;
  private static hasFlag = false;
  private static stepsLeft = 0;

  static get isRunning(): boolean {
    return Transition.picture !== null;
  }

  /** Call this before a change of view. A chequered flag then sweeps the old view away. */
  static wipe(): void {
    Transition.start(WIPE_STEPS, true);
  }

  /** Call this before a small change. The old picture then fades. */
  static fade(): void {
    Transition.start(FADE_STEPS, false);
  }

  /** Takes a picture of the screen. If a transition is still running, it is part of the picture. */
  private static start(steps: number, hasFlag: boolean) {
    const picture = GameApp.photograph();
    Transition.picture?.dispose();
    Transition.picture = picture;
    Transition.stepsLeft = steps;
    Transition.hasFlag = hasFlag;
  }

  static update(): void {
    if (!Transition.picture || --Transition.stepsLeft > 0) return;
    Transition.picture.dispose();
    Transition.picture = null;
  }

  static paint(batch: Batch): void {
    const { picture, stepsLeft } = Transition;
    if (!picture) return;
    if (Transition.hasFlag) paintWipe(batch, picture, 1 - (stepsLeft - 1) / WIPE_STEPS);
    else {
      const color = packColor(255, 255, 255, (255 * stepsLeft) / (FADE_STEPS + 1));
      paintStripe(batch, picture, color, 0, SCREEN_WIDTH + LEAN, 0, SCREEN_HEIGHT);
    }
  }
}

/** The flag is on the screen at once, and slows down towards the far side. */
function paintWipe(batch: Batch, picture: Texture, done: number) {
  const way = 1 - (1 - done) ** 1.5;
  const left = Math.round(way * (SCREEN_WIDTH + LEAN + FLAG_WIDTH + SHADOW)) - FLAG_WIDTH;
  paintStripe(batch, picture, WHITE, left, SCREEN_WIDTH + LEAN - left, 0, SCREEN_HEIGHT);
  const plain = Bitmap.pixelBitmap?.texture;
  if (!plain) return;
  paintStripe(batch, plain, SHADE, left - SHADOW, FLAG_WIDTH + 2 * SHADOW, 0, SCREEN_HEIGHT);
  paintStripe(batch, plain, GOLD, left, FLAG_WIDTH, 0, SCREEN_HEIGHT);
  for (let row = 0; row < SCREEN_HEIGHT / CELL; row++) {
    for (let column = 0; column < COLUMNS; column++) {
      const color = (row + column) % 2 ? NIGHT : CREAM;
      paintStripe(batch, plain, color, left + HEM + column * CELL, CELL, row * CELL, CELL);
    }
  }
}

/** Draws a leaning piece of a texture that covers the screen. `left` is measured at the top of the screen. */
function paintStripe(
  batch: Batch,
  texture: Texture,
  color: number,
  left: number,
  width: number,
  top: number,
  height: number,
) {
  for (let corner = 0; corner < 4; corner++) {
    const y = corner === 1 || corner === 2 ? top + height : top;
    const x = (corner < 2 ? left : left + width) - (LEAN * y) / SCREEN_HEIGHT;
    const at = corner * VERTEX_FLOATS;
    corners[at] = x;
    corners[at + 1] = y;
    corners[at + 2] = color;
    corners[at + 3] = x / SCREEN_WIDTH;
    corners[at + 4] = y / SCREEN_HEIGHT;
  }
  batch.drawQuad(texture, corners);
}
