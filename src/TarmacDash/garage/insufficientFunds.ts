/*
 * Refuses a purchase the player can't afford: plays the warning sound, then shows the
 * lack-of-coins message.
 */
import { tellLackOfCoins } from "../../newgameproject/screens/dialogs.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";

export function tellInsufficientFunds(): void {
  SoundRegistry.playSound(guiSound.insufficient);
  tellLackOfCoins();
}
