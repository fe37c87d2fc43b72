import type {
  spawnPointSettings,
  waveManagerSettings,
  waveSettings,
} from "../../../src/newgameproject/waves/waveSettings.ts";
import { objectKind } from "./beings.ts";
import { type Box, group, type Place, type SettingsOf, type Thing, type Things } from "./Thing.ts";
import { tell, trigger } from "./trigger.ts";

export const waveManager = objectKind<SettingsOf<typeof waveManagerSettings>>("wave_manager");
export const wave = objectKind<SettingsOf<typeof waveSettings>>("wave");
/** Where members of waves appear. One with `followCamera` keeps the place on the screen that it has when the level begins. */
export const spawnPoint = objectKind<SettingsOf<typeof spawnPointSettings>>("spawnPoint");

interface Raid extends SettingsOf<typeof waveManagerSettings> {
  /** Whoever comes in here sets it off. */
  readonly box: Box;
  readonly waves: readonly (SettingsOf<typeof waveSettings> & {
    /** In the order in which they come, each at its place. */
    readonly members: readonly Thing[];
  })[];
}

/** Waves that come when the player reaches a place. The next one begins when all members of the last are gone. */
export function raid(place: Place, { box, waves, ...settings }: Raid): Things {
  const manager = waveManager([0, 0], settings);
  const attack = waves.map(({ members, ...rules }, number) => {
    const own = wave([0, 0], { belongsTo: manager, waveNumber: number, ...rules });
    return [own, members.map((member, order) => enrol(member, manager, own, order))];
  });
  return [group(place, trigger([0, 0], box, [tell(manager, "activation", 1)]), manager, attack)];
}

function enrol(member: Thing, manager: Thing, own: Thing, order: number): Things {
  const point = spawnPoint(member.place, { belongsTo: manager });
  const settings = { ...member.settings, parentWave: own, order_in_wave: order, spawnlocations: point };
  return [point, { ...member, settings }];
}
