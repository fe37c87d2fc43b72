/*
 * Converts between world and screen coordinates, one axis at a time, and picks random world points
 * in view. All of it reads the shared cameraView at the moment of the call, so a result holds only
 * until the camera moves or zooms.
 */
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { cameraView } from "../camera/cameraView.ts";
import { Point } from "../geometry/Point.ts";
import { truncate } from "../geometry/truncate.ts";

export function worldToScreenX(x: number): number {
  const { rect, zoom } = cameraView;
  return SCREEN_WIDTH / 2 + (x - (rect.left + rect.getWidth() / 2)) * zoom;
}

export function worldToScreenY(y: number): number {
  const { rect, zoom } = cameraView;
  return SCREEN_HEIGHT / 2 + (y - (rect.top + rect.getHeight() / 2)) * zoom;
}

/**
 * Undoes worldToScreenX only while mapX + SCREEN_WIDTH / 2 equals the centre of rect.
 */
export function screenToWorldX(x: number): number {
  return SCREEN_WIDTH / 2 + (x - SCREEN_WIDTH / 2) / cameraView.zoom + cameraView.mapX;
}

export function screenToWorldY(y: number): number {
  return SCREEN_HEIGHT / 2 + (y - SCREEN_HEIGHT / 2) / cameraView.zoom + cameraView.mapY;
}

export function randomPointInCamera(): Point {
  const { left, top, bottom } = cameraView.rect;
  // Truncation goes towards zero: a left edge of -10.5 becomes -10, but 10.5 becomes 10.
  return new Point(
    PlatformService.getRandomInt(truncate(left), truncate(left + cameraView.rect.getWidth())),
    PlatformService.getRandomInt(truncate(top), truncate(bottom)),
  );
}
