import { bool, float, given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

/** Seconds between which a pause is drawn: "2-5", or "3" for always the same. */
interface Pause {
  readonly least: number;
  readonly most: number;
}

const pause: Shape<Pause> = (value, place) => {
  const [least = 0, most = least] = joined("-", float, 1, 2)(value, place);
  return { least, most };
};

export const drawPause = ({ least, most }: Pause): number => PlatformService.getRandomFloat(least, most);

const names = optional(joined(",", text), []);

/** What a map may set of those who let its waves come, one after the other. */
export const waveManagerSettings = new Settings({
  intervalBetweenTwoWaves: optional(pause, { least: 5, most: 10 }),
  isLoop: optional(bool, false),
  /** Whoever comes again has so many times his last hit points more: 0.2 is a fifth, each time. */
  hpGrowth: optional(float, 0),
  /** In the order of their numbers; otherwise at random. */
  isSequence: optional(bool, true),
  /** After its last wave it waits to be set off again. */
  isActivatedFormWaveSwitch: optional(bool, false),
  /** The number of the first wave, from 1. */
  startWaveAt: optional(integer, 1),
  /** Its waves come only in side missions of these areas; everywhere if it names none. */
  areas: optional(joined(",", integer), [] as readonly number[]),
  /** The same by how hard the missions are: an area's second size is as hard as the next area's first. */
  steps: optional(joined(",", integer), [] as readonly number[]),
  /** The same by the ids of the modes in which the map is flown. */
  modes: optional(joined(",", integer), [] as readonly number[]),
  /** Who is told when all waves are over. */
  belongsTo: optional(text, null),
});

export const waveSettings = new Settings({
  /** Its manager. */
  belongsTo: optional(text, null),
  intervalBetweenTwoObjects: optional(pause, { least: 2, most: 5 }),
  isSequence: optional(bool, true),
  waveNumber: optional(integer, 0),
  /** Seconds until the next wave; -1 leaves it to the manager. */
  delayForNextWave: optional(float, 0),
  /** No more than so many at once. */
  limitSpawnedEnemies: optional(integer, null),
  waitForEnemiesToDie: optional(bool, true),
  /** It doesn't wait for so many of its enemies, unless it has no others. */
  stragglers: optional(integer, 0),
  countAsSurvivalWave: given,
  /** Switches that go on with the end of the wave. */
  waveEndSwitch: names,
});

export const spawnPointSettings = new Settings({
  /** Its managers. */
  belongsTo: names,
  lockX: optional(bool, false),
  lockY: optional(bool, false),
  followCamera: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
});

/** What any object may set that comes with a wave. */
export const waveMemberSettings = new Settings({
  parentWave: optional(text, null),
  /** Any one of these spawn points. */
  spawnlocations: names,
  order_in_wave: optional(integer, 0),
  /** Of both sides. */
  scale: optional(float, null),
  spawnWithParachute: given,
});
