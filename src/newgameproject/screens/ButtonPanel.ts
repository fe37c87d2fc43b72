import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Arrival } from "../../gamemanager/gui/Arrival.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { Color } from "../../skeletal/Color.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

const FOR_EVER = -1;
/**
 * How many steps a panel that opens by itself ignores presses. A player who is still shooting doesn't mean its buttons.
 */
const SURPRISE = 45;
/** A finger or a mouse has to aim, so it may press this many steps earlier. */
const AIMED = 15;
/** A key press during the wait starts it again, but only within this many steps. */
const PATIENCE = 180;
/** The colour of the panel while it ignores presses. */
const ASLEEP = new Color(0.55, 0.55, 0.62, 1);
const AWAKE = new Color();

/**
 * A panel in the middle of the screen, whose buttons are hit areas of its figure. A button first plays an animation and
 * then does its work. Until that has ended, no other button can be clicked.
 */
export class ButtonPanel {
  readonly figure: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly held = new HeldKey();
  private readonly arrival = new Arrival();
  private readonly idle: number;
  private deafSteps = 0;
  private steps = 0;
  private isShot = false;

  /** `clicks` maps the hit area of each button to its animation. */
  constructor(
    listener: AnimationEventListener,
    folder: string,
    scale: number,
    idle: string,
    private readonly clicks: Readonly<Record<string, string>>,
  ) {
    const { screenWidth, screenHeight } = GameManager;
    this.figure = makeFigure(
      listener,
      new SkeletonResources(folder, scale),
      screenWidth / 2,
      screenHeight / 2,
    );
    this.boxes = new CollisionSkeleton(this.figure.skeleton);
    this.idle = PlatformService.getAnimID(idle);
  }

  open(): void {
    this.arrival.restart();
    this.held.release();
    this.deafSteps = 0;
    this.rest();
    this.registerFocus();
  }

  /** True while the panel ignores presses. */
  get isDeaf(): boolean {
    return this.deafSteps > (GameApp.device === "pointer" ? AIMED : 0);
  }

  /** True if the panel still ignores presses after this many steps, because the player goes on shooting. */
  isDeafAfter(steps: number): boolean {
    return this.isDeaf && this.steps >= steps;
  }

  /** Opens the panel, but ignores presses for a moment, because the player may still be shooting. */
  surprise(): void {
    this.open();
    this.deafSteps = SURPRISE;
    this.steps = 0;
  }

  /** Called when a key is pressed that may still be meant for the flight. */
  startle(): void {
    if (this.deafSteps > 0 && this.steps < PATIENCE) this.deafSteps = SURPRISE;
  }

  registerFocus(): void {
    ButtonSelector.clear();
    ButtonSelector.addSelectables(this.figure.skeleton, true);
  }

  /** Makes the buttons ready for the next click. */
  rest(): void {
    this.figure.begin(this.idle, FOR_EVER);
  }

  play(animation: string): void {
    this.figure.setAnimationByName(animation, 1);
  }

  update(): void {
    this.steps++;
    if (this.deafSteps > 0) this.deafSteps--;
    this.arrival.update();
    this.figure.update();
    this.boxes.update();
  }

  /** Everything that is drawn after the panel, until the end of the pass, moves with it. */
  paint(batch: Batch, dimmed: number): void {
    this.arrival.dim(batch, dimmed);
    this.arrival.begin(batch);
    this.figure.skeleton.setColor(this.isDeaf ? ASLEEP : AWAKE);
    paintFigure(batch, this.figure);
  }

  private get isReady(): boolean {
    return !this.isDeaf && this.figure.currentAnimation === this.idle;
  }

  /** Call this when a key comes up. A player who is still shooting doesn't mean a button, so the shoot key clicks none. */
  noteKey(key: number): void {
    this.isShot = key === GameKey.SHOOT;
  }

  /** A button may change its price when its animation ends, so a press during the animation doesn't count. */
  press(x: number, y: number): void {
    this.isShot = false;
    if (this.isReady) this.held.hold(this.figure, this.boxes.getBoundingBoxNameAt(x, y));
  }

  /** Returns true if a button was clicked. */
  release(x: number, y: number): boolean {
    const box = this.held.lift(this.boxes.getBoundingBoxNameAt(x, y));
    const click = this.isReady && !this.isShot && this.clicks[box];
    if (click) this.play(click);
    return Boolean(click);
  }
}
