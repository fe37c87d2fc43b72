/*
 * Paints yellow rays and a halo around the same centre, (640, 360), and exports a menu whose only
 * content is that backdrop.
 */
import { image, menu } from "../../maps/mapWorkshop.ts";
import { halo } from "../../paint/lights.ts";
import { rays } from "../../paint/skies.ts";
import { hangarPicture } from "../guiPictures.ts";

const backdrop = hangarPicture("light", 0.6, (brush) => {
  rays(brush, 640, 360, 900, 18, "#ffe45a", { strength: 0.3, seed: 4 });
  halo(brush, 640, 360, 560, "#ffe45a", 0.7);
});

export const openCrate = menu("maps/GUI/openCrate/openCrate", [image(backdrop, [0, 0])]);
