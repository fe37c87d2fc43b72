import { VFX } from "../../gamemanager/animation/VFX.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { type Orders, phrase } from "../../gamemanager/entity/orders.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Color } from "../../skeletal/Color.ts";
import { ItemKind, type PowerUpData } from "../gameobjects/PowerUpData.ts";
import { addBullet, addHazard } from "../gameobjects/RoadHazards.ts";
import { isWeapon } from "../gameobjects/RoadWeapon.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { type Crest, RoadFigure, shareSkeleton } from "../road/RoadFigure.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { RoadThing } from "../road/RoadThing.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { KartAnimationTable } from "./KartAnimationTable.ts";
import { KartMotion } from "./KartMotion.ts";
import { KartShadow } from "./KartShadow.ts";
import { KartSteeringAnimation } from "./KartSteeringAnimation.ts";
import { Suspension } from "./Suspension.ts";

const SKELETON_SCALE = 0.25;
/** In half-widths of the road. */
const KART_WIDTH = 0.25;
const BLINK_SECONDS = 0.08;
/** A kart that blinks flushes instead of vanishing: its fall is worth seeing, and its driver has to steer on. */
const FLUSH = new Color(1, 0.78, 0.78);
/** In road units. */
const KART_HEIGHT = 1000;
const CONTACT_SECONDS = 1;
const CONTACT_BRAKE = 1.25;

/** What the player's kart and its rivals have in common. */
export abstract class Kart extends RoadThing implements Racer {
  /** How long a kart blinks after a hit. */
  static readonly HIT_SECONDS = 1.5;

  readonly figure: RoadFigure;
  readonly suspension: Suspension;
  /** 1 leads the race. */
  place = 0;
  /** Place on the starting grid. */
  positionNumber = 0;
  /** Road units driven, counted from the start line. */
  distance = 0;
  /** Blinks after a hit. */
  isHit = false;
  heldItem: PowerUpData | null = null;
  /** A new item can be used a moment after it was received. */
  itemReady = false;

  /** The share of its speed that the kart makes good. */
  protected slowDown = 1;
  protected readonly motion = new KartMotion();
  protected readonly poses: KartSteeringAnimation;
  private readonly shadow: KartShadow;
  private readonly contactTimer = new Timer(CONTACT_SECONDS);
  private readonly hitTimer = new Timer(Kart.HIT_SECONDS);
  private readonly blinkTimer = new Timer(BLINK_SECONDS);

  constructor(typeId: number, folder: string, layer: string) {
    super(typeId);
    this.figure = new RoadFigure(this, shareSkeleton(folder, folder, SKELETON_SCALE), KART_WIDTH);
    this.animation = this.figure;
    this.poses = new KartSteeringAnimation(this.figure);
    this.suspension = new Suspension(this.figure.gameSkeleton);
    this.shadow = new KartShadow(this);
    this.figure.setAnimation(KartAnimationTable.STRAIGHT, true, -1);
    this.collision = new CollisionSkeletonAABB(this.figure.gameSkeleton.skeleton, this);
    this.collision.setCollisionLayer(layer);
    race.ranking.push(this);
  }

  /** Where the kart stands on the screen. */
  get screenPoint(): Readonly<Point> {
    return this.figure.screen;
  }

  /** Above the road; 0 on the ground. */
  get height(): number {
    return this.motion.height;
  }

  /** A failure costs the kart this step; the race and all other karts go on. */
  override update(): void {
    try {
      this.suspension.update();
      this.step();
    } catch (failure) {
      Debug.printRepeated(`${this}->update`, failure);
    }
  }

  protected abstract step(): void;

  /** Drives on along the closed track, and returns the segment that the kart is on then. */
  protected moveAhead(): RoadSegment {
    const { position } = this;
    const distance = this.speed * this.slowDown;
    position.z = RoadSegment.wrapAdd(position.z, distance, TarmacDashMap.trackLength);
    // Counted here, as contacts change the speed between two moves: places must be what the road shows.
    this.distance += distance;
    this.progress = this.distance / TarmacDashMap.raceLength;
    return RoadSegmentManager.findSegment(position.z);
  }

  /** Follows the hills, and the kart's own height above the road. */
  protected liftAbove(segment: RoadSegment): void {
    const { position, height } = this;
    const fraction = segment.percentAlong(position.z);
    position.y = Utility.lerp(segment.near.worldY, segment.far.worldY, fraction) + height;
  }

  /** Shows what the kart does now, at its place on the screen. */
  protected pose(segment: RoadSegment, steering: number): void {
    const { motion, poses } = this;
    if (motion.isInAir) poses.showInAir(motion.tookOff, motion.isFlight);
    else poses.showOnGround(steering);
    this.placeFigure(segment);
    this.collision?.update();
    this.updateObjectBounds();
  }

  override updateObjectBounds(): void {
    this.figure.updateOwnerBounds();
  }

  /** Moves the figure on by one step. */
  protected abstract placeFigure(segment: RoadSegment): void;

  protected drawKart(batch: Batch, crest: Crest): void {
    const { figure } = this;
    this.shadow.lay(crest);
    figure.gameSkeleton.skeleton.setColor(this.hidden ? FLUSH : this.tintColor);
    figure.paint(batch, crest);
    if (Debug.isDebugActive) this.drawForDevelopers(batch);
  }

  private drawForDevelopers(batch: Batch) {
    const { x, y } = this.screenPoint;
    const animation = PlatformService.getAnimName(this.figure.currentAnimation);
    this.collision?.paint(batch, Point.ZERO);
    Bitmap.drawStringRed(batch, `${animation} ${this.positionNumber} ${this.place}`, x, y);
  }

  // Hits.

  onHit(seconds: number): void {
    this.isHit = true;
    this.hitTimer.setTime(seconds);
    this.hitTimer.activate();
    this.blinkTimer.activate();
  }

  protected updateHit(): void {
    if (this.contactTimer.update(this.timeScale)) this.contactTimer.deactivate();
    if (this.blinkTimer.update(this.timeScale)) this.hidden = !this.hidden;
    if (!this.hitTimer.update(this.timeScale)) return;
    this.hitTimer.deactivate();
    this.blinkTimer.deactivate();
    this.hidden = false;
    this.isHit = false;
  }

  protected showImpact(source: Entity): void {
    const effect = isWeapon(source) ? source.item?.impactEffect : null;
    if (effect) VFX.createVFX(effect, this.position, { caller: this });
  }

  /** The figure's own root moves with it, and the effect keeps its size. */
  showAround(effect: number): void {
    const { rootBone } = this.figure;
    if (rootBone) VFX.createVFX(effect, rootBone, { caller: this, keepsSize: true });
  }

  /** Boxes on the screen also meet when one kart flies over the other. */
  protected canTouch(other: Kart): boolean {
    return !other.isHit && Math.abs(this.height - other.height) < KART_HEIGHT;
  }

  /** How far the other kart is ahead; negative when it is behind. Also across the start line, the shorter way counts. */
  getWayTo(other: Racer): number {
    const { trackLength } = TarmacDashMap;
    const lead = RoadSegment.wrapAdd(other.position.z, -this.position.z, trackLength);
    return lead < trackLength / 2 ? lead : lead - trackLength;
  }

  isBehind(other: Kart): boolean {
    return this.getWayTo(other) > 0;
  }

  brake(): void {
    this.speed /= CONTACT_BRAKE;
  }

  /** Returns false while the last contact is too fresh to be seen and heard as another one. */
  beginContact(): boolean {
    if (this.contactTimer.active) return false;
    this.contactTimer.activate();
    return true;
  }

  // Items.

  /** Leaves the kart without an item. */
  takeItem(): PowerUpData | null {
    const { heldItem } = this;
    this.heldItem = null;
    this.itemReady = false;
    return heldItem;
  }

  /** Drops the held item, or fires it from the segment. */
  releaseItem(segment: RoadSegment, target: Racer | null): void {
    const item = this.takeItem();
    if (!item) return;
    if (item.kind === ItemKind.dropable) addHazard(segment, this, this.position.x, item);
    else for (const angle of item.angles) addBullet(segment, this, item, angle, target);
  }

  // Ramps.

  static override readonly orders = {
    jump: phrase((kart, leap) => kart.motion.takeOff(leap, kart.speed, false)),
    fly: phrase((kart, leap) => kart.motion.takeOff(leap, kart.speed, true)),
  } satisfies Orders<Kart>;

  override onAnimationComplete(): void {
    this.poses.onAnimationComplete();
  }
}
