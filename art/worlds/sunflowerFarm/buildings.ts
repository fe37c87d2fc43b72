/*
 * Paints the buildings and machines of a farm, a barn, a windmill and a tractor, and makes an arch
 * and a road sign. The barn leaves its walls and roof to house and fills them through callbacks
 * that measure on the wall, with y upwards. The windmill and the tractor are built straight in
 * picture coordinates, where up is negative. Later parts cover earlier ones. Helpers take their
 * colours from the look, so the sails carry the colour of the cap.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { house, type Wall } from "../../paint/houses.ts";
import { along, type Point, TURN } from "../../paint/maths.ts";
import { grass } from "../../paint/plants.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";

export const arch = archOver("farmArch");
export const sign = bendSign("farmSign", { board: "#fff6e4", arrow: "#e8452f", posts: "#b97f52" });

interface BarnLook {
  readonly yaw?: number;
  readonly wall?: string;
  readonly roof?: string;
}

function barn(brush: Brush, { yaw = -0.5, wall = "#e8452f", roof = "#7c6b9c" }: BarnLook): void {
  const trim = "#fff6e4";
  // Paints a double gate 108 wide and 104 high, split at x = 0. Two crossing braces fill each
  // half, and the fifth runs up the middle.
  const gate = (face: Wall) => {
    brush.form(face.opening(-54, 0, 108, 104), {
      fill: darker(wall, 0.12),
      lineColour: trim,
      line: 5,
      marks: () => face.boards(-54, 54, 0, 104, 9),
    });
    const braces: [Point, Point][] = [
      [
        [-54, 0],
        [0, 104],
      ],
      [
        [0, 0],
        [-54, 104],
      ],
      [
        [54, 0],
        [0, 104],
      ],
      [
        [0, 0],
        [54, 104],
      ],
      [
        [0, 0],
        [0, 104],
      ],
    ];
    // Dark edge and light stroke are painted brace by brace, so where two cross, the later one
    // lies on top with its edge whole.
    for (const brace of braces) {
      brush.line(face.shape(brace, false), darker(wall, 0.7), 9, 0.5);
      brush.line(face.shape(brace, false), trim, 6.4);
    }
  };
  // The callbacks repeat half, length and height as plain numbers, so they have to change
  // together. The front boards go up to 250, a little below the ridge at 128 + 128 = 256.
  const rig = house(brush, {
    yaw,
    wall,
    roof,
    trim,
    isBarn: true,
    half: 118,
    length: 220,
    height: 128,
    rise: 128,
    rows: 4,
    front: (face) => {
      face.boards(-118, 118, 0, 250, 15);
      gate(face);
      face.window(-22, 150, 44, 40, { frame: trim, glass: "#4a3060" });
    },
    side: (face) => {
      face.boards(0, 220, 0, 128, 14);
      for (const x of [48, 132]) face.window(x, 52, 36, 38, { frame: trim, glass: "#4a3060" });
    },
  });
  // This is the middle of the loft window, 2 above its lower edge at 150. Projecting it keeps the
  // hay at the window when yaw changes, though the heap itself is drawn flat. Painted after the
  // house and 54 wide against the window's 44, it spills over the sill.
  const [x, y] = rig.project([0, 152, 0]);
  const hay = curve([
    [x - 27, y + 2],
    [x - 18, y - 18],
    [x, y - 22],
    [x + 18, y - 16],
    [x + 27, y + 3],
    [x + 14, y + 12],
    [x - 12, y + 13],
  ]);
  brush.form(hay, { fill: "#f6cb5c", depth: 6 });
}

export const barns = decoration("barn", barn, {
  room: [255, 350, 265, 50],

  detail: 1.5,
  size: 1.7,
  looks: { red: {}, blue: { wall: "#3f93d8", roof: "#6a5a92" } },
});

interface WindmillLook {
  readonly cap?: string;
  readonly wall?: string;
  /** How far the sails have turned, in radians. */
  readonly turn?: number;
}

/**
 * The top of the tower. Cap, sails and hub are placed from it, while windows, bricks and gallery
 * have fixed heights and do not follow a change.
 */
const MILL_HEIGHT = 440;
const WOOD = "#c98f5a";

/** The landmark of the farm. */
function windmill(brush: Brush, { cap = "#e8452f", wall = "#fffaf0", turn = 0.33 }: WindmillLook): void {
  const base = curve(
    [
      [-98, 2, 1],
      [-92, -56, 1],
      [92, -56, 1],
      [98, 2, 1],
    ],
    true,
    0.1,
  );
  brush.form(base, {
    fill: "#a99dbf",
    depth: 16,
    marks: () => {
      // Bricks 22 wide at steps of 24 leave joints of 2. The middle row shifts by 12, half a step,
      // so its joints do not line up with the others.
      for (let row = 0; row < 3; row++)
        for (let i = -5; i < 6; i++)
          brush.line(box(-10 + i * 24 + (row % 2) * 12, -54 + row * 19, 22, 17, 5), "#6f628e", 2, 0.6);
    },
  });
  const tower = path(`M-84 -54L-56 ${-MILL_HEIGHT}H56L84 -54Q0 -40 -84 -54Z`);
  brush.form(tower, {
    fill: rightwards(tower, wall, wall, darker(wall, 0.2)),
    base: wall,
    depth: 30,
    marks: () => {
      // Here x is a share of the half width, 84 near the foot and 56 at the top, so the seams lean
      // in with the walls: 0.6 runs from about 50 to about 34.
      for (const x of [-0.5, 0.1, 0.6])
        brush.line(path(`M${x * 84} -40L${x * 56} ${-MILL_HEIGHT}`), "#c9b9cf", 2, 0.6);
      for (const [x, y] of [
        [-50, -130],
        [30, -180],
        [-20, -290],
        [40, -340],
        [-44, -370],
        [52, -90],
      ] as const)
        for (const brick of [0, 1])
          brush.line(box(x + brick * 12, y + brick * 9, 22, 9, 3), "#d9c3b4", 2, 0.8);
    },
  });
  millWindow(brush, -8, -226, 13, 26);
  millWindow(brush, 18, -340, 11, 22);
  brush.form(path("M-26 0V-66Q0 -94 26 -66V0Z"), {
    fill: "#3aa08c",
    lineColour: WOOD,
    line: 5,
    depth: 8,
    marks: () => {
      for (const x of [-13, 0, 13]) brush.line(path(`M${x} 0V-90`), "#1f6a66", 2, 0.7);
    },
  });
  // The posts go first, because the floor and the rail then cover their ends at -150 and -188.
  for (const x of [-100, -60, -20, 20, 60, 100])
    brush.form(box(x - 3, -188, 6, 38, 2), { fill: "#d29a5e", depth: 3 });
  brush.form(box(-112, -158, 224, 13, 5), { fill: WOOD, depth: 5 });
  brush.form(box(-110, -192, 220, 8, 4), { fill: "#e0ac70", depth: 4 });
  // The dome hangs up to 18 below its origin, so it overlaps the tower's top edge and must be
  // painted after it.
  brush.moved(0, -MILL_HEIGHT, () => millCap(brush, cap));
  // Gives four angles a quarter turn apart: a turn of 0.5 leads to 0.5, 2.07, 3.64 and 5.21. It
  // counts on true to leave out t = 1, which would repeat the first sail. The sails reach about
  // 262 from the hub at -462, so at their lowest, about -200, they just clear the gallery rail at
  // -192.
  for (const angle of along(4, (t) => t * TURN + turn, true))
    brush.at(0, -MILL_HEIGHT - 22, angle, 1, () => sail(brush, cap));
  // The hub follows the sails because it hides the place where they meet.
  brush.form(oval(0, -MILL_HEIGHT - 22, 17), { fill: "#d29a5e", depth: 7 });
  brush.form(oval(0, -MILL_HEIGHT - 22, 7), { fill: "#ffd23f", depth: 3 });
  grass(brush, [
    [-104, 26],
    [-92, 34],
    [-70, 22],
    [66, 24],
    [88, 34],
    [102, 24],
  ]);
}

/**
 * The point x, y is the middle of the sill, and height ends where the arch begins. The curve rises
 * half as far as its control point, so the arch adds 0.6 * half. With half 13 and height 26 it
 * peaks 33.8 above the sill, and the upright bar stops at 32.5, just under it.
 */
function millWindow(brush: Brush, x: number, y: number, half: number, height: number): void {
  const frame = path(
    `M${x - half} ${y}V${y - height}Q${x} ${y - height - half * 1.2} ${x + half} ${y - height}V${y}Z`,
  );
  brush.form(frame, { fill: "#5b4a86", lineColour: WOOD, line: 4, depth: 6 });
  const bars = path(`M${x} ${y}V${y - height - half / 2}M${x - half} ${y - height / 2}H${x + half}`);
  brush.line(bars, WOOD, 2.6);
}

function millCap(brush: Brush, colour: string): void {
  const dome = curve([
    [-74, 6, 1],
    [-66, -38],
    [-34, -78],
    [0, -92],
    [34, -78],
    [66, -38],
    [74, 6, 1],
    [0, 18],
  ]);
  brush.form(dome, {
    fill: { linear: [-70, -90, 70, 0], stops: [lighter(colour, 0.25), colour, darker(colour, 0.25)] },
    base: colour,
    depth: 26,
    marks: () => {
      // The seams fan out down the dome: for x = 0.6 the seam starts 12 from the middle and ends
      // 60 from it.
      for (const x of [-0.6, -0.2, 0.2, 0.6])
        brush.line(path(`M${x * 20} -94Q${x * 80} -50 ${x * 100} 16`), darker(colour, 0.45), 2.4, 0.6);
    },
  });
  brush.form(oval(0, -96, 8), { fill: "#ffd23f", depth: 4 });
}

/** A sail that points up from the hub. */
function sail(brush: Brush, edge: string): void {
  // The spar starts at the origin, so turning the brush swings the whole sail around the hub. The
  // canvas begins 64 out and lies on one side of the spar.
  brush.form(box(-5, -262, 10, 262, 3), { fill: "#b07a4c", depth: 4 });
  brush.form(path("M5 -64H58L52 -256H5Z"), {
    fill: "#fff6e0",
    depth: 9,
    marks: () => {
      for (let i = 0; i < 7; i++) brush.line(path(`M4 ${-84 - i * 27}H60`), WOOD, 4, 0.85);
      brush.line(path("M31 -60V-260"), WOOD, 3.4, 0.85);
      // This strip reaches to 64, past the canvas's outer edge at 58 to 52, and relies on form to
      // trim it to that slant.
      brush.soft(path("M40 -60H64V-260H46Z"), edge, 0.9);
    },
  });
}

export const windmills = decoration("windmill", windmill, {
  room: [310, 780, 310],

  size: 1.7,
  detail: 1.5,
  looks: { red: {}, blue: { cap: "#3f7fe0", turn: 0.5 }, gold: { cap: "#f5a623", turn: 0.1 } },
});

interface TractorLook {
  readonly body?: string;
  readonly hubs?: string;
}

/**
 * The tractor faces left. Exhaust and cab come before the hood, whose top hides the foot of the
 * exhaust, and the mudguard and wheels then go over the body.
 */
function tractor(brush: Brush, { body = "#46b23c", hubs = "#ffd02e" }: TractorLook): void {
  brush.form(box(-92, -184, 9, 66, 3), { fill: "#8a83b2", depth: 3 });
  brush.form(box(-96, -192, 17, 12, 4), { fill: "#5b5080", depth: 3 });
  brush.form(box(-6, -214, 112, 112, 8), {
    fill: { linear: [0, -210, 90, -110], stops: ["#eafaff", "#9fdcf3", "#6cb4e0"] },
    base: "#a9e0f5",
    lineColour: darker(body, 0.5),
    line: 6,
    marks: () => brush.soft(path("M20 -220L60 -220L14 -100L-20 -100Z"), "#ffffff", 0.55),
  });
  brush.form(box(-18, -228, 138, 20, 9), { fill: body, depth: 7 });
  brush.line(path("M50 -208V-108"), darker(body, 0.5), 5);
  const hood = curve(
    [
      [-136, -64, 1],
      [-138, -108],
      [-124, -128],
      [-10, -130, 1],
      [-4, -50, 1],
      [-120, -50],
    ],
    true,
    0.35,
  );
  brush.form(hood, {
    fill: downwards(hood, lighter(body, 0.28), body, darker(body, 0.25)),
    base: body,
    depth: 14,
    marks: () => {
      brush.soft(box(-150, -104, 160, 10, 0), hubs);
      for (let i = 0; i < 4; i++) brush.line(path(`M${-96 + i * 14} -84V-64`), darker(body, 0.6), 4, 0.7);
    },
  });
  brush.form(oval(-130, -108, 8, 10), { fill: "#fff3a0", depth: 3 });
  const mudguard: Point[] = [
    [-8, -60, 1],
    [2, -112],
    [60, -136],
    [126, -112],
    [138, -70, 1],
    [120, -50],
    [0, -40],
  ];
  brush.form(curve(mudguard), { fill: body, depth: 12 });
  // The numbers after x are the radius and the count of lugs. The wheel sets its own height from
  // the radius, so the large and the small one both stand on y = 0.
  tractorWheel(brush, 66, 62, 13, hubs);
  tractorWheel(brush, -92, 36, 10, hubs);
  grass(brush, [
    [-130, 18],
    [-40, 20],
    [-18, 14],
    [130, 20],
  ]);
}

function tractorWheel(brush: Brush, x: number, radius: number, lugs: number, hub: string): void {
  const tread = along(
    lugs * 4,
    (t, i): Point => {
      // Four points make one lug, two at 0.91 of the radius and two at the full radius. With 13
      // lugs and a radius of 62, that is 52 points switching between about 56 and 62. The count
      // must stay a multiple of four for the pattern to close.
      const far = radius * (i % 4 < 2 ? 0.91 : 1);
      return [x + Math.cos(t * TURN) * far, -radius + Math.sin(t * TURN) * far, 1];
    },
    true,
  );
  const tyre = curve(tread, true, 0.1);
  brush.form(tyre, {
    fill: downwards(tyre, "#7d74a4", "#473e68", "#2c2446"),
    base: "#453c64",
    depth: radius * 0.3,
  });
  brush.form(oval(x, -radius, radius * 0.62), { fill: hub, depth: radius * 0.2 });
  brush.form(oval(x, -radius, radius * 0.42), { fill: darker(hub, 0.3), depth: radius * 0.16, line: 1 });
  // The six bolts sit at 0.52 of the radius, midway between the dark disc of 0.42 and the hub's
  // rim at 0.62, so both ovals come first.
  for (const angle of along(6, (t) => t * TURN, true)) {
    const [boltX, boltY] = [x + Math.cos(angle) * radius * 0.52, -radius + Math.sin(angle) * radius * 0.52];
    brush.soft(oval(boltX, boltY, radius * 0.05), darker(hub, 0.7), 0.8);
  }
  brush.form(oval(x, -radius, radius * 0.17), { fill: lighter(hub, 0.5), depth: 3, line: 1 });
}

export const tractors = decoration("tractor", tractor, {
  room: [165, 240, 165],
  size: 1.2,
  looks: { green: {}, blue: { body: "#2b7cf5", hubs: "#ffffff" }, red: { body: "#f0563a", hubs: "#ffe27a" } },
});
