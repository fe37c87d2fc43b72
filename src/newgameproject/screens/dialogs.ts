import { GameHooks } from "../../gamemanager/GameHooks.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

export const QUESTION_DIALOG = 2005;
/** Tells the player that he lacks cash. The first choice opens the shop. */
export const CASH_DIALOG = 2006;

/** Receives the number of the chosen button. */
export type Answer = (choice: number) => void;

export const { notify } = PlatformService;

export const tellLackOfCoins = (): void => notify("Insufficient funds", "You don't have enough coins !");

/** Asks the player a question. If another question is still open, this one isn't asked. */
export function ask(
  title: string,
  message: string,
  buttons: readonly string[],
  answer: Answer,
  id = QUESTION_DIALOG,
): void {
  PlatformService.showDialogBox(id, title, message, buttons, answer);
}

/** Passes the choice on to the function that waits for it. The view gets it as well. */
GameHooks.takeSelection = (_dialog, choice, params) => {
  if (typeof params === "function") (params as Answer)(choice);
  return false;
};
