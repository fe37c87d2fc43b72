import { piece } from "../gui/piece.ts";
import type { Brush } from "../paint/Brush.ts";
import { type LETTERS, textWidth, word } from "../paint/letters.ts";
import { board, dropShadow, kerb, medal, ribbon, rimmed, row, textField, UI } from "../paint/panels.ts";
import { box } from "../paint/shapes.ts";
import { type SIGNS, sign } from "../paint/signs.ts";

// The parts of the result board, in pixels of the screen, each painted around its bone.

/** The dark board with the field for the objective. */
export const resultBoard = piece(720, 570, (brush) => {
  board(brush, -326, -244, 652, 488);
  textField(brush, box(-276, -185, 552, 52, 26));
});

export const heading = (text: string, colour: string, style: keyof typeof LETTERS) => ({
  ribbon: piece(640, 150, (brush) => ribbon(brush, 0, 0, 470, 80, colour)),
  title: piece(440, 120, (brush) =>
    word(brush, text, 0, 21, 66, {
      style,
      place: (_, __, across) => ({ y: -10 * (1 - 4 * across * across), turn: across * 0.08 }),
    }),
  ),
});

const done = { ring: "#3fb83a", face: "#d9ffb0", colour: "#8fe84a", low: "#2fae3f" } as const;
const missed = { ring: "#d8384a", face: "#ffe0dc", colour: "#ff7a6a", low: "#e0243c" } as const;

/** The mark that shows if the player has done his task. */
const verdict = (name: keyof typeof SIGNS, size: number, look: typeof done | typeof missed) =>
  piece(90, 90, (brush) => {
    medal(brush, 0, 0, 34, look);
    sign(brush, name, 0, 0, size, look);
  });
export const tick = verdict("tick", 48, done);
export const cross = verdict("cross", 42, missed);

const line = (whose: "rival" | "player") => {
  const [width, height] = whose === "rival" ? [576, 66] : [608, 78];
  return piece(width + 50, height + 50, (brush) => row(brush, -width / 2, -height / 2, width, height, whose));
};
export const rivalRow = line("rival");
export const playerRow = line("player");

/** The largest field has this many karts. */
const PLACES = 12;
const MEDALS = [UI.gold, "#aab6e0", "#e8894a"] as const;
export const placeSigns = Array.from({ length: PLACES }, (_, i) =>
  piece(80, 80, (brush) => {
    medal(brush, 0, 0, 30, { ring: UI.white, face: MEDALS[i] ?? "#8f78e8" });
    word(brush, `${i + 1}`, -1, i < 9 ? 15 : 12, i < 9 ? 43 : 34, { shadow: false });
  }),
);

/** The counter in front of the racer. The game writes on it what the player has earned. */
export const counter = piece(570, 220, (brush) => {
  const front = box(-250, -44, 500, 118, 26);
  dropShadow(brush, front, 0.5, 10);
  rimmed(brush, front, 4.5, UI.white, 2.5);
  brush.form(front, {
    fill: { linear: [0, -50, 0, 70], stops: ["#5a3fc8", UI.deep] },
    base: UI.violet,
    depth: 14,
    line: 0,
  });
  const top = box(-260, -58, 520, 36, 14);
  rimmed(brush, top, 4.5, UI.white, 2.5);
  brush.form(top, {
    fill: UI.cream,
    depth: 8,
    line: 0,
    marks: () => kerb(brush, -270, -60, 540, 40),
  });
});

/** Paints the word and the sign of a large button. */
export const label = (text: string, icon: keyof typeof SIGNS) => (brush: Brush) => {
  const [size, iconSize, gap] = [54, 62, 12];
  const left = -(textWidth(text, size) + gap + iconSize) / 2;
  word(brush, text, left, 1, size, { align: "left", from: "middle" });
  sign(brush, icon, left + textWidth(text, size) + gap + iconSize / 2, -1, iconSize);
};
