import { bool, float, given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

/** The shortest and the longest pause in seconds: "2-5", or "3" for one that is always the same. */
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

/** Settings that a map can give to the manager of several waves. */
export const waveManagerSettings = new Settings({
  intervalBetweenTwoWaves: optional(pause, { least: 5, most: 10 }),
  isLoop: optional(bool, false),
  /** How much the hit points of all members grow with each round. 0.2 adds a fifth each time. */
  hpGrowth: optional(float, 0),
  /** Starts the waves in the order of their numbers, otherwise at random. */
  isSequence: optional(bool, true),
  /** After the last wave, the manager waits until a switch activates it again. */
  isActivatedFormWaveSwitch: optional(bool, false),
  /** The number of the first wave, counted from 1. */
  startWaveAt: optional(integer, 1),
  /** The waves come only in side missions of these areas. An empty list allows all. */
  areas: optional(joined(",", integer), [] as readonly number[]),
  /**
   * Does the same for the steps of difficulty. The second size of an area's mission is as hard as the first size in the
   * next area.
   */
  steps: optional(joined(",", integer), [] as readonly number[]),
  /** Does the same for the modes in which the map is played, by their ids. */
  modes: optional(joined(",", integer), [] as readonly number[]),
  /** The entity that is told when all waves are over. */
  belongsTo: optional(text, null),
});

export const waveSettings = new Settings({
  /** The name of the wave's manager. */
  belongsTo: optional(text, null),
  intervalBetweenTwoObjects: optional(pause, { least: 2, most: 5 }),
  isSequence: optional(bool, true),
  waveNumber: optional(integer, 0),
  /** Seconds until the next wave begins. -1 takes the manager's pause. */
  delayForNextWave: optional(float, 0),
  /** How many members of this wave may be on the map at once. */
  limitSpawnedEnemies: optional(integer, null),
  waitForEnemiesToDie: optional(bool, true),
  /** How many enemies may be left when the wave ends. At least one must always be beaten. */
  stragglers: optional(integer, 0),
  countAsSurvivalWave: given,
  /** Names of switches that are switched on when the wave ends. */
  waveEndSwitch: names,
});

export const spawnPointSettings = new Settings({
  /** The names of the wave managers that use this spawn point. */
  belongsTo: names,
  lockX: optional(bool, false),
  lockY: optional(bool, false),
  followCamera: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
});

/** Settings for any object that comes with a wave. */
export const waveMemberSettings = new Settings({
  parentWave: optional(text, null),
  /** Names of spawn points. The member appears at any one of them. */
  spawnlocations: names,
  order_in_wave: optional(integer, 0),
  /** Scales the width and the height. */
  scale: optional(float, null),
  spawnWithParachute: given,
});
