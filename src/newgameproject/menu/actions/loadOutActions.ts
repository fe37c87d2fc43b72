import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { savedFlag } from "../../../platform/files/SavedValue.ts";
import { ask } from "../../screens/dialogs.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { getRecommendedGun } from "../../shop/recommendedGun.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { EquipButton } from "../buttons/states/EquipButton.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { registerAction } from "./ButtonAction.ts";
import { registerCommands, registerPartialCommands } from "./commands.ts";

const knowsPuttingOn = savedFlag("knowsPuttingOn");

const getItem = (source: Entity | null) => (source instanceof GUIEntity ? source.readOffer().item : null);

/** Equips the item on the button's own place of the plane, or else on the place that the player has chosen. */
registerAction("equip", () => (source) => {
  const item = getItem(source);
  if (item === null) return;
  const slot = source instanceof EquipButton ? source.slot : null;
  GunLoadout.equip(item, slot ?? GUIDecoImages.selectedSlot);
  SoundRegistry.playSound(guiSound.bought);
});

registerAction("unequip", () => (source) => {
  const item = getItem(source);
  if (item !== null) GunLoadout.unequip(item);
});

registerCommands({
  /** The first time that the player leaves a gun on the shelf and its place empty, asks whether to put it on. */
  leaveArmoury() {
    const gun = GunLoadout.getPrimaryGunName(0) === null ? getRecommendedGun(0) : null;
    if (gun === null || knowsPuttingOn.value) return;
    knowsPuttingOn.value = true;
    const name = InformationUnit.getDisplayName(gun);
    ask("Empty gun slot", `Equip your ${name}?`, ["Yes", "No"], (choice) => {
      if (choice === 0) GunLoadout.equip(gun, 0);
    });
  },
});

registerPartialCommands({
  /** Puts the recommended gun on the n-th place of the plane. */
  putOnRecommended(place) {
    const slot = Number(place) - 1;
    const gun = getRecommendedGun(slot);
    if (gun === null) return;
    GunLoadout.equip(gun, slot);
    SoundRegistry.playSound(guiSound.bought);
  },
});
