import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AirstrikeBooster } from "./AirstrikeBooster.ts";
import { MagnetBooster, ShieldBooster } from "./auras.ts";
import type { BoosterParent } from "./BoosterParent.ts";
import { DroneBooster } from "./DroneBooster.ts";
import { LaserBooster } from "./LaserBooster.ts";

const makers = {
  airstrike: () => [new AirstrikeBooster()],
  magnet: () => [new MagnetBooster()],
  drone: () => [new DroneBooster("right"), new DroneBooster("left")],
  laser: () => [new LaserBooster()],
  shield: () => [new ShieldBooster()],
} as const satisfies Record<string, () => BoosterParent[]>;

export type BoosterName = keyof typeof makers;

export const BoosterFactory = {
  /** Helps the player from now on. The answer tells how long it still does. */
  createBooster(name: BoosterName): BoosterParent | null {
    const boosters = makers[name]();
    for (const booster of boosters) PolygonMap.currentMap?.addEntity(booster);
    return boosters[0] ?? null;
  },
};
