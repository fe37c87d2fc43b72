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
/** The colour of a kart that blinks after a hit. It doesn't disappear, because the player has to see it to steer. */
const FLUSH = new Color(1, 0.78, 0.78);
/** How high a kart is, in road units. */
const KART_HEIGHT = 1000;
const CONTACT_SECONDS = 1;
const CONTACT_BRAKE = 1.25;

/** What the player's kart and the rivals have in common. */
export abstract class Kart extends RoadThing implements Racer {
  /** How long a kart blinks after a hit. */
  static readonly HIT_SECONDS = 1.5;

  readonly figure: RoadFigure;
  readonly suspension: Suspension;
  /** The kart's place in the race. 1 is the leader. */
  place = 0;
  /** The kart's place on the starting grid. */
  positionNumber = 0;
  /** How far the kart has driven, in road units from the start line. */
  distance = 0;
  /** True while the kart blinks after a hit. */
  isHit = false;
  heldItem: PowerUpData | null = null;
  /** False for a moment after the kart has received an item. */
  itemReady = false;

  /** The kart moves at this part of its speed. */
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

  /** The kart's place on the screen. */
  get screenPoint(): Readonly<Point> {
    return this.figure.screen;
  }

  /** The height above the road. 0 is on the ground. */
  get height(): number {
    return this.motion.height;
  }

  /** Runs one step of the kart. An error only affects this kart; the race and the others go on. */
  override update(): void {
    try {
      this.suspension.update();
      this.step();
    } catch (failure) {
      Debug.printRepeated(`${this}->update`, failure);
    }
  }

  protected abstract step(): void;

  /** Moves the kart along the closed track, and returns its new segment. */
  protected moveAhead(): RoadSegment {
    const { position } = this;
    const distance = this.speed * this.slowDown;
    position.z = RoadSegment.wrapAdd(position.z, distance, TarmacDashMap.trackLength);
    // Count the distance here, because collisions change the speed between two moves. The places in the race must match
    // what the player sees.
    this.distance += distance;
    this.progress = this.distance / TarmacDashMap.raceLength;
    return RoadSegmentManager.findSegment(position.z);
  }

  /** Sets the kart's height from the hills and its own height above the road. */
  protected liftAbove(segment: RoadSegment): void {
    const { position, height } = this;
    const fraction = segment.percentAlong(position.z);
    position.y = Utility.lerp(segment.near.worldY, segment.far.worldY, fraction) + height;
  }

  /** Shows what the kart is doing now, at its place on the screen. */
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

  /** Puts the figure in its place on the screen and moves its animation on. */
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

  /** Shows an effect around the kart. It moves with the figure, but keeps its own size. */
  showAround(effect: number): void {
    const { rootBone } = this.figure;
    if (rootBone) VFX.createVFX(effect, rootBone, { caller: this, keepsSize: true });
  }

  /**
   * False if the other kart was just hit, or if one flies over the other. Their boxes on the screen could still overlap
   * then.
   */
  protected canTouch(other: Kart): boolean {
    return !other.isHit && Math.abs(this.height - other.height) < KART_HEIGHT;
  }

  /**
   * Returns how far the other kart is ahead, or a negative number if it is behind. The shorter way counts, even across
   * the start line.
   */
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

  /**
   * Begins a contact with another kart. False if the last one was so short ago that the player would see and hear them
   * as one.
   */
  beginContact(): boolean {
    if (this.contactTimer.active) return false;
    this.contactTimer.activate();
    return true;
  }

  // Items.

  /** Takes the item away from the kart and returns it. */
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
