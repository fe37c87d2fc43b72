/*
 * Paints things for a beach scene, from balloon, parasol and hut to boat and island. Near things
 * are solid forms with details in their `marks`, while the boat and the island use only soft
 * fills, so that they look far away. Parts that hide others are painted later, which makes the
 * order of the calls matter. The hut is the one composite: it projects points of a turned 3D rig
 * onto the picture to place its parts, and borrows the surfboard.
 */
import { type Brush, downwards } from "./Brush.ts";
import { darker, lighter } from "./colour.ts";
import { awning, house } from "./houses.ts";
import { stone } from "./materials.ts";
import { along, clamp, item, type Point, rad } from "./maths.ts";
import { blade } from "./plants.ts";
import { Rig } from "./Rig.ts";
import { box, curve, limb, oval, path, polygon } from "./shapes.ts";

// Things on a beach, in the water and in the air. (0, 0) is where each touches the ground.

/** A hot-air balloon, 250 units high. (0, 0) is the foot of its basket. */
export function balloon(brush: Brush, colours = ["#ff5a3c", "#ffd23f", "#ffffff", "#1fb6c9"]): void {
  const gores = 9;
  // Returns one seam from the crown to the mouth; `across` runs from -1 at the left edge to 1 at
  // the right. The sine crowds the seams towards the edges as on a globe: of nine gores, the
  // middle one is about 30 units wide and the outermost about 5.
  const seam = (across: number) =>
    along(25, (t, i): Point => {
      // The envelope is widest about 0.38 of the way down and tapers further below 0.6. The last
      // points keep at least 14, so the mouth stays open and does not shrink to a point.
      const belly = 86 * Math.sin(Math.PI * clamp(t) ** 0.72) ** 0.8 * (t > 0.6 ? 1 - (t - 0.6) * 0.25 : 1);
      return [Math.sin((across * Math.PI) / 2) * Math.max(belly, i > 20 ? 14 : 0), 190 * t - 230];
    });
  // Goes down one seam and back up the other, so the polygon does not cross itself. From -1 to 1
  // it is the whole envelope.
  const gore = (from: number, to: number) => polygon([...seam(from), ...seam(to).reverse()]);
  // The ropes come first: the envelope and the basket each cover 2 units of their ends.
  for (const side of [-1, 1]) brush.line(path(`M${side * 11} -42L${side * 10} -16`), "#6b4a3a", 2.4);
  brush.form(gore(-1, 1), {
    fill: item(colours, 0),
    depth: 34,
    marks: () => {
      for (let i = 0; i < gores; i++)
        brush.soft(gore((i / gores) * 2 - 1, ((i + 1) / gores) * 2 - 1), item(colours, i));
      // Only the inner seams get a line, since the first and last are the outline.
      for (let i = 1; i < gores; i++)
        brush.line(polygon(seam((i / gores) * 2 - 1), false), darker(item(colours, 0), 0.5), 1.4, 0.35);
    },
    gloss: () => brush.soft(oval(-34, -176, 12, 26, 0.35), "#ffffff", 0.55, 5),
  });
  brush.form(box(-14, -18, 28, 20, 5), {
    fill: "#c98746",
    depth: 6,
    marks: () => brush.line(path("M-16 -9H16M-16 -3H16"), "#7c4a2a", 1.6, 0.7),
  });
}

/** Striped parasol over a towel. */
export function parasol(brush: Brush, colours = ["#ff4f5e", "#fff6e0"], towel = "#3fc1d8"): void {
  brush.form(path("M-92 4Q-60 -14 -18 -10L34 -8Q60 -6 74 6Q30 14 -30 13Q-72 12 -92 4Z"), {
    fill: towel,
    depth: 4,
    marks: () => {
      for (const x of [-60, -20, 20]) brush.line(path(`M${x} -16L${x - 14} 16`), "#fff6e0", 8, 0.95);
    },
  });
  const pole = limb([
    [0, 0, 3.4],
    [10, -60, 3.2],
    [22, -128, 3],
  ]);
  brush.form(pole, { fill: "#f3e6d0", depth: 4 });
  // The canopy has its own tilted axes near the top of the pole. It is painted after the pole and
  // hides its tip.
  brush.at(22, -126, 0.17, 1, () => {
    // Seven scallops of 28 units run from x = 98 back to -98, where the outline began. A change of
    // their number or width must keep that sum of 196.
    const hem = along(7, (_, i) => `Q${84 - i * 28} 12 ${70 - i * 28} 22`).join("");
    brush.form(path(`M-98 22C-92 -36 -46 -62 0 -64C46 -62 92 -36 98 22${hem}Z`), {
      fill: item(colours, 0),
      depth: 22,
      marks: () => {
        for (let i = 0; i < 7; i++) {
          // The panels share the corners of the scallops: the first spans -98 to -70. As seven is
          // odd, both outer panels get the first colour.
          const [from, to] = [i * 28 - 98, i * 28 - 70];
          const panel = path(`M0 -66Q${from * 0.8} -50 ${from} 26L${to} 26Q${to * 0.8} -50 0 -66Z`);
          brush.soft(panel, item(colours, i % 2));
        }
      },
    });
    brush.form(oval(0, -66, 5), { fill: "#ffd23f", depth: 3 });
  });
}

/** Three boulders in the grass. */
export function boulders(brush: Brush): void {
  const rock = (outline: readonly Point[], lit: readonly Point[], shaded: readonly Point[]) =>
    stone(brush, outline, "#9b93b8", { lit, shaded });
  rock(
    [
      [-6, 0],
      [-2, -52],
      [14, -84],
      [36, -80],
      [54, -46],
      [60, 0],
    ],
    [
      [2, -54],
      [16, -80],
      [32, -76],
      [18, -44],
    ],
    [
      [34, -78],
      [54, -44],
      [60, 2],
      [36, 2],
      [30, -40],
    ],
  );
  // This smaller rock overlaps the first between x = -6 and 6 and lies in front because it is
  // painted later.
  rock(
    [
      [-70, 0],
      [-64, -34],
      [-42, -56],
      [-14, -50],
      [4, -20],
      [6, 0],
    ],
    [
      [-60, -34],
      [-42, -52],
      [-20, -48],
      [-36, -26],
    ],
    [
      [-16, -48],
      [4, -18],
      [6, 2],
      [-18, 2],
      [-24, -22],
    ],
  );
  // Blades hide the line where the rocks meet the ground, and lean outwards on both sides.
  for (const [x, height] of [
    [-60, 15],
    [-50, 22],
    [2, 13],
    [52, 18],
    [60, 12],
  ] as const)
    blade(brush, x, height, x * 0.06, "#5cc04a", 5);
}

/** A beach hut on stilts with a thatched roof, a counter below an awning, and a surfboard. */
export function beachHut(brush: Brush, { yaw = 0.5, wall = "#ff8f6b", door = "#2aa7b8" } = {}): void {
  // The stilts need a rig before the house returns its own. Both get the same `yaw`, and the pivot
  // lies midway between the stilts' depths of 10 and 160.
  const stilts = new Rig({ yaw, pivot: [0, 0, 85] });
  // The rear pair comes first. The stilts end at a height of 26, above the house's base of 22, so
  // no gap shows.
  for (const [x, z] of [
    [-84, 160],
    [84, 160],
    [-84, 10],
    [84, 10],
  ] as const)
    brush.form(stilts.body([x, -2, z, 6], [x, 26, z, 6]), { fill: "#a5694a", depth: 5 });
  const rig = house(brush, {
    yaw,
    wall,
    base: 22,
    roof: "#f0b04c",
    trim: "#f7cf7a",
    side: (face) => {
      face.boards(0, 170, 22, 120, 9);
      face.window(50, 56, 60, 42);
    },
    front: (face) => {
      face.boards(-92, 92, 22, 210, 9);
      face.door(-62, 22, 46, 80, { colour: door });
      face.window(8, 56, 66, 46);
    },
  });
  awning(brush, rig, 4, 78, 112);
  // The counter spans 4 to 78 like the awning, just below the window, and its negative z puts it
  // before the front wall.
  brush.form(rig.body([4, 52, -8, 4], [78, 52, -8, 4]), { fill: "#c98756", depth: 4 });
  const [topX, topY] = rig.project([0, 212, -26]);
  brush.form(oval(topX, topY, 10), { fill: "#ff4f5e", depth: 6 });
  // The board stands on the ground to the left of the wall, which ends at -92. It is painted last
  // because it is nearest.
  const [boardX, boardY] = rig.project([-106, 0, -20]);
  brush.at(boardX, boardY, rad(9), 1, () => surfboard(brush));
}

/** A surfboard that stands upright in the sand. */
export function surfboard(brush: Brush, colour = "#ffe14d", stripe = "#ff5f6e"): void {
  // The right edge, from the bottom up. The outline mirrors it and reverses the copy, so that it
  // comes back down on the left.
  const side: Point[] = [
    [14, -22],
    [17, -70],
    [10, -112],
  ];
  const shape = curve([[0, 0], ...side, [0, -128], ...side.map(([x, y]): Point => [-x, y]).reverse()]);
  brush.form(shape, {
    fill: colour,
    depth: 7,
    marks: () => {
      brush.soft(box(-20, -90, 40, 16, 0), stripe);
      brush.soft(box(-20, -68, 40, 6, 0), "#17b5b0");
      brush.line(path("M0 0V-130"), "#c98f2c", 1.4, 0.7);
    },
  });
}

/** A distant sailing boat without a contour. */
export function sailboat(brush: Brush, colour: string): void {
  const sail = path("M2 -40Q26 -18 22 -6H2Z");
  brush.soft(sail, downwards(sail, "#ffffff", "#ffe9d2"));
  brush.soft(path("M-2 -34Q-18 -16 -16 -6H-2Z"), colour);
  brush.soft(path("M-20 -4H26Q22 5 14 5H-12Q-18 4 -20 -4Z"), "#8a4a5a");
  brush.soft(oval(2, 9, 22, 2), "#ffffff", 0.6, 1);
}

interface IslandLook {
  readonly tone?: string;
  /** The colour into which its foot fades. */
  readonly haze?: string;
  /**
   * Shifts the wave along the crest. No random numbers are involved.
   */
  readonly seed?: number;
}

/** A pale, distant island. One flank is lit, the other shaded, and its foot disappears in haze. */
export function island(brush: Brush, width: number, height: number, look: IslandLook = {}): void {
  const { tone = "#8fc3e6", haze = "#cfeef5", seed = 2 } = look;
  const crest = along(12, (t): Point => {
    const side = Math.abs(2 * t - 1);
    // Both ends stay at y = 6 whatever the seed, as the height factor is 0 there. In the middle
    // the wave varies the height between 0.83 and 1.03 of `height`.
    return [(t - 0.5) * width, 6 - height * (1 - side ** 1.35) * (0.93 + 0.1 * Math.sin(t * 17 + seed * 3))];
  });
  const shape = curve(crest, true, 0.3);
  brush.soft(shape, downwards(shape, lighter(tone, 0.16), haze));
  brush.inside(shape, () => {
    // A fixed point just left of the middle, not a search for the highest one.
    const [peakX, peakY] = item(crest, 5);
    // A jagged ridge runs down from the peak, then the shape swings far out to the right. The clip
    // to the island trims it to the right flank.
    const flank = curve(
      [
        [peakX, peakY - 8, 1],
        [width * 0.07, -height * 0.72],
        [width * 0.03, -height * 0.5, 1],
        [width * 0.1, -height * 0.3],
        [width * 0.06, 8, 1],
        [width, 8, 1],
        [width * 0.5, -height * 1.3, 1],
      ],
      true,
      0.2,
    );
    brush.soft(flank, darker(tone, 0.26), 0.62, 0.3);
    // Greenery follows the crest but skips two points at each end, where the island runs out into
    // the haze.
    for (const [x, y] of crest.slice(2, -2))
      brush.soft(oval(x, y + 3, width * 0.05, height * 0.06), "#86cba6", 0.6, 1);
    // Comes last so that the haze also covers the flank and the greenery. The two digits are
    // appended as alpha, so `haze` must be a colour of the form #rrggbb.
    brush.soft(box(-width, -height * 0.45, 2 * width, height, 0), {
      linear: [0, -height * 0.45, 0, 0],
      stops: [`${haze}00`, `${haze}dd`],
    });
  });
}
