/*
 * Runs a menu button drawn as a skeleton, whose click is spread over an animation. A release
 * during idle plays the sound, runs the click actions and starts the clicked animation. When that
 * completes, the figure returns to idle and the main actions run. Each step updates the skeleton
 * first and then the collision shape made from it, which decides where the button can be hit.
 */
import { SkeletonAnimation } from "../../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { actionsText, type ButtonAction, parseActions } from "../actions/ButtonAction.ts";
import { GUIButtonAbstract } from "./GUIButtonAbstract.ts";
import { warnOfWeakWeapons } from "./weaponWarning.ts";

const ANIMATED_BUTTON_TYPE = 1006;
/** Name of the figure's box that can be pressed, in upper or lower case. */
const BOX = "boundingbox";

export const animatedButtonSettings = new Settings({
  /** These run at the click, `actions` once the figure has played its click. */
  onClickActions: actionsText,
  actions: actionsText,
  steamActions: actionsText,
  /** "title|message": a warning that the player may see first. */
  askUser: optional(text, null),
});

/** The animations that the figures of a kind of button play. */
export interface ButtonAnimations {
  readonly entry: string;
  readonly idle: string;
  readonly clicked: string;
  readonly exit: string;
}
const ANIMATIONS: ButtonAnimations = { entry: "entry", idle: "idle", clicked: "clicked", exit: "exit" };

/** A button with a figure. It plays an animation when clicked, and acts when that has ended. */
export class GUIButtonAnimated extends GUIButtonAbstract {
  declare animation: SkeletonAnimation;
  protected clickActions: readonly ButtonAction[] = [];
  protected actions: readonly ButtonAction[] = [];
  private question: string | null = null;
  private readonly shape: CollisionSkeleton;
  private readonly ids: Readonly<Record<keyof ButtonAnimations, number>>;

  constructor(
    resources: SkeletonResources,
    record: EntityMapInfo,
    typeId: number = ANIMATED_BUTTON_TYPE,
    animations: ButtonAnimations = ANIMATIONS,
  ) {
    super(record, typeId);
    // Taken off its object, getAnimID is called without a receiver, so it mustn't depend on
    // `this`.
    const { getAnimID } = PlatformService;
    this.ids = {
      entry: getAnimID(animations.entry),
      idle: getAnimID(animations.idle),
      clicked: getAnimID(animations.clicked),
      exit: getAnimID(animations.exit),
    };
    this.animation = new SkeletonAnimation(this, resources);
    this.animation.begin(this.ids.idle, -1);
    // The shape wraps the skeleton that the animation owns, so the animation has to exist first.
    this.shape = new CollisionSkeleton(this.animation.gameSkeleton.skeleton);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const { onClickActions, actions, steamActions, askUser } =
      this.mapInfo?.read(animatedButtonSettings) ?? animatedButtonSettings.read(this.name);
    this.question = askUser;
    this.clickActions = parseActions(onClickActions, this);
    // Steam actions replace the normal ones; the two lists are never joined.
    this.actions = parseActions(steamActions ?? actions, this);
  }

  playAnimation(animation: keyof ButtonAnimations, loops = 1): void {
    this.animation.setAnimation(this.ids[animation], true, loops);
  }

  protected isPlaying(animation: keyof ButtonAnimations): boolean {
    return this.animation.currentAnimation === this.ids[animation];
  }

  /**
   * A press leaves no trace here, because the whole click is decided at the release.
   */
  override onPointerPressed(): void {}

  override onPointerReleased(): void {
    if (this.hidden || this.isClickStopped) return;
    if (this.isLocked) {
      this.playClick();
      // Releases during entry, clicked or exit are dropped, so a quick second tap can't run the
      // actions twice.
      this.explainLock();
    } else if (this.isPlaying("idle")) {
      this.playClick();
      // If the warning takes over, it holds `act` as its callback, and the click doesn't go on
      // from here.
      if (!warnOfWeakWeapons(this.question, this.act)) this.act();
    }
  }

  /**
   * An arrow function keeps `this` bound when it is handed over as a callback.
   */
  private readonly act = (): void => {
    this.applyButtonAction(this.clickActions);
    this.playAnimation("clicked");
  };

  override animationStateComplete(id: number): void {
    // Idle needs no follow-up; any other animation leads back to it.
    if (id === this.ids.idle) return;
    this.playAnimation("idle", -1);
    // Runs after the switch to idle, so that an animation started by the actions, such as exit,
    // isn't overwritten at once.
    if (id === this.ids.clicked) this.onClicked();
  }

  /** Called when the figure has played its click. */
  protected onClicked(): void {
    this.applyButtonAction(this.actions);
  }

  protected override updateButtonState(): void {
    // The scale goes in before the frame is computed and the shape is updated last, so the area
    // that can be hit matches the pose of this step.
    this.animation.rootBone?.setScale(this.scaleX, this.scaleY);
    this.animation.updateFrame();
    this.shape.update();
  }

  override isPointInside(x: number, y: number): boolean {
    // Tests the figure's own box in place of the collider that the base class uses, so the area
    // moves with the animation.
    return !this.isCovered() && this.shape.getBoundingBoxNameAt(x, y).toLowerCase() === BOX;
  }

  override getSelectableWidth(): number {
    // A width of 0 from the animation falls back to the extent of the collision shape.
    return this.animation.getWidth() || this.shape.getRight() - this.shape.getLeft();
  }

  override getSelectableHeight(): number {
    return this.animation.getHeight() || this.shape.getBottom() - this.shape.getTop();
  }

  override shouldUpdateObject(): boolean {
    // Keeps the figure animating off screen as well, since the actions wait for its animation to
    // complete.
    return true;
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }

  override paintOverlayImage(batch: Batch, camera: Point): void {
    GameSkeleton.drawSkeleton(batch, this.animation.gameSkeleton.skeleton, camera);
  }

  protected override deallocateOwn(): void {
    super.deallocateOwn();
    this.animation._deallocateClass();
  }
}
