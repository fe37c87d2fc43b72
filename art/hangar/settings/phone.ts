/*
 * Paints a small phone with a flight on its screen, used wherever the side of the buttons is
 * shown. The rim comes first, then the scene clipped to the screen, and the screen's outline last;
 * the side moves nothing but the column of gadgets.
 */
import { posed } from "../../cast/posed.ts";
import { BOOSTERS } from "../../flight/hud/icons.ts";
import { paintLand } from "../../flight/lands/Land.ts";
import { sea } from "../../flight/lands/sea.ts";
import { skins } from "../../flight/planes/fleet/dustHopper.skeleton.ts";
import { labelled } from "../../gui/keys.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { plaque } from "../../paint/shapes.ts";
import { GOODS } from "../goods/goods.ts";

export const PHONE = { width: 380, height: 214 } as const;
/**
 * Shrinks a land 1280 wide to the width of the screen, by about 0.3.
 */
const SEEN = PHONE.width / 1280;
const BOOSTER_ROW = [BOOSTERS.airStrike, BOOSTERS.magnet, BOOSTERS.drone, BOOSTERS.laser, BOOSTERS.shield];
const GADGETS = [GOODS.adrenaline.draw, GOODS.airstrike.draw, GOODS.chaserDrone.draw];

/** A phone that shows a flight, with the gadgets at its left or right edge. */
export function phone(brush: Brush, side: -1 | 1): void {
  const { width, height } = PHONE;
  const shape = plaque(0, 0, width, height, 16);
  const key = (draw: (brush: Brush) => void, x: number, y: number, size: number) =>
    labelled(brush, "", x, y, size, size, {
      // The icon shrinks with its key: size 40 gives a scale of about 0.42.
      over: (atX, atY) => brush.at(atX, atY, 0, size / 96, () => draw(brush)),
    });
  brush.line(plaque(0, 0, width + 18, height + 18, 26), INK, 10);
  brush.soft(plaque(0, 0, width + 18, height + 18, 26), "#fff3da");
  brush.inside(shape, () => {
    // The land starts 60 above the screen, and the clip cuts that strip off.
    brush.at(-width / 2, -height / 2 - 60, 0, SEEN, () => paintLand(brush, sea));
    const [plane] = skins;
    if (plane) posed(brush, plane, 0, 10, 0.5, "idle", 0.2);
    for (const [i, draw] of BOOSTER_ROW.entries()) key(draw, (i - 2) * 34, height / 2 - 20, 28);
    // The middles lie at x = 162 or -162, and at heights -50, -4 and 42.
    for (const [i, draw] of GADGETS.entries()) key(draw, side * (width / 2 - 28), (i - 1) * 46 - 4, 40);
  });
  // Drawn outside the clip, which would cut away the outer half of the line.
  brush.line(shape, INK, 3);
}
