import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Respawner } from "../../gamemanager/spawnpoints/Respawner.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Debug } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Color, type ColorValue } from "../../skeletal/Color.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { AdditiveVFX } from "../effects/AdditiveVFX.ts";
import { flight } from "../flight/flight.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { forEachSpawner } from "./attachedSpawners.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import type { PlayerDrones } from "./PlayerDrones.ts";

const LOW = 2;
const HIT_WINDOW = 15;
/** For how many seconds players see a hit before the blinking starts. */
const WINCE = 0.15;
/** How many seconds longer a player is safe after he comes back than after a hit. */
const SAFE_AFTER_FALL = 1;
/** The height at which a player comes back, as a part of the screen's height from its top. */
const COME_BACK_AT = 0.8;
/** For how many steps a player stays with the moving place where he came back. */
const STEPS_WITH_SAFE_POINT = 4;

const ENTRY = PlatformService.getAnimID("entry");
const JOLT = PlatformService.getAnimID("shakeSmall");
const SHINE = VFXData.getVFX(AdditiveVFX.RESPAWN_VFX, EffectKind.SKELETON_ADDITIVE);

/** A blinking player turns pale but never vanishes, because he has to go on steering. */
const PALE = new Color(1, 1, 1, 0.6);

/** Handles the player's hits, makes him blink while nothing can hurt him, and brings him back after a fall. */
export class PlayerHealth {
  /** True while nothing can hurt the player. */
  ignoreHits = false;
  /** Hits in the current 15 seconds. */
  hitCount = 0;
  /** A small random change of the percentage that is shown, which makes it livelier. */
  hpJitter = 0;
  private readonly hurtTimer: Timer;
  private readonly blinkTimer: Timer;
  private readonly hitWindow = new Timer(HIT_WINDOW);
  private isPale = false;
  private hasFrozenCamera = false;
  private respawnSafePoint: GameObject | null = null;
  private stepsWithSafePoint = 0;

  constructor(
    private readonly player: PlayerBody,
    private readonly drones: PlayerDrones,
  ) {
    this.hurtTimer = new Timer(player.config.hurtBlinkTime);
    this.blinkTimer = new Timer(player.config.blinkCounterTime);
    this.hitWindow.activate();
  }

  get isBlinking(): boolean {
    return this.blinkTimer.active;
  }

  get tint(): Readonly<ColorValue> {
    return this.isPale ? PALE : this.player.tintColor;
  }

  update(): void {
    const { timeScale } = this.player;
    if (this.hitWindow.update(timeScale)) this.hitCount = 0;
    if (this.blinkTimer.update(timeScale)) this.isPale = !this.isPale;
    if (this.hurtTimer.update(timeScale)) this.endHurtBlink();
    this.stayWithSafePoint();
  }

  applyHit(source: Entity | null, damage: number, kind: number): void {
    const { player } = this;
    const isSafe = this.ignoreHits || player.isDying() || CameraController.cameraOverride;
    if (isSafe || source?.damage === 0 || flight.screens.currentScreen) return;
    this.hitCount++;
    const isSpared = Debug.isDebugActivated("Infinite HP");
    const points = isSpared ? 0 : damage * player.damageMultiplier;
    if (player.hp - points <= 0) {
      player.die(source, kind, false, false);
      return;
    }
    if (!isSpared) this.loseHp(points);
    source?.onExternalEvent(ExternalEvent.HAS_HIT, player);
    player.onHurt(kind === DamageKind.SHOCK);
    this.startHurtBlink(player.hurtBlinkTime);
    if (player.hp < 0.9 * player.maxHp) this.hpJitter = PlatformService.getRandomInt(-5, 5);
  }

  private loseHp(points: number): void {
    const { player } = this;
    player.hp = Math.max(0, player.hp - points);
    this.showGlow();
    flight.damageEffect?.show();
    GameManager.camera.skeletonShake.start(JOLT, 1);
  }

  showGlow(): void {
    if (this.player.hp < LOW) flight.lowHealthEffect?.show();
    else flight.lowHealthEffect?.hide();
  }

  startHurtBlink(seconds: number): void {
    this.ignoreHits = true;
    this.hurtTimer.setTime(seconds);
    this.hurtTimer.activate();
    this.blinkTimer.activate();
    this.blinkTimer.addDelay(WINCE);
  }

  endHurtBlink(): void {
    this.hurtTimer.deactivate();
    this.blinkTimer.deactivate();
    this.isPale = false;
    this.ignoreHits = false;
  }

  freezeCamera(): void {
    if (CameraController.cameraLocked) return;
    this.hasFrozenCamera = true;
    CameraController.cameraLocked = true;
  }

  /** Brings the player back in a shine of light. He obeys from the first step on. */
  comeBack(): void {
    const { player } = this;
    const { cameraRect } = CameraController;
    const floats = player.movementType !== "land";
    this.respawnSafePoint = Respawner.getRespawnPosition(player, floats).safePoint;
    if (this.hasFrozenCamera) CameraController.cameraLocked = false;
    this.hasFrozenCamera = false;
    player.resetHP(player.maxHp);
    this.hpJitter = 0;
    if (this.respawnSafePoint && player.isCarriedByLevel())
      player.position.setPoint(this.respawnSafePoint.position);
    else
      player.position.setXY(cameraRect.getCenterX(), cameraRect.top + COME_BACK_AT * cameraRect.getHeight());
    player.flyOn();
    player.animation?.setAnimation(ENTRY, true, 1);
    this.isPale = false;
    this.startHurtBlink(player.config.hurtBlinkTime + SAFE_AFTER_FALL);
    const place = player.gameSkeleton?.skeleton.getRootBone() ?? player.position;
    VFXData.createVFX(SHINE, place, { caller: player });
    forEachSpawner(player, (spawner) => spawner.resumeSpawning());
    this.drones.giveMachineGun();
  }

  private stayWithSafePoint(): void {
    if (!this.respawnSafePoint) return;
    this.stepsWithSafePoint++;
    if (this.stepsWithSafePoint <= STEPS_WITH_SAFE_POINT) {
      this.player.setPosition([this.respawnSafePoint.position.x, this.respawnSafePoint.position.y]);
      return;
    }
    this.stepsWithSafePoint = 0;
    this.respawnSafePoint = null;
  }
}
