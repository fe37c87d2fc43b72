import { Cinematic } from "../../../gamemanager/cinematic/Cinematic.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { GameIds } from "../../ids/GameIds.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { gunTry } from "../../shop/gunTry.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { getRecommendedGun } from "../../shop/recommendedGun.ts";
import { registerAction } from "../actions/ButtonAction.ts";
import { registerPartialCommands } from "../actions/commands.ts";
import { GUIButtonAbstract } from "../buttons/GUIButtonAbstract.ts";
import { GUIButtonAnimated } from "../buttons/GUIButtonAnimated.ts";
import { GUIButtonNormal } from "../buttons/GUIButtonNormal.ts";
import { GUIButtonToggle } from "../buttons/GUIButtonToggle.ts";
import { findEntity } from "../findEntity.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { GUIGameView } from "../GUIGameView.ts";
import { registerPartialConditions } from "../guiConditions.ts";
import { getCategoryOf } from "./itemCategories.ts";
import { findRow, ScrollingButtonParent } from "./ScrollingButtonParent.ts";

/** How far one press of a key pushes the row, in pixels. */
const PUSH = 50;

const crates: Readonly<Record<string, number>> = {
  common: ViewId.CRATES_COMMON,
  rare: ViewId.CRATES_RARE,
};

/** Returns the weapon on the place of the plane that the player has tapped, or else the one recommended for it. */
const getCarried = (category: string) =>
  category === "melee"
    ? GunLoadout.melee
    : (GunLoadout.getPrimaryGunName(GUIDecoImages.selectedSlot) ??
      getRecommendedGun(GUIDecoImages.selectedSlot));

function openCategory(category: string, item: string | null): void {
  if (category === "character") GameGlobals.requestViewChange(GameIds.getViewIdByScreenName(category));
  else findRow()?.showList(category, item ?? getCarried(category));
}

/** Opens the armoury at a gun, after the player has tried it or looked for its parts. */
export function showInArmoury(id: string): void {
  const item = InformationUnit.getItem(id);
  findEntity("armoury.guns", GUIButtonToggle)?.flip();
  if (item) openCategory(getCategoryOf(item) ?? "", id);
}

/** Runs `go` at once, or after the last scene if the menu has scenes for this. */
function leadOver(source: Entity | null, go: () => void): void {
  const view = GameManager.currentView;
  const names = view instanceof GUIGameView ? view.purchaseScenes : [];
  const scenes = names.flatMap((name) => findEntity(name, Cinematic) ?? []);
  const last = scenes.at(-1);
  if (!last || !(source instanceof GUIButtonAbstract)) {
    go();
    return;
  }
  source.awaitedScene = last.name;
  source.cinematicEndActions = [{ execute: go }];
  for (const scene of scenes) scene.playWithTarget(source);
}

/** Hides a button whose item the player neither owns nor uses up. Switches stay, because they open whole shelves. */
function hideUnlessUseful(owner: Entity | null): void {
  const isMeant = owner instanceof GUIButtonNormal || owner instanceof GUIButtonAnimated;
  if (!isMeant || owner.dataText === "") return;
  const item = InformationUnit.getItem(owner.readOffer().item);
  if (!item?.purchased && !item?.consumable) owner.hidden = true;
}

/**
 * "rifle" shows all launchers, "gadgets|airstrike" one of the gadgets. Without a word, the button's own item is shown
 * among others of its kind, or sold if the player uses it up.
 */
registerAction("purchaseButtonClick", (words, owner) => {
  hideUnlessUseful(owner);
  const [word = "buy", named = null] = words?.split("|") ?? [];
  return (source) => {
    const own = named ?? (source instanceof GUIEntity ? source.readOffer().item : null);
    const item = InformationUnit.getItem(own);
    if (word !== "buy") openCategory(word, item?.id ?? null);
    else if (item?.consumable) PurchaseDialogs.confirmCashPurchase(item.id);
    else if (item) leadOver(source, () => openCategory(getCategoryOf(item) ?? "", item.id));
  };
});

registerPartialCommands({
  setGunTryMap: () => gunTry.open(GUIDecoImages.selectedItem),
  scrollParentLeft: () => findRow()?.row.scrollBy(-PUSH),
  scrollParentRight: () => findRow()?.row.scrollBy(PUSH),
  /** Shows only the chosen item, to upgrade it, and begins with its first attribute. */
  hideBackPanel: () => {
    findRow()?.showSelectedOnly();
    GUIDecoImages.selectedIndex = 0;
  },
  showAllBackPanel: () => {
    findRow()?.showAllItems();
    findRow()?.chosenCard?.runItemActions();
  },
  /** Opens the crates that may hold parts of the chosen weapon. */
  changeToCrateView: () => {
    const item = InformationUnit.getItem(GUIDecoImages.selectedItem);
    if (!item) return;
    GUIDecoImages.nextInArmoury = item.id;
    GameGlobals.requestViewChange(crates[item.weaponClass] ?? ViewId.CRATES_LEGENDARY);
  },
  activateSwitchForGunPrev: () => ScrollingButtonParent.onGunItemSelected(),
  setLeftItem: () => findRow()?.focusNext(),
  setRightItem: () => findRow()?.focusPrevious(),
});

registerPartialConditions({ isCategory: (_, category) => findRow()?.category === category });
