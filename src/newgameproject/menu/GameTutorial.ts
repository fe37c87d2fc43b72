import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import type { Selectable } from "../../gamemanager/gui/Selectable.ts";
import type { MapButton } from "../../gamemanager/map/MapButton.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TextBox, type WordColor } from "../../gamemanager/text/TextBox.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_CENTER_X, SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { loadImage, loadSkeleton } from "../assets/looseLoading.ts";

const FOLDER = "Images/GUI/tutorialFinger";
const FINGER_SCALE = 0.3;
const CLICK = PlatformService.getAnimID("click");
const DARKNESS = 200;
const GREEN: WordColor = [0, 1, 0, 1];
/** Shares of the speech bubble: the width of its text, and how near its middle may come to the edges of the screen. */
const TEXT_WIDTH = 0.84;
const EDGE = 0.54;
/** How far the middle of the text is from the middle of the bubble, because of the bubble's tail. */
const TAIL = 10;
/** Where dialogs have the button that the tutorial wants the player to press. */
const IN_DIALOG = { x: 0.44 * SCREEN_WIDTH, y: 0.68 * SCREEN_HEIGHT };

interface TutorialStep {
  /** Name of the button that the player has to press. */
  readonly target: string;
  readonly message: string;
}

const place = new ImagePlace();

/** Leads the player through a menu, one button at a time. All other buttons are dark and don't work. */
export class GameTutorial implements Selectable {
  /** -1 until the tutorial has begun. */
  private step = -1;
  private target: MapButton | null = null;
  private isPaused = false;
  private wasClicked = false;
  private message: TextBox | null = null;
  private readonly bubble: Bitmap = loadImage(`${FOLDER}/textBase.png`);
  private readonly finger: GameSkeleton | null;

  constructor(
    private readonly steps: readonly TutorialStep[],
    private readonly greenWords: readonly string[] = [],
  ) {
    const resources = loadSkeleton(`${FOLDER}/`, FINGER_SCALE);
    this.finger = resources && makeFigure(null, resources, 0, 0);
    this.finger?.begin(CLICK, -1);
  }

  /** Begins the tutorial. Until it ends, the focus stays on the button that it points at. */
  begin(): void {
    ButtonSelector.saveState(this);
    ButtonSelector.addAllAndFocusFirst([this]);
    this.nextStep();
  }

  get isOver(): boolean {
    return this.step >= this.steps.length;
  }

  end(): void {
    this.step = this.steps.length;
    this.target = null;
    ButtonSelector.restoreState(this);
  }

  /** Goes to the next step whose button exists. */
  nextStep(): void {
    this.isPaused = false;
    this.wasClicked = false;
    for (this.step++; !this.isOver; this.step++) {
      this.target = this.findTarget();
      if (this.target) break;
    }
    const step = this.steps[this.step];
    if (step) this.message = this.write(step.message);
    else this.end();
  }

  private findTarget(): MapButton | null {
    const name = this.steps[this.step]?.target;
    for (const button of PolygonMap.currentMap?.guiButtons ?? []) if (button.name === name) return button;
    return null;
  }

  private write(text: string): TextBox | null {
    const { font } = GuiLook;
    const width = this.bubble.width * TEXT_WIDTH;
    const colors = this.greenWords.map(() => GREEN);
    return font && new TextBox(font, width, text, 0.85, 2, this.greenWords, colors);
  }

  /** Call this when a dialog opens. Its answer decides whether the step is done. */
  pause(): void {
    this.isPaused = true;
    this.wasClicked = false;
  }

  resume(): void {
    this.isPaused = false;
  }

  /** Runs after the menu's own step, in which a clicked button has already acted. */
  update(): void {
    this.finger?.update();
    if (this.wasClicked && !this.isPaused) this.nextStep();
  }

  pointerPressed(pointer: number, x: number, y: number): void {
    if (this.isOnTarget(x, y)) this.target?.tutorialPointerPressed(pointer, x, y);
  }

  pointerReleased(pointer: number, x: number, y: number): void {
    if (!this.isOnTarget(x, y)) return;
    this.target?.tutorialPointerReleased(pointer, x, y);
    this.wasClicked = true;
  }

  private isOnTarget(x: number, y: number): boolean {
    const { target } = this;
    return !this.isPaused && target !== null && PolygonMap.currentMap?.getGUIEntityAt(x, y) === target;
  }

  // Drawing.

  paintOverlay(batch: Batch): void {
    const { target } = this;
    if (this.isOver) return;
    Bitmap.fillRect(batch, 0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0, 0, 0, DARKNESS);
    if (!target || this.isPaused) return;
    target.paint(batch, PolygonMap.guiCameraPoint);
    target.paintAttachedBefore(batch, PolygonMap.guiCameraPoint);
    this.paintBubble(batch, target);
    this.paintFinger(batch, target.getCenterX(), target.getCenterY());
  }

  /** Draws the speech bubble beside the button, on the side with more room. */
  private paintBubble(batch: Batch, target: MapButton): void {
    const side = target.getCenterX() < SCREEN_CENTER_X ? 1 : -1;
    const { width, height } = this.bubble;
    const reach = target.getSelectableWidth() / 2 + width / 2;
    place.x = clamp(target.getCenterX() + side * reach, width * EDGE, SCREEN_WIDTH);
    place.y = clamp(target.getCenterY(), height * EDGE, SCREEN_HEIGHT);
    place.pivotX = width / 2;
    place.pivotY = height / 2;
    place.scaleX = side;
    Bitmap.drawBitmapAt(batch, this.bubble, place);
    this.message?.paint(batch, place.x + side * TAIL, place.y, 1, 255, 255, 255);
  }

  private paintFinger(batch: Batch, x: number, y: number): void {
    if (!this.finger) return;
    this.finger.skeleton.setPosition(x, y);
    this.finger.skeleton.updateWorldTransform();
    paintFigure(batch, this.finger);
  }

  paintOverDialog(batch: Batch): void {
    this.paintFinger(batch, IN_DIALOG.x, IN_DIALOG.y);
  }

  // The Enter key presses the button that the tutorial points at.

  press(): void {
    this.pointerPressed(0, this.getCenterX(), this.getCenterY());
  }
  click(): void {
    this.pointerReleased(0, this.getCenterX(), this.getCenterY());
  }
  getCenterX(): number {
    return this.target?.getCenterX() ?? 0;
  }
  getCenterY(): number {
    return this.target?.getCenterY() ?? 0;
  }
  getSelectableWidth(): number {
    return this.target?.getSelectableWidth() ?? 0;
  }
  getSelectableHeight(): number {
    return this.target?.getSelectableHeight() ?? 0;
  }
  isDisabled(): boolean {
    return false;
  }
}

const clamp = (value: number, edge: number, size: number) => Math.min(Math.max(value, edge), size - edge);
