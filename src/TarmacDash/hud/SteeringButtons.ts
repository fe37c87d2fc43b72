import { GameManager } from "../../gamemanager/GameManager.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

const BUTTON_ID = 99;
/**
 * The buttons react to an area that is this much larger than their images, because players don't look at their thumbs.
 */
const TOUCH_AREA = 2;
const OFF_SCREEN = -9999;

/** The buttons on a phone. The third one is only decoration. */
const BUTTONS = [
  { bone: "left", image: "left", action: TX4Action.LEFT },
  { bone: "right", image: "right", action: TX4Action.RIGHT },
  { bone: "shoot", image: "jump", action: null },
] as const;

/** The arrows for steering with thumbs. If the player has keys, they are moved off the screen. */
export class SteeringButtons {
  private readonly buttons: readonly GUIObject[];

  constructor(private readonly frame: GameSkeleton) {
    this.buttons = BUTTONS.map(({ image }) => {
      const images = [`${image}Pressed`, image].map((name) => new Bitmap(`Images/GUI/hud/${name}`));
      return GUIObject.createLabeled(BUTTON_ID, "", 0, 0, images, 1, TOUCH_AREA);
    });
    this.placeButtons();
  }

  placeButtons(): void {
    const { frame } = this;
    if (!GameManager.isHandheld) for (const name of ["left", "right"]) needBone(frame, name).setX(OFF_SCREEN);
    frame.skeleton.updateWorldTransform();
    this.buttons.forEach((button, index) => {
      const bone = needBone(frame, BUTTONS[index]?.bone ?? "");
      button.setBaseScale(bone.scaleX);
      button.setPosition(bone.worldX, bone.worldY);
    });
  }

  /** Returns the action of the button at a point, or null. */
  getAction(x: number, y: number): TX4Action | null {
    for (let index = 0; index < BUTTONS.length; index++) {
      if (this.buttons[index]?.contains(x, y)) return BUTTONS[index]?.action ?? null;
    }
    return null;
  }

  /** Lights up the buttons that are pressed. */
  showHeld(actions: readonly (TX4Action | null)[]): void {
    for (let index = 0; index < BUTTONS.length; index++) {
      const action = BUTTONS[index]?.action;
      const button = this.buttons[index];
      if (action && button) button.stateIndex = actions.includes(action) ? 1 : 0;
    }
  }

  paint(batch: Batch): void {
    for (let index = 0; index < this.buttons.length; index++) this.buttons[index]!.paint(batch);
  }
}
