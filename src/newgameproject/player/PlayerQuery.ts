import { type LevelPlayers, players } from "../../gamemanager/map/LevelPlayers.ts";
import { FIRST_PLAYER } from "../../platform/inputmapping/UserToInputMapper.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Player } from "./Player.ts";

const BEHIND_EVERYTHING = -999;

/** All players of the running level, with what is done to all of them at once. */
export class PlayerQuery implements LevelPlayers {
  /** The players of the running flight. */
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

  /** Returns the player whom the camera follows and at whom toys aim. */
  getMainPlayer(): Player | null {
    const { players } = this;
    // This runs dozens of times in each step, and a function for `find` would allocate memory each time.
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

  /** Makes all players fly again, whatever they were doing. */
  forceStateOfAll(): void {
    for (const { stateManager } of this.players) stateManager?.reset();
  }

  /** Moves the players' animations on, but not the players. */
  updateAnimationOfAll(): void {
    for (const { animation } of this.players) animation?.updateFrame();
  }

  /** Stops all players from steering and shooting while a scene plays. */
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
