import type { OrthographicCamera } from "./OrthographicCamera.ts";

const DEGREES = Math.PI / 180;

/** Shows a world of fixed size on a surface of any size, stretched to fill it. */
export class StretchViewport {
  readonly worldWidth: number;
  readonly worldHeight: number;
  readonly camera: OrthographicCamera;
  surfaceWidth: number;
  surfaceHeight: number;

  constructor(worldWidth: number, worldHeight: number, camera: OrthographicCamera) {
    this.worldWidth = worldWidth;
    this.worldHeight = worldHeight;
    this.camera = camera;
    this.surfaceWidth = worldWidth;
    this.surfaceHeight = worldHeight;
  }

  /** Fits the view to a surface of this size in pixels. */
  update(surfaceWidth: number, surfaceHeight: number, centreCamera: boolean): void {
    this.surfaceWidth = surfaceWidth;
    this.surfaceHeight = surfaceHeight;
    this.camera.viewportWidth = this.worldWidth;
    this.camera.viewportHeight = this.worldHeight;
    if (centreCamera) this.camera.centre();
    else this.camera.update();
  }

  /**
   * Turns a point in pixels of the surface into the point of the world that is shown there. Changes the point itself.
   */
  unproject<Pair extends { x: number; y: number }>(point: Pair): Pair {
    const { position, zoom, rotation } = this.camera;
    const cos = Math.cos(rotation * DEGREES);
    const sin = Math.sin(rotation * DEGREES);
    const across = (point.x / this.surfaceWidth - 0.5) * this.worldWidth * zoom;
    const down = (point.y / this.surfaceHeight - 0.5) * this.worldHeight * zoom;
    point.x = position.x + across * cos - down * sin;
    point.y = position.y + across * sin + down * cos;
    return point;
  }
}
