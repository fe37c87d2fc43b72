import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

const DIALOG = 2;

export function tellInsufficientFunds(): void {
  SoundRegistry.playSound(guiSound.insufficient);
  PlatformService.showDialogBox(DIALOG, "Insufficient funds", "You don't have enough coins !", ["Ok"], null);
}
