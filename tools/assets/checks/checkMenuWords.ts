import { hideConditions } from "../../../src/gamemanager/decorations/hideConditions.ts";
import { getViewIdByScreenName } from "../../../src/newgameproject/ids/screenNames.ts";
import { actionsText } from "../../../src/newgameproject/menu/actions/ButtonAction.ts";
import { isKnownCommand } from "../../../src/newgameproject/menu/actions/commands.ts";
import { toggleData } from "../../../src/newgameproject/menu/buttons/GUIButtonToggle.ts";
import { isKnownCondition } from "../../../src/newgameproject/menu/guiConditions.ts";
import type { Shape } from "../../../src/platform/files/shapes.ts";
import { TX4Action } from "../../../src/platform/inputmapping/TX4Action.ts";
// This file adds a condition of its own to those that menus know.
import "../../../src/newgameproject/views/hangar/ViewCrateSelect.ts";

/** Finds "custom>startGame" or "changeView>shop". An action within another one has "#" for ">". */
const WORDS_OF_ACTIONS = /\b(custom|changeView|exitCurrentViewAndSetView)[>#]([^,@]*)/g;

function readConditions(shape: Shape<unknown>, setting: string): readonly string[] {
  if (shape === hideConditions) return hideConditions(setting, "") ?? [];
  return shape === toggleData && !TX4Action.fromString(setting) ? [setting] : [];
}

/**
 * Finds words in a menu's setting that the game would ignore, so that a button would do nothing or a text would never
 * show.
 */
export function* findUnknownWords(shape: Shape<unknown>, setting: string): Iterable<string> {
  for (const condition of readConditions(shape, setting))
    if (!isKnownCondition(condition)) yield `There is no condition "${condition}" in guiConditions.ts.`;
  if (shape !== actionsText) return;
  for (const [, deed, word = ""] of setting.matchAll(WORDS_OF_ACTIONS)) {
    if (deed === "custom") {
      if (!isKnownCommand(word)) yield `There is no command "${word}" in menu/actions.`;
    } else if (word !== "lastView" && getViewIdByScreenName(word) === 0)
      yield `There is no page "${word}" in screenNames.ts.`;
  }
}
