import { GameManager } from "../gamemanager/GameManager.ts";
import { ReportKind } from "../platform/Debug.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";

const TOAST_MILLISECONDS = 100000;

/** Tells the player and the developer that the game's data is broken. Releases contain it, too. */
export class GameErrorNotifier {
  static report(message: string, kind: number): void {
    if (kind === ReportKind.DIALOG) PlatformService.notify("GAME ERROR", message);
    else if (kind === ReportKind.TOAST) GameManager.tools?.showToast(message, TOAST_MILLISECONDS);
  }
}
