/*
 * Draws what stands at or on the water: lodge, jetty, ducks and railings, together with the lake's
 * arch and bend sign. The lodge is the one object built in three dimensions, with a rig turning
 * points of x, height and z into places on the picture; the others are drawn flat. Hidden parts
 * are not worked out anywhere, so painting order alone puts near things over far ones. Decorations
 * meant for the water are flagged as afloat, and most of these are also held to the left side.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { house, type Wall } from "../../paint/houses.ts";
import { lamp } from "../../paint/lights.ts";
import type { Point, Spot } from "../../paint/maths.ts";
import { Rig } from "../../paint/Rig.ts";
import { box, curve, limb, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";

export const arch = archOver("lakeArch");
export const sign = bendSign("lakeSign", { board: "#fff3d8", arrow: "#1f8f86", posts: "#a56b45" });

interface LodgeLook {
  readonly yaw?: number;
  readonly roof?: string;
}

const LAMPLIGHT = "#ffc44a";
const TRIM = "#f3cf94";
/**
 * Height of the deck's surface. The house base, the door sill and the lowest log all start from
 * it, while the windows and rails use fixed heights and would have to be moved by hand.
 */
const DECK = 44;

/** The landmark of the lake: a log house on posts, with its lamps lit. */
function lodge(brush: Brush, { yaw = 0.5, roof = "#c8452f" }: LodgeLook): void {
  const wood = "#c07a48";
  const rig = new Rig({ yaw, pivot: [0, 0, 90] });
  // Picks which side edge of the deck gets a face: the right one for a positive yaw, the left one
  // otherwise. The chimney changes sides by the same test.
  const end = yaw > 0 ? 150 : -150;
  const level = (up: number, ...places: readonly (readonly [x: number, z: number])[]) =>
    places.map(([x, z]): Spot => [x, up, z]);
  // Far posts at z = 170 come before near ones at z = -50. They stop at DECK - 4 = 40, within the
  // deck's edge of 44 to 30, so the boards painted next cover their tops.
  for (const [x, z] of [
    [-130, 170],
    [130, 170],
    [-130, -50],
    [-44, -50],
    [44, -50],
    [130, -50],
  ] as const)
    brush.form(rig.body([x, -6, z, 8], [x, DECK - 4, z, 8]), { fill: "#8a5a48", depth: 6 });
  brush.form(rig.face(level(DECK, [-150, -62], [150, -62], [150, 190], [-150, 190])), {
    fill: "#e0a468",
    depth: 8,
  });
  // The lower two corners are listed in reverse order, so that the outline runs round the board
  // instead of crossing itself.
  brush.form(rig.face([...level(DECK, [-150, -62], [150, -62]), ...level(30, [150, -62], [-150, -62])]), {
    fill: "#b5764a",
    depth: 4,
  });
  brush.form(rig.face([...level(DECK, [end, -62], [end, 190]), ...level(30, [end, 190], [end, -62])]), {
    fill: "#8f5a42",
    depth: 4,
  });
  const logs = (wall: Wall, from: number, to: number, top: number) =>
    brush.inside(wall.outline, () => {
      for (let up = DECK; up <= top; up += 17) {
        brush.line(
          wall.shape(
            [
              [from, up],
              [to, up],
            ],
            false,
          ),
          darker(wall.colour, 0.6),
          3.4,
          0.75,
        );
        brush.line(
          wall.shape(
            [
              [from, up + 11],
              [to, up + 11],
            ],
            false,
          ),
          lighter(wall.colour, 0.5),
          3,
          0.5,
        );
      }
    });
  const window = { frame: TRIM, lit: LAMPLIGHT };
  // The half width of 108 and the length of 180 return as the ends of the log lines in the
  // callbacks below, so a change of size has to be made in both places.
  house(brush, {
    yaw,
    wall: wood,
    roof,
    trim: TRIM,
    half: 108,
    length: 180,
    height: 146,
    rise: 104,
    base: DECK,
    front: (wall) => {
      // Logs come before the door and windows, otherwise their lines would run across the
      // openings.
      logs(wall, -108, 108, 240);
      wall.door(-24, DECK, 46, 74, { colour: "#2f8f86", frame: TRIM });
      wall.window(-88, 68, 42, 40, window);
      wall.window(46, 68, 42, 40, window);
      wall.window(-20, 164, 40, 32, { ...window, arch: 12 });
    },
    side: (wall) => {
      logs(wall, 0, 180, 140);
      for (const x of [30, 112]) wall.window(x, 72, 42, 38, window);
    },
  });
  // Projects one point near the roof and draws the chimney flat around it, so the chimney itself
  // does not turn with the house.
  const [chimneyX, chimneyY] = rig.project([yaw > 0 ? 46 : -46, 232, 120]);
  brush.moved(chimneyX, chimneyY, () => chimney(brush));
  for (const x of [-146, -92, 92, 146])
    brush.form(rig.body([x, DECK, -60, 4], [x, 78, -60, 4]), { fill: "#c98f5a", depth: 3 });
  // The rails leave the stretch from -40 to 40 open for the door, which spans -24 to 22. Their
  // heights of 80 and 62 are 36 and 18 above the deck.
  for (const [from, to] of [
    [-146, -40],
    [40, 146],
  ] as const)
    for (const [up, half] of [
      [80, 4],
      [62, 3],
    ] as const)
      brush.form(rig.body([from, up, -60, half], [to, up, -60, half]), { fill: "#e0a468", depth: 3 });
  const [lampX, lampY] = rig.project([34, 118, -40]);
  lamp(brush, lampX, lampY, 7, "#ffcf5a", 5);
}

function chimney(brush: Brush): void {
  brush.form(box(-17, -34, 34, 68, 0), {
    fill: "#a69bc0",
    depth: 9,
    marks: () => {
      for (let row = 0; row < 5; row++)
        for (const i of [-1, 0, 1])
          brush.line(box(-12 + i * 16 + (row % 2) * 8, -34 + row * 14, 15, 13, 4), "#6f628e", 2, 0.6);
    },
  });
  // Four units wider than the shaft on each side, and painted last to cover its top edge.
  brush.form(box(-21, -42, 42, 11, 4), { fill: "#8a7fa8", depth: 3 });
}

export const lodges = decoration("lodge", lodge, {
  room: [205, 330, 205, 30],

  detail: 1.5,
  side: "left",
  isAfloat: true,
  size: 2.1,
  looks: { red: { yaw: 0.5 }, blue: { yaw: -0.5, roof: "#3f7f9a" }, green: { yaw: 0.5, roof: "#2f9468" } },
});

function jetty(brush: Brush, { boat = "" }): void {
  for (const x of [-200, -120, -40, 40, 120]) {
    const pile = box(x - 8, -74, 16, 84, 5);
    brush.form(pile, { fill: rightwards(pile, "#c48a5e", "#8a5a48"), base: "#a56b45", depth: 5 });
  }
  brush.form(path("M-226 -42L-196 -64H196L226 -42Z"), {
    fill: "#dca068",
    depth: 6,
    marks: () => {
      // Seams fan out towards the viewer. The outermost, i = 11, runs from 198 to 226.6 and so
      // follows the slanted end of the deck, from 196 to 226.
      for (let i = -11; i < 12; i++) brush.line(path(`M${i * 18} -66L${i * 20.6} -38`), "#8a5a48", 2.4, 0.7);
    },
  });
  brush.form(box(-226, -42, 452, 12, 0), { fill: "#b5764a", depth: 3 });
  for (const x of [-214, 212]) {
    brush.form(box(x - 8, -98, 16, 110, 5), { fill: "#b87a4e", depth: 5 });
    brush.form(box(x - 10, -102, 20, 9, 4), { fill: "#fff3d8", depth: 2 });
  }
  lamp(brush, 212, -112, 9, "#ffcf5a", 3);
  // The boat's colour is also the switch for the boat: without one the jetty is finished here.
  // Anything meant for both kinds belongs above this line.
  if (!boat) return;
  const hull = curve(
    [
      [-88, -18, 1],
      [-40, -8],
      [80, -8],
      [132, -22, 1],
      [112, 12],
      [70, 22],
      [-40, 22],
      [-74, 10],
    ],
    true,
    0.4,
  );
  brush.form(hull, {
    fill: downwards(hull, lighter(boat, 0.2), boat, darker(boat, 0.3)),
    base: boat,
    depth: 10,
    marks: () => brush.line(path("M-92 -14Q20 4 136 -18"), "#ffffff", 8),
  });
  brush.form(
    limb([
      [-10, -8, 3],
      [90, -50, 3],
    ]),
    { fill: "#e0ac70", depth: 3 },
  );
}

export const jetties = decoration("jetty", jetty, {
  room: [240, 148, 240, 26],
  side: "left",
  isAfloat: true,
  size: 1.2,
  looks: { blue: { boat: "#2b9df0" }, red: { boat: "#e8452f" }, empty: {} },
});

interface DuckLook {
  readonly body?: string;
  readonly head?: string;
}

/**
 * The wing is shaded from the body colour rather than given its own, which keeps it visible on a
 * white duck as well.
 */
function duck(brush: Brush, { body = "#c79a72", head = "#1f9a6a" }: DuckLook): void {
  const breast: Point[] = [
    [-50, -24],
    [-56, -44, 1],
    [-34, -36],
    [8, -38],
    [38, -24],
    [34, 0, 1],
    [-38, 0, 1],
  ];
  const wing = curve([
    [-36, -26],
    [4, -30],
    [14, -14],
    [-14, -8],
  ]);
  const neck: Point[] = [
    [14, -28],
    [18, -62],
    [36, -72],
    [52, -60],
    [46, -40],
    [36, -22],
  ];
  brush.form(curve(breast), {
    fill: body,
    depth: 12,
    marks: () => brush.soft(wing, darker(body, 0.25), 1, 0.4),
  });
  brush.form(curve(neck), { fill: head, depth: 9 });
  brush.form(path("M48 -60L64 -54L49 -48Z"), { fill: "#ffb21f", depth: 3 });
  brush.soft(oval(40, -59, 3.2, 4), INK);
  brush.soft(oval(39, -61, 1.2), "#ffffff");
}

export const ducks = decoration("duck", duck, {
  room: [65, 78, 72],
  side: "left",
  isAfloat: true,
  size: 1.25,
  looks: { mallard: {}, white: { body: "#ffffff", head: "#ffffff" } },
});

/** Posts with ropes along the shore. */
function railing(brush: Brush, { isLit = false }): void {
  for (const [y, sag] of [
    [-68, 17],
    [-38, 13],
  ] as const) {
    // A quadratic curve passes halfway between its ends and its control point, so the control
    // point is set twice as low as the rope should hang. For y = -68 and sag 17 it lies at -34 and
    // the rope's middle at -51.
    const rope = path(`M-150 ${y}Q-75 ${y + sag * 2} 0 ${y}Q75 ${y + sag * 2} 150 ${y}`);
    brush.line(rope, "#5a3a4a", 8.4);
    brush.line(rope, "#f0d4a0", 5);
  }
  // Poles follow the ropes and cover the points at -150, 0 and 150 where the curves meet.
  for (const x of [-150, 0, 150]) {
    const pole = box(x - 9, -82, 18, 84, 6);
    brush.form(pole, { fill: rightwards(pole, "#d29a68", "#8a5a48"), base: "#b0744a", depth: 6 });
    brush.form(box(x - 10, -74, 20, 10, 3), { fill: "#fff3d8", depth: 2, line: 1.2 });
  }
  if (isLit) lamp(brush, 0, -92, 9, "#ffcf5a", 3);
}

export const railings = decoration("railing", railing, {
  room: [165, 124, 165],
  isAfloat: true,
  looks: { plain: {}, lamp: { isLit: true } },
});
