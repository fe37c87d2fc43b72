/*
 * Writes what crates and other offers cost. Both texts split their setting once, when they are
 * made, and share writePrice. The crate's text works out its words on each call, because rank and
 * stock can change, while the other fixes its price at the start and repeats it.
 */
import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import { crateKinds } from "../../crates/opening.ts";
import { CurrencyWallet, GOLD } from "../../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { LiveText } from "./LiveText.ts";

// Texts about prices. A setting of the text names the offer as "item|index|currency".

/** The player's rank from which a crate has a price. */
const RANKS: Readonly<Record<string, number>> = { rareCrate: 4, legendaryCrate: 6 };

/**
 * Only gold gets a sign, but the space stays either way: a price of 250 in cash gives " 250".
 */
function writePrice(id: string, index: number, currency: number): string {
  const sign = currency === GOLD ? CurrencyWallet.currencySymbol(GOLD) : "";
  return `${sign} ${Math.trunc(InformationUnit.getPrice(id, index, currency))}`;
}

const readParts = (text: string | null) => text?.split("|") ?? [];

specialTexts.register("DecorationTextCrateCost", (record) => {
  const [id = "", index, currency = ""] = readParts(record.attributes.get("refdata"));
  return new LiveText(record, () => {
    // Rank goes before stock: below rank 4, a rare crate shows nothing even if the player owns
    // one. Crates without an entry in RANKS have no such limit.
    if (PlayerProfile.currentRank < (RANKS[id] ?? 0)) return "";
    const isOwned = (crateKinds[id]?.count.value ?? 0) > 0;
    return isOwned ? "FREE" : writePrice(id, Number(index), CurrencyWallet.currencyTypeOf(currency));
  });
});

/** "current" stands for what is chosen when the menu opens. */
specialTexts.register("DecorationTextRCOfSelectedItem", (record) => {
  const [item = "", index = "0", currency = "PC"] = readParts(record.attributes.get("refdata"));
  const id = item.includes("current") ? GUIDecoImages.selectedItem : item;
  const attribute = index.includes("current") ? GUIDecoImages.selectedIndex : Number(index);
  // For the currency, "current" means gold.
  const type = currency.includes("current") ? GOLD : CurrencyWallet.currencyTypeOf(currency);
  const price = id === null ? null : writePrice(id, attribute, type);
  return new LiveText(record, () => price);
});
