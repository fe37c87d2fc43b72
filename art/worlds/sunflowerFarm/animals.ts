/*
 * Paints the figures of a farm: cows, straw bales with a hen, and a scarecrow with a crow. Figures
 * stand near y = 0 and rise into negative y, and later strokes cover earlier ones, so the parts at
 * the back are painted first. The hen, the crow and the cow's head are drawn around an origin of
 * their own and set in place by brush.at. Fields missing from a look fall back on the painter's
 * defaults.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { post } from "../../paint/materials.ts";
import { along, type Point } from "../../paint/maths.ts";
import { grass } from "../../paint/plants.ts";
import { box, curve, limb, oval, path, polygon } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";

interface CowLook {
  readonly coat?: string;
  readonly spots?: string;
  readonly bell?: string;
}

function cow(brush: Brush, { coat = "#fffaf0", spots = "#4a3a5e", bell = "#ffc21f" }: CowLook): void {
  // A leg ends 2 below y, hoof included, so y says where it stands. The far pair gets -9 and a
  // darker coat to look further away.
  const leg = (x: number, y: number, colour: string) => {
    brush.form(box(x - 11, y - 56, 22, 58, 8), { fill: colour, depth: 7 });
    brush.form(box(x - 12, y - 13, 24, 15, 6), { fill: "#5a4560", depth: 4 });
  };
  // The far legs and the tail come before the body, which hides their upper ends.
  leg(78, -9, darker(coat, 0.12));
  leg(-22, -9, darker(coat, 0.12));
  const tail = path("M100 -108Q124 -92 112 -56");
  // The dark stroke is 3.6 wider than the one in the coat's colour, so an outline of 1.8 remains
  // on both sides.
  brush.line(tail, "#3a2440", 9);
  brush.line(tail, coat, 5.4);
  const tuft: Point[] = [
    [106, -58],
    [120, -58],
    [116, -38],
    [108, -34],
  ];
  brush.form(curve(tuft), { fill: spots, depth: 4 });
  const body = curve([
    [-58, -104],
    [-20, -130],
    [50, -132],
    [98, -122],
    [110, -86],
    [96, -48],
    [40, -36],
    [-30, -38],
    [-62, -60],
  ]);
  // Some patches run past the body, such as the one up to -140 where the back lies near -132. They
  // are painted as marks and rely on form to stop them at its edge.
  const patches = [
    curve([
      [20, -140],
      [66, -138],
      [74, -104],
      [50, -84],
      [22, -98],
    ]),
    curve([
      [-40, -70],
      [-14, -82],
      [6, -58],
      [-14, -34],
      [-44, -40],
    ]),
    curve([
      [88, -96],
      [118, -100],
      [116, -50],
      [86, -56],
    ]),
    oval(52, -50, 16, 12),
  ];
  brush.form(body, {
    fill: downwards(body, lighter(coat, 0.3), coat, darker(coat, 0.14)),
    base: coat,
    depth: 24,
    marks: () => {
      for (const patch of patches) brush.soft(patch, spots, 1, 0.3);
    },
  });
  const udder: Point[] = [
    [36, -42],
    [66, -44],
    [64, -28],
    [40, -26],
  ];
  brush.form(curve(udder), { fill: "#ffb3b8", depth: 5, line: 1.2 });
  // The near legs follow the body and the udder, and the one at 56 covers part of the udder.
  leg(56, 0, coat);
  leg(-46, 0, coat);
  // The head comes before the bell: its muzzle ends 46 below this origin, at about -66, which is
  // where the bell begins.
  brush.at(-74, -112, -0.06, 1, () => cowHead(brush, coat, spots));
  const chime: Point[] = [
    [-88, -62],
    [-74, -66],
    [-60, -62],
    [-56, -40],
    [-92, -40],
  ];
  brush.form(curve(chime), { fill: bell, depth: 6 });
  brush.soft(oval(-74, -38, 5), "#5a3a2a");
}

function cowHead(brush: Brush, coat: string, spots: string): void {
  // This shadow falls on the body, which is already painted, and has to come before the head that
  // covers most of it.
  brush.contact(oval(14, 12, 40, 44), 0.32, 7);
  for (const side of [-1, 1]) {
    const ear = () => {
      const outline: Point[] = [
        [-2, -6],
        [18, -17],
        [38, -10],
        [32, 5],
        [10, 8],
      ];
      brush.form(curve(outline), { fill: spots, depth: 6 });
      brush.soft(oval(20, -3, 10, 4.5), "#ff9fae", 0.8, 1);
    };
    // The ear is drawn pointing right. Here side also serves as the size, so -1 mirrors it for the
    // left.
    brush.at(side * 30, -20, side * 0.35, side, ear, 1);
    const horn: Point[] = [
      [side * 14, -34],
      [side * 19, -50],
      [side * 30, -56, 1],
      [side * 30, -40],
      [side * 24, -30],
    ];
    brush.form(curve(horn), { fill: "#fff0c8", depth: 4 });
  }
  const skull = curve([
    [-32, -26],
    [0, -40],
    [32, -26],
    [30, 6],
    [22, 34],
    [-22, 34],
    [-30, 6],
  ]);
  // Reaches beyond the skull on the right, so the patch colours that side of the face around the
  // eye at x = 16.
  const mask = curve([
    [2, -46],
    [40, -40],
    [38, -2],
    [16, 4],
    [8, -20],
  ]);
  brush.form(skull, { fill: coat, depth: 15, marks: () => brush.soft(mask, spots, 1, 0.3) });
  const muzzle: Point[] = [
    [-30, 18],
    [0, 8],
    [30, 18],
    [32, 34],
    [18, 46],
    [-18, 46],
    [-32, 34],
  ];
  brush.form(curve(muzzle), { fill: "#ffb3b8", depth: 9 });
  for (const side of [-1, 1]) {
    brush.soft(oval(side * 11, 26, 3.4, 5), "#b04a68", 1, 0.2);
    brush.soft(oval(side * 16, -8, 6.4, 9), INK);
    brush.soft(oval(side * 16 - 2, -12, 2.4, 3), "#ffffff");
  }
  brush.line(path("M-10 37Q0 43 10 37"), "#b04a68", 2.4);
  // Goes on last, to cover the top of the skull between the horns.
  brush.form(path("M-13 -34Q-10 -52 1 -46Q14 -54 14 -34Q6 -26 0 -32Q-6 -25 -13 -34Z"), {
    fill: spots,
    depth: 5,
  });
}

export const cows = decoration("cow", cow, {
  room: [148, 196, 142],
  size: 1.15,
  looks: {
    black: {},
    brown: { coat: "#b9683a", spots: "#fff3df" },
    tan: { coat: "#fff3df", spots: "#e59a4e", bell: "#3aa0e8" },
  },
});

interface BalesLook {
  readonly isStacked?: boolean;
  readonly hasHen?: boolean;
}

const STRAW = "#f2c558";

/** A round bale. Its cut side shows how the straw was rolled. */
function bale(brush: Brush, x: number, y: number, radius: number): void {
  // The point x, y lies at the foot of the cut side, whose centre is at y - radius. The roll
  // stretches 1.42 radius to the right, and the oval painted after it closes the left end.
  const roll = curve([
    [x - radius * 0.3, y - radius * 2],
    [x + radius * 0.95, y - radius * 1.94],
    [x + radius * 1.42, y - radius],
    [x + radius * 0.95, y - radius * 0.04],
    [x - radius * 0.3, y],
    [x - radius * 0.9, y - radius],
  ]);
  brush.form(roll, {
    fill: downwards(roll, lighter(STRAW, 0.3), STRAW, darker(STRAW, 0.3)),
    base: STRAW,
    depth: radius * 0.4,
    marks: () => {
      // The nine stalks start at heights from 0.15 to 0.15 + 8 * 0.22 = 1.91 times the radius,
      // nearly the full 2.
      for (let i = 0; i < 9; i++) {
        const stalk = path(
          `M${x + radius * 0.1} ${y - radius * (0.15 + i * 0.22)}q${radius * 0.6} -3 ${radius * 1.3} 2`,
        );
        brush.line(stalk, darker(STRAW, 0.4), 2, 0.45);
      }
    },
  });
  // The angle grows towards 26 radians, a little over four turns, while the distance grows with t
  // from nothing to 0.8 and 0.96 of the radius, just inside the oval's 0.84 and 1.
  const spiral = along(70, (t): Point => {
    const angle = t * 26;
    return [x + Math.cos(angle) * radius * 0.8 * t, y - radius + Math.sin(angle) * radius * 0.96 * t];
  });
  brush.form(oval(x, y - radius, radius * 0.84, radius), {
    fill: lighter(STRAW, 0.24),
    depth: radius * 0.3,
    // The false keeps the spiral open. Closed, it would get a stroke from the rim back to the
    // centre.
    marks: () => brush.line(polygon(spiral, false), darker(STRAW, 0.42), 2.6, 0.6),
  });
}

function hen(brush: Brush): void {
  const body = curve([
    [-30, -18],
    [-34, -36, 1],
    [-18, -26],
    [8, -24],
    [16, -44],
    [30, -44],
    [34, -26],
    [26, -6],
    [4, 2],
    [-18, 0],
  ]);
  brush.form(body, { fill: "#ffffff", depth: 9 });
  brush.form(path("M14 -42Q12 -54 19 -50Q22 -60 27 -51Q35 -54 31 -42Z"), { fill: "#f5402f", depth: 3 });
  brush.form(path("M34 -36L46 -31L33 -27Z"), { fill: "#ffb21f", depth: 2 });
  brush.soft(oval(27, -36, 2.6, 3.4), INK);
  const wing: Point[] = [
    [-20, -18],
    [2, -20],
    [8, -8],
    [-8, -3],
  ];
  brush.form(curve(wing), { fill: "#ffeccd", depth: 4, line: 1.2 });
}

/**
 * In the stack the upper bale stands at -80 while the lower ones reach up to -92, so it sinks in
 * by 12. Its shadow has to be painted after the lower bales and before the upper one.
 */
function strawBales(brush: Brush, { isStacked = true, hasHen = false }: BalesLook): void {
  if (isStacked) {
    bale(brush, 42, -4, 44);
    bale(brush, -62, 0, 46);
    brush.contact(oval(-6, -86, 60, 20), 0.4, 7);
    bale(brush, -12, -80, 42);
  } else {
    bale(brush, -10, 0, 62);
    pitchfork(brush);
  }
  // This height fits the stack: its top is at -80 - 2 * 42 = -164, so the hen sits 2 deep in the
  // straw. A single bale ends at -124, so hasHen goes with isStacked.
  if (hasHen) brush.at(-10, -162, 0, 0.78, () => hen(brush));
  grass(brush, [
    [-104, 20],
    [-94, 14],
    [88, 18],
    [98, 12],
    [0, 12],
  ]);
}

function pitchfork(brush: Brush): void {
  const handle = limb([
    [84, 2, 3.4],
    [66, -80, 3.2],
    [52, -146, 3],
  ]);
  const tines = path("M40 -138Q40 -160 36 -176M52 -146V-184M64 -140Q66 -160 68 -178M40 -140Q52 -150 64 -142");
  brush.form(handle, { fill: "#b77b4a", depth: 3 });
  brush.line(tines, "#3a2a4e", 6.4);
  brush.line(tines, "#c9c5e4", 3.2);
}

export const bales = decoration("bales", strawBales, {
  room: [135, 222, 135],
  looks: { stack: {}, fork: { isStacked: false }, hen: { hasHen: true } },
});

interface ScarecrowLook {
  readonly shirt?: string;
  readonly hat?: string;
}

function scarecrow(brush: Brush, { shirt = "#e8452f", hat = "#b5713f" }: ScarecrowLook): void {
  post(brush, 0, 0, 150, 6);
  brush.form(
    limb([
      [-96, -186, 5],
      [96, -186, 5],
    ]),
    { fill: "#b07a4c", depth: 4 },
  );
  // A blade is drawn pointing up and then turned: -1.5 and 1.6 radians lay it to the left and
  // right, 3.2 and 3.1 point it down. Blades of a bunch lie 0.22 radians apart. The bunches come
  // before the shirt, whose cuffs at 92 cover the straw's roots at 88.
  for (const [x, y, turn, count] of [
    [-88, -186, -1.5, 7],
    [88, -186, 1.6, 7],
    [-16, -84, 3.2, 5],
    [16, -84, 3.1, 5],
  ] as const)
    for (const fan of along(count, (_, i) => (i - count / 2) * 0.22))
      brush.at(x, y, turn + fan, 1, () =>
        brush.form(path("M-3 0L-2 -26L3 -24L3 0Z"), { fill: "#f6cb5c", line: 1, depth: 2 }),
      );
  const cloth = curve(
    [
      [-92, -200, 1],
      [-34, -210],
      [34, -210],
      [92, -200, 1],
      [92, -172, 1],
      [40, -168],
      [38, -86, 1],
      [-38, -86, 1],
      [-40, -168],
      [-92, -172, 1],
    ],
    true,
    0.4,
  );
  brush.form(cloth, {
    fill: shirt,
    depth: 14,
    // Dark stripes down at steps of 30 and pale ones across at steps of 24 make a check. Both are
    // mixed from shirt, so the pattern follows the look.
    marks: () => {
      for (const x of [-80, -50, -20, 10, 40, 70])
        brush.line(path(`M${x} -220V-80`), darker(shirt, 0.6), 5, 0.45);
      for (const y of [-196, -172, -148, -124, -100])
        brush.line(path(`M-100 ${y}H100`), lighter(shirt, 0.7), 4, 0.6);
    },
  });
  brush.form(box(-14, -120, 28, 24, 1), { fill: "#5fb0e8", depth: 3 });
  brush.form(oval(0, -232, 36, 34), { fill: "#f3d08c", depth: 13 });
  for (const side of [-1, 1]) {
    brush.soft(oval(side * 13, -236, 5, 6.4), INK);
    brush.soft(oval(side * 21, -224, 6, 4), "#ff7f6a", 0.8, 1.5);
  }
  brush.line(path("M-16 -218Q0 -206 16 -218"), "#7c4a2a", 3);
  brush.form(path("M-3 -230L16 -226L-2 -221Z"), { fill: "#ff8a2a", depth: 2, line: 1.2 });
  const brim: Point[] = [
    [-58, -252],
    [0, -262],
    [58, -252],
    [30, -244],
    [-30, -244],
  ];
  const top: Point[] = [
    [-30, -254, 1],
    [-22, -286],
    [4, -292],
    [26, -280],
    [30, -254, 1],
    [0, -248],
  ];
  // The brim goes before the crown, whose foot overlaps it.
  brush.form(curve(brim), { fill: hat, depth: 5 });
  brush.form(curve(top), {
    fill: hat,
    depth: 9,
    marks: () => brush.soft(box(-40, -266, 80, 12, 0), "#ffd23f"),
  });
  // The crow sits on the right sleeve, whose upper edge is near -200, so it must follow the shirt.
  brush.at(74, -196, 0, 0.8, () => crow(brush));
  grass(brush, [
    [-14, 20],
    [12, 24],
    [24, 14],
  ]);
}

function crow(brush: Brush): void {
  const body = curve([
    [-14, -6],
    [-22, -10, 1],
    [-10, -20],
    [4, -34],
    [16, -32],
    [18, -18],
    [8, -2],
  ]);
  brush.form(body, { fill: "#4a3a7a", depth: 6 });
  brush.form(path("M17 -28L29 -23L17 -20Z"), { fill: "#ffb21f", depth: 2, line: 1 });
  brush.soft(oval(10, -26, 2.4), "#ffffff");
}

export const scarecrows = decoration("scarecrow", scarecrow, {
  room: [125, 312, 125],
  size: 1.15,
  looks: { red: {}, orange: { shirt: "#ff9a2e", hat: "#5a7fd0" } },
});
