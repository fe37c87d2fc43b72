/*
 * Turns presses on the boxes of an animated figure into animations, and leaves it to the subclass
 * to act when one ends. Taps and the back key both lead to press, which starts a button's
 * animation only while the figure plays its resting one. The figure reports to this screen, so the
 * end of an animation arrives at animationStateComplete, where the subclass has to bring the
 * figure to rest or leave the panel.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { paintVeil } from "../screens/paintVeil.ts";
import type { GUIGameView } from "./GUIGameView.ts";
import { PanelScreen } from "./PanelScreen.ts";

interface Panel {
  readonly folder: string;
  readonly scale: number;
  readonly comes: string;
  readonly rests: string;
  /** The animation that each button plays, by the name of its box. */
  readonly keys: Readonly<Record<string, string>>;
  readonly closeKey: string;
  /** Animations of buttons that players tap fast. The next press needn't wait for their end. */
  readonly quick?: readonly string[];
}

/** A panel in the middle of the screen. Its buttons are boxes of its figure, and act when their animation has ended. */
export abstract class KeyPanelScreen extends PanelScreen {
  protected readonly figure: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly held = new HeldKey();

  constructor(
    id: number,
    view: GUIGameView,
    private readonly panel: Panel,
  ) {
    super(id, view);
    const resources = new SkeletonResources(panel.folder, panel.scale);
    this.figure = makeFigure(this, resources, SCREEN_CENTER_X, SCREEN_CENTER_Y);
    this.boxes = new CollisionSkeleton(this.figure.skeleton);
    this.figure.begin(PlatformService.getAnimID(panel.comes), 1);
  }

  override update(): void {
    super.update();
    this.figure.update();
    // Comes after the figure's own update, so that the boxes match the pose of this step.
    this.boxes.update();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    paintVeil(batch, 190);
    paintFigure(batch, this.figure);
  }

  override onBackKey(): boolean {
    this.press(this.panel.closeKey);
    // True even if press has ignored the key, so that the menu's back button isn't pressed under
    // the panel.
    return true;
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.held.hold(this.figure, this.boxes.getBoundingBoxNameAt(x, y));
  }

  protected override onTap(x: number, y: number): void {
    this.press(this.held.lift(this.boxes.getBoundingBoxNameAt(x, y)));
  }

  private press(box: string): void {
    const { keys, rests, quick = [] } = this.panel;
    const animation = keys[box];
    if (animation === undefined) return;
    const { currentAnimation } = this.figure;
    // Ends a quick animation early by calling the completion handler directly. If the handler puts
    // the figure to rest, the check below lets the new press through.
    if (quick.some((name) => PlatformService.getAnimID(name) === currentAnimation))
      this.animationStateComplete(currentAnimation);
    // Reads currentAnimation again, since the handler may have changed it. If rests is
    // controlIdle, a tap during control_in is dropped.
    const isResting = this.figure.currentAnimation === PlatformService.getAnimID(rests);
    if (isResting) this.figure.setAnimationByName(animation, 1);
  }
}
