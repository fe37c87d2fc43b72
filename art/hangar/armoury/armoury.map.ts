import { wingSign } from "../../gui/boards.ts";
import { tutorialFinger } from "../../gui/finger.skeleton.ts";
import {
  act,
  animation,
  bar,
  button,
  figure,
  image,
  itemRow,
  menuPart,
  multiStateButton,
  type Place,
  type Point,
  type Things,
  text,
  toggle,
} from "../../maps/mapWorkshop.ts";
import { box } from "../../paint/shapes.ts";
import { guiPicture, shutKey } from "../guiPictures.ts";
import { layer } from "../layer.ts";
import { letters } from "../letters.font.ts";
import {
  ARROW,
  armouryBoard,
  attributeBar,
  CELL,
  cardPictures,
  emptySlot,
  equipKeys,
  priceKeys,
  selectionPanel,
  tabPictures,
  WIDE,
  wordKeys,
} from "./armouryPictures.ts";
import { gadgetKeys, plane, weaponKeys } from "./places.ts";

const MIDDLE = [640, 410] as const;
// The board leaves the row with the player's money free, because he needs to see it.
const { at, on, over, things } = layer("armoury", armouryBoard, MIDDLE, { dark: 0 });
/** Turns a place on the screen into one on the open board. */
const put = (x: number, y: number, higher = 0): Place => at(x - MIDDLE[0], y - MIDDLE[1], higher);

const SMALL = { ...over, size: 0.42 } as const;

/** The sign with a piece of wall behind it, because the hangar's buttons would show at its ends. */
const sign = guiPicture("armourySign", 420, 120, (brush) => {
  brush.soft(box(-208, -80, 408, 113, 0), "#623a73");
  wingSign(brush, "ARMORY", 0, 0, 406, { size: 50 });
});

const finger = figure("tutorialFinger", tutorialFinger);

const TABS = [
  ["GUNS", "rifle", "machineGun5"],
  ["BUMPERS", "melee", "bat"],
  ["GADGETS", "gadgets", "adrenaline"],
  ["DRONES", "drones", "chaserDrone"],
] as const;

/** The tabs are so wide that the arrow key up finds one from each card. */
const tabs = TABS.map(([name, category, good], index) =>
  toggle(...tabPictures(name, good), put(190 + index * 248, 126), {
    ...on,
    row: "tabs",
    data: `isCategory>${category}`,
    restrictOff: true,
    actionsOn: [act("purchaseButtonClick", category)],
  }),
);

type Look = ReturnType<typeof priceKeys>;
/** The button's look in each state, and what is written on it then. */
type States = Readonly<Record<string, readonly [look: Look, words?: keyof typeof WORDS]>>;

const WORDS = {
  price: "itemPriceAndPurchaseInfo>price",
  hurry: "itemSpeedBuild",
  time: "itemSpeedBuild>time",
} as const;

/** A button with a price on it. */
function key(
  kind: Parameters<typeof multiStateButton>[0],
  name: string,
  [x, y]: readonly [x: number, y: number],
  data: string,
  states: States,
  [dx, dy]: Point = [0, 0],
): Things {
  const size = kind === "upgrades" ? 0.4 : 0.48;
  const write = (words: keyof typeof WORDS) =>
    text("", letters, put(x + dx, y + dy - 3, 2), { ...over, size, data: WORDS[words], belongsTo: name });
  const texts = { price: write("price"), hurry: write("hurry"), time: write("time") };
  const used = new Set(Object.values(states).map(([, words]) => words));
  const looks = Object.entries(states).map(([state, [look, words]]) => [
    state,
    { look, ...(words && { text: texts[words] }) },
  ]);
  return [
    multiStateButton(kind, Object.fromEntries(looks), put(x, y, 1), {
      ...on,
      name,
      data,
      ...(kind === "upgrades" && { leadsTo: "armoury.upgrade" }),
    }),
    Object.entries(texts).flatMap(([words, thing]) => (used.has(words as keyof typeof WORDS) ? [thing] : [])),
  ];
}

const FIND = { width: 216, height: 44, room: [216, 64], at: [0, -2] } as const;
/** This button leads to the crates, which hold parts of guns that the player doesn't have. */
const findParts = wordKeys("findParts", "FIND PARTS", FIND, "other");
const TRY = { width: 196, height: 56, room: [196, 80] } as const;
const pay = priceKeys("pay", WIDE, "pay", "buy");
const dear = priceKeys("dear", WIDE, "off", "buy");
const hurry = priceKeys("hurry", WIDE, "pay", "bolt");
const hurryDear = priceKeys("hurryDear", WIDE, "off", "bolt");

/** Sells the chosen item, for cash or for gold. The button hides if the item has no such price. */
const sell = (name: string, y: number, data: string) =>
  key(
    "purchaseAndUnlock",
    name,
    [1102, y],
    data,
    {
      canBuild: [pay, "price"],
      canPurchase: [pay, "price"],
      canUnlock: [pay, "price"],
      canSpeedBuild: [hurry, "hurry"],
      insufficientBuildCredits: [dear, "price"],
      insufficientPurchaseCredits: [dear, "price"],
      insufficientUnlockCredits: [dear, "price"],
      insufficientSpeedBuildCredits: [hurryDear, "hurry"],
    },
    [40, 0],
  );

// These buttons only choose an attribute. The button with the price then improves it.
const better = priceKeys("better", ARROW, "other", "up");
const betterDear = priceKeys("betterDear", ARROW, "off", "up");
const building = priceKeys("building", CELL, "choose");
const best = wordKeys("best", "MAX", CELL, "other", "star");

const ATTRIBUTES = 5;
/** The attributes, two in a row. A finger may press anywhere on an attribute to choose it. */
const attributes = Array.from({ length: ATTRIBUTES }, (_, index) => {
  const [x, y] = [415 + (index % 2) * 350, 471 + Math.floor(index / 2) * CELL.room[1]];
  const gauge = bar(attributeBar, put(x - 88, y + CELL.at[1]), { ...over, data: `${index}` });
  return [
    text("", letters, put(x - 164, y - 25, 2), {
      ...SMALL,
      align: "left",
      data: `itemInfo>attributeName|${index}`,
    }),
    gauge,
    text("", letters, put(x + 164, y - 25, 2), { ...SMALL, align: "right", belongsTo: gauge }),
    key(
      "upgrades",
      `armoury.better${index}`,
      [x, y],
      `current|${index}|RC`,
      {
        canUpgrade: [better],
        insufficientUpgradeCredits: [betterDear],
        canSpeedBuild: [building, "time"],
        insufficientSpeedBuildCredits: [building, "time"],
        upgradeFull: [best],
      },
      [CELL.at[0] + 14, CELL.at[1]],
    ),
  ];
});

const upgrade = priceKeys("upgrade", WIDE, "go", "upgrade");
const upgradeDear = priceKeys("upgradeDear", WIDE, "off", "upgrade");

const chosen: Things = [
  image(selectionPanel, put(590, 344), { ...over, data: "selectionPanel" }),
  image(emptySlot, put(126, 460), { ...over, size: 0.9, data: "itemInfo>itemSelected" }),
  text("", letters, put(250, 368), { ...over, size: 0.62, align: "left", data: "itemInfo>itemSelected" }),
  text("", letters, put(250, 406, 2), { ...SMALL, align: "left", data: "itemInfo>description" }),
  text("", letters, put(126, 580), { ...SMALL, data: "weaponPartOfSelectedItem" }),
  button(...wordKeys("tryGun", "TRY IT", TRY, "other"), put(126, 654), {
    ...on,
    hideCondition: "isNoGun",
    actions: [act("custom", "setGunTryMap")],
  }),
  text("", letters, put(1102, 448), {
    ...SMALL,
    data: "itemPriceAndUnlockRank",
    belongsTo: "armoury.early",
    hideCondition: "itemUnlocked",
  }),
  text("", letters, put(1102, 448), {
    ...SMALL,
    data: "itemSpeedBuild>building",
    belongsTo: "armoury.gold",
  }),
  text("or right now for", letters, put(1102, 486), { ...SMALL, hideCondition: "itemUnlocked" }),
  // The crates have their prices at the lower edge, so a second tap up here doesn't buy one.
  button(...findParts, put(826, 372), {
    ...on,
    name: "armoury.findParts",
    hideCondition: "needsNoParts|isNoGun",
    actions: [act("custom", "changeToCrateView")],
  }),
  // The kind of crate that may hold the parts.
  text("", letters, put(908, 368), {
    ...SMALL,
    data: "itemInfo>typeOfCrate",
    hideCondition: "needsNoParts|isNoGun",
  }),
  attributes,
  text("", letters, put(1102, 466), {
    ...SMALL,
    data: "itemPriceAndPurchaseInfo>time",
    belongsTo: "armoury.cash",
    hideCondition: "isItemPurchased|itemlocked",
  }),
  sell("armoury.cash", 394, "current|100|RC"),
  sell("armoury.gold", 508, "current|100|PC"),
  sell("armoury.early", 546, "current|101|PC"),
  key("equip", "armoury.equip", [1102, 394], "current|100", { equipToggle: [equipKeys] }),
  animation(finger, put(1186, 408, 4), {
    ...over,
    size: 0.26,
    animToSet: "click",
    hideCondition: "isNothingToPutOn",
  }),
  key(
    "confirmationButton",
    "armoury.upgrade",
    [1102, 622],
    "current|current|RC",
    {
      canUpgrade: [upgrade, "price"],
      insufficientUpgradeCredits: [upgradeDear, "price"],
      canSpeedBuild: [hurry, "hurry"],
      insufficientSpeedBuildCredits: [hurryDear, "hurry"],
    },
    [76, 0],
  ),
  text("", letters, put(1102, 686), {
    ...SMALL,
    data: "itemPriceAndPurchaseInfo>upgrade",
    belongsTo: "armoury.upgrade",
  }),
];

/**
 * The armoury: what the plane carries, and a board over the hangar where the player buys, improves and equips the rest.
 */
export const loadOutPanel = menuPart("maps/GUI/loadOutPanel/loadOutPanel", [
  plane,
  things,
  // The sign covers buttons of the hangar, which do nothing while the board is open.
  image(sign, put(566, 52), over),
  tabs,
  itemRow(cardPictures, letters, put(104, 246), { ...on, leadsTo: "armoury.cash" }),
  chosen,
  button(...shutKey, put(1222, 124), {
    ...on,
    row: "tabs",
    isBackKey: true,
    actions: [act("toggleButtons", ...weaponKeys, ...gadgetKeys)],
  }),
]);
