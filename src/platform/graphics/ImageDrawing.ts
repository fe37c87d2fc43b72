import { Debug } from "../Debug.ts";
import type { Batch } from "./Batch.ts";
import { DrawingState } from "./DrawingState.ts";
import type { Picture, Position } from "./drawingTypes.ts";
import { packColor, packColorInto } from "./PackedColor.ts";
import { Sprite } from "./Sprite.ts";
import type { SpriteFrame } from "./SpriteFrame.ts";

/** This sprite is reused for every image that is drawn in part. */
let scratchSprite: Sprite | null = null;

/**
 * Draws an image or a part of it; every image on the screen goes through here. (x, y) is the top left corner before the
 * image is turned (in degrees, anticlockwise) and scaled about the origin. If all four source values are -1, the whole
 * image is drawn.
 */
export function drawBitmapFull(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  srcX: number,
  srcY: number,
  srcW: number,
  srcH: number,
  r: number,
  g: number,
  b: number,
  a: number,
  originX: number,
  originY: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
): void {
  const whole = bitmap.sprite;
  if (!whole) return;
  let sprite = whole;
  const isWhole = srcX === -1 && srcY === -1 && srcW === -1 && srcH === -1;
  if (!isWhole) {
    scratchSprite ??= new Sprite(whole);
    scratchSprite.cutOut(whole, srcX, srcY, srcW, srcH);
    sprite = scratchSprite;
  }
  sprite.x = x;
  sprite.y = y;
  sprite.originX = originX;
  sprite.originY = originY;
  sprite.rotation = -rotation;
  sprite.scaleX = scaleX;
  sprite.scaleY = scaleY;
  sprite.color = packColor(r, g, b, a);
  if (batch) sprite.draw(batch);
  if ((isWhole || !batch) && (Debug.isDebugActive || DrawingState.debugBitmaps)) {
    DrawingState.inspector?.imageDrawn(batch, bitmap, sprite);
  }
}

/**
 * Says how an image is placed on the screen: its pivot lies at (x, y). Code that draws many images keeps one of these
 * and changes it, because single numbers as arguments would allocate memory.
 */
export class ImagePlace {
  x = 0;
  y = 0;
  /** The pivot, measured from the image's top left corner in its own pixels. */
  pivotX = 0;
  pivotY = 0;
  scaleX = 1;
  scaleY = 1;
  /** Degrees anticlockwise about the pivot. */
  rotation = 0;
  /** The colour channels are whole numbers from 0 to 255. */
  red = 255;
  green = 255;
  blue = 255;
  alpha = 255;
  /** Only this many rows are drawn, counted from the top. */
  rows = Number.POSITIVE_INFINITY;
  /** Only this many columns are drawn, counted from the left. */
  columns = Number.POSITIVE_INFINITY;
  /** True if the image repeats beyond its own size, until `rows` and `columns` are filled. */
  repeats = false;

  constructor(scale = 1) {
    this.scaleX = this.scaleY = scale;
  }
}

export function drawBitmapAt(batch: Batch, bitmap: Picture, place: Readonly<ImagePlace>): void {
  const whole = bitmap.sprite;
  if (!whole) return;
  let sprite = whole;
  if (place.repeats || place.rows < whole.height || place.columns < whole.width) {
    scratchSprite ??= new Sprite(whole);
    scratchSprite.cutTopLeft(whole, place);
    sprite = scratchSprite;
  }
  sprite.x = place.x - place.pivotX;
  sprite.y = place.y - place.pivotY;
  sprite.originX = place.pivotX;
  sprite.originY = place.pivotY;
  sprite.rotation = -place.rotation;
  sprite.scaleX = place.scaleX;
  sprite.scaleY = place.scaleY;
  packColorInto(sprite, place);
  sprite.draw(batch);
  if (sprite === whole && (Debug.isDebugActive || DrawingState.debugBitmaps)) {
    DrawingState.inspector?.imageDrawn(batch, bitmap, sprite);
  }
}

export function drawBitmapScaled(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  scale: number,
): void {
  drawBitmapFull(batch, bitmap, x, y, -1, -1, -1, -1, 255, 255, 255, 255, 0, 0, 0, scale, scale);
}

/** Draws an image with its middle at (x, y). */
export function drawBitmapCentered(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  scale: number,
): void {
  drawBitmapScaled(batch, bitmap, x - (bitmap.width * scale) / 2, y - (bitmap.height * scale) / 2, scale);
}

export function drawBitmapTransformed(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  originX: number,
  originY: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
  r: number,
  g: number,
  b: number,
  a: number,
): void {
  const left = Math.trunc(x);
  const top = Math.trunc(y);
  drawBitmapFull(
    batch,
    bitmap,
    left,
    top,
    -1,
    -1,
    -1,
    -1,
    r,
    g,
    b,
    a,
    originX,
    originY,
    rotation,
    scaleX,
    scaleY,
  );
}

export function drawBitmapScaleAlpha(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  originX: number,
  originY: number,
  scaleX: number,
  scaleY: number,
  alpha: number,
): void {
  const a = Math.trunc(alpha);
  drawBitmapTransformed(batch, bitmap, x, y, originX, originY, 0, scaleX, scaleY, 255, 255, 255, a);
}

export function drawBitmapAlpha(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  alpha: number,
): void {
  drawBitmapScaleAlpha(batch, bitmap, x, y, 0, 0, 1, 1, alpha);
}

/** Draws the upper part of an image, from column srcX on, at a place in the world. Beams are such strips. */
export function drawBitmapRegionRelative(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  srcX: number,
  srcW: number,
  srcH: number,
  originY: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
  camera: Position,
): void {
  const left = Math.trunc(x - camera.x);
  const top = Math.trunc(y - camera.y);
  drawBitmapFull(
    batch,
    bitmap,
    left,
    top,
    srcX,
    0,
    srcW,
    srcH,
    255,
    255,
    255,
    255,
    0,
    originY,
    rotation,
    scaleX,
    scaleY,
  );
}

/** Does the same with a frame of an animation, from its left edge on and at its own offset. */
export function drawSpriteFrameRegion(
  batch: Batch | null,
  frame: SpriteFrame,
  x: number,
  y: number,
  srcW: number,
  srcH: number,
  originY: number,
  rotation: number,
  scaleY: number,
  camera: Position,
): void {
  const { image, offsetX, offsetY } = frame;
  if (!image) return;
  const top = y + offsetY * scaleY;
  drawBitmapRegionRelative(
    batch,
    image,
    x + offsetX,
    top,
    0,
    srcW,
    srcH,
    originY,
    rotation,
    1,
    scaleY,
    camera,
  );
}
