// The shop that opens in the middle of a flight. The game writes the prices, and how many of each thing the player has.

import { hangarBoard, rayWindow, well } from "../../gui/boards.ts";
import { closed, closeKey } from "../../gui/closeKey.ts";
import { heading } from "../../gui/heading.ts";
import { RARITIES, text } from "../../gui/look.ts";
import { money } from "../../gui/money.ts";
import { beating, clicked, pushButton } from "../../gui/pressable.ts";
import { SHARP } from "../../gui/screen.ts";
import { GOODS } from "../../hangar/goods/goods.ts";
import { INK } from "../../paint/colour.ts";
import { medal, UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";
import { type Animation, skeleton } from "../../workshop.ts";

const [WIDTH, HEIGHT] = [880, 480];
/**
 * Cards are 264 apart and 220 wide, which leaves a gap of 44 between neighbours.
 */
const CARD = 220;

/**
 * The index turns into the places -264, 0 and 264. The id leads to the entry in `GOODS` and is
 * also the stem for the names of bones, boxes and click animations, so a new id needs an entry
 * there.
 */
const goods = (["life", "adrenaline", "airstrike"] as const).map((id, index) => ({
  id,
  x: (index - 1) * 264,
}));

/**
 * The keys take their x from the cards, so each one stands below its own card.
 */
const keys = goods.map(({ id, x }) =>
  pushButton({
    name: id,
    box: `${id}_box`,
    place: [x, 158, 230, 84],
    on: "root",
    colour: UI.gold,
    // The sign sits left of the middle, because the price is written at the `Price` bone, 24 to
    // the right of the middle of the cap.
    label: (brush) => money(brush, "cash", -56, 0, 52),
  }),
);
/**
 * This is 12 to the left of the board's upper right corner and 6 below it, at 428 and -234.
 */
const close = closeKey("close_box", WIDTH / 2 - 12, -HEIGHT / 2 + 6);

/**
 * The names made here are read again for `needs`, so the animations and the list of required ones
 * can't drift apart.
 */
const clicks = Object.fromEntries(goods.map(({ id }): [string, Animation] => [`${id}Click`, clicked(id)]));

export const quickShop = skeleton("Images/GUI/quickShop", {
  bones: {
    ...Object.assign({}, ...keys.map(({ bones }) => bones)),
    ...Object.fromEntries(
      goods.flatMap(({ id, x }) => [
        [`${id}Price`, { on: `${id}Cap`, x: 24 }],
        [`${id}Count`, { x: x + 86, y: -138, scaleX: 0.62, scaleY: 0.62 }],
      ]),
    ),
    balance: { x: -340, y: -272, scaleX: 0.56, scaleY: 0.56 },
    ...close.bones,
  },
  slots: [
    {
      name: "board",
      bone: "root",
      picture: sprite({ width: WIDTH + 80, height: HEIGHT + 170, density: SHARP, finish: null }, (brush) => {
        // The picture is 80 wider and 170 higher than the board. The heading and the balance stand
        // across the upper edge and need that room.
        hangarBoard(brush, 0, 0, WIDTH, HEIGHT);
        heading(brush, "QUICK SHOP", 0, -HEIGHT / 2 - 12, 470, UI.red, 54);
        // The field for the balance lies at the same height as the `balance` bone, so both have to
        // move together.
        well(brush, plaque(-356, -272, 170, 46, 23));
        money(brush, "cash", -424, -272, 54);
        for (const { id, x } of goods) {
          const tile = plaque(x, -38, CARD, CARD, 26);
          // The wider dark line comes first. The cream line over it is 5 narrower, so 2.5 of the
          // dark one stays visible on either side.
          brush.line(tile, INK, 12);
          brush.line(tile, UI.cream, 7);
          rayWindow(brush, tile, RARITIES.rare.rays, 14);
          inked(brush, x, -52, 1.35, GOODS[id].draw, { shadow: 0.3 });
          text(brush, GOODS[id].name, x, 48, 30);
          // Has the same offset from the card as the `Count` bone, so that the number lands in the
          // middle of this medal.
          medal(brush, x + 86, -138, 28, { ring: UI.white, face: UI.blue });
        }
      }),
    },
    ...keys.flatMap(({ slots }) => slots),
    ...close.slots,
  ],
  animations: {
    idle: { length: 2, loop: true, bones: { life: beating(2, 2, 1.03) } },
    ...clicks,
    closeClick: closed,
  },
  needs: {
    animations: ["idle", "closeClick", ...Object.keys(clicks)],
    bones: ["balance", ...goods.flatMap(({ id }) => [`${id}Price`, `${id}Count`])],
    boxes: ["close_box", ...goods.map(({ id }) => `${id}_box`)],
  },
});
