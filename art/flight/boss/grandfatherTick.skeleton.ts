/*
 * Builds a boss in the shape of a grandfather clock. The toy lists the painted pieces, each with a
 * place and, for the moving ones, a habit that keeps it swinging, spinning or trembling. act()
 * lays the poses of a move over these habits, and bossSkeleton() joins toy, muzzles and moves and
 * adds the arrival, the daze and the death that bosses share. Shots leave through signals that
 * name a gun, timed to the poses that announce them.
 */
import type { Brush } from "../../paint/Brush.ts";
import { smallGear, smallWindKey } from "../../paint/hardware.ts";
import { along, SIDES, TURN } from "../../paint/maths.ts";
import { box, limb, oval, path } from "../../paint/shapes.ts";
import { playSound } from "../../workshop.ts";
import { spinning, swaying, trembling, winding } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS, bulge, CREAM, glint, PLUM, RED, sheet } from "../tin.ts";
import { eyes, grin } from "../toyBody.ts";
import type { Toy } from "../toys/Toy.ts";
import { act, bossSkeleton, fire } from "./boss.ts";

const WOOD = "#b8643c";

/**
 * Returns a paint function, so that both clock hands share one shape. The hand turns around 0, 0:
 * its tail reaches 10 pixels below that point and its tip lies `length` above it. For a length of
 * 68 the widest point is at y = -40.8, where the width of 6 has grown to 7.8.
 */
const hand = (length: number, width: number) => (brush: Brush) => {
  brush.form(
    limb([
      [0, 10, width],
      [0, -length * 0.6, width * 1.3],
      [0, -length, 2],
    ]),
    { fill: "#2b1a5e", depth: 3, line: 1.6 },
  );
};

/** A grandfather clock that nobody could stop. */
export const clock: Toy = {
  name: "grandfatherTick",
  size: [270, 330],
  pieces: {
    key: { at: [0, -128], habit: winding, paint: (brush) => smallWindKey(brush, 2) },
    pendulum: {
      at: [0, 70],
      habit: swaying(22),
      // The rod starts at 0, 0, the point around which the pendulum swings, and the disc is
      // painted over its lower end. The disc's centre at y = 92 is also the place of the muzzle
      // "weight", so both have to move together.
      paint: (brush) => {
        brush.form(box(-5, 0, 10, 78, 3), { fill: BRASS, depth: 3 });
        brush.form(oval(0, 92, 32), { fill: bulge(0, 92, 33, BRASS), base: BRASS, depth: 9 });
        brush.line(oval(0, 92, 20), "#fff3b0", 3, 0.8);
      },
    },
    bells: {
      at: [0, -96],
      habit: trembling(2.4),
      paint: (brush) => {
        for (const side of SIDES) {
          // Multiplying each x by the side mirrors the bell. On the positive side it runs from x =
          // 22 over its top at 66, -34 to x = 104, and the red knob at 68, -38 sits on that top.
          const bell = path(
            `M${side * 22} 26Q${side * 24} -26 ${side * 66} -34Q${side * 108} -30 ${side * 104} 30Z`,
          );
          brush.form(bell, { fill: bulge(side * 64, -4, 46, BRASS), base: BRASS, depth: 11 });
          brush.form(oval(side * 68, -38, 10), { fill: bulge(side * 68, -38, 10, RED), base: RED, depth: 4 });
        }
      },
    },
    body: {
      at: [0, -6],
      paint: (brush) => {
        // The points run down one side, from the middle line at the top back to the middle line at
        // the bottom. Both end points need x = 0, or the two halves would not meet there.
        const frame = evenly("0 -118, 74 -104, 118 -46, 122 20, 92 84, 44 112, 0 116");
        sheet(brush, frame, WOOD, {
          depth: 22,
          marks: () => {
            for (const side of SIDES)
              brush.line(path(`M${side * 112} -60Q${side * 130} 10 ${side * 84} 92`), "#7a3424", 4, 0.6);
          },
        });
        // The dial is painted on this disc with the same centre. Radius 92 against 78 leaves a
        // brass rim 14 pixels wide.
        brush.form(oval(0, -2, 92), { fill: bulge(0, -2, 94, BRASS), base: BRASS, depth: 9 });
        brush.form(oval(0, -2, 78), {
          fill: { radial: [-24, -28, 6, 0, 0, 82], stops: ["#ffffff", "#fff6d8", "#f0d8b8"] },
          base: CREAM,
          depth: 12,
        });
        // The marks for i = 0, 3, 6 and 9 get a radius of 7, the ones between them 4. At a
        // distance of 64 even a large mark ends at 71, inside the dial's 78.
        for (const [i, t] of along(12, (u) => u * TURN, true).entries())
          brush.soft(oval(Math.cos(t) * 64, -2 + Math.sin(t) * 64, i % 3 ? 4 : 7), PLUM);
        glint(brush, -44, -50, 18, 7);
      },
    },
    face: {
      at: [0, 0],
      paint: (brush) => {
        // The lids have the colour of the dial's outermost shade, so closed lids blend in with it.
        eyes(brush, 0, -14, 17, { gap: 25, lid: "#f0d8b8" });
        grin(brush, 0, 32, 27, 14, 6);
      },
    },
    longHand: { at: [0, -2], habit: spinning(1), paint: hand(68, 6) },
    shortHand: { at: [0, -2], habit: swaying(40), paint: hand(44, 7) },
    cog: { at: [0, -2], habit: spinning(-1), paint: (brush) => smallGear(brush, 13) },
  },
};

/**
 * In "strike" this starts at 0.48, just before the bells reach their lowest pose and fire at 0.5.
 */
const DONG = playSound("audio/flight/boss/dong");

/**
 * Left-out values keep the clock as built. Positive `bells` lift them, since y goes down: 18 gives
 * y = -18, and -8 drops them 8 below their place. The shadow gets the same x and y as the toy
 * because it isn't carried by it. The key times below count on 1.2 seconds per round, so a move
 * with another number of rounds needs new times.
 */
const pose = ({ x = 0, y = 0, lean = 0, bells = 0, size = 1 } = {}) => ({
  bones: { shadow: { x, y }, whole: { x, y, rotate: lean, scale: size }, bells: { y: -bells } },
});

/** Its long hand sweeps the sky, its bells strike twelve, and its pendulum throws whatever hangs on it. */
export const grandfatherTick = bossSkeleton({
  toy: clock,
  muzzles: {
    axis: ["body", 0, 0],
    weight: ["pendulum", 0, 92],
    formation: ["body", 0, 0],
    explosion1: ["body", 0, 0],
    explosion2: ["body", -80, 60],
    explosion3: ["body", 80, -60],
  },
  radius: 165,
  moves: {
    default: act(
      clock,
      3,
      [
        [0, pose({ lean: -3 })],
        [0.9, pose({ lean: 3 })],
        [1.8, pose({ lean: -3 })],
        [2.7, pose({ lean: 3 })],
        [3.6, pose({ lean: -3 })],
      ],
      { loop: true, events: [[0.3, fire("sweep")]] },
    ),
    strike: act(
      clock,
      1,
      [
        [0, pose()],
        [0.4, pose({ bells: 18, size: 1.05 }), "out"],
        [0.5, pose({ bells: -8, size: 0.97 }), "in"],
        [1.2, pose()],
      ],
      {
        loop: true,
        events: [
          [0.48, DONG],
          [0.5, fire("bells")],
        ],
      },
    ),
    swing: act(
      clock,
      2,
      [
        [0, pose()],
        [0.6, pose({ x: -60, lean: 12 })],
        [1.8, pose({ x: 60, lean: -12 })],
        [2.4, pose()],
      ],
      { events: [[0.5, fire("weight")]] },
    ),
  },
});
