/*
 * Paints the truck from the side, facing left, and makes it roll by swapping two drawings that
 * differ only in the step of their near wheels.
 */
import type { Brush } from "../../paint/Brush.ts";
import { smallWindKey } from "../../paint/hardware.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { wheel } from "../rides/parts.ts";
import { sheet } from "../tin.ts";
import { machine } from "./machine.ts";

/**
 * The army's truck, with two decks from which toys jump off. In its second drawing, the wheels have turned by half a
 * step.
 */
const lorry = (step: number) => (brush: Brush) => {
  // The far wheels are painted first and sit 20 higher than the near ones, so the body hides most
  // of them.
  for (const x of [-66, 20, 62]) brush.form(oval(x, 8, 15, 15), { fill: "#3d3466", depth: 5 });
  brush.moved(6, -34, () => smallWindKey(brush, 0.9));
  sheet(brush, path("M-34 -34H86V10H-34Z"), "#7a52c8", { depth: 9 });
  // The hooks `bone2` and `A` lie close to the middles of these decks, at x -3 and 55. Move them
  // together.
  for (const x of [-30, 28]) brush.form(box(x, -30, 54, 30, 4), { fill: "#4a3490", depth: 4, line: 1 });
  sheet(brush, path("M-36 4H88V24H-36Z"), "#8f6af0", {
    depth: 6,
    marks: () => {
      // The slanted stripes start and end beyond the panel, which spans -36 to 88, so that no
      // corner stays bare.
      for (let x = -60; x < 110; x += 22)
        brush.soft(path(`M${x} 30L${x + 12} 0H${x + 21}L${x + 9} 30Z`), "#ffc21f");
    },
  });
  const cab = curve([
    [-36, -30],
    [-62, -32],
    [-82, -12],
    [-90, 4],
    [-88, 24],
    [-36, 24],
  ]);
  sheet(brush, cab, "#ff5f86", { depth: 11 });
  const glass = curve([
    [-46, -25],
    [-62, -26],
    [-76, -8],
    [-46, -6],
  ]);
  brush.form(glass, { fill: "#a8ecff", depth: 4 });
  brush.form(oval(-84, 10, 5, 6), { fill: "#ffe45a", depth: 2 });
  for (const x of [-62, 24, 66]) wheel(brush, x, 28, 16, step);
};

/**
 * Two looks share 0.2 seconds, so each shows for 0.1.
 */
export const truck = machine("Images/GameObjects/enemies/armyTruck", {
  size: [185, 112],
  looks: { lorry: lorry(0), rolling: lorry(1) },
  hooks: { bone2: [-3, -16], A: [56, -16], explosion1: [-40, 0], explosion2: [40, 0] },
  moves: {
    walkForward: { looks: ["lorry", "rolling"], length: 0.2, way: { y: -2, rotate: 0.6 } },
    stand: { way: { y: 0.6 } },
  },
  ends: { destroyed: null },
});
