import type { Picture as Painting } from "../paint/Brush.ts";
import { along, item, type Point, rad } from "../paint/maths.ts";
import { once } from "../paint/once.ts";
import type { Picture } from "../workshop.ts";
import { difference, HALVES, halfOf } from "./halves.ts";
import { SHEET } from "./layers.ts";
import { paintRacer, paintSpinning, type View } from "./paintRacer.ts";
import { FLYING_PITCH, FULL_TURN, JOINTS, type KartPose, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import type { Layer } from "./Scene.ts";

/** One kart unit is four units of the skeleton, which the game draws at a quarter of its size. */
export const UNIT = 4;

/** The turns in which a kart is painted; between them its parts are moved. */
const TURNS = [0, -0.4, 0.4, -0.7, 0.7, -1, 1] as const;
/** The sides, in degrees, from which a spinning kart is painted whole. It is too quick for fine pictures. */
const SPINNING = [45, 90, 135, 180, 225, 270, 315] as const;
const SPINNING_DENSITY = 0.55;
/** The ways in which a head is painted to look, in radians. */
const LOOKS = [0, -0.42, 0.42, -0.82, 0.82, -1.2, 1.2] as const;
/** How many pictures show a wheel rolling on by one groove, and for how many steps of 1/60 s each stays. */
const SPINS = 3;
const SPIN_STEPS = 2;

/** The pictures that each slot can show. */
export type Views = Record<string, Record<string, Picture>>;

const nearest = (list: readonly number[], value: number) =>
  list.reduce((best, one) => (Math.abs(one - value) < Math.abs(best - value) ? one : best));

/** What each slot shows in a pose; a part that was not painted means nothing. */
export function shownIn(pose: KartPose, seconds: number): Record<string, string> {
  const { turn, pitch, look, cheer, sail } = pose;
  const side = nearest([0, ...SPINNING, 360], ((pose.spin % 360) + 360) % 360);
  if (side % 360 !== 0) return { spinning: `${side}` };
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

/** A painting of the whole sheet as a picture; `at` is the place of it that sits on the bone. */
function placed(painting: () => Painting, density: number, [x, y]: Point): Picture {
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

/** A painted layer as a picture that hangs on its joint. */
function hung(painting: () => Painting, density: number, layer: Layer, yaw: number, pitch = 0): Picture {
  const [x, y] = kartRig(yaw, pitch).project(JOINTS[layer]);
  return placed(painting, density, [x, y]);
}

/** Paints a racer's layers in all views, with so many stored pixels a kart unit. */
export function paintViews(racer: Racer, density: number): Views {
  const views: Views = {};
  const add = (slot: string, part: string, picture: Picture) => {
    views[slot] = { ...views[slot], [part]: picture };
  };
  const paint = <Wanted extends Layer>(view: View, wanted: readonly Wanted[]) =>
    once(() => paintRacer(racer, view, density, wanted));

  const addKart = (part: string, turn: number, flying: boolean) => {
    const yaw = turn * FULL_TURN;
    const pitch = flying ? FLYING_PITCH : 0;
    const rolling = along(SPINS, (spin) => paint({ yaw, headYaw: 0, spin, flying }, ["nose", "rear"]), true);
    const still = item(rolling, 0);
    const hang = (layer: Layer, painting: () => Painting) => hung(painting, density, layer, yaw, pitch);
    add(
      "rear",
      part,
      hang("rear", () => still().rear),
    );
    for (const [half, nose, wheel] of [
      [HALVES[0], "noseLeft", "wheelLeft"],
      [HALVES[1], "noseRight", "wheelRight"],
    ] as const) {
      // Turned far, only one side of the nose shows.
      const whole = Math.abs(turn) > 0.8;
      if (!whole)
        add(
          nose,
          part,
          hang("nose", () => halfOf(still().nose, half)),
        );
      else if (half === "left")
        add(
          nose,
          part,
          hang("nose", () => still().nose),
        );
      rolling.slice(1).forEach((rolled, i) => {
        const changed = once(() => difference(still().rear, rolled().rear));
        add(
          wheel,
          `${part} ${i + 1}`,
          hang("rear", () => halfOf(changed(), half)),
        );
      });
    }
    // In a bend one front wheel comes out from behind the kart.
    if (Math.abs(turn) > 0.5)
      rolling.slice(1).forEach((rolled, i) => {
        const changed = () => halfOf(difference(still().nose, rolled().nose), turn < 0 ? "left" : "right");
        add("wheelFront", `${part} ${i + 1}`, hang("nose", changed));
      });
  };
  for (const turn of TURNS) addKart(`${turn}`, turn, false);
  addKart("flying", 0, true);

  for (const side of SPINNING) {
    const painting = once(() => paintSpinning(racer, rad(side), density * SPINNING_DENSITY));
    add("spinning", `${side}`, placed(painting, density * SPINNING_DENSITY, [0, 0]));
  }

  const addBody = (part: string, yaw: number, cheer: boolean) => {
    const view = paint({ yaw, headYaw: 0, cheer }, ["body"]);
    add(
      "body",
      part,
      hung(() => view().body, density, "body", yaw),
    );
  };
  for (const side of [0, -1, 1]) addBody(`${side}`, side * 0.8 * FULL_TURN, false);
  addBody("cheer", 0, true);

  for (const headYaw of LOOKS) {
    const view = paint({ yaw: 0, headYaw }, ["head"]);
    add(
      "head",
      `${headYaw}`,
      hung(() => view().head, density, "head", 0),
    );
  }
  const still = paint({ yaw: 0, headYaw: 0 }, ["tail", "neck"]);
  if (racer.tail)
    add(
      "tail",
      "tail",
      hung(() => still().tail, density, "tail", 0),
    );
  if (racer.neck)
    add(
      "neck",
      "neck",
      hung(() => still().neck, density, "neck", 0),
    );
  return views;
}
