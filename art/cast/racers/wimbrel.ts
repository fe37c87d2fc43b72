/*
 * Paints a bird with goggles and a scarf in a red kart. Unlike a furry racer it brings its own
 * head, with wings in place of arms, and its depth comes from painting order: whatever lies behind
 * the head is drawn before it, the rest after it. The skull turns longitude and latitude into
 * picture points and tells which of them face us, with longitude 0 at the nape and 180 at the
 * bill. The kart is added to the scene part by part, with a painter for the shell and its details.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { along, item, lerp, type Point, rad, SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, type Joint, limb, oval, path, polygon } from "../../paint/shapes.ts";
import { back } from "../body.ts";
import { starSign } from "../emblems.ts";
import {
  bumper,
  cockpit,
  emblem,
  exhausts,
  mudguards,
  nose,
  paintShell,
  pods,
  tailLamps,
  wheels,
} from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import { outline, type Skull } from "../Skull.ts";

const COLOURS = { body: "#f5402f", trim: "#fff0d2", accent: "#ffb21f", seat: "#51418a", hub: "#ffc23d" };
const [BUFF, BROWN, DARK, CREAM, TEAL, GOLD] = [
  "#f6c07a",
  "#c27a3e",
  "#6b3626",
  "#fff0cc",
  "#12bdb4",
  "#ffb21f",
];

/** The roadster: a round red shell, four fat mudguards, two trumpets. */
function roadster(scene: Scene): void {
  // Wheels and mudguards share these measures, so the guards keep fitting when a wheel is changed.
  const rear = { x: 70, z: 0, radius: 30.5, half: 20, hub: COLOURS.hub };
  wheels(scene, "nose", { x: 62, z: 98, radius: 22, half: 13, hub: COLOURS.hub });
  wheels(scene, "rear", rear);
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  mudguards(scene, "rear", rear, COLOURS);
  // The trumpets end at the second point, which the racer's pipe mouth repeats.
  exhausts(scene, [27, 33, 2], [41, 50, -22]);
  scene.add(
    "rear",
    [0, 36, -12],
    (brush) => {
      const floor = scene.rig.body([-38, 17, -6, 8], [38, 17, -6, 8], [-30, 12, -12, 5], [30, 12, -12, 5]);
      brush.form(floor, { fill: "#463b66", depth: 6 });
      // The stripe widens from 16 at the top to 22 at the bottom. Its ends, at heights 68 and 8,
      // lie beyond the shell's balls, so it crosses the shell from top to bottom.
      paintShell(brush, scene, COLOURS.body, COLOURS.trim, {
        balls: SHELL,
        depth: 15,
        lift: -5,
        stripe: [
          [-8, 68, -14],
          [8, 68, -14],
          [11, 8, -26],
          [-11, 8, -26],
        ],
        glint: [-21, 53, -17],
      });
      emblem(brush, scene, [0, 36, -25], COLOURS, starSign);
      tailLamps(brush, scene, [31, 29, -22]);
    },
    12,
  );
  bumper(scene, 31, 13.5, -25);
}

/**
 * Each row is x, y, z and radius. The two balls at x 0 fill the middle, and the others are
 * mirrored pairs.
 */
const SHELL: Ball[] = [
  [-30, 30, -9, 13],
  [30, 30, -9, 13],
  [-22, 48, -5, 12],
  [22, 48, -5, 12],
  [0, 52, -5, 11.5],
  [0, 27, -13, 13],
  [-34, 24, 8, 10],
  [34, 24, 8, 10],
];

/** A folded wing: three flight feathers with pale tips, and the shoulder over them. */
function wing(brush: Brush): void {
  // The lowest and shortest feather comes first, so each longer one overlaps the one below it.
  for (const [turn, length, colour] of [
    [0.62, 40, "#94502c"],
    [0.3, 47, "#ad6736"],
    [-0.02, 51, "#c67f45"],
  ] as const) {
    // Most points are shares of the length, so one outline serves all three feathers: at length 40
    // the upper edge is fullest at 22 and the tip is at 40.
    const feather = curve([
      [0, -8],
      [length * 0.55, -10],
      [length * 0.92, -7],
      [length, 0],
      [length * 0.9, 7],
      [length * 0.5, 9],
      [0, 8],
    ]);
    brush.at(-2, 1, turn, 1, () =>
      brush.form(feather, {
        fill: colour,
        depth: 6,
        line: 1.5,
        // The pale oval is centred 3 beyond the tip and reaches 12 back, so it colours the last 9
        // of any feather.
        marks: () => brush.soft(oval(length + 3, 0, 12, 14), CREAM, 0.95, 0.5),
      }),
    );
  }
  const shoulder = curve([
    [-12, -9],
    [2, -13],
    [18, -12],
    [27, -4],
    [25, 6],
    [14, 15],
    [0, 18],
    [-12, 12],
  ]);
  // The shoulder is painted over the feathers to hide their roots.
  brush.form(shoulder, {
    fill: { linear: [0, -12, 12, 18], stops: ["#dc9450", "#b9713a"] },
    base: BROWN,
    depth: 8,
    marks: () => {
      for (const [x, y] of [
        [10, -3],
        [17, 3],
        [4, 4],
        [11, 9],
      ] as const)
        brush.line(path(`M${x - 4} ${y - 2}q5 5 7 -1`), CREAM, 1.8, 0.8);
    },
  });
}

function body(scene: Scene, cheer: boolean): void {
  back(scene, {
    colour: BUFF,
    marks: (brush, shape) => {
      const [left, top, right] = shape.getBounds();
      brush.soft(oval((left + right) / 2, top + 30, 16, 34), BROWN, 0.6, 5);
    },
  });
  for (const side of SIDES)
    scene.add(
      "body",
      [side * 34, 84, 44],
      (brush) => {
        // At rest a wing stays by the body with a slight turn of 0.1. A cheer moves it out by 22
        // and down by 8, turns it the other way to -0.4 and makes it 1.4 times as large. The side
        // reverses the move and the turn for the other wing.
        const up = cheer ? 1 : 0;
        const [x, y, scale] = scene.rig.project([side * 22, 94, 22]);
        const size = scale * (1 + up * 0.4);
        // The width scale carries the sign of the side, which mirrors the wing. The height scale
        // is passed separately and stays positive, or that wing would also stand on its head.
        brush.at(
          x + side * up * 22,
          y + up * 8,
          side * (0.1 - up * 0.5),
          side * size,
          () => wing(brush),
          size,
        );
      },
      16,
    );
}

/** The tail, which sticks out above the seat like an open fan. */
function tail(brush: Brush): void {
  brush.contact(oval(3, -12, 24, 18), 0.45, 4);
  const feather = path("M-3.5 2C-10 -7 -10.5 -22 0 -27C10.5 -22 10 -7 3.5 2Z");
  // The feathers go from the outer pair inwards, and the largest, upright one comes last, on top
  // of the rest.
  for (const [turn, size, colour] of [
    [-64, 1.05, "#b56a36"],
    [64, 1.05, "#a9602f"],
    [-33, 1.12, "#d48c4a"],
    [33, 1.12, "#c67c3f"],
    [0, 1.16, "#e8a25b"],
  ] as const)
    brush.at(0, 0, rad(turn), size, () =>
      brush.form(feather, {
        fill: colour,
        depth: 6,
        line: 1.3,
        marks: () => {
          brush.line(path("M-12 -10q12 -6 24 0"), DARK, 4, 0.9);
          brush.soft(path("M-13 -17q13 -7 26 0V-40H-13Z"), CREAM, 1, 0.3);
        },
      }),
    );
}

/**
 * Only the right half is written down, from top to bottom. The left half is its mirror image in
 * reverse order, so the outline runs round once without crossing itself. A corner keeps its third
 * value, and the other points stay plain pairs.
 */
const HEAD = (() => {
  const right: Point[] = [
    [28, -41],
    [46, -23],
    [53, 2],
    [52, 17],
    [57, 25, 1],
    [48, 28],
    [50, 36, 1],
    [39, 37],
    [22, 45],
  ];
  const left = right.map(([x, y, corner]): Point => (corner ? [-x, y, 1] : [-x, y])).reverse();
  return curve([[0, -47], ...right, [0, 48], ...left]);
})();

function head(brush: Brush, skull: Skull): void {
  // The bill is drawn exactly once. When it points away from us, it goes before the head, which
  // then hides its root; when it points towards us, it goes on top of everything.
  const towardsUs = skull.at(180, -6)[2] > 0;
  if (!towardsUs) bill(brush, skull);
  // Goggles are tried before the head and again at the end. Each one takes only the pass that
  // suits its direction.
  for (const side of SIDES) goggle(brush, skull, side, false);
  brush.contact(oval(3, 22, 44, 32), 0.5, 5);
  brush.form(HEAD, {
    fill: { linear: [-20, -46, 20, 48], stops: ["#ffd391", BUFF, "#e5a05c"] },
    base: BUFF,
    dark: "#d98248",
    depth: 20,
    marks: () => {
      brush.soft(oval(-4, 46, 40, 14), CREAM, 0.8, 5);
      for (const side of SIDES)
        brush.soft(
          skull.stripe(side * 0.4, 0.27, (t) => Math.min(1, 0.45 + t * 6)),
          DARK,
          1,
          0.4,
        );
      // The width grows quickly and then stays full: this stripe starts at 0.2 and reaches 1 at t
      // 0.16, the dark pair starts at 0.45 and gets there at about 0.09.
      brush.soft(
        skull.stripe(0, 0.135, (t) => Math.min(1, 0.2 + t * 5)),
        CREAM,
        1,
        0.35,
      );
    },
    gloss: () => {
      brush.soft(oval(-24, -28, 14, 6, -0.65), "#fff6d8", 0.5, 3.5);
      featherRows(brush, skull);
    },
  });
  // The strap lies on the finished head but under the front goggles, whose cups cover its ends.
  brush.form(skull.band(4, 8, 1.015), {
    fill: TEAL,
    depth: 5,
    line: 1.3,
    gloss: () => brush.line(skull.band(4, 1.2), lighter(TEAL, 0.6), 1.6, 0.8),
  });
  const [x, y, facing] = skull.at(0, 4, 1.02);
  // The buckle sits on the nape and disappears before it reaches the edge. As the head turns, it
  // gets narrower but keeps its height: a yaw of 60 degrees halves the width, and at 75 degrees
  // the cosine of 0.26 is raised to 0.3.
  if (facing > 0.2)
    brush.at(
      x,
      y,
      0,
      Math.max(0.3, Math.cos(skull.yaw)),
      () =>
        brush.form(path("M-9 -7Q-9 -10 -6 -10H6Q9 -10 9 -7V7Q9 10 6 10H-6Q-9 10 -9 7Z"), {
          fill: GOLD,
          depth: 4,
          line: 1.3,
        }),
      1,
    );
  for (const side of SIDES) goggle(brush, skull, side, true);
  if (towardsUs) bill(brush, skull);
}

/** Full rows of small feathers. Only three marks on the nape would look like a sleeping face. */
function featherRows(brush: Brush, skull: Skull): void {
  // Feathers stand 22 degrees apart. The first row runs from -88 to 88; the second starts 11 later
  // and drops its ninth, so it runs from -77 to 77 and its feathers fall between those of the
  // first.
  const row = (from: number, latitude: number) => along(9, (_, i) => [from + i * 22, latitude] as const);
  for (const [longitude, latitude] of [...row(-88, -17), ...row(-77, -30).slice(0, 8)]) {
    const [x, y, facing] = skull.at(longitude, latitude);
    if (facing <= 0.1) continue;
    // The ends lie 5 degrees higher than the middle, and the curve's control point is 3 lower on
    // the picture, which gives a small hanging arc.
    const left = skull.at(longitude - 6, latitude + 5);
    const right = skull.at(longitude + 6, latitude + 5);
    brush.line(path(`M${left[0]} ${left[1]}Q${x} ${y + 3} ${right[0]} ${right[1]}`), "#c98048", 2.2, 0.6);
  }
}

function bill(brush: Brush, skull: Skull): void {
  // The bill starts inside the skull, at 0.8 of its radius, and ends at 3.3. Its latitude goes
  // from -6 to about -4 and then falls to -24, which bends the tip down, while half its thickness
  // shrinks from 11 to 2.6.
  const joints = along(9, (t): Joint => {
    const [x, y] = skull.at(180, -6 + 15 * t - 33 * t * t, 0.8 + t * 2.5);
    return [x, y, lerp(11, 2.6, t ** 0.8)];
  });
  // The gradient runs from root to tip, so the dark end stays at the tip whichever way the head
  // turns.
  const [root, tip] = [item(joints, 0), item(joints, -1)];
  brush.form(limb(joints, 6), {
    fill: {
      linear: [root[0], root[1], tip[0], tip[1]],
      stops: [
        [0, "#ffc48a"],
        [0.5, "#ff9152"],
        [0.82, "#a04a4c"],
        [1, "#5d3048"],
      ],
    },
    base: "#f58f55",
    depth: 6,
  });
}

/** One side of the goggles, with the eye behind the glass. From behind, it is the only part of the face that we see. */
function goggle(brush: Brush, skull: Skull, side: number, front: boolean): void {
  const longitude = side * 113;
  const facing = skull.at(longitude, 5)[2];
  // The comparison is made first, then checked against the pass. Of the two calls for a side, one
  // returns here and the other draws. The limit lies below zero, so a goggle just past the edge
  // still counts as front.
  if (facing > -0.12 !== front) return;
  // Two discs make the cup: a wide one sunk into the skull at 0.88 and a narrower one standing out
  // at 1.15. The outline around both gives its sloping wall.
  const cup = outline([...skull.disc(longitude, 5, 0.43, 0.88), ...skull.disc(longitude, 5, 0.385, 1.15)]);
  brush.form(cup, { fill: GOLD, depth: 6 });
  if (!front) return;
  // The glass lies at 1.16, just above the cup's rim, and is smaller than it, 0.3 against 0.385,
  // which leaves a gold ring.
  const [x, y] = skull.at(longitude, 5, 1.16);
  brush.form(skull.patch(longitude, 5, 0.3, 1.16), {
    fill: { linear: [x - 8, y - 14, x + 8, y + 14], stops: ["#ffffff", "#dff8ff", "#8fdcf5"] },
    base: "#bfeefb",
    depth: 4,
    line: 1.1,
    lineColour: "#7a3f1a",
    shade: 0.6,
    // The pupil and the glint each lie a little further out than the layer below. They are placed
    // by longitude too, so they shift with the head.
    marks: () => {
      brush.soft(skull.patch(side * 118, 4, 0.17, 1.17), "#2a1430", 1, 0.25);
      brush.soft(skull.patch(side * 114, 10, 0.062, 1.18), "#ffffff", 1, 0.2);
    },
  });
}

/** Three feathers on the crown. */
function crest(brush: Brush): void {
  const feather = path("M-8 4C-11 -10 -7 -23 6 -28C4 -17 9 -8 8 4Z");
  // The middle feather is the largest and comes last, over the feet of the other two.
  for (const [turn, size] of [
    [-44, 0.95],
    [38, 0.85],
    [-5, 1.25],
  ] as const)
    brush.at(0, 6, rad(turn), size, () => brush.form(feather, { fill: DARK, depth: 6 }));
}

function neck(brush: Brush): void {
  brush.contact(oval(2, 9, 36, 11), 0.45, 4);
  const wrap = curve([
    [-35, -7],
    [0, -10],
    [35, -7],
    [37, 6],
    [0, 13],
    [-37, 6],
  ]);
  brush.form(wrap, {
    fill: TEAL,
    depth: 8,
    marks: () => brush.line(path("M-20 12Q-8 2 12 4M-4 14Q10 6 30 4"), darker(TEAL, 0.5), 1.6, 0.6),
  });
}

/** The scarf's ends stream to the left from the knot at (0, 0). */
function scarf(brush: Brush): void {
  // The shorter, darker strip lies behind the longer one, and its other wave value keeps their
  // folds from matching. The knot comes last and covers both starts.
  streamer(brush, -2, 74, 9, darker(TEAL, 0.25), 1.5);
  streamer(brush, 5, 94, 11, TEAL, 0);
  brush.form(oval(-2, 3, 9, 8.5), { fill: lighter(TEAL, 0.12), depth: 6 });
}

/** A flat strip of cloth with a swallow tail. Its folds are bands of light and shade. */
function streamer(
  brush: Brush,
  y: number,
  length: number,
  width: number,
  colour: string,
  wave: number,
): void {
  // Gives a point on the middle line and half the width there, for t from 0 to 1. The sway is
  // multiplied by t, so the strip stays still at the knot and swings most at its end. With length
  // 94 and width 11, the half width grows from 6.8 to 12.3.
  const spine = (t: number): Joint => [
    -t * length,
    y - t * 20 + Math.sin(t * 5.4 + wave) * 6 * t,
    width * (0.62 + 0.5 * t),
  ];
  // Steps sideways from the middle line. The direction comes from a second point slightly further
  // on, and dividing by the step makes the distance exact. The line always moves left, so the step
  // is never zero.
  const across = (t: number, far: number): Point => {
    const [from, to] = [spine(t), spine(t + 0.01)];
    const step = Math.hypot(to[0] - from[0], to[1] - from[1]);
    return [from[0] - ((to[1] - from[1]) / step) * far, from[1] + ((to[0] - from[0]) / step) * far];
  };
  const edge = (way: number) => along(27, (t) => across(t, way * spine(t)[2]));
  const [notchX, notchY] = spine(0.84);
  // The outline goes out along one edge, in to the notch at t 0.84 and back along the other edge,
  // which must be reversed or the shape would cross itself.
  const cloth = polygon([...edge(-1), [notchX, notchY], ...edge(1).reverse()]);
  brush.form(cloth, {
    fill: downwards(cloth, lighter(colour, 0.12), colour),
    base: colour,
    depth: 5,
    shade: 0.8,
    marks: () => {
      // A fold reaches 20 to each side, more than the widest half width of 12.3, so it crosses the
      // whole strip.
      const fold = (t: number, tone: string, wide: number, strength: number, blur: number) =>
        brush.line(polygon([across(t, -20), across(t, 20)], false), tone, wide, strength, blur);
      fold(0.2, darker(colour, 0.6), 8, 0.5, 2.2);
      fold(0.5, lighter(colour, 0.7), 8, 0.42, 2.2);
      fold(0.78, darker(colour, 0.6), 8, 0.45, 2.2);
      fold(0.7, CREAM, 4.5, 1, 0);
    },
  });
}

/**
 * The crest takes the place of an ear, alone at latitude 84. The scarf's four joints give three
 * bones and end at x -94, the length of its longer strip, so the two belong together.
 */
export const wimbrel: Racer = {
  colours: COLOURS,
  kart: roadster,
  body,
  skull: [52, 47],
  head,
  ears: [{ longitude: 0, latitude: 84, paint: crest }],
  neck,
  tail,
  ribbon: {
    on: "neck",
    joints: [
      [0, 0, 8],
      [-32, -5, 8],
      [-63, -11, 8],
      [-94, -18, 8],
    ],
    paint: scarf,
  },
  pipe: { mouth: [41, 50, -22], aim: 16 },
  gaze: 0.86,
};
