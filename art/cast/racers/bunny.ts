/*
 * Paints a purple kart and the pale rabbit who drives it, and gathers both in one Racer record.
 * The kart function hands painters to the scene, each with a place on the kart. They turn points
 * of x, height and depth into outlines through the rig, then lay shadow, form and details over one
 * another in that order. Ears, bow and tail draw around a local origin instead, where minus y is
 * up. COLOURS feeds the kart parts as well as the record.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, oval, path, puff } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { carrot } from "../emblems.ts";
import { furryHead, kerchief } from "../furry.ts";
import {
  bumper,
  cockpit,
  emblem,
  exhausts,
  mirror,
  nose,
  onTail,
  paintShell,
  pods,
  wheels,
} from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";

const COLOURS = { body: "#a65cf0", trim: "#ffe9f6", accent: "#ff7fb8", seat: "#5a3a8e", hub: "#ff9ccb" };
const FUR = "#fff0ea";

/** The cruiser: covered wheels and two tall tail fins that stand up like ears. */
function cruiser(scene: Scene): void {
  const { rig } = scene;
  const { body, trim } = COLOURS;
  wheels(scene, "nose", { x: 62, z: 98, radius: 21, half: 12, hub: COLOURS.hub });
  wheels(scene, "rear", { x: 66, z: 0, radius: 26, half: 16, hub: COLOURS.hub });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  for (const side of SIDES)
    scene.add(
      "rear",
      [side * 66, 40, -8],
      (brush) => {
        // The balls are x, height, depth and radius, written for one flank and mirrored. They
        // reach from 39 (50 - 11) to 87 (76 + 11) and so cover a rear wheel at 66 plus or minus
        // 16; move them with the wheel.
        const flank: Ball[] = mirror(
          side,
          [76, 33, -16, 11],
          [50, 33, -20, 11],
          [76, 42, 24, 9],
          [50, 44, 24, 9],
        );
        const top: Ball[] = mirror(side, [66, 46, -14, 9], [66, 46, 20, 9]);
        // The 10 in the glint is not multiplied by side: it lands at x 56 on one flank and -76 on
        // the other, so both seem lit from the left.
        paintShell(brush, scene, body, trim, {
          balls: [...flank, ...top],
          depth: 12,
          lift: 7,
          glint: [side * 66 - 10, 51, -22],
        });
        const fin = rig.body(...mirror(side, [69, 48, -4, 10], [74, 78, -14, 10.5], [78, 96, -20, 6.5]));
        // The shadow has to come before the fin, which then hides most of it and leaves a shifted
        // edge.
        brush.moved(2, 5, () => brush.contact(fin, 0.45, 3));
        brush.form(fin, {
          fill: downwards(fin, lighter(body, 0.4), lighter(body, 0.08), body),
          base: body,
          depth: 8,
        });
        onTail(
          brush,
          scene,
          [side * 74, 77, -25],
          () => brush.form(oval(0, 0, 4.6, 13), { fill: "#ffb3d6", depth: 3, line: 0.9 }),
          { turn: side * 0.16 },
        );
        onTail(brush, scene, [side * 68, 44, -27], () => {
          brush.form(oval(0, 0, 8, 8), { fill: "#d9d3f0", depth: 3, line: 1.3 });
          brush.form(oval(0, 0, 5, 5), {
            fill: "#ff4f6e",
            depth: 2.5,
            line: 0.5,
            gloss: () => brush.soft(oval(-1.6, -1.8, 1.8, 1.3), "#ffe0e6", 1, 0.3),
          });
        });
      },
      8,
    );
  scene.add(
    "rear",
    [0, 36, -12],
    (brush) => {
      paintShell(brush, scene, body, trim, {
        balls: SHELL,
        depth: 15,
        lift: -5,
        stripe: [
          [-7, 60, -14],
          [7, 60, -14],
          [9, 8, -34],
          [-9, 8, -34],
        ],
        glint: [-24, 45, -24],
      });
      // The rearmost ball of SHELL reaches back to about -30 at height 32, so the badge at -31
      // lies just outside the shell and is painted after it.
      emblem(brush, scene, [0, 32, -31], COLOURS, carrot, 14);
    },
    12,
  );
  // The second point is the same as pipe.mouth in the record; the two have to move together.
  exhausts(scene, [28, 27, -14], [33, 29, -30], 5.4);
  bumper(scene, 46, 14, -27, 5.2);
}

const SHELL: Ball[] = [
  [-38, 27, -14, 13],
  [38, 27, -14, 13],
  [-26, 40, -8, 12],
  [26, 40, -8, 12],
  [0, 44, -8, 12],
  [0, 25, -19, 13],
];

/** One ear stands, the other one is folded over. */
function ear(folded: boolean) {
  // The outline is made once, when the record below calls ear, and the returned painter uses it
  // again on each call. The standing ear rises to -74; the folded one turns at -58 and its tip
  // comes down to -22.
  const shape = folded
    ? curve(
        [
          [-11, 6],
          [-15, -16],
          [-13, -38],
          [-2, -54],
          [16, -58],
          [34, -48],
          [42, -32],
          [38, -22],
          [26, -26],
          [14, -34],
          [10, -22],
          [10, 6],
        ],
        true,
        0.52,
      )
    : curve(
        [
          [-11, 6],
          [-15, -18],
          [-15, -44],
          [-8, -66],
          [2, -74],
          [11, -62],
          [14, -38],
          [11, -14],
          [9, 6],
        ],
        true,
        0.52,
      );
  return (brush: Brush) =>
    brush.form(shape, {
      fill: { linear: [0, -70, 0, 6], stops: ["#fffaf4", "#ffeae4", "#f6d3d6"] },
      base: FUR,
      depth: 9,
      marks: () => {
        if (folded) brush.soft(path("M8 -44Q24 -50 36 -36Q38 -28 30 -30Q20 -38 8 -36Z"), "#ff9fb8", 0.9, 1.2);
        else brush.line(path("M-1 -58Q-3 -30 -1 0"), "#e9bcc6", 2.4, 0.7, 0.8);
      },
    });
}

function bow(brush: Brush): void {
  for (const side of SIDES) {
    const loop = curve([
      [0, 0],
      [side * 9, -9],
      [side * 19, -11],
      [side * 22, 0],
      [side * 19, 10],
      [side * 9, 8],
    ]);
    brush.form(loop, { fill: "#ff4f93", depth: 5, line: 1.4 });
  }
  // The knot comes last because both loops start at the origin and it covers the place where they
  // meet.
  brush.form(oval(0, 0, 5.4, 6), { fill: "#ff7fb2", depth: 5, line: 1.4 });
}

export const bunny: Racer = {
  colours: COLOURS,
  kart: cruiser,
  body(scene, cheer) {
    back(scene, { colour: FUR });
    arms(scene, { colour: FUR }, cheer);
  },
  skull: [51, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, {
      colour: FUR,
      gloss: 0.6,
      muzzle: "#ffffff",
      nose: "#ff7f9f",
      marks: () => brush.soft(oval(0, 50, 44, 14), "#f7cfd8", 0.7, 5),
      hat: () => {
        // A slightly negative facing still counts, so the bow doesn't vanish right at the edge of
        // the head: at -0.05 it is painted, at -0.2 it is not.
        const [x, y, facing] = skull.at(-62, 52, 1.02);
        if (facing > -0.1) brush.at(x, y, -0.45, 1, () => bow(brush));
      },
    }),
  ears: [
    { longitude: -88, latitude: 62, turn: -10, paint: ear(false) },
    { longitude: 88, latitude: 62, turn: 10, paint: ear(true) },
  ],
  neck: (brush) => kerchief(brush, "#ff5f9e", "#fff3e0"),
  tail: (brush) => {
    brush.contact(oval(3, -6, 18, 15), 0.4, 4);
    brush.form(puff(17.5, 9), {
      fill: { radial: [-5, -6, 2, 0, 0, 22], stops: ["#ffffff", "#fff2f2", "#eac9dc"] },
      base: "#fff4f0",
      depth: 9,
      dark: darker("#ffd9e6", 0.3),
    });
  },
  pipe: { mouth: [33, 29, -30], aim: 14 },
  gaze: 0.12,
};
