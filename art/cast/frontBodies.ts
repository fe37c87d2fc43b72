/*
 * Builds the front view of each kart from parts that it hands to the scene as drawing callbacks,
 * each with a spot and some with a `nearer` number. A kart function adds its wheels first and the
 * shell of its nose last, and takes its colours from the livery. Solid shapes are given as balls
 * of x, y, z and radius in the kart's own space: x runs to the sides, y up from the road and z
 * backwards, with the rear wheels at about 100. Flat details are drawn in local coordinates
 * through onTail.
 */
import { type Brush, downwards, rightwards } from "../paint/Brush.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { SIDES, type Spot } from "../paint/maths.ts";
import type { Ball } from "../paint/Rig.ts";
import { box, oval, path } from "../paint/shapes.ts";
import { emblem, mirror, mudguards, onTail, type Paintwork, paintShell, type Shell } from "./parts.ts";
import type { Scene } from "./Scene.ts";
import { paintWheel, type Wheel } from "./wheel.ts";

// The bodies of the six karts from the front. The folder racers/ has the same karts from behind. The nose is at z = 0.

export interface Livery {
  readonly colours: Paintwork;
  readonly sign: (brush: Brush, colour: string) => void;
}

export type FrontBody = (scene: Scene, livery: Livery) => void;

/**
 * The hub is left out because it comes from the livery's colours, not from the kart.
 */
type Axle = Omit<Wheel, "hub">;

const CANE = "#e8c45a";
const DARK = "#3a2a52";

/**
 * Takes balls for the right side and returns them for both. A ball on the centre line, with x = 0,
 * comes out twice.
 */
const bothSides = (...balls: Ball[]) => SIDES.flatMap((side) => mirror(side, ...balls));

function axles(scene: Scene, { hub }: Paintwork, front: Axle, rear: Axle): void {
  // The spin goes to all four wheels, the steering to the front pair alone, which also gets a
  // `nearer` of 6.
  const { spin, steer } = scene.wheels;
  for (const side of SIDES)
    for (const [axle, turn, nearer] of [
      [rear, 0, 0],
      [front, steer, 6],
    ] as const) {
      // The new x must follow the spread: `axle.x` is a distance from the middle, and this one
      // carries the side's sign.
      const wheel = { ...axle, x: side * axle.x, steer: turn, hub };
      const draw = (brush: Brush) => paintWheel(brush, scene.rig, wheel, spin);
      scene.add("nose", [wheel.x, wheel.radius - 1, wheel.z], draw, nearer);
    }
}

/** Adds something that both sides of a kart have. `at` is its place on the right side. */
function pair(scene: Scene, [x, y, z]: Spot, draw: (brush: Brush, side: number) => void, nearer = 0): void {
  // Only the spot is mirrored here; `draw` has to apply `side` to its own coordinates.
  for (const side of SIDES) scene.add("nose", [side * x, y, z], (brush) => draw(brush, side), nearer);
}

/** The bonnet with the racer's sign at `signAt`. `fittings` paints everything else that is fixed to it. */
function bonnet(
  scene: Scene,
  { colours, sign }: Livery,
  shell: Shell,
  signAt: Spot,
  fittings: (brush: Brush) => void,
): void {
  // Shell, fittings, emblem: in this order the sign ends on top. `...shell` follows the two
  // defaults so that a kart can override them, as the off-roader does with a depth of 10 in place
  // of 15.
  const draw = (brush: Brush) => {
    paintShell(brush, scene, colours.body, colours.trim, { lift: -6, depth: 15, ...shell });
    fittings(brush);
    emblem(brush, scene, signAt, colours, sign, 14.5);
  };
  // 34 is well above the 14 or less that wheels and pairs are given, as the bonnet lies in front
  // of them.
  scene.add("nose", [0, 30, 10], draw, 34);
}

/** A stripe over the bonnet, from the steering wheel down to the road. `half` is half its width at the road. */
const stripe = (half: number): Spot[] => [
  [-10, 80, 40],
  [10, 80, 40],
  [11, 46, -10],
  [half, 10, -30],
  [-half, 10, -30],
  [-11, 46, -10],
];

function painted(brush: Brush, { rig }: Scene, colour: string, balls: readonly Ball[]): void {
  const shape = rig.body(...balls);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.4), colour, darker(colour, 0.22)),
    base: colour,
    depth: 6,
  });
}

function chrome(brush: Brush, { rig }: Scene, ...balls: Ball[]): void {
  const tube = rig.body(...balls);
  brush.form(tube, {
    fill: downwards(tube, "#ffffff", "#f1eeff", "#a9a2cc", "#d8d3f0"),
    base: "#c9c5e4",
    depth: 4,
    shade: 0.5,
  });
}

function headlamp(brush: Brush, scene: Scene, at: Spot, size = 1): void {
  onTail(brush, scene, at, () => {
    // `size` scales both discs, so 1.2 gives radii of 13.8 and 9.6, while the glint keeps its size
    // and offset.
    brush.form(oval(0, 0, 11.5 * size), {
      fill: { linear: [-8, -9, 7, 9], stops: ["#ffffff", "#dcd9f0", "#8a83b2"] },
      base: "#c9c5e4",
      depth: 3,
      line: 1.6,
    });
    brush.form(oval(0, 0, 8 * size), {
      fill: { radial: [-2, -3, 0, 0, 0, 9 * size], stops: ["#ffffff", "#fff6c0", "#ffd65a"] },
      base: "#ffe68a",
      depth: 3,
      line: 0.8,
      gloss: () => brush.soft(oval(-2.5, -3, 3, 1.8, -0.4), "#ffffff", 1, 0.3),
    });
  });
}

function headlamps(brush: Brush, scene: Scene, [x, y, z]: Spot, size = 1): void {
  for (const side of SIDES) headlamp(brush, scene, [side * x, y, z], size);
}

/** The hero's kart, with striped mudguards and a round nose. */
export const roadster: FrontBody = (scene, livery) => {
  const front = { x: 64, z: 8, radius: 25, half: 17 };
  const rear = { x: 70, z: 108, radius: 31, half: 20 };
  axles(scene, livery.colours, front, rear);
  // The mudguards get the same axle objects as the wheels, so they stay with a wheel that is moved
  // or resized.
  for (const axle of [rear, front])
    mudguards(scene, "nose", axle, livery.colours, { from: 40, to: 158, gap: 3 });
  const balls = bothSides(
    [30, 26, -12, 12],
    [24, 40, -6, 11],
    [27, 50, 34, 12],
    [0, 56, 30, 11],
    [34, 28, 20, 11],
  );
  bonnet(scene, livery, { balls, stripe: stripe(13), glint: [-23, 56, 8] }, [0, 40, -21], (brush) => {
    brush.form(scene.rig.body(...bothSides([19, 17, -24, 5])), { fill: DARK, depth: 4, line: 1.4 });
    headlamps(brush, scene, [31, 35, -20]);
    chrome(brush, scene, ...bothSides([42, 13, -27, 5]));
  });
};

/** Covered wheels, a grille with two big teeth, and fins that stand up like ears. */
export const cruiser: FrontBody = (scene, livery) => {
  const { body, trim } = livery.colours;
  axles(
    scene,
    livery.colours,
    { x: 62, z: 8, radius: 21, half: 13 },
    { x: 66, z: 108, radius: 26, half: 16 },
  );
  pair(
    scene,
    [70, 60, 108],
    (brush, side) => {
      // The fin goes first, then its pink inside, and the cover of the rear wheel last, so that it
      // hides the fin's root.
      painted(brush, scene, body, mirror(side, [74, 48, 104, 13], [86, 90, 116, 13], [96, 122, 122, 7]));
      onTail(brush, scene, [side * 86, 92, 102], () => brush.soft(oval(0, 0, 5, 19), "#ffb3d6"), {
        turn: side * 0.28,
      });
      painted(brush, scene, body, mirror(side, [54, 42, 84, 11], [76, 42, 84, 11], [66, 48, 120, 12]));
    },
    12,
  );
  pair(
    scene,
    [62, 40, 4],
    (brush, side) => {
      const balls = mirror(side, [52, 34, -12, 13], [70, 34, -12, 13], [62, 44, -6, 13], [62, 42, 44, 13]);
      paintShell(brush, scene, body, trim, { balls, depth: 12, lift: 6, glint: [side * 62 - 6, 54, -6] });
      // The lamp sits on the wheel cover, so it is painted right after it and not among the
      // bonnet's fittings.
      headlamp(brush, scene, [side * 62, 37, -24]);
    },
    14,
  );
  const balls = bothSides([30, 26, -14, 13], [18, 44, -8, 14], [26, 50, 34, 12], [36, 28, 20, 11]);
  bonnet(scene, livery, { balls, stripe: stripe(9), glint: [-23, 57, 8] }, [0, 47, -21], (brush) => {
    onTail(brush, scene, [0, 27, -27], () => {
      brush.form(path("M-32 -5Q0 0 32 -5Q24 11 0 11T-32 -5Z"), { fill: DARK, depth: 4, line: 1.4 });
      // Teeth 8 wide that start at -8 and 0 meet in the middle and span -8 to 8.
      for (const x of [-8, 0]) brush.form(box(x, -3, 8, 11, 2), { fill: "#ffffff", depth: 2, line: 0.9 });
    });
    chrome(brush, scene, ...bothSides([58, 13, -29, 5]));
  });
};

/** Square and high on knobbly tyres, with a guard before its slotted grille, and a flag. */
export const offRoader: FrontBody = (scene, livery) => {
  const { body, trim, accent } = livery.colours;
  const tyre = { radius: 31, half: 18, tread: "blocks" } as const;
  // The rear radius of 33 has to follow the spread, or the shared 31 would replace it.
  axles(scene, livery.colours, { ...tyre, x: 68, z: 8 }, { ...tyre, x: 71, z: 108, radius: 33 });
  for (const z of [108, 8])
    pair(
      scene,
      [68, 68, z],
      (brush, side) => {
        const corners = [46, 88].flatMap((x) => mirror(side, [x, 63, z - 26, 4], [x, 70, z + 22, 4]));
        const band = [63, 73].map((x): Spot[] => [
          [side * x, 56, z - 32],
          [side * x, 76, z + 26],
        ]);
        // The second edge is reversed so that the corners run round the band: front and back at
        // 63, then back and front at 73. Unreversed, the outline would cross itself.
        const stripe = band.flatMap((edge, i) => (i ? edge.reverse() : edge));
        paintShell(brush, scene, body, trim, { balls: corners, depth: 6, lift: 7, stripe });
      },
      14,
    );
  // The scene gets a spot partway up the whip, at height 100, but the drawing starts from its foot
  // at 72.
  scene.add("nose", [-74, 100, 124], (brush) =>
    onTail(brush, scene, [-74, 72, 124], () => {
      const whip = path("M0 0Q-3 -36 -14 -72");
      // The wide dark line under the narrow light one leaves an edge of 1.4 on each side.
      brush.line(whip, INK, 5.4);
      brush.line(whip, "#d9d3f0", 2.6);
      brush.form(path("M-14 -74Q-32 -74 -50 -60Q-30 -54 -9 -52Z"), { fill: accent, depth: 5, line: 1.6 });
    }),
  );
  const balls = bothSides([40, 24, -16, 6], [40, 58, -16, 6], [36, 62, 34, 6], [40, 24, 30, 6]);
  bonnet(scene, livery, { balls, depth: 10, glint: [-28, 63, -10] }, [0, 52, -23], (brush) => {
    for (const x of [-16, -8, 0, 8, 16])
      brush.line(
        scene.rig.face(
          [
            [x, 24, -22],
            [x, 42, -22],
          ],
          false,
        ),
        DARK,
        4.4,
      );
    headlamps(brush, scene, [32, 45, -23], 0.95);
    painted(brush, scene, accent, bothSides([46, 17, -29, 5.5]));
    // These uprights stand at z = -34, before the bumper at -29, and so come after it.
    for (const side of SIDES)
      painted(brush, scene, DARK, mirror(side, [24, 11, -34, 3.6], [24, 27, -34, 3.6]));
  });
};

/** A slim, tall bonnet between huge rear wheels; chimneys and bumper are of bamboo. */
export const tractor: FrontBody = (scene, livery) => {
  const { rig } = scene;
  axles(
    scene,
    livery.colours,
    { x: 52, z: 2, radius: 19, half: 11 },
    { x: 76, z: 100, radius: 47, half: 21 },
  );
  const cane = (brush: Brush, from: Ball, to: Ball) => {
    const shape = rig.body(from, to);
    const [[fromX, fromY], [toX, toY]] = [rig.project(from), rig.project(to)];
    // A knot has to cross the pole, so its direction is chosen on the screen, after projection:
    // upright strokes for a pole that lies mostly sideways, like the bumper, and level ones for a
    // pole that stands, like the chimneys.
    const knot = Math.abs(toX - fromX) > Math.abs(toY - fromY) ? "m0 -9q3 9 0 18" : "m-9 0q9 3 18 0";
    brush.form(shape, {
      fill: rightwards(shape, lighter(CANE, 0.4), CANE, darker(CANE, 0.2)),
      base: CANE,
      depth: 5,
      marks: () => {
        // The relative move at the start of `knot` centres the stroke on the pole's axis. For an x
        // from -40 to 40, t = 0.22 puts it at -22.4.
        for (const t of [0.22, 0.5, 0.8])
          brush.line(
            path(`M${fromX + (toX - fromX) * t} ${fromY + (toY - fromY) * t}${knot}`),
            "#9a7a2a",
            2.3,
          );
      },
    });
  };
  pair(scene, [66, 80, 126], (brush, side) => cane(brush, [side * 62, 60, 126, 7], [side * 84, 140, 130, 7]));
  const balls = bothSides([17, 24, -14, 11], [14, 54, -12, 13], [17, 54, 34, 12], [24, 28, 30, 11]);
  bonnet(scene, livery, { balls, stripe: stripe(9), glint: [-17, 63, -6] }, [0, 52, -25], (brush) => {
    onTail(brush, scene, [0, 30, -25], () =>
      brush.form(box(-18, -10, 36, 20, 5), {
        fill: DARK,
        depth: 4,
        line: 1.4,
        marks: () => brush.line(path("M-18 -4H18M-18 3H18"), "#9c90c8", 2),
      }),
    );
    headlamps(brush, scene, [36, 54, -10], 0.9);
    cane(brush, [-42, 14, -29, 6.5], [42, 14, -29, 6.5]);
  });
};

/** One round shell over small wheels, with a belt and big eyes. */
export const bubble: FrontBody = (scene, livery) => {
  const { body, trim, accent } = livery.colours;
  axles(
    scene,
    livery.colours,
    { x: 56, z: 6, radius: 20, half: 13 },
    { x: 62, z: 108, radius: 24, half: 15 },
  );
  const back = bothSides([54, 42, 108, 24], [58, 36, 40, 20]);
  // The rear shell is a part of its own with a `nearer` of -2, so that the front shell can lie
  // over it.
  scene.add("nose", [0, 40, 104], (brush) => paintShell(brush, scene, body, trim, { balls: back }), -2);
  const balls = bothSides([52, 36, 2, 22], [28, 44, 0, 25], [0, 38, -8, 26], [58, 34, 26, 19]);
  // The belt runs from -100 to 100, wider than the body, so its ends lie outside the shell.
  const belt: Spot[] = [
    [-100, 33, -20],
    [100, 33, -20],
    [100, 26, -20],
    [-100, 26, -20],
  ];
  bonnet(scene, livery, { balls, depth: 20, stripe: belt, glint: [-32, 62, -10] }, [0, 44, -32], (brush) => {
    headlamps(brush, scene, [44, 45, -21], 1.2);
    painted(brush, scene, accent, bothSides([30, 15, -30, 5.5]));
  });
};

/** A pointed nose on a low wing, slick tyres in the open, a big wing behind. */
export const formula: FrontBody = (scene, livery) => {
  const { body, trim, accent } = livery.colours;
  const tread = "slick";
  axles(
    scene,
    livery.colours,
    { x: 68, z: 14, radius: 23, half: 16, tread },
    { x: 72, z: 108, radius: 29, half: 22, tread },
  );
  // `half` is half the span, and the end plates stand 3 further out. For the rear wing's 82, 74,
  // 130 and 16 the plates' balls are at x = 85, between 66 and 90 high and between z = 120 and
  // 142.
  const wing = (brush: Brush, half: number, y: number, z: number, plate: number) => {
    painted(brush, scene, body, bothSides([half, y - 4, z - 8, 3.4], [half, y + 5, z + 10, 3.4]));
    for (const side of SIDES) {
      const corners = [z - 10, z + 12].flatMap((far) =>
        mirror(side, [half + 3, y - plate / 2, far, 3], [half + 3, y + plate, far, 3]),
      );
      painted(brush, scene, accent, corners);
    }
  };
  scene.add("nose", [0, 80, 134], (brush) => wing(brush, 82, 74, 130, 16));
  // The arms end at x = 56, just within the front tyre, whose inner side is at 68 - 16 = 52.
  pair(scene, [40, 26, 18], (brush, side) =>
    painted(brush, scene, DARK, mirror(side, [20, 32, 14, 3], [56, 24, 14, 3])),
  );
  scene.add("nose", [0, 12, -26], (brush) => wing(brush, 66, 12, -28, 11), 2);
  const balls = bothSides([5, 22, -32, 11], [10, 38, -6, 13], [22, 50, 34, 12], [26, 26, 30, 11]);
  // This nose does not go through `bonnet`: it has no fittings, a slightly smaller emblem and a
  // `nearer` of 60, and it gets none of the defaults set there.
  const draw = (brush: Brush) => {
    paintShell(brush, scene, body, trim, { balls, lift: 4, stripe: stripe(4), glint: [-20, 56, 18] });
    emblem(brush, scene, [0, 38, -24], livery.colours, livery.sign, 13.5);
  };
  scene.add("nose", [0, 30, 10], draw, 60);
};
