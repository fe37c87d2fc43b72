import { GameApp } from "../../../platform/GameApp.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { GUIButtonAbstract } from "../buttons/GUIButtonAbstract.ts";
import { GUIButtonNormal } from "../buttons/GUIButtonNormal.ts";
import { GUIButtonToggle } from "../buttons/GUIButtonToggle.ts";
import { GUIButtonMultiState } from "../buttons/states/GUIButtonMultiState.ts";
import { giveUpRemap } from "../controls.ts";
import { findEntity } from "../findEntity.ts";
import { registerAction, unfoldActions } from "./ButtonAction.ts";

// Actions that change other buttons.

registerAction("changeButtonAction", (words) => {
  const [name, actions = ""] = words?.split("|") ?? [];
  const button = findEntity(name, GUIButtonNormal);
  return () => button?.setActions(unfoldActions(actions));
});

/** Switches off the named toggles that are on, and runs their actions for that. */
const switchOff = (names: string | null) => {
  const toggles = names?.split("|").map((name) => findEntity(name, GUIButtonToggle)) ?? [];
  return () => {
    for (const toggle of toggles) if (toggle?.isOn) toggle.flip();
  };
};
registerAction("toggleButtons", switchOff);
registerAction("activateWhenOthersOff", switchOff);

/** The maps spell it this way. */
registerAction("spiltBuyButton", (name) => () => findEntity(name, GUIButtonMultiState)?.split());

registerAction("stopClick", (name) => {
  const button = findEntity(name, GUIButtonAbstract);
  return () => {
    if (button) button.isClickStopped = true;
  };
});

registerAction("allowClickDisableAction", (name) => {
  const button = findEntity(name, GUIButtonAbstract);
  return () => {
    button?.lock();
    if (button instanceof GUIButtonToggle) button.resetButton();
  };
});

/** Waits for a key, which from then on does what the button stands for. A second click cancels that. */
registerAction("mappingButton", () => (source) => {
  const action = source instanceof GUIButtonToggle ? TX4Action.fromString(source.dataText) : null;
  if (!action || !(source instanceof GUIButtonToggle)) return;
  if (!source.isOn) {
    // Cancelling switches the button off, so it has to be on before.
    source.toggle();
    giveUpRemap();
    return;
  }
  source.setOnText("Press Any Key");
  GameApp.inputMapper?.startRemap(action, source);
});
