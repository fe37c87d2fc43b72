import { Point } from "../../../gamemanager/geometry/Point.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import { getShootAngle, getShootBone } from "../playerAim.ts";
import { NO_UPGRADES } from "./gunUpgrades.ts";
import type { GunKind, HeldShot } from "./PlayerWeaponPool.ts";

const DEGREES = Math.PI / 180;

/** What a gun needs to know of the player who fires it. */
export interface Trigger {
  readonly isShootHeld: boolean;
  /** True if the figure shoots, but no shots come out. */
  readonly hasBlankRounds: boolean;
  readonly chargeMeter: { readonly isCharged: boolean };
}

/** A gun that a player holds. The table of its kind says what it fires and how fast. */
export class Gun {
  private readonly data = new BulletData();
  /** Runs between two shots. */
  private readonly pause: Timer;
  /** The point that hammers circle. They move it along with the player. */
  private readonly centre = new Point();
  private held: readonly HeldShot[] = [];

  constructor(
    readonly kind: GunKind,
    private readonly upgrades = NO_UPGRADES,
    /** The shop's name for this model, or null if it isn't sold. */
    readonly item: string | null = null,
  ) {
    this.pause = new Timer(kind.seconds / upgrades.pace);
    if (kind.looks.length === 0) kind.shots.fillPool();
    for (let look = 0; look < kind.looks.length; look++) {
      this.load(look);
      kind.shots.fillPool(this.data);
    }
  }

  private load(look: number): void {
    const [shot, critical] = this.kind.looks[look]!;
    this.data.animationState = shot;
    this.data.criticalAnimationState = critical;
  }

  update(player: PlayerBody, trigger: Trigger): void {
    if (this.pause.update(player.timeScale)) this.pause.deactivate();
    if (!trigger.isShootHeld) {
      this.letGo();
      return;
    }
    // Blank rounds also end a beam that already burns.
    if (trigger.hasBlankRounds) this.letGo();
    this.aim(player, trigger);
    let isBusy = false;
    for (let index = 0; index < this.held.length; index++) {
      const shot = this.held[index]!;
      if (!isFlying(shot, player)) continue;
      shot.refresh?.(this.data);
      isBusy ||= isFlying(shot, player);
    }
    if (!isBusy && !this.pause.active) this.fire(trigger);
  }

  private fire({ hasBlankRounds }: Trigger): void {
    this.pause.activate();
    // With blank rounds, only the figure shoots.
    if (hasBlankRounds || this.kind.shots.freeCount === 0) return;
    if (this.kind.shots.traits.countsAs !== 0) ScoreManager.accuracy.addShots(this.kind.id);
    const { luck, luckyHit } = this.upgrades;
    if (PlatformService.getRandomFloat(0, 1) < luck) {
      this.data.isCritical = true;
      this.data.damage *= luckyHit;
    }
    const { length } = this.kind.looks;
    if (length > 1) this.load(PlatformService.getRandomInt(0, length));
    this.held = this.kind.fire(this.data);
    if (this.kind.sound !== null) SoundRegistry.playSound(this.kind.sound);
  }

  /** Sends hammers off at once. Beams go out by themselves. */
  letGo(): void {
    for (const shot of this.held) if (!shot.shouldRemove()) shot.attack?.();
    this.held = [];
  }

  private aim(player: PlayerBody, { chargeMeter }: Trigger): void {
    const { data, kind, upgrades } = this;
    const muzzle = player.gameSkeleton?.skeleton.findBone(getShootBone(player, kind.id));
    const angle = getShootAngle(player) * DEGREES;
    data.owner = player;
    data.player = player;
    data.isPlayerBullet = true;
    data.positionX = muzzle ? muzzle.worldX : player.position.x;
    data.positionY = muzzle ? muzzle.worldY : player.position.y;
    data.centerPosition = this.centre;
    data.velocityX = Math.cos(angle);
    data.velocityY = -Math.sin(angle);
    data.damage = kind.damage * upgrades.damage;
    data.scaleX = upgrades.size;
    data.scaleY = upgrades.size;
    data.isCritical = chargeMeter.isCharged;
    data.drawOrder = player.drawOrder;
  }
}

/** True if this shot is still the player's own. Shots are reused, so it may belong to another shooter by now. */
function isFlying(shot: HeldShot, player: PlayerBody): boolean {
  return !shot.shouldRemove() && shot.owner === player;
}
