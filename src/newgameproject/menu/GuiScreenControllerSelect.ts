/*
 * Shows a panel with two layouts to choose from and stores the choice in PlayerProfile. The base
 * class plays the animation of a pressed button, and the choice takes effect only when
 * animationStateComplete hears that it has ended. Then control_out plays once, and its end brings
 * back the default screen.
 */
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import type { GUIGameView } from "./GUIGameView.ts";
import { KeyPanelScreen } from "./KeyPanelScreen.ts";

const SCREEN = 1001;

/** The saved number of each layout, by the animation of its button. */
const LAYOUTS: Readonly<Record<string, number>> = { controlbutton1Press: 3, controlbutton2Press: 2 };

/** Lets the player choose on which side of the screen the buttons of a flight are. */
export class GuiScreenControllerSelect extends KeyPanelScreen {
  constructor(view: GUIGameView) {
    super(SCREEN, view, {
      folder: "Images/GUI/controlSelect",
      scale: 1,
      comes: "control_in",
      rests: "controlIdle",
      keys: {
        button1Bound: "controlbutton1Press",
        button2Bound: "controlbutton2Press",
        closeBound: "closePress",
      },
      closeKey: "closeBound",
    });
    this.mark();
  }

  override onEnter(): void {
    super.onEnter();
    // The focus starts on the layout in use, so pressing Enter at once keeps it.
    this.registerBoxes(this.figure.skeleton, PlayerProfile.hasKeysAtRight ? "button2Bound" : "button1Bound");
  }

  private mark(): void {
    const isSecond = PlayerProfile.hasKeysAtRight;
    this.figure.showPart("chosen1", isSecond ? null : "chosen1");
    this.figure.showPart("chosen2", isSecond ? "chosen2" : null);
  }

  override animationStateComplete(id: number): void {
    const name = PlatformService.getAnimName(id) ?? "";
    if (name === "control_in") this.figure.setAnimationByName("controlIdle", -1);
    else if (name === "control_out") this.view.showDefaultScreen();
    else {
      // closePress has no entry in LAYOUTS, so closing leaves the preference as it was, while
      // controlbutton1Press stores 3.
      const layout = LAYOUTS[name];
      if (layout !== undefined) PlayerProfile.controllerPreference.value = layout;
      // Must follow the assignment, because mark reads the layout from PlayerProfile.
      this.mark();
      this.figure.setAnimationByName("control_out", 1);
    }
  }
}
