/*
 * Paints the light behind the opening of a crate; the menu holds nothing but this picture.
 */
import { behind } from "../../hangar/backdrop.ts";
import { halo } from "../../paint/lights.ts";
import { sprite } from "../../paint/picture.ts";
import { rays } from "../../paint/skies.ts";
import { image, menu, texture } from "../mapWorkshop.ts";

const backdrop = texture(
  "light",
  sprite({ width: 1280, height: 720, anchor: [0, 0], finish: null }, (brush) => {
    // The hangar comes first, as later strokes cover earlier ones. Rays and halo share the middle
    // of the picture, 640, 360.
    behind(brush, 0.6);
    rays(brush, 640, 360, 900, 18, "#ffe45a", { strength: 0.3, seed: 4 });
    halo(brush, 640, 360, 560, "#ffe45a", 0.7);
  }),
);

export const openCrate = menu("maps/GUI/openCrate/openCrate", [image(backdrop, [0, 0])]);
