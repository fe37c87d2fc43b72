/*
 * Paints a green tractor with bamboo fittings and the black and white bear who drives it, as one
 * Racer record. The tractor function adds wheels and common parts first, then the hull, the cane
 * bumper and the two exhaust stacks as separate scene entries. Their painters project points of x,
 * height and depth, so nodes and openings stay on the canes as the view turns. One coat object
 * dresses both back and arms, which keeps the dark yoke and the sleeves in step.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { oval, path, puff } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { leaf } from "../emblems.ts";
import { furryHead, kerchief } from "../furry.ts";
import { cockpit, emblem, mirror, nose, onTail, paintShell, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";

const COLOURS = { body: "#56c53a", trim: "#f6ffd9", accent: "#ffdf4d", seat: "#2c6a4a", hub: "#f2ffb8" };
const [FUR, BLACK, CANE] = ["#f7f3ff", "#41365e", "#e8c45a"];

/** The tractor: huge rear wheels, a slim hull between them, a bundle of bamboo as bumper. */
function tractor(scene: Scene): void {
  const { rig } = scene;
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 54, z: 100, radius: 18, half: 10, hub });
  // The tyre spans 52 to 90 (71 plus or minus 19), while the hull's outermost balls end at 37 (24
  // + 13). That leaves a gap of 15 on either side.
  wheels(scene, "rear", { x: 71, z: 4, radius: 43, half: 19, hub });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  scene.add(
    "rear",
    [0, 40, -12],
    (brush) => {
      paintShell(brush, scene, body, trim, {
        balls: SHELL,
        depth: 14,
        lift: -5,
        stripe: [
          [-7, 76, -10],
          [7, 76, -10],
          [8, 8, -26],
          [-8, 8, -26],
        ],
        glint: [-16, 62, -16],
      });
      emblem(brush, scene, [0, 43, -24], COLOURS, leaf, 14.5);
      for (const side of SIDES)
        onTail(brush, scene, [side * 26, 58, -19], () =>
          brush.form(oval(0, 0, 4.6), { fill: "#ff5a4a", depth: 2.5, line: 1.2 }),
        );
    },
    12,
  );
  scene.add("rear", [0, 18, -26], (brush) => bamboo(brush, scene), 34);
  for (const side of SIDES)
    scene.add(
      "rear",
      [side * 36, 60, 2],
      (brush) => {
        // The stack leans outwards from x 38 to 43 and back from depth 6 to -2 as it rises, so
        // things fixed to it need an x and depth that suit their height.
        const stack = rig.body(...mirror(side, [38, 40, 6, 5.5], [43, 79, -2, 5.5]));
        brush.form(stack, {
          fill: rightwards(stack, lighter(CANE, 0.4), CANE, darker(CANE, 0.3)),
          base: CANE,
          depth: 5,
          marks: () => {
            // The nodes are 16 wide on a cane 11 thick, so they reach past both of its edges.
            for (const up of [50, 65]) {
              const [x, y] = rig.project([side * 41, up, 0]);
              brush.line(path(`M${x - 8} ${y}q8 3 16 0`), "#9a7a2a", 2.2, 0.9);
            }
          },
        });
        // The dark opening is drawn after the cane and grows with the projected scale. pipe.mouth
        // in the record has the same x and depth, two higher, so move it along with the stack.
        const [x, y, scale] = rig.project([side * 43, 82, -2]);
        brush.form(oval(x, y, 6 * scale, 3.4 * scale), { fill: "#4a3a2a", depth: 2, line: 1.4 });
      },
      -4,
    );
}

const SHELL: Ball[] = [
  [-24, 28, -10, 13],
  [24, 28, -10, 13],
  [-20, 56, -5, 12],
  [20, 56, -5, 12],
  [0, 60, -6, 12],
  [0, 30, -13, 13],
];

/** Three canes tied together. */
function bamboo(brush: Brush, { rig }: Scene): void {
  // Each row is one cane. The upper one is painted first and the lower one overlaps it slightly:
  // with radius 6 they span heights 15 to 27 and 4 to 16.
  for (const [up, back, half] of [
    [21, -25, 38],
    [10, -26, 40],
  ] as const) {
    const cane = rig.body([-half, up, back, 6], [half, up, back, 6]);
    brush.form(cane, {
      fill: downwards(cane, lighter(CANE, 0.5), CANE, darker(CANE, 0.28)),
      base: CANE,
      depth: 5,
      marks: () => {
        for (const along of [-0.55, 0.1, 0.66]) {
          // Subtracting the radius of 6 puts the node on the cane's rear surface instead of its
          // axis. On the upper cane, 0.66 gives x 25.1 (38 * 0.66).
          const [x, y] = rig.project([half * along, up, back - 6]);
          brush.line(path(`M${x} ${y - 9}q3 9 0 18`), "#9a7a2a", 2.4, 0.9);
        }
      },
    });
  }
  for (const side of SIDES) {
    // A tie reaches back to -34.6 (28 + 6.6), beyond the canes' -32, and spans both their heights.
    // It is painted last, so it wraps over them.
    const tie = rig.body([side * 22, 10, -28, 6.6], [side * 22, 21, -28, 6.6]);
    brush.form(tie, { fill: "#ff8a1f", depth: 4, line: 1.2 });
  }
}

function ear(brush: Brush): void {
  brush.form(oval(0, -9, 18, 17), {
    fill: { radial: [-5, -16, 2, 0, -8, 20], stops: ["#6d6092", "#453a63", "#30264a"] },
    base: BLACK,
    depth: 8,
  });
}

function sprig(brush: Brush): void {
  const blade = path("M0 3C-9 -5 -8 -20 0 -29C8 -20 9 -5 0 3Z");
  // The leaves turn about their common foot. The largest and most upright one comes last and
  // covers the feet of the other two.
  for (const [turn, size] of [
    [-1.15, 0.85],
    [0.75, 0.9],
    [-0.25, 1.15],
  ] as const)
    brush.at(0, 0, turn, size, () =>
      brush.form(blade, {
        fill: "#58c43f",
        depth: 5,
        line: 1.4,
        gloss: () => brush.line(path("M0 0V-24"), "#c9f08a", 1.4, 0.9),
      }),
    );
}

export const panda: Racer = {
  colours: COLOURS,
  kart: tractor,
  body(scene, cheer) {
    const coat = {
      colour: FUR,
      arms: BLACK,
      marks: (brush: Brush, shape: { getBounds(): [number, number, number, number] }) => {
        const [left, top, right] = shape.getBounds();
        // The yoke overshoots the top and sides by 5 so that no white is left there. With left
        // -30, right 30 and top 0 its edge is at 26 on the sides and 32 in the middle, since the
        // curve goes half the way to its control point at 38.
        const yoke = `M${left - 5} ${top - 5}H${right + 5}V${top + 26}Q${(left + right) / 2} ${top + 38} ${left - 5} ${top + 26}Z`;
        brush.soft(path(yoke), BLACK, 1, 0.6);
      },
    };
    back(scene, coat);
    arms(scene, coat, cheer);
  },
  skull: [51, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, {
      colour: FUR,
      gloss: 0.6,
      muzzle: "#ffffff",
      patch: BLACK,
      marks: () => brush.soft(oval(0, 50, 46, 14), "#c9bfe6", 0.7, 5),
      hat: () => {
        // The limit lies just below 0, so the sprig stays while its foot slips a little behind the
        // edge of the head.
        const [x, y, facing] = skull.at(38, 60);
        if (facing > -0.1) brush.at(x, y + 2, 0.35, 1, () => sprig(brush));
      },
    }),
  ears: [
    { longitude: -88, latitude: 44, turn: -26, paint: ear },
    { longitude: 88, latitude: 44, turn: 26, paint: ear },
  ],
  neck: (brush) => kerchief(brush, "#ff8a1f", "#fff3c4"),
  tail: (brush) => {
    brush.contact(oval(3, -14, 18, 15), 0.4, 4);
    brush.moved(0, -15, () => brush.form(puff(14, 8), { fill: FUR, depth: 8 }));
  },
  pipe: { mouth: [43, 84, -2], aim: 118 },
  gaze: 0.12,
};
