import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { type Batch, Blend } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_HEIGHT } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { KartAssetCache } from "../level/KartAssetCache.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { raceSound } from "../raceSounds.ts";
import { shareSkeleton } from "../road/RoadFigure.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { DIVE, Lob } from "./Lob.ts";
import type { PowerUpData } from "./PowerUpData.ts";
import { RACE_EVENT_HIT } from "./RaceEvents.ts";
import { isKart, isRival, RaceObjectType } from "./RaceObjectTypes.ts";
import type { RoadObjectSettings } from "./RoadObject.ts";
import { RoadWeapon } from "./RoadWeapon.ts";
import { Switch3D } from "./Switch3D.ts";

const KEY = "shootable";
const RANGE = 100000;
const START_HEIGHT = 600;
/** Each step, a shot closes this part of its sideways distance to the target. */
const HOMING = 0.06;
const KART_HALF_WIDTH = 750;
const WARNING_Y = 620;
/** The player is warned during about the last second before a hit. In road units. */
const WARNING_DISTANCE = 12000;
/** How far the shot flies, in road units, between two pulses of the warning. That makes about three a second. */
const ALARM_BEAT = 6500;
/** The sounds of a hit. */
const BURSTS = [raceSound.burst1, raceSound.burst2, raceSound.burst3, raceSound.burst4] as const;

const SETTINGS: RoadObjectSettings = {
  typeId: RaceObjectType.projectile,
  key: KEY,
  layer: "layerPowerUp",
  tilt: { x: 60, y: 60, nearSegments: 15, mirrors: true },
};

const signPlace = new ImagePlace();

/** A shot. It flies along the road until it hits something or has reached its range. */
export class Bullet extends RoadWeapon {
  /**
   * A shot also hits a kart that it has passed by this distance, because it may fly past between two tests for contact.
   */
  protected override readonly reach = RoadSegment.segmentLength;
  private target: Racer | null = null;
  /** Speed across the road. `speed` is added to the player's own speed. Both are in road units for each step. */
  private sidewaysSpeed = 0;
  private heightAboveRoad = 0;
  private travelled = 0;
  private readonly lob = new Lob(this.figure);
  private readonly warning = new Point();
  private isWarning = false;

  constructor(item: PowerUpData) {
    super(SETTINGS, shareSkeleton(KEY, "Images/GameObjects/bullets/", SharedAssets.getScale(KEY)), item);
  }

  /**
   * Fires the shot from a kart. An angle of 90 degrees is straight ahead. If there is a target, the shot turns towards
   * it.
   */
  fire(segment: RoadSegment, shooter: Racer, item: PowerUpData, angle: number, target: Racer | null): void {
    const start = shooter.segment ?? segment;
    this.arm(shooter, item);
    this.layOn(start, shooter.position.x);
    this.segment = segment;
    this.target = target;
    this.speed = item.speed;
    this.sidewaysSpeed = item.speed * Math.cos((angle * Math.PI) / 180);
    this.heightAboveRoad = shooter.position.y - start.far.worldY + START_HEIGHT;
    this.travelled = 0;
    this.lob.reset();
    this.figure.gameSkeleton.skeleton.setFlipX(this.sidewaysSpeed < 0);
    segment.objects.push(this);
    race.projectiles.push(this);
    this.flyOver(start);
  }

  override update(): void {
    const { position, target } = this;
    const player = race.playerCar;
    const step = this.speed + (player ? player.speed : 0);
    position.z = RoadSegment.wrapAdd(position.z, step, TarmacDashMap.trackLength);
    position.x += target ? (target.position.x - position.x) * HOMING : this.sidewaysSpeed;
    const segment = RoadSegmentManager.findSegment(position.z);
    race.objectMoves.requestMove(segment, this);
    if (this.owner === player) this.lob.update(this.findRoom(segment));
    this.flyOver(segment);
    this.warn();
    if (this.travelled > RANGE) this.burst();
    this.travelled += step;
  }

  /** Returns the distance to the next segment with something in the way, or `DIVE` if that is further away. */
  private findRoom(segment: RoadSegment): number {
    const { segmentLength } = RoadSegment;
    const flown = segment.percentAlong(this.position.z);
    for (let ahead = 0; (ahead - flown) * segmentLength < DIVE; ahead++) {
      const { objects } = RoadSegmentManager.segmentAhead(segment, ahead);
      for (let index = 0; index < objects.length; index++)
        if (this.isInWay(objects[index]!)) return (ahead - flown) * segmentLength;
    }
    return DIVE;
  }

  private isInWay(other: GameObject): boolean {
    const aside = Math.abs(other.position.x - this.position.x) - this.figure.widthOnRoad / 2;
    if (other instanceof Switch3D) return aside < other.figure.widthOnRoad / 2;
    return isRival(other) && (other === this.target || aside < KART_HALF_WIDTH);
  }

  private flyOver(segment: RoadSegment) {
    const { position, heightAboveRoad } = this;
    const { near, far } = segment;
    const roadY = Utility.lerp(near.worldY, far.worldY, segment.percentAlong(position.z));
    position.y = roadY + heightAboveRoad;
    this.standOn(segment);
  }

  /** Shows the player where a shot from behind will come in. */
  private warn() {
    const { position, warning, figure, owner } = this;
    const player = race.playerCar;
    this.isWarning = false;
    if (!player?.segment || owner === player) return;
    const distance = RoadSegment.wrapAdd(player.position.z, -position.z, TarmacDashMap.trackLength);
    const isInPicture = this.segment?.isVisible() && figure.screen.y <= SCREEN_HEIGHT;
    if (distance > WARNING_DISTANCE || isInPicture) return;
    this.isWarning = true;
    warning.setXYZ(position.x, position.y, player.position.z);
    player.segment.projectToScreen(warning);
  }

  /**
   * Draws the warning at the lower edge of the screen. It pulses like an alarm, because a still sign looks like a
   * button.
   */
  paintWarning(batch: Batch): void {
    const sign = KartAssetCache.warning;
    if (!this.isWarning || !sign) return;
    const beat = (this.travelled % ALARM_BEAT) / ALARM_BEAT;
    signPlace.pivotX = sign.width / 2;
    signPlace.pivotY = sign.height / 2;
    signPlace.x = Utility.clamp(this.warning.x, 100, 1180);
    signPlace.y = WARNING_Y;
    signPlace.scaleX = signPlace.scaleY = 1.4 + 1.4 * beat;
    signPlace.alpha = (255 * (1 - beat * beat)) | 0;
    batch.setBlendFunction(Blend.SOURCE_ALPHA, Blend.ONE);
    Bitmap.drawBitmapAt(batch, sign, signPlace);
    batch.setBlendFunction(Blend.SOURCE_ALPHA, Blend.ONE_MINUS_SOURCE_ALPHA);
    signPlace.scaleX = signPlace.scaleY = 1 + 0.4 * (1 - beat) ** 2;
    signPlace.alpha = 255;
    Bitmap.drawBitmapAt(batch, sign, signPlace);
  }

  protected override onContact(other: GameObject): void {
    if (other === this.owner || this.shouldRemove()) return;
    if (isKart(other)) other.onExternalEvent(RACE_EVENT_HIT, this);
    this.burst();
  }

  private burst() {
    const { impactEffect } = this.item;
    if (impactEffect !== null) VFX.createVFX(impactEffect, this.position, { caller: this });
    SoundRegistry.playSound(BURSTS[PlatformService.getRandom(4)] ?? BURSTS[0]);
    this.leaveRoad(race.projectiles);
  }
}
