// The panel that offers help to a player without energy. The game writes all texts, and shows as many blocks as the
// player has energy.

import { step } from "../../gui/bars.ts";
import { hangarBoard, well } from "../../gui/boards.ts";
import { closed, closeKey } from "../../gui/closeKey.ts";
import { heading } from "../../gui/heading.ts";
import { KEYS, text } from "../../gui/look.ts";
import { money } from "../../gui/money.ts";
import { piece } from "../../gui/piece.ts";
import { beating, clicked, pushButton } from "../../gui/pressable.ts";
import { along } from "../../paint/maths.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { plaque } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { type Slot, skeleton } from "../../workshop.ts";
import { GOODS } from "../goods/goods.ts";

/**
 * The board is drawn around (0, 0), so its edges lie at x -370 and 370 and at y -215 and 215. The
 * close key is placed from these edges.
 */
const [WIDTH, HEIGHT] = [740, 430];
/**
 * The centres in BLOCKS are 51 apart, so blocks of 45 leave gaps of 6. The outermost centres lie
 * at -229.5 and 229.5.
 */
const BLOCK = { width: 45, height: 44 } as const;
/** The places of the ten blocks, seen from their middle. */
const BLOCKS = along(10, (_, i) => (i - 4.5) * 51);

/**
 * The name "drink" ties several parts together: the bone that beats in "idle", the click
 * animation, and the cap on which the bone "count" hangs.
 */
const drink = pushButton({
  name: "drink",
  box: "drink_box",
  place: [188, 112, 300, 104],
  on: "root",
  colour: UI.gold,
  label(brush) {
    inked(brush, -106, 0, 0.72, GOODS.energyDrink.draw, { shadow: 0.3 });
    // The word stands above the middle, at y -20, because the bone "count" takes the room below
    // it, at y 26.
    text(brush, "REFILL", 30, -20, 44, { outline: KEYS.pay.outline });
  },
});
const close = closeKey("close_box", WIDTH / 2 - 12, -HEIGHT / 2 + 6);

export const staminaPopUp = skeleton("Images/GUI/staminaPopUp", {
  bones: {
    blocks: { x: 52, y: -76 },
    status: { x: 52, y: -130, scaleX: 0.8, scaleY: 0.8 },
    time: { x: 52, y: -18, scaleX: 0.72, scaleY: 0.72 },
    ...drink.bones,
    count: { on: "drinkCap", x: 30, y: 26, scaleX: 0.8, scaleY: 0.8 },
    ...close.bones,
  },
  slots: [
    {
      name: "board",
      bone: "root",
      picture: piece(WIDTH + 80, HEIGHT + 170, (brush) => {
        // The piece is 80 wider and 170 higher than the board, which leaves room for the heading:
        // its y of -227 lies 12 above the board's top edge.
        hangarBoard(brush, 0, 0, WIDTH, HEIGHT);
        heading(brush, "OUT OF ENERGY", 0, -HEIGHT / 2 - 12, 500, UI.red, 54);
        money(brush, "fuel", -278, -72, 124);
        // These empty blocks show through wherever a full one is hidden. 52 and -76 repeat the
        // place of the bone "blocks", so both must move together, or the full blocks no longer
        // cover the empty ones.
        for (const x of BLOCKS) step(brush, 52 + x, -76, BLOCK.width, BLOCK.height, "empty");
        well(brush, plaque(-160, 112, 350, 112, 28));
        inked(brush, -262, 112, 0.9, GOODS.energyDrink.draw, { shadow: 0.4 });
        // The arrow points left by itself; half a turn makes it point from the drink to the fuel.
        sign(brush, "arrow", -178, 112, 50, { turn: Math.PI, colour: "#ffe45a", low: "#ff9a1f" });
        money(brush, "fuel", -96, 110, 66);
        // This figure is painted into the board, so it doesn't follow a change in the number of
        // BLOCKS.
        text(brush, "10", -32, 112, 48, { style: "gold" });
      }),
    },
    ...BLOCKS.map(
      (x, i): Slot => ({
        name: `block${i + 1}`,
        bone: "blocks",
        x,
        setByCode: true,
        picture: piece(BLOCK.width + 16, BLOCK.height + 16, (brush) =>
          step(brush, 0, 0, BLOCK.width, BLOCK.height, "full", "#ffb21f"),
        ),
      }),
    ),
    ...drink.slots,
    ...close.slots,
  ],
  animations: {
    idle: { length: 2, loop: true, bones: { drink: beating(2, 2, 1.04) } },
    drinkClick: clicked("drink"),
    closeClick: closed,
  },
  needs: {
    animations: ["idle", "drinkClick", "closeClick"],
    bones: ["status", "time", "count"],
    slots: ["block1", "block10"],
    boxes: ["drink_box", "close_box"],
  },
});
