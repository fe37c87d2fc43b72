/*
 * Paints a cream plane with a sun for a hull, and builds its figures for land, high air and water.
 * The wings are painted before the hull, so the sun lies over the place where they meet.
 */
import { penguin } from "../../../cast/racers/penguin.ts";
import { downwards } from "../../../paint/Brush.ts";
import { oval, path, star } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { flame, shade, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A sun with one long sickle of a wing. */
export const sunRazer: Plane = {
  number: 9,
  colour: "#fff0cf",
  pilot: penguin,
  seat: [0, 0],
  gaze: -0.2,
  propellers: [],
  wings(brush, side) {
    const wing = onSide(side, "0 -46!, 26 -42, 50 -24, 66 6, 71 40!, 54 22, 34 12, 14 14, 0 20!");
    sheet(brush, wing, "#fff0cf", {
      depth: 9,
      marks: () => {
        // The stripe follows a line ahead of the front edge: at the root it is centred on y -52
        // and 16 wide, so it reaches back to y -44, just 2 units past the edge at -46.
        brush.line(onSide(side, "0 -52!, 26 -48, 52 -28, 70 6, 76 48!"), "#ffab17", 16, 1, 0.2);
        // Each rib leans inwards towards the back. For t = 0.34 on the right it runs from (20.4,
        // -25.16) to (17.68, 30).
        for (const t of [0.34, 0.56, 0.78])
          brush.line(path(`M${side * 60 * t} ${-34 + t * 26}L${side * (52 * t)} 30`), "#d9a05a", 1.2, 0.6);
      },
    });
    const blaze = onSide(side, "18 12, 24 14, 25 26, 21 40, 17 26, 14 16");
    flame(brush, blaze);
  },
  hull(brush) {
    const rays = star(0, 0, 33, 22.5, 12, 0.13);
    shade(brush, rays, 0.35);
    brush.form(rays, {
      fill: { radial: [-8, -10, 2, 0, 0, 33], stops: ["#fff3a0", "#ffd02e", "#ff8a1f"] },
      base: "#ffc21f",
      depth: 5,
    });
    // The radius of 22 stays just inside the 22.5 at which the rays begin, so they stay visible
    // all round.
    brush.form(oval(0, 0, 22), { fill: "#ff8a1f", depth: 5, line: 1.3 });
    const nose = evenly("0 -58, 6 -50, 8 -34, 0 -28");
    brush.form(nose, { fill: downwards(nose, "#ff7a5a", "#f5402f"), base: "#f5402f", depth: 4 });
    brush.form(oval(0, 2, 17.5, 17.5), { fill: "#3a2a62", depth: 4, line: 1 });
  },
};

export const skins = planeSkeletons(sunRazer);
