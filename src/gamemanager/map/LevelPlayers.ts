import type { GameObject } from "../entity/GameObject.ts";

/** What camera, nodes and spawners ask about who plays. */
export interface LevelPlayers {
  /** In the order of their numbers; the first one is the main player. */
  readonly players: readonly GameObject[];
  getMainPlayer(): GameObject | null;
  getHighestDrawOrder(): number;
  /** Explosions are wider there. */
  isInWater(): boolean;
  isInAir(): boolean;
  /** How far the screen carries everybody in this step; upwards is negative. */
  getClimb(): number;
  /** Keeps all players between the left and right edges of the screen, or lets them leave it. */
  setClampToCameraX(isKept: boolean): void;
  setClampToCameraY(isKept: boolean): void;
  /** Everybody is there at once, with all that hangs on him. */
  setPositionOfAll(x: number, y: number): void;
  /** While a scene plays, nobody can steer. */
  suspendPlayersForCinematic(): void;
  resumePlayersAfterCinematic(): void;
}

/** The flight fills this in; without one there is nobody. */
export const players: { current: LevelPlayers | null } = { current: null };
