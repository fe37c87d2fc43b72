// The card of the shop and of the crates. Both use this skeleton: the shop at a scale of 0.972, the crates at 0.7.

import { rayWindow } from "../../gui/boards.ts";
import { KEYS, RARITIES, type Rarity } from "../../gui/look.ts";
import { piece } from "../../gui/piece.ts";
import { CLICK, squeezed } from "../../gui/pressable.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { key, menuBoard } from "../../paint/menus.ts";
import { box, plaque } from "../../paint/shapes.ts";
import { type Animation, type PicturePart, type Pose, playSound, signal, skeleton } from "../../workshop.ts";
import { LOOT, lootBack, lootField } from "./loot.ts";

const { width, height } = { width: 264, height: 404 } as const;

/** The strip along the top of a card, for its name. */
function banner(brush: Brush, colour: string): void {
  const strip = box(-width / 2 + 8, -height / 2 + 8, width - 16, 54, [22, 22, 0, 0]);
  brush.form(strip, {
    fill: downwards(strip, lighter(colour, 0.3), colour, darker(colour, 0.12)),
    base: colour,
    depth: 7,
    line: 1.6,
    lineColour: INK,
  });
}

/** The width of a card's hit area. The shop leaves 100 pixels between two areas, which leaves 36 between the cards. */
const HIT = 206;
const LOOT_AT = 0.7;

const part = (draw: (brush: Brush) => void) => piece(width + 60, height + 80, draw);

/** A shop card. The game adds its texts, its price and the picture of what it sells. */
const shopCard = part((brush) => {
  menuBoard(brush, 0, 0, width, height, { radius: 30, rimWidth: 8 });
  key(brush, 0, height / 2 - 45, width - 34, 58, { colour: KEYS.pay.colour, lip: 7 });
});

/** The part of a shop card behind the name and the picture. Rarer goods have more precious colours. */
const shopField = (rarity: Rarity) => ({
  picture: part((brush) => {
    const { colour, rays } = RARITIES[rarity];
    banner(brush, colour);
    rayWindow(brush, plaque(0, -18, width - 32, 214, 18), rays);
  }),
});

/** Crates show their cards at a scale of 0.7, so these parts are enlarged to keep the size that they are painted in. */
const loot = (draw: (brush: Brush) => void): PicturePart => ({
  picture: part(draw),
  scaleX: 1 / LOOT_AT,
  scaleY: 1 / LOOT_AT,
});
const front = (rarity: Rarity) => loot((brush) => lootField(brush, rarity));
const up = (place: number) => place / LOOT_AT;

/** Cards from crates are larger than those of the shop, so they have a larger hit area, too. */
const back = {
  frame: { show: "back" },
  boundingbox: { show: null },
  lootCard_box: { show: "lootCard_box" },
};

const idle = (slots: Pose["slots"] & object, lift: number): Animation => ({
  length: 2,
  loop: true,
  poses: [
    [0, { slots }],
    [1, { slots, bones: { main: { y: -lift } } }],
  ],
});
const shown = { slots: { frame: { show: "shop" } } };

export const card = skeleton("Images/GUI/Menu/GUIPallate", {
  bones: {
    main: {},
    bone: { on: "main", y: -height / 2 + 36 },
    button: { on: "main", y: height / 2 - 45 },
    title: { on: "main", y: up(-LOOT.height / 2 + 41) },
    products: { on: "main", y: up(-30) },
    name: { on: "main", y: up(LOOT.height / 2 - 72) },
    bottomTitle: { on: "main", y: up(LOOT.height / 2 - 38) },
  },
  slots: [
    { name: "frame", bone: "main", parts: { shop: { picture: shopCard }, back: loot(lootBack) } },
    {
      name: "openCards",
      bone: "main",
      setByCode: true,
      show: null,
      parts: {
        common: front("common"),
        rare: front("rare"),
        epic: front("epic"),
        legendary: front("legendary"),
        shopCommon: shopField("common"),
        shopRare: shopField("rare"),
        shopEpic: shopField("epic"),
        shopLegendary: shopField("legendary"),
      },
    },
    { name: "boundingbox", bone: "root", box: [-HIT / 2, -height / 2, HIT / 2, height / 2] },
    {
      name: "lootCard_box",
      bone: "root",
      box: [up(-LOOT.width / 2), up(-LOOT.height / 2), up(LOOT.width / 2), up(LOOT.height / 2)],
      hidden: true,
    },
  ],
  animations: {
    entry: {
      poses: [
        [0, { ...shown, bones: { main: { y: 60, scale: 0.3 } } }],
        [0.35, shown, "overshoot"],
      ],
    },
    idle: idle(shown.slots, 0),
    clicked: {
      poses: [[0, shown]],
      bones: squeezed("main"),
      events: [[0, CLICK]],
    },
    exit: {
      poses: [
        [0, shown],
        [0.25, { ...shown, bones: { main: { scale: 0.05 } } }, "in"],
      ],
    },
    lootCardIdle: idle(back, 6),
    // The card turns over. The game shows its front at the moment when only its edge is seen.
    lootCardClick: {
      poses: [
        [0, { slots: back }],
        [0.2, { slots: back, bones: { main: { scaleX: 0.04, scaleY: 1.12, y: -30 } } }, "in"],
        [0.5, { slots: back }, "overshoot"],
      ],
      events: [
        [0.2, playSound("audio/gui/popUp")],
        [0.2, signal(1)],
      ],
    },
  },
  needs: {
    animations: ["entry", "clicked", "idle", "exit", "lootCardIdle", "lootCardClick"],
    bones: ["main", "bone", "button", "name", "products", "title", "bottomTitle"],
    slots: ["openCards"],
    boxes: ["boundingbox"],
  },
});
