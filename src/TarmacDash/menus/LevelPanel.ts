/*
 * Shows one race as an animated card that hangs on a bone of its series' board and can be clicked
 * or focused. Progress is read from LevelInfo whenever an animation is set, which decides the idle
 * animation, the sign of the task and the tick. A hit starts the clicked animation, and its end,
 * reported through onAnimationComplete, opens the choice of racer or tells that the race is
 * locked. The board has to be updated before the card, because the card copies the world position
 * of its bone.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import type { Selectable } from "../../gamemanager/gui/Selectable.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import type { ObjectiveType } from "../../newgameproject/levels/ObjectiveType.ts";
import { notify } from "../../newgameproject/screens/dialogs.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { RemoteFlags } from "../../platform/page/RemoteFlags.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { prefetchLevel } from "../level/RaceLoader.ts";
import { LevelSelectConstants } from "./LevelSelectConstants.ts";

const SCALE = 0.7;

/**
 * Typed as a record over ObjectiveType, so a new objective without a sign here fails to compile.
 */
const signs: Readonly<Record<ObjectiveType, string>> = {
  RACE: "normalRace",
  TIME_TRIAL: "timeTrial",
  TAKEDOWN: "takeDown",
  AIR_TIME: "airTime",
};

/** The card of one race. It shows the task, and whether the race is locked, open or won. */
export class LevelPanel implements Selectable, AnimationEventListener {
  private readonly card: GameSkeleton;
  private readonly boxes: CollisionSkeleton;

  constructor(
    private readonly index: number,
    /** The bone of the series' board to which the card is attached. */
    private readonly anchor: Bone,
    resources: SkeletonResources,
  ) {
    this.card = new GameSkeleton(this, resources);
    this.setAnimation(this.getIdleAnimation(), true);
    this.boxes = new CollisionSkeleton(this.card.skeleton);
  }

  get name(): string {
    return `race${this.index + 1}`;
  }

  /**
   * With lastUnlocked at 5, card 5 gets idleCurrent, cards 0 to 4 get idle and card 6 gets
   * idleLock. Once lastUnlocked lies past the last card, no card gets idleCurrent.
   */
  private getIdleAnimation(): number {
    const { idle, idleCurrent, idleLock } = LevelSelectConstants.animations;
    if (this.index === LevelInfo.lastUnlocked) return idleCurrent;
    return this.isOpen() ? idle : idleLock;
  }

  private isOpen(): boolean {
    return this.index <= LevelInfo.lastUnlocked;
  }

  private setAnimation(id: number, loop: boolean): void {
    const level = LevelInfo.getLevelByIndex(this.index);
    this.card.setAnimationLoop(id, loop);
    // A locked race keeps its task hidden unless the remote flag shows all modes. An index without
    // a level gets neither sign nor tick.
    const showsTask = RemoteFlags.showAllModesUnlocked || this.isOpen();
    if (level && showsTask) this.card.showPart("objective", signs[level.objective]);
    if (level?.completed) this.card.showPart("tick", "tick");
  }

  /** Lets the focus reach the card. The newest open race gets the focus, or the last race if all are won. */
  registerFocus(): void {
    const newest = Math.min(LevelInfo.lastUnlocked, LevelInfo.lastLevelIndex);
    ButtonSelector.addSelectableIfAbsent(this, this.index === newest);
  }

  update(): void {
    const { skeleton } = this.card;
    skeleton.setPosition(this.anchor.worldX, this.anchor.worldY);
    skeleton.getRootBone()?.setUniformScale(SCALE);
    this.card.update();
    // The hit boxes come last, so that they match the bones as the card has just moved them.
    this.boxes.update();
  }

  paint(batch: Batch, visibility: number): void {
    this.card.skeleton.color.a = visibility;
    GameSkeleton.drawSkeleton(batch, this.card.skeleton);
  }

  pointerPressed(x: number, y: number, held: HeldKey): void {
    const box = this.boxes.getBoundingBoxNameAt(x, y);
    // A miss is not passed on, because the cards share one HeldKey and each of them hears of every
    // press.
    if (box) held.hold(this.card, box);
  }

  /** True if the card was hit. */
  pointerReleased(x: number, y: number): boolean {
    const { clicked } = LevelSelectConstants.animations;
    if (this.boxes.getBoundingBoxNameAt(x, y) !== "boundingbox") return false;
    // A second hit while the animation runs still returns true, but doesn't start it again, which
    // would put off its end.
    if (this.card.currentAnimation !== clicked) this.setAnimation(clicked, false);
    return true;
  }

  onAnimationComplete(id: number): void {
    const { clicked, idle, idleLock } = LevelSelectConstants.animations;
    // The idle animations report here as well, and must not open anything.
    if (id !== clicked) return;
    if (this.isOpen()) {
      // The level has to be set first, because the next line reads it back to fetch its files
      // ahead of the race.
      LevelInfo.setCurrentLevel(this.index);
      if (LevelInfo.currentLevel) prefetchLevel(LevelInfo.currentLevel);
      GameGlobals.requestViewChange(ViewId.RACER_SELECT);
      this.setAnimation(idle, true);
    } else {
      notify("Level Locked", "Complete previous levels to unlock.");
      // Leaving the clicked animation lets the next hit start it again.
      this.setAnimation(idleLock, true);
    }
  }

  getCenterX(): number {
    return Math.trunc(this.anchor.worldX);
  }

  getCenterY(): number {
    return Math.trunc(this.anchor.worldY);
  }

  getSelectableWidth(): number {
    return this.boxes.getRight() - this.boxes.getLeft();
  }

  getSelectableHeight(): number {
    return this.boxes.getBottom() - this.boxes.getTop();
  }

  /**
   * Locked cards take the focus too, since a click on them brings up the notice.
   */
  isDisabled(): boolean {
    return false;
  }
}
