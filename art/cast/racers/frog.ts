/*
 * Paints a pink dodgem and the crowned frog who drives it, as one Racer record. The rubber ring is
 * cut into pieces that enter the scene one by one with their own places, because it wraps round
 * the rest of the kart. The head places its features by longitude and latitude on the skull, with
 * 0 at the nape and 180 at the face, and uses the facing value to leave out what has turned away.
 * eyeDome is a const that the record calls while the module loads, so it has to stay above it.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { contour, darker, lighter } from "../../paint/colour.ts";
import { along, lerp, type Point, SIDES, TURN } from "../../paint/maths.ts";
import type { Ball } from "../../paint/Rig.ts";
import { curve, oval, path, polygon, star } from "../../paint/shapes.ts";
import { arms, back } from "../body.ts";
import { crown } from "../crown.ts";
import { raceNumber } from "../emblems.ts";
import { cockpit, emblem, nose, onTail, paintShell, pods, wheels } from "../parts.ts";
import type { Racer } from "../Racer.ts";
import type { Scene } from "../Scene.ts";
import type { Skull } from "../Skull.ts";

const COLOURS = { body: "#ff5fae", trim: "#fff0f8", accent: "#7a36e0", seat: "#8a2f6e", hub: "#ffe27a" };
const [SKIN, BELLY] = ["#8fd43a", "#f2f9b8"];

/** The dodgem: a round shell in a fat rubber ring, with its pole to a ceiling that isn't there any more. */
function dodgem(scene: Scene): void {
  const { rig } = scene;
  const { body, trim, hub } = COLOURS;
  wheels(scene, "nose", { x: 52, z: 96, radius: 16, half: 10, hub });
  wheels(scene, "rear", { x: 58, z: -12, radius: 19, half: 17, hub });
  cockpit(scene, COLOURS);
  nose(scene, COLOURS);
  pods(scene, COLOURS);
  scene.add(
    "rear",
    [0, 40, -6],
    (brush) => {
      paintShell(brush, scene, body, trim, { balls: SHELL, depth: 16, lift: -5, glint: [-32, 69, -14] });
      emblem(brush, scene, [0, 57, -27], COLOURS, raceNumber("5"), 14);
      for (const side of SIDES)
        onTail(brush, scene, [side * 42, 56, -22], () =>
          brush.form(oval(0, 0, 6.5), { fill: "#fff3b0", depth: 3, line: 1.3 }),
        );
    },
    10,
  );
  along(
    RING_PIECES,
    (t, i) => {
      // A piece runs from its own t to the start of the next, so neighbours share an end ball of
      // radius 11 and the ring shows no gaps.
      const [from, to] = [onRing(t), onRing(t + 1 / RING_PIECES)];
      const colour = i % 2 ? COLOURS.accent : "#fff6fb";
      const piece = (brush: Brush) => {
        const tube = rig.body(from, to);
        const fill = downwards(tube, lighter(colour, 0.45), colour, darker(colour, 0.25));
        brush.form(tube, { fill, base: colour, depth: 8, line: 1.3 });
      };
      // The last number is 24 where the two end depths add up to less than 20, and 0 near the open
      // ends. From t 7/9 to 8/9 the sum is -7.7 + 9.9 = 2.2, which gives 24; from 8/9 to 1 it is
      // 9.9 + 28.2 = 38.1, which gives 0.
      scene.add(
        "rear",
        [(from[0] + to[0]) / 2, 26, (from[2] + to[2]) / 2],
        piece,
        from[2] + to[2] < 20 ? 24 : 0,
      );
    },
    true,
  );
  // The pole's foot is the point projected inside the painter, not the position passed here.
  scene.add("rear", [-56, 100, 4], (brush) => {
    const [x, y, scale] = rig.project([-56, 50, 8]);
    brush.at(x, y, 0, scale, () => {
      const pole = path("M0 0Q-8 -20 -27 -32");
      brush.line(pole, contour("#8f88b0"), 7);
      brush.line(pole, "#d9d3f0", 3.6);
      brush.form(star(-32, -36, 14, 7), {
        fill: "#ffc21f",
        depth: 4,
        line: 1.6,
      });
    });
  });
}

const SHELL: Ball[] = [
  [-48, 42, -4, 19],
  [48, 42, -4, 19],
  [-28, 56, -2, 19],
  [28, 56, -2, 19],
  [0, 48, -10, 20],
];

const RING_PIECES = 9;
/** Returns a point of the ring. It runs from the left flank round the tail to the right one. */
function onRing(t: number): Ball {
  // The angle covers a little more than half a turn, so the ring stays open at the front. At t 0.5
  // the point is (0, 29, -30), behind the tail; at t 0 it is about (-76, 29, 28).
  const angle = lerp(-1.9, 1.9, t);
  return [80 * Math.sin(angle), 29, 14 - 44 * Math.cos(angle), 11];
}

const SKULL = (() => {
  const right: Point[] = [
    [32, -34],
    [52, -14],
    [58, 10],
    [50, 30],
    [28, 41],
  ];
  // The mirrored points are reversed so that the outline goes on round from the chin up to the
  // crown instead of crossing itself.
  const left = right.map(([x, y]): Point => [-x, y]).reverse();
  return curve([[0, -38], ...right, [0, 44], ...left], true, 0.52);
})();

function head(brush: Brush, skull: Skull): void {
  brush.contact(oval(3, 22, 48, 30), 0.5, 5);
  brush.form(SKULL, {
    fill: { linear: [-20, -40, 20, 46], stops: [lighter(SKIN, 0.25), SKIN, darker(SKIN, 0.16)] },
    base: SKIN,
    depth: 20,
    marks: () => {
      for (const [longitude, latitude, size] of [
        [-30, 20, 0.16],
        [24, 30, 0.13],
        [8, -4, 0.12],
        [-58, -4, 0.12],
        [60, 6, 0.14],
      ] as const)
        if (skull.at(longitude, latitude)[2] > 0)
          brush.soft(skull.patch(longitude, latitude, size), darker(SKIN, 0.28), 0.75, 0.6);
      const chin = skull.at(180, -34);
      if (chin[2] > -0.4) brush.soft(oval(chin[0], chin[1] + 12, 46, 22), BELLY, 1, 2);
    },
    gloss: () => brush.soft(oval(-22, -22, 15, 7, -0.5), "#fffbe8", 0.6, 3),
  });
  // The mouth curves from latitude -4 at its corners to -26 at longitude 180. The power of 0.6
  // makes it drop sooner: at t 0.25 it is already near -22. Keep t within 0 and 1, since a
  // negative sine raised to 0.6 gives NaN.
  const mouth = along(15, (t) => skull.at(lerp(92, 268, t), -4 - 22 * Math.sin(t * Math.PI) ** 0.6, 1.01));
  const seen = mouth.filter(([, , facing]) => facing > 0.05).map(([x, y]): Point => [x, y]);
  // Fewer than three visible points would leave a mere stub at the edge of the head, so the line
  // is skipped.
  if (seen.length > 2) brush.line(polygon(seen, false), contour(SKIN), 3.2);
  const [x, y] = skull.at(0, 88, 0.94);
  brush.at(x + 2, y, 0.06, 1, () => {
    brush.contact(oval(2, 6, 20, 6), 0.45, 2.5);
    crown(brush);
  });
}

/** A frog's eyes stand on his head and look sideways, so from behind they are two domes and a glance. */
const eyeDome = (side: number) => (brush: Brush) => {
  brush.form(oval(0, -9, 17, 18), {
    fill: { linear: [-8, -26, 8, 10], stops: [lighter(SKIN, 0.25), SKIN, darker(SKIN, 0.12)] },
    base: SKIN,
    depth: 9,
    gloss: () => brush.soft(oval(-6, -18, 5, 3.4, -0.5), "#fffbe8", 0.7, 1.4),
  });
  const glance = path(`M${side * 4} -25Q${side * 22} -20 ${side * 16} 3Q${side * 1} -6 ${side * 4} -25Z`);
  brush.form(glance, {
    fill: "#ffffff",
    depth: 3,
    line: 1.2,
    marks: () => {
      brush.soft(oval(side * 13, -10, 4.6, 7, side * -0.2), "#2c1634", 1, 0.2);
      // The shift of -1.4 keeps its sign on both sides, so the sparkle sits left of the pupil's
      // centre in either eye: 10.6 against 13, and -13.4 against -13.
      brush.soft(oval(side * 12 - 1.4, -13, 1.5, 2), "#ffffff", 1, 0.1);
    },
  });
};

/** The prince: a frog with a crown, rather sure of winning. */
export const frog: Racer = {
  colours: COLOURS,
  kart: dodgem,
  body(scene, cheer) {
    back(scene, { colour: SKIN });
    arms(scene, { colour: SKIN }, cheer);
  },
  skull: [56, 42],
  head,
  ears: [
    { longitude: -88, latitude: 52, turn: -16, paint: eyeDome(-1) },
    { longitude: 88, latitude: 52, turn: 16, paint: eyeDome(1) },
  ],
  neck: (brush) => {
    const ruff = along(
      18,
      (t): Point => {
        // Neighbouring points alternate between factors 1.16 and 0.94, or about 41.8 and 33.8
        // across, which makes the frills. Rounding turns t back into a whole index, because 1.9999
        // % 2 would count as odd. The number of points has to be even, or two equal ones would
        // meet where the ruff closes.
        const far = 1 + (Math.round(t * 18) % 2 ? 0.16 : -0.06);
        return [Math.cos(t * TURN) * 36 * far, 2 + Math.sin(t * TURN) * 11 * far];
      },
      true,
    );
    brush.contact(oval(2, 9, 36, 11), 0.45, 4);
    brush.form(curve(ruff), { fill: "#ffffff", depth: 6 });
  },
  gaze: 0.12,
};
