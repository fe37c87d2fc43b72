/*
 * Paints a ticking bomb among eggs in a nest and turns the drawings into an animated figure. One
 * painter draws the whole bomb in four states, which differ only in the window's colour and the
 * sign painted on it; a separate painter draws the remains. The moves pick these looks by name, so
 * both sides must keep the same names. When `destroyed` plays, a signal goes out at 0.05 seconds
 * with the names of the three hooks, and the remains appear at 0.08.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { coil } from "../../paint/hardware.ts";
import { along, TURN } from "../../paint/maths.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { signal } from "../../workshop.ts";
import { Order } from "../orders.ts";
import { STEEL } from "../tin.ts";
import { egg } from "../toyPictures.ts";
import { machine } from "./machine.ts";

const NIGHT = "#2b1a5e";

function nest(brush: Brush): void {
  const rim = oval(0, 24, 74, 40);
  brush.form(rim, {
    fill: downwards(rim, "#ffe08a", "#e8b04a", "#a86a30"),
    base: "#e8b04a",
    depth: 9,
    marks: () => {
      // The straws run outwards past the rim. Where x is 0 and y is 1, one goes from (0, 46) to
      // (0, 66) and bends through (12, 54), because the middle point is pushed sideways by y * 12.
      for (const t of along(34, (u) => u * TURN, true)) {
        const [x, y] = [Math.cos(t), Math.sin(t)];
        const straw = path(
          `M${x * 50} ${24 + y * 22}Q${x * 66 + y * 12} ${24 + y * 30} ${x * 78} ${24 + y * 42}`,
        );
        // The colour depends on the angle alone, so every repaint gives the same nest.
        brush.line(straw, Math.round(t * 9) % 2 ? "#a86a30" : "#fff0b0", 2.6, 0.7);
      }
    },
  });
  // The hollow comes last, as it has to lie over the inner ends of the straws.
  brush.soft(oval(0, 24, 54, 26), "#7a4a28", 0.75, 2);
}

/** The eggs that the player has to rescue. None is pink, because pink eggs fall from the sky and burst. */
const EGGS = [
  [-47, 6, "#5fc7ff"],
  [47, 6, "#7fe08a"],
  [-36, 34, "#ffd23f"],
  [36, 34, "#5fc7ff"],
  [0, 43, "#b48aff"],
] as const;

/**
 * Paints the eggs from index `from` up to, but without, `to`. The tilt grows with x: 0.282 at 47,
 * -0.282 at -47 and none in the middle.
 */
function eggs(brush: Brush, from: number, to: number): void {
  for (const [x, y, colour] of EGGS.slice(from, to))
    brush.at(x, y, x * 0.006, 0.72, () => egg(brush, colour, "#ffffff"));
}

/** The bomb between the eggs. Its window turns green if the player cuts the right wire in time. */
function bomb(brush: Brush, window: string, sign: (brush: Brush) => void): void {
  // The order makes the depth: nest, the first two eggs, the bomb, then the other eggs in front.
  // Reordering EGGS therefore changes which ones the bomb hides.
  nest(brush);
  eggs(brush, 0, 2);
  brush.form(oval(0, -4, 37), {
    fill: { radial: [-14, -20, 2, 0, -4, 40], stops: ["#c9a8ff", "#7a4ae0", "#3f2090"] },
    base: "#7a4ae0",
    depth: 14,
  });
  brush.form(box(-13, -48, 26, 13, 4), { fill: STEEL, depth: 4 });
  brush.form(box(-24, -14, 48, 26, 7), { fill: NIGHT, depth: 4 });
  // The outer wires bow outwards, since their middle point is at 2.4 times x, or 28.8 for 12. The
  // one at 0 stays straight.
  for (const [x, colour] of [
    [-12, "#ff4a5e"],
    [0, "#ffd23f"],
    [12, "#5fe06a"],
  ] as const)
    brush.line(path(`M${x} -40Q${x * 2.4} -26 ${x} -14`), colour, 4);
  brush.soft(box(-19, -9, 38, 16, 4), window);
  sign(brush);
  eggs(brush, 2, EGGS.length);
}

/**
 * Takes the colour first and returns a painter that fits the `sign` of the bomb.
 */
const digits = (colour: string) => (brush: Brush) => {
  for (const x of [-9, 0, 9]) brush.soft(box(x - 2.6, -5, 5.2, 8, 1), colour);
};

function wreck(brush: Brush): void {
  nest(brush);
  const shell = path("M-34 4L-22 -6L-12 6L0 -8L12 6L22 -6L34 4Q32 32 0 33Q-32 32 -34 4Z");
  brush.form(shell, { fill: "#5a4a90", depth: 8 });
  brush.at(4, 6, 0.3, 1, () => coil(brush, 9, 40, 5));
}

/**
 * Swells at 0.25 and 0.75 and rests at 0 and 0.5. The times suit a move that lasts one second.
 */
const wobble = (reach: number) =>
  [0, 0.25, 0.5, 0.75].map((time, i) => [time, i % 2 ? { scale: 1 + reach } : {}] as const);

export const bombSite = machine("Images/GameObjects/BombSite", {
  size: [150, 130],
  looks: {
    /** The bomb doesn't tick yet, or no longer. */
    dark: (brush) => bomb(brush, "#3f2f86", () => {}),
    armed: (brush) => bomb(brush, "#8a1438", digits("#ff7a9a")),
    glowing: (brush) => bomb(brush, "#ff3f6e", digits("#ffffff")),
    defused: (brush) =>
      bomb(brush, "#5fe06a", (inner) => inner.line(path("M-8 -1L-2 5L9 -6"), "#ffffff", 4.4)),
    burst: wreck,
  },
  hooks: { explosion1: [0, 0], explosion2: [-30, 14], explosion3: [30, 14] },
  moves: {
    idle: { looks: ["dark"] },
    blink_loop: { looks: ["glowing", "armed", "glowing", "armed"], way: wobble(0.05) },
    blink: {
      looks: ["glowing", "armed", "glowing", "armed", "glowing", "armed", "glowing"],
      loop: false,
      length: 1,
      way: [...wobble(0.12), [1, { scale: 1.2 }]],
    },
    bombDefused: { looks: ["defused"], loop: false, length: 1.2, way: { scaleX: 1.1, scaleY: 0.9 } },
  },
  ends: { destroyed: "burst" },
  // The flight ends with the bomb, and the player needs time to see why.
  endLength: 2.2,
  endEvents: [[0.05, signal(Order.BIG_BLAST, "explosion1,explosion2,explosion3")]],
});
