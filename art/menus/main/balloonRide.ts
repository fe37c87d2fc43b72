/*
 * Hangs a balloon, painted at 0.42 of its size, on one bone. It drifts from side to side once
 * while it rises and sinks twice, so its path is a curve and no straight line.
 */
import { SHARP } from "../../gui/screen.ts";
import { sprite } from "../../paint/picture.ts";
import { balloon } from "../../paint/seaside.ts";
import { type Player, swing } from "../Player.ts";

const SIZE = 0.42;

/** A balloon that drifts over the bay. */
export const balloonRide: Player = {
  bones: { balloon: { x: 520, y: 268 } },
  slots: [
    {
      name: "balloon",
      picture: sprite({ width: 90, height: 115, anchor: [45, 108], unit: SIZE, density: SHARP }, (brush) =>
        balloon(brush),
      ),
    },
  ],
  at: (seconds) => ({
    bones: {
      balloon: { x: 9 * swing(seconds, 1), y: 7 * swing(seconds, 2, 0.2), rotate: 2 * swing(seconds, 2) },
    },
  }),
};
