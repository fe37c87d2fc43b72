/*
 * Paints a blue kart with a spare wheel and the orange dog who drives it, as one Racer record. The
 * kart function adds the wheels and common parts, then its own wings, pennant and tailgate, whose
 * painters project points of x, height and depth when they run. The head goes through furryHead
 * with a skull outline made once at load, and the markings are hooks that receive a brush.
 * Patterns on a body part are measured from that part's own bounds, so they follow its size.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { type Point, SIDES } from "../../paint/maths.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { bone } from "../emblems.ts";
import { furryHead, jowls, kerchief } from "../furry.ts";
import { bumper, cockpit, emblem, exhausts, mirror, nose, onTail, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";

const COLOURS = { body: "#2b7cf5", trim: "#fff3dc", accent: "#ffce3a", seat: "#2c3f8e", hub: "#ffd24a" };
const [FUR, WHITE] = ["#f79a35", "#fff4e0"];

/** The all-terrain kart: a square tailgate with the spare wheel, flat wings over knobbly tyres, a flag. */
function offRoader(scene: Scene): void {
  const { rig } = scene;
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 64, z: 98, radius: 24, half: 14, hub, tread: "blocks" });
  wheels(scene, "rear", { x: 71, z: 0, radius: 33, half: 19, hub, tread: "blocks" });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  for (const side of SIDES)
    scene.add(
      "rear",
      [side * 70, 70, -6],
      (brush) => {
        // Four balls of radius 4 at the corners make a flat slab. Their x of 52 and 90 are the
        // edges of the rear tyre, 71 plus or minus 19, so a change to that wheel needs a change
        // here.
        const wing = rig.body(
          ...mirror(side, [52, 70, -32, 4], [90, 70, -32, 4], [52, 72, 26, 4], [90, 72, 26, 4]),
        );
        brush.moved(2, 8, () => brush.contact(wing, 0.55, 3.5));
        brush.form(wing, {
          fill: downwards(wing, lighter(body, 0.4), body, darker(body, 0.15)),
          base: body,
          depth: 6,
          // The stripe lies at height 77, just above the wing's highest point of 76 (72 + 4), and
          // runs past both ends of the slab, so no gap shows there.
          marks: () =>
            brush.soft(
              rig.face([
                [side * 66, 77, -40],
                [side * 76, 77, -40],
                [side * 76, 77, 34],
                [side * 66, 77, 34],
              ]),
              trim,
              1,
              0.15,
            ),
        });
      },
      8,
    );
  // The position given here does not place the drawing: pennant projects its own foot at (52, 70,
  // 2). Moving the flag means changing it there.
  scene.add("rear", [42, 100, 0], (brush) => pennant(brush, scene), 2);
  scene.add(
    "rear",
    [0, 40, -14],
    (brush) => {
      const gate = rig.body([-42, 22, -16, 6], [42, 22, -16, 6], [-42, 60, -14, 6], [42, 60, -14, 6]);
      brush.moved(0, -5, () => brush.contact(gate, 0.5, 4));
      brush.form(gate, {
        fill: downwards(gate, lighter(body, 0.34), body, darker(body, 0.32)),
        base: body,
        depth: 10,
        marks: () => {
          const band = rig.face([
            [-50, 31, -24],
            [50, 31, -24],
            [50, 24, -24],
            [-50, 24, -24],
          ]);
          brush.soft(band, trim, 1, 0.15);
        },
        gloss: () => {
          // The place is projected so that the highlight follows the gate, but the scale is not
          // used, so its size stays 8 by 2.4.
          const [x, y] = rig.project([-32, 60, -22]);
          brush.soft(oval(x, y, 8, 2.4, -0.05), "#ffffff", 0.9, 0.4);
        },
      });
      for (const side of SIDES)
        onTail(brush, scene, [side * 38, 47, -23], () =>
          brush.form(box(-4.5, -7, 9, 14, 3), { fill: "#ff5a4a", depth: 3, line: 1.3 }),
        );
      // The order runs outwards from the gate: the wheel at depth -30 covers the panel, and the
      // badge at -32 is painted over its hub.
      onTail(brush, scene, [0, 43, -30], () => spareWheel(brush));
      emblem(brush, scene, [0, 43, -32], COLOURS, bone, 14.5);
    },
    12,
  );
  // The second point is repeated as pipe.mouth in the record, so change both.
  exhausts(scene, [33, 26, -14], [37, 27, -30], 5.6);
  bumper(scene, 38, 14, -27, 5.4);
}

function spareWheel(brush: Brush): void {
  brush.moved(1.5, 3, () => brush.contact(oval(0, 0, 25), 0.5, 3));
  brush.form(oval(0, 0, 25), {
    fill: { linear: [-16, -20, 14, 22], stops: ["#8a81b0", "#4a4169", "#2c2446"] },
    base: "#3b3358",
    lineColour: "#1d1230",
    depth: 8,
    marks: () => {
      // Twenty strokes stand 18 degrees apart. Each starts at radius 27, outside the tyre's 25,
      // and ends at 20.5, so the blocks reach right to the rim.
      for (let i = 0; i < 20; i++)
        brush.at(0, 0, (i / 20) * Math.PI * 2, 1, () =>
          brush.line(path("M0 -27V-20.5"), "#1a102b", 2.6, 0.8),
        );
    },
  });
}

/** A short aerial with a yellow flag. If it were higher, it would look like a beak in some bends. */
function pennant(brush: Brush, scene: Scene): void {
  const [x, y, scale] = scene.rig.project([52, 70, 2]);
  brush.at(x, y, 0, scale, () => {
    const whip = path("M0 2Q5 -16 15 -34");
    // The wider dark line goes first; the lighter one on top leaves a border of 1.4 on either
    // side, (5.4 - 2.6) / 2.
    brush.line(whip, INK, 5.4);
    brush.line(whip, "#d9d3f0", 2.6);
    brush.form(path("M14 -37Q28 -39 45 -29Q32 -24 17 -20Z"), { fill: COLOURS.accent, depth: 5, line: 1.6 });
  });
}

const SKULL = jowls(54, [
  [57, 18],
  [61, 27, 1],
  [52, 30],
  [53, 39, 1],
  [42, 38],
]);

/**
 * The shape is symmetrical, so one painter serves both ears and the record only turns them in
 * opposite directions.
 */
const EAR = curve([
  [-23, 14],
  [-23, -8],
  [-16, -29],
  [-5, -39],
  [5, -39],
  [16, -29],
  [23, -8],
  [23, 14],
]);

function ear(brush: Brush): void {
  brush.form(EAR, {
    fill: { linear: [0, -40, 0, 10], stops: ["#d9762a", "#f79a35", "#f9a847"] },
    base: "#f08f35",
    depth: 9,
    marks: () => brush.line(path("M0 -28Q-2 -14 0 0"), "#c4621f", 2.4, 0.45, 1.2),
  });
}

/** White cheeks, and a white collar that climbs into the nape. */
function marks(brush: Brush): void {
  for (const side of SIDES) {
    const cheek: Point[] = [
      [side * 66, 0],
      [side * 42, 10],
      [side * 33, 26],
      [side * 30, 52],
      [side * 70, 48],
    ];
    brush.soft(curve(cheek), "#fff6e6", 1, 0.8);
  }
  // The upper edge zigzags between y 29 and 36, and the rest drops to 60, so the white runs off
  // the bottom of the head.
  const collar = path("M-50 34L-34 29L-26 35L-14 29L-5 36L5 29L15 36L26 29L34 35L50 34V60H-50Z");
  brush.soft(collar, "#fff6e6", 1, 0.5);
}

export const corgi: Racer = {
  colours: COLOURS,
  kart: offRoader,
  body(scene, cheer) {
    back(scene, {
      colour: FUR,
      marks: (brush, shape) => {
        const [left, top, right] = shape.getBounds();
        const middle = (left + right) / 2;
        // The bib goes 4 past the top and sides so that no fur shows at the edges, and its lower
        // edge is jagged. With left -30, right 30 and top 0 it hangs to 28 at the sides, 22 at x
        // -12 and 12, and 32 in the middle.
        const bib = `M${left - 4} ${top - 4}H${right + 4}V${top + 28}L${middle + 12} ${top + 22}L${middle} ${top + 32}L${middle - 12} ${top + 22}L${left - 4} ${top + 28}Z`;
        brush.soft(path(bib), WHITE, 1, 0.6);
      },
    });
    arms(scene, { colour: FUR }, cheer);
  },
  skull: [54, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, { colour: FUR, shape: SKULL, muzzle: WHITE, marks: () => marks(brush) }),
  ears: [
    { longitude: -88, latitude: 46, turn: -27, paint: ear },
    { longitude: 88, latitude: 46, turn: 27, paint: ear },
  ],
  neck: (brush) => kerchief(brush, "#f2402f", "#ffe27a"),
  tail: (brush) => {
    brush.contact(oval(3, -6, 18, 15), 0.4, 4);
    const stump = curve([
      [-9, 8],
      [-14, -6],
      [-10, -18],
      [0, -26],
      [10, -18],
      [14, -6],
      [9, 8],
    ]);
    brush.form(stump, {
      fill: FUR,
      depth: 8,
      // The zigzag is the lower edge of the white tip; the path then climbs to -40, well beyond
      // the stump's top at -26.
      marks: () => brush.soft(path("M-16 -12L-8 -16L-3 -11L3 -16L8 -11L18 -16V-40H-18Z"), WHITE, 1, 0.3),
    });
  },
  pipe: { mouth: [37, 27, -30], aim: 14 },
  gaze: 0.12,
};
