import type { GameObject } from "../entity/GameObject.ts";

/** What the camera, nodes and spawners need to know of the players. */
export interface LevelPlayers {
  /** In the order of their numbers. The first one is the main player. */
  readonly players: readonly GameObject[];
  getMainPlayer(): GameObject | null;
  getHighestDrawOrder(): number;
  /** True in water, where explosions are wider. */
  isInWater(): boolean;
  isInAir(): boolean;
  /** How far the screen moves all players up or down in this step. Upwards is negative. */
  getClimb(): number;
  /** If true, keeps all players between the left and right edges of the screen. */
  setClampToCameraX(isKept: boolean): void;
  setClampToCameraY(isKept: boolean): void;
  /** Moves all players to this place, with everything that is attached to them. */
  setPositionOfAll(x: number, y: number): void;
  /** Stops the players from steering while a cinematic plays. */
  suspendPlayersForCinematic(): void;
  resumePlayersAfterCinematic(): void;
}

/** The flight provides this. Null if there is no flight. */
export const players: { current: LevelPlayers | null } = { current: null };
