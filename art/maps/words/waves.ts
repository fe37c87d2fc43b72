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
/** Where members of waves appear. One with `followCamera` keeps the place on the screen that it has when the level begins. */
export const spawnPoint = objectKind<SettingsOf<typeof spawnPointSettings>>("spawnPoint");

/** Seconds since the beat before, and who comes then. */
export type Beat = readonly [pause: number, ...members: Things];

export type Attack = readonly Beat[];

interface Round extends SettingsOf<typeof waveManagerSettings> {
  /** Each one comes when nobody is left of the last, or no more than so many `stragglers`. */
  readonly waves: readonly Attack[];
  readonly stragglers?: number;
  /** They come on the side, and nobody counts them. */
  readonly isUncounted?: boolean;
}

interface Siege extends Round {
  /** Whoever comes in here sets it off. */
  readonly box: Box;
  /** Begins when the last wave is over. */
  readonly next?: Round;
  /** Switches that go on then. */
  readonly ending?: readonly Thing[];
}

/**
 * Waves that come into the picture wherever it is by then: their members stand where they would come in if the flight had
 * just begun.
 */
export function siege(place: Place, { box, next, ending = [], ...first }: Siege): Things {
  const touched: Start = (rule) => trigger([0, 0], box, [rule]);
  if (!next) return [group(place, round(first, ending, touched).things)];
  const second = round(next, [], (rule) => relay([0, 0], [rule]));
  return [group(place, round(first, [second.start, ...ending], touched).things, second.things)];
}

/** Makes the trigger that sets a round off. */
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
        // Who beats the last wave has beaten them all.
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

/** Every member by itself: waves know no groups. */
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
