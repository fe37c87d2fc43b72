import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";
import type { Piece } from "../toys/Toy.ts";

/** A machine that the player can board. It faces left, seen from above and a little from the south. */
export interface Ride {
  /** Below Images/GameObjects/enemies. */
  readonly folder: string;
  readonly size: Point;
  /** What the game calls its moves. */
  readonly moves: Moves;
  /** Number of the event that turns it round. */
  readonly turns: 5 | 15;
  /** Bones by the names that the game knows: the mounted gun first. */
  readonly hooks: Readonly<Record<string, Point>>;
  readonly seat: Point;
  /** How far below its middle it stands on the ground. */
  readonly soles?: number;
  readonly pieces: Readonly<Record<string, RidePiece>>;
}

export interface Moves {
  readonly stand: string;
  readonly forward?: string;
  readonly backward?: string;
  readonly shoot?: string;
  readonly hurt: string;
  /** Waiting for a driver, then taking one in, and letting him out. */
  readonly empty: string;
  readonly enter: string;
  readonly leave: string;
  readonly flip: string;
  readonly destroyed: string;
}

export interface RidePiece extends Omit<Piece, "paint"> {
  /** While it drives, two drawings alternate: wheels and chains. */
  readonly rolls?: boolean;
  /** While it walks, the leg swings; -1 begins the other way. */
  readonly strides?: 1 | -1;
  paint(brush: Brush, step: number): void;
}
