import { GameManager } from "../gamemanager/GameManager.ts";
import { DialogBoxView } from "../gamemanager/gui/DialogBoxView.ts";
import { ReportKind } from "../platform/Debug.ts";

const DIALOG_ID = 2;
const TOAST_MILLISECONDS = 100000;

/** Tells the player and the developer that the game's data is broken. Releases contain it, too. */
export class GameErrorNotifier {
  static report(message: string, kind: number): void {
    if (kind === ReportKind.DIALOG) new DialogBoxView(DIALOG_ID, "GAME ERROR", message, ["Ok"]).show();
    else if (kind === ReportKind.TOAST) GameManager.tools?.showToast(message, TOAST_MILLISECONDS);
  }
}
