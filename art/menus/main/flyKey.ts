/*
 * Builds a key from a base and a cap by way of `pressable` and adds a plane in a slot after the
 * key's own. The plane hangs on two bones: `flyTakeOff` holds its place on the key, and `flyPlane`
 * carries just the movement that `at` works out.
 */
import { dustHopper } from "../../flight/planes/fleet/dustHopper.skeleton.ts";
import { paintPlane } from "../../flight/planes/paintPlane.ts";
import { word } from "../../paint/letters.ts";
import { clamp, rad } from "../../paint/maths.ts";
import { keyBase, keyCap } from "../../paint/menus.ts";
import { UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { pressable } from "../pressable.ts";
import { SHARP } from "../screen.ts";
import { type Player, swing } from "./Player.ts";

const [WIDTH, HEIGHT] = [196, 84];
export const FLY_LIP = 9;
const FRAME = { width: WIDTH + 40, height: HEIGHT + 60, density: SHARP, finish: null } as const;

const { bones, slots } = pressable({
  name: "fly",
  box: "flyBox",
  size: [WIDTH, HEIGHT + FLY_LIP],
  bone: { x: 1166, y: 650 },
  base: sprite(FRAME, (brush) => keyBase(brush, 0, 0, WIDTH, HEIGHT, { colour: UI.purple, lip: FLY_LIP })),
  cap: sprite(FRAME, (brush) => {
    keyCap(brush, 0, 0, WIDTH, HEIGHT, { colour: UI.purple });
    word(brush, "FLY", 42, 1, 50, { from: "middle", outline: "#4a1f9a" });
  }),
});

const plane = sprite({ width: 150, height: 150, density: SHARP }, (brush) =>
  brush.at(0, 0, rad(32), 0.68, () => paintPlane(brush, dustHopper)),
);

/** The way to the other game: a toy plane about to leave its key. */
export const flyKey: Player = {
  bones: {
    ...bones,
    flyTakeOff: { on: "flyBox_held", x: -56, y: -6 },
    flyPlane: { on: "flyTakeOff" },
  },
  slots: [...slots, { name: "flyPlane", picture: plane }],
  at(seconds, since) {
    // The plane flies in from 240 to the left and 150 below. `late` falls from 1 to 0 in 0.9
    // seconds, and at 0.45 its square leaves 60 and 37.5. Without the clamp the square would grow
    // again afterwards.
    const late = clamp(1 - since / 0.9);
    return {
      bones: {
        flyPlane: {
          x: 2 * swing(seconds, 4) - 240 * late ** 2,
          y: 4 * swing(seconds, 3, 0.2) + 150 * late ** 2,
          rotate: 3 * swing(seconds, 4, 0.1),
        },
      },
    };
  },
};
