import { DialogBoxView } from "./DialogBoxView.ts";
import { GameManager } from "./GameManager.ts";

const DIALOG_ID = 2;
const TOAST_MILLISECONDS = 100000;

/** How a report of broken game data is shown; reports of other kinds aren't. */
export const ReportKind = { SILENT: 0, DIALOG: 1, TOAST: 3 } as const;

/** Tells the player and the developer that the game's data is broken. */
export class GameErrorNotifier {
  static report(message: string, kind: number): void {
    if (kind === ReportKind.DIALOG) new DialogBoxView(DIALOG_ID, "GAME ERROR", message, ["Ok"]).show();
    else if (kind === ReportKind.TOAST) GameManager.tools?.showToast(message, TOAST_MILLISECONDS);
  }
}
