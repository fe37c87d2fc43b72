import type {
  bulletSpawnerSettings,
  singleSpawnerSettings,
} from "../../../src/newgameproject/spawners/bulletSpawnerSettings.ts";
import { objectKind } from "./beings.ts";
import type { Place, SettingsOf, Thing } from "./Thing.ts";

type SpawnerSettings = SettingsOf<typeof bulletSpawnerSettings> & SettingsOf<typeof singleSpawnerSettings>;

/** Fires shots in a pattern; give it a `parent`, and the `parentBone` at whose place it fires. Angles count anticlockwise from the right. */
export const bulletSpawner = objectKind<SpawnerSettings>("bulletSpawner");

/** One barrel of the player's plane. Those of one gun have the same `namespace`. */
export const playerGun = (place: Place, settings: Parameters<typeof bulletSpawner>[1]): Thing =>
  bulletSpawner(place, { playerBullets: true, parentBone: "bullet", angleRange: 90, ...settings });

/** Hangs spawners on a thing; their places are seen from it. */
export const armed = (owner: Thing, ...guns: readonly Thing[]): Thing => ({
  ...owner,
  companions: guns.map((gun) => ({
    ...gun,
    settings: { ...gun.settings, parent: ({ owner: name }) => name },
  })),
});
