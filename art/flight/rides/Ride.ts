import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";
import type { Piece } from "../toys/Toy.ts";

/** A machine that the player can board. It faces left and is seen from above, a little from the south. */
export interface Ride {
  /** Its folder in Images/GameObjects/enemies. */
  readonly folder: string;
  readonly size: Point;
  /** The game's names for its animations. */
  readonly moves: Moves;
  /** The number of the event that turns it round. */
  readonly turns: 5 | 15;
  /** Bones by the game's names for them. The mounted gun comes first. */
  readonly hooks: Readonly<Record<string, Point>>;
  readonly seat: Point;
  /** How far below its middle it touches the ground. */
  readonly soles?: number;
  readonly pieces: Readonly<Record<string, RidePiece>>;
}

export interface Moves {
  readonly stand: string;
  readonly forward?: string;
  readonly backward?: string;
  readonly shoot?: string;
  readonly hurt: string;
  /** The animations in which it waits for a driver, takes him in and lets him out. */
  readonly empty: string;
  readonly enter: string;
  readonly leave: string;
  readonly flip: string;
  readonly destroyed: string;
}

export interface RidePiece extends Omit<Piece, "paint"> {
  /** True for wheels and chains, which alternate between two drawings while the ride drives. */
  readonly rolls?: boolean;
  /** For legs, which swing while the ride walks. -1 begins in the opposite direction. */
  readonly strides?: 1 | -1;
  paint(brush: Brush, step: number): void;
}
