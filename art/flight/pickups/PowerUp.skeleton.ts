import type { Brush } from "../../paint/Brush.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { along, SIDES } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, star } from "../../paint/shapes.ts";
import { type Animation, type Part, type SlotTracks, skeleton } from "../../workshop.ts";
import { onSide, type Side } from "../mirror.ts";
import { WEAPONS } from "./weapons.ts";

/** A medal with a picture of the new weapon in its middle. */
export function medal(brush: Brush, icon: (brush: Brush) => void): void {
  brush.form(oval(0, 0, 31), {
    fill: { linear: [-24, -24, 24, 24], stops: ["#fff2a0", "#ffcb2e", "#f08a1c"] },
    base: "#ffc21f",
    depth: 6,
  });
  brush.form(oval(0, 0, 24.5), {
    fill: { radial: [-8, -10, 2, 0, 0, 26], stops: ["#7fd4ff", "#3a7df0", "#3a2fb8"] },
    base: "#3a7df0",
    depth: 6,
    line: 1.4,
    marks: () => brush.soft(star(0, 0, 26, 15, 10, 0.1), "#ffffff", 0.16),
  });
  brush.at(0, 0, 0, 0.36, () => icon(brush));
  brush.soft(oval(-11, -14, 8, 4, -0.6), "#ffffff", 0.9, 0.7);
}

/** A wing of three feathers, painted outwards from the medal's rim. */
const wing = (side: Side) =>
  sprite({ width: 90, height: 70, density: 2 }, (brush) => {
    for (const [turn, length, fill] of [
      [0.5, 24, "#cfe6ff"],
      [0.05, 29, "#e9f4ff"],
      [-0.4, 26, "#ffffff"],
    ] as const) {
      const far = length * 0.6;
      const feather = onSide(side, `-4 -5, ${far} -7, ${length} -2, ${far} 6, -4 6`);
      brush.at(0, 0, side * turn * 0.7, 1, () => brush.form(feather, { fill, depth: 4 }));
    }
  });

/** The turns for which a coin is painted. The other half of a full turn looks the same. */
const TURNS = along(6, (t) => t * Math.PI, true);
const coins = TURNS.map((turn, i): [string, Part] => [
  `coin${i}`,
  { picture: sprite({ width: 60, height: 60, density: 2 }, (brush) => hexCoin(brush, 17, turn)) },
]);
const medals = Object.entries(WEAPONS).map(([name, icon]): [string, Part] => [
  name,
  { picture: sprite({ width: 80, height: 80, density: 2 }, (brush) => medal(brush, icon)) },
]);

/** A medal that hovers on its beating wings. */
const floating = (name: string): Animation => ({
  loop: true,
  length: 1.2,
  poses: [0, 0.3, 0.6, 0.9].flatMap((time, beat) => {
    const high = { x: 0, y: beat % 2 ? 1 : -3, rotate: beat === 1 ? -4 : beat === 3 ? 4 : 0 };
    const wings = (turn: number) => ({
      thing: high,
      leftWing: { rotate: turn },
      rightWing: { rotate: -turn },
    });
    const show = { thing: { show: name }, leftWing: { show: "leftWing" }, rightWing: { show: "rightWing" } };
    return [
      [time, { bones: wings(24), slots: show }, "out"],
      [time + 0.12, { bones: wings(-22), slots: show }, "in"],
    ] as const;
  }),
});

const spin: SlotTracks["show"] = TURNS.map((_, i) => [i / TURNS.length, `coin${i}`]);

/** Things that the player picks up in the air: coins, and medals with new weapons, one for each group of guns. */
export const powerUp = skeleton("Images/GameObjects/PowerUp", {
  bones: { thing: {}, leftWing: { on: "thing", x: -28 }, rightWing: { on: "thing", x: 28 } },
  slots: [
    ...SIDES.map((side) => ({
      name: side < 0 ? "leftWing" : "rightWing",
      picture: wing(side),
      hidden: true,
    })),
    { name: "thing", parts: Object.fromEntries([...coins, ...medals]), show: null },
    // The game enlarges this box about 20 times, so that medals are easy to catch.
    { name: "boundingbox", bone: "root", box: [-2.5, -2.5, 2.5, 2.5] },
  ],
  animations: {
    coin: { loop: true, length: 1, slots: { thing: { show: spin } } },
    ...Object.fromEntries(Object.keys(WEAPONS).map((name) => [name, floating(name)])),
  },
  needs: { animations: ["coin", ...Object.keys(WEAPONS)], boxes: ["boundingbox"] },
});
