/*
 * Paints the pictures of a selection tag and joins them with slots, poses and animations into one
 * skeleton. Each plane and each booster gets its own window picture, and these become the named
 * parts of two slots that start empty and are set by code. The price button hangs on a bone of its
 * own, so opening and closing can scale it without touching the tag. Its box hangs on the root
 * instead and is switched on and off apart from the button's growth.
 */
import { lock, seal } from "../../gui/marks.ts";
import { piece } from "../../gui/piece.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { key, menuBoard } from "../../paint/menus.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { sunburst } from "../../paint/scenery.ts";
import { plaque } from "../../paint/shapes.ts";
import { type Part, skeleton } from "../../workshop.ts";
import { BOOSTERS } from "../hud/icons.ts";
import { paintPlane } from "../planes/paintPlane.ts";
import { planes } from "../planes/planes.ts";

/**
 * The frame, the window, the golden rim and the drawing areas all derive from this size. The
 * places of the seal, the lock and the price are plain numbers, so they don't follow when it
 * changes.
 */
export const TAG = { width: 172, height: 148 } as const;
/**
 * 18 less than the tag each way, so 154 by 130, which leaves 9 on each side for the frame's rim.
 */
const WINDOW = plaque(0, 0, TAG.width - 18, TAG.height - 18, 18);
/**
 * The button's middle is at y 46 and its height is 44, so `coin_box` reaches from 24 to 68, and
 * from -75 to 75 across.
 */
const PRICE = { width: 150, height: 44, y: 46 } as const;

/** A thing in front of rays in its colour. */
const windowOn = (colour: string, draw: (brush: Brush) => void): Part => ({
  picture: piece(TAG.width, TAG.height, (brush) => {
    // The window comes first, as its fill would otherwise hide the thing in front of it.
    brush.form(WINDOW, {
      fill: downwards(WINDOW, lighter(colour, 0.42), lighter(colour, 0.1), darker(colour, 0.16)),
      base: colour,
      depth: 9,
      line: 1.6,
      lineColour: INK,
      marks: () => sunburst(brush, 0, 0, 120, { count: 12, strength: 0.34 }),
    });
    // Clips the drawing to the window, so that a wing or a flame can't reach over the frame.
    brush.inside(WINDOW, () => draw(brush));
  }),
});

/**
 * The part's name is `player0` followed by the plane's number, so plane 3 becomes `player03`. Two
 * planes with the same number would share a name, and the later one would replace the earlier.
 */
const planeParts = planes.map((plane): [string, Part] => [
  `player0${plane.number}`,
  windowOn(plane.colour, (brush) =>
    inked(brush, 0, -1, 0.84, (own) => paintPlane(own, plane), { reach: 100, look: { contour: 1.6 } }),
  ),
]);

/**
 * The keys do two jobs: they name the parts of the `booster` slot and they pick the drawing from
 * BOOSTERS. A new colour here needs a drawing under the same key.
 */
const TONES = {
  airStrike: "#2b8cf5",
  magnet: "#ff7a4a",
  shield: "#3fcf6a",
  laser: "#8f5af0",
  drone: "#22b8c0",
};
/**
 * `Object.entries` gives its keys back as plain strings, so the cast is needed to look them up in
 * BOOSTERS.
 */
const boosterParts = Object.entries(TONES).map(([name, colour]): [string, Part] => [
  name,
  windowOn(colour, (brush) =>
    inked(brush, 0, -4, 0.86, BOOSTERS[name as keyof typeof TONES], { reach: 80, look: { contour: 1.6 } }),
  ),
]);

const frame = piece(TAG.width + 30, TAG.height + 36, (brush) =>
  menuBoard(brush, 0, 0, TAG.width, TAG.height, { radius: 26, rimWidth: 6, lip: 6 }),
);

/** The golden, glowing rim of the chosen tag. */
const golden = piece(TAG.width + 60, TAG.height + 60, (brush) => {
  // The wide glow goes down first and the pale line over it. Both reach beyond the tag, so the
  // board painted last covers their inner parts and leaves a shining border.
  brush.soft(plaque(0, 4, TAG.width + 16, TAG.height + 16, 32), "#ffe14d", 0.9, 6);
  brush.line(plaque(0, 3, TAG.width + 8, TAG.height + 12, 30), "#fff9d0", 5, 1, 1);
  menuBoard(brush, 0, 0, TAG.width, TAG.height, { radius: 26, rimWidth: 6, rim: "#ffd23f", lip: 6 });
});

/**
 * The green and the grey button come from the same sizes, so the grey one in `dear` covers the
 * green one exactly.
 */
const priceKey = (colour: string) =>
  piece(PRICE.width + 20, PRICE.height + 30, (brush) =>
    key(brush, 0, 0, PRICE.width, PRICE.height, { colour, lip: 6 }),
  );

/**
 * Shared by `out` and `in`, so that a tag opens as fast as another closes.
 */
const OPENING = 0.18;
/**
 * The coin bone at scale 0 shrinks both the price and its grey cover. The box isn't on that bone,
 * so it has to be taken away by name.
 */
const shut = { bones: { coin: { scale: 0 } }, slots: { price: { alpha: 0 }, coin_box: { show: null } } };
const open = { slots: { coin_box: { show: "coin_box" } } };
/**
 * The first pose of `in`. It removes the box at once, while the button still needs 0.18 seconds to
 * shrink, so a closing tag offers no button to press.
 */
const closing = { slots: { coin_box: { show: null } } };

/** A tag for one plane or booster in the rows. When it opens, its price appears on a button that buys it. */
export const tag = skeleton("Images/GUI/SkinSelect/planeSelector_skeleton", {
  bones: { coin: { y: PRICE.y }, countPanel: { x: 56, y: 50 } },
  slots: [
    { name: "frame", bone: "root", picture: frame },
    { name: "selector", bone: "root", parts: { selector2: { picture: golden } }, setByCode: true },
    { name: "player", bone: "root", parts: Object.fromEntries(planeParts), show: null, setByCode: true },
    { name: "booster", bone: "root", parts: Object.fromEntries(boosterParts), show: null, setByCode: true },
    {
      name: "selector2",
      bone: "root",
      parts: {
        selector2: {
          x: -64,
          y: -52,
          picture: piece(60, 60, (brush) => brush.at(0, 0, 0, 0.42, () => seal(brush))),
        },
      },
      setByCode: true,
    },
    {
      name: "lock",
      bone: "root",
      parts: {
        lock: {
          x: 58,
          y: -42,
          picture: piece(70, 70, (brush) => brush.at(0, 0, 0, 0.42, () => lock(brush))),
        },
      },
      setByCode: true,
    },
    { name: "price", bone: "coin", picture: priceKey(UI.green) },
    // Covers the price while the player can't pay it.
    {
      name: "dear",
      bone: "coin",
      parts: { dear: { picture: priceKey(UI.grey) } },
      show: null,
      setByCode: true,
    },
    {
      name: "coin_box",
      bone: "root",
      box: [-PRICE.width / 2, PRICE.y - PRICE.height / 2, PRICE.width / 2, PRICE.y + PRICE.height / 2],
      hidden: true,
    },
  ],
  poses: { shut, open, closing },
  animations: {
    inIdle: { length: 1, loop: true, poses: [[0, "shut"]] },
    out: {
      poses: [
        [0, "shut"],
        [OPENING, "open", "overshoot"],
      ],
      // The focus moves to the button at once, before it has grown to its full size.
      slots: { coin_box: { show: [[0, "coin_box"]] } },
    },
    in: {
      poses: [
        [0, "closing"],
        [OPENING, "shut", "in"],
      ],
    },
  },
  needs: {
    animations: ["inIdle", "out", "in"],
    bones: ["coin", "countPanel"],
    slots: ["player", "booster", "selector", "selector2", "lock", "dear"],
    boxes: ["coin_box"],
  },
});
