/*
 * Keeps the inherited `isPressed` as the on/off value that selects the picture, the visible text
 * and the actions to run. A click flips it first, so a switch that was off runs `actionsOn`.
 */
import type { ButtonStateActions } from "../../../configuration.ts";
import { type ButtonAction, runActions } from "../../actions/ButtonAction.ts";
import type { GUIEntity } from "../../GUIEntity.ts";
import { checkGuiCondition } from "../../guiConditions.ts";
import { GUIButtonState, readActions } from "./GUIButtonState.ts";

/** A switch within a button, with separate actions for on and off. */
export class GUIButtonStateToggle extends GUIButtonState {
  private actionsOn: readonly ButtonAction[] = [];
  private actionsOff: readonly ButtonAction[] = [];
  private condition: string | null = null;

  protected override loadActions(actions: ButtonStateActions | null, owner: GUIEntity): void {
    this.actionsOn = readActions(actions?.on ?? [], owner);
    this.actionsOff = readActions(actions?.off ?? [], owner);
    this.condition = actions?.checkCondition ?? null;
  }

  /** A switch changes only when the finger is lifted, so presses do nothing. */
  override selectState(): void {}
  /**
   * A release calls this just before `clickState`. Clearing the flag here, as the base class does,
   * would make every click switch on.
   */
  override deselectState(): void {}

  override clickState(owner: GUIEntity): void {
    this.isPressed = !this.isPressed;
    runActions(this.isPressed ? this.actionsOn : this.actionsOff, owner);
  }

  override updateStateTexts(owner: GUIEntity, isShown: boolean): void {
    // Must come before the super call, which picks the text by `isPressed`. A condition overrides
    // what a click has set.
    if (this.condition !== null) this.isPressed = checkGuiCondition(owner, this.condition);
    super.updateStateTexts(owner, isShown);
  }
}
