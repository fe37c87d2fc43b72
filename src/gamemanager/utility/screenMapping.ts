import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { truncate } from "../geometry/truncate.ts";

/** What the camera of the current level shows. The camera keeps it up to date. */
export const cameraView = {
  rect: new Rect(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT),
  zoom: 1,
  /** The level map's own camera position. */
  mapX: 0,
  mapY: 0,
};

export function worldToScreenX(x: number): number {
  return SCREEN_WIDTH / 2 + (x - (cameraView.rect.left + cameraView.rect.getWidth() / 2)) * cameraView.zoom;
}

export function worldToScreenY(y: number): number {
  return SCREEN_HEIGHT / 2 + (y - (cameraView.rect.top + cameraView.rect.getHeight() / 2)) * cameraView.zoom;
}

export function screenToWorldX(x: number): number {
  return SCREEN_WIDTH / 2 + (x - SCREEN_WIDTH / 2) / cameraView.zoom + cameraView.mapX;
}

export function screenToWorldY(y: number): number {
  return SCREEN_HEIGHT / 2 + (y - SCREEN_HEIGHT / 2) / cameraView.zoom + cameraView.mapY;
}

export function randomPointInCamera(): Point {
  const { left, top, bottom } = cameraView.rect;
  return new Point(
    PlatformService.getRandomInt(truncate(left), truncate(left + cameraView.rect.getWidth())),
    PlatformService.getRandomInt(truncate(top), truncate(bottom)),
  );
}
