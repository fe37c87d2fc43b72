import { PORTRAIT_SIZE, WINDOW } from "../cast/portraits/racerWindow.ts";
import { drop, ENTRANCE, enterAndLoop } from "../gui/enterAndLoop.ts";
import { seal } from "../gui/marks.ts";
import { SHARP } from "../gui/screen.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { TASKS } from "../paint/badges.ts";
import { INK } from "../paint/colour.ts";
import { word } from "../paint/letters.ts";
import { type KeyLook, key, menuBoard } from "../paint/menus.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import { type Picture, skeleton } from "../workshop.ts";

const [WIDTH, HEIGHT] = [306, 288];
/** A panel is drawn a little smaller than it is painted, which leaves space round it. */
const SIZE = 0.92;
/**
 * The height at which the racer leans out of the window. No part of the panel may lie over him, because the game draws
 * him later.
 */
const SILL = WINDOW.y + WINDOW.height / 2;
const KEY = { width: WINDOW.width - 2, height: 50, y: HEIGHT / 2 - 37 } as const;
const FRAME = { width: WIDTH + 50, height: HEIGHT + 60, density: SHARP, finish: null } as const;

function frame(brush: Brush, rim: string): void {
  menuBoard(brush, 0, 0, WIDTH, HEIGHT, { radius: 30, rimWidth: 8, rim });
  const window = plaque(0, WINDOW.y, WINDOW.width, WINDOW.height, WINDOW.corner);
  brush.form(window, {
    fill: downwards(window, "#37268a", "#5b45b8"),
    base: "#37268a",
    depth: 8,
    line: 1.6,
    lineColour: INK,
  });
}

const priceKey = (brush: Brush, look: KeyLook) =>
  key(brush, 0, KEY.y, KEY.width, KEY.height, { lip: 7, ...look });

const panel = sprite(FRAME, (brush) => frame(brush, UI.cream));

/** The panel of the chosen racer is golden, and its button starts the race. */
const chosen = sprite(FRAME, (brush) => {
  brush.soft(plaque(0, 4, WIDTH + 14, HEIGHT + 14, 37), "#ffe14d", 0.9, 6);
  brush.line(plaque(0, 4, WIDTH + 12, HEIGHT + 12, 36), "#fff9d0", 6, 1, 1.5);
  frame(brush, "#ffd23f");
  priceKey(brush, {
    over: (x, y) => {
      word(brush, "RACE!", x, y, 40, { from: "middle", outline: "#135a2c" });
      brush.at(x + 88, y, 0, 0.66, () => TASKS.RACE(brush));
    },
  });
  brush.at(20 - KEY.width / 2, KEY.y + 2, 0, 0.6, () => seal(brush));
});

const keyPicture = (look: KeyLook, text = ""): Picture =>
  sprite(
    {
      width: KEY.width + 20,
      height: 90,
      anchor: [KEY.width / 2 + 10, 40 - KEY.y],
      density: SHARP,
      finish: null,
    },
    (brush) =>
      priceKey(brush, {
        ...look,
        over: (x, y) => text && word(brush, text, x, y, 38, { from: "middle", outline: "#123a8c" }),
      }),
  );

/** The window of a racer in the racer select. */
export const racerPanel = skeleton("Images/GUI/CharacterSelect/panel", {
  bones: {
    panel: { scaleX: SIZE, scaleY: SIZE },
    character: { on: "panel", y: SILL, scaleX: PORTRAIT_SIZE, scaleY: PORTRAIT_SIZE },
    price: { on: "panel", y: KEY.y },
  },
  slots: [
    { name: "panel", picture: panel },
    {
      name: "price",
      bone: "panel",
      setByCode: true,
      show: "price",
      parts: {
        select: { picture: chosen },
        equip: { picture: keyPicture({ colour: UI.blue }, "SELECT") },
        price: { picture: keyPicture({ colour: "#ffb21f" }) },
      },
    },
    {
      name: "price_box",
      bone: "root",
      box: [(-WIDTH * SIZE) / 2, (-HEIGHT * SIZE) / 2, (WIDTH * SIZE) / 2, (HEIGHT * SIZE) / 2],
    },
  ],
  animations: {
    idle: { length: 1, loop: true, poses: [[0, {}]] },
    click: {
      poses: [
        [0, { bones: { panel: { y: 6 } } }],
        [0.06, { bones: { panel: { y: 9 } } }, "out"],
        [0.2, { bones: { panel: { y: -8 } } }, "out"],
        [0.3, {}, "in"],
      ],
    },
  },
  needs: {
    animations: ["idle", "click"],
    bones: ["character", "price"],
    slots: ["price"],
    boxes: ["price_box"],
  },
});

const PLACES = [0, 1, 2, 3, 4, 5].map((place) => ({
  name: `panel_${place + 1}`,
  x: ((place % 3) - 1) * 316,
  y: -126 + Math.floor(place / 3) * 304,
}));

/** Lets the panels drop into their places one after the other. */
const dropping = (_seconds: number, since: number) => ({
  bones: Object.fromEntries(PLACES.map(({ name }, i) => [name, { y: -drop(since, i, 34) }])),
  show: {},
  alpha: {},
});

/** An invisible figure that holds the places of the panels. */
export const placement = skeleton("Images/GUI/CharacterSelect/placement", {
  bones: {
    main: {},
    ...Object.fromEntries(PLACES.map(({ name, x, y }) => [name, { on: "main", x, y }])),
  },
  slots: [],
  animations: enterAndLoop(ENTRANCE, dropping),
  needs: { animations: ["enter", "idle"], bones: ["main", ...PLACES.map(({ name }) => name)] },
});
