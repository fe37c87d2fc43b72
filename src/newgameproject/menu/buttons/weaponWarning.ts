import { GameMode } from "../../levels/GameMode.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { ask } from "../dialogs.ts";
import { broadcastGuiEvent, GuiEvent } from "../GuiEvent.ts";
import { selection } from "../selection.ts";

const WARNING_DIALOG = 2010;
/** Only such a message of a map is a warning. */
const ABOUT_WEAPONS = "Your weapon power";
const BOSS_WARNING = "If your weapon power is too low this mission might get too difficult to clear.";

/**
 * "title|message" is told before a flight begins; the player goes on by "START". Answers false when there is nothing to
 * tell: eggs are rescued with any weapon.
 */
export function warnOfWeakWeapons(text: string | null, start: () => void): boolean {
  const [title = "", message = ""] = text?.split("|") ?? [];
  const mode = GameMode.current?.id;
  if (!message.includes(ABOUT_WEAPONS) || mode === GameMode.SAVIOUR) return false;
  const isBossRush = mode === GameMode.BOSS_RUSH;
  const answer = (choice: number) => {
    if (choice === 1) start();
    if (choice !== 0) return;
    selection.item = GunLoadout.getVeryLowMelee();
    broadcastGuiEvent(GuiEvent.REFRESH);
  };
  const buttons = isBossRush ? ["UPGRADE"] : ["UPGRADE", "START"];
  ask(title, isBossRush ? BOSS_WARNING : message, buttons, answer, WARNING_DIALOG);
  return true;
}
