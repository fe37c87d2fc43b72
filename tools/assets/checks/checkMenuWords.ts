import { hideConditions } from "../../../src/gamemanager/decorations/hideConditions.ts";
import { getViewIdByScreenName } from "../../../src/newgameproject/ids/screenNames.ts";
import { actionsText } from "../../../src/newgameproject/menu/actions/ButtonAction.ts";
import { isKnownCommand } from "../../../src/newgameproject/menu/actions/commands.ts";
import { isKnownCondition } from "../../../src/newgameproject/menu/guiConditions.ts";
import type { Shape } from "../../../src/platform/files/shapes.ts";
// Enters a condition of its own.
import "../../../src/newgameproject/views/hangar/ViewCrateSelect.ts";

/** "custom>startGame" or "changeView>shop". Within another action, the sign between the two is "#". */
const WORDS_OF_ACTIONS = /\b(custom|changeView|exitCurrentViewAndSetView)[>#]([^,@]*)/g;

/** Finds words of a menu's setting that the game would pass over, so that a key does nothing or a text never shows. */
export function* findUnknownWords(shape: Shape<unknown>, setting: string): Iterable<string> {
  if (shape === hideConditions)
    for (const condition of hideConditions(setting, "") ?? [])
      if (!isKnownCondition(condition)) yield `There is no condition "${condition}" in guiConditions.ts.`;
  if (shape !== actionsText) return;
  for (const [, deed, word = ""] of setting.matchAll(WORDS_OF_ACTIONS)) {
    if (deed === "custom") {
      if (!isKnownCommand(word)) yield `There is no command "${word}" in menu/actions.`;
    } else if (word !== "lastView" && getViewIdByScreenName(word) === 0)
      yield `There is no page "${word}" in screenNames.ts.`;
  }
}
