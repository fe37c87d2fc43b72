/*
 * Registers the actions and commands by which a button sells its item, asks the player beforehand
 * or tells what is missing. The button itself holds the offer, and each click reads it anew, so a
 * text with "current" follows the player's selection. "askUser" wraps other actions: it fills in
 * the texts, waits for the answer and then runs them with the same button as source.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { CASH } from "../../profile/CurrencyWallet.ts";
import { ask, notify } from "../../screens/dialogs.ts";
import { describePrice } from "../../shop/describeOffer.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { ItemKind } from "../../shop/ItemKind.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { PURCHASE } from "../../shop/PurchaseStatus.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { parseActions, registerAction, runActions, unfoldActions } from "./ButtonAction.ts";
import { registerCommands } from "./commands.ts";

/** Returns what a button sells, or null if it sells nothing. */
function readOffer(source: Entity | null) {
  const offer = source instanceof GUIEntity ? source.readOffer() : null;
  // The first test also covers a missing offer. An upgrade of an attribute that the item lacks
  // counts as no offer.
  if (!offer?.isValid || offer.item === null) return null;
  const { item: id, index, currency, price } = offer;
  // Copies the values, because the getters of the offer would give others as soon as the player
  // selects something else.
  return { id, index, currency, price };
}

/** "normalPurchase" buys the item, "speedBuild" speeds up its build. */
registerAction("purchase", (mode) => (source) => {
  const offer = readOffer(source);
  if (!offer) return;
  const { id, index, currency } = offer;
  // The case of "speedBuild" doesn't matter, but "normalPurchase" has to match exactly. Any other
  // mode ends without a purchase. Only whole items go through the limit check; upgrades skip it.
  if (mode?.toLowerCase() === "speedbuild") PurchaseDialogs.speedUpBuild(id, index, currency);
  else if (mode !== "normalPurchase") return;
  else if (index === PURCHASE)
    PurchaseDialogs.purchaseWithinLimit(id, () => PurchaseDialogs.buyOrBuild(id, index, currency));
  else PurchaseDialogs.buyOrBuild(id, index, currency);
});

function tellWhatIsMissing(source: Entity | null): void {
  const offer = readOffer(source);
  if (offer) PurchaseDialogs.showInsufficientCurrency(offer.currency);
}

registerAction("insufficientCredits", () => tellWhatIsMissing);
registerCommands({ insufficientCurrency: (_, source) => tellWhatIsMissing(source) });

/** Replaces the placeholders in a text with facts about the button's item, and about its price if it is for sale. */
function fill(template: string, source: Entity | null): string {
  const item = source instanceof GUIEntity ? source.readOffer().item : null;
  // Without a known item, the text stays as it is, placeholders included.
  if (!InformationUnit.hasItem(item)) return template;
  const text = template
    .replaceAll("itemName", InformationUnit.getDisplayName(item))
    .replaceAll("unlockRank", String(InformationUnit.getRequiredRank(item)));
  // Name and rank are filled in by now, so a button with an item but no valid offer still gets
  // those two.
  const offer = readOffer(source);
  if (!offer) return text;
  const { id, index, currency, price } = offer;
  const isBuilding = ItemBuilder.isBuilding(id, index);
  // During a build, the cost is that of speeding it up, and "itemCost" and "speedCost" both show
  // it. Otherwise both show the normal price.
  const cost = describePrice(
    isBuilding ? PurchaseDialogs.getSpeedUpCost(id, index, currency) : price,
    currency,
  );
  return text
    .replaceAll("attributeName", InformationUnit.getAttributeName(id, index).toLowerCase())
    .replaceAll("itemCost", cost)
    .replaceAll("speedCost", cost);
}

/** "id^title^message^actions": asks the player, and runs the actions if he agrees. */
registerAction("askUser", (text) => {
  // The id in front is skipped, and missing parts become empty texts.
  const [, title = "", message = "", actions = ""] = text?.split("^") ?? [];
  return (source) => {
    // Parsed only after a yes. "purchase#normalPurchase" becomes "purchase>normalPurchase", and
    // that action reads its offer from `source`, which is why the button is handed on.
    const agree = () => runActions(parseActions(unfoldActions(actions), source), source);
    const answer = (choice: number) => {
      if (choice === 0) agree();
    };
    const offer = readOffer(source);
    // Kept as a function, so that the texts are filled in only when the dialog is due and the
    // limit check can receive it as its follow-up.
    const question = () => ask(fill(title, source), fill(message, source), ["Yes", "No"], answer);
    // Don't ask about gadgets for cash, because they are cheap and players buy them often.
    if (offer?.currency === CASH && InformationUnit.getKind(offer.id) === ItemKind.GADGET) agree();
    else if (offer?.index === PURCHASE) PurchaseDialogs.purchaseWithinLimit(offer.id, question);
    else question();
  };
});

registerAction("showMessage", (text) => {
  const [title = "", message = ""] = text?.split("|") ?? [];
  return (source) => notify(fill(title, source), fill(message, source));
});
