import { Utility } from "../../gamemanager/Utility.ts";

const FRAME_SIZE = 100;

/**
 * The colours of the layers. A boss loses the first one last. If he has more layers than there are colours, they
 * repeat.
 */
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

/** One coloured layer of a bar. */
export interface HealthFrame {
  readonly colour: (typeof PALETTE)[number];
  /** The layer's hit points. The last layer may have fewer than the others. */
  readonly size: number;
}

function buildFrames(maxHp: number): readonly HealthFrame[] {
  const count = Math.ceil(maxHp / FRAME_SIZE);
  return Array.from({ length: count }, (_, index) => ({
    colour: PALETTE[(count - 1 - index) % PALETTE.length]!,
    size: Math.min(maxHp - index * FRAME_SIZE, FRAME_SIZE),
  }));
}

/** The health of a boss, in coloured layers of a hundred hit points. He loses one after the other. */
export class MultiColourHealthBar {
  /** The layers in the order in which the boss loses them. */
  private readonly frames: readonly HealthFrame[];

  constructor(private readonly maxHp: number) {
    this.frames = buildFrames(maxHp);
  }

  /** Returns the layer that is shown, or null if none is left. */
  getFrame(hp: number): HealthFrame | null {
    return this.frames[this.countLost(hp)] ?? null;
  }

  /** Returns the layer that appears below the shown one, or null if that is the last. */
  getNextFrame(hp: number): HealthFrame | null {
    return this.frames[this.countLost(hp) + 1] ?? null;
  }

  /** Returns how many layers are left, including the shown one. */
  countLayers(hp: number): number {
    return this.frames.length - this.countLost(hp);
  }

  /** Returns how full the shown layer is, from 0 to 1. */
  getFrameFraction(hp: number): number {
    const frame = this.getFrame(hp);
    return frame ? 1 - ((this.maxHp - hp) % FRAME_SIZE) / frame.size : 0;
  }

  private countLost(hp: number): number {
    const { length } = this.frames;
    return hp < 0 ? length : Utility.clamp(Math.trunc((this.maxHp - hp) / FRAME_SIZE), 0, length);
  }
}
