import { rayWindow } from "../../gui/boards.ts";
import { fineImage } from "../../gui/fineImage.ts";
import { RARITIES, text } from "../../gui/look.ts";
import { money } from "../../gui/money.ts";
import { GOODS, type Good } from "../../hangar/goods/goods.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { rad } from "../../paint/maths.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";
import { melon } from "../shots/toyLoads.ts";

const GADGETS = ["adrenaline", "airstrike", "chaserDrone", "machineGunDrone", "heavyDrone"] as const;
const GUNS = (Object.keys(GOODS) as (keyof typeof GOODS)[]).filter((id) => "turn" in GOODS[id]);
/** Large enough for a thumb on the small screen of a phone. */
const SIZE = 68;

const key = (name: string, rays: readonly string[], draw: (brush: Brush) => void, size = SIZE) =>
  fineImage(
    `Images/GUI/GamePlayView/HUD/${name}.png`,
    sprite({ width: size + 14, height: size + 14, untrimmed: true, finish: null }, (brush) => {
      const tile = plaque(0, 0, size, size, 16);
      brush.line(tile, INK, 10);
      brush.line(tile, UI.cream, 5);
      rayWindow(brush, tile, rays, 10);
      draw(brush);
    }),
  );

/** Buttons at the edge of the screen for the gadgets that the player has brought along. */
export const gadgetKeys = GADGETS.map((id) =>
  key(`gadgets/${id}`, RARITIES.rare.rays, (brush) =>
    inked(brush, 0, -3, 0.57, GOODS[id].draw, { shadow: 0.3, look: { contour: 2.6 } }),
  ),
);

/** The button below the gadgets, which opens a shop for more of them. */
export const shopKey = key("gadgets/shop", RARITIES.legendary.rays, (brush) => {
  money(brush, "cash", -8, 6, 41);
  text(brush, "+", 16, -14, 50, { style: "gold" });
});

/** The button for melons. It is larger, because players tap it again and again without looking. */
export const melonKey = key(
  "melon",
  RARITIES.common.rays,
  (brush) => brush.at(0, 0, rad(-24), 1.35, () => melon(brush)),
  84,
);

/** Buttons that show the gun in use, with the same picture as in the shop. */
export const gunKeys = GUNS.map((id) => {
  const { draw, turn = 0 }: Good = GOODS[id];
  return key(`guns/${id}`, RARITIES.common.rays, (brush) =>
    inked(brush, 0, 0, 0.57, draw, { turn: rad(turn), shadow: 0.3, look: { contour: 2.6 } }),
  );
});
