/*
 * Paints the two sides of a card around its middle at (0, 0), 262 wide and 366 high. Both sides
 * start with the same board and lay a field on it that is 34 smaller each way, so the outline
 * stays the same when one side replaces the other. The front takes its colours and its number of
 * pips from `RARITIES`.
 */
import { pips } from "../../gui/badges.ts";
import { rayWindow } from "../../gui/boards.ts";
import { RARITIES, type Rarity } from "../../gui/look.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { cog, windKey } from "../../paint/hardware.ts";
import { menuBoard } from "../../paint/menus.ts";
import { inked } from "../../paint/parts.ts";
import { box, oval, plaque } from "../../paint/shapes.ts";

export const LOOT = { width: 262, height: 366 } as const;

/**
 * The back of a card from a crate: a wind-up key among cogs. It is the same for all cards, so that it gives nothing
 * away.
 */
export function lootBack(brush: Brush): void {
  const { width, height } = LOOT;
  menuBoard(brush, 0, 0, width, height, { radius: 30, rimWidth: 9 });
  const field = plaque(0, 0, width - 34, height - 34, 20);
  brush.form(field, {
    fill: downwards(field, "#8f78ee", "#5a3fc8", "#4a2fb0"),
    base: "#5a3fc8",
    depth: 10,
    line: 2,
    lineColour: INK,
    marks: () => {
      for (const [x, y, size, turn] of [
        [-78, -118, 40, 0],
        [70, -128, 32, 0.3],
        [-72, 116, 34, 0.2],
        [66, 118, 44, 0.1],
        [-4, -140, 24, 0],
        [0, 138, 22, 0.4],
      ] as const)
        brush.moved(x, y, () => {
          brush.soft(cog(size, 9, 0.2, turn), "#b5a4fa", 0.5);
          // The hub has the middle colour of the field, which makes the cog look pierced. For a
          // size of 40 its radius is 14.4.
          brush.soft(oval(0, 0, size * 0.36), "#5a3fc8");
        });
    },
  });
  brush.line(oval(0, 0, 82), "#ffd23f", 6);
  // The ring's line of 6 around a radius of 82 covers 79 to 85, so a disc of 78 stays just inside
  // it.
  brush.soft(oval(0, 0, 78), { radial: [0, 0, 10, 0, 0, 78], stops: ["#7a5ce8", "#3a2296"] });
  inked(brush, 0, 42, 2.1, (own) => windKey(own), { shadow: 0.5, look: { contour: 1.4 } });
}

/** The front of a card from a crate. The game adds the picture of what was won. */
export function lootField(brush: Brush, rarity: Rarity): void {
  const { width, height } = LOOT;
  const { rays, rim, colour, stars } = RARITIES[rarity];
  menuBoard(brush, 0, 0, width, height, { radius: 30, rimWidth: 9, rim });
  const field = plaque(0, 0, width - 34, height - 34, 20);
  rayWindow(brush, field, rays, 16);
  // The field's upper left corner is at (-114, -166) and its width is 228, so this strip fills its
  // top from edge to edge.
  const head = box(-width / 2 + 17, -height / 2 + 17, width - 34, 46, 0);
  brush.inside(field, () => {
    brush.soft(head, downwards(head, lighter(colour, 0.2), darker(colour, 0.16)));
    // The band runs from y = 88 to 178, past the field's lower edge at 166. `inside` cuts it
    // there.
    brush.soft(box(-width / 2, height / 2 - 95, width, 90, 0), "#2b1a6e", 0.86);
  });
  // At y = 75 the pips are 13 above the band.
  pips(brush, 0, height / 2 - 108, stars, 12);
}
