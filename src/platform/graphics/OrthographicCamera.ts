const DEGREES = Math.PI / 180;

/** A flat view of the world, y growing downwards. Change the fields, then call `update`. */
export class OrthographicCamera {
  /** The world point in the middle of the picture. */
  readonly position = { x: 0, y: 0 };
  /** World units across and down at zoom 1. */
  viewportWidth: number;
  viewportHeight: number;
  /** 2 shows twice as much of the world, half as large. */
  zoom = 1;
  /** Degrees by which the camera is turned clockwise; the world then looks turned the other way. */
  rotation = 0;
  /** World to screen, column by column. The batch holds on to this very array, so it is never replaced. */
  readonly combined = new Float32Array(16);

  constructor(viewportWidth: number, viewportHeight: number) {
    this.viewportWidth = viewportWidth;
    this.viewportHeight = viewportHeight;
    this.centre();
  }

  /** Puts the world's origin into the top left corner. */
  centre(): void {
    this.position.x = this.viewportWidth / 2;
    this.position.y = this.viewportHeight / 2;
    this.update();
  }

  /** Turns the camera clockwise by so many degrees more. */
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
