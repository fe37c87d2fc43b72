/*
 * Paints a full-screen still picture in screen coordinates from the upper left corner. Two boards
 * of stacked rows fill the upper part, and a wide board with three wells lies below them. Each row
 * is a small painter that rows() calls once it has moved the brush to the middle of a well, so
 * positions in the lists are offsets from there. Later paint covers earlier paint, so backgrounds
 * come before what stands on them.
 */
import { paintWaiting } from "../cast/paintRacer.ts";
import { wimbrel } from "../cast/racers/wimbrel.ts";
import { hangarBoard, well } from "../gui/boards.ts";
import { fineImage } from "../gui/fineImage.ts";
import { arrow, cap, letters, padButton, stick } from "../gui/keyCap.ts";
import { roundKey } from "../gui/keys.ts";
import { steeringKey } from "../hud/buttons.picture.ts";
import { cardFace } from "../items/card.ts";
import { readyItem } from "../items/itemButton.ts";
import { deck } from "../items/ramps.skeleton.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { coin } from "../paint/coin.ts";
import { key } from "../paint/menus.ts";
import { medal, UI } from "../paint/panels.ts";
import { inked } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH, sunburst } from "../paint/scenery.ts";
import { box, oval, plaque } from "../paint/shapes.ts";
import { sign } from "../paint/signs.ts";

// Explains the whole race in one picture, without words: what to press, what lies on the road, and where items go.

type Draw = (brush: Brush) => void;

/** The kart from behind, as the player sees it. It is `height` above the road at (x, y). */
const kart = (brush: Brush, x: number, y: number, size: number, height = 0) =>
  brush.at(x, y, 0, size, () => {
    // The shadow stays on the road and shrinks as the kart rises: at a height of 56 its radii fall
    // from 110 and 16 to about 91 and 13. Heights must stay below 320, where the second radius
    // reaches zero.
    brush.soft(oval(0, 0, 110 - height / 3, 16 - height / 20), "#120636", 0.6, 8);
    brush.stamp(paintWaiting(wimbrel, 0, brush.zoom), 0, -height);
  });

const next = (brush: Brush, x: number, y: number, turn = Math.PI, size = 40) =>
  sign(brush, "arrow", x, y, size, { turn, colour: "#ffe45a", low: "#ff9d17" });

const ROW = { width: 580, height: 116 } as const;

function rows(brush: Brush, x: number, y: number, list: readonly Draw[]): void {
  hangarBoard(brush, x, y, ROW.width + 40, list.length * (ROW.height + 12) + 32);
  list.forEach((draw, i) => {
    // Centres the stack on y. Three rows, each 116 high with a gap of 12, land at -128, 0 and 128.
    brush.moved(x, y + (i - (list.length - 1) / 2) * (ROW.height + 12), () => {
      well(brush, plaque(0, 0, ROW.width, ROW.height, 22));
      draw(brush);
    });
  });
}

/**
 * One action a row: steer, use an item, pause. From left to right stand the keyboard, the gamepad
 * and the button on the screen, near -200, 0 and 196, so the columns line up.
 */
const controls: readonly Draw[] = [
  (brush) => {
    cap(brush, -232, 0, 56, arrow(brush, 0));
    cap(brush, -168, 0, 56, arrow(brush, Math.PI));
    stick(brush, 0, 0);
    for (const side of [-1, 1])
      inked(brush, 196 + side * 44, 0, 0.56, (own) => steeringKey(own, side > 0, false), {
        look: { contour: 0 },
      });
  },
  (brush) => {
    cap(brush, -200, 0, 140, letters(brush, "SPACE"));
    padButton(brush, 0, 0, UI.green, letters(brush, "A", 32));
    brush.at(196, 0, 0, 0.66, () => readyItem(brush, "fireBall"));
  },
  (brush) => {
    cap(brush, -200, 0, 84, letters(brush, "ESC"));
    padButton(brush, 0, 0, "#5a4a8c", (x, y) => {
      for (const line of [-8, 0, 8]) brush.soft(plaque(x, y + line, 24, 4.4, 2), UI.white);
    });
    key(brush, 196, 0, 66, 66, {
      colour: UI.gold,
      lip: 7,
      radius: 16,
      over: (x, y) => sign(brush, "pause", x, y, 46),
    });
  },
];

const road: readonly Draw[] = [
  (brush) => {
    for (let i = 0; i < 5; i++) brush.moved(-250 + i * 48, 0, () => coin(brush, 21, 0.2));
    next(brush, 22, 0);
    medal(brush, 92, 0, 34);
    sign(brush, "bolt", 92, 0, 52, { colour: "#ffe45a", low: "#ff9d17" });
    // The streaks come before the kart, which covers them where they overlap.
    for (const [x, y, long] of [
      [150, -22, 46],
      [140, 2, 60],
      [154, 26, 44],
    ] as const)
      brush.soft(box(x, y, long, 6, 3), "#ffe45a", 0.9);
    kart(brush, 236, 48, 0.46);
  },
  (brush) => {
    inked(brush, -200, 0, 1, (own) => cardFace(own, "blue"));
    next(brush, -106, 0);
    for (const [i, name] of ["purpleBomb", "banana", "shield"].entries())
      brush.at(-10 + i * 112, 0, 0, 0.62, () => readyItem(brush, name));
  },
  (brush) => {
    brush.at(-172, 36, 0, 0.8, () => deck(brush, { half: 120, arrows: 1 }));
    next(brush, -20, 0, Math.PI * 0.85);
    // The height is scaled with the kart, so 56 at size 0.38 lifts it about 21 pixels, while its
    // shadow stays at 48.
    kart(brush, 92, 48, 0.38, 56);
    // The coins sink from -22 to 14 as they go right, like the end of a jump.
    for (const [i, y] of [-22, -12, 14].entries()) brush.moved(166 + i * 44, y, () => coin(brush, 18, 0.2));
  },
];

/** Shows where the items of a kind go, seen from the player's kart. */
function aim(brush: Brush, x: number, names: readonly string[], way: -1 | 1): void {
  brush.moved(x, 0, () => {
    well(brush, plaque(0, 0, 370, 196, 22));
    // Smaller y is further up the road. For -1 the items lie at -48, ahead of a kart at 90; for 1
    // they lie at 50, behind a kart at -2.
    const [items, self] = way < 0 ? [-48, 90] : [50, -2];
    kart(brush, 0, self, 0.36);
    for (const side of [-1, 1]) next(brush, side * 86, self - 34, (way * -Math.PI) / 2, 38);
    for (const [i, name] of names.entries())
      brush.at((i - (names.length - 1) / 2) * 108, items, 0, 0.6, () => readyItem(brush, name));
  });
}

export const raceHelp = fineImage(
  "Images/GUI/raceHelp/picture.png",
  sprite(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
    (brush) => {
      const screen = box(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0);
      brush.soft(screen, downwards(screen, "#7a5cf0", "#4a2fb0", "#2d1a78"));
      sunburst(brush, 640, 360, 900, { count: 22, strength: 0.16 });
      rows(brush, 326, 226, controls);
      rows(brush, 954, 226, road);
      // Its left edge, 560 - 544 = 16, meets that of the board above, 326 - 310, and the space on
      // the right is left for the round key.
      hangarBoard(brush, 560, 576, 1088, 230);
      brush.moved(560, 576, () => {
        aim(brush, -340, ["fireBall", "dropBomb", "purpleBomb"], -1);
        aim(brush, 44, ["oilSpill", "banana", "redSpikeBomb"], 1);
        brush.moved(385, 0, () => {
          well(brush, plaque(0, 0, 280, 196, 22));
          kart(brush, 50, 56, 0.42);
          const bubble = oval(50, 2, 84);
          // The bubble goes over the kart, so its colour is clear out to radius 50 and thickens
          // only towards the rim at 84.
          brush.soft(bubble, { radial: [50, 2, 50, 50, 2, 84], stops: ["#6fe3ff00", "#6fe3ffb0"] });
          brush.line(bubble, "#dff8ff", 3, 0.9);
          brush.at(-84, 0, 0, 0.6, () => readyItem(brush, "shield"));
        });
      });
      roundKey(brush, 1190, 580, 54, "go", "play");
    },
  ),
);
