import type {
  spawnPointSettings,
  waveManagerSettings,
  waveSettings,
} from "../../../src/newgameproject/waves/waveSettings.ts";
import { objectKind } from "./beings.ts";
import { type Box, group, type Place, type SettingsOf, type Thing, type Things } from "./Thing.ts";
import { relay, tell, trigger } from "./trigger.ts";

export const waveManager = objectKind<SettingsOf<typeof waveManagerSettings>>("wave_manager");
export const wave = objectKind<SettingsOf<typeof waveSettings>>("wave");
/**
 * A place where members of waves appear. With `followCamera`, it keeps the place on the screen that it has when the
 * level begins.
 */
export const spawnPoint = objectKind<SettingsOf<typeof spawnPointSettings>>("spawnPoint");

/** The seconds since the previous beat, and the things that come then. */
export type Beat = readonly [pause: number, ...members: Things];

export type Attack = readonly Beat[];

interface Round extends SettingsOf<typeof waveManagerSettings> {
  /**
   * The waves in their order. Each one comes when all toys of the last one are beaten, except as many as `stragglers`
   * says.
   */
  readonly waves: readonly Attack[];
  readonly stragglers?: number;
  /** True if the waves don't count for the number of waves that the player has survived. */
  readonly isUncounted?: boolean;
}

interface Siege extends Round {
  /** The waves begin when the player comes into this box. */
  readonly box: Box;
  /** A second round, which begins when the last wave is over. */
  readonly next?: Round;
  /** Triggers that go on when the last wave is over. */
  readonly ending?: readonly Thing[];
}

/** Waves that come into view wherever the screen is by then. Place their members as if the flight had just begun. */
export function siege(place: Place, { box, next, ending = [], ...first }: Siege): Things {
  const touched: Start = (rule) => trigger([0, 0], box, [rule]);
  if (!next) return [group(place, round(first, ending, touched).things)];
  const second = round(next, [], (rule) => relay([0, 0], [rule]));
  return [group(place, round(first, [second.start, ...ending], touched).things, second.things)];
}

/** Makes the trigger that starts a round. */
type Start = (rule: ReturnType<typeof tell>) => Thing;

function round(
  { waves, stragglers = 0, isUncounted = false, ...settings }: Round,
  ending: readonly Thing[],
  startBy: Start,
) {
  const manager = waveManager([0, 0], settings);
  const start = startBy(tell(manager, "activation", 1));
  let number = 0;
  const pauseAfter = (index: number) => {
    const next = waves[index + 1] ?? (settings.isLoop ? waves[0] : null);
    return next?.[0]?.[0] ?? 0;
  };
  const attacks = waves.map((beats, index) =>
    beats.map(([, ...things], beat) => {
      const isLast = beat === beats.length - 1;
      const own = wave([0, 0], {
        belongsTo: manager,
        waveNumber: number++,
        intervalBetweenTwoObjects: "0",
        delayForNextWave: beats[beat + 1]?.[0] ?? pauseAfter(index),
        waitForEnemiesToDie: isLast,
        // The last wave has to be beaten completely, because the player wins with it.
        ...(isLast && (index < waves.length - 1 || ending.length === 0) && { stragglers }),
        ...(isLast && !isUncounted && { countAsSurvivalWave: true }),
        ...(isLast && index === waves.length - 1 && { waveEndSwitch: ending }),
      });
      return [own, [...single(things)].map((member, order) => enrol(member, manager, own, order))];
    }),
  );
  return { start, things: [start, manager, attacks] };
}

const isList = (entry: Things[number]): entry is Things => Array.isArray(entry);

/** Lists the members one by one, because waves know no groups. */
function* single(things: Things, [dx, dy]: Place = [0, 0]): Generator<Thing> {
  for (const entry of things) {
    if (isList(entry)) yield* single(entry, [dx, dy]);
    else if ("shift" in entry) yield* single(entry.things, [dx + entry.shift[0], dy + entry.shift[1]]);
    else {
      const [x, y, depth = 0] = entry.place;
      yield { ...entry, place: [x + dx, y + dy, depth] };
    }
  }
}

function enrol(member: Thing, manager: Thing, own: Thing, order: number): Things {
  const point = spawnPoint(member.place, { belongsTo: manager, followCamera: true });
  const settings = { ...member.settings, parentWave: own, order_in_wave: order, spawnlocations: point };
  return [point, { ...member, settings }];
}
