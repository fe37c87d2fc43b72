/*
 * Paints a pink racer in a yellow kart and gathers its painters, colours and measures in one
 * record. The kart function adds the parts to the scene, and the shell's own painter then draws
 * the red spots, the snout and the emblem on top of it. The hat and the marks are handed on to the
 * shared furry head, which gets its skull from the caller. The lists of points are read only when
 * a painter runs, so they may stand below the functions that use them.
 */
import type { Brush } from "../../paint/Brush.ts";
import { contour } from "../../paint/colour.ts";
import { along, degrees, item, lerp, type Point, SIDES } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, oval, path, polygon } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { heart } from "../emblems.ts";
import { furryHead, kerchief } from "../furry.ts";
import { bumper, cockpit, emblem, nose, onTail, paintShell, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import { flat, type Skull } from "../Skull.ts";

const COLOURS = { body: "#ffc21f", trim: "#fff6dc", accent: "#ff6f91", seat: "#a8552c", hub: "#ff86a4" };
const [SKIN, BLUSH, CAP] = ["#ffa3b1", "#f07f98", "#2b9df0"];

/** The bubble: one round shell over small wheels, with two big pipes like a snout. */
function bubble(scene: Scene): void {
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 58, z: 98, radius: 20, half: 12, hub });
  wheels(scene, "rear", { x: 66, z: -6, radius: 24, half: 17, hub }, true);
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  scene.add(
    "rear",
    [0, 40, -12],
    (brush) => {
      // The shell goes first, because the details after it lie on its surface. Its stripe runs
      // from x -84 to 84, past the outermost balls, which end at 60 + 18 = 78, so it crosses the
      // full width.
      paintShell(brush, scene, body, trim, {
        balls: SHELL,
        depth: 20,
        lift: -5,
        stripe: [
          [-84, 41, -44],
          [84, 41, -44],
          [84, 33, -44],
          [-84, 33, -44],
        ],
        glint: [-40, 62, -24],
      });
      for (const side of SIDES)
        onTail(brush, scene, [side * 62, 38, -24], () =>
          brush.form(oval(0, 0, 5.5, 7), { fill: "#ff5a4a", depth: 3, line: 1.3 }),
        );
      onTail(brush, scene, [0, 37, -34], () => snout(brush));
      emblem(brush, scene, [0, 66, -24], COLOURS, heart, 9);
    },
    12,
  );
  bumper(scene, 40, 12, -26, 4.6);
}

/**
 * Each row is x, y, z and radius. The balls form mirrored pairs around a single one in the middle,
 * so a change on one side needs its twin on the other.
 */
const SHELL: Ball[] = [
  [-52, 36, -4, 25],
  [52, 36, -4, 25],
  [-32, 50, -2, 25],
  [32, 50, -2, 25],
  [0, 40, -10, 26],
  [-60, 32, 24, 18],
  [60, 32, 24, 18],
];

function snout(brush: Brush): void {
  brush.moved(2, 4, () => brush.contact(oval(0, 0, 29, 20), 0.45, 3));
  brush.form(oval(0, 0, 29, 20), {
    fill: { linear: [-18, -18, 16, 20], stops: ["#ffb9c6", "#ff8fa8", "#e8688a"] },
    base: "#ff8fa8",
    depth: 9,
  });
  // The pipes sit 11.5 from the middle and reach 8.4 to each side, which leaves a gap of 6.2
  // between them. The racer's pipe mouth, [11.5, 37, -34], is the centre of one of them, so the
  // two places must change together.
  for (const side of SIDES) {
    brush.form(oval(side * 11.5, 0, 8.4, 10), {
      fill: { linear: [-8, -9, 7, 9], stops: ["#ffffff", "#dcd9f0", "#8a83b2"] },
      base: "#c9c5e4",
      depth: 3,
      line: 1.2,
    });
    brush.form(oval(side * 11.5, 0.5, 5.4, 6.8), { fill: "#3a1738", depth: 2, line: 0.4, shade: 0 });
  }
}

const EAR = curve(
  [
    [-17, 10],
    [-17, -10],
    [-8, -30],
    [6, -36],
    [24, -30],
    [35, -14],
    [22, -14],
    [18, 0],
    [16, 10],
  ],
  true,
  0.52,
);

/**
 * Makes the painter for one side. The outline leans towards positive x, and flipping it by the
 * side lets one drawing serve both ears, gradient and fold included.
 */
const ear = (side: number) => (brush: Brush) =>
  brush.flipped(side, () =>
    brush.form(EAR, {
      fill: { linear: [0, -36, 6, 8], stops: ["#ffc0c6", "#ff9cac", BLUSH] },
      base: "#ff9cac",
      depth: 8,
      marks: () => brush.soft(path("M10 -34Q30 -30 38 -10L24 -10Q20 -24 8 -24Z"), "#e0607e", 0.75, 1),
    }),
  );

/** A baseball cap. Its rim runs round the skull, and its top closes over it. */
function cap(brush: Brush, skull: Skull): void {
  // Adding the head's yaw to the half circle from -90 to 90 keeps the rim on the half that we see,
  // however far the head turns.
  const turned = degrees(skull.yaw);
  const rim = (latitude: number) =>
    along(31, (t) => flat(skull.at(lerp(-90, 90, t) + turned, latitude, 1.045)));
  const edge = rim(27);
  const [endX, endY] = item(edge, -1);
  // The arc starts at the rim's last point and ends at its mirror image, so the rim has to stay
  // symmetric about x 0. The power 0.8 makes the cap fuller than an ellipse: where the sine is
  // 0.5, the arc has already climbed 0.57 of the way to -50.
  const top = along(21, (t): Point => {
    const angle = Math.PI * t;
    return [Math.cos(angle) * endX, lerp(endY, -50, Math.sin(angle) ** 0.8)];
  });
  brush.form(polygon([...edge, ...top]), {
    fill: CAP,
    depth: 12,
    marks: () => {
      brush.line(polygon(rim(31), false), "#ffffff", 5.5);
      // Six seams, 60 degrees apart, climb from latitude 30 to the top at 90. Points that face
      // away are dropped, and a seam with fewer than two points left has no line to draw.
      for (let longitude = -120; longitude <= 180; longitude += 60) {
        const seam = along(11, (t) => skull.at(longitude, 30 + t * 60, 1.03)).filter(
          ([, , facing]) => facing > 0,
        );
        if (seam.length > 1) brush.line(polygon(seam.map(flat), false), "#1a6fd0", 1.6, 0.8);
      }
    },
  });
  // The button comes last to cover the place where the seams meet.
  const [x, y] = skull.at(0, 88, 1.06);
  brush.form(oval(x, y, 5.5, 4), { fill: "#ffffff", depth: 3, line: 1.3 });
}

function curl(brush: Brush): void {
  // The angle grows by 9.2 radians, about one and a half turns, while the centre rises by 26. The
  // radius starts at 5, swells to 12 just past the middle and ends near 7.
  const spine = along(45, (t): Point => {
    const angle = t * 9.2 + 1.6;
    const radius = 5 + 7 * Math.sin(t * Math.PI * 0.9);
    return [Math.cos(angle) * radius * 1.15 + 1, 6 - t * 26 + Math.sin(angle) * radius * 0.62];
  });
  const line = polygon(spine, false);
  brush.contact(oval(3, -5, 18, 15), 0.4, 4);
  // Three strokes follow the same line, each thinner than the one before. The first stays visible
  // as an edge of (10 - 6.4) / 2 = 1.8 on both sides.
  brush.line(line, contour(BLUSH), 10);
  brush.line(line, "#ff8fa4", 6.4);
  brush.line(line, "#ffc9d0", 1.8, 0.8);
}

export const pig: Racer = {
  colours: COLOURS,
  kart: bubble,
  body(scene, cheer) {
    back(scene, { colour: SKIN });
    arms(scene, { colour: SKIN }, cheer);
  },
  skull: [51, 45],
  head: (brush, skull) =>
    furryHead(brush, skull, {
      colour: SKIN,
      gloss: 0.6,
      muzzle: SKIN,
      nose: "#ff7f98",
      snout: true,
      marks: () => brush.soft(oval(0, 52, 46, 14), BLUSH, 0.6, 5),
      hat: cap,
    }),
  ears: [
    { longitude: -88, latitude: 50, turn: -24, paint: ear(-1) },
    { longitude: 88, latitude: 50, turn: 24, paint: ear(1) },
  ],
  neck: (brush) => kerchief(brush, CAP, "#ffffff"),
  tail: curl,
  pipe: { mouth: [11.5, 37, -34], aim: 16 },
  gaze: 0.12,
};
