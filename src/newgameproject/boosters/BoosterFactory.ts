/*
 * Keeps one set of booster objects per name for the length of a level and starts them on demand.
 * prepare() fills the cache, and both isHelping() and createBooster() go through it, so either
 * also works for a name that wasn't prepared. Whether a booster runs is read from the map's
 * entities, not from a flag kept here.
 */
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { AdrenalineRush } from "./AdrenalineRush.ts";
import { AirStrikePlane } from "./AirStrikePlane.ts";
import { AirstrikeBooster } from "./AirstrikeBooster.ts";
import { MagnetBooster, ShieldBooster } from "./auras.ts";
import type { BoosterParent } from "./BoosterParent.ts";
import { DroneBooster } from "./DroneBooster.ts";
import { LaserBooster } from "./LaserBooster.ts";

const makers = {
  airstrike: () => [new AirstrikeBooster()],
  magnet: () => [new MagnetBooster()],
  // The right drone comes first, so it is the one that createBooster() returns for the time
  // display.
  drone: () => [new DroneBooster("right"), new DroneBooster("left")],
  laser: () => [new LaserBooster()],
  shield: () => [new ShieldBooster()],
  pelican: () => [new AirStrikePlane()],
  adrenaline: () => [new AdrenalineRush()],
} as const satisfies Record<string, () => BoosterParent[]>;

export type BoosterName = keyof typeof makers;

const made = new Map<BoosterName, readonly BoosterParent[]>();

export const BoosterFactory = {
  /** Makes a booster while the level loads, so that the game doesn't stutter when the player starts it. */
  prepare(name: BoosterName): readonly BoosterParent[] {
    const boosters = made.get(name) ?? makers[name]();
    made.set(name, boosters);
    return boosters;
  },

  isHelping(name: BoosterName): boolean {
    return BoosterFactory.prepare(name).some((booster) => PolygonMap.currentMap?.entities.has(booster));
  },

  /** Starts a booster. The first object that it returns tells how much time is left. */
  createBooster(name: BoosterName): BoosterParent | null {
    const boosters = BoosterFactory.prepare(name);
    for (const booster of boosters) {
      // A reused booster still carries the remove flag of its last run. begin() clears it before
      // the map gets the object.
      booster.begin();
      PolygonMap.currentMap?.addEntity(booster);
    }
    return boosters[0] ?? null;
  },

  _deallocateStatic(): void {
    for (const boosters of made.values()) for (const booster of boosters) booster._deallocateClass();
    // Without this, prepare() would hand out deallocated boosters in the next level.
    made.clear();
  },
};

registerStatics({
  name: "BoosterFactory",
  phase: "level",
  _deallocateStatic: BoosterFactory._deallocateStatic,
});
