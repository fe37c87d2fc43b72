/*
 * Describes an armoured plane that has no propellers and flies on two jets. For each side, wings
 * paints the flame, the wing, the jet and the shield, in this order. The hull goes over the wing
 * roots with a visor, the seat and a crest of bristles. Shadows are laid just before the part that
 * casts them, so they fall on what is already there.
 */
import { panda } from "../../../cast/racers/panda.ts";
import { downwards } from "../../../paint/Brush.ts";
import { darker } from "../../../paint/colour.ts";
import { oval, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { flame, shade, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { bands, seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A crest of red bristles, a round shield on each wing, two jets. */
export const gladiator: Plane = {
  number: 11,
  colour: "#c9703a",
  pilot: panda,
  seat: [0, 10],
  gaze: -0.22,
  propellers: [],
  wings(brush, side) {
    // The flame starts at y 44 and the jet ends at 48. Painted first, it has its root hidden and
    // seems to come out of the jet.
    const blaze = onSide(side, "17 44, 22 46, 22 58, 17 70, 12 58, 12 46");
    flame(brush, blaze);
    const wing = onSide(side, "0 -24!, 24 -8, 60 14!, 66 26!, 40 28, 0 30!", 0.4);
    sheet(brush, wing, "#c9703a", { marks: () => bands(brush, side, "#ffd98a", [56, 12]) });
    const jet = onSide(side, "17 4, 25 10, 25 40, 22 48, 12 48, 9 40, 9 10");
    sheet(brush, jet, darker("#c9703a", 0.2), { depth: 6 });
    // Three ovals with one centre and radii of 15, 10.6 and 4, the largest first. They leave a
    // golden ring of 4.4 and a red one of 6.6 around the boss.
    const shield = oval(side * 42, 10, 15, 15);
    shade(brush, shield, 0.4);
    sheet(brush, shield, "#ffce5a", { depth: 5 });
    brush.form(oval(side * 42, 10, 10.6), { fill: "#d92f3f", depth: 4, line: 1 });
    brush.form(oval(side * 42, 10, 4), { fill: "#ffe9a0", depth: 3, line: 1 });
  },
  hull(brush) {
    const hull = evenly("0 -64, 10 -58, 18 -36, 20 -6, 16 26, 9 44, 0 48");
    sheet(brush, hull, "#c9703a", {
      depth: 10,
      marks: () => brush.soft(oval(0, -66, 22, 18), "#ffd98a", 1, 0.3),
    });
    // The crest later covers the middle of this shape up to about 6 from the centre, so a slit
    // stays in view on each side.
    const visor = evenly("0 -46, 9 -48, 13 -42, 9 -38, 3 -38, 2 -28, 0 -27");
    brush.form(visor, { fill: "#3a1d3a", depth: 2, line: 1.2 });
    seat(brush, 0, 13, 16, 16.5, "#7a2f2a");
    const crest = evenly("0 -66, 4 -62, 6.5 -40, 6 -20, 4 -8, 0 -6");
    shade(brush, crest, 0.4);
    brush.form(crest, {
      fill: downwards(crest, "#ff8a7a", "#e0243c"),
      base: "#e0243c",
      depth: 4,
      marks: () => {
        // Gives twelve bristles, from y -62 to -7. The arms reach x 8 while the crest is at most
        // 6.5 wide on each side, so the lines cross it from edge to edge.
        for (let y = -62; y < -6; y += 5)
          brush.line(path(`M-8 ${y + 3}L0 ${y}L8 ${y + 3}`), "#8a1238", 1.1, 0.6);
      },
    });
  },
};

export const skins = planeSkeletons(gladiator);
