import type { Painting } from "../paint/Brush.ts";
import { once } from "../paint/once.ts";
import type { Picture } from "../workshop.ts";
import { difference, HALVES, halfOf } from "./halves.ts";
import { SHEET } from "./layers.ts";
import { paintRacer, type View } from "./paintRacer.ts";
import { FLYING_PITCH, FULL_TURN, JOINTS, type KartPose, kartRig, SKID_TURN } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import type { Layer } from "./Scene.ts";

/** One kart unit is four units of the skeleton, because the game draws karts at a quarter of their size. */
export const UNIT = 4;

/** The turns for which a kart is painted. Between them, its parts are moved. */
const TURNS = [0, -0.5, 0.5, -0.75, 0.75, -1, 1, -SKID_TURN, SKID_TURN] as const;
/** The directions in which a head is painted to look, in radians. */
const LOOKS = [0, -0.42, 0.42, -0.82, 0.82, -1.2, 1.2] as const;
/** How many pictures show a wheel that rolls on by one groove, and for how many steps of 1/60 s each of them stays. */
const SPINS = 3;
const SPIN_STEPS = 2;

/** The pictures that each slot can show. */
export type Views = Record<string, Record<string, Picture>>;

const nearest = (list: readonly number[], value: number) =>
  list.reduce((best, one) => (Math.abs(one - value) < Math.abs(best - value) ? one : best));

/** Returns the picture that each slot shows in a pose. A name that was not painted shows nothing. */
export function shownIn(pose: KartPose, seconds: number): Record<string, string> {
  const { turn, pitch, look, cheer, sail } = pose;
  const flying = pitch > FLYING_PITCH / 2;
  const kart = flying ? "flying" : `${nearest(TURNS, turn)}`;
  const spin = Math.floor((seconds * 60) / SPIN_STEPS + 0.01) % SPINS;
  return {
    noseLeft: kart,
    noseRight: kart,
    rear: kart,
    wheelFront: `${kart} ${spin}`,
    wheelLeft: `${kart} ${spin}`,
    wheelRight: `${kart} ${spin}`,
    body: cheer ? "cheer" : `${Math.abs(turn) > 0.5 ? Math.sign(turn) : 0}`,
    head: `${nearest(LOOKS, look)}`,
    sail: sail > 0.02 ? "sail" : "",
    tail: "tail",
    neck: "neck",
    ribbon: "ribbon",
    ear1: "ear1",
    ear2: "ear2",
  };
}

/** Returns a painted layer as a picture that hangs on its joint. */
function hung(painting: () => Painting, density: number, layer: Layer, yaw: number, pitch = 0): Picture {
  const [x, y] = kartRig(yaw, pitch).project(JOINTS[layer]);
  const anchor = [(SHEET.originX + x) * UNIT, (SHEET.originY + y) * UNIT] as const;
  const [width, height] = [SHEET.width * UNIT, SHEET.height * UNIT];
  return {
    width,
    height,
    anchor,
    density: density / UNIT,
    paint: (context) => context.drawImage(painting().canvas, -anchor[0], -anchor[1], width, height),
  };
}

/** Paints the layers of a racer in all views, with `density` stored pixels for each kart unit. */
export function paintViews(racer: Racer, density: number): Views {
  const views: Views = {};
  /** Returns a function that adds pictures of a layer in this view. */
  const adding =
    (layer: Layer, yaw = 0, pitch = 0) =>
    (slot: string, part: string, painting: () => Painting) => {
      views[slot] = { ...views[slot], [part]: hung(painting, density, layer, yaw, pitch) };
    };

  const addKart = (part: string, turn: number, flying: boolean) => {
    const [yaw, pitch] = [turn * FULL_TURN, flying ? FLYING_PITCH : 0];
    const [addNose, addRear] = [adding("nose", yaw, pitch), adding("rear", yaw, pitch)];
    const view = (spin: number) =>
      once(() => paintRacer(racer, { yaw, headYaw: 0, spin, flying }, density, ["nose", "rear"]));
    const still = view(0);
    addRear("rear", part, () => still().rear);
    // In a sharp turn, only one side of the nose is visible.
    if (Math.abs(turn) > 0.7) addNose("noseLeft", part, () => still().nose);
    else for (const half of HALVES) addNose(`nose${half}`, part, () => halfOf(still().nose, half));
    // In a skid the wheels are locked.
    if (Math.abs(turn) > 1) return;
    for (let spin = 1; spin < SPINS; spin++) {
      const rolled = view(spin / SPINS);
      const changed = once(() => difference(still().rear, rolled().rear));
      for (const half of HALVES) addRear(`wheel${half}`, `${part} ${spin}`, () => halfOf(changed(), half));
      // In a bend, one front wheel is visible beside the kart.
      const front = () => halfOf(difference(still().nose, rolled().nose), turn < 0 ? "Left" : "Right");
      if (Math.abs(turn) > 0.5) addNose("wheelFront", `${part} ${spin}`, front);
    }
  };
  for (const turn of TURNS) addKart(`${turn}`, turn, false);
  addKart("flying", 0, true);

  const addDriver = (layer: Layer, part: string, view: View) =>
    adding(layer, view.yaw)(
      layer,
      part,
      once(() => paintRacer(racer, view, density, [layer])[layer]),
    );
  const ahead = { yaw: 0, headYaw: 0 };
  for (const side of [0, -1, 1]) addDriver("body", `${side}`, { ...ahead, yaw: side * 0.8 * FULL_TURN });
  addDriver("body", "cheer", { ...ahead, cheer: true });
  for (const headYaw of LOOKS) addDriver("head", `${headYaw}`, { ...ahead, headYaw });
  for (const layer of ["tail", "neck"] as const) if (racer[layer]) addDriver(layer, layer, ahead);
  return views;
}
