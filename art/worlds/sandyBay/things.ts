/*
 * Draws the things that stand on the beach and float in the bay, and wraps them as decorations for
 * the world to place. Each painter works around a foot near 0, 0 with negative y upwards, and a
 * decoration pairs it with its named looks. A look holds what differs from the painter's defaults,
 * so an empty look draws the plain version. Within a painter the order of calls is the depth: what
 * is drawn later covers what came before. Palms, huts, rocks, bushes and grass use shared painters
 * directly.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { crate, post } from "../../paint/materials.ts";
import { along, item, type Point } from "../../paint/maths.ts";
import { bush, palm } from "../../paint/plants.ts";
import { balloon, beachHut, boulders, parasol, surfboard } from "../../paint/seaside.ts";
import { box, curve, limb, oval, path, polygon, star } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { grassPatch } from "../groundCover.ts";
import { archOver, bendSign } from "../roadSigns.ts";

export const arch = archOver("bayArch");
export const sign = bendSign("baySign");

/**
 * The looks share one room, so it has to hold the tallest palm as well as the one that leans
 * furthest.
 */
export const palms = decoration("palm", palm, {
  room: [190, 480, 250],
  size: 1.25,
  looks: {
    tall: { height: 330 },
    bent: { height: 290, lean: 84, seed: 8 },
    young: { height: 220, lean: 20, seed: 5 },
  },
});

/**
 * The same painter as the palms above, but with stronger leans of 70 and 100 and a fixed side.
 */
export const leaningPalms = decoration("leaningPalm", palm, {
  room: [190, 500, 270],
  size: 1.35,
  side: "left",
  looks: { tall: { height: 350, lean: 70 }, bent: { height: 310, lean: 100, seed: 8 } },
});

interface ParasolLook {
  readonly cloth?: string;
  readonly towel?: string;
}

function sunshade(brush: Brush, { cloth = "#ff4f5e", towel = "#3fc1d8" }: ParasolLook): void {
  parasol(brush, [cloth, "#fff6e0"], towel);
}

export const parasols = decoration("parasol", sunshade, {
  room: [104, 205, 134, 16],
  looks: {
    red: {},
    blue: { cloth: "#2b9df0", towel: "#ffb21f" },
    gold: { cloth: "#ffb21f", towel: "#ff7f9e" },
  },
});

export const huts = decoration("beachHut", beachHut, {
  room: [170, 260, 190, 48],
  size: 1.4,
  looks: { coral: { yaw: -0.5 }, blue: { yaw: -0.5, wall: "#4fb4ec", door: "#ff7f5a" } },
});

/**
 * These looks are plain colour strings, not objects, and boulders takes them as they are.
 */
export const rocks = decoration("beachRocks", boulders, {
  room: [80, 95, 72],
  size: 1.25,
  looks: { grey: "#9b93b8", sandy: "#c9a68f" },
});

export const bushes = decoration("beachBush", bush, {
  room: [62, 70, 62],
  size: 1.7,
  looks: {
    green: { width: 110 },
    pink: { width: 110, flowers: "#ff6fa8", seed: 4 },
    orange: { width: 96, flowers: "#ff9a3d", seed: 7 },
  },
});

/** A hot-air balloon on a rope, just above the beach. */
function tethered(brush: Brush, { colours }: { colours?: string[] }): void {
  // Both ropes end at y -190, where the balloon is placed below, and start at x -60 and 0, where
  // the pegs stand. Move them together.
  brush.line(path("M-60 0Q-40 -90 -6 -190M0 0L6 -190"), "#7c5a4a", 3);
  for (const x of [-60, 0]) post(brush, x, 2, 16, 5);
  brush.at(0, -190, 0, 1.9, () => balloon(brush, colours));
}

export const balloons = decoration("balloon", tethered, {
  room: [176, 636, 176],
  detail: 1,
  size: 1.5,
  looks: { sunny: {}, berry: { colours: ["#a65cf0", "#fff6e0", "#ff7fb0"] } },
});

function boards(brush: Brush, { colours = ["#f5402f", "#ffc21f", "#17b5c0"] }): void {
  // Boards stand 46 apart and lean away from the middle one. The stripe takes the next colour, and
  // the last board wraps round to the first. A fourth colour would put a board at x 92, beyond the
  // heap of sand.
  colours.forEach((colour, i) => {
    brush.at(-46 + i * 46, 0, -0.05 + i * 0.05, 1.15, () => surfboard(brush, colour, item(colours, i + 1)));
  });
  // Drawn after the boards so that their ends seem stuck in the sand.
  const heap = curve(
    [
      [-84, 3],
      [-50, -13],
      [0, -17],
      [52, -13],
      [86, 3, 1],
    ],
    true,
    0.5,
  );
  brush.form(heap, { fill: "#fbd08a", depth: 8 });
}

export const surfboards = decoration("surfboards", boards, {
  room: [100, 158, 92],
  size: 1.15,
  looks: { bright: {}, pastel: { colours: ["#ff8fb8", "#8fe0d0", "#ffe27a"] } },
});

/** The lifeguard's tower. */
function tower(brush: Brush, { colour = "#f5402f" }): void {
  // The legs lean inwards, from 62 either side on the ground to 44 under the platform.
  for (const [x, top] of [
    [-62, -44],
    [62, 44],
  ] as const)
    brush.form(
      limb([
        [x, 2, 7],
        [top, -150, 6],
      ]),
      { fill: "#b97f52", depth: 5 },
    );
  brush.form(
    limb([
      [-58, -20, 4],
      [50, -130, 4],
    ]),
    { fill: "#a56b45", depth: 3 },
  );
  // Five rungs, 26 apart, from y -24 up to -128.
  for (let i = 0; i < 5; i++) brush.form(box(-24, -24 - i * 26, 48, 8, 3), { fill: "#d29a5e", depth: 3 });
  brush.form(box(-76, -160, 152, 14, 5), { fill: "#e0ac70", depth: 5 });
  const wall = box(-58, -242, 116, 82, 6);
  brush.form(wall, { fill: "#fff6e4", depth: 12 });
  brush.form(box(-40, -226, 80, 40, 5), {
    fill: downwards(wall, "#7fd6f2", "#3f8fc8"),
    base: "#5fb4e0",
    lineColour: colour,
    line: 3.6,
    depth: 6,
  });
  // Two bars form a cross. Both are centred on 0, -177.5, so a change to one needs the same shift
  // in the other.
  brush.soft(box(-8, -180, 16, 5, 1), colour);
  brush.soft(box(-2.5, -185.5, 5, 16, 1), colour);
  const roof = path("M-84 -238L-48 -286H48L84 -238Q0 -228 -84 -238Z");
  brush.form(roof, {
    fill: rightwards(roof, lighter(colour, 0.2), colour, darker(colour, 0.3)),
    base: colour,
    depth: 12,
  });
  brush.form(
    limb([
      [46, -284, 3],
      [46, -350, 3],
    ]),
    { fill: "#fff6e4", depth: 2 },
  );
  brush.form(path("M48 -348Q72 -356 96 -342Q76 -336 96 -322Q70 -328 48 -318Z"), {
    fill: "#ffc21f",
    depth: 5,
  });
  // The lifebuoy is one circle stroked twice: the dark line of 12 shows 2 on each side of the pale
  // line of 8. Two opposite quarters are then coloured over it.
  brush.line(oval(-66, -128, 14), "#5a2038", 12);
  brush.line(oval(-66, -128, 14), "#fff6e4", 8);
  brush.line(path("M-80 -128A14 14 0 0 1 -66 -142M-52 -128A14 14 0 0 1 -66 -114"), colour, 8);
}

export const lifeguards = decoration("lifeguard", tower, {
  room: [98, 366, 108],
  size: 1.25,
  looks: { red: {}, teal: { colour: "#12a8a0" } },
});

/** Toys that children have left on the beach: a ball, a bucket and a starfish. */
function toys(brush: Brush, { ball = "#f5402f" }): void {
  // The centre lies one radius above the ground, so the ball rests on y 0.
  const [x, y, radius] = [-32, -32, 32];
  brush.form(oval(x, y, radius), {
    fill: "#fffaf0",
    depth: 16,
    // Three panels about a third of a turn apart meet 6 left of and above the centre, which makes
    // the ball look turned. They reach 46 out against a radius of 32, so they rely on marks
    // staying inside the outline.
    marks: () => {
      for (const [turn, colour] of [
        [0.2, ball],
        [2.3, "#2b9df0"],
        [4.4, "#ffc21f"],
      ] as const) {
        const gore = path("M0 0Q16 -20 8 -46Q30 -40 46 -8Q22 -12 0 0Z");
        brush.at(x - 6, y - 6, turn, 1, () => brush.soft(gore, colour));
      }
    },
  });
  const bucket = path("M22 -44H74L67 2H29Z");
  brush.form(bucket, { fill: downwards(bucket, "#5fd0f0", "#1f9fd0"), base: "#2fb0e0", depth: 10 });
  // The sand goes over the rim of the bucket, and the handle over both.
  brush.form(oval(48, -44, 26, 6), { fill: "#f3c988", depth: 3 });
  brush.line(path("M22 -44Q48 -84 74 -44"), "#fff6e4", 4);
  brush.form(star(-84, -3, 17, 8), { fill: "#ff8a4a", depth: 5 });
}

export const beachToys = decoration("beachToys", toys, {
  room: [106, 76, 84],
  looks: { red: {}, violet: { ball: "#a65cf0" } },
});

/** A sailing boat close to the shore. */
function dinghy(brush: Brush, { sail = "#ff6a4d", hull = "#fff6e4" }): void {
  // The mast comes first so that the two sails can overlap it.
  brush.form(
    limb([
      [0, -20, 4],
      [4, -250, 3],
    ]),
    { fill: "#b97f52", depth: 3 },
  );
  const main = curve(
    [
      [10, -242, 1],
      [64, -150],
      [92, -52, 1],
      [12, -46, 1],
    ],
    true,
    0.6,
  );
  brush.form(main, {
    fill: "#fffaf0",
    depth: 14,
    // The band and star on the white mainsail take the colour of the front sail, so one value
    // recolours the whole rig.
    marks: () => {
      brush.soft(path("M0 -130H120V-96H0Z"), sail);
      brush.soft(star(40, -170, 14, 7), sail);
    },
  });
  brush.form(
    curve(
      [
        [-4, -226, 1],
        [-44, -130],
        [-76, -52, 1],
        [-6, -46, 1],
      ],
      true,
      0.6,
    ),
    { fill: sail, depth: 12 },
  );
  const body = curve(
    [
      [-98, -40, 1],
      [0, -30],
      [104, -44, 1],
      [78, -4, 1],
      [-70, -4, 1],
    ],
    true,
    0.35,
  );
  brush.form(body, {
    fill: hull,
    depth: 12,
    marks: () => brush.line(path("M-104 -30Q0 -18 110 -34"), sail, 7),
  });
  // Foam along the waterline, last so that it covers the bottom edge of the hull.
  brush.soft(oval(0, -1, 104, 5), "#ffffff", 0.75, 1.5);
}

export const dinghies = decoration("dinghy", dinghy, {
  room: [112, 262, 116],
  side: "left",
  isAfloat: true,
  size: 1.3,
  looks: { red: {}, blue: { sail: "#2b7cf5" }, gold: { sail: "#ffb21f", hull: "#f0563a" } },
});

/** A buoy that marks how far out swimmers may go. */
function buoy(brush: Brush, { colour = "#f5402f" }): void {
  // The pole starts at y -34, below the top of the body at -46, and the body drawn later hides its
  // foot.
  brush.form(
    limb([
      [0, -34, 4],
      [3, -92, 3.4],
    ]),
    { fill: "#fff6e4", depth: 3 },
  );
  brush.form(path("M4 -92L40 -80L4 -66Z"), { fill: "#ffc21f", depth: 4 });
  const body = curve(
    [
      [-30, -4, 1],
      [-26, -34],
      [0, -46],
      [26, -34],
      [30, -4, 1],
    ],
    true,
    0.6,
  );
  // The band is 80 wide and the body 60, so its ends are left to the outline to cut.
  brush.form(body, { fill: colour, depth: 14, marks: () => brush.soft(box(-40, -26, 80, 11, 0), "#fff6e4") });
  brush.soft(oval(0, -1, 42, 5), "#ffffff", 0.8, 1.2);
}

export const buoys = decoration("buoy", buoy, {
  room: [46, 98, 46],
  isAfloat: true,
  looks: { red: {}, orange: { colour: "#ff8a2a" } },
});

export const grassPatches = decoration("beachGrass", grassPatch, {
  room: [150, 44, 150],
  isGround: true,
  looks: {
    green: {},
    pink: { flowers: ["#ff8fc0", "#ffffff"], seed: 3 },
    gold: { flowers: ["#ffe14d", "#ffffff", "#ff9a6a"], seed: 5 },
  },
});

/** The landmark of the bay: a sandcastle, higher than any hut. */
function castle(brush: Brush, { sand = "#f3c27c", flag = "#f5402f" }): void {
  // Draws a whole tower around x: a wall that widens by 12% at its foot, a crown, a pole and a
  // flag. Sizes follow from half and height, except for the pole and cloth, which stay the same on
  // each tower.
  const turret = (x: number, half: number, height: number, banner: string) => {
    const wall = polygon([
      [x - half * 1.12, 3],
      [x - half, -height],
      [x + half, -height],
      [x + half * 1.12, 3],
    ]);
    brush.form(wall, {
      fill: rightwards(wall, lighter(sand, 0.35), sand, darker(sand, 0.22)),
      base: sand,
      depth: half * 0.5,
      marks: () => {
        // Rows of short brick lines, 52 apart, stop before the ground. A height of 420 gives eight
        // rows, from -374 to -10. The side offset also shifts y, so a row is not quite level.
        for (let y = -height + 46; y < 0; y += 52)
          for (const side of [-0.62, 0.1, 0.7])
            brush.line(path(`M${x + side * half - 12} ${y + side * 14}h24`), darker(sand, 0.35), 3, 0.55);
      },
    });
    // Ten steps alternate between 34 and 12 above the wall. Each is a ninth of the crown's width
    // and starts where the last one ended, so the outline has upright sides. With half 92 a step
    // is about 25 wide.
    const crown: Point[] = along(10, (t, i): Point[] => {
      const left = x + (t * 2 - 1) * half * 1.22;
      const up = -height - (i % 2 ? 12 : 34);
      return [
        [left, up],
        [left + (half * 2.44) / 9, up],
      ];
    }).flat();
    brush.form(polygon([[x - half * 1.22, -height + 8], ...crown, [x + half * 1.46, -height + 8]]), {
      fill: lighter(sand, 0.14),
      depth: 8,
    });
    brush.form(
      limb([
        [x, -height - 20, 3.4],
        [x, -height - 118, 3],
      ]),
      { fill: "#fff6e4", depth: 2 },
    );
    const cloth = path(
      `M${x + 3} ${-height - 116}Q${x + 32} ${-height - 126} ${x + 62} ${-height - 106}Q${x + 36} ${-height - 96} ${x + 62} ${-height - 74}Q${x + 30} ${-height - 84} ${x + 3} ${-height - 72}Z`,
    );
    brush.form(cloth, { fill: banner, depth: 7 });
  };
  // A doorway or window with its foot at y. The curve rises to half of its control height, so the
  // arch adds 0.95 of half: the gate, with half 44, peaks at about -117.
  const opening = (x: number, y: number, half: number, height: number) =>
    brush.form(
      path(`M${x - half} ${y}V${y - height}Q${x} ${y - height - half * 1.9} ${x + half} ${y - height}V${y}Z`),
      {
        fill: "#8a4f4a",
        depth: 8,
        shade: 0.6,
      },
    );
  // The middle tower and its windows come first, then the side towers, then the front wall, which
  // covers the feet of all three.
  turret(0, 92, 420, flag);
  opening(-26, -300, 13, 30);
  opening(30, -330, 13, 30);
  turret(-190, 70, 300, "#2b9df0");
  turret(196, 74, 260, "#ffc21f");
  const wall = polygon([
    [-250, 3],
    [-236, -170],
    [236, -170],
    [250, 3],
  ]);
  brush.form(wall, {
    fill: downwards(wall, lighter(sand, 0.25), sand, darker(sand, 0.18)),
    base: sand,
    depth: 20,
    marks: () => {
      // Remainders scatter 26 brick lines without chance, so the wall looks the same each time.
      // For i = 5, 485 % 460 and 305 % 140 both give 25, which puts the line at -205, -45.
      for (let i = 0; i < 26; i++) {
        const [x, y] = [-230 + ((i * 97) % 460), -20 - ((i * 61) % 140)];
        brush.line(path(`M${x} ${y}h26`), darker(sand, 0.35), 3, 0.5);
      }
      for (const x of [-150, 150]) brush.soft(star(x, -92, 24, 12), "#ff8a5a", 0.95);
    },
  });
  // Nine blocks of 36 with gaps of 19 run from -240 to 236, about the width of the wall's top.
  for (let i = 0; i < 9; i++)
    brush.form(box(-240 + i * 55, -198, 36, 38, 5), { fill: lighter(sand, 0.2), depth: 7 });
  // The foot at y 3 matches the bottom of the wall, so the gate reaches the ground.
  opening(0, 3, 44, 78);
  for (const [x, shell] of [
    [-76, "#ffffff"],
    [76, "#ff9fb4"],
    [-210, "#e9dcf6"],
    [214, "#ffffff"],
  ] as const)
    brush.form(oval(x, -14, 17, 15), { fill: shell, depth: 7 });
  // The heap sinks to -5 between -60 and 60, which keeps the gate clear while sand still hides the
  // foot of the wall.
  const heap = curve(
    [
      [-292, 4],
      [-250, -20],
      [-120, -13],
      [-60, -5],
      [60, -5],
      [130, -14],
      [252, -20],
      [296, 4, 1],
    ],
    true,
    0.5,
  );
  brush.form(heap, { fill: lighter(sand, 0.12), depth: 9 });
}

/**
 * The room follows the unscaled drawing: the highest pole ends at 420 + 118 = 538, within 556. A
 * taller tower needs more room.
 */
export const sandcastle = decoration("sandcastle", castle, {
  room: [334, 556, 320],

  side: "right",
  size: 1.5,
  detail: 1.5,
  looks: { flags: {} },
});

/** A stall with drinks: boxes, a board and a straw roof. */
function bar(brush: Brush, { cloth = "#17b5c0" }): void {
  for (const x of [-104, 104]) post(brush, x, 2, 178, 6, "#b97f52");
  brush.form(box(-98, -170, 196, 90, 4), { fill: "#7a4a6a", depth: 10 });
  // Seven bottles take four colours in turn. They end at y -86, behind the counter top drawn
  // later, so they seem to stand on the far side.
  for (let i = 0; i < 7; i++) {
    const colour = item(["#ff6a4d", "#ffd23f", "#8fe05a", "#ff9fd0"], i);
    brush.form(box(-84 + i * 25, -112, 13, 26, 4), { fill: colour, depth: 4, line: 1.2 });
  }
  const counter = box(-116, -84, 232, 86, 6);
  brush.form(counter, {
    fill: "#fff0d0",
    depth: 10,
    marks: () => {
      // Every second stripe is drawn and the pale counter shows between them. Twelve steps of 19.4
      // make 232.8, just over the width of 232.
      for (let i = 0; i < 12; i += 2) brush.soft(box(-116 + i * 19.4, -90, 19.4, 100, 0), cloth);
    },
  });
  brush.form(box(-124, -94, 248, 14, 6), { fill: "#e8b474", depth: 4 });
  const roof = curve(
    [
      [-142, -164, 1],
      [-70, -236],
      [0, -256],
      [70, -236],
      [142, -164, 1],
    ],
    true,
    0.3,
  );
  brush.form(roof, {
    fill: downwards(roof, "#ffd88a", "#f0b04c", "#c98236"),
    base: "#f0b04c",
    depth: 16,
    marks: () => {
      // Nineteen straws fan out from 36 either side at the ridge to 144 at the eaves, spreading
      // with the slope of the roof.
      for (let i = -9; i < 10; i++)
        brush.line(path(`M${i * 4} -256Q${i * 11} -210 ${i * 16} -160`), "#a8682c", 2.4, 0.55);
    },
  });
  crate(brush, 150, 2, 44, 40);
}

/**
 * There is more room on the right than on the left because of the crate beside the stall.
 */
export const beachBar = decoration("beachBar", bar, {
  room: [150, 266, 182],
  size: 1.25,
  looks: { teal: {}, coral: { cloth: "#ff7f5a" } },
});
