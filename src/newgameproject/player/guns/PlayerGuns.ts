import { Timer } from "../../../gamemanager/Timer.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { playerHandGrenades } from "../../bullets/playerbullets/PlayerHandGrenade.ts";
import { flight } from "../../flight/flight.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ChargeMeter } from "../ChargeMeter.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import type { PlayerLook } from "../PlayerLook.ts";
import type { Bumper } from "./Bumper.ts";
import type { Gun, Trigger } from "./Gun.ts";
import { Inventory } from "./Inventory.ts";

/** The gun that has its own poses for critical shots. */
const HEAVY_GUN = 3;

const THROW = -22;

/**
 * The gun, grenades and bumper of a player, and the charge that makes shots stronger. The spawners on his plane are
 * separate.
 */
export class PlayerGuns implements Trigger {
  readonly inventory = new Inventory((gun) => this.onGunEquipped(gun));
  readonly chargeMeter = new ChargeMeter((isCharged) => this.showCharge(isCharged));
  /** Hits enemies that touch the plane. */
  bumper: Bumper | null = null;
  /** True if the figure shoots, but no shots come out. */
  hasBlankRounds = false;
  private readonly grenade = new BulletData();
  /** Runs until the next grenade is ready. */
  private readonly throwTimer: Timer;

  constructor(
    private readonly player: PlayerBody,
    private readonly look: PlayerLook,
  ) {
    this.throwTimer = new Timer(player.config.throwTime);
  }

  /** The number of the gun's kind, or 0 without a gun. */
  get gunId(): number {
    return this.inventory.getEquippedGun()?.kind.id ?? 0;
  }

  /** How far the next grenade is loaded. At 1 it can be thrown. */
  get grenadeReadiness(): number {
    const { active, count, limit } = this.throwTimer;
    return active ? count / limit : 1;
  }

  actionPressed(action: TX4Action): void {
    if (action === TX4Action.CHARGE_GUN) this.chargeMeter.press();
    if (action === TX4Action.THROW) this.throwGrenade();
    if (action === TX4Action.SELECT_GUN_1) this.inventory.selectSlot(1);
    if (action === TX4Action.SELECT_GUN_2) this.inventory.selectSlot(2);
    if (action === TX4Action.SELECT_GUN_3) this.inventory.selectSlot(3);
  }

  actionReleased(action: TX4Action): void {
    if (action === TX4Action.CHARGE_GUN) this.chargeMeter.release();
    if (action === TX4Action.CYCLE_GUNS) this.inventory.cycleWeapon();
  }

  update(): void {
    const { player, chargeMeter, inventory, throwTimer } = this;
    if (throwTimer.update(player.timeScale)) throwTimer.deactivate();
    this.bumper?.update(player.timeScale);
    chargeMeter.update(player.held.has(TX4Action.SHOOT));
    inventory.getEquippedGun()?.update(player, this);
  }

  /** True while a trigger is held. The key for jumps fires, too, because a plane can't jump. */
  get isShootHeld(): boolean {
    const { held } = this.player;
    const isHeld = held.has(TX4Action.SHOOT) || held.has(TX4Action.JUMP);
    return isHeld && this.player.isFlying() && !flight.levelExitStarted;
  }

  /** Throws a grenade up the screen in an arc. */
  private throwGrenade(): void {
    const { player, grenade, throwTimer } = this;
    if (throwTimer.active || !player.isFlying()) return;
    throwTimer.activate();
    const { x, y } = player.position;
    grenade.owner = player;
    grenade.player = player;
    grenade.isCritical = this.chargeMeter.isCharged;
    grenade.setBulletdata({ x, y, velocityX: 0, velocityY: THROW, drawOrder: player.drawOrder });
    if (playerHandGrenades.generateBullet(grenade)) ScoreManager.accuracy.shots++;
  }

  private onGunEquipped({ kind }: Gun): void {
    this.player.constants.setFamily(kind.family);
    if (!this.player.isGUIEntity) SoundRegistry.playSound(flightSounds.gunEquipped);
  }

  private showCharge(isCharged: boolean): void {
    const { constants } = this.player;
    this.look.showCharge(isCharged);
    if (this.gunId !== HEAVY_GUN) return;
    if (isCharged) constants.setCritical();
    else constants.setFamily("heavyGun");
  }
}
