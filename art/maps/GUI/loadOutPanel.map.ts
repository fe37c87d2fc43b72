/*
 * Lays out the slots on the plane and the armoury board that opens from them. A slot tells the
 * game its category and plays armoury_open; the tabs on the board then change the category. Cards,
 * texts, gauges and keys show the chosen item through their data names. Most keys are made by key,
 * which ties each state to a look and to the text written on it. The X closes the board by way of
 * the slots' own toggles.
 */
import {
  armouryBoard,
  attributeBar,
  cardPictures,
  emptySlot,
  equipKeys,
  NARROW,
  priceKeys,
  slotTile,
  tabPictures,
  WIDE,
  wordKeys,
} from "../../hangar/armouryPictures.ts";
import { letters } from "../../hangar/gui.font.ts";
import { keyPictures } from "../../hangar/guiPictures.ts";
import { RARITIES } from "../../hangar/kit.ts";
import { layer } from "../../hangar/layer.ts";
import {
  act,
  bar,
  button,
  image,
  itemRow,
  menuPart,
  multiStateButton,
  type Place,
  type Things,
  text,
  toggle,
} from "../mapWorkshop.ts";

/**
 * The middle of the board on the screen. put subtracts it because at counts from there: put(1222,
 * 122) is at(582, -288).
 */
const MIDDLE = [640, 410] as const;
const { at, on, over, things } = layer("armoury", armouryBoard, MIDDLE);
/** Places on the screen, while the board is open. */
const put = (x: number, y: number, higher = 0): Place => at(x - MIDDLE[0], y - MIDDLE[1], higher);

const SMALL = { ...over, size: 0.42 } as const;
/**
 * The category is sent first, then the board comes down.
 */
const open = (category: string) => [
  act("purchaseButtonClick", category),
  act("playCinematic", "armoury_open"),
];
const shut = [act("playCinematic", "armoury_close")];

// ---- on the plane --------------------------------------------------------------------------------------------

const tile = slotTile("slot", RARITIES.common.rays);
/**
 * The toggle and its picture come back apart, because the X needs the toggles alone. Without a
 * place, as for the melee slot, no setSlot is sent. Places count from 1, since 0 would be taken
 * for none.
 */
const slot = (x: number, y: number, shown: string, category: string, place?: number) => {
  // The second gun gets setSlot|2, then the category rifle, then the opening of the board.
  const actionsOn = [...(place ? [act("custom", `setSlot|${place}`)] : []), ...open(category)];
  return {
    key: toggle(tile, tile, [x, y], { opensLayer: true, actionsOn, actionsOff: shut }),
    picture: image(emptySlot, [x, y, 1], { size: 0.5, data: `playerInfo>${shown}` }),
  };
};
const slots = [
  slot(84, 180, "currentPrimaryGun1", "rifle", 1),
  slot(84, 320, "currentPrimaryGun2", "rifle", 2),
  slot(84, 460, "currentMelee", "melee"),
];

// ---- the armoury ---------------------------------------------------------------------------------------------

const TABS = [
  ["GUNS", "rifle", "machineGun5"],
  ["CLOSE", "melee", "bat"],
  ["GADGETS", "gadgets", "adrenaline"],
  ["DRONES", "drones", "chaserDrone"],
] as const;

/**
 * The tabs stand 226 apart, at 150, 376, 602 and 828. The category in the data must be the one
 * that the action sends, or the wrong tab would look chosen.
 */
const tabs = TABS.map(([name, category, good], index) =>
  toggle(...tabPictures(name, good), put(150 + index * 226, 126), {
    ...on,
    data: `isCategory>${category}`,
    restrictOff: true,
    actionsOn: [act("purchaseButtonClick", category)],
  }),
);

/**
 * All looks have the type of priceKeys, so those of wordKeys and equipKeys have to fit it too.
 */
type Look = ReturnType<typeof priceKeys>;
/** Looks by the names of their states, each with what is written on it. */
type States = Readonly<Record<string, readonly [look: Look, words?: "price" | "hurry"]>>;

/**
 * The data behind each kind of text: what an item costs, or what it takes to hurry it.
 */
const WORDS = { price: "itemPriceAndPurchaseInfo", hurry: "itemSpeedBuild" } as const;

/** A key that knows its price. */
function key(
  kind: Parameters<typeof multiStateButton>[0],
  name: string,
  [x, y]: readonly [x: number, y: number],
  data: string,
  states: States,
  shift = 0,
): Things {
  const size = kind === "upgrades" ? 0.4 : 0.48;
  // The text finds its key by name, so every key needs a name of its own. The shift moves only the
  // text, not the key: the small upgrade keys at 834 have theirs at 848.
  const write = (words: keyof typeof WORDS) =>
    text("", letters, put(x + shift, y - 3, 2), { ...over, size, data: WORDS[words], belongsTo: name });
  // Made once for each key, so that all states with the same words share one text instead of
  // laying several on top of each other.
  const texts = { price: write("price"), hurry: write("hurry") };
  // States without words add undefined here, which matches no text. A key with only such states,
  // like the equip key, gets no text at all.
  const used = new Set(Object.values(states).map(([, words]) => words));
  // A state without words gets no text property, because spreading undefined adds nothing.
  const looks = Object.entries(states).map(([state, [look, words]]) => [
    state,
    { look, ...(words && { text: texts[words] }) },
  ]);
  // The texts here are the same objects that the looks point to. One that no state uses is left
  // out, or it would hang on the board without a look that refers to it.
  return [
    multiStateButton(kind, Object.fromEntries(looks), put(x, y, 1), { ...on, name, data }),
    Object.entries(texts).flatMap(([words, thing]) => (used.has(words as keyof typeof WORDS) ? [thing] : [])),
  ];
}

/**
 * The wide keys come in pairs: one for when the player can pay, and an "off" one for the states
 * that begin with insufficient.
 */
const pay = priceKeys("pay", WIDE, "pay");
const dear = priceKeys("dear", WIDE, "off");
const hurry = priceKeys("hurry", WIDE, "pay", "bolt");
const hurryDear = priceKeys("hurryDear", WIDE, "off", "bolt");

/** The same item for cash and for gold; each key hides where it has no price. */
const sell = (name: string, y: number, data: string) =>
  key("purchaseAndUnlock", name, [1092, y], data, {
    canBuild: [pay, "price"],
    canPurchase: [pay, "price"],
    canUnlock: [pay, "price"],
    canSpeedBuild: [hurry, "hurry"],
    insufficientBuildCredits: [dear, "price"],
    insufficientPurchaseCredits: [dear, "price"],
    insufficientUnlockCredits: [dear, "price"],
    insufficientSpeedBuildCredits: [hurryDear, "hurry"],
  });

const better = priceKeys("better", NARROW, "go", "up");
const betterDear = priceKeys("betterDear", NARROW, "off", "up");
/**
 * Serves both speed-up states of a small key, so that key looks the same whether or not the player
 * can pay.
 */
const building = priceKeys("building", NARROW, "choose");
/**
 * For an attribute that is fully upgraded. It carries its own word, so its state names no text.
 */
const best = wordKeys("best", "MAX", NARROW, "other", "star");

const ATTRIBUTES = 5;
const attributes = Array.from({ length: ATTRIBUTES }, (_, index) => {
  // Five lines from 448 to 656, 52 apart.
  const y = 448 + index * 52;
  // Kept in a constant because the text at 608 belongs to this very bar, not to a name.
  const gauge = bar(attributeBar, put(480, y), { ...over, data: `${index}` });
  return [
    text("", letters, put(250, y), { ...SMALL, align: "left", data: `itemInfo>attributeName|${index}` }),
    gauge,
    text("", letters, put(608, y), { ...SMALL, align: "left", belongsTo: gauge }),
    key(
      "upgrades",
      `armoury.better${index}`,
      [834, y],
      `current|${index}|RC`,
      {
        canUpgrade: [better, "price"],
        insufficientUpgradeCredits: [betterDear, "price"],
        canSpeedBuild: [building, "hurry"],
        insufficientSpeedBuildCredits: [building, "hurry"],
        upgradeFull: [best],
      },
      14,
    ),
  ];
});

const upgrade = priceKeys("upgrade", WIDE, "go", "up");
const upgradeDear = priceKeys("upgradeDear", WIDE, "off", "up");

/**
 * Some keys share a place: cash and equip at 470, gold and early at 546. This relies on their
 * states, which must not show two of them at once.
 */
const chosen: Things = [
  image(emptySlot, put(126, 460), { ...over, size: 0.9, data: "itemInfo>itemSelected" }),
  text("", letters, put(250, 368), { ...over, size: 0.62, align: "left", data: "itemInfo>itemSelected" }),
  text("", letters, put(250, 406), { ...SMALL, align: "left", data: "itemInfo>description" }),
  text("", letters, put(126, 586), { ...SMALL, data: "weaponPartOfSelectedItem" }),
  attributes,
  sell("armoury.cash", 470, "current|100|RC"),
  sell("armoury.gold", 546, "current|100|PC"),
  sell("armoury.early", 546, "current|101|PC"),
  key("equip", "armoury.equip", [1092, 470], "current|100", { equipToggle: [equipKeys] }),
  key(
    "confirmationButton",
    "armoury.upgrade",
    [1092, 622],
    "current|current|RC",
    {
      canUpgrade: [upgrade, "price"],
      insufficientUpgradeCredits: [upgradeDear, "price"],
      canSpeedBuild: [hurry, "hurry"],
      insufficientSpeedBuildCredits: [hurryDear, "hurry"],
    },
    16,
  ),
];

/** What hangs on the plane, and over the hangar a board with all that could: bought, improved and put on. */
export const loadOutPanel = menuPart("maps/GUI/loadOutPanel/loadOutPanel", [
  slots.map(({ key, picture }) => [key, picture]),
  things,
  tabs,
  itemRow(cardPictures, letters, put(104, 246), on),
  chosen,
  button(...keyPictures("shut", "X", 54, 54, { kind: "leave", size: 34 }), put(1222, 122), {
    ...on,
    isBackKey: true,
    actions: [act("toggleButtons", ...slots.map(({ key }) => key))],
  }),
]);
