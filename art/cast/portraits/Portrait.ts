import type { Brush } from "../../paint/Brush.ts";
import type { Face } from "../faces/Face.ts";
import type { Eye, Mouth } from "../faces/Mood.ts";
import type { Act } from "./acting.ts";
import type { Follower } from "./follow.ts";
import type { Pose } from "./Pose.ts";

/** A hand, the tip of a wing or a paw, painted around the wrist. */
export interface Hand {
  readonly paint: (brush: Brush) => void;
  /** True if it is painted for a raised arm, pointing up. */
  readonly raised?: boolean;
  /** True if the arm covers its root, as with feathers. */
  readonly under?: boolean;
}

/**
 * Where a prop is drawn: behind the racer, on his body, in his mouth, on his face, under his hands, or in front of him
 * and the sill.
 */
export type PropLayer = "back" | "body" | "mouth" | "head" | "hand" | "front";

export interface Prop {
  readonly on:
    | "root"
    | "figure"
    | "body"
    | "head"
    | "hat"
    | "leftEnd"
    | "rightEnd"
    | "tailEnd"
    | "cup"
    | "medal";
  readonly x?: number;
  readonly y?: number;
  /** Degrees by which it is turned on its bone. */
  readonly turn?: number;
  readonly layer: PropLayer;
  readonly looks: Readonly<Record<string, (brush: Brush) => void>>;
  /** False for light and water, which have no ink round them. */
  readonly inked?: boolean;
  /** The length of a soft prop, which is painted downwards from its place and can bend. */
  readonly bends?: number;
  /** How it swings when the racer moves, if it hangs loosely. */
  readonly dangles?: Pick<Follower, "speed" | "calm" | "most">;
}

/**
 * A tail, or one end of a scarf, that waves. It is painted downwards from its root, or upwards if its length is below
 * 0.
 */
export interface Ribbon {
  readonly root: readonly [x: number, y: number];
  readonly length: number;
  /** How far the wind turns it from where it was painted, in degrees, clockwise. */
  readonly turn: number;
  readonly layer: "back" | "neck";
  /** How far a wave bends it, in degrees. */
  readonly waves?: number;
  /** Moves the wave along, in turns, so that the two ends of a scarf don't move in the same way. */
  readonly shift?: number;
  paint(brush: Brush): void;
}

/** What a racer does after a race. He comes in with `enter`, then plays `idle` until the player continues. */
export interface Scene {
  readonly enter: Act;
  readonly idle: Act;
}

/** A racer from the front, down to the hip, and everything he does. */
export interface Portrait {
  readonly colour: string;
  readonly face: Face;
  /** Paints the body below the neck, with everything round it. (0, 0) is the middle of the head. */
  body(brush: Brush): void;
  /** Half the distance between the shoulders. */
  readonly shoulders: number;
  /**
   * True if the arms keep their round upper ends. Otherwise these fade into the body, which would look smeared if the
   * arms have another colour.
   */
  readonly roundShoulders?: boolean;
  /** Paints an arm downwards from the shoulder at (0, 0). */
  arm(brush: Brush, length: number): void;
  readonly hands: Readonly<Record<string, Hand>>;
  /** Arms that pass behind the head, such as the far arm of a racer who stands sideways. */
  readonly farArms?: readonly ("left" | "right")[];
  readonly ribbons?: Readonly<Record<string, Ribbon>>;
  readonly eyes: Readonly<Record<string, Eye | { readonly left: Eye; readonly right: Eye }>>;
  /** The mouths that he can show. "own" is his usual one. */
  readonly mouths: readonly (Mouth | "own")[];
  /** True if the mouth sticks out of the face. */
  readonly beaked?: boolean;
  readonly props?: Readonly<Record<string, Prop>>;
  /** How the ears swing. Ears with a `long` length bend. */
  readonly ears?: Pick<Follower, "speed" | "calm"> & { readonly long?: number };
  /** His pose while he waits to be chosen. */
  readonly rest: Partial<Pose>;
  readonly waiting: Act;
  readonly first: Scene;
  readonly second: Scene;
  readonly third: Scene;
  readonly failed: Scene;
}
