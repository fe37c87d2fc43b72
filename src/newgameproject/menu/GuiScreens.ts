import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { MapButton } from "../../gamemanager/map/MapButton.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GUIGameView } from "./GUIGameView.ts";
import { findRow } from "./lists/ScrollingButtonParent.ts";

/** What a menu shows, and what gets its input: the menu's map, or a panel over the map. */
export class GuiScreens implements AnimationEventListener {
  /** True if players tap fast here and one tap too many costs nothing, so that each tap counts. */
  readonly isHammered: boolean = false;
  /** The button that the finger has pressed. */
  protected pressedGUIEntity: MapButton | null = null;

  constructor(
    readonly screenId: number,
    protected readonly view: GUIGameView,
  ) {}

  onEnter(): void {}
  onExit(): void {}

  /** If `releasesFigures` is true, the menu's cards release their figures until the row is shown again. */
  refreshScreen(releasesFigures: boolean): void {
    if (releasesFigures) findRow()?.releaseItemAnimations();
  }

  update(): void {
    PolygonMap.currentMap?.update();
    if (CameraController.currentNode) CameraController.update();
  }

  paintGUI(batch: Batch): void {
    PolygonMap.currentMap?.paintGUI(batch);
  }

  pointerPressed(pointer: number, x: number, y: number): void {
    const button = PolygonMap.currentMap?.getGUIEntityAt(x, y) ?? null;
    this.pressedGUIEntity = button;
    if (!button) return;
    button.isPressing = true;
    button.onPointerPressed(pointer, x, y);
  }

  /** A finger that slides off its button releases it, and presses it again when it comes back. */
  pointerDragged(pointer: number, x: number, y: number): void {
    const button = this.pressedGUIEntity;
    if (!button) return;
    const { x: left, y: top } = PolygonMap.guiCameraPoint;
    const isOver = button.isPointInside(x + left, y + top);
    button.onPointerDragged(pointer, x, y);
    if (isOver === button.isPressing) return;
    button.isPressing = isOver;
    if (isOver) button.onPointerPressed(pointer, x, y);
    else button.onDeselect();
  }

  /** Returns true if the finger had pressed a button. */
  handlePointerReleased(pointer: number, x: number, y: number): boolean {
    const button = this.pressedGUIEntity;
    this.pressedGUIEntity = null;
    if (!button) return false;
    button.isPressing = false;
    if (PolygonMap.currentMap?.getGUIEntityAt(x, y) === button) {
      // Only fingers move the focus. The back key leaves it where it is.
      if (ButtonSelector.pointerMode) ButtonSelector.follow(button);
      button.onPointerReleased(pointer, x, y);
      button.leadOn();
    } else button.onDeselect();
    return true;
  }

  /** Returns true if the screen has handled the back key itself. Otherwise the menu's back button is pressed. */
  onBackKey(): boolean {
    return false;
  }

  keyPressed(_key: number): void {}
  keyReleased(_key: number): void {}
  animationEvent(_event: Readonly<AnimationEvent>): void {}
  animationStateComplete(_id: number): void {}

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    this.animationEvent(event);
  }

  onAnimationComplete(id: number): void {
    this.animationStateComplete(id);
  }

  toString(): string {
    return `GuiScreens: ${this.screenId}`;
  }
}
