/*
 * Describes a biplane, the one plane here that uses all three painters. The lower wing comes from
 * wings, once for each side. The hull lies over it with elevator, engine, rudder and seat, and
 * over then lays the upper wing across both. As over gets no side, it paints the whole span in one
 * go.
 */
import { wimbrel } from "../../../cast/racers/wimbrel.ts";
import { darker } from "../../../paint/colour.ts";
import { word } from "../../../paint/letters.ts";
import { SIDES } from "../../../paint/maths.ts";
import { box, limb, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { BRASS, CREAM, glint, shade, sheet, streak } from "../../tin.ts";
import { HERO, PAINTED } from "../heroName.ts";
import type { Plane } from "../Plane.ts";
import { bandsOnBoth, engine, roundel, seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A biplane with fat round wings: the plane that everybody begins with. */
export const dustHopper: Plane = {
  number: 1,
  colour: "#f5402f",
  pilot: wimbrel,
  seat: [0, -1],
  gaze: 0.8,
  propellers: [{ at: [0, -57], radius: 25, hub: BRASS }],
  wings(brush, side) {
    // The upper wing ends at about y -5 and this one reaches down to 21, so a broad strip stays in
    // view behind it. The darker red sets the two apart, and the word at y 9 sits in the strip
    // that shows.
    const low = onSide(side, "0 -4!, 34 -6, 62 -3, 68 8, 62 19, 34 21, 0 20!");
    sheet(brush, low, darker("#f5402f", 0.16), { depth: 6 });
    word(brush, HERO, side * 43, 9, 18, PAINTED);
  },
  hull(brush) {
    // Painted before the hull, which covers its middle and leaves the two ends.
    const elevator = evenly("0 44, 20 42, 33 47, 34 56, 20 61, 0 60");
    sheet(brush, elevator, "#f5402f", { depth: 6, marks: () => bandsOnBoth(brush, CREAM, [24, 6]) });
    const hull = evenly("0 -56, 15 -52, 19 -38, 19 -8, 15 18, 9 42, 5 58, 0 62");
    sheet(brush, hull, "#f5402f", {
      depth: 10,
      marks: () => brush.soft(path("M-5 -70H5L3 70H-3Z"), CREAM, 1, 0.2),
    });
    engine(brush, 0, -50, 16, 13, BRASS);
    streak(brush, -11, -34, 20);
    brush.form(
      limb([
        [0, 40, 2.4],
        [0, 62, 3.2],
      ]),
      { fill: CREAM, depth: 3, line: 1.3 },
    );
    seat(brush, 0, 10, 16, 17, "#8a4f35");
  },
  over(brush) {
    const wing = evenly("0 -36, 34 -37, 60 -34, 70 -22, 62 -9, 36 -5, 12 -5, 0 -8");
    // The shadow has to fall on the hull and the lower wing, so it comes before the wing that
    // casts it.
    shade(brush, wing, 0.45);
    sheet(brush, wing, "#f5402f", {
      depth: 9,
      marks: () => {
        // The cream panel spans x -27 to 27, and the outer two of the four lines below run along
        // its edges. A change of its width must change them too.
        brush.soft(box(-27, -60, 54, 80, 0), CREAM, 1, 0.2);
        bandsOnBoth(brush, CREAM, [62, 4]);
        for (const x of [-27, -13, 13, 27]) brush.line(path(`M${x} -40V0`), darker("#f5402f", 0.5), 1, 0.4);
      },
    });
    // The roundels span y -31 to -11, which keeps them inside the wing at x 44, where it runs from
    // about -36 to -6.
    for (const side of SIDES) roundel(brush, side * 44, -21, 10);
    glint(brush, -56, -29, 7, 2.6, -0.1);
  },
};

export const skins = planeSkeletons(dustHopper);
