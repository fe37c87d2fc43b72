import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { loadImage } from "../../assets/looseLoading.ts";
import { findReward, type RewardName } from "../../profile/rewardNames.ts";
import type { Information } from "../Information.ts";
import { ItemKind } from "../ItemKind.ts";

/** Rewards have other names than the items of the shop whose pictures they use. */
const pictures: Readonly<Record<RewardName, string>> = {
  HEALTHPACK: "life",
  PREMIUMCURRENCY: "PC",
  REGULARCURRENCY: "RC",
  ADRENALINE: "adrenaline",
  ADRENALINEPACK: "adrenaline",
  AIRSTRIKE: "airstrike",
  CHASERDRONE: "chaserDrone",
  HEAVYDRONE: "heavyDrone",
  MGDRONE: "machineGunDrone",
  MACHINEGUNDRONE: "machineGunDrone",
  ENERGYDRINK: "energyDrink",
  REFILLENERGYBAR: "refillEnergyBar",
  LIVES: "LIVES",
};

export function getPictureName({ id, kind }: Information): string {
  if (kind === ItemKind.DAILY_CASH) return "dailyPack";
  return kind === ItemKind.DAILY_GOLD ? "dailyGold" : id;
}

/** Turns the pictures of launchers, which lie flat. In degrees, anticlockwise. */
export const getPictureTurn = ({ kind }: Information): number =>
  kind === ItemKind.RIFLE || kind === ItemKind.PISTOL ? 24 : 0;

const loaded = new Map<string, Bitmap>();

/** Returns the picture of an item or a reward, loaded once for each menu. */
export function getStoreItemImage(name: string): Bitmap {
  const reward = findReward(name);
  const path = `Images/GUI/storeItemAssets/images/${reward ? pictures[reward] : name}.png`;
  const picture = loaded.get(path) ?? loadImage(path);
  loaded.set(path, picture);
  return picture;
}

function disposeCaches(): void {
  for (const picture of loaded.values()) Bitmap.dispose(picture);
  loaded.clear();
}

registerStatics({ name: "goodPictures", phase: "level", _deallocateStatic: disposeCaches });
