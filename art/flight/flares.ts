import { along, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval, star } from "../paint/shapes.ts";
import type { Bone, Slot } from "../workshop.ts";

const flare = sprite({ width: 30, height: 30, density: 1, finish: null }, (brush) => {
  brush.soft(oval(0, 0, 12), "#bff4ff", 0.6, 2);
  brush.soft(star(0, 0, 13, 3, 4), "#ffffff");
});

/** A slot whose picture the game shows and hides. */
export const switched = (name: string, bone = name): Slot => ({
  name,
  bone,
  parts: { flare: { picture: flare } },
  show: null,
  setByCode: true,
});

const NAMES = Array.from({ length: 14 }, (_, i) => `Flare${10 + i}`);

/** Lights all around a machine. The game switches them on while a shot is being charged. */
export function flares(on: string, radiusX: number, radiusY: number) {
  const bones = along(
    NAMES.length,
    (t, i): [string, Bone] => [
      NAMES[i] ?? "",
      { on, x: Math.sin(t * TURN) * radiusX, y: -Math.cos(t * TURN) * radiusY },
    ],
    true,
  );
  return { names: NAMES, bones: Object.fromEntries(bones), slots: NAMES.map((name) => switched(name)) };
}
