import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { GUIDecoImages } from "./GUIDecoImages.ts";
import { findGunToImprove } from "./recommendedGun.ts";

/** Opens the armoury from any view. Without a weapon, it shows the gun that helps the player most. */
export function openArmoury(weapon: string | null = null): void {
  GUIDecoImages.nextInArmoury = weapon ?? findGunToImprove();
  ViewBackStack.remove([ViewId.SURVIVAL]);
  GameGlobals.requestViewChange(ViewId.SURVIVAL);
}
