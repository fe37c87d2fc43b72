import { PLAIN_BOOST } from "../../src/TarmacDash/garage/plainBoost.ts";
import { along, lerp } from "../paint/maths.ts";
import { file } from "../workshop.ts";
import { VEHICLES } from "./vehicles.ts";

// What the garage sells, and how much faster upgrades make a kart. Without upgrades, all vehicles drive the same. A
// race earns about 60 coins, a flight 200.

const LEVELS = 5;

/**
 * By how much the highest level of an upgrade multiplies an attribute: for the cheapest vehicle, and for the most
 * expensive. Try changes with
 * npm run tune -- 1 20 40 practised upgraded
 */
const FULL = {
  speed: [1.032, 1.048],
  handling: [1.1, 1.2],
  acceleration: [1.2, 1.35],
  boost: [1.4, 1.5],
} as const;

const DEAREST = Math.max(...VEHICLES.map(({ price }) => price));

function upgradesOf(price: number) {
  const rank = price / DEAREST;
  const cost = (level: number) => Math.round((lerp(50, 120, rank) * 1.6 ** level) / 5) * 5;
  return Object.fromEntries(
    Object.entries(FULL).map(([attribute, [first, dearest]]) => {
      const gain = lerp(first, dearest, rank) - 1;
      const plain = attribute === "boost" ? PLAIN_BOOST : 1;
      const value = (level: number) => Number((plain * (1 + (gain * (level + 1)) / LEVELS)).toFixed(3));
      return [attribute, along(LEVELS, (_, level) => ({ cost: cost(level), value: value(level) }))];
    }),
  );
}

export const vehicleList = file("Configs/BikeInfo.json", () =>
  JSON.stringify({
    bikeInfo: VEHICLES.map(({ id, name, price }) => ({
      iap_id: id,
      name,
      asset_id: id,
      price: `0-${price}`,
    })),
  }),
);

export const upgrades = file("jsonFiles/upgrades.json", () =>
  JSON.stringify(Object.fromEntries(VEHICLES.map(({ id, price }) => [id, upgradesOf(price)]))),
);
