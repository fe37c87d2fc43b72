/*
 * Paints an orange, striped racer in a low kart with a wide wing. The kart goes into the scene as
 * shared parts and two painters of its own, one for the shell and one for the wing with its struts
 * and end plates. Stripes are drawn separately on the back, the head and the tail, each from the
 * shape or skull at hand. The tail's joints serve both its picture and its bones.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { type Point, SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, type Joint, limb, oval, path } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { paw } from "../emblems.ts";
import { furryHead, jowls, kerchief } from "../furry.ts";
import { cockpit, emblem, exhausts, mirror, nose, paintShell, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import type { Skull } from "../Skull.ts";

const COLOURS = { body: "#10b8aa", trim: "#fff1cf", accent: "#ff8b2a", seat: "#1c5a78", hub: "#ff9d3a" };
const [FUR, WHITE, STRIPE] = ["#ff9128", "#fff4e0", "#46243c"];

/** The formula racer: wide slick tyres, a low tail, a wing from side to side. */
function formula(scene: Scene): void {
  const { rig } = scene;
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 66, z: 100, radius: 22, half: 14, hub, tread: "slick" });
  wheels(scene, "rear", { x: 70, z: 0, radius: 29, half: 22, hub, tread: "slick" });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  // The second point is where the pipe ends. The racer's pipe mouth repeats it, so change both.
  exhausts(scene, [24, 26, 0], [33, 31, -22], 6.2);
  scene.add(
    "rear",
    [0, 32, -10],
    (brush) => {
      paintShell(brush, scene, body, trim, { balls: SHELL, depth: 12, lift: -5, glint: [-18, 44, -14] });
      const diffuser = rig.body([-36, 13, -10, 5], [36, 13, -10, 5], [-30, 12, -22, 4], [30, 12, -22, 4]);
      brush.form(diffuser, {
        fill: "#463b66",
        depth: 5,
        // Each fin's foot is projected on its own, so the spacing follows the view. The line
        // itself is drawn on the picture, from 9 above that point to 9 below.
        marks: () => {
          for (const x of [-24, -12, 0, 12, 24]) {
            const [at, y] = rig.project([x, 12, -26]);
            brush.line(path(`M${at} ${y - 9}v18`), "#2b1738", 2.4, 0.8);
          }
        },
      });
      emblem(brush, scene, [0, 33, -26], COLOURS, paw, 14.5);
    },
    12,
  );
  scene.add(
    "rear",
    [0, 66, -26],
    (brush) => {
      // The struts come before the wing, which then covers their upper ends.
      for (const side of SIDES) {
        const strut = rig.body(...mirror(side, [24, 38, -12, 3], [26, 62, -24, 3]));
        brush.form(strut, { fill: "#3f3a66", depth: 3 });
      }
      // The panel is tilted: its lower edge is at height 62 and z -30, its upper edge at height 73
      // and z -16.
      const wing = rig.body([-78, 62, -30, 3.4], [78, 62, -30, 3.4], [-78, 73, -16, 3.4], [78, 73, -16, 3.4]);
      brush.moved(0, 9, () => brush.contact(wing, 0.5, 4));
      brush.form(wing, {
        fill: downwards(wing, lighter(body, 0.45), body, darker(body, 0.2)),
        base: body,
        depth: 7,
        marks: () => {
          // Two slanted stripes on each side. The one at x 26 covers 26 to 34 at the top and 22 to
          // 30 at the bottom. Their ends, at heights 78 and 56, lie beyond the wing's rounded
          // edges at 76.4 and 58.6, so no gap is left there.
          for (const side of SIDES)
            for (const x of [26, 42])
              brush.soft(
                rig.face([
                  [side * x, 78, -12],
                  [side * (x + 8), 78, -12],
                  [side * (x + 4), 56, -36],
                  [side * (x - 4), 56, -36],
                ]),
                trim,
                1,
                0.15,
              );
        },
        gloss: () => {
          const [x, y] = rig.project([-62, 74, -22]);
          brush.soft(oval(x, y, 9, 2), "#ffffff", 0.9, 0.4);
        },
      });
      // The plates close the wing's ends, which reach 78 + 3.4 = 81.4, so they stand at 82 and are
      // painted last. A wider wing needs them moved out too.
      for (const side of SIDES) {
        const plate = rig.body(
          ...mirror(side, [82, 52, -34, 2.6], [82, 54, -10, 2.6], [82, 80, -34, 2.6], [82, 80, -10, 2.6]),
        );
        brush.form(plate, { fill: COLOURS.accent, depth: 5 });
      }
    },
    70,
  );
}

const SHELL: Ball[] = [
  [-30, 25, -8, 12],
  [30, 25, -8, 12],
  [-20, 38, 0, 12],
  [20, 38, 0, 12],
  [0, 28, -12, 13],
];

/**
 * The two sharp points, at x 59 and 58, are tufts of fur, and the point between them draws the
 * outline back to 51.
 */
const SKULL = jowls(51, [
  [59, 15, 1],
  [51, 19],
  [58, 31, 1],
  [45, 31],
]);

/**
 * Both ears use this painter as it is, which works because the drawing is symmetric about x 0.
 */
function ear(brush: Brush): void {
  brush.form(oval(0, -8, 17), {
    fill: "#3d2740",
    depth: 7,
    marks: () => brush.soft(oval(0, -10, 7.5, 7), WHITE, 1, 0.4),
  });
}

function marks(brush: Brush, skull: Skull): void {
  for (const side of SIDES) {
    const cheek: Point[] = [
      [side * 66, 8],
      [side * 44, 16],
      [side * 36, 32],
      [side * 44, 50],
      [side * 70, 44],
    ];
    brush.soft(curve(cheek), WHITE, 1, 1.2);
  }
  // Each row is longitude, latitude, half the length and the thickness. The four bars down the
  // middle get shorter from 70 to 20, and the others are mirrored pairs. Only the centre of a bar
  // is tested: if it faces away the whole bar is left out, otherwise the whole bar is drawn.
  for (const [longitude, latitude, half, thick] of [
    [0, 62, 70, 6.5],
    [0, 38, 40, 6.5],
    [0, 14, 30, 6],
    [0, -9, 20, 5],
    [-78, 22, 22, 5.5],
    [78, 22, 22, 5.5],
    [-70, -2, 22, 5.5],
    [70, -2, 22, 5.5],
  ] as const)
    if (skull.at(longitude, latitude)[2] > 0)
      brush.soft(skull.bar(longitude, latitude, half, thick), STRIPE, 1, 0.25);
}

const TAIL: Joint[] = [
  [8, -22, 6.5],
  [28, -18, 6.6],
  [48, -24, 6.8],
  [62, -42, 7],
  [64, -64, 7.4],
];

function ringed(brush: Brush): void {
  // The list has entries, so this is its last joint, [64, -64, 7.4]. The fallback and the later
  // test only satisfy the type checker, which sees an indexed item as possibly undefined.
  const tip = TAIL[TAIL.length - 1] ?? TAIL[0];
  brush.form(limb(TAIL), {
    fill: FUR,
    depth: 6,
    // The turns shrink from 1.7 to 0.35 radians as the tail bends from sideways to upwards, which
    // keeps each ring across it. At 24 long, a stroke reaches past both edges, since the tail is
    // at most 14.8 thick.
    marks: () => {
      for (const [x, y, turn] of [
        [20, -20, 1.7],
        [36, -19, 1.2],
        [51, -26, 0.7],
        [60, -39, 0.35],
      ] as const)
        brush.at(x, y, turn, 1, () => brush.line(path("M-12 0H12"), STRIPE, 4.6));
      if (tip) brush.soft(oval(tip[0], tip[1] - 1, 11, 10), STRIPE, 1, 0.4);
    },
  });
}

export const tiger: Racer = {
  colours: COLOURS,
  kart: formula,
  body(scene, cheer) {
    back(scene, {
      colour: FUR,
      // The stripes hang from the top of the painted back, so they follow its size. They begin 20
      // below it and repeat every 12 while under 60, which gives four, at 20, 32, 44 and 56. Each
      // is a crescent between two curves: it ends in points and is 3.5 thick in the middle.
      marks: (brush, shape) => {
        const [left, top, right] = shape.getBounds();
        const middle = (left + right) / 2;
        for (let y = top + 20; y < top + 60; y += 12)
          brush.soft(
            path(
              `M${middle - 22} ${y}Q${middle} ${y + 10} ${middle + 22} ${y}Q${middle} ${y + 3} ${middle - 22} ${y}Z`,
            ),
            STRIPE,
            1,
            0.3,
          );
      },
    });
    arms(scene, { colour: FUR }, cheer);
  },
  skull: [51, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, { colour: FUR, shape: SKULL, muzzle: WHITE, nose: "#ff7f8f", marks }),
  ears: [
    { longitude: -88, latitude: 46, turn: -26, paint: ear },
    { longitude: 88, latitude: 46, turn: 26, paint: ear },
  ],
  neck: (brush) => kerchief(brush, "#7a4be0", "#ffd95a"),
  ribbon: { on: "tail", joints: TAIL, paint: ringed },
  pipe: { mouth: [33, 31, -22], aim: 14 },
  gaze: 0.12,
};
