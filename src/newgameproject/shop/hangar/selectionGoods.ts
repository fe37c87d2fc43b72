import { Storage } from "../../../platform/files/Storage.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { PlayerProgress } from "../../profile/PlayerProgress.ts";

/** What a row of the plane selection offers. Places count from 0, and one of them is always equipped. */
export interface Goods {
  /** Names of the pictures on the tags, and the slot that shows them. */
  readonly pictures: readonly string[];
  readonly slot: "player" | "booster";
  /** Returns how many the player gets, or null if there is always only one. */
  getCount(place: number): string | null;
  getName(place: number): string;
  /** Returns the name under which the page counts taps and sales. */
  getCountedName(place: number): string;
  /** Says what the player gets for his coins. */
  describe(place: number): string;
  getPrice(place: number): number;
  isOwned(place: number): boolean;
  getEquipped(): number;
  own(place: number): void;
  equip(place: number): void;
}

const PLANE_NAMES = [
  "DUST HOPPER",
  "LOCKHEAD 7X",
  "SUPERFORTRESS",
  "RAMZY X1",
  "STAR PREDATOR",
  "SCAR Z",
  "AIRSHIP 717",
  "PUNK 555",
  "APOLLO RAZER",
  "STARLIGHT 5S",
  "GLADIATOR JET",
  "Phantom Nuke",
  "BigBoy Chopper",
] as const;

const getSkinName = (place: number) => PLANE_NAMES[place] ?? "";

type Flags = readonly { value: boolean }[];

function chooseOnly(flags: Flags, place: number) {
  for (const [index, flag] of flags.entries()) flag.value = index === place;
}

/** Returns the chosen place, or else the first one, which the player always owns. */
const firstOf = (flags: Flags) =>
  Math.max(
    flags.findIndex(({ value }) => value),
    0,
  );

export const planeGoods: Goods = {
  pictures: PLANE_NAMES.map((_, place) => `player0${place + 1}`),
  slot: "player",
  getCount: () => null,
  getName: getSkinName,
  getCountedName: getSkinName,
  describe: () => "A new look!\nAll planes fly the same.",
  getPrice: (place) => PlayerProgress.skinPrices[place] ?? 0,
  isOwned: (place) => PlayerProgress.skinsPurchased[place]?.value ?? false,
  getEquipped() {
    const place = Number(PlayerProfile.currentSkin.slice(1)) - 1;
    return this.isOwned(place) ? place : firstOf(PlayerProgress.skinsEquipped);
  },
  own(place) {
    PlayerProgress.skinsPurchased[place]!.value = true;
  },
  equip(place) {
    chooseOnly(PlayerProgress.skinsEquipped, place);
    PlayerProfile.currentSkin = `P${place + 1}`;
  },
};

/** In the order of the tags: first one of each, then two of each. */
const SUPPLIES = ["Airstrike", "Magnet", "Shield", "Laser", "Drone"] as const;
const DEEDS: Readonly<Record<(typeof SUPPLIES)[number], string>> = {
  Airstrike: "A pelican clears\nthe whole sky.",
  Magnet: "All ¤coins fly to you.",
  Shield: "Nothing can hurt you\nfor a few seconds.",
  Laser: "A beam that reaches to the edge of the sky.",
  Drone: "Two helpers shoot at your side.",
};
const BOOSTER_KINDS = ["airStrike", "magnet", "shield", "laser", "drone"] as const;
const getBoosterKindName = (place: number) => BOOSTER_KINDS[place % BOOSTER_KINDS.length] ?? BOOSTER_KINDS[0];
const getSupply = (place: number) => SUPPLIES[place % SUPPLIES.length] ?? SUPPLIES[0];
const getAmount = (place: number) => (place < SUPPLIES.length ? 1 : 2);

export const boosterGoods: Goods = {
  pictures: [...BOOSTER_KINDS, ...BOOSTER_KINDS],
  slot: "booster",
  getCount: (place) => `x${getAmount(place)}`,
  getName: getSupply,
  getCountedName: getBoosterKindName,
  describe: (place) => DEEDS[getSupply(place)],
  getPrice: (place) => PlayerProgress.boosterPrices[place] ?? 0,
  isOwned: (place) => PlayerProgress.boostersPurchased[place]?.value ?? false,
  getEquipped: () => firstOf(PlayerProgress.boostersEquipped),
  own(place) {
    PlayerProgress.boostersPurchased[place]!.value = true;
  },
  equip(place) {
    chooseOnly(PlayerProgress.boostersEquipped, place);
    Storage.put(`${getSupply(place)}Count`, String(getAmount(place)));
  },
};
