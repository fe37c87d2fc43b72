import { VEHICLES } from "../hangar/planes.ts";
import { along } from "../paint/maths.ts";
import { file } from "../workshop.ts";

// What the garage sells, and how much better it makes a kart. A race brings about 60 coins, a flight 200.

const LEVELS = 5;

/** What an attribute is multiplied with at its highest level. */
const FULL = { speed: 1.04, handling: 1.1, acceleration: 1.5, boost: 1.5 } as const;

const rounded = (value: number, step: number) => Math.round(value / step) * step;

/** The better the vehicle, the dearer its parts. */
const upgradesOf = (price: number) =>
  Object.fromEntries(
    Object.entries(FULL).map(([attribute, full]) => [
      attribute,
      along(LEVELS, (_, level) => ({
        cost: rounded((50 + price / 20) * 1.65 ** level, 5),
        value: 1 + ((full - 1) * (level + 1)) / LEVELS,
      })),
    ]),
  );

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
