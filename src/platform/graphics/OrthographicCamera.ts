const DEGREES = Math.PI / 180;

/** A flat view of the world, with y going down. After changing its fields, call `update`. */
export class OrthographicCamera {
  /** The point of the world that is in the middle of the screen. */
  readonly position = { x: 0, y: 0 };
  /** How much of the world is visible across and down at zoom 1. */
  viewportWidth: number;
  viewportHeight: number;
  /** At 2, twice as much of the world is visible, at half the size. */
  zoom = 1;
  /** The camera's clockwise turn in degrees. The world then seems turned the other way. */
  rotation = 0;
  /**
   * The matrix from the world to the screen, column by column. The batch keeps this very array, so it is never
   * replaced.
   */
  readonly combined = new Float32Array(16);

  constructor(viewportWidth: number, viewportHeight: number) {
    this.viewportWidth = viewportWidth;
    this.viewportHeight = viewportHeight;
    this.centre();
  }

  /** Puts the world's origin into the screen's top left corner. */
  centre(): void {
    this.position.x = this.viewportWidth / 2;
    this.position.y = this.viewportHeight / 2;
    this.update();
  }

  /** Turns the camera clockwise by this many more degrees. */
  rotate(degrees: number): void {
    this.rotation += degrees;
  }

  translate(x: number, y: number): void {
    this.position.x += x;
    this.position.y += y;
  }

  update(): void {
    const cos = Math.cos(this.rotation * DEGREES);
    const sin = Math.sin(this.rotation * DEGREES);
    const across = 2 / (this.viewportWidth * this.zoom);
    const down = -2 / (this.viewportHeight * this.zoom);
    const { x, y } = this.position;
    const matrix = this.combined;
    matrix[0] = cos * across;
    matrix[4] = sin * across;
    matrix[12] = -(cos * x + sin * y) * across;
    matrix[1] = -sin * down;
    matrix[5] = cos * down;
    matrix[13] = -(cos * y - sin * x) * down;
    matrix[15] = 1;
  }
}
