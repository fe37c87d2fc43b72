import type { cinematicSettings } from "../../../src/gamemanager/cinematic/Cinematic.ts";
import { mistake } from "../../../tools/assets/mistake.ts";
import type { Ease } from "../../workshop.ts";
import { skeletonOf } from "./assets.ts";
import type { Tint } from "./scenery.ts";
import { type Box, type Finished, type Place, type SettingsOf, type Thing, thing } from "./Thing.ts";

/** The time in seconds, the value, and how the value is reached. */
type Key<Value> = readonly [time: number, value: Value, ease?: Ease];

/** What an actor does. Places, angles and sizes are changes from those on the map. */
interface Role {
  readonly move?: readonly Key<Place>[];
  /** Degrees, clockwise. */
  readonly turn?: readonly Key<number>[];
  /** Factors. */
  readonly size?: readonly Key<number | readonly [width: number, height: number]>[];
  readonly tint?: readonly (readonly [time: number, tint: Tint, ease?: "linear" | "step"])[];
  /** Animations of its figure. -1 repeats one forever. */
  readonly play?: readonly (readonly [time: number, animation: string, loops?: number])[];
  /** Orders that the actor's class knows, such as "visible" with "true". */
  readonly act?: readonly (readonly [time: number, action: string, ...words: readonly (string | Thing)[]])[];
  readonly sounds?: readonly (readonly [
    time: number,
    file: string,
    options?: { readonly loops?: number; readonly volume?: number },
  ])[];
}

interface Actor {
  readonly actor: Thing;
  readonly role: Role;
}

export const actor = (actor: Thing, role: Role): Actor => ({ actor, role });

type CinematicSettings = Omit<SettingsOf<typeof cinematicSettings>, "activate"> & {
  readonly name?: string;
  /** The scene begins by itself when the camera comes near its box. */
  readonly activate?: true;
};

/** A scene, in which things of the map move, turn, fade and act at set times. */
export const cinematic = (
  place: Place,
  box: Box,
  actors: readonly Actor[],
  settings: CinematicSettings = {},
): Thing =>
  thing(
    {
      type: "CINEMATICNODE",
      kind: "cinematic",
      place,
      box,
      files: { "Snippets/*.json": (finished) => JSON.stringify(writeSnippet(actors, finished)) },
    },
    settings,
  );

const writeSnippet = (actors: readonly Actor[], finished: Finished) => ({
  actors: Object.fromEntries(
    actors.map(({ actor, role }) => [finished.nameOf(actor), writeRole(actor, role, finished)]),
  ),
});

const frame = (seconds: number) => Math.round(seconds * 60);

function writeRole(actor: Thing, role: Role, finished: Finished): object {
  const [x, y, depth] = finished.placeOf(actor);
  const { turn: angle = 0, size = 1 } = actor;
  const [width, height] = typeof size === "number" ? [size, size] : size;
  const { move = [], turn = [], size: sizes = [], tint = [], play = [], act = [], sounds = [] } = role;
  const known = actor.figure && Object.keys(skeletonOf(actor.figure).animations ?? {});
  for (const [, name] of play)
    if (!known?.includes(name))
      mistake(`An actor is to play "${name}", but knows only ${known?.join(", ") ?? "none"}.`);
  return {
    setup: { scale: { x: 1, y: 1 }, rotation: { z: 0 } },
    Location: curves(move, ([dx, dy, deeper = 0]) => [x + dx, y + dy, depth + deeper]),
    ROTATION: curves(turn, (degrees) => [0, 0, -(angle + degrees)]),
    Scale: curves(sizes, (factor) => {
      const [across, down] = typeof factor === "number" ? [factor, factor] : factor;
      return [width * across, height * down, 1];
    }),
    color: tint.map(([time, [red, green, blue, alpha]], index) => ({
      time: frame(time),
      red,
      green,
      blue,
      alpha,
      interpolation: tint[index + 1]?.[2] === "step" ? "STEP" : "LINEAR",
    })),
    gameAction: [
      ...play.map(([time, name, loops = -1]) => ({
        time: frame(time),
        action: `animation|${name}|${loops}|1`,
      })),
      ...act.map(([time, ...words]) => ({
        time: frame(time),
        action: words.map((word) => (typeof word === "string" ? word : finished.nameOf(word))).join("|"),
      })),
    ],
    sound: sounds.map(([time, path, { loops = 1, volume = 1 } = {}]) => ({
      time: frame(time),
      action: "play",
      path,
      name: path,
      loopCount: loops,
      volume,
    })),
  };
}

/** The heights of a curve's two handles, as shares of the way from one value to the next. */
const HANDLES = {
  linear: [1 / 3, 2 / 3],
  in: [0, 1 / 3],
  out: [2 / 3, 1],
  inOut: [0, 1],
  overshoot: [1.2, 1.2],
} as const;

const handlesOf = (ease: Ease = "inOut") =>
  typeof ease === "string" ? HANDLES[ease === "step" ? "linear" : ease] : ([ease[1], ease[3]] as const);

/**
 * Writes the curves as the game reads them. Each value has a handle on either side, which bends the way to the next
 * one.
 */
function curves<Value>(
  keys: readonly Key<Value>[],
  write: (value: Value) => readonly [x: number, y: number, z: number],
): object[] {
  return keys.map(([time, value], index) => {
    const own = write(value);
    const [before, after] = [keys[index - 1], keys[index + 1]];
    const handle = (axis: 0 | 1 | 2) => {
      const bend = (from: number, to: number, share: number) => from + (to - from) * share;
      const left = before
        ? bend(write(before[1])[axis], own[axis], handlesOf(keys[index]?.[2])[1])
        : own[axis];
      const right = after ? bend(own[axis], write(after[1])[axis], handlesOf(after[2])[0]) : own[axis];
      return { handle_left_x: 0, handle_left_y: left, handle_right_x: 0, handle_right_y: right };
    };
    return {
      time: frame(time),
      x: own[0],
      y: own[1],
      z: own[2],
      interpolation: after?.[2] === "step" ? "STEP" : "BEZIER",
      bezier_handles: { 0: handle(0), 1: handle(1), 2: handle(2) },
    };
  });
}
