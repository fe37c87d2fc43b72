import type { Brush } from "../../paint/Brush.ts";
import type { Face } from "../faces/Face.ts";
import type { Eye, Mouth } from "../faces/Mood.ts";
import type { Act } from "./acting.ts";
import type { Follower } from "./follow.ts";
import type { Pose } from "./Pose.ts";

/** A hand, wing tip or paw, painted round the wrist. */
export interface Hand {
  readonly paint: (brush: Brush) => void;
  /** Painted as it looks on a raised arm: pointing up. */
  readonly raised?: boolean;
  /** The arm covers its root: feathers. */
  readonly under?: boolean;
}

/** Where a prop is drawn: behind the racer, on his body, in his mouth, on his face, under his hands, or before him and the sill. */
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
  /** Light and water have no ink round them. */
  readonly inked?: boolean;
  /** It is soft, and painted so far downwards from its place. */
  readonly bends?: number;
  /** It dangles from its place and swings with his motion. */
  readonly dangles?: Pick<Follower, "speed" | "calm" | "most">;
}

/** A tail or the end of a scarf: it waves. Painted downwards from its root, or upwards where its length is below 0. */
export interface Ribbon {
  readonly root: readonly [x: number, y: number];
  readonly length: number;
  /** Degrees, clockwise, by which it turns from where it was painted when the wind takes it. */
  readonly turn: number;
  readonly layer: "back" | "neck";
  /** How far the wave bends it, in degrees. */
  readonly waves?: number;
  /** Places of the wave that runs along it, in turns: two ends of a scarf don't move as one. */
  readonly shift?: number;
  paint(brush: Brush): void;
}

/** What comes after a race: he comes in, and then waits until the player goes on. */
export interface Scene {
  readonly enter: Act;
  readonly idle: Act;
}

/** A racer from the front, to the hip, and what he does. */
export interface Portrait {
  readonly colour: string;
  readonly face: Face;
  /** The body below the neck, with what he wears round it; (0, 0) is the middle of the head. */
  body(brush: Brush): void;
  /** Half the distance between the shoulders. */
  readonly shoulders: number;
  /** Arms of another colour than the body keep their round upper end: faded, it would be a smear. */
  readonly roundShoulders?: boolean;
  /** An arm, painted downwards from the shoulder at (0, 0). */
  arm(brush: Brush, length: number): void;
  readonly hands: Readonly<Record<string, Hand>>;
  /** Arms that pass behind the head: one, for who stands turned to the side. */
  readonly farArms?: readonly ("left" | "right")[];
  readonly ribbons?: Readonly<Record<string, Ribbon>>;
  readonly eyes: Readonly<Record<string, Eye | { readonly left: Eye; readonly right: Eye }>>;
  /** "own" is his mouth as he is known. */
  readonly mouths: readonly (Mouth | "own")[];
  /** The mouth sticks out of the face. */
  readonly beaked?: boolean;
  readonly props?: Readonly<Record<string, Prop>>;
  /** How the ears swing; long ones bend. */
  readonly ears?: Pick<Follower, "speed" | "calm"> & { readonly long?: number };
  /** How he stands when he waits to be chosen. */
  readonly rest: Partial<Pose>;
  readonly waiting: Act;
  readonly first: Scene;
  readonly second: Scene;
  readonly third: Scene;
  readonly failed: Scene;
}
