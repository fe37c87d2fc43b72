import { type LevelPlayers, players } from "../../gamemanager/map/LevelPlayers.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Player } from "./Player.ts";

const FIRST_PLAYER = 1;
const BEHIND_EVERYTHING = -999;

/** Who plays the running level, and what is done to all of them at once. */
export class PlayerQuery implements LevelPlayers {
  /** Those of the running flight. */
  static current: PlayerQuery | null = null;

  readonly players: Player[] = [];

  constructor() {
    players.current = this;
  }

  addPlayer(player: Player): void {
    this.players.push(player);
  }

  removePlayer(player: Player): void {
    const index = this.players.indexOf(player);
    if (index >= 0) this.players.splice(index, 1);
  }

  /** Whom the camera follows and the toys aim at. */
  getMainPlayer(): Player | null {
    const { players } = this;
    // Asked dozens of times in every step: a function for `find` would be garbage.
    for (let index = 0; index < players.length; index++)
      if (players[index]!.playerId === FIRST_PLAYER) return players[index]!;
    return players[0] ?? null;
  }

  getRandomPlayer(): Player | null {
    return this.players[PlatformService.getRandom(this.players.length)] ?? null;
  }

  getClimb(): number {
    return this.getMainPlayer()?.movement.climb ?? 0;
  }

  getHighestDrawOrder(): number {
    return this.players.reduce((highest, { drawOrder }) => Math.max(highest, drawOrder), BEHIND_EVERYTHING);
  }

  isInWater(): boolean {
    return this.getMainPlayer()?.movementType === "water";
  }

  isInAir(): boolean {
    return this.getMainPlayer()?.movementType === "air";
  }

  setClampToCameraX(isKept: boolean): void {
    for (const player of this.players) player.clampToCameraX = isKept;
  }

  setClampToCameraY(isKept: boolean): void {
    for (const player of this.players) player.clampToCameraY = isKept;
  }

  setPositionOfAll(x: number, y: number): void {
    for (const player of this.players) {
      player.savePreviousPosition();
      player.setPosition([x, y]);
      player.animation?.updateFrame();
      player.collision?.update();
      player.updateObjectBounds();
      player.moveChildren();
    }
  }

  /** They fly again, whatever else they were busy with. */
  forceStateOfAll(): void {
    for (const { stateManager } of this.players) stateManager?.reset();
  }

  /** Without a step of their own. */
  updateAnimationOfAll(): void {
    for (const { animation } of this.players) animation?.updateFrame();
  }

  /** Nobody steers or shoots while a scene plays. */
  suspendPlayersForCinematic(): void {
    for (const player of this.players) player.lockControls(true);
  }

  resumePlayersAfterCinematic(): void {
    for (const player of this.players) player.lockControls(false);
  }

  static _deallocateStatic(): void {
    PlayerQuery.current = null;
    players.current = null;
  }
}

registerStatics({
  name: "PlayerQuery",
  phase: "level",
  _deallocateStatic: PlayerQuery._deallocateStatic,
});
