/*
 * Ties the controls page to the menu system: an action picks which device's mapping to show,
 * commands reset, save or leave, and conditions let a map react to the choice. The conditions read
 * `controls.mappingKind` and the player's profile at each call, so they follow later changes.
 */
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { controls, giveUpRemap, MappingKind, resetMapping, saveSettings, showMapping } from "../controls.ts";
import { GUIGameView } from "../GUIGameView.ts";
import { GuiScreenControllerSelect } from "../GuiScreenControllerSelect.ts";
import { registerConditions } from "../guiConditions.ts";
import { registerAction } from "./ButtonAction.ts";
import { registerPartialCommands } from "./commands.ts";

const leave = () => GameManager.currentView?.onBackKey();

registerAction("setCurrentControlMapping", (device) => () => {
  // Ends a remap that still waits for a key before another device's mapping appears. This happens
  // even if the name matches no device.
  giveUpRemap();
  if (device?.includes("controller")) showMapping(MappingKind.PAD);
  else if (device?.includes("keyboard")) showMapping(MappingKind.KEYBOARD);
  else if (device?.includes("touch")) showMapping(MappingKind.TOUCH);
});

registerPartialCommands({
  controlsToDefault: resetMapping,
  chooseTouchControls: () => {
    const view = GameManager.currentView;
    if (view instanceof GUIGameView) view.showScreen(new GuiScreenControllerSelect(view));
  },
  controlScreenAccept: () => {
    // Saves before it leaves. The cancel command below only leaves.
    saveSettings();
    leave();
  },
  controlScreenCancel: leave,
});

registerConditions({
  mappingTypeKeyboard: () => controls.mappingKind === MappingKind.KEYBOARD,
  mappingTypeController: () => controls.mappingKind === MappingKind.PAD,
  mappingTypeTouch: () => controls.mappingKind === MappingKind.TOUCH,
  keysAtLeft: () => !PlayerProfile.hasKeysAtRight,
  keysAtRight: () => PlayerProfile.hasKeysAtRight,
});
