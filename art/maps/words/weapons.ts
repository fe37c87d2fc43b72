import type {
  markerCreatorSettings,
  sniperMarkerSettings,
} from "../../../src/newgameproject/enemies/sniperMarkerSettings.ts";
import type {
  bulletSpawnerSettings,
  singleSpawnerSettings,
} from "../../../src/newgameproject/spawners/bulletSpawnerSettings.ts";
import { type ObjectSettings, objectKind } from "./beings.ts";
import type { Place, Settings, SettingsOf, Thing } from "./Thing.ts";

export type SpawnerSettings = ObjectSettings<
  SettingsOf<typeof bulletSpawnerSettings> & SettingsOf<typeof singleSpawnerSettings>
>;

/** Fires shots in a pattern; give it a `parent`, and the `parentBone` at whose place it fires. Angles count anticlockwise from the right. */
export const bulletSpawner = objectKind<SpawnerSettings>("bulletSpawner");

/** A gun of the army: who sees its shots can get out of their way. */
export const toyGun = (place: Place, settings: SpawnerSettings): Thing =>
  bulletSpawner(place, { isMerciful: true, ...settings });

/** One barrel of the player's plane. Those of one gun have the same `namespace`. */
export const playerGun = (place: Place, settings: SpawnerSettings): Thing =>
  bulletSpawner(place, { playerBullets: true, parentBone: "bullet", angleRange: 90, ...settings });

/** Hangs spawners on a thing; their places are seen from it. */
export const armed = (owner: Thing, ...guns: readonly Thing[]): Thing => ({
  ...owner,
  companions: guns.map((gun) => ({
    ...gun,
    settings: { ...gun.settings, parent: ({ owner: name }) => name },
  })),
});

/** Nobody shoots for as many seconds as it is told to "activate". */
export const truceCall = objectKind<Settings>("truceCall");

/** A reticle closes in here, and a missile comes down on it, once it is told to "activate". */
export const marker = objectKind<SettingsOf<typeof sniperMarkerSettings>>("sniperMarkerSingle");

/** Marks places around the player from "activate" 1 to "activate" 0. */
export const markers = objectKind<
  SettingsOf<typeof sniperMarkerSettings> & SettingsOf<typeof markerCreatorSettings>
>("sniperMarkerCreator");
