import { Utility } from "../../gamemanager/Utility.ts";
import { GunAndMeleeItems } from "../shop/GunAndMeleeItems.ts";
import { ItemKind } from "../shop/ItemKind.ts";
import { itemTable } from "../shop/itemTable.ts";
import type { Loot } from "./LootCrate.ts";

interface Description {
  readonly kind: string;
  readonly name: string;
  readonly foot: string;
  /** Name of a picture of the shop. */
  readonly image: string;
  /** Degrees. Launchers lie flat in their pictures, so the card turns them. */
  readonly rotation: number;
}

const currencies: Readonly<Record<string, { readonly word: string; readonly image: string }>> = {
  RegularCurrency: { word: "cash", image: "RC" },
  PremiumCurrency: { word: "gold", image: "PC" },
};

/** Returns the texts and the picture of a card. */
export function describeLoot({ itemId, amount }: Loot): Description {
  const currency = currencies[itemId];
  if (currency) {
    const { word, image } = currency;
    const name = `${amount} ${word}`;
    return { kind: word, name, foot: name, image, rotation: 0 };
  }
  const item = itemTable.get(itemId);
  const name = item?.displayName ?? itemId;
  if (item instanceof GunAndMeleeItems) {
    const foot = `Parts: ${amount} / ${item.maxParts}`;
    return { kind: "weapon part", name, foot, image: itemId, rotation: -45 };
  }
  const isDrone = Utility.containsIgnoreCase(itemId, "drone");
  const kind = isDrone ? "drone" : item?.kind === ItemKind.GADGET ? "gadget" : name;
  return { kind, name, foot: `x${amount}`, image: itemId, rotation: 0 };
}
