/*
 * Plays a skeletal animation as a piece of scenery. The constructor splits the record's scale into
 * a size and a mirror flag and starts the animation before it measures the box. On each update an
 * active figure checks its hide condition, follows its parent's bone, and then writes position,
 * scale and rotation into the skeleton that `paint` draws later. Around a cinematic, the same
 * posing happens after the cinematic has moved the figure. `active` stops both updating and
 * painting, whereas `visible` and `hidden` are tested only when painting.
 */
import { Debug } from "../../platform/Debug.ts";
import { bool, exactlyTrue } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { playCounted, readMixing } from "../animation/animationTexts.ts";
import { SkeletonAnimation } from "../animation/SkeletonAnimation.ts";
import { CollisionSkeleton } from "../collisions/CollisionSkeleton.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import { followBone, followParent } from "../entity/family.ts";
import { flag, type Orders, phrase, strictFlag } from "../entity/orders.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Decoration } from "./Decoration.ts";
import { hideConditions } from "./hideConditions.ts";

/** The animation that plays if the record names none, or one that the figure doesn't have. */
const DEFAULT_ANIMATION = "default";

export const animationSettings = new Settings({
  animToSet: optional(text, DEFAULT_ANIMATION),
  activate: optional(exactlyTrue, true),
  visible: optional(bool, true),
  lockX: exactlyTrue,
  lockY: exactlyTrue,
  /** Seconds that one animation takes to turn into another: "all,0.2", or "idle,run,0.3|run,idle,0.1". */
  mixing: optional(text, null),
  dontRotateWithParentBone: optional(bool, false),
  ignoreParentBoneScale: optional(bool, false),
  ignoreDeltaTime: optional(bool, false),
  hideCondition: hideConditions,
});

/** An animated figure that is part of the scenery. */
export class DecorationAnimation extends Decoration {
  declare animation: SkeletonAnimation;
  /** The parts of the figure that can be pressed. Only menus use them. */
  readonly collision: CollisionSkeleton;
  /** An inactive figure neither moves nor shows. */
  active: boolean;
  /**
   * The name that `setAnimationFromAttributes` starts next. Changing it doesn't disturb the
   * animation that is playing now.
   */
  private animToSet: string;
  /**
   * The sign of the horizontal scale, kept apart from its size. `turnBox` and `pose` each have to
   * apply it again.
   */
  private isMirrored: boolean;
  private readonly rotateWithParentBone: boolean;
  private readonly ignoreParentBoneScale: boolean;
  private readonly ignoreDeltaTime: boolean;

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    super(record);
    const settings = record.read(animationSettings);
    this.typeId = 99913;
    this.animation = new SkeletonAnimation(this, resources);
    this.isMirrored = record.scale.x < 0;
    // Pass on sizes without signs: a record scale of -2 by 1 becomes 2 by 1 with `isMirrored`
    // true. If the sign stayed in the scale as well, the figure would be mirrored twice.
    this.setScaleXY(Math.abs(record.scale.x), Math.abs(record.scale.y));
    this.box.lockX = settings.lockX;
    this.box.lockY = settings.lockY;
    this.rotateWithParentBone = !settings.dontRotateWithParentBone;
    this.ignoreParentBoneScale = settings.ignoreParentBoneScale;
    this.ignoreDeltaTime = settings.ignoreDeltaTime;
    this.hideConditions = settings.hideCondition;
    this.active = settings.activate;
    this.visible = settings.visible;
    this.animToSet = settings.animToSet;
    this.setAnimationFromAttributes();
    // One additive slot is enough to mark the whole figure as additive.
    this.isAdditive = this.skeleton.slots.some(({ data }) => data.blendMode.name === "additive");
    this.readDepth(record);
    this.updateObjectBounds();
    this.collision = new CollisionSkeleton(this.skeleton);
    if (settings.mixing) readMixing(this.animation.gameSkeleton, settings.mixing, this.name);
  }

  /**
   * Takes only the sign and leaves the size alone, so -3 mirrors the figure just as -1 does. Zero
   * counts as not mirrored.
   */
  override setDrawScale(scale: number): void {
    this.isMirrored = scale < 0;
  }

  protected get skeleton() {
    return this.animation.gameSkeleton.skeleton;
  }

  protected override measureBox(): void {
    this.animation.copyBox(this.box.drawn);
  }

  /** A mirrored figure turns the other way, and so does its box. */
  protected override turnBox(): void {
    // Angle and horizontal scale change sign together. A rotation of 30 with a scale of 2 turns
    // the box by -30 with -2, while `pose` passes 30 and 2 and leaves the mirroring to `setFlipX`.
    const side = this.isMirrored ? -1 : 1;
    this.box.turn(side * this.rotation, side * this.scaleX, this.scaleY);
  }

  /**
   * Figures in menus count as inside whatever rectangle is asked about, so a test against the view
   * can't leave them out.
   */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    return this.isGUIEntity || super.areObjectBoundsInsideRect(rect);
  }

  /**
   * Starts the chosen animation, or the default one if the skeleton lacks it. `animToSet` keeps
   * the unknown name, so the same check fails again at the next activation.
   */
  private setAnimationFromAttributes(): void {
    const isKnown = this.skeleton.data.findAnimation(this.animToSet) !== null;
    if (!isKnown) Debug.noteMissing("animation", this.animToSet, this.name);
    const name = isKnown ? this.animToSet : DEFAULT_ANIMATION;
    this.animation.setAnimation(PlatformService.getAnimID(name), false, -1);
  }

  /**
   * The bone comes before the pose, because `pose` copies the position and rotation into the
   * skeleton. The other way round, the figure would trail its parent's bone by a step.
   */
  override update(): void {
    if (!this.active) return;
    this.checkHideCondition();
    this.followParentBone();
    this.pose();
  }

  /**
   * Does nothing for a figure without a parent bone. Subclasses and the cinematic path call it
   * too, so keep it free of anything that moves the animation on.
   */
  protected followParentBone(): void {
    if (this.parentBone)
      followBone(this, this.parentBone, this.rotateWithParentBone, !this.ignoreParentBoneScale);
  }

  /** Puts the figure where its depth makes it appear, and moves its animation on. */
  protected pose(): void {
    // Renews the box's offsets, which the skeleton's position adds below.
    this.measureOffsetOnScreen();
    const { skeleton, position, animation } = this;
    skeleton.setPosition(position.x + this.box.offsetX, position.y + this.box.offsetY);
    skeleton.setFlipX(this.isMirrored);
    // Scale and rotation go to the root bone before the skeleton updates, so that the other bones
    // are worked out from them. A skeleton without a root bone skips both.
    animation.rootBone?.setScale(this.scaleX, this.scaleY);
    animation.rootBone?.setRotation(this.rotation);
    animation.gameSkeleton.update();
    // Outside menus the press areas aren't refreshed, so don't rely on them there.
    if (this.isGUIEntity) this.collision.update();
  }

  /** The figure updates its pose by itself, because a cinematic would ignore its depth. */
  override setCinematicUpdateType(record: EntityMapInfo): void {
    super.setCinematicUpdateType(record);
    // With "none", `updateAfterCinematic` calls `pose`, which adds the depth offset. Other update
    // types stay as the base class chose them.
    if (this.cinematicUpdateType === "updateAnimationAndCollision") this.cinematicUpdateType = "none";
  }

  override updateAfterCinematic(): void {
    // The cinematic has already changed the figure here, so take the bone's place first, then
    // pose, and measure the bounds last from the result.
    this.followParentBone();
    if (this.cinematicUpdateType === "none") this.pose();
    this.updateObjectBounds();
  }

  override setDeltaTime(timeScale: number): void {
    // A figure that ignores the delta time keeps its time scale when the game slows down or speeds
    // up.
    if (!this.ignoreDeltaTime) super.setDeltaTime(timeScale);
  }

  /** Follows the parent, or the parent's bone if the figure hangs from one. */
  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (!this.parentBone) {
      followParent(this, dx, dy, sine, cosine, angle);
      return;
    }
    this.followParentBone();
    // Following a bone changes the position, so the level's grid has to learn which cells the
    // figure now covers.
    level.current?.refreshGridCells(this);
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.visible || this.hidden || !this.active) return;
    this.skeleton.setColor(this.tintColor);
    GameSkeleton.drawSkeleton(batch, this.skeleton, camera);
  }

  /**
   * Overwrites `visible` too, whatever it was before. Activating restarts the animation even if
   * the figure was active already, and this is when a name from the order `defaultAnim` takes
   * effect.
   */
  private setActive(isActive: boolean): void {
    this.active = isActive;
    this.visible = isActive;
    if (isActive) this.setAnimationFromAttributes();
  }

  static override readonly orders = {
    ...super.orders,
    /** The animation with which the figure begins when it is next activated. */
    defaultAnim: phrase((figure, animation) => {
      figure.animToSet = animation;
    }),
    animToSet: phrase((figure, animation) => playCounted(figure.animation, animation)),
    remove: flag((figure, isOn) => figure.setRemove(isOn)),
    activate: strictFlag((figure, isOn) => figure.setActive(isOn)),
  } satisfies Orders<DecorationAnimation>;

  protected override deallocateOwn(): void {
    super.deallocateOwn();
    this.animation._deallocateClass();
  }
}
