/*
 * Runs an arrow through a cycle of showing and hiding. Pointing starts the animation for a set
 * number of rounds, its end starts a timer, and the end of the timer makes the arrow point again.
 * Orders can start and stop this cycle. The pointers share one static field: an active pointer of
 * the map enters itself there, and pointers that aren't of the map neither move nor show while it
 * is filled. The field is emptied when its holder is deactivated or deallocated.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { inside, looseFlag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { bool, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const POINTER_TYPE = 340;
const RIGHT = PlatformService.getAnimID("go_right");
const LEFT = PlatformService.getAnimID("go_left");

const kind = new ConfigrationAttributes("Configs/GameObjects/directionPointer.csv");

export const directionPointerSettings = new Settings({
  activate: optional(bool, false),
  /** How long the arrow stays hidden, in seconds. */
  invisTime: optional(integer, 5),
  numberOfCyclesToPlay: optional(integer, 3),
});

/** An arrow that shows the way a few times, hides for some seconds, and shows it again. */
export class DirectionPointer extends BoxObject {
  /** The pointer of the map that is showing the way. While there is one, the game's own pointers stay hidden. */
  private static mapPointer: DirectionPointer | null = null;

  active: boolean;
  private readonly cycles: number;
  private readonly baseRotation: number;
  private readonly hideTimer: Timer;
  private readonly arrow: SkeletonAnimation | null;

  constructor(
    record: EntityMapInfo,
    private readonly isOfMap: boolean,
  ) {
    super(POINTER_TYPE, record);
    const { activate, invisTime, numberOfCyclesToPlay } = record.read(directionPointerSettings, kind.texts);
    this.active = activate;
    this.cycles = numberOfCyclesToPlay;
    // The angle is kept apart because pointing overwrites the rotation. An arrow at 180 is drawn
    // with the left picture at 0, and if the next round started from that 0, it would point to the
    // right.
    this.baseRotation = this.rotation;
    this.hideTimer = new Timer(invisTime);
    const { directionScale, directionPointerScale } = SharedAssets.figureScales;
    const resources = SharedAssets.getSkeleton("Images/GameObjects/Direction/", directionScale);
    // Without resources there is no arrow, and the pointer runs on without showing anything.
    this.arrow = resources && new SkeletonAnimation(this, resources);
    this.arrow?.rootBone?.setScale(directionPointerScale, directionPointerScale);
    this.animation = this.arrow;
    // This prepares the angle and the animation even for an inactive pointer. Its frames don't
    // advance until it is started.
    this.point();
  }

  /** Creates a pointer of the game's own, which isn't part of the map. */
  static createAt(x: number, y: number, depth: number): DirectionPointer {
    const record = new EntityMapInfo();
    record.name = "directionPointer";
    record.position.setXYZ(x, y, depth);
    // The false marks it as a pointer that gives way to those of the map.
    return new DirectionPointer(record, false);
  }

  start(): void {
    // Starting an active pointer changes nothing, so a repeated order can't restart the animation
    // or cut the hidden time short.
    if (this.active) return;
    this.active = true;
    this.hideTimer.deactivate();
    this.point();
  }

  stop(): void {
    this.active = false;
    this.hideTimer.deactivate();
  }

  /** Turns the arrow. There is a separate picture for the left, so that it is never upside down. */
  private point(): void {
    const rotation = Utility.normalizeAngle(this.baseRotation);
    // Exactly 90 and 270, straight up and down, use the right picture. An angle of 200 is to the
    // left, so the left picture is used and turned by (200 + 180) % 360 = 20.
    const isLeft = rotation > 90 && rotation < 270;
    this.rotation = (rotation + (isLeft ? 180 : 0)) % 360;
    this.arrow?.begin(isLeft ? LEFT : RIGHT, this.cycles);
  }

  /**
   * Pointers of the map don't give way to each other, so several of them can show at once.
   */
  private isOutdone(): boolean {
    return !this.isOfMap && DirectionPointer.mapPointer !== null;
  }

  override update(): void {
    // The entry is made before the check below and renewed in each step. If several pointers of
    // the map are active, the one updated last holds the field.
    if (this.isOfMap && this.active) DirectionPointer.mapPointer = this;
    if (!this.active || this.isOutdone()) return;
    if (this.hideTimer.update(this.timeScale)) {
      // An active timer means hidden, both here and in paint, so it must be switched off before
      // the arrow can move and show.
      this.hideTimer.deactivate();
      this.point();
    }
    // The frames stand still during the hidden time. When the timer ends, the new animation
    // advances in the same step.
    if (!this.hideTimer.active) this.arrow?.updateFrame();
  }

  override animationStateComplete(): void {
    // The arrow has played its rounds, so the hidden time begins.
    this.hideTimer.activate();
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.arrow || !this.active || this.hideTimer.active || this.isOutdone()) return;
    GameSkeleton.drawSkeleton(batch, this.arrow.gameSkeleton.skeleton, camera);
  }

  static override readonly orders = {
    activate: inside(looseFlag((pointer, isOn) => (isOn ? pointer.start() : pointer.stop()))),
  } satisfies Orders<DirectionPointer>;

  override onDeactivate(): void {
    super.onDeactivate();
    this.forgetOnMap();
  }

  private forgetOnMap(): void {
    // Only the holder may empty the field. Otherwise removing one pointer would bring back the
    // others while another pointer of the map still shows.
    if (DirectionPointer.mapPointer === this) DirectionPointer.mapPointer = null;
  }

  protected override deallocateOwn(): void {
    this.forgetOnMap();
    super.deallocateOwn();
  }
}

MapEntityFactory.register({
  name: "DIRECTIONPOINTER",
  settings: [directionPointerSettings],
  orders: DirectionPointer.orders,
  create: (_map, description) => new DirectionPointer(description, true),
});
