import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ItemKind } from "../shop/ItemKind.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { GUIDecoImages } from "./GUIDecoImages.ts";

/** From wherever the player is. Without a weapon, it shows the gun that he carries, or the first one to be had. */
export function openArmoury(weapon: string | null = null): void {
  const [firstGun = null] = InformationUnit.getIdsOfKind(ItemKind.RIFLE);
  GUIDecoImages.nextInArmoury = weapon ?? GunLoadout.getPrimaryGunName(0) ?? firstGun;
  ViewBackStack.remove([ViewId.SURVIVAL]);
  GameGlobals.requestViewChange(ViewId.SURVIVAL);
}
