/*
 * Supplies the bones, the slot and the required names of a tag with a promised reward, for a
 * skeleton that mixes them into its own. The caller says on which bone the tag hangs and where.
 * The slot starts empty and offers one tag with cash alone and one with cash and gold.
 */
import { money } from "../../hangar/kit/money.ts";
import { piece } from "../../menus/piece.ts";
import { downwards } from "../../paint/Brush.ts";
import { word } from "../../paint/letters.ts";
import { dropShadow, rimmed, textField, UI } from "../../paint/panels.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import type { Bone, Slot } from "../../workshop.ts";

/** Where they are written. */
const AMOUNTS = { rewardCash: 6, rewardGold: 76 } as const;
/**
 * Must equal the distance between the two heights in `AMOUNTS`, 76 - 6, because the fields are
 * placed by this step and the amounts by those heights.
 */
const ROW = 70;

/**
 * The order of the kinds is the order of the rows. Cash has to come first, as `rewardCash` is the
 * upper amount.
 */
const tag = (...kinds: readonly ("cash" | "gold")[]) =>
  piece(250, 300, (brush) => {
    // One kind puts the lower edge at 54 and two put it at 124, in both cases 19 below the last
    // field.
    const low = AMOUNTS.rewardCash - 22 + kinds.length * ROW;
    const shape = path(
      `M-60 -120H60L100 -80V${low - 22}Q100 ${low} 78 ${low}H-78Q-100 ${low} -100 ${low - 22}V-80Z`,
    );
    dropShadow(brush, shape, 0.45, 10);
    rimmed(brush, shape, 4.5, UI.cream, 2.5);
    brush.form(shape, { fill: downwards(shape, "#ffe27a", "#ff9a2f"), base: UI.gold, depth: 12, line: 0 });
    brush.line(oval(0, -94, 10), "#a8541e", 8);
    brush.soft(oval(0, -94, 10), "#3a2890");
    word(brush, "REWARD", 0, -50, 40, { from: "middle" });
    kinds.forEach((kind, row) => {
      const y = AMOUNTS.rewardCash + row * ROW;
      textField(brush, plaque(0, y, 168, 58, 22));
      // The sign takes the left part of the field, and the amount is written to the right of it,
      // at 24.
      money(brush, kind, -48, y, 48);
    });
  });

/** What was promised for a mission, on a tag beside the board. The game shows it and writes the amounts. */
export const rewardTag = (on: string, x: number, y: number) => ({
  bones: {
    tag: { on, x, y, rotate: 5 },
    ...Object.fromEntries(
      Object.entries(AMOUNTS).map(([name, down]) => [name, { on: "tag", x: 24, y: down }]),
    ),
  } satisfies Readonly<Record<string, Bone>>,
  slot: {
    name: "reward",
    bone: "tag",
    parts: { cash: { picture: tag("cash") }, gold: { picture: tag("cash", "gold") } },
    show: null,
    setByCode: true,
  } satisfies Slot,
  needs: Object.keys(AMOUNTS),
});
