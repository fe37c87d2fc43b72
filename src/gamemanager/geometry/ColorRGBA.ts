/** A colour with whole channels, usually from 0 to 255. */
export class ColorRGBA {
  /**
   * These constants are built while the class is being defined, which works because `to16Bits` is
   * a hoisted function declaration.
   */
  static readonly WHITE = new ColorRGBA();
  static readonly RED = new ColorRGBA(255, 0, 0, 255);
  static readonly BLUE = new ColorRGBA(0, 0, 255, 255);
  static readonly YELLOW = new ColorRGBA(255, 255, 0, 255);
  static readonly LIGHT_GREY = new ColorRGBA(211, 211, 211, 255);
  static readonly MAROON = new ColorRGBA(128, 0, 0, 255);
  static readonly GREEN = new ColorRGBA(0, 255, 0, 255);
  static readonly BLACK = new ColorRGBA(0, 0, 0, 255);
  static readonly TRANSPARENT = new ColorRGBA(0, 0, 0, 0);

  readonly r: number;
  readonly g: number;
  readonly b: number;
  readonly a: number;

  constructor(r = 255, g = 255, b = 255, a = 255) {
    this.r = to16Bits(r);
    this.g = to16Bits(g);
    this.b = to16Bits(b);
    this.a = to16Bits(a);
  }

  toString(): string {
    return `Color (${this.r},${this.g},${this.b},${this.a})`;
  }
}

function to16Bits(value: number): number {
  // Drops the fraction and keeps the low 16 bits as a signed number, without limiting to 255: 300
  // stays 300, but 40000 becomes -25536.
  return (value << 16) >> 16;
}
