import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { getRecommendedGun } from "../../shop/recommendedGun.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { EquipButton } from "../buttons/states/EquipButton.ts";
import { GUIDecoImages } from "../GUIDecoImages.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { registerAction } from "./ButtonAction.ts";
import { registerPartialCommands } from "./commands.ts";

const getItem = (source: Entity | null) => (source instanceof GUIEntity ? source.readOffer().item : null);

/** On the place of the plane that the button names, or else the player has chosen. */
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

registerPartialCommands({
  /** The gun that would do better there, on the n-th place of the plane. */
  putOnRecommended(place) {
    const slot = Number(place) - 1;
    const gun = getRecommendedGun(slot);
    if (gun === null) return;
    GunLoadout.equip(gun, slot);
    SoundRegistry.playSound(guiSound.bought);
  },
});
