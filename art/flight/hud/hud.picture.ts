import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { buttonBase, buttonCap, dropShadow, medal, rimmed, tubeFilling, UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { paintPlane } from "../planes/paintPlane.ts";
import { planes } from "../planes/planes.ts";
import { BOOSTERS, heart } from "./icons.ts";
import { shown } from "./shown.ts";

const HUD = "Images/GUI/GamePlayView/HUD";
const SELECT = "Images/GUI/SkinSelect";

/** A tube with a heart at its end. It begins at the left edge of the screen. */
function healthTube(brush: Brush): void {
  const glass = path("M-30 22H246Q262 22 259 36L256 46Q253 58 238 58H-30Z");
  dropShadow(brush, glass);
  rimmed(brush, glass, 2.6);
  brush.soft(glass, { linear: [0, 22, 0, 58], stops: ["#1a0d4a", "#3a2490"] });
  medal(brush, 268, 40, 23);
  brush.at(268, 41, 0, 0.34, () => heart(brush));
}

function healthFilling(brush: Brush): void {
  tubeFilling(brush, 8, 22, 232, 36, 1, ["#ff5a4a", "#ff7a4a", "#ffb02e"]);
  for (let x = 54; x < 232; x += 46) brush.line(path(`M${x + 2} 28L${x - 2} 52`), "#8a1a34", 2, 0.35);
}

/** A dark plate behind words and numbers, so that toys that fly below them don't make them hard to read. */
function plate(brush: Brush): void {
  const glass = plaque(0, 0, 180, 44, 18);
  rimmed(brush, glass, 2.4);
  brush.soft(glass, { linear: [0, -22, 0, 22], stops: ["#1a0d4a", "#3a2490"] });
}

/** A small plane, which stands for a spare life. */
function sparePlane(brush: Brush): void {
  const [first] = planes;
  if (first)
    inked(brush, 0, 0, 0.34, (own) => paintPlane(own, first), { reach: 100, look: { contour: 2.4 } });
}

function pauseKey(brush: Brush): void {
  const cap = plaque(0, 0, 62, 60, 15);
  buttonBase(brush, cap, UI.gold, 6);
  buttonCap(brush, cap, UI.gold);
  sign(brush, "pause", 0, 0, 52);
}

/** The names are swapped: the game calls the tube its filling ("fillBar"), and the filling its frame. */
export const hudImages = [
  shown(`${HUD}/fillBar.png`, [300, 51], [0, -14.5], healthTube),
  shown(`${HUD}/frame.png`, [236, 36], [-9, -22], healthFilling),
  shown(`${HUD}/plate.png`, [196, 60], [98, 30], plate),
  shown(`${HUD}/coin.png`, [64, 50], [32, 25], (brush) => hexCoin(brush, 21, 0.12)),
  shown(`${HUD}/plane.png`, [66, 56], [33, 28], sparePlane),
  shown(`${HUD}/pause.png`, [96, 96], [48, 48], pauseKey, 1.5),
  shown(`${HUD}/health.png`, [32, 32], [16, 16], (brush) => brush.at(0, 0, 0, 0.3, () => heart(brush)), 0.2),
];

/** The shape of a booster's button. It has room for a number that is easy to read on a phone. */
const keyShape = () => plaque(0, 0, 74, 68, 19);

/**
 * The face of a booster's button. The button of a running booster is half transparent, so that the bar with its
 * remaining time is visible.
 */
function boosterKey(brush: Brush, colour: string, strength = 1): void {
  const shape = keyShape();
  const { ctx } = brush;
  dropShadow(brush, shape, 0.4, 4);
  rimmed(brush, shape, 2.6);
  brush.soft(shape, "#000000", 1, 0, "destination-out");
  ctx.save();
  ctx.globalAlpha = strength;
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.4), colour, darker(colour, 0.18)),
    base: colour,
    depth: 7,
    line: 0,
  });
  ctx.restore();
  brush.soft(oval(0, 4, 33, 26), "#1a0d4a", 0.16, 4);
}

const key = (name: string, draw: (brush: Brush) => void) =>
  shown(`${SELECT}/${name}.png`, [84, 78], [42, 39], draw, 0.85);

export const boosters = [
  key("Boosters/green", (brush) => boosterKey(brush, "#4fc035")),
  key("Boosters/orange", (brush) => boosterKey(brush, "#ff8a1f", 0.5)),
  key("Boosters/grey", (brush) => boosterKey(brush, "#8d88ab")),
  key("fill", (brush) => brush.soft(keyShape(), "#ffe45a")),
  ...Object.entries(BOOSTERS).map(([name, icon]) =>
    shown(
      `${SELECT}/Boosters/${name}.png`,
      [62, 62],
      [31, 31],
      (brush) => brush.at(0, 0, 0, 0.46, () => icon(brush)),
      0.85,
    ),
  ),
];
