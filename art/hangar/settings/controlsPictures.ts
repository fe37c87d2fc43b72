import { melon } from "../../flight/shots/toyLoads.ts";
import { hangarBoard, well, wingSign } from "../../gui/boards.ts";
import { arrow, cap } from "../../gui/keyCap.ts";
import { labelled, tab } from "../../gui/keys.ts";
import { text } from "../../gui/look.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK, lighter } from "../../paint/colour.ts";
import { UI } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { box, oval, path, plaque, star } from "../../paint/shapes.ts";
import { sign, soundWaves } from "../../paint/signs.ts";
import { GOODS, type GoodId } from "../goods/goods.ts";
import { guiPicture } from "../guiPictures.ts";
import { phone } from "./phone.ts";

// The screen of the controls has a row for each thing that a pilot can do, with the keys for it.

interface Deed {
  /** The name of the action in the game's input. */
  readonly action: string;
  readonly name: string;
  /** A good from the shop, the quarter turns of an arrow, or the melon that is thrown. */
  readonly icon: GoodId | number | "melon";
}

export const DEEDS: readonly Deed[] = [
  { action: "LEFT", name: "LEFT", icon: 0 },
  { action: "RIGHT", name: "RIGHT", icon: 2 },
  { action: "UP", name: "UP", icon: 1 },
  { action: "DOWN", name: "DOWN", icon: 3 },
  { action: "SHOOT", name: "SHOOT", icon: "smg1" },
  { action: "CHARGE_GUN", name: "CHARGE", icon: "thunderGun" },
  { action: "CYCLE_GUNS", name: "NEXT GUN", icon: "homingGun" },
  { action: "THROW", name: "MELON", icon: "melon" },
  { action: "USE_GADGET", name: "GADGET", icon: "adrenaline" },
];

const ROW = { width: 332, height: 66 } as const;
/** The rows lie close together, so a finger can press each one up to where the next begins. */
const ROW_ROOM = 76;

function paintRow(brush: Brush, { name, icon }: Omit<Deed, "action">, isWaiting: boolean): void {
  const { width, height } = ROW;
  const row = box(-width / 2, -height / 2, width, height, 24);
  if (isWaiting) {
    brush.soft(plaque(0, 0, width + 10, height + 10, 28), "#ffe14d", 0.9, 6);
    brush.form(row, { fill: downwards(row, "#ffe45a", "#ff9a1f"), base: "#ffb21f", depth: 8, line: 0 });
  } else well(brush, row);
  const x = 36 - width / 2;
  if (typeof icon === "number") sign(brush, "arrow", x, 0, 42, { turn: (icon * Math.PI) / 2 });
  else if (icon === "melon") brush.moved(x, 0, () => melon(brush));
  else inked(brush, x, 0, 0.5, GOODS[icon].draw, { look: { contour: 3 } });
  // While the row waits for a key, the game writes its request there instead of the name.
  if (!isWaiting) text(brush, name, x + 30, 0, 30, { align: "left" });
}

/** The row while it waits for a key, and at rest. */
export const rowPictures = (deed: Deed) =>
  [
    guiPicture(`${deed.action}Waiting`, ROW.width, ROW_ROOM, (brush) => paintRow(brush, deed, true)),
    guiPicture(deed.action, ROW.width, ROW_ROOM, (brush) => paintRow(brush, deed, false)),
  ] as const;

const plainRow = (picture: string, name: string, icon: GoodId) =>
  guiPicture(picture, ROW.width, ROW.height, (brush) => paintRow(brush, { name, icon }, false));

/** A row whose keys can't be changed. */
export const boosterRow = plainRow("boosters", "BOOSTERS", "Magnet");

/** What a player does on a touch screen, and with which gesture. */
export const GESTURES = [
  [plainRow("flyRow", "FLY", "knife"), "Drag"],
  [plainRow("shootRow", "SHOOT", "smg1"), "Press"],
  [plainRow("swapRow", "NEXT GUN", "homingGun"), "Tap it"],
  [plainRow("gadgetRow", "GADGET", "adrenaline"), "Tap it"],
  [boosterRow, "Tap it"],
] as const;

/** Shows on which side of a phone the buttons lie. A press leads to the panel that changes this. */
export const phonePictures = (name: string, side: -1 | 1) =>
  [1, 0].map((pressed) =>
    guiPicture(pressed ? `${name}Pressed` : name, ROW.width, 300, (brush) => {
      brush.at(0, -46, 0, 0.8, () => phone(brush, side));
      labelled(brush, "MOVE BUTTONS", 0, 112, 320, 72, { kind: "choose", size: 34, pressed });
    }),
  ) as [Texture, Texture];

/** A finger can also press a tab a little below its foot, where the board covers it. */
const TAB = { height: 66, room: 84 } as const;

/** A tab while it is open, and while another one is. */
export const tabPictures = (name: string, words: string, width: number) =>
  [true, false].map((isOpen) =>
    guiPicture(isOpen ? `${name}Open` : name, width, TAB.room, (brush) =>
      tab(brush, words, 0, (TAB.height - TAB.room) / 2, width, TAB.height, isOpen),
    ),
  ) as [Texture, Texture];

function pad(brush: Brush): void {
  const body = path(
    "M-150 -62Q-120 -96 -60 -84H60Q120 -96 150 -62Q196 20 186 96Q172 134 132 112L84 52H-84L-132 112Q-172 134 -186 96Q-196 20 -150 -62Z",
  );
  for (const side of [-1, 1])
    part(
      brush,
      path(`M${side * 64} -84Q${side * 100} -112 ${side * 144} -72L${side * 126} -58Z`),
      "#f5402f",
      6,
      { line: 3 },
    );
  part(brush, body, "#fff3da", 24, {
    line: 3,
    marks: () => {
      for (const side of [-1, 1])
        brush.soft(path(`M${side * 200} -10Q${side * 128} 20 ${side * 84} 140H${side * 220}Z`), "#7a4be0");
    },
  });
  part(brush, path("M-124 -42H-102V-22H-82V0H-102V20H-124V0H-144V-22H-124Z"), "#4a3f6e", 7, { line: 2.6 });
  for (const side of [-1, 1]) {
    part(brush, oval(side * 46, 26, 27), "#4a3f6e", 7, { line: 2.6 });
    part(brush, oval(side * 46, 24, 17), "#8f83c8", 6, { line: 1.8 });
  }
  for (const [letter, x, y] of [
    ["A", 113, 12],
    ["B", 140, -15],
    ["Y", 113, -42],
    ["X", 86, -15],
  ] as const) {
    part(brush, oval(x, y, 17.6), "#12bdb4", 5, { line: 2.2 });
    text(brush, letter, x - 0.5, y, 25, { outline: "#0b5f6e" });
  }
  part(brush, star(0, -46, 17, 8.5), "#ffc21f", 5);
}

/** Pictures of the pad and of the keyboard, beside the rows of the tabs for them. */
export const padPicture = guiPicture("padInHand", 320, 200, (brush) =>
  inked(brush, 0, 0, 0.78, pad, { reach: 210, shadow: 0.4, look: { contour: 2 } }),
);
export const keyboardPicture = guiPicture("keyboardInHand", 320, 200, (brush) => {
  brush.at(0, 0, 0, 1.25, () => {
    cap(brush, 0, -48, 56, arrow(brush, Math.PI / 2));
    for (const [index, turn] of [0, 3, 2].entries())
      cap(brush, (index - 1) * 64, 10, 56, arrow(brush, (turn * Math.PI) / 2));
  });
});

/** The board covers the feet of the tabs, which lie behind it. */
export function controlsBoard(brush: Brush): void {
  hangarBoard(brush, 640, 366, 1160, 442);
  wingSign(brush, "CONTROLS", 1002, 60, 440, { size: 50 });
  brush.at(810, 382, 0, 0.36, () => soundWaves(brush));
  sign(brush, "sound", 808, 382, 38);
  sign(brush, "note", 812, 464, 38);
}

export const fullScreenWords = guiPicture("fullScreen", 200, 40, (brush) =>
  text(brush, "FULL SCREEN", -100, 0, 29, { align: "left" }),
);

const groove = plaque(0, 0, 224, 20, 10);
const filling = (name: string, colour: string) =>
  guiPicture(
    name,
    224,
    20,
    (brush) => brush.soft(groove, downwards(groove, lighter(colour, 0.5), colour)),
    4,
  );
const frame = guiPicture("volumeFrame", 224, 20, (brush) => brush.line(groove, "#e9e2ff", 3), 4);
const background = guiPicture(
  "volumeGroove",
  224,
  20,
  (brush) => {
    brush.line(groove, INK, 7);
    brush.soft(groove, "#22125e");
  },
  4,
);

export const soundBar = [frame, background, filling("soundLevel", UI.green)] as const;
export const musicBar = [frame, background, filling("musicLevel", UI.blue)] as const;
