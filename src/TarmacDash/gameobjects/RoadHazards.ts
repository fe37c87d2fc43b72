import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { Bullet } from "./Bullet.ts";
import { OilSpill } from "./OilSpill.ts";
import { PowerUpData } from "./PowerUpData.ts";
import type { RoadWeapon } from "./RoadWeapon.ts";

/** Settings for a hazard that lies on the road from the start. */
interface DropableSettings {
  /** The key of the item. */
  readonly name: string;
  /** The place across the road: `positionX` in road units, or `offsetX` in half-widths of the road. */
  readonly positionX?: number;
  readonly offsetX?: number;
}

/** Puts a hazard on the road. The owner is null if no kart has dropped it. */
export function addHazard(segment: RoadSegment, owner: Racer | null, x: number, item: PowerUpData): void {
  findFree(OilSpill, item).drop(segment, owner, x, item);
}

export function addDropable(segment: RoadSegment, settings: DropableSettings): void {
  const { name, offsetX = 0, positionX = offsetX * RoadSegment.roadWidth } = settings;
  const item = PowerUpData.items.get(name);
  if (!item) throw new Error(`No item is called "${name}".`);
  addHazard(segment, null, positionX, item);
}

/** Fires a shot. An angle of 90 degrees is straight ahead; a target draws the shot towards itself. */
export function addBullet(
  segment: RoadSegment,
  shooter: Racer,
  item: PowerUpData,
  angle: number,
  target: Racer | null,
): void {
  findFree(Bullet, item).fire(segment, shooter, item, angle, target);
}

/**
 * Makes weapons before the race, because making one during the race takes a moment, and the first one also loads its
 * skeleton.
 */
export function stockWeapons(karts: number): void {
  const item = PowerUpData.items.get("dropable_0");
  if (!item) return;
  for (let kart = 0; kart < karts; kart++)
    race.weapons.push(new OilSpill(item), new OilSpill(item), new Bullet(item));
}

function findFree<T extends RoadWeapon>(type: new (item: PowerUpData) => T, item: PowerUpData): T {
  for (const weapon of race.weapons) if (weapon instanceof type && weapon.shouldRemove()) return weapon;
  const weapon = new type(item);
  race.weapons.push(weapon);
  return weapon;
}
