import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { GUIDecoImages } from "./GUIDecoImages.ts";
import { findGunToImprove } from "./recommendedGun.ts";

/** From wherever the player is. Without a weapon, it shows the gun that helps him most. */
export function openArmoury(weapon: string | null = null): void {
  GUIDecoImages.nextInArmoury = weapon ?? findGunToImprove();
  ViewBackStack.remove([ViewId.SURVIVAL]);
  GameGlobals.requestViewChange(ViewId.SURVIVAL);
}
