/*
 * Paints a pale jet sled and the penguin who flies it, as one Racer record. The kart function adds
 * wheels and common parts, then two fins and a hull with a glowing turbine. The head is layered by
 * hand: the beak goes behind or in front of it depending on which way the skull faces, and the cap
 * closes over the top. The pompon and the loose scarf end are painted apart from cap and neck,
 * through the record's ears and ribbon, so they can move by themselves.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { along, degrees, item, lerp, type Point, SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, type Joint, limb, oval, path, polygon, puff } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { raceNumber } from "../emblems.ts";
import { cockpit, emblem, mirror, nose, onTail, paintShell, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import { flat, type Skull } from "../Skull.ts";

const COLOURS = { body: "#eaf4ff", trim: "#2b3a7e", accent: "#f5402f", seat: "#2b3a7e", hub: "#8fdaf8" };
const [COAT, WHITE, BEAK, CAP] = ["#2f3b78", "#ffffff", "#ffab2e", "#f5402f"];

/** The jet sled: one big turbine between two fins. */
function jet(scene: Scene): void {
  const { rig } = scene;
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 60, z: 98, radius: 20, half: 11, hub });
  wheels(scene, "rear", { x: 68, z: 2, radius: 25, half: 15, hub });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  for (const side of SIDES)
    scene.add(
      "rear",
      [side * 60, 60, -6],
      (brush) => {
        // Two balls form the root and two the tip. The fin is 28 deep at the hull (8 to -20) and
        // 16 at the tip (-16 to -32), so it tapers and sweeps back.
        const fin = rig.body(
          ...mirror(side, [34, 42, 8, 5], [34, 42, -20, 5], [84, 84, -16, 3.4], [80, 80, -32, 3.4]),
        );
        brush.moved(2, 7, () => brush.contact(fin, 0.5, 4));
        brush.form(fin, {
          fill: downwards(fin, "#ffffff", body, darker(body, 0.16)),
          base: body,
          depth: 7,
          // The red tip is a body of its own with thicker balls than the fin's 3.4, so it covers
          // the end right to the edges.
          marks: () =>
            brush.soft(
              rig.body(...mirror(side, [86, 86, -16, 6], [82, 82, -34, 6], [74, 74, -24, 5])),
              CAP,
              1,
              0.2,
            ),
        });
      },
      4,
    );
  scene.add(
    "rear",
    [0, 40, -12],
    (brush) => {
      paintShell(brush, scene, body, trim, { balls: SHELL, depth: 16, lift: -5, glint: [-26, 58, -12] });
      onTail(brush, scene, [0, 35, -30], () => turbine(brush));
      // The spread makes a new palette with a white trim for the badge alone; COLOURS itself keeps
      // its dark trim.
      emblem(brush, scene, [0, 66, -18], { ...COLOURS, trim: "#ffffff" }, raceNumber("8"), 10);
    },
    12,
  );
}

const SHELL: Ball[] = [
  [-36, 32, -8, 17],
  [36, 32, -8, 17],
  [-20, 50, -2, 16],
  [20, 50, -2, 16],
  [0, 36, -12, 22],
];

function turbine(brush: Brush): void {
  brush.moved(1.5, 3, () => brush.contact(oval(0, 0, 25), 0.5, 3));
  brush.form(oval(0, 0, 25), {
    fill: { linear: [-18, -20, 16, 22], stops: ["#ffffff", "#cfcbe6", "#7a739f"] },
    base: "#bdb7da",
    depth: 7,
  });
  brush.form(oval(0, 0.5, 18.5), {
    fill: {
      radial: [0, 2, 1, 0, 0, 19],
      stops: [
        [0, "#fffbe0"],
        [0.3, "#ffd23f"],
        [0.62, "#ff7a2a"],
        [1, "#6b1f3e"],
      ],
    },
    base: "#ff7a2a",
    depth: 4,
    line: 1.2,
    shade: 0.2,
  });
  // Eight blades stand 45 degrees apart around (0, 0.5), the centre of the glow. They end at
  // radius 18, within its 18.5.
  for (let i = 0; i < 8; i++)
    brush.at(0, 0.5, (i / 8) * Math.PI * 2, 1, () =>
      brush.soft(path("M-1.4 -6L3 -18H-2Z"), "#4a1738", 0.55, 0.3),
    );
}

const SKULL = (() => {
  const right: Point[] = [
    [30, -38],
    [46, -18],
    [50, 6],
    [46, 28],
    [30, 42],
  ];
  const left = right.map(([x, y]): Point => [-x, y]).reverse();
  return curve([[0, -45], ...right, [0, 47], ...left], true, 0.52);
})();

function head(brush: Brush, skull: Skull): void {
  // When the beak points away it is painted first and the head hides its root, leaving what sticks
  // out past the edge. Otherwise it comes after the head and eyes.
  const front = skull.at(180, -8)[2] > 0.05;
  if (!front) beak(brush, skull);
  brush.contact(oval(3, 22, 44, 32), 0.5, 5);
  brush.form(SKULL, {
    fill: { linear: [-20, -46, 20, 48], stops: [lighter(COAT, 0.22), COAT, darker(COAT, 0.12)] },
    base: COAT,
    depth: 20,
    marks: () => {
      for (const side of SIDES) {
        const [x, y, facing] = skull.at(180 + side * 50, -4);
        // The white cheek narrows as it turns away, but not below 0.3 of its width: a facing of
        // 0.5 gives 18.2, and -0.2 gives 7.8.
        if (facing > -0.25) brush.soft(oval(x, y + 6, 26 * Math.max(0.3, facing + 0.2), 26), WHITE, 1, 0.8);
      }
    },
    gloss: () => brush.soft(oval(-20, -20, 15, 7, -0.5), "#dfe9ff", 0.45, 4),
  });
  for (const side of SIDES) {
    const [x, y, facing] = skull.at(180 + side * 54, 2, 1.01);
    // An eye near the edge is left out altogether. It lies on top of the finished head, so it
    // would stick out past the outline.
    if (facing < 0.12) continue;
    brush.form(oval(x, y, 8 * Math.max(0.4, facing), 11), { fill: "#2c1634", line: 1, depth: 3, shade: 0 });
    brush.soft(oval(x - 2, y - 4, 2.8, 3.4), WHITE, 1, 0.2);
  }
  if (front) beak(brush, skull);
  bobbleHat(brush, skull);
}

function beak(brush: Brush, skull: Skull): void {
  // The root is sunk to 0.9 of the skull so that no gap opens between beak and head, while the tip
  // stands out to 1.72.
  const [rootX, rootY] = skull.at(180, -6, 0.9);
  const [tipX, tipY] = skull.at(180, -14, 1.72);
  const shape = curve([
    [rootX, rootY - 11],
    [(rootX + tipX) / 2, (rootY + tipY) / 2 - 11],
    [tipX, tipY, 1],
    [(rootX + tipX) / 2, (rootY + tipY) / 2 + 10],
    [rootX, rootY + 12],
  ]);
  brush.form(shape, { fill: BEAK, depth: 7 });
}

/** Knitted cap; its pompon wags on its own. */
function bobbleHat(brush: Brush, skull: Skull): void {
  const turned = degrees(skull.yaw);
  // Adding the yaw to the longitude makes the rim follow the turn, so its 180 degrees stay on the
  // half that faces the viewer.
  const rim = (latitude: number) =>
    along(31, (t) => flat(skull.at(lerp(-90, 90, t) + turned, latitude, 1.05)));
  const edge = rim(26);
  const [endX, endY] = item(edge, -1);
  // The rim ends on the right, so the dome starts there at angle 0 and runs back to the left,
  // which closes the polygon without a crossing. Halfway, the sine is 1 and y reaches the top at
  // -56.
  const top = along(21, (t): Point => {
    const angle = Math.PI * t;
    return [Math.cos(angle) * endX, lerp(endY, -56, Math.sin(angle) ** 0.8)];
  });
  brush.form(polygon([...edge, ...top]), {
    fill: CAP,
    depth: 12,
    marks: () => {
      for (const latitude of [48, 60]) brush.line(polygon(rim(latitude), false), WHITE, 3.4, 0.9);
    },
  });
  // The brim spans latitudes 18 to 34 and hides the cap's lower edge at 26. Its second rim is
  // reversed so that the band closes without crossing itself.
  brush.form(polygon([...rim(34), ...rim(18).reverse()]), { fill: WHITE, depth: 6 });
}

function pompon(brush: Brush): void {
  brush.form(oval(0, -10, 6, 12), { fill: CAP, depth: 4 });
  brush.moved(0, -24, () => brush.form(puff(13.5, 9), { fill: WHITE, depth: 7 }));
}

/**
 * The joints are x, y and radius and run 74 to the left. scarfEnd is drawn along the same line, so
 * a change of length concerns both.
 */
const SCARF: Joint[] = [
  [0, 3, 8],
  [-24, 3, 8],
  [-48, -1, 8],
  [-74, -8, 8],
];

/** The long end of the scarf, with its fringe. */
function scarfEnd(brush: Brush): void {
  // The fringe goes first so that the cloth covers its roots at x -66. The factor 1.3 fans it out:
  // strands 4.5 apart at the root end 5.85 apart.
  for (const y of [-7, -2.5, 2, 6.5])
    brush.form(
      limb([
        [-66, y - 6, 2],
        [-81, 1.3 * y - 11, 2],
      ]),
      { fill: WHITE, depth: 2, line: 1 },
    );
  brush.form(path("M0 -3Q-34 -3 -68 -16L-73 3Q-34 15 0 10Z"), {
    fill: CAP,
    depth: 6,
    marks: () => {
      for (const x of [-22, -40, -58]) brush.line(path(`M${x + 3} -20L${x - 4} 18`), WHITE, 6, 0.9);
    },
  });
  // The knot sits at the origin, where the ribbon begins, and is painted last to cover the cloth's
  // straight end.
  brush.form(oval(0, 3, 9.5, 9), { fill: lighter(CAP, 0.1), depth: 6 });
}

/** The pilot: a penguin who always wanted to fly. */
export const penguin: Racer = {
  colours: COLOURS,
  kart: jet,
  body(scene, cheer) {
    back(scene, { colour: COAT });
    arms(scene, { colour: COAT }, cheer);
  },
  skull: [50, 46],
  head,
  ears: [{ longitude: 0, latitude: 88, paint: pompon }],
  neck: (brush) => {
    brush.contact(oval(2, 9, 36, 11), 0.45, 4);
    const scarf = curve([
      [-35, -7],
      [0, -10],
      [35, -7],
      [37, 6],
      [0, 13],
      [-37, 6],
    ]);
    brush.form(scarf, {
      fill: CAP,
      depth: 8,
      marks: () => {
        // Five stripes, from x -32 to 32, start above the scarf and end below it, so they cross
        // its whole width.
        for (let x = -32; x <= 32; x += 16) brush.line(path(`M${x} -14L${x - 4} 16`), WHITE, 5, 0.9);
      },
    });
  },
  ribbon: { on: "neck", joints: SCARF, paint: scarfEnd },
  gaze: 0.12,
};
