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

/**
 * Fires shots in a pattern. Give it a `parent`, and the `parentBone` from which it fires. Angles are counted
 * anticlockwise from the right.
 */
export const bulletSpawner = objectKind<SpawnerSettings>("bulletSpawner");

/** A gun of the army. It leaves out shots that the player couldn't dodge. */
export const toyGun = (place: Place, settings: SpawnerSettings): Thing =>
  bulletSpawner(place, { isMerciful: true, ...settings });

/** One barrel of the player's plane. The barrels of one gun have the same `namespace`. */
export const playerGun = (place: Place, settings: SpawnerSettings): Thing =>
  bulletSpawner(place, { playerBullets: true, parentBone: "bullet", angleRange: 90, ...settings });

/** Attaches spawners to a thing. Their places are seen from it. */
export const armed = (owner: Thing, ...guns: readonly Thing[]): Thing => ({
  ...owner,
  companions: guns.map((gun) => ({
    ...gun,
    settings: { ...gun.settings, parent: ({ owner: name }) => name },
  })),
});

/** Stops all shots of the army for as many seconds as "activate" says. */
export const truceCall = objectKind<Settings>("truceCall");

/** Once told to "activate", a reticle closes in on this place, and a missile hits it. */
export const marker = objectKind<SettingsOf<typeof sniperMarkerSettings>>("sniperMarkerSingle");

/** Marks places around the player. "activate" starts this with 1 and ends it with 0. */
export const markers = objectKind<
  SettingsOf<typeof sniperMarkerSettings> & SettingsOf<typeof markerCreatorSettings>
>("sniperMarkerCreator");
