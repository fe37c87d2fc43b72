import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import type { GUIGameView } from "./GUIGameView.ts";
import { PanelScreen } from "./PanelScreen.ts";

const SCREEN = 1001;
const IDLE = PlatformService.getAnimID("controlIdle");

/** What each key plays; it acts when that has ended. */
const keys: Readonly<Record<string, string>> = {
  button1Bound: "controlbutton1Press",
  button2Bound: "controlbutton2Press",
  closeBound: "closePress",
};
/** How the layouts are saved. */
const LAYOUTS: Readonly<Record<string, number>> = { controlbutton1Press: 3, controlbutton2Press: 2 };

/** The player chooses on which side the keys of a flight lie. */
export class GuiScreenControllerSelect extends PanelScreen {
  private readonly panel = makeFigure(
    this,
    new SkeletonResources("Images/GUI/controlSelect", 1),
    SCREEN_CENTER_X,
    SCREEN_CENTER_Y,
  );
  private readonly boxes = new CollisionSkeleton(this.panel.skeleton);

  constructor(view: GUIGameView) {
    super(SCREEN, view);
    this.panel.begin(PlatformService.getAnimID("control_in"), 1);
    this.mark();
  }

  override onEnter(): void {
    super.onEnter();
    const isSecond = PlayerProfile.controllerPreference.value === 2;
    this.registerBoxes(this.panel.skeleton, isSecond ? "button2Bound" : "button1Bound");
  }

  private mark(): void {
    const chosen = PlayerProfile.controllerPreference.value;
    this.panel.skeleton.setAttachment("chosen1", chosen === 2 ? null : "chosen1");
    this.panel.skeleton.setAttachment("chosen2", chosen === 2 ? "chosen2" : null);
  }

  override update(): void {
    super.update();
    this.panel.update();
    this.boxes.update();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    Bitmap.fillRect(batch, 0, 0, 1280, 720, 29, 16, 96, 190);
    paintFigure(batch, this.panel);
  }

  override onBackKey(): boolean {
    this.press("closeBound");
    return true;
  }

  protected override tap(x: number, y: number): void {
    this.press(this.boxes.getBoundingBoxNameAt(x, y));
  }

  private press(box: string): void {
    const animation = keys[box];
    if (animation && this.panel.currentAnimation === IDLE) this.panel.setAnimationByName(animation, 1);
  }

  override animationStateComplete(id: number): void {
    const name = PlatformService.getAnimName(id) ?? "";
    if (name === "control_in") this.panel.setAnimation(IDLE, -1);
    else if (name === "control_out") this.view.showDefaultScreen();
    else {
      const layout = LAYOUTS[name];
      if (layout !== undefined) PlayerProfile.controllerPreference.value = layout;
      this.mark();
      this.panel.setAnimationByName("control_out", 1);
    }
  }
}
