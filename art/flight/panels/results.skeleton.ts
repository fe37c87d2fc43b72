/*
 * Builds three skeletons for the end of a flight: a board for a cleared level, a board for a
 * flight that ended otherwise, and the row of stars above such results. The two boards share their
 * painter, their bones for texts and the swaying of the heading, and differ in headings and
 * buttons. The third skeleton puts stars, medals or a progress bar in the same place, and its
 * animations decide which of them is visible. What depends on the result, such as the heading or
 * the share still needed for a star, sits in slots that the game sets.
 */
import { PERCENT_FOR_STARS } from "../../../src/newgameproject/levels/stars.ts";
import { piece } from "../../gui/piece.ts";
import { beating, clicked, pushButton } from "../../gui/pressable.ts";
import { heading, label } from "../../hud/resultBoard.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { word } from "../../paint/letters.ts";
import { board, rimmed, textField, UI } from "../../paint/panels.ts";
import { plaque, star } from "../../paint/shapes.ts";
import { type Animation, type Bone, playSound, type Slot, skeleton } from "../../workshop.ts";
import { beetle } from "./beetleSign.ts";
import { waveMedals } from "./waveMedals.ts";
import { wayBar } from "./wayBar.ts";

/**
 * The picture of the board is 60 larger in both directions, which leaves a margin of 30 on each
 * side for the frame.
 */
const [WIDTH, HEIGHT] = [620, 574];
/**
 * The heights of the two lines. Fields, icons and text bones all read them, so a line moves as a
 * whole.
 */
const LINES = [56, 130] as const;

/** The board with the result of a flight. The game writes the number of coins and of beaten toys on its two lines. */
const resultBoard = (frame: string) =>
  piece(WIDTH + 60, HEIGHT + 60, (brush) => {
    board(brush, -WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, { frame });
    for (const y of LINES) textField(brush, plaque(0, y, 520, 60, 24));
    // The icons come after the fields, because they lie on the left end of them: a field reaches
    // from -260 to 260.
    brush.moved(-218, LINES[0], () => hexCoin(brush, 23));
    brush.at(-218, LINES[1], 0, 0.62, () => beetle(brush));
  });

/**
 * Texts hang on the panel and so follow it when it moves.
 */
const text = (x: number, y: number, scale: number): Bone => ({
  on: "panel",
  x,
  y,
  scaleX: scale,
  scaleY: scale,
});

/**
 * Both boards spread these same bones into their own. The heading sits on the upper edge of the
 * board, at -287, so that half of the ribbon's height can stand above it.
 */
const bones: Readonly<Record<string, Bone>> = {
  panel: { y: 14 },
  heading: { on: "panel", y: -HEIGHT / 2 },
  victoryBone: { on: "panel", y: -124 },
  currentLevel: text(0, -30, 0.9),
  deed: text(0, 5, 0.72),
  score_text: text(-74, LINES[0], 0.78),
  score: text(148, LINES[0], 0.88),
  enemiesKilled: text(-74, LINES[1], 0.78),
  destroyed: text(148, LINES[1], 0.88),
};

/**
 * These names go into `needs` of both boards and must match keys of `bones`. The panel and the
 * heading are left out, as no text is written there.
 */
const TEXTS = ["victoryBone", "currentLevel", "deed", "score_text", "score", "enemiesKilled", "destroyed"];

/**
 * Starts and ends at zero, so the loop has no jump. The turning points lie at a quarter and three
 * quarters of 4.2 seconds, which is also the length of both idle animations; a change of one needs
 * a change of the other.
 */
const swaying = {
  rotate: [
    [0, 0],
    [1.05, -1.2, "out"],
    [3.15, 1.2],
    [4.2, 0, "in"],
  ],
} as const;

/**
 * The name is also the bone that beats in the idle animation and the one that the click animation
 * moves. The box has the same name as the one of the retry button on the other board.
 */
const next = pushButton({
  name: "next",
  box: "resume_box",
  place: [0, 220, 300, 84],
  on: "panel",
  colour: UI.green,
  label: label("NEXT", "next"),
});

/**
 * Ribbon and title are separate pictures on one bone, so they sway together.
 */
const cleared = heading("LEVEL CLEAR!", UI.red, "gold");

export const levelClear = skeleton("Images/GUI/LevelClearScreen/panel", {
  bones: { ...bones, ...next.bones },
  slots: [
    { name: "panel", picture: resultBoard(UI.blue) },
    { name: "ribbon", bone: "heading", picture: cleared.ribbon },
    { name: "title", bone: "heading", picture: cleared.title },
    ...next.slots,
  ],
  animations: {
    levelClearIdle: { length: 4.2, loop: true, bones: { next: beating(4.2, 3, 1.03), heading: swaying } },
    nextClick: clicked("next", 0.24),
  },
  needs: {
    animations: ["levelClearIdle", "nextClick"],
    bones: TEXTS,
    boxes: ["resume_box"],
  },
});

/**
 * Reaches from -260 to 40, and the exit button from 60 to 280. That leaves a gap of 20 between
 * them.
 */
const again = pushButton({
  name: "again",
  box: "resume_box",
  place: [-110, 220, 300, 84],
  on: "panel",
  colour: UI.gold,
  label: label("RETRY", "again"),
});
const leave = pushButton({
  name: "leave",
  box: "LevelSelect_box",
  place: [170, 220, 220, 84],
  on: "panel",
  colour: UI.red,
  label: label("EXIT", "door"),
});
/** This button is beside the board, below the coins that the player has earned. */
const upgrade = pushButton({
  name: "upgrade",
  box: "boundingbox3",
  place: [440, 220, 216, 84],
  on: "panel",
  colour: UI.green,
  // Paints the word directly, without the icon that `label` is given for the other buttons.
  label: (brush) => word(brush, "UPGRADE", 0, 1, 44, { from: "middle" }),
});

/**
 * The keys become the names of the parts in both heading slots.
 */
const outcomes = {
  lost: heading("NICE TRY!", UI.blue, "white"),
  flown: heading("WELL FLOWN!", UI.blue, "white"),
  record: heading("NEW BEST!", UI.red, "gold"),
};
/**
 * Makes one slot with a picture for each outcome, for example the parts `lost`, `flown` and
 * `record` of the ribbon. Ribbon and title are set separately, so the game has to give both the
 * same key, or the word would stand on the ribbon of another outcome.
 */
const chosenByCode = (name: string, part: "ribbon" | "title"): Slot => ({
  name,
  bone: "heading",
  setByCode: true,
  parts: Object.fromEntries(Object.entries(outcomes).map(([key, look]) => [key, { picture: look[part] }])),
});

/**
 * The names of the click animations differ from those of the buttons: `resumeClick` presses
 * `again`, and `levelSelectClick` presses `leave`.
 */
export const gameOver = skeleton("Images/GUI/GameOverScreen", {
  bones: { ...bones, ...again.bones, ...leave.bones, ...upgrade.bones },
  slots: [
    { name: "panel", picture: resultBoard("#6f7fd8") },
    chosenByCode("ribbon", "ribbon"),
    chosenByCode("title", "title"),
    ...again.slots,
    ...leave.slots,
    ...upgrade.slots,
  ],
  animations: {
    levelFailedIdle: { length: 4.2, loop: true, bones: { again: beating(4.2, 3, 1.03), heading: swaying } },
    resumeClick: clicked("again", 0.24),
    levelSelectClick: clicked("leave", 0.24),
    upgradeClick: clicked("upgrade", 0.24),
  },
  needs: {
    animations: ["levelFailedIdle", "resumeClick", "levelSelectClick", "upgradeClick"],
    bones: TEXTS,
    boxes: ["resume_box", "LevelSelect_box", "boundingbox3"],
  },
});

/**
 * The order is the order in which stars are earned. A star without an entry in `PERCENT_FOR_STARS`
 * gets 0 and then no `Need` slot. The middle and the right one must stay above 0, because `needs`
 * asks for their slots.
 */
const STARS = [
  { name: "left", x: -128, y: 14, size: 0.82, turn: -10 },
  { name: "middle", x: 0, y: -6, size: 1.12, turn: 0 },
  { name: "right", x: 128, y: 14, size: 0.82, turn: 10 },
].map((place, i) => ({ ...place, percent: PERCENT_FOR_STARS[i] ?? 0 }));

/**
 * The missing and the earned star share this outline, so the earned one covers the other exactly.
 */
const shape = star(0, 0, 66, 35);
const empty = piece(170, 170, (brush) => {
  rimmed(brush, shape, 3.5, "#8d7fd0", 2.5);
  brush.form(shape, { fill: "#4a3d86", depth: 7, line: 0 });
});
const earned = piece(170, 170, (brush) => {
  // The glow comes first, so that rim and star lie over it.
  brush.soft(shape, "#ffe45a", 0.6, 12);
  rimmed(brush, shape, 4.5);
  brush.form(shape, {
    fill: { linear: [0, -60, 0, 60], stops: ["#fff07a", "#ffc21f", "#ff9a1f"] },
    base: UI.gold,
    depth: 15,
    line: 0,
  });
});

/** The picture below a missing star. It shows which share of the toys the player has to beat for it. */
const need = (percent: number) =>
  piece(110, 110, (brush) => {
    brush.at(0, -20, 0, 0.42, () => beetle(brush));
    word(brush, `${percent}%`, 0, 16, 34, { from: "middle" });
  });

/**
 * The time between two stars. Star `i` appears at `i * STEP`, lands 0.16 later and rests after
 * 0.28, just when the next one starts. With three stars the last one rests at 0.84, and the
 * animation ends at 1.14. The sound comes 0.02 before the landing. Stars beyond `count` get a key
 * that hides them, so nothing remains of an earlier animation that showed more.
 */
const STEP = 0.28;

/** Lets `count` stars fall into their places, one after the other. */
const earning = (count: number): Animation => ({
  length: STEP * count + 0.3,
  bones: Object.fromEntries(
    STARS.slice(0, count).map(({ name }, i) => [
      `${name}Earned`,
      {
        scale: [
          [0, 0, 0],
          [i * STEP, 2.4, 2.4, "step"],
          [i * STEP + 0.16, 0.9, 0.9, "in"],
          [i * STEP + 0.28, 1, 1, "overshoot"],
        ],
      },
    ]),
  ),
  slots: Object.fromEntries(
    STARS.map(({ name }, i) => [
      `${name}Earned`,
      i < count
        ? {
            show: [[0, `${name}Earned`]],
            alpha: [
              [0, 0],
              [i * STEP, 0, "step"],
              [i * STEP + 0.08, 1],
            ],
          }
        : { show: [[0, null]] },
    ]),
  ),
  events: STARS.slice(0, count).map((_, i) => [i * STEP + 0.14, playSound("audio/sounds/coinCollected")]),
});

/**
 * Hides the pictures of the missing stars, for the animations that show the bar or the medals in
 * their place.
 */
const noStars = Object.fromEntries(STARS.map(({ name }) => [name, { show: [[0, null]] }] as const));

/**
 * An earned star hangs on the bone of its place and so takes over position, size and turn. In
 * `waves` the slots are merged one level deeper, because a plain `slots` would replace those of
 * the medals and they would stay hidden.
 */
export const victoryStar = skeleton("Images/GUI/victoryStar", {
  bones: Object.assign(
    { ...waveMedals.bones, ...wayBar.bones },
    ...STARS.map(({ name, x, y, size, turn }) => ({
      [name]: { x, y, scaleX: size, scaleY: size, rotate: turn },
      [`${name}Earned`]: { on: name },
    })),
  ),
  slots: [
    ...STARS.flatMap(({ name, percent }): Slot[] => [
      { name, picture: empty },
      ...(percent > 0
        ? [{ name: `${name}Need`, bone: name, picture: need(percent), hidden: true, setByCode: true }]
        : []),
      { name: `${name}Earned`, picture: earned, hidden: true },
    ]),
    ...wayBar.slots,
    ...waveMedals.slots,
  ],
  animations: {
    "1Star": earning(1),
    "2Star": earning(2),
    "3Star": earning(3),
    // Leaves the stars that were earned as they are.
    victoryStarIdle: { length: 2.4, loop: true, overlay: true, bones: { middle: beating(2.4, 1, 1.05) } },
    defeatStarIdle: {
      length: 1,
      loop: true,
      slots: { ...noStars, ...wayBar.shown },
    },
    ...waveMedals.animations,
    waves: {
      ...waveMedals.animations.waves,
      slots: {
        ...waveMedals.animations.waves.slots,
        ...noStars,
      },
    },
  },
  needs: {
    animations: ["1Star", "2Star", "3Star", "victoryStarIdle", "defeatStarIdle", "waves", "wavesIdle"],
    bones: [...waveMedals.needs, ...wayBar.needs],
    slots: ["middleNeed", "rightNeed", "wayGate", "wayEnd", "beaten"],
  },
});
