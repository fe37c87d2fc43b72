/*
 * Paints two signs of one size, one with keyboard keys and one with the controls of a pad, and
 * hangs both on a single bone near the top of the screen. Both slots start hidden, and there is no
 * `at` here to move or show them.
 */
import { arrow, cap, letters, padButton, stick } from "../../gui/keyCap.ts";
import { readyItem } from "../../items/itemButton.ts";
import type { Brush } from "../../paint/Brush.ts";
import { UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { CRISP } from "../extras.ts";
import type { Player } from "../Player.ts";

/**
 * Because both signs share this frame and one bone, either can take the other's place without a
 * shift.
 */
const signs = (draw: (brush: Brush) => void) =>
  sprite({ width: 400, height: 92, density: CRISP, finish: null, palette: "keys" }, draw);

const keys = signs((brush) => {
  cap(brush, -164, 0, 56, arrow(brush, 0));
  cap(brush, -100, 0, 56, arrow(brush, Math.PI));
  cap(brush, 42, 0, 140, letters(brush, "SPACE"));
  brush.at(160, 0, 0, 0.5, () => readyItem(brush, "fireBall"));
});

const pad = signs((brush) => {
  stick(brush, -90, 0);
  padButton(brush, 54, 0, UI.green, letters(brush, "A", 32));
  brush.at(126, 0, 0, 0.5, () => readyItem(brush, "fireBall"));
});

/** Shows how to drive and how to use an item. The game shows the keys or the pad, whichever the player uses. */
export const controls: Player = {
  bones: { controls: { x: 640, y: 62 } },
  slots: [
    { name: "keys", bone: "controls", setByCode: true, hidden: true, picture: keys },
    { name: "pad", bone: "controls", setByCode: true, hidden: true, picture: pad },
  ],
};
