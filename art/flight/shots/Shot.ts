import type { Brush } from "../../paint/Brush.ts";
import { type Animation, type SlotTracks, signal } from "../../workshop.ts";

/** A shot in flight. It is painted around its middle, with its nose to the left. */
export interface Shot {
  paint(brush: Brush): void;
  /** How its picture moves. By default it grows and shrinks a little. */
  readonly motion?: Motion;
  /** The size of its own box, which replaces the common one. */
  readonly box?: readonly [width: number, height: number];
  /** The trail behind it: its number, half its width and its length. */
  readonly ribbon?: readonly [number: number, half: number, length: number];
  /** True if the player's pad or phone vibrates when it bursts. */
  readonly isHeavy?: boolean;
  /** True if it bursts like a missile under water, whoever has fired it. */
  readonly isMissile?: boolean;
}

export type Shots = Readonly<Record<string, Shot>>;
interface Motion extends Pick<Animation, "length" | "loop" | "bones" | "events"> {
  readonly alpha?: SlotTracks["alpha"];
}

export const shot = (paint: (brush: Brush) => void, rest: Omit<Shot, "paint"> = {}): Shot => ({
  paint,
  ...rest,
});

export const breathing: Motion = {
  loop: true,
  length: 1,
  bones: {
    shot: {
      scale: [
        [0, 1, 1],
        [0.25, 1.08, 1.08],
        [0.5, 1, 1],
        [0.75, 1.08, 1.08],
      ],
    },
  },
};

/** Turns a shot this many times in a second. */
export const spinning = (rounds: number): Motion => ({
  loop: true,
  length: 1,
  bones: {
    shot: {
      rotate: [
        [0, 0],
        [1, 360 * rounds, "linear"],
      ],
    },
  },
});

/** Lasts only a moment, because another picture of the same shot follows. */
export const briefly: Motion = { length: 0.12 };

/**
 * A target mark that starts wide and turning, shrinks onto its target and blinks twice. The game shows it at a third of
 * its size.
 */
export const closingIn: Motion = {
  length: 1.2,
  bones: {
    shot: {
      scale: [
        [0, 6, 6],
        [0.7, 3, 3, "out"],
        [0.8, 3.6, 3.6],
        [0.9, 3, 3],
        [1, 3.6, 3.6],
        [1.1, 3, 3],
      ],
      rotate: [
        [0, -180],
        [0.7, 0, "out"],
      ],
    },
  },
  alpha: [
    [0, 1],
    [0.7, 1],
    [0.8, 0.3],
    [0.9, 1],
    [1, 0.3],
    [1.1, 1],
  ],
};

/** A rubber ball that hits the ground. It is flat for a moment, then it leaps. */
export const squash: Motion = {
  length: 0.3,
  bones: {
    shot: {
      scale: [
        [0, 1, 1],
        [0.08, 1.35, 0.6, "out"],
        [0.16, 1.35, 0.6],
        [0.22, 0.85, 1.2, "in"],
        [0.3, 1, 1],
      ],
    },
  },
  events: [
    [0.04, signal(1)],
    [0.16, signal(2)],
  ],
};

/** Spreads out, to show how far a blast reaches. */
export const spreading: Motion = {
  length: 0.4,
  bones: {
    shot: {
      scale: [
        [0, 0.2, 0.2],
        [0.4, 1, 1, "out"],
      ],
    },
  },
  alpha: [
    [0, 1],
    [0.2, 1],
    [0.4, 0],
  ],
};
