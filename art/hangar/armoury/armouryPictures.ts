import { doneSeal, lockBadge, pips } from "../../gui/badges.ts";
import { rayWindow, well } from "../../gui/boards.ts";
import { type LabelledKey, labelled, tab } from "../../gui/keys.ts";
import { KEYS, type KeyKind, RARITIES, type Rarity, text } from "../../gui/look.ts";
import { texture } from "../../maps/mapWorkshop.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { menuBoard } from "../../paint/menus.ts";
import { medal, UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { box, plaque } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { GOODS, type GoodId } from "../goods/goods.ts";
import { guiPicture, type KeyPictures, keyPictures } from "../guiPictures.ts";

// The armoury is a board as wide as the screen. A row of cards shows the items; below it are the details of the chosen
// one.

const GREY = ["#a9a2cc", "#756e9e"] as const;

// ---- on the plane --------------------------------------------------------------------------------------------

export const SLOT = 112;

/** A place on the plane that shows what it carries there. */
export const slotTile = (name: string, size: number, rays: readonly string[]): Texture =>
  guiPicture(name, size, size, (brush) => {
    const tile = plaque(0, 0, size, size, size * 0.23);
    brush.moved(0, 7, () => brush.soft(tile, "#1b0b45", 0.45, 6));
    brush.line(tile, INK, 13);
    brush.line(tile, UI.cream, 8);
    rayWindow(brush, tile, rays, 10);
  });

export const SMALL_SLOT = 88;

/** The player's number of an item is written on this badge. */
export const countBadge = guiPicture("countBadge", 40, 40, (brush) =>
  medal(brush, 0, 0, 19, { ring: UI.white, face: UI.blue }),
);

export const slotLockPicture = guiPicture("slotLock", 90, 90, (brush) => lockBadge(brush, 0, -2, 0.62));

/** The sign in a place where the plane carries nothing yet. */
export const emptySlot = guiPicture("emptySlot", 100, 100, (brush) =>
  text(brush, "+", 0, 0, 96, { outline: "#1c5a52" }),
);

/** A small button that equips a better gun at once. That gun's picture lies on it. */
export const putOnKey = keyPictures("putOn", "", 74, 70, {
  over: (x, y, brush) =>
    sign(brush, "arrow", x + 24, y - 20, 26, { outline: KEYS.go.outline, turn: Math.PI / 2 }),
});

// ---- the board -----------------------------------------------------------------------------------------------

const BOARD = { width: 1340, height: 664 } as const;

/** Stored at one pixel a unit, because flat colours need no more and it is the largest picture of the hangar. */
export const armouryBoard: Texture = {
  ...texture(
    "armouryBoard",
    sprite({ width: BOARD.width, height: BOARD.height, finish: null }, (brush) => {
      menuBoard(brush, 0, 0, BOARD.width - 20, BOARD.height - 20, { radius: 20, rimWidth: 8 });
      well(brush, box(-BOARD.width / 2, -250, BOARD.width, 172, 0), "#20115c", "#2f1d80");
      const details = plaque(0, 116, 1252, 378, 26);
      brush.line(details, "#8a78d8", 3);
      brush.soft(details, downwards(details, "#5b46bd", "#3f2c9c"), 0.75);
      rayWindow(brush, plaque(-514, 50, 200, 200, 22), RARITIES.rare.rays);
    }),
  ),
  air: 10,
};

/** The panel behind the details of an item with five attributes. */
export const selectionPanel = guiPicture(
  "selectionPanel",
  706,
  350,
  (brush) => {
    const shape = box(-353, -175, 706, 350, 20);
    brush.soft(shape, downwards(shape, "#35227f", "#2a196c"), 0.72);
  },
  0,
);

const TAB_WIDTH = 236;

export const tabPictures = (name: string, good: GoodId): readonly [on: Texture, off: Texture] => {
  const paint = (isOpen: boolean) =>
    guiPicture(`${name}${isOpen ? "Open" : "Tab"}`, TAB_WIDTH, 72, (brush) =>
      tab(brush, name, 0, 0, TAB_WIDTH, 50, isOpen, GOODS[good].draw),
    );
  return [paint(true), paint(false)];
};

// ---- cards ---------------------------------------------------------------------------------------------------

const CARD = { width: 148, height: 150 } as const;

function paintCard(brush: Brush, rays: readonly string[], rim: string, stars: number): void {
  const shape = plaque(0, 0, CARD.width - 10, CARD.height - 10, 22);
  brush.line(shape, INK, 12);
  brush.line(shape, rim, 7);
  rayWindow(brush, shape, rays, 12);
  brush.inside(shape, () => brush.soft(box(-CARD.width / 2, 34, CARD.width, 60, 0), "#2b1a6e", 0.88));
  if (stars > 0) pips(brush, 0, 31, stars, 8);
}

const rarityCard = (rarity: Rarity) =>
  guiPicture(`${rarity}Card`, CARD.width, CARD.height, (brush) => {
    const { rays, rim, stars } = RARITIES[rarity];
    paintCard(brush, rays, rim, stars);
  });

/** In the order that the row of cards expects. */
export const cardPictures: readonly Texture[] = [
  guiPicture("chosenCard", CARD.width, CARD.height, (brush) => {
    const shape = plaque(0, 0, CARD.width - 10, CARD.height - 10, 22);
    // Blue, because a golden frame marks the focus.
    brush.line(shape, "#38d6ff", 26, 0.9, 4);
    brush.line(shape, "#dff8ff", 17);
  }),
  guiPicture("lockedCard", CARD.width, CARD.height, (brush) => paintCard(brush, GREY, "#c9bfee", 0)),
  guiPicture("cardLock", CARD.width, CARD.height, (brush) => lockBadge(brush, 0, -18, 0.62)),
  ...(["common", "rare", "epic", "legendary"] as const).map(rarityCard),
];

// ---- buttons -------------------------------------------------------------------------------------------------

interface Size {
  readonly width: number;
  readonly height: number;
  /** The area that a finger may press, if it is larger than the button. */
  readonly room?: readonly [width: number, height: number];
  /** Where in this area the button lies. */
  readonly at?: readonly [x: number, y: number];
}

export const WIDE = { width: 292, height: 64, room: [292, 76] } as const satisfies Size;
/**
 * An attribute with its bar and its button. All of it can be pressed, because the button alone is too small on a phone.
 */
export const CELL = { width: 160, height: 38, room: [346, 82], at: [88, 16] } as const;
/** The button at the right end of such a cell. */
export const ARROW = { ...CELL, width: 76, at: [130, CELL.at[1]] } as const;

const keys = (
  name: string,
  { width, height, room = [width, height], at = [0, 0] }: Size,
  words: string,
  look: LabelledKey,
): KeyPictures => {
  const paint = (pressed: number) =>
    guiPicture(`${name}${pressed ? "Pressed" : ""}`, ...room, (brush) =>
      labelled(brush, words, ...at, width, height, { ...look, pressed }),
    );
  return [paint(1), paint(0)];
};

/** A button on which the game writes the price. A sign at its left edge says what the price is for. */
export const priceKeys = (
  name: string,
  size: Size,
  kind: KeyKind,
  mark?: "up" | "bolt" | "buy" | "upgrade",
): KeyPictures =>
  keys(name, size, "", {
    kind,
    over(x, y, brush) {
      const { outline } = KEYS[kind];
      const at = x - size.width / 2 + size.height * 0.56;
      if (mark === "buy") text(brush, "BUY", at - 6, y, size.height * 0.54, { align: "left", outline });
      if (mark === "upgrade")
        text(brush, "UPGRADE", at - 20, y, size.height * 0.42, { align: "left", outline });
      // The arrow is in the middle, because this button has no price.
      if (mark === "up") sign(brush, "arrow", x, y, size.height * 0.56, { outline, turn: Math.PI / 2 });
      if (mark === "bolt") sign(brush, "bolt", at, y, size.height * 0.5, { outline });
    },
  });

export const wordKeys = (
  name: string,
  words: string,
  size: Size,
  kind: KeyKind,
  icon?: LabelledKey["icon"],
): KeyPictures => keys(name, size, words, { kind, ...(icon && { icon }) });

/** The button of an item that the plane carries, and of one that it doesn't. */
export const equipKeys: KeyPictures = [
  guiPicture("equipped", ...WIDE.room, (brush) => {
    labelled(brush, "EQUIPPED", 10, 0, WIDE.width - 20, WIDE.height, { kind: "go" });
    doneSeal(brush, -WIDE.width / 2 + 22, 2, 0.62);
  }),
  wordKeys("equip", "EQUIP", WIDE, "choose")[1],
];

// ---- bars ----------------------------------------------------------------------------------------------------

const BAR = { width: 150, height: 24 } as const;

const fill = (name: string, colours: readonly string[]) =>
  guiPicture(
    name,
    BAR.width,
    BAR.height - 8,
    (brush) => {
      const shape = box(-BAR.width / 2, -BAR.height / 2 + 4, BAR.width, BAR.height - 8, 0);
      brush.soft(shape, downwards(shape, ...colours));
    },
    0,
  );

/** The frame, the background, the filling, and what an upgrade would add. */
export const attributeBar = [
  guiPicture(
    "attributeFrame",
    BAR.width,
    BAR.height,
    (brush) => {
      const shape = box(-BAR.width / 2, -BAR.height / 2, BAR.width, BAR.height, 9);
      brush.line(shape, INK, 7);
      brush.line(shape, "#e9e2ff", 3);
    },
    4,
  ),
  guiPicture(
    "attributeEmpty",
    BAR.width,
    BAR.height,
    (brush) => {
      const shape = box(-BAR.width / 2, -BAR.height / 2, BAR.width, BAR.height, 9);
      brush.soft(shape, downwards(shape, "#1c0f52", "#33217e"));
    },
    0,
  ),
  fill("attributeFull", ["#ffe27a", "#ffb21f", "#f08a1c"]),
  fill("attributeNext", ["#c9ffb0", "#6fe04f", "#4fc035"]),
] as const;
