/*
 * Draws the plants, carvings and small animals of the lake's woods. Painters with several parts
 * hand them to small helpers, so pines also serve the islet and one eye serves owl, bear and
 * squirrel. Shapes are layered from back to front, and mirrored parts come from loops over -1 and
 * 1 that multiply x by the side. Most shades are made lighter or darker from one base colour, so a
 * look needs to name only a few colours to restyle a whole figure.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { stone } from "../../paint/materials.ts";
import { along, type Point, random } from "../../paint/maths.ts";
import { blade, type ConiferLook, conifer, grass, standing } from "../../paint/plants.ts";
import { curve, limb, outline, oval, path, points } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { grassPatch } from "../groundCover.ts";

/**
 * The camp scenery imports this colour too, so its grass matches the tufts here.
 */
export const MOSS = "#5fb85a";

function pine(brush: Brush, look: ConiferLook): void {
  // The look is spread last and overrides these defaults one by one, so a look that names only a
  // tone keeps the height of 400 and the width of 200.
  conifer(brush, { height: 400, width: 200, tone: "#2a9468", seed: 2, ...look });
  grass(
    brush,
    [
      [-24, 22],
      [-12, 14],
      [14, 24],
      [26, 16],
    ],
    MOSS,
  );
}

/** A few pines on a rock in the lake. */
function islet(brush: Brush, { heights = [300, 400, 250] }): void {
  heights.forEach((height, i) => {
    // Centres the trees for any number of heights: three stand at -110, 0 and 110, two at -55 and
    // 55.
    const x = (i - (heights.length - 1) / 2) * 110;
    // The seed changes with the index so that neighbouring trees differ. Their feet at -36 are
    // covered by the mossy rock, which therefore has to be painted after them.
    brush.moved(x, -36, () => pine(brush, { height, width: height / 2, tiers: 4, seed: i + 3 }));
  });
  brush.form(outline("-230 0!, -190 -34, -60 -52, 90 -48, 200 -30, 236 0!"), { fill: MOSS, depth: 14 });
  for (const [x, size] of [
    [-190, 1],
    [-120, 0.6],
    [60, 0.7],
    [170, 1.2],
  ] as const)
    brush.at(x, 0, 0, size, () => stone(brush, points("-50 0, -38 -36, 4 -50, 42 -30, 52 0"), "#8f9db8"));
}

export const islets = decoration("islet", islet, {
  room: [250, 470, 250],
  size: 1.5,
  detail: 1,
  side: "left",
  isAfloat: true,
  looks: { three: {}, two: { heights: [380, 270] } },
});

export const pines = decoration("pine", pine, {
  room: [125, 430, 125],

  detail: 1.5,
  size: 1.7,
  looks: {
    green: {},
    young: { tone: "#5aa83f", height: 330, tiers: 4, seed: 5 },
    blue: { tone: "#1f8480", height: 420, width: 190, tiers: 6, seed: 9 },
  },
});

interface MushroomLook {
  readonly cap?: string;
  readonly dots?: string;
}

function mushroom(brush: Brush, cap: string, dots: string): void {
  const stalk = curve(
    [
      [-15, 4, 1],
      [-11, -50],
      [11, -50],
      [15, 4, 1],
      [0, 9],
    ],
    true,
    0.3,
  );
  brush.form(stalk, { fill: "#fff0d6", depth: 9 });
  // Shades the top of the stalk before the cap's underside goes on, so the shadow stays beneath
  // the cap.
  brush.contact(oval(0, -52, 34, 10), 0.4);
  brush.form(oval(0, -56, 34, 9), {
    fill: "#e9cfc0",
    depth: 3,
    marks: () => {
      // Nine gills spread from one point to between -36 and 36. The hat painted afterwards hides
      // their upper part, and only the lower rim of the underside shows.
      for (let i = -4; i < 5; i++) brush.line(path(`M0 -58L${i * 9} -46`), "#b08a90", 1.6, 0.6);
    },
  });
  const hat = curve([
    [-54, -58],
    [-46, -94],
    [0, -122],
    [46, -94],
    [54, -58],
    [28, -52],
    [0, -57],
    [-28, -52],
  ]);
  brush.form(hat, {
    fill: { linear: [-40, -116, 40, -52], stops: [lighter(cap, 0.25), cap, darker(cap, 0.25)] },
    base: cap,
    depth: 16,
    marks: () => {
      for (const [x, y, radius] of [
        [-30, -76, 9],
        [-6, -96, 11],
        [22, -82, 10],
        [4, -66, 6],
        [42, -66, 6],
        [-20, -108, 6],
      ] as const)
        brush.soft(oval(x, y, radius, radius * 0.85), dots, 1, 0.3);
    },
    gloss: () => brush.soft(oval(-22, -100, 13, 5, -0.5), "#ffffff", 0.7, 2),
  });
}

function mushroomRing(brush: Brush, { cap = "#f0402f", dots = "#fff6ea" }: MushroomLook): void {
  // Sorted by y from -3 to 5, so mushrooms standing nearer are painted over those behind. Keep
  // that order when adding one.
  for (const [x, y, size, lean] of [
    [-38, -3, 0.78, -0.08],
    [46, -2, 0.66, 0.12],
    [6, 2, 1.22, 0],
    [-76, 4, 0.42, -0.1],
    [80, 5, 0.4, 0.1],
  ] as const)
    brush.at(x, y, lean, size, () => mushroom(brush, cap, dots));
  grass(
    brush,
    [
      [-62, 20],
      [-22, 16],
      [30, 18],
      [66, 22],
    ],
    MOSS,
  );
}

export const mushrooms = decoration("mushrooms", mushroomRing, {
  room: [110, 172, 110, 14],
  looks: { red: {}, brown: { cap: "#d98a45", dots: "#ffe6b8" }, blue: { cap: "#5f8ff0", dots: "#d8f4ff" } },
});

function reedBed(brush: Brush, { iris = "" }): void {
  // The seed is fixed rather than taken from the look, so all looks share the same leaves and
  // differ only in what grows on the stalks.
  const next = random(4);
  for (const [index, x] of along(15, (t) => (t * 2 - 1) * 66).entries()) {
    // Outer leaves lean outwards with some chance added: at x = 66 the lean is 23.1 give or take
    // 12. Heights run from 96 to 162.
    const [height, lean] = [96 + next() * 66, x * 0.35 + (next() - 0.5) * 24];
    // Index 0, 3, 6 and so on leave no remainder and get the light green, one leaf in three.
    blade(brush, x, height, lean, index % 3 ? "#4fae5c" : "#86cf5c");
  }
  for (const [x, height, lean] of [
    [-40, 150, -14],
    [-8, 184, 4],
    [30, 162, 14],
    [54, 130, 24],
  ] as const) {
    // At half its height the stalk has taken only 0.4 of its lean, so it bends more towards the
    // top.
    const stalk = limb([
      [x, 0, 2.6],
      [x + lean * 0.4, -height * 0.5, 2.4],
      [x + lean, -height, 2],
    ]);
    brush.form(stalk, { fill: "#6cba58", depth: 2 });
    // A colour for the iris turns each stalk into a flower; without one the stalk carries a brown
    // head instead.
    if (iris) {
      // The two side petals come first and the nearly upright one last, so it lies over both.
      for (const turn of [-1, 1, -0.2])
        brush.at(x + lean, -height + 8, turn, 1, () =>
          brush.form(path("M0 4C-12 -4 -11 -22 0 -28C11 -22 12 -4 0 4Z"), {
            fill: iris,
            depth: 4,
            line: 1.3,
          }),
        );
      brush.form(oval(x + lean, -height + 4, 4, 6), { fill: "#ffe98a", depth: 2, line: 1 });
    } else {
      const head = limb([
        [x + lean * 0.82, -height + 40, 7.4],
        [x + lean, -height + 6, 7.4],
      ]);
      brush.form(head, { fill: "#9a5a3a", depth: 5 });
    }
  }
}

export const reeds = decoration("reeds", reedBed, {
  room: [110, 234, 110],
  looks: { brown: {}, violet: { iris: "#a67cf0" }, gold: { iris: "#ffd23f" } },
});

/**
 * The eye colour reaches only the owl. The bear is drawn from the wood colour alone and ignores
 * it.
 */
interface CarvingLook {
  readonly animal?: "owl" | "bear";
  readonly wood?: string;
  readonly eyes?: string;
}

/** An animal carved from the trunk of a tree. */
function carving(brush: Brush, { animal = "owl", wood = "#c98a55", eyes = "#ffd23f" }: CarvingLook): void {
  // The stump reaches up to -70 while both animals start lower, at about -62 in the middle, so
  // painting the animal second hides the top edge of the stump.
  const stump = curve(
    [
      [-50, 8, 1],
      [-46, -70],
      [46, -70],
      [50, 8, 1],
    ],
    true,
    0.2,
  );
  standing(brush, () =>
    brush.form(stump, {
      fill: { linear: [-50, 0, 50, 0], stops: [lighter(wood, 0.1), darker(wood, 0.12), darker(wood, 0.42)] },
      base: darker(wood, 0.15),
      depth: 14,
      marks: () => {
        for (const x of [-28, -6, 18, 36])
          brush.line(path(`M${x} -70q5 36 -2 80`), darker(wood, 0.6), 3, 0.5);
      },
    }),
  );
  // Anything other than the owl is drawn as a bear, so a new kind of animal needs its own branch
  // here.
  if (animal === "owl") woodenOwl(brush, wood, eyes);
  else woodenBear(brush, wood);
  grass(
    brush,
    [
      [-52, 24],
      [-40, 16],
      [40, 26],
      [54, 18],
    ],
    MOSS,
  );
}

function eyeAt(brush: Brush, x: number, y: number, size: number): void {
  brush.soft(oval(x, y, size * 0.85, size), INK);
  // The glint moves up and to the left for either eye and is not mirrored, as if both caught the
  // same light. At size 7 it sits 2.1 to the left and 3.15 up.
  brush.soft(oval(x - size * 0.3, y - size * 0.45, size * 0.34), "#ffffff");
}

function woodenOwl(brush: Brush, wood: string, eyes: string): void {
  const body = curve([
    [-56, -74],
    [-60, -150],
    [-50, -224],
    [-56, -266, 1],
    [-22, -244],
    [22, -244],
    [56, -266, 1],
    [50, -224],
    [60, -150],
    [56, -74],
    [0, -62],
  ]);
  brush.form(body, {
    fill: { linear: [-56, -250, 50, -70], stops: [lighter(wood, 0.3), wood, darker(wood, 0.25)] },
    base: wood,
    depth: 24,
    marks: () => {
      for (let row = 0; row < 5; row++)
        for (let i = -2; i < 3; i++) {
          // Feathers are 20 apart and odd rows shift by 10, so each arc hangs below the gap
          // between two others. The rows go down from -150 to -82 in steps of 17.
          const feather = path(`M${i * 20 - 9 + (row % 2) * 10} ${-150 + row * 17}q9 12 18 0`);
          brush.line(feather, darker(wood, 0.55), 2.8, 0.7);
        }
    },
  });
  for (const side of [-1, 1]) {
    const wing = curve([
      [side * 40, -176],
      [side * 66, -156],
      [side * 64, -104],
      [side * 44, -82],
      [side * 34, -120],
    ]);
    brush.form(wing, {
      fill: darker(wood, 0.18),
      depth: 9,
      marks: () => {
        for (let i = 0; i < 4; i++)
          brush.line(
            path(`M${side * 34} ${-150 + i * 18}L${side * 66} ${-142 + i * 18}`),
            darker(wood, 0.6),
            2.6,
            0.6,
          );
      },
    });
    // The pale discs have their centres at 23 and a radius of 23, so they just touch in the
    // middle. The coloured ring sits at 22 and the pupil at 21, each a step further in, which
    // turns the gaze towards the beak.
    brush.form(oval(side * 23, -204, 23), { fill: lighter(wood, 0.5), depth: 7 });
    brush.form(oval(side * 22, -203, 13), { fill: eyes, depth: 4, line: 1.3 });
    eyeAt(brush, side * 21, -203, 7);
    for (const toe of [-8, 0, 8])
      brush.form(oval(side * 24 + toe, -70, 5, 8), { fill: "#ff9a2e", depth: 3, line: 1.2 });
  }
  // Outside the loop because it needs to lie over both discs, and the second one is painted only
  // in the loop's last pass.
  brush.form(path("M-9 -194L9 -194L0 -172Z"), { fill: "#ff9a2e", depth: 4 });
}

function woodenBear(brush: Brush, wood: string): void {
  const body: Point[] = [
    [-52, -72],
    [-58, -130],
    [-44, -176],
    [44, -176],
    [58, -130],
    [52, -72],
    [0, -62],
  ];
  brush.form(curve(body), {
    fill: wood,
    depth: 20,
    marks: () => brush.soft(oval(0, -110, 30, 36), lighter(wood, 0.5), 0.9, 2),
  });
  for (const side of [-1, 1]) {
    // The ears are painted before the head, which then covers their lower halves.
    brush.form(oval(side * 40, -262, 18), { fill: darker(wood, 0.15), depth: 7 });
    brush.soft(oval(side * 40, -262, 8), lighter(wood, 0.5), 1, 1);
    const arm = limb([
      [side * 48, -158, 14],
      [side * 52, -124, 15],
      [side * 24, -104, 13],
    ]);
    brush.form(arm, { fill: darker(wood, 0.06), depth: 8 });
  }
  const head = curve([
    [-54, -222],
    [-34, -262],
    [34, -262],
    [54, -222],
    [40, -180],
    [0, -168],
    [-40, -180],
  ]);
  brush.form(head, {
    fill: { linear: [-40, -260, 40, -170], stops: [lighter(wood, 0.3), wood, darker(wood, 0.2)] },
    base: wood,
    depth: 20,
  });
  brush.form(oval(0, -198, 25, 20), { fill: lighter(wood, 0.55), depth: 7, line: 1.3 });
  brush.form(oval(0, -209, 10, 7), { fill: "#3a2440", depth: 3 });
  brush.line(path("M0 -202V-194M-10 -190Q0 -182 10 -190"), "#3a2440", 2.8);
  for (const side of [-1, 1]) eyeAt(brush, side * 23, -226, 6.6);
  const fish = curve([
    [-30, -112],
    [0, -126],
    [44, -112],
    [56, -122, 1],
    [56, -96, 1],
    [42, -104],
    [0, -94],
  ]);
  // The fish comes after the arms, whose paws end at x = -24 and 24 and y = -104. It lies across
  // both, so the bear seems to hold it against its chest.
  brush.form(fish, { fill: "#5fc4e8", depth: 6 });
  brush.soft(oval(-18, -110, 2.4), INK);
}

export const carvings = decoration("carving", carving, {
  room: [95, 312, 95],
  size: 1.2,
  looks: { owl: {}, bear: { animal: "bear" }, greyOwl: { wood: "#a8765a", eyes: "#8fe0ff" } },
});

export const forestFloor = decoration("forestFloor", grassPatch, {
  room: [150, 44, 150],
  isGround: true,
  looks: {
    fern: { tone: "#4f9f52" },
    white: { tone: "#5fae58", flowers: ["#ffffff", "#d9c6ff"], seed: 4 },
    violet: { tone: "#57a654", flowers: ["#b48af0", "#ffffff"], seed: 6 },
  },
});

interface SquirrelLook {
  readonly fur?: string;
}

/** Squirrel with a nut. */
function squirrel(brush: Brush, { fur = "#d9783a" }: SquirrelLook): void {
  // The tail goes first because the body overlaps its root.
  const tail = curve([
    [22, -6],
    [58, -16],
    [72, -62],
    [54, -100],
    [24, -96],
    [34, -76],
    [36, -44],
    [14, -26],
  ]);
  brush.form(tail, {
    fill: downwards(tail, lighter(fur, 0.35), fur, darker(fur, 0.2)),
    base: fur,
    depth: 16,
  });
  const body = curve([
    [-26, 2],
    [-30, -34],
    [-12, -58],
    [14, -50],
    [28, -20],
    [22, 2, 1],
  ]);
  brush.form(body, {
    fill: fur,
    depth: 14,
    marks: () => brush.soft(oval(-20, -20, 13, 24), "#fff0d6", 1, 1.5),
  });
  brush.form(oval(-22, -98, 5, 12, -0.2), { fill: darker(fur, 0.15), depth: 4 });
  brush.form(oval(-4, -98, 5, 12, 0.2), { fill: darker(fur, 0.15), depth: 4 });
  // Painted over the feet of both ears: they reach down to about -86, while the head's top is at
  // -98.
  brush.form(oval(-16, -76, 25, 22), { fill: fur, depth: 11 });
  brush.soft(oval(-30, -68, 10, 8), "#fff0d6", 1, 0.5);
  brush.soft(oval(-40, -71, 3.4, 2.6), "#3a2440");
  // A single eye is enough, since the head is seen from the side with the nose at x = -40.
  eyeAt(brush, -20, -80, 5.4);
  brush.form(oval(-30, -34, 9, 11), { fill: "#a5653a", depth: 5 });
  brush.form(oval(-30, -43, 10, 5), { fill: "#7a4a2e", depth: 3, line: 1.2 });
  // The paw is painted last so that it lies over the edge of the nut and appears to grip it.
  brush.form(oval(-18, -36, 8, 6, -0.4), { fill: lighter(fur, 0.1), depth: 4, line: 1.3 });
}

/**
 * More room on the right than on the left, 80 against 52, because the tail swings out to 72 on
 * that side.
 */
export const squirrels = decoration("squirrel", squirrel, {
  room: [52, 116, 80],
  looks: { red: {}, brown: { fur: "#a8704a" } },
});
