import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { CollisionSkeleton } from "../collisions/CollisionSkeleton.ts";
import { GameHooks } from "../GameHooks.ts";
import { Point } from "../geometry/Point.ts";
import { GUIObject } from "./GUIObject.ts";

const STEP_MILLISECONDS = 16.6666;

const State = { APPEAR: 0, IDLE: 1, PRESSED: 2 } as const;

/** Is told when the animation of a button's press has ended. */
export interface ClickReceiver {
  onButtonAnimationDone(object: GUIObjectAnimated): void;
}

/**
 * A button that is drawn by a skeleton and hit on the skeleton's boxes. It appears, idles, and acts when the animation
 * of its press has ended.
 */
export class GUIObjectAnimated extends GUIObject implements AnimationEventListener {
  /** Milliseconds before the button shows and moves. */
  startDelay = 0;
  animState: number = State.APPEAR;
  private readonly collision: CollisionSkeleton;
  /** Ids of the animations of the states, or null for a state without one. */
  private readonly stateAnimations: readonly (number | null)[];
  private isAnimated = false;

  /** `animations` names the animations for appearing, idling and being pressed. */
  static create(
    id: number,
    gameSkeleton: GameSkeleton,
    x: number,
    y: number,
    animations: readonly (string | null)[],
    clickReceiver: ClickReceiver | null,
  ): GUIObjectAnimated {
    const object = new GUIObjectAnimated(id, gameSkeleton, animations, clickReceiver);
    gameSkeleton.setListener(object);
    object.setState(State.APPEAR);
    object.setPosition(x, y);
    object.update();
    return object;
  }

  private constructor(
    id: number,
    readonly gameSkeleton: GameSkeleton,
    animations: readonly (string | null)[],
    private clickReceiver: ClickReceiver | null,
  ) {
    super();
    this.id = id;
    this.enabled = true;
    this.label = animations.find((name) => name !== null) ?? "";
    this.collision = new CollisionSkeleton(gameSkeleton.skeleton);
    this.stateAnimations = animations.map((name) => (name === null ? null : PlatformService.getAnimID(name)));
  }

  setState(state: number): void {
    this.animState = state;
    const animation = this.stateAnimations[state] ?? null;
    this.isAnimated = animation !== null;
    if (animation === null) this.gameSkeleton.skeleton.setBonesToSetupPose();
    else this.gameSkeleton.setAnimationLoop(animation, state === State.IDLE);
  }

  /** True while the animation of a press runs. The button acts when that has ended. */
  get isPressed(): boolean {
    return this.animState === State.PRESSED;
  }

  override setPosition(x: number, y: number): void {
    const { skeleton } = this.gameSkeleton;
    this.centerX = x;
    this.centerY = y;
    skeleton.x = x;
    skeleton.y = y;
    skeleton.updateWorldTransform();
    this.collision.update();
    this.left = Math.trunc(this.collision.getLeft());
    this.right = Math.trunc(this.collision.getRight());
    this.top = Math.trunc(this.collision.getTop());
    this.bottom = Math.trunc(this.collision.getBottom());
  }

  update(): void {
    if (this.startDelay > 0) {
      this.startDelay -= STEP_MILLISECONDS;
    } else if (this.isAnimated) {
      this.gameSkeleton.update();
      this.collision.update();
    }
  }

  /** True if the point hits the button. A hit also presses the button. */
  override contains(x: number, y: number): boolean {
    if (!this.collision.containsPoint(x, y)) return false;
    this.setState(State.PRESSED);
    GameHooks.playClick();
    return true;
  }

  override paint(batch: Batch): void {
    if (this.startDelay > 0) return;
    GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton);
    this.collision.paint(batch, Point.ZERO);
  }

  override toggle(): void {}

  onAnimationComplete(id: number): void {
    if (id === this.stateAnimations[State.APPEAR]) {
      this.setState(State.IDLE);
    } else if (id === this.stateAnimations[State.PRESSED]) {
      this.clickReceiver?.onButtonAnimationDone(this);
      this.setState(State.IDLE);
    }
  }

  override _deallocateClass(): void {
    this.clickReceiver = null;
    this.gameSkeleton.dispose();
    this.collision._deallocateClass();
    super._deallocateClass();
  }
}
