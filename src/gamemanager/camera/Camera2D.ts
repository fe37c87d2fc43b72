import type { CameraLink } from "../../platform/GameLink.ts";

/** The world camera, which can zoom, roll and shake about the middle of the screen, and the still GUI camera. */
export class Camera2D implements CameraLink {
  readonly worldMatrix = new Float32Array(16);
  readonly guiMatrix = new Float32Array(16);
  rotation = 0;
  /** 2 shows half as much of the world, twice as large. */
  scale = 1;

  setScale(_scale: number): void {}
  /** Degrees, counted from upright. */
  setRotation(_degrees: number): void {}
  applyZoom(_scale: number): void {}
  resize(_surfaceWidth: number, _surfaceHeight: number): void {}
  unproject(_point: { x: number; y: number }): void {}
  applyShake(): void {}
}
