import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { openArmoury } from "../../shop/openArmoury.ts";

const WARNING_DIALOG = 2010;
/** Only messages that contain these words are such warnings. */
const ABOUT_WEAPONS = "Your weapon power";
const BOSS_WARNING = "If your weapon power is too low this mission might get too difficult to clear.";

/** The other modes begin gently, so any gun will do. */
const isHardFromTheStart = (mode: GameMode | null) => mode?.sideMission || mode?.id === GameMode.BOSS_RUSH;

/**
 * The highest gun power that a flight needed when the player ignored the warning. Up to there, he isn't warned again.
 */
let dared = 0;

/** Shows "title|message" if the player's guns are too weak for the flight. Returns false if they aren't. */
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
  PlatformService.showDialogBoxWithCloseButton(WARNING_DIALOG, title, words, ["UPGRADE", "START"], answer);
  return true;
}
