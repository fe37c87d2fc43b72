import type { Brush } from "../../paint/Brush.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { signal } from "../../workshop.ts";
import { coil } from "../hardware.ts";
import { STEEL } from "../tin.ts";
import { machine } from "./machine.ts";

const NIGHT = "#2b1a5e";

function pad(brush: Brush): void {
  brush.form(oval(0, 30, 66, 30), { fill: "#6b5aa0", depth: 8 });
  brush.form(oval(0, 27, 54, 23), {
    fill: "#ffc21f",
    depth: 3,
    line: 1.2,
    marks: () => {
      for (let x = -90; x < 90; x += 26)
        brush.soft(path(`M${x} 60L${x + 30} 0H${x + 43}L${x + 13} 60Z`), NIGHT);
    },
  });
  brush.form(oval(0, 26, 40, 16), { fill: "#8f7fd0", depth: 3, line: 1 });
}

/** Cut the right wire in time, and its window turns green. */
function bomb(brush: Brush, window: string, sign: (brush: Brush) => void): void {
  pad(brush);
  brush.form(oval(0, -4, 37), {
    fill: { radial: [-14, -20, 2, 0, -4, 40], stops: ["#c9a8ff", "#7a4ae0", "#3f2090"] },
    base: "#7a4ae0",
    depth: 14,
  });
  brush.form(box(-13, -48, 26, 13, 4), { fill: STEEL, depth: 4 });
  brush.form(box(-24, -14, 48, 26, 7), { fill: NIGHT, depth: 4 });
  for (const [x, colour] of [
    [-12, "#ff4a5e"],
    [0, "#ffd23f"],
    [12, "#5fe06a"],
  ] as const)
    brush.line(path(`M${x} -40Q${x * 2.4} -26 ${x} -14`), colour, 4);
  brush.soft(box(-19, -9, 38, 16, 4), window);
  sign(brush);
}

const digits = (colour: string) => (brush: Brush) => {
  for (const x of [-9, 0, 9]) brush.soft(box(x - 2.6, -5, 5.2, 8, 1), colour);
};

function wreck(brush: Brush): void {
  pad(brush);
  const shell = path("M-34 4L-22 -6L-12 6L0 -8L12 6L22 -6L34 4Q32 32 0 33Q-32 32 -34 4Z");
  brush.form(shell, { fill: "#5a4a90", depth: 8 });
  brush.at(4, 6, 0.3, 1, () => coil(brush, 9, 40, 5));
}

const wobble = (reach: number) =>
  [0, 0.25, 0.5, 0.75].map((time, i) => [time, i % 2 ? { scale: 1 + reach } : {}] as const);

export const bombSite = machine("Images/GameObjects/BombSite", {
  size: [136, 112],
  looks: {
    armed: (brush) => bomb(brush, "#8a1438", digits("#ff7a9a")),
    glowing: (brush) => bomb(brush, "#ff3f6e", digits("#ffffff")),
    defused: (brush) =>
      bomb(brush, "#5fe06a", (inner) => inner.line(path("M-8 -1L-2 5L9 -6"), "#ffffff", 4.4)),
    burst: wreck,
  },
  hooks: { explosion1: [0, 0], explosion2: [-30, 14], explosion3: [30, 14] },
  moves: {
    idle: {},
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
  endEvents: [[0.05, signal(70, "explosion1,explosion2,explosion3")]],
});
