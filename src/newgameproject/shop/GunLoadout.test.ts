/*
 * Checks which weapons and lives the player takes on a flight, through a small shop that each test
 * fills with made-up items. The tests equip items or write the saved lists directly, then compare
 * what GunLoadout reports with what Storage holds. For a mode that lends weapons, the armory text
 * goes into AssetStore and the mode into LevelInfo before the mode is chosen, because loading
 * looks up both.
 */
import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { gun, openShop, priced } from "./shopFixture.ts";

const SAVED = "savedPrimaryGunList1";
const MELEE = "savedMeleeGunList1";
/** Items that cost nothing belong to the player from the start. */
const OWNED = priced("0,0,0");

beforeEach(() => {
  for (const key of [SAVED, MELEE]) Storage.remove(key);
  openShop({ Rifles: { peas: OWNED, bees: OWNED, sun: priced() }, Melee: { hammer: OWNED } });
  // Lent weapons are static state, so without this they would carry over into the next test.
  GunLoadout.resetLists();
});

test("guns keep their places on the plane, and can swap them", () => {
  GunLoadout.equip("peas", 1);
  // Filling place 1 first pads place 0 with an empty one, which is saved as a space.
  expect(Storage.get(SAVED)).toBe(" ,peas");
  GunLoadout.equip("bees", 0);
  // Here bees is at 0 and peas at 1, so bees moves to 1 instead of being lost.
  GunLoadout.equip("peas", 0);
  expect(GunLoadout.guns).toEqual(["peas", "bees"]);
  GunLoadout.unequip("peas");
  // Removing a gun empties its place without moving the others up.
  expect([GunLoadout.getPrimaryGunName(0), GunLoadout.getPrimaryGunName(1)]).toEqual([null, "bees"]);
});

test("a player who equips a plane flies it, and keeps the weapon at its nose", () => {
  openShop({ Character: { P3: OWNED, max: OWNED }, Melee: { hammer: OWNED } });
  for (const item of ["hammer", "P3", "max"]) GunLoadout.equip(item, 0);
  expect([PlayerProfile.currentSkin, GunLoadout.melee]).toEqual(["P3", "hammer"]);
});

test.each([
  { saved: "peas,knife", guns: ["peas"] },
  { saved: "hammer, P3 ,peas", guns: ["peas"] },
  { saved: "sun,unheard of", guns: [] },
])("of '$saved', the player takes only his own guns along", ({ saved, guns }) => {
  Storage.put(SAVED, saved);
  // The melee entry is a single name, not split at commas, so even the text that begins with
  // hammer matches no item and the knife is used.
  Storage.put(MELEE, saved);
  expect([GunLoadout.guns, GunLoadout.melee]).toEqual([guns, "knife"]);
});

test("a mode lends its weapons, as far as the player can hold them", () => {
  const lending = {
    primaryGun: { peas: 1, sun: 1, jelly: 1 },
    pistolGun: {},
    melee: { pillow: 1 },
    priceMultipliers: {},
    defaultLives: "1",
  };
  AssetStore.put("jsonFiles/armoriesInDifferentModes.json", JSON.stringify({ Saviour: lending }));
  LevelInfo.gameModes.add(new GameMode(GameMode.SAVIOUR));
  GunLoadout.equip("peas", 0);
  GunLoadout.loadArmory(GameMode.SAVIOUR);
  expect(GunLoadout.guns).toEqual(["peas", "sun", "jelly"]);
  GunLoadout.equip("bees", 1);
  // Two own guns leave 3 - 2 = 1 place, which goes to sun as the first lent gun that the player
  // doesn't carry. Jelly drops out.
  expect(GunLoadout.guns).toEqual(["peas", "bees", "sun"]);
  expect(GunLoadout.lentGuns).toEqual(["sun"]);
  expect(GunLoadout.meleeInFlight).toBe("pillow");
  // Lent weapons are never written to the save.
  expect([Storage.get(SAVED), Storage.get(MELEE)]).toEqual(["peas,bees", null]);
  GunLoadout.equip("hammer", 0);
  expect(GunLoadout.meleeInFlight).toBe("hammer");
});

test("a flight begins with a lent gun, unless the player's own is as strong", () => {
  openShop({ Rifles: { peas: { ...gun(2), ...OWNED }, sun: gun(3), bees: { ...gun(3), ...OWNED } } });
  const lending = {
    primaryGun: { sun: 1 },
    pistolGun: {},
    melee: {},
    priceMultipliers: {},
    defaultLives: "1",
  };
  AssetStore.put("jsonFiles/armoriesInDifferentModes.json", JSON.stringify({ Saviour: lending }));
  LevelInfo.gameModes.add(new GameMode(GameMode.SAVIOUR));
  GunLoadout.equip("peas", 0);
  GunLoadout.loadArmory(GameMode.SAVIOUR);
  expect(GunLoadout.guns).toEqual(["sun", "peas"]);
  GunLoadout.equip("bees", 0);
  // Bees takes the place of peas. It only ties with sun, and a lent gun must be strictly stronger
  // to come first.
  expect(GunLoadout.guns).toEqual(["bees", "sun"]);
});

test("lives that a mode lends are used before the player's own, and end with the mode", () => {
  const lending = { primaryGun: {}, pistolGun: {}, melee: {}, priceMultipliers: {}, defaultLives: "3" };
  AssetStore.put("jsonFiles/armoriesInDifferentModes.json", JSON.stringify({ Saviour: lending }));
  LevelInfo.gameModes.add(new GameMode(GameMode.SAVIOUR));
  PlayerProfile.addLives(1);
  LevelInfo.selectGameModeByName("Saviour");
  expect(PlayerProfile.lives).toBe(3);
  PlayerProfile.useLife();
  LevelInfo.selectStoryMode();
  // The used life came from the three lent ones, so the player's own is still there.
  expect([PlayerProfile.lives, Storage.get("storageLives")]).toEqual([1, "1"]);
});
