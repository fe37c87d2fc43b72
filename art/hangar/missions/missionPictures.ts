import { GameMode } from "../../../src/newgameproject/levels/GameMode.ts";
import { doneSeal } from "../../gui/badges.ts";
import { hangarBoard, rayWindow, wingSign } from "../../gui/boards.ts";
import { text } from "../../gui/look.ts";
import { type Money, money } from "../../gui/money.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { UI } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { oval, path, plaque, star } from "../../paint/shapes.ts";
import { GOODS } from "../goods/goods.ts";
import { guiPicture, pictureKey } from "../guiPictures.ts";

const BOARD = { width: 1140, height: 560 } as const;
const CARD = { width: 252, height: 344 } as const;
const WINDOW = { width: 224, height: 186, y: -64 } as const;

/**
 * The heights of a card's lines, seen from its middle: the seals, the picture, the goal, and the row with reward and
 * price.
 */
export const LINES = {
  seals: -WINDOW.height / 2 + WINDOW.y + 4,
  icon: WINDOW.y,
  goal: 92,
  reward: 136,
} as const;

export const missionBoard = guiPicture("missionBoard", BOARD.width, BOARD.height + 90, (brush) => {
  hangarBoard(brush, 0, 0, BOARD.width, BOARD.height);
  wingSign(brush, "MISSIONS", 0, -BOARD.height / 2 - 6, 460, { ropes: 30 });
});

interface Look {
  readonly name: string;
  readonly rays: readonly [light: string, dark: string];
}

function paintCard(brush: Brush, look: Look): void {
  const shape = plaque(0, 0, CARD.width, CARD.height, 26);
  brush.line(shape, INK, 13);
  brush.line(shape, UI.cream, 8);
  brush.form(shape, {
    fill: downwards(shape, "#5f4bc0", "#3a2890"),
    base: UI.violet,
    depth: 8,
    line: 1.6,
    lineColour: INK,
    shade: 0.5,
  });
  paintWindow(brush, look);
}

function paintWindow(brush: Brush, { name, rays }: Look): void {
  rayWindow(brush, plaque(0, WINDOW.y, WINDOW.width, WINDOW.height, 18), rays);
  text(brush, name, 0, 56, 32);
}

/** The card of a mission. The game adds its picture, its goal and its reward. */
export const card = (look: Look): Texture =>
  guiPicture(look.name, CARD.width, CARD.height, (brush) => paintCard(brush, look));

/** As large as a card but without an edge, so that players don't take it for a mission. */
export const notice = (look: Look): Texture =>
  guiPicture(look.name, CARD.width, CARD.height, (brush) => paintWindow(brush, look));

/** The frame over the chosen mission. */
export const chosenFrame = guiPicture("chosenMission", CARD.width, CARD.height, (brush) => {
  const shape = plaque(0, 0, CARD.width, CARD.height, 26);
  brush.line(shape, "#38d6ff", 24, 0.8, 4);
  brush.line(shape, "#38d6ff", 13);
  brush.line(shape, "#dff8ff", 4);
});

/** Marks a round of a mission as won. */
export const wonSeal = guiPicture("wonSeal", 40, 40, (brush) => doneSeal(brush, 0, 0, 0.44));
const numberSeal = (name: string, radius: number, rim: string, face: string) => (round: number) =>
  guiPicture(`${name}${round}`, 48, 48, (brush) => {
    const shape = oval(0, 0, radius);
    brush.line(shape, INK, 11);
    brush.line(shape, rim, 7);
    brush.soft(shape, face);
    text(brush, `${round}`, 0, 0, radius * 1.7);
  });
const ROUNDS = [1, 2, 3];
export const openSeals = ROUNDS.map(numberSeal("openSeal", 14, UI.cream, "#2a1a66"));
/** The seal of the round that comes next. */
export const nextSeals = ROUNDS.map(numberSeal("nextSeal", 17, "#ffffff", "#1fb2ef"));

const sign = (name: Money) => guiPicture(`${name}Sign`, 40, 40, (brush) => money(brush, name, 0, 0, 38));
export const cashSign = sign("cash");
export const goldSign = sign("gold");
export const fuelSign = sign("fuel");

/** A drooping gun warns that the plane's weapons are a little too weak for the mission, or much too weak. */
const weakGunSign = (words: string, colour: string) =>
  guiPicture(`weakGuns${words}`, 250, 52, (brush) => {
    const tag = plaque(0, 0, 246, 48, 18);
    brush.line(tag, INK, 7);
    brush.line(tag, UI.cream, 4);
    brush.soft(tag, colour);
    inked(brush, -94, 0, 0.36, GOODS.smg1.draw, { reach: 150 });
    text(brush, words, 24, 0, 25);
  });
export const weakGunSigns = {
  low: weakGunSign("Weak guns", "#e08a1f"),
  veryLow: weakGunSign("Guns too weak", UI.red),
} as const;

const medal = (brush: Brush) => {
  part(brush, path("M0 -46Q26 -34 42 -34Q46 12 0 46Q-46 12 -42 -34Q-26 -34 0 -46Z"), "#ff6a4a", 12);
  part(brush, star(0, 0, 24, 11), "#ffd23f", 6);
};

export const missionsKey = pictureKey("missions", "choose", medal, 0.52);

/** The name that the flight itself shows. */
export const titleOf = (mode: number) => new GameMode(mode).title.toUpperCase();
