/** A colour with components from 0 to 1. */
export class Color {
  // These fields hold numbers from the start, because browsers keep fields that were once empty in a slower form.
  r = 1;
  g = 1;
  b = 1;
  a = 1;

  constructor(r = 1, g = 1, b = 1, a = 1) {
    this.set(r, g, b, a);
  }

  set(r: number, g: number, b: number, a: number): this {
    this.r = r;
    this.g = g;
    this.b = b;
    this.a = a;
    return this;
  }

  setColor(other: Readonly<ColorValue>): this {
    return this.set(other.r, other.g, other.b, other.a);
  }

  /** Brings all components back between 0 and 1, because the curves of animations can overshoot. */
  clamp(): void {
    if (this.r < 0) this.r = 0;
    else if (this.r > 1) this.r = 1;
    if (this.g < 0) this.g = 0;
    else if (this.g > 1) this.g = 1;
    if (this.b < 0) this.b = 0;
    else if (this.b > 1) this.b = 1;
    if (this.a < 0) this.a = 0;
    else if (this.a > 1) this.a = 1;
  }

  /** Reads red, green, blue and alpha from the four bytes of an integer, red in the highest. */
  setRgba8888(value: number): this {
    return this.set(
      (value >>> 24) / 255,
      ((value >>> 16) & 255) / 255,
      ((value >>> 8) & 255) / 255,
      (value & 255) / 255,
    );
  }

  /** Reads red, green and blue from the three low bytes; alpha stays. */
  setRgb888(value: number): this {
    return this.set(((value >>> 16) & 255) / 255, ((value >>> 8) & 255) / 255, (value & 255) / 255, this.a);
  }
}

export interface ColorValue {
  r: number;
  g: number;
  b: number;
  a: number;
}
