import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { CurrencyWallet } from "../../profile/CurrencyWallet.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { PURCHASE } from "../../shop/PurchaseStatus.ts";
import { ask, notify } from "../dialogs.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { Offer, selection } from "../selection.ts";
import { parseActions, registerAction, runActions, unfoldActions } from "./ButtonAction.ts";

/** What a button sells: "item|level|currency", where "current" stands for what the player has chosen. */
function readOffer(source: Entity | null) {
  const [item = "", index = "", currency = "RC"] =
    source instanceof GUIEntity ? source.dataText.split("|") : [];
  const id = item.includes("current") ? selection.item : item;
  if (!id || !InformationUnit.getItem(id)) return null;
  const level = index === "" || index.includes("current") ? selection.index : Number(index);
  return level === Offer.NONE
    ? null
    : { id, index: level, currency: CurrencyWallet.currencyTypeOf(currency) };
}

/** "normalPurchase", or "speedBuild" for what is being built already. */
registerAction("purchase", (mode) => (source) => {
  const offer = readOffer(source);
  if (!offer) return;
  const { id, index, currency } = offer;
  if (mode?.toLowerCase() === "speedbuild") PurchaseDialogs.speedUpBuild(id, index, currency);
  else if (mode !== "normalPurchase") return;
  else if (index === PURCHASE && InformationUnit.isAtMaxCount(id))
    notify(
      "Sorry.",
      `Maximum ${InformationUnit.getMaxCount(id)} ${InformationUnit.getPluralName(id)} allowed.`,
    );
  else PurchaseDialogs.buyOrBuild(id, index, currency);
});

registerAction("insufficientCredits", () => (source) => {
  const offer = readOffer(source);
  if (!offer) return;
  const { id, index, currency } = offer;
  const cost = ItemBuilder.isBuilding(id, index)
    ? PurchaseDialogs.getSpeedUpCost(id, index, currency)
    : Math.trunc(InformationUnit.getPrice(id, index, currency));
  PurchaseDialogs.showInsufficientCurrency(currency, cost);
});

/** The words of a template that stand for what the button sells. */
function fill(template: string, source: Entity | null): string {
  const offer = readOffer(source);
  if (!offer) return template;
  const { id, index, currency } = offer;
  const price = Math.trunc(InformationUnit.getPrice(id, index, currency));
  return template
    .replaceAll("itemName", InformationUnit.getDisplayName(id))
    .replaceAll("unlockRank", String(InformationUnit.getRequiredRank(id)))
    .replaceAll("itemCost", `${CurrencyWallet.currencySymbol(currency)} ${price}`);
}

/** "id^title^message^actions": the actions run when the player agrees. */
registerAction("askUser", (text) => {
  const [, title = "", message = "", actions = ""] = text?.split("^") ?? [];
  return (source) =>
    ask(fill(title, source), fill(message, source), ["Yes", "No"], (choice) => {
      if (choice === 0) runActions(parseActions(unfoldActions(actions), source), source);
    });
});

registerAction("showMessage", (text) => {
  const [title = "", message = ""] = text?.split("|") ?? [];
  return (source) => notify(fill(title, source), fill(message, source));
});
