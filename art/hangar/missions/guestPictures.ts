/*
 * Paints small groups of toys, barrels, guns and balls of lightning, one picture for each area
 * from the second on. A table entry pairs a drawing function with a place, a size and perhaps a
 * turn, and the small helpers make such functions out of a toy or a weapon, so one loop can ink
 * them all. The position in the outer list decides the area: index 0 becomes `guests2`, so a group
 * put in the middle shifts the later ones to other areas.
 */
import { paintBlueBarrel, paintRedBarrel } from "../../flight/machines/barrels.skeleton.ts";
import { medal } from "../../flight/pickups/PowerUp.skeleton.ts";
import { WEAPONS } from "../../flight/pickups/weapons.ts";
import { drum } from "../../flight/toys/drum.skeleton.ts";
import { jack } from "../../flight/toys/jack.skeleton.ts";
import { kite } from "../../flight/toys/kite.skeleton.ts";
import { mouse } from "../../flight/toys/mouse.skeleton.ts";
import { piggy } from "../../flight/toys/piggy.skeleton.ts";
import { paintToy, type Toy } from "../../flight/toys/Toy.ts";
import { urchin } from "../../flight/toys/urchin.skeleton.ts";
import { worm } from "../../flight/toys/worm.skeleton.ts";
import type { Texture } from "../../maps/words/assets.ts";
import type { Brush } from "../../paint/Brush.ts";
import { along, TURN } from "../../paint/maths.ts";
import { inked } from "../../paint/parts.ts";
import { oval, path } from "../../paint/shapes.ts";
import { guiPicture } from "../guiPictures.ts";

type Draw = (brush: Brush) => void;
type Guest = readonly [draw: Draw, x: number, y: number, size: number, turn?: number];

/**
 * Takes the toy now and the brush later, which gives the table a function that `inked` can call.
 */
const toy =
  (which: Toy): Draw =>
  (brush) =>
    paintToy(brush, which);
/**
 * The name must be a key of WEAPONS, so a misspelt gun in the table doesn't compile.
 */
const gun =
  (name: keyof typeof WEAPONS): Draw =>
  (brush) =>
    medal(brush, WEAPONS[name]);

const ballLightning: Draw = (brush) => {
  // The sparks start at 20 from the middle and the ball painted after them has a radius of 25, so
  // it covers their inner ends.
  for (const turn of along(7, (t) => t * TURN, true))
    brush.at(0, 0, turn, 1, () => brush.line(path("M20 0L31 -7L35 5L48 -2"), "#ffffff", 4));
  brush.soft(oval(0, 0, 25), { radial: [-5, -6, 3, 0, 0, 25], stops: ["#ffffff", "#b8f2ff", "#3aa8ff"] });
};

/** The guests of each area from the second on. The first area shows the story in their place. */
const guests: readonly (readonly Guest[])[] = [
  [
    [toy(kite), -58, 22, 0.72, -0.3],
    [toy(kite), 58, 22, 0.72, 0.3],
    [toy(kite), 0, -14, 0.9],
  ],
  [
    [toy(urchin), -60, 26, 0.72],
    [toy(urchin), 56, 30, 0.62],
    [toy(urchin), 6, -18, 0.95],
  ],
  [
    [paintBlueBarrel, -38, 12, 1.15, -0.16],
    [paintRedBarrel, 40, 12, 1.15, 0.14],
  ],
  [
    [gun("fan"), -62, 26, 0.95],
    [gun("rockets"), 62, 26, 0.95],
    [gun("thunder"), 0, -16, 1.3],
  ],
  [
    [ballLightning, -54, 24, 0.8],
    [ballLightning, 42, -8, 1.2],
  ],
  [
    [toy(mouse), -62, 12, 0.78, 0.2],
    [toy(mouse), 62, 12, 0.78, -0.2],
    [toy(mouse), 0, 4, 0.98],
  ],
  [
    [toy(worm), -46, 4, 0.86, 0.12],
    [toy(worm), 46, 4, 0.86, -0.12],
  ],
  [
    [toy(drum), -62, -14, 0.66],
    [toy(drum), 62, -14, 0.66],
    [toy(piggy), 0, 26, 0.86],
  ],
  [
    [toy(kite), -66, -28, 0.56, -0.3],
    [toy(worm), 66, -16, 0.56],
    [toy(mouse), -62, 42, 0.6],
    [toy(drum), 58, 48, 0.5],
    [toy(jack), 0, 4, 0.84],
  ],
];

/** Pictures of the extra toys that appear in the missions of each area after the first. */
export const guestPictures: readonly Texture[] = guests.map((crowd, index) =>
  guiPicture(`guests${index + 2}`, 224, 186, (brush) => {
    // Guests without a turn get 0. Later guests are painted over earlier ones, so the last of a
    // group stands in front.
    for (const [draw, x, y, size, turn = 0] of crowd)
      inked(brush, x, y, size, draw, { reach: 110, turn, shadow: 0.35 });
  }),
);
