import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { ItemKind } from "../gameobjects/PowerUpData.ts";
import {
  RACE_EVENT_HIT,
  RACE_EVENT_ITEM_RECEIVED,
  RACE_EVENT_SKID,
  RACE_EVENT_SPIKES,
} from "../gameobjects/RaceEvents.ts";
import { RaceObjectType } from "../gameobjects/RaceObjectTypes.ts";
import { isWeapon } from "../gameobjects/RoadWeapon.ts";
import { KartAssetCache } from "../level/KartAssetCache.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { raceSound } from "../raceSounds.ts";
import { ProjectedPoint } from "../road/ProjectedPoint.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { Kart } from "./Kart.ts";
import { KartAnimationTable } from "./KartAnimationTable.ts";
import { steeringForCurve } from "./KartSteeringAnimation.ts";
import { SpeedWindows } from "./SpeedWindows.ts";
import { getSinking, OUT_OF_SIGHT } from "./sinking.ts";

const ITEM_READY_SECONDS = 1;
/** How many segments ahead a rival looks. */
const SIGHT = 9;
/**
 * How near another kart must be, in half-widths of the road, to be in the way. That is a little less than the 0.3
 * between two lanes, because a kart that has changed lanes never quite reaches the middle of the new one.
 */
const LANE_REACH = 0.28;
/** Each step, a kart moves by this part of the distance to its lane. */
const LANE_PULL = RoadSegment.easeInOut(0, 1, 0.1);
const HIT_SLOW_DOWN = 0.25;
const MARKER_REACH = 15000;
/**
 * Rivals stay solid for long as the camera comes near. The fading is only visible if a jump or a hill keeps them on the
 * screen.
 */
const SOLIDITY = 3;
const SKINS = 3;

const markPlace = new ImagePlace();

/** A rival's kart, which drives by itself. */
export class AICar extends Kart {
  /**
   * How many segments away another kart must be for a rival to fire at it, or to drop something in its way. The level
   * sets these.
   */
  static minShootRange = 5;
  static maxShootRange = 6;
  static minDropRange = 5;
  static maxDropRange = 6;
  static skinCounter = 0;

  /** From 0 on the left to 4 on the right. */
  override lane = 0;
  /** The place across the road, in half-widths from the middle. */
  lanePosition = 0;
  topSpeed = 0;
  /** The highest speed for this place on the road. */
  currentMaximum = 0;
  segmentsPassed = 0;
  /** How far the kart is behind the player, in road units, or 0 if it is ahead of him. */
  behindPlayer = 0;

  private readonly speedWindows = new SpeedWindows();
  private kartAhead: AICar | null = null;
  private lastSegmentIndex = -1;
  private readonly laneTimer = new Timer(PlatformService.getRandomInt(5, 10));
  private readonly itemReadyTimer = new Timer(ITEM_READY_SECONDS);
  private readonly minShootDistance = AICar.minShootRange * RoadSegment.segmentLength;
  private readonly maxShootDistance = AICar.maxShootRange * RoadSegment.segmentLength;
  private readonly minDropDistance = AICar.minDropRange * RoadSegment.segmentLength;
  private readonly maxDropDistance = AICar.maxDropRange * RoadSegment.segmentLength;
  private readonly markerPoint = new ProjectedPoint();
  private markerScale = 0;
  private readonly itemBone = needBone(this.figure.gameSkeleton, "playerPowerup");
  private targetMarker: VFX | null = null;

  constructor(segment: RoadSegment) {
    super(RaceObjectType.rival, `Images/GameObjects/enemies/ai/ai_${AICar.nextSkin()}/`, "enemyLayer");
    this.segment = segment;
    this.position.setXYZ(0, segment.near.worldY, segment.near.worldZ);
    this.figure.solidity = SOLIDITY;
    this.laneTimer.activate();
    race.aiRacers.push(this);
  }

  /** Returns the next look: 1, 2, 3, and then 2 and 3 in turns, so that the first one stays rare. */
  private static nextSkin(): number {
    const skin = AICar.skinCounter + 1;
    AICar.skinCounter = skin >= SKINS ? 1 : skin;
    return skin;
  }

  addSpeedWindow(start: number, end: number, factorAhead: number, factorBehind: number): void {
    this.speedWindows.add(start, end, factorAhead, factorBehind);
  }

  protected override step(): void {
    if (this.itemReadyTimer.update(this.timeScale)) {
      this.itemReadyTimer.deactivate();
      this.itemReady = true;
    }
    this.slowDown = Utility.lerp(this.slowDown, 1, 0.01);
    const segment = this.moveAhead();
    race.objectMoves.requestMove(segment, this);
    this.position.x = this.lanePosition * RoadSegment.roadWidth;
    if (this.motion.isInAir) this.speed = this.motion.airSpeed;
    this.motion.step();
    this.liftAbove(segment);
    this.pose(segment, steeringForCurve(segment.curve));
    this.accelerate(segment);
    this.followLane(segment);
    if (this.laneTimer.update(this.timeScale)) this.changeLane();
    this.countWay(segment);
    this.tryUsePowerUp(segment);
    this.updateHit();
    this.clearPlayersView();
    this.updateMarker();
    this.updateTargetMarker();
  }

  protected override placeFigure(segment: RoadSegment): void {
    this.figure.standOn(segment);
  }

  // Driving.

  private accelerate(segment: RoadSegment) {
    this.currentMaximum = this.topSpeed * segment.laneSpeedFactor(this.lane) * this.speedWindows.factor;
    this.kartAhead = this.findKartAhead(segment);
    const wanted = this.kartAhead ? this.kartAhead.speed : this.speed + 1;
    this.speed = Utility.clamp(wanted, 0, this.currentMaximum);
  }

  private followLane({ raceLine }: RoadSegment) {
    const node = raceLine[this.lane];
    if (node) this.lanePosition += (node.x - this.lanePosition) * LANE_PULL;
  }

  private findKartAhead(segment: RoadSegment): AICar | null {
    for (let ahead = 1; ahead <= SIGHT; ahead++) {
      const { objects } = RoadSegmentManager.segmentAhead(segment, ahead);
      for (const other of objects) {
        if (!(other instanceof AICar) || other === this) continue;
        if (Math.abs(other.lanePosition - this.lanePosition) < LANE_REACH) return other;
      }
    }
    return null;
  }

  /** Changes to the next lane if a slower kart is in the way. */
  private changeLane() {
    const { kartAhead } = this;
    if (kartAhead?.lane !== this.lane) return;
    if (this.currentMaximum <= kartAhead.currentMaximum && this.speed <= kartAhead.speed) return;
    const last = RoadSegment.laneCount - 1;
    const goesLeft = this.lane === last || (this.lane > 0 && PlatformService.getRandom(100) < 50);
    this.lane += goesLeft ? -1 : 1;
  }

  private countWay({ index }: RoadSegment) {
    const segmentCount = TarmacDashMap.trackLength / RoadSegment.segmentLength;
    const player = race.playerCar;
    if (index !== this.lastSegmentIndex) this.segmentsPassed += 1;
    this.lastSegmentIndex = index;
    this.speedWindows.update(index, segmentCount, player !== null && this.place < player.place);
  }

  // Items.

  private tryUsePowerUp(segment: RoadSegment) {
    if (!this.heldItem || !this.itemReady) return;
    for (const rival of race.aiRacers) this.usePowerUpIfInRange(segment, rival);
    this.usePowerUpIfInRange(segment, race.playerCar);
  }

  private usePowerUpIfInRange(segment: RoadSegment, target?: Racer | null) {
    if (target && this.isInRange(target)) this.usePowerUp(segment);
  }

  private isInRange(target: Racer): boolean {
    if (target.isHit) return false;
    const ahead = this.getWayTo(target);
    const kind = this.heldItem?.kind;
    if (kind === ItemKind.shootable) return ahead > this.minShootDistance && ahead < this.maxShootDistance;
    return kind === ItemKind.dropable && -ahead > this.minDropDistance && -ahead < this.maxDropDistance;
  }

  private usePowerUp(segment: RoadSegment) {
    const isFired = this.heldItem?.kind === ItemKind.shootable;
    this.releaseItem(isFired && this.segment ? this.segment : segment, null);
  }

  // Contacts and hits.

  override onHit(seconds: number): void {
    super.onHit(seconds);
    this.poses.showThrown();
  }

  /** Makes the rival behind brake if two rivals touch. */
  override onCollision(other: GameObject): boolean {
    if (!(other instanceof AICar) || !this.canTouch(other)) return false;
    if (this.isBehind(other)) this.brake();
    else if (other.isBehind(this)) other.brake();
    return false;
  }

  override onExternalEvent(code: number, source: Entity): void {
    if (code === RACE_EVENT_ITEM_RECEIVED) {
      this.itemReady = false;
      this.itemReadyTimer.activate();
      return;
    }
    if (code === RACE_EVENT_SKID) this.poses.playOnce(KartAnimationTable.SKID);
    else if (code === RACE_EVENT_HIT || code === RACE_EVENT_SPIKES) this.showImpact(source);
    else return;
    this.slowDown = HIT_SLOW_DOWN;
    this.onHit(Kart.HIT_SECONDS);
    const player = race.playerCar;
    if (code === RACE_EVENT_SPIKES || !player || !isWeapon(source) || source.owner !== player) return;
    if (code === RACE_EVENT_HIT) SoundRegistry.playSoundVolume(raceSound.rivalHit, 1, false);
    player.rewardTakedown();
  }

  // Drawing.

  override paint(batch: Batch): void {
    this.paintOnRoad(batch);
  }

  paintOnRoad(batch: Batch): void {
    const { segment } = this;
    if (!segment || (segment.near.worldZ < TarmacDashMap.position && !segment.wrapped)) return;
    this.drawKart(batch, segment);
  }

  private clearPlayersView() {
    const player = race.playerCar;
    const { trackLength } = TarmacDashMap;
    const lead = player ? RoadSegment.wrapAdd(player.position.z, -this.position.z, trackLength) : 0;
    // Use whole numbers, because fractions would allocate memory in every step of every kart.
    this.behindPlayer = lead < trackLength / 2 ? lead | 0 : 0;
    this.figure.sunk = getSinking(this);
  }

  /** Moves the mark at the bottom of the screen. It shows where a kart close behind the player will appear. */
  private updateMarker() {
    const player = race.playerCar;
    // While the result board is open, no warning is needed.
    const isClose =
      !race.screens.currentScreen &&
      player !== null &&
      this.behindPlayer > OUT_OF_SIGHT &&
      this.distance > player.distance - MARKER_REACH;
    this.markerScale = Utility.lerp(this.markerScale, isClose ? 1 : 0, 0.05);
    if (!isClose || !player.segment) return;
    this.markerPoint.set(this.position.x, player.position.y, player.position.z);
    RoadSegment.projectObject(this.markerPoint, player.segment.findCamera());
  }

  paintMarker(batch: Batch): void {
    const { mark } = KartAssetCache;
    const { markerScale, markerPoint } = this;
    if (!mark || markerScale < 0.01) return;
    const halfWidth = mark.width / 2;
    markPlace.pivotX = halfWidth;
    markPlace.pivotY = mark.height / 2;
    markPlace.x = Utility.clamp(markerPoint.exactX, halfWidth, SCREEN_WIDTH - halfWidth);
    markPlace.y = SCREEN_HEIGHT - mark.height / 2;
    markPlace.scaleX = markPlace.scaleY = markerScale;
    Bitmap.drawBitmapAt(batch, mark, markPlace);
  }

  private updateTargetMarker() {
    if (race.playerCar?.shootTarget === this) {
      this.targetMarker ??= VFX.createVFX(VFX.MARKER, this.itemBone, {
        caller: this,
        loopCount: -1,
        keepsSize: true,
      });
    } else {
      this.targetMarker?.setRemove(true);
      this.targetMarker = null;
    }
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.targetMarker) this.targetMarker = null;
  }
}

/** Puts a new rival on the segment. */
export function addAiKart(segment: RoadSegment, topSpeed: number, lane: number): AICar {
  const kart = new AICar(segment);
  kart.topSpeed = topSpeed;
  kart.lane = lane;
  kart.lanePosition = segment.raceLine[lane]?.x ?? 0;
  segment.objects.push(kart);
  return kart;
}
