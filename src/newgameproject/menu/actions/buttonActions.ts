import { GameApp } from "../../../platform/GameApp.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { GUIButtonAbstract } from "../buttons/GUIButtonAbstract.ts";
import { GUIButtonNormal } from "../buttons/GUIButtonNormal.ts";
import { GUIButtonToggle } from "../buttons/GUIButtonToggle.ts";
import { GUIButtonMultiState } from "../buttons/states/GUIButtonMultiState.ts";
import { giveUpRemap } from "../controls.ts";
import { findEntity } from "../findEntity.ts";
import { registerAction, unfoldActions } from "./ButtonAction.ts";

// What buttons do to each other.

registerAction("changeButtonAction", (words) => {
  const [name, actions = ""] = words?.split("|") ?? [];
  const button = findEntity(name, GUIButtonNormal);
  return () => button?.setActions(unfoldActions(actions));
});

/** Those that are on go off, with all that this means. */
const switchOff = (names: string | null) => {
  const toggles = names?.split("|").map((name) => findEntity(name, GUIButtonToggle)) ?? [];
  return () => {
    for (const toggle of toggles) if (toggle?.isOn) toggle.flip();
  };
};
registerAction("toggleButtons", switchOff);
registerAction("activateWhenOthersOff", switchOff);

/** Maps spell it so. */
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

/** The next key that is pressed does from then on what the button stands for. A second click gives that up. */
registerAction("mappingButton", () => (source) => {
  const action = source instanceof GUIButtonToggle ? TX4Action.fromString(source.dataText) : null;
  if (!action || !(source instanceof GUIButtonToggle)) return;
  if (!source.isOn) {
    // The end of the search switches it off.
    source.toggle();
    giveUpRemap();
    return;
  }
  source.setOnText("Press Any Key");
  GameApp.inputMapper?.startRemap(action, source);
});
