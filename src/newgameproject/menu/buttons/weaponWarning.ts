import { GameMode } from "../../levels/GameMode.ts";
import { ask } from "../../screens/dialogs.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { openArmoury } from "../../shop/openArmoury.ts";

const WARNING_DIALOG = 2010;
/** Only such a message of a map is a warning. */
const ABOUT_WEAPONS = "Your weapon power";
const BOSS_WARNING = "If your weapon power is too low this mission might get too difficult to clear.";

/** The other modes begin gently, for any gun. */
const isHardFromTheStart = (mode: GameMode | null) => mode?.sideMission || mode?.id === GameMode.BOSS_RUSH;

/** What has been flown into with guns that were too weak: whoever knows and dares isn't asked again. */
let dared = 0;

/** "title|message" is told before a flight that the player's guns aren't up to. False when there is nothing to tell. */
export function warnOfWeakWeapons(text: string | null, start: () => void): boolean {
  const [title = "", message = ""] = text?.split("|") ?? [];
  const mode = GameMode.current;
  if (!message.includes(ABOUT_WEAPONS) || !isHardFromTheStart(mode)) return false;
  const needed = GunLoadout.neededGunPower;
  if (GunLoadout.gunLevel !== "veryLow" || needed <= dared) return false;
  const answer = (choice: number) => {
    if (choice === 0) openArmoury(GunLoadout.getVeryLowMelee());
    if (choice !== 1) return;
    dared = needed;
    start();
  };
  const words = mode?.id === GameMode.BOSS_RUSH ? BOSS_WARNING : message;
  ask(title, words, ["UPGRADE", "START"], answer, WARNING_DIALOG);
  return true;
}
