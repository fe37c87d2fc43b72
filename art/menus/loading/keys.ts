/*
 * Paints one strip with two arrow caps, a "SPACE" cap and the fireball at half its size. Slot and
 * bone are both called "keys", and the slot stays hidden until code shows it.
 */
import { readyItem } from "../../items/itemButton.ts";
import { sprite } from "../../paint/picture.ts";
import { CRISP } from "../extras.ts";
import { arrow, cap, letters } from "../keyCap.ts";
import type { Player } from "../main/Player.ts";

const picture = sprite({ width: 400, height: 92, density: CRISP, finish: null, palette: "keys" }, (brush) => {
  cap(brush, -164, 0, 56, arrow(brush, 0));
  cap(brush, -100, 0, 56, arrow(brush, Math.PI));
  cap(brush, 42, 0, 140, letters(brush, "SPACE"));
  brush.at(160, 0, 0, 0.5, () => readyItem(brush, "fireBall"));
});

/** What to drive with, and what to fire with: shown where there are keys. */
export const keys: Player = {
  bones: { keys: { x: 640, y: 62 } },
  slots: [{ name: "keys", setByCode: true, hidden: true, picture }],
};
