/*
 * Draws a fishing boat and a small harbour light, and registers both as floating decorations with
 * a few colour looks. Heights are negative, counted up from the water at about zero. Parts are
 * painted from back to front, so the order of the calls decides what hides what. A look that
 * leaves a colour out gets the default of the drawing function.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { halo, lamp } from "../../paint/lights.ts";
import { box, curve, limb, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { LIT } from "./lights.ts";

interface BoatLook {
  readonly hull?: string;
  readonly cabin?: string;
}

function fishingBoat(brush: Brush, { hull = "#2f7fd8", cabin = "#fff3dc" }: BoatLook): void {
  const rope = (shape: string) => brush.line(path(shape), "#5a4a7a", 2.6);
  brush.form(
    limb([
      [-20, -60, 5],
      [-20, -330, 4],
    ]),
    { fill: "#b97f52", depth: 4 },
  );
  brush.form(
    limb([
      [-18, -280, 3.4],
      [104, -224, 3],
    ]),
    { fill: "#b97f52", depth: 3 },
  );
  rope("M-20 -326L-168 -92M-20 -326L172 -100M104 -224L120 -90");
  brush.form(path("M-20 -330L28 -318L-20 -304Z"), { fill: "#ffc23d", depth: 3 });
  // The cabin reaches down to -66, while the hull's rim is near -76 at the middle. The hull is
  // painted later and hides the cabin's lower edge, along with the foot of the mast at -60.
  brush.form(box(-92, -162, 106, 96, 8), { fill: cabin, depth: 12 });
  brush.form(box(-104, -174, 130, 18, 7), { fill: hull, depth: 6 });
  for (const x of [-80, -30]) {
    const window = box(x, -144, 34, 32, 5);
    brush.form(window, { fill: LIT, lineColour: darker(hull, 0.4), line: 3, depth: 4 });
    brush.shine(() => {
      brush.soft(window, downwards(window, "#fff9d0", LIT));
      halo(brush, x + 17, -128, 56, LIT, 0.55);
    });
  }
  const body = curve([
    [-186, -104, 1],
    [-120, -82],
    [0, -76],
    [110, -84],
    [192, -120, 1],
    [164, -50],
    [120, 0, 1],
    [-130, 0, 1],
    [-164, -44],
  ]);
  brush.form(body, {
    fill: downwards(body, lighter(hull, 0.25), hull, darker(hull, 0.4)),
    base: hull,
    depth: 22,
    // The stripes run from about -200 to 200, wider than the hull's -186 to 192, so they count on
    // marks being kept inside the outline.
    marks: () => {
      brush.line(path("M-190 -96Q0 -52 196 -112"), "#fff3dc", 9);
      brush.soft(box(-200, -22, 400, 42, 0), "#c23a4a");
    },
  });
  for (const x of [-110, -50, 20, 80]) {
    brush.form(oval(x, -50, 14), { fill: "#ff8a3a", depth: 5 });
    brush.form(oval(x, -50, 6), { fill: darker(hull, 0.3), line: 1.2, depth: 2 });
  }
  lamp(brush, -20, -340, 7, "#ffd46a", 5);
  lamp(brush, 186, -132, 6, "#ff7a5a", 4);
}

export const fishingBoats = decoration("fishingBoat", fishingBoat, {
  room: [200, 380, 214],

  side: "left",
  isAfloat: true,
  size: 1.4,
  detail: 1.5,
  looks: {
    blue: {},
    red: { hull: "#e8452f", cabin: "#ffe9c4" },
    green: { hull: "#3fa86a", cabin: "#ffffff" },
  },
});

/** A light that marks the way into the harbour. */
function beacon(brush: Brush, { light = "#ff6a5a" }): void {
  for (const side of [-1, 1])
    brush.form(
      limb([
        [side * 24, -30, 3.4],
        [side * 9, -120, 3],
      ]),
      { fill: "#8a83b2", depth: 3 },
    );
  brush.line(path("M-20 -56L16 -82M20 -56L-16 -82"), "#8a83b2", 3.4);
  const float = curve(
    [
      [-46, -6, 1],
      [-40, -34],
      [40, -34],
      [46, -6, 1],
    ],
    true,
    0.5,
  );
  // The float is painted after the legs, so its top at -34 covers their feet at -30. The lamp,
  // centred at -130 with a radius of 12, covers their tips at -120 in the same way.
  brush.form(float, { fill: light, depth: 12, marks: () => brush.soft(box(-50, -26, 100, 9, 0), "#fff3dc") });
  lamp(brush, 0, -130, 12, light, 4);
}

export const beacons = decoration("beacon", beacon, {
  room: [54, 182, 54],
  side: "left",
  isAfloat: true,
  looks: { red: {}, green: { light: "#5fe08a" } },
});
