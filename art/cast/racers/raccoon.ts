/*
 * Paints a grey racer with a purple cloth over its face, in a kart built of boards. The kart
 * function adds the shared parts, an axle and then the crate, whose painter works from the back
 * wall out to the nails and the number. The head painter passes an outline, marks and the cloth to
 * the shared furry head. One list of joints gives the tail both its drawn shape and the bones that
 * bend it.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { type Point, SIDES, type Spot } from "../../paint/maths.ts";
import { curve, type Joint, limb, oval, path } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { raceNumber } from "../emblems.ts";
import { furryHead, jowls } from "../furry.ts";
import { cockpit, emblem, nose, onTail, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import type { Skull } from "../Skull.ts";

const COLOURS = { body: "#ff8a2a", trim: "#fff1d6", accent: "#5a3bc4", seat: "#6b4a8e", hub: "#ffd08a" };
const [FUR, MASK, PALE, WOOD] = ["#a39cba", "#453a5c", "#efe9fa", "#f0b06a"];

/** The soapbox: a crate of planks on spoked wheels. */
function soapbox(scene: Scene): void {
  const { rig } = scene;
  const { body, hub } = COLOURS;
  wheels(scene, "nose", { x: 62, z: 98, radius: 23, half: 9, hub, tread: "slick" });
  wheels(scene, "rear", { x: 74, z: 2, radius: 30, half: 11, hub, tread: "slick" });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  // The beam lies at z 2, like the rear wheels, and its ends at x 66 reach past their inner faces
  // at 74 - 11 = 63. Move the wheels and the beam together.
  scene.add("rear", [0, 28, 4], (brush) =>
    brush.form(rig.body([-66, 29, 2, 5], [66, 29, 2, 5]), { fill: "#8a5a3c", depth: 4 }),
  );
  scene.add(
    "rear",
    [0, 40, -12],
    (brush) => {
      // Draws one board between two heights. Its four corners become balls of radius 2.4, which
      // round it off and make it that much larger on each edge.
      const board = (low: number, high: number, half: number, colour: string) => {
        const corners: Spot[] = [
          [-half, low, -22],
          [half, low, -22],
          [half, high, -22],
          [-half, high, -22],
        ];
        const plank = rig.body(...corners.map(([x, y, z]) => [x, y, z, 2.4] as const));
        brush.form(plank, {
          fill: downwards(plank, lighter(colour, 0.2), colour, darker(colour, 0.15)),
          base: colour,
          depth: 5,
          // Each streak is given as shares of the board: start and end along the half width, then
          // height. On the lowest board, 15 to 29 high and 52 to each side, the first runs from x
          // -41.6 to -10.4 at height 19.9. At z -25 it lies just in front of the board's surface
          // at -24.4.
          marks: () => {
            for (const [from, to, up] of [
              [-0.8, -0.2, 0.35],
              [0.1, 0.7, 0.6],
            ] as const) {
              const y = low + (high - low) * up;
              const grain: Spot[] = [
                [half * from, y, -25],
                [half * to, y, -25],
              ];
              brush.line(rig.face(grain, false), darker(colour, 0.45), 1.6, 0.5);
            }
          },
        });
      };
      const side = rig.body(
        [-50, 20, 24, 3],
        [50, 20, 24, 3],
        [-50, 66, 24, 3],
        [50, 66, 24, 3],
        [-50, 18, -20, 3],
        [50, 18, -20, 3],
        [-50, 66, -20, 3],
        [50, 66, -20, 3],
      );
      // The dark box is the inside and the sides of the crate, so it has to be painted before the
      // boards that close it.
      brush.moved(0, -4, () => brush.contact(side, 0.45, 4));
      brush.form(side, { fill: darker(WOOD, 0.28), depth: 10 });
      // With their rounding the boards overlap slightly: the first ends at 31.4 and the second
      // begins at 29.6. Painting from the bottom up puts each upper edge under the next board.
      board(15, 29, 52, body);
      board(32, 47, 52, WOOD);
      board(50, 64, 52, body);
      for (const way of SIDES) {
        const post = rig.body([way * 45, 14, -27, 4], [way * 45, 66, -27, 4]);
        brush.form(post, { fill: darker(WOOD, 0.12), depth: 4 });
        // The nails sit at about the middle height of the three boards, and z -31 is the post's
        // surface, its centre at -27 less its radius of 4.
        for (const y of [22, 40, 57])
          onTail(brush, scene, [way * 45, y, -31], () => brush.soft(oval(0, 0, 1.7), "#5a3424", 0.9));
      }
      emblem(brush, scene, [0, 39, -28], COLOURS, raceNumber("13"), 16);
    },
    12,
  );
}

/**
 * The points run downwards on the side of positive x. A third value of 1 marks a sharp corner,
 * here the tips of the two tufts at x 64 and 55, and the points between them pull the outline back
 * in.
 */
const SKULL = jowls(51, [
  [57, 16],
  [64, 27, 1],
  [52, 29],
  [55, 39, 1],
  [40, 39],
]);

function ear(brush: Brush): void {
  brush.form(
    curve([
      [-17, 12],
      [-16, -12],
      [-4, -28],
      [8, -26],
      [17, -8],
      [17, 12],
    ]),
    { fill: FUR, depth: 8, marks: () => brush.soft(oval(1, -22, 13, 9), PALE, 0.9, 1) },
  );
}

/**
 * The outer points of each cheek lie at x 70 and more, beyond the outline's widest point at 64, so
 * the pale patch runs right to the edge of the face.
 */
function marks(brush: Brush, skull: Skull): void {
  for (const side of SIDES) {
    const cheek: Point[] = [
      [side * 70, 4],
      [side * 46, 12],
      [side * 38, 30],
      [side * 46, 50],
      [side * 72, 46],
    ];
    brush.soft(curve(cheek), PALE, 1, 1.2);
  }
  brush.soft(
    skull.stripe(0, 0.12, () => 1),
    darker(FUR, 0.3),
    0.6,
    2,
  );
}

/** A robber's cloth around the eyes, tied at the back of the head. */
function cloth(brush: Brush, skull: Skull): void {
  const { accent } = COLOURS;
  // Longitude 0 is the back of the head, where the knot sits. It shows only while that point faces
  // us; the band itself is drawn at every angle.
  const [x, y, facing] = skull.at(0, 4, 1.04);
  const knotted = facing > 0;
  // The two loose ends go under the band, and the knot goes over it, so that both joins are
  // hidden. Each end has a notch 7 deep: with length 30, the corners reach 30 and the middle 23.
  if (knotted)
    for (const [turn, length] of [
      [0.55, 30],
      [-0.3, 34],
    ] as const)
      brush.at(x, y, turn, 1, () =>
        brush.form(path(`M-5 0L-8 ${length}L0 ${length - 7}L8 ${length}L5 0Z`), {
          fill: darker(accent, 0.1),
          depth: 5,
        }),
      );
  brush.form(skull.band(6, 10, 1.02), { fill: accent, depth: 6, line: 1.4 });
  if (knotted) brush.form(oval(x, y, 8, 7), { fill: lighter(accent, 0.15), depth: 5 });
}

/**
 * Each joint is x, y and half the thickness. The ribbon code hangs a bone on every joint except
 * the last, so these five give four bones. Its picture reaches only 26 beyond the joints, and
 * paint outside that is lost.
 */
const TAIL: Joint[] = [
  [0, 0, 9],
  [-20, 0, 12],
  [-42, -12, 14],
  [-56, -34, 13],
  [-58, -58, 8],
];

function ringed(brush: Brush): void {
  brush.form(limb(TAIL), {
    fill: FUR,
    depth: 10,
    // Rings are placed by hand on the tail's line, so they must follow any change to the joints.
    // The turn, in radians, sets each stroke across the tail: 1.5 is nearly upright where the tail
    // runs sideways, and 3 is nearly level where it climbs. A stroke of 36 is longer than the
    // greatest thickness, 28.
    marks: () => {
      for (const [x, y, turn] of [
        [-14, 0, 1.5],
        [-33, -6, 2],
        [-49, -23, 2.6],
        [-57, -44, 3],
      ] as const)
        brush.at(x, y, turn, 1, () => brush.line(path("M-18 0H18"), MASK, 8, 0.95));
      brush.soft(oval(-58, -66, 12, 9), MASK, 1, 0.5);
    },
  });
}

/** The bandit: a raccoon in a crate that he surely found somewhere. */
export const raccoon: Racer = {
  colours: COLOURS,
  kart: soapbox,
  body(scene, cheer) {
    back(scene, { colour: FUR });
    arms(scene, { colour: FUR, arms: MASK }, cheer);
  },
  skull: [51, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, { colour: FUR, shape: SKULL, muzzle: PALE, patch: MASK, marks, hat: cloth }),
  ears: [
    { longitude: -88, latitude: 48, turn: -24, paint: ear },
    { longitude: 88, latitude: 48, turn: 24, paint: ear },
  ],
  ribbon: { on: "tail", joints: TAIL, paint: ringed },
  gaze: 0.12,
};
