/*
 * Builds the looping effects that surround the plane while a shield or a magnet works. Pictures
 * are painted into a wardrobe, and each act is a list of functions that turn the seconds passed
 * into the place and size of one picture. The stage makes bones, slots and animations from both
 * acts, and the skeleton takes them over below its bone "upright". The actors keep no state, so a
 * loop runs smoothly when its last moment looks like its first.
 */
import { hump, wave } from "../../effects/moves.ts";
import { twinkle } from "../../effects/sparks.ts";
import { type Act, type Actor, Stage } from "../../effects/stage.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, degrees, lerp, type Point, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, path, polygon, star } from "../../paint/shapes.ts";
import { skeleton } from "../../workshop.ts";
import { OURS } from "../shots/family.ts";

const RADIUS = 92;

/** A honeycomb of light that gets clearer towards the rim. */
function comb(brush: Brush): void {
  // The grid reaches to x = 153, far past the radius of 92, so bubble() draws it inside its rim.
  for (let row = -4; row <= 4; row++)
    for (let column = -4; column <= 4; column++) {
      // Odd rows shift by half a cell. For row -3 the remainder is -1, which still counts as true,
      // so the rows above the middle shift as well.
      const [x, y] = [(column + (row % 2 ? 0.5 : 0)) * 34, row * 29.4];
      const far = Math.hypot(x, y) / RADIUS;
      // Cells whose centre is nearer than 46 pixels are left out. The cell at x = 68 in the middle
      // row has far = 0.74 and is drawn with 0.44.
      if (far < 0.5) continue;
      const cell = along(6, (t): Point => [x + Math.sin(t * TURN) * 18, y + Math.cos(t * TURN) * 18], true);
      brush.line(polygon(cell), "#ffffff", 1.6, far * 0.6);
    }
}

function bubble(brush: Brush): void {
  const rim = oval(0, 0, RADIUS);
  brush.soft(rim, {
    radial: [0, 0, RADIUS * 0.55, 0, 0, RADIUS],
    stops: ["rgba(160,235,255,.05)", "rgba(90,200,255,.5)"],
  });
  brush.inside(rim, () => comb(brush));
  // Wide lines come first because the next one covers their middle: 4.4 of glow on 7 of ink leaves
  // a dark edge of 1.3 on both sides.
  brush.line(rim, INK, 7, 0.85);
  brush.line(rim, OURS.glow, 4.4);
  brush.line(oval(0, 0, RADIUS - 2), "#ffffff", 1.8);
  brush.line(path("M-68 -28Q-55 -62 -18 -72"), "#ffffff", 6, 0.95, 0.5);
}

const light = (width: number, draw: (brush: Brush) => void, height = width) =>
  sprite({ width, height, density: 1.5, finish: null }, draw);

const wardrobe = {
  bubble: light(200, bubble),
  star: sprite({ width: 40, height: 40, density: 1.5 }, (brush) =>
    brush.form(star(0, 0, 11, 5.5), { fill: "#ffd83f", depth: 3 }),
  ),
  // A quarter of a ring, open towards the middle. It lies 100 pixels above its bone.
  pull: light(
    150,
    (brush) => {
      // The curve passes through 0, 0 at its middle and its ends hang down to y = 21, so the bulge
      // points up until the actor turns it.
      const arc = path("M-66 21Q0 -21 66 21");
      brush.line(arc, INK, 8, 0.7);
      brush.line(arc, "#ff5a6e", 5);
      brush.line(arc, "#ffffff", 1.8, 0.9);
    },
    60,
  ),
  glint: light(30, (brush) => brush.soft(twinkle(0, 0, 12), "#fff3a0")),
};

const ROUND = 4.8;

/** A bubble around the plane, with stars that circle it. */
const shield: Act = {
  length: ROUND,
  loop: true,
  actors: [
    (seconds) => ({ wears: "bubble", scale: 1 + 0.025 * wave(seconds, 1 / 1.2) }),
    ...[0, 0.25, 0.5, 0.75].map(
      (shift): Actor =>
        (seconds) => {
          // A shift is a part of a turn, which keeps the stars 90 degrees apart. After 4.8 seconds
          // each has gone round once, so the loop closes without a jump.
          const angle = (seconds / ROUND + shift) * TURN;
          return { wears: "star", x: Math.cos(angle) * RADIUS, y: Math.sin(angle) * RADIUS };
        },
    ),
  ],
};

/** Rings that close in on the plane and carry the coins along. */
const magnet: Act = {
  length: 0.9,
  loop: true,
  actors: [
    ...[0, 0.5].flatMap((late) =>
      [0, 1, 2, 3].map(
        (side): Actor =>
          (seconds) => {
            // The second ring is half a cycle ahead: at 0 seconds it is at t = 0.5 and 87 pixels
            // out, while the first starts at 122.
            const t = (seconds / 0.9 + late) % 1;
            // Here `late` also serves as an angle in radians, so the second ring is turned by
            // about 29 degrees against the first. Angle 0 is straight up.
            const [angle, far] = [(side / 4) * TURN + late, lerp(122, 52, t)];
            return {
              wears: "pull",
              x: Math.sin(angle) * far,
              y: -Math.cos(angle) * far,
              rotate: degrees(angle),
              scale: far / 130,
              alpha: hump(t) ** 0.5,
            };
          },
      ),
    ),
    ...[0, 1, 2].map(
      (place): Actor =>
        (seconds) => {
          const t = (seconds / 0.9 + place / 3) % 1;
          // The glints start at 0.5, 2.8 and 5.1 radians, spread unevenly around the plane, and
          // each keeps its direction while it moves inwards from 110 to 30.
          const [angle, far] = [place * 2.3 + 0.5, lerp(110, 30, t)];
          return { wears: "glint", x: Math.cos(angle) * far, y: Math.sin(angle) * far, scale: hump(t) };
        },
    ),
  ],
};

/**
 * The name given as `on` has to match the bone "upright" in the skeleton below, which carries what
 * the stage makes.
 */
const stage = new Stage(wardrobe, { shield, magnet }, { on: "upright" });

/** Effects that surround the plane while a booster works. */
export const boosters = skeleton("Images/GameObjects/Boosters", {
  bones: {
    // The game turns the root to the right, as it does with everything that flies upwards.
    upright: { rotate: -90 },
    ...stage.bones,
  },
  slots: [...stage.slots, { name: "boundingbox", bone: "root", box: [-RADIUS, -RADIUS, RADIUS, RADIUS] }],
  animations: stage.animations,
  needs: { animations: ["magnet", "shield"], boxes: ["boundingbox"] },
});
