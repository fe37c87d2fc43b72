import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlayerProfile } from "../../newgameproject/profile/PlayerProfile.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import {
  RACE_EVENT_HIT,
  RACE_EVENT_ITEM_RECEIVED,
  RACE_EVENT_SKID,
  RACE_EVENT_SPIKES,
} from "../gameobjects/RaceEvents.ts";
import { RaceObjectType } from "../gameobjects/RaceObjectTypes.ts";
import { Booster } from "../garage/Booster.ts";
import { PLAIN_BOOST } from "../garage/plainBoost.ts";
import { UpgradeManager } from "../garage/UpgradeManager.ts";
import { addCollectedCoins, type RaceHud, race } from "../race.ts";
import type { Player } from "../racers.ts";
import { playOneOf, raceSound } from "../raceSounds.ts";
import { ProjectedPoint } from "../road/ProjectedPoint.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { AICar } from "./AICar.ts";
import { Boost } from "./Boost.ts";
import { CameraRoll } from "./CameraRoll.ts";
import { ExhaustFlames } from "./ExhaustFlames.ts";
import { HazardSign } from "./HazardSign.ts";
import { jolt, rattle } from "./jolts.ts";
import { Kart } from "./Kart.ts";
import { KartAnimationTable } from "./KartAnimationTable.ts";
import { steeringForKeys } from "./KartSteeringAnimation.ts";
import { PlayerItems } from "./PlayerItems.ts";

const ACCELERATION = 1;
const BOOST_FACTOR = 1.7;
/** In a race, a boost lasts for this part of its full time. */
const BOOST_SHARE = 0.5;
const OFF_ROAD_BRAKE = 2;
const HIT_BRAKE = 0.5;
/** In road units for each step. */
const STEERING = 2800 / STEPS_PER_SECOND;
const GLIDE_TILT = 20;
/** At this curve, a bend moves the kart sideways by `DRIFT` in each step. */
const FULL_CURVE = 60;
const DRIFT = 0.0125 * RoadSegment.roadWidth;
/** How far from the middle of the road the kart can drive. That is a little beyond the edge. */
const FURTHEST_X = 1.3 * RoadSegment.roadWidth;
/** How far the kart is ahead of the lowest piece of road that the camera sees. */
const START_OFFSET = 1600;

const STEPS_BETWEEN_CLOUDS = 16;
const BOOST_LOAD = 0.08;
/** How far the kart leans, in degrees. */
const LEAN = 13;

const EVENT_CHEER = 15;
const CHEERS = [0, 1, 2, 3, 4, 5, 6].map((number) => PlatformService.getAnimID(`popUp_${number}`));
/** The player's kart is never hidden by a hill. */
const NO_CREST = { clipY: Number.POSITIVE_INFINITY };

const SOUNDS_OF_CONTACT = [raceSound.contact1, raceSound.contact2] as const;
const SOUNDS_OF_TAKEDOWN = [raceSound.takedown1, raceSound.takedown2] as const;

/** The kart that the player drives. */
export class PlayerCar extends Kart implements Player {
  /** The player's top speed. The level sets both fields. */
  static playerSpeed = 100;
  static basePlayerSpeed = 100;
  /** Off the road, the kart slows down to this speed. */
  static readonly offRoadFloor = 100 / 3;

  /** The number of steps since the start. */
  steps = 0;
  jumpCount = 0;
  takedowns = 0;
  /** The last arrow that was held alone: -1 for the left one, 1 for the right one. */
  private loneArrow = 0;

  /** These three depend on the upgrades of the equipped vehicle. */
  private readonly acceleration = ACCELERATION * UpgradeManager.getFactor("acceleration");
  private readonly steering = STEERING * UpgradeManager.getFactor("handling");
  private readonly boost = new Boost(BOOST_SHARE * UpgradeManager.getBoostDuration(PLAIN_BOOST));

  private readonly cameraRoll = new CameraRoll();
  private readonly projected = new ProjectedPoint();
  private readonly items = new PlayerItems(this, this.findBone("playerPowerup"));
  private readonly flames = new ExhaustFlames(this.figure.gameSkeleton);
  private readonly hazardSign = new HazardSign(this);
  private readonly effectBone = this.findBone("vfx");
  private readonly frontBone = this.findBone("collisionVfx_front");
  private readonly backBone = this.findBone("collisionVfx_back");

  constructor() {
    super(RaceObjectType.player, PlayerCar.figureFolder, "playerLayer");
    this.name = "You";
    this.resetHP(10);
    this.position.z = TarmacDashMap.cameraDepth * TarmacDashMap.cameraHeight + START_OFFSET;
    this.distance = this.position.z;
    race.namedObjects.set("player", this);
  }

  /** The folder with the skeleton of the chosen racer in his kart. */
  static get figureFolder(): string {
    return PlayerProfile.selectedCharacter?.gameplayFolder ?? "Images/Player/gamePlay/1";
  }

  private findBone(name: string): Bone {
    return needBone(this.figure.gameSkeleton, name);
  }

  private get hud(): RaceHud | null {
    return race.hud ?? null;
  }

  /** True if the kart attracts coins. */
  get magnet(): boolean {
    return Booster.isActive("Magnet");
  }

  get shootTarget(): AICar | null {
    return this.items.target;
  }

  get isBoosting(): boolean {
    return this.boost.isOn;
  }

  private get isOffRoad(): boolean {
    return Math.abs(this.position.x) > RoadSegment.roadWidth;
  }

  protected step(): void {
    this.steps += 1;
    this.items.updateShield();
    if (this.boost.update(this.timeScale)) this.hud?.resetBoostMeter();
    this.flames.update(this.speed, this.isBoosting);
    this.accelerate();
    const segment = this.moveAhead();
    this.segment = segment;
    const side = this.readArrows();
    this.steer(segment, side);
    if (this.hp > 0) this.motion.step();
    if (!this.motion.isInAir) PlayerCar.playerSpeed = PlayerCar.basePlayerSpeed;
    this.liftAbove(segment);
    this.cameraRoll.update(segment, this);
    this.feelRoad();
    const steering = steeringForKeys(side < 0, side > 0, segment.curve);
    this.pose(segment, steering);
    // The kart can be steered while it lands, skids or tumbles. No steering animation plays then, so it leans instead.
    const leans = !this.poses.showsSteering && !this.motion.isInAir;
    this.suspension.lean.rest = leans ? Utility.sign(steering) * LEAN : 0;
    this.items.show();
    this.updateHit();
    if (this.motion.tookOff) this.showJump();
    if (this.motion.landed) this.showLanding();
    this.hazardSign.update();
    this.items.aim();
  }

  // Driving.

  private accelerate() {
    const { motion } = this;
    const topSpeed = PlayerCar.playerSpeed * (this.isBoosting ? BOOST_FACTOR : 1);
    let wanted = motion.isInAir ? motion.airSpeed : topSpeed;
    if (this.hp <= 0) wanted = 0;
    this.speed = Utility.moveTowards(this.speed, wanted, this.acceleration);
    if (this.isOffRoad && this.speed > PlayerCar.offRoadFloor) this.speed -= OFF_ROAD_BRAKE;
    this.speed = Utility.clamp(this.speed, 0, topSpeed);
  }

  /**
   * Returns where the player steers: -1 is left, 1 is right. If both arrows are held, the one that was pressed last
   * counts.
   */
  private readArrows(): number {
    const { steerLeftHeld, steerRightHeld } = race;
    if (steerLeftHeld && steerRightHeld) return -this.loneArrow || -1;
    this.loneArrow = Number(steerRightHeld) - Number(steerLeftHeld);
    return this.loneArrow;
  }

  /**
   * Moves the kart sideways. In a bend it drifts outwards unless the player steers. In the air, only a glide can be
   * steered.
   */
  private steer({ curve }: RoadSegment, side: number) {
    const { motion, position } = this;
    let tilt = 0;
    if (side === 0) {
      position.x -= (this.speed / PlayerCar.playerSpeed) * (curve / FULL_CURVE) * DRIFT;
    } else if (!motion.isInAir || motion.gliding) {
      position.x += side * this.steering * motion.speedFactor;
      if (motion.gliding) tilt = -side * GLIDE_TILT;
    }
    position.x = Utility.clamp(position.x, -FURTHEST_X, FURTHEST_X);
    this.rotation = Utility.lerpAngle(this.rotation, tilt, 0.06);
  }

  /**
   * Presses the kart down during a boost. Off the road it shakes the kart and raises dust, so that the player sees why
   * he is slow.
   */
  private feelRoad() {
    const { suspension, steps } = this;
    suspension.press.rest = this.isBoosting ? BOOST_LOAD : 0;
    // After a glide the kart still leans for a while. Turn it back here, because on the road all its wheels touch the
    // ground.
    const lean = this.rotation > 180 ? this.rotation - 360 : this.rotation;
    suspension.tilt.rest = this.motion.isInAir ? 0 : -lean;
    if (!this.isOffRoad || this.motion.isInAir) return;
    rattle(suspension, steps);
    if (steps % STEPS_BETWEEN_CLOUDS === 0) this.raiseDust();
  }

  private raiseDust() {
    VFX.createVFX(VFX.LAND_DUST, this.effectBone, { caller: this });
  }

  private showJump() {
    this.jumpCount += 1;
    SoundRegistry.playSound(this.motion.isFlight ? raceSound.sail : raceSound.jump);
  }

  private showLanding() {
    SoundRegistry.playSound(raceSound.landing);
    this.raiseDust();
    jolt("landing");
  }

  /**
   * Places the kart on the screen without the road's bend, because the road bends round the kart, which stays in the
   * middle.
   */
  protected override placeFigure(segment: RoadSegment): void {
    const { position, projected, figure } = this;
    this.poses.replaceDownhillAnimation();
    projected.set(position.x, position.y, position.z);
    RoadSegment.projectObject(projected, segment.findCamera());
    figure.screen.setXY(projected.exactX, projected.exactY);
    figure.setSkeletonTransform(figure.screen, this.rotation);
  }

  /** Draws the kart, the item that it could use, and the signs that warn the player. */
  paintOnRoad(batch: Batch): void {
    this.hazardSign.paint(batch);
    this.drawKart(batch, NO_CREST);
    this.items.paint(batch);
    for (let index = 0; index < race.aiRacers.length; index++) race.aiRacers[index]!.paintMarker(batch);
  }

  startBoost(): void {
    this.boost.start();
  }

  extendBoost(): void {
    this.boost.extend();
  }

  boostRemaining(): number {
    return this.boost.remaining;
  }

  // Items.

  override onVFXComplete(effect: Entity): void {
    this.items.shield.forgetEffect(effect);
  }

  usePowerUp(): void {
    if (this.segment) this.items.use(this.segment);
  }

  /** Rewards the player for hitting a rival with an item: he gets two coins. */
  rewardTakedown(): void {
    playOneOf(SOUNDS_OF_TAKEDOWN);
    this.showAround(VFX.HIT_VFX);
    this.takedowns += 1;
    addCollectedCoins(1);
    addCollectedCoins(1);
  }

  // Contacts and hits.

  playContactSound(): void {
    if (!race.screens.currentScreen) playOneOf(SOUNDS_OF_CONTACT);
  }

  /**
   * Makes the kart behind brake. If the player's shield is up, the rival brakes and is pushed aside instead. A rival
   * brakes for as long as he touches the player, so that he soon falls back and doesn't hide the player's kart.
   */
  override onCollision(other: GameObject): boolean {
    if (!(other instanceof Kart) || Booster.isActive("Shield") || !this.canTouch(other)) return false;
    if (this.items.shield.isUp) {
      this.playContactSound();
      other.brake();
      other.onHit(Kart.HIT_SECONDS);
    } else if (this.isBehind(other)) {
      if (!this.beginContact()) return false;
      this.brake();
      this.showContact(other, this.frontBone);
    } else if (other.isBehind(this)) {
      other.brake();
      if (other.beginContact()) this.showContact(other, this.backBone);
    }
    return false;
  }

  private showContact(other: Kart, bone: Bone) {
    const side = other.position.x < this.position.x ? -1 : 1;
    this.suspension.knock(side);
    other.suspension.knock(-side);
    this.playContactSound();
    VFX.createVFX(VFX.CAR_COLLISION, bone, { caller: this });
    jolt("bump");
  }

  override onExternalEvent(code: number, source: Entity): void {
    switch (code) {
      case RACE_EVENT_ITEM_RECEIVED:
        this.itemReady = false;
        if (this.heldItem) this.hud?.itemSkeleton.setAnimation(this.heldItem.shuffleAnimation, 1);
        break;
      case RACE_EVENT_SKID:
        if (this.items.shield.isUp) break;
        SoundRegistry.playSound(raceSound.skid);
        this.poses.playOnce(KartAnimationTable.SKID);
        jolt("bump");
        this.stumble();
        this.onHit(Kart.HIT_SECONDS);
        break;
      case RACE_EVENT_SPIKES:
        SoundRegistry.playSound(raceSound.spikes, false);
        this.receiveHit(source);
        break;
      case RACE_EVENT_HIT:
        if (!this.isHit) this.playContactSound();
        this.receiveHit(source);
        break;
    }
  }

  private receiveHit(source: Entity) {
    if (this.isHit) return;
    if (!this.items.shield.isUp) {
      this.poses.showThrown();
      this.stumble();
    }
    this.suspension.knock(1);
    jolt(this.items.shield.isUp ? "bump" : "hit");
    this.beginContact();
    this.showImpact(source);
    this.onHit(Kart.HIT_SECONDS);
  }

  /** Slows the kart down after a hit, and ends the cheer for a landing. */
  private stumble() {
    this.speed *= HIT_BRAKE;
    this.hud?.endCheer();
  }

  revive(): void {
    SoundRegistry.playSound(raceSound.burst2, false);
    this.resetHP(this.maxHp);
  }

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int !== EVENT_CHEER) return;
    const cheer = CHEERS[PlatformService.getRandom(CHEERS.length)];
    if (cheer) this.hud?.popUpSkeleton.setAnimation(cheer, 1);
  }

  // Input.

  actionPressed(action: TX4Action): void {
    if (this.hp <= 0) return;
    const { hud } = this;
    if (action === TX4Action.LEFT) {
      // If the player has keys, the view reads them itself.
      if (GameManager.isHandheld) race.steerLeftHeld = true;
      if (hud) hud.steerLeftHint = false;
    } else if (action === TX4Action.RIGHT) {
      race.steerRightHeld = true;
      if (hud) hud.steerRightHint = false;
    } else if (action === TX4Action.SHOOT) {
      this.usePowerUp();
    }
  }

  actionReleased(action: TX4Action): void {
    if (this.hp <= 0) return;
    if (action === TX4Action.LEFT) race.steerLeftHeld = false;
    if (action === TX4Action.RIGHT) race.steerRightHeld = false;
  }

  releaseAllActions(): void {}

  /** The map draws the kart together with its segment, by calling `paintOnRoad`. */
  override paint(): void {}
}
