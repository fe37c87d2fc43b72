import { Utility } from "../../gamemanager/Utility.ts";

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

/** One coloured layer of a bar. */
export interface HealthFrame {
  readonly colour: (typeof PALETTE)[number];
  /** Points that it stands for; the last one takes the rest. */
  readonly size: number;
}

function buildFrames(maxHp: number): readonly HealthFrame[] {
  const count = Math.ceil(maxHp / FRAME_SIZE);
  return Array.from({ length: count }, (_, index) => ({
    colour: PALETTE[(count - 1 - index) % PALETTE.length]!,
    size: Math.min(maxHp - index * FRAME_SIZE, FRAME_SIZE),
  }));
}

/** A boss loses one coloured layer of a hundred points after another. */
export class MultiColourHealthBar {
  /** In the order in which they go. */
  private readonly frames: readonly HealthFrame[];

  constructor(private readonly maxHp: number) {
    this.frames = buildFrames(maxHp);
  }

  /** The one that is shown; null when nothing is left. */
  getFrame(hp: number): HealthFrame | null {
    return this.frames[this.countLost(hp)] ?? null;
  }

  /** The one that comes to light as that one shrinks; null below the last one. */
  getNextFrame(hp: number): HealthFrame | null {
    return this.frames[this.countLost(hp) + 1] ?? null;
  }

  /** How many have to go, the shown one among them. */
  countLayers(hp: number): number {
    return this.frames.length - this.countLost(hp);
  }

  /** How full the shown one is, from 0 to 1. */
  getFrameFraction(hp: number): number {
    const frame = this.getFrame(hp);
    return frame ? 1 - ((this.maxHp - hp) % FRAME_SIZE) / frame.size : 0;
  }

  private countLost(hp: number): number {
    const { length } = this.frames;
    return hp < 0 ? length : Utility.clamp(Math.trunc((this.maxHp - hp) / FRAME_SIZE), 0, length);
  }
}
