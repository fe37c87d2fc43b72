import type { Picture as Painting } from "../paint/Brush.ts";
import { along } from "../paint/maths.ts";
import type { Picture } from "../workshop.ts";
import { SHEET } from "./layers.ts";
import { paintRacer, type View } from "./paintRacer.ts";
import { FULL_TURN, JOINTS, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import type { Layer } from "./Scene.ts";
import { wheelPictures } from "./wheelPictures.ts";

/** One kart unit is four units of the skeleton, which the game draws at a quarter of its size. */
export const UNIT = 4;
/** Stored pixels a kart unit: enough for a screen of twice the size. */
export const DENSITY = 2;

/** The turns in which a kart is painted; between them its parts are moved. */
export const TURNS = [-1.5, -1, -0.7, -0.4, 0, 0.4, 0.7, 1, 1.5] as const;
/** The ways in which a head is painted to look, in radians. */
export const LOOKS = [-1.2, -0.82, -0.42, 0, 0.42, 0.82, 1.2] as const;
/** How many pictures show a wheel rolling on by one groove. */
export const SPINS = 3;

export const nearest = (list: readonly number[], value: number) =>
  list.reduce((best, one, i) => (Math.abs(one - value) < Math.abs((list[best] ?? 0) - value) ? i : best), 0);

/** A painted layer as a picture that hangs on its joint. */
function hung(painting: () => Painting, layer: Layer, yaw: number): Picture {
  const [x, y] = kartRig(yaw).project(JOINTS[layer]);
  const anchor = [(SHEET.originX + x) * UNIT, (SHEET.originY + y) * UNIT] as const;
  return {
    width: SHEET.width * UNIT,
    height: SHEET.height * UNIT,
    anchor,
    density: DENSITY / UNIT,
    paint(context) {
      context.drawImage(painting().canvas, -anchor[0], -anchor[1], SHEET.width * UNIT, SHEET.height * UNIT);
    },
  };
}

/** Calls `make` once, when its result is needed first. */
function once<T>(make: () => T): () => T {
  let made: { readonly value: T } | undefined;
  return () => {
    made ??= { value: make() };
    return made.value;
  };
}

/** All pictures of a racer's layers, by turn, look and wheel. */
export function paintViews(racer: Racer) {
  const paint = <Wanted extends Layer>(view: View, wanted: readonly Wanted[]) =>
    once(() => paintRacer(racer, view, DENSITY, wanted));

  const karts = TURNS.map((turn) => {
    const yaw = turn * FULL_TURN;
    const views = along(SPINS, (spin) => paint({ yaw, headYaw: 0, spin }, ["nose", "rear"]), true);
    const first = views[0] ?? paint({ yaw, headYaw: 0 }, ["nose", "rear"]);
    return {
      nose: hung(() => first().nose, "nose", yaw),
      rear: hung(() => first().rear, "rear", yaw),
      /** What a rolled wheel changes, left and right, for each step after the first. */
      wheels: views.slice(1).map((view) =>
        wheelPictures(
          () => first().rear,
          () => view().rear,
          (painting) => hung(painting, "rear", yaw),
        ),
      ),
    };
  });

  const body = (yaw: number, cheer = false) => {
    const view = paint({ yaw, headYaw: 0, cheer }, ["body"]);
    return hung(() => view().body, "body", yaw);
  };
  const still = paint({ yaw: 0, headYaw: 0 }, ["tail", "neck"]);
  return {
    karts,
    bodies: {
      left: body(-FULL_TURN * 0.8),
      ahead: body(0),
      right: body(FULL_TURN * 0.8),
      cheer: body(0, true),
    },
    heads: LOOKS.map((headYaw) => {
      const view = paint({ yaw: 0, headYaw }, ["head"]);
      return hung(() => view().head, "head", 0);
    }),
    tail: racer.tail && hung(() => still().tail, "tail", 0),
    neck: racer.neck && hung(() => still().neck, "neck", 0),
  };
}
