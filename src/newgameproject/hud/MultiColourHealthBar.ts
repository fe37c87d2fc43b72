const FRAME_SIZE = 100;

/** From the last layer to the first; a very tough boss begins again. */
const PALETTE = [
  [255, 0, 0],
  [7, 121, 234],
  [69, 219, 79],
  [255, 240, 10],
  [1, 63, 135],
  [51, 255, 204],
  [255, 127, 0],
  [102, 153, 255],
  [0, 153, 0],
  [255, 204, 0],
  [113, 0, 211],
  [255, 153, 255],
  [255, 153, 102],
  [51, 255, 102],
  [255, 255, 51],
  [255, 102, 255],
  [51, 153, 255],
  [255, 153, 51],
  [153, 51, 255],
] as const;

export type BarColour = (typeof PALETTE)[number];

/** A boss loses one coloured layer of a hundred points after another. */
export class MultiColourHealthBar {
  private readonly count: number;

  constructor(private readonly maxHp: number) {
    this.count = Math.ceil(maxHp / FRAME_SIZE);
  }

  /** Of the layer that is shown; null when nothing is left. */
  getColour(hp: number): BarColour | null {
    return this.colourOf(this.countLayers(hp));
  }

  /** Of the one that comes to light as that layer shrinks; null below the last one. */
  getNextColour(hp: number): BarColour | null {
    return this.colourOf(this.countLayers(hp) - 1);
  }

  /** How many have to go, the shown one among them. */
  countLayers(hp: number): number {
    const frame = this.findFrame(hp);
    return frame === null ? 0 : this.count - frame;
  }

  private colourOf(layersLeft: number): BarColour | null {
    return PALETTE[(layersLeft - 1) % PALETTE.length] ?? null;
  }

  /** How full that layer is, from 0 to 1. */
  getFrameFraction(hp: number): number {
    const frame = this.findFrame(hp);
    if (frame === null) return 0;
    const isLast = frame === this.count - 1;
    const size = isLast ? this.maxHp - frame * FRAME_SIZE : FRAME_SIZE;
    return 1 - ((this.maxHp - hp) % FRAME_SIZE) / size;
  }

  private findFrame(hp: number): number | null {
    const frame = Math.trunc((this.maxHp - hp) / FRAME_SIZE);
    return hp < 0 || frame >= this.count ? null : frame;
  }
}
