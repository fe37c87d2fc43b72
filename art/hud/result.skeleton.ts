import { beating, CLICK, pressed, pushButton } from "../gui/pressable.ts";
import { at, onScreen } from "../gui/screen.ts";
import { UI } from "../paint/panels.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  type Slot,
  type SlotTracks,
  skeleton,
} from "../workshop.ts";
import {
  counter,
  cross,
  heading,
  label,
  placeSigns,
  playerRow,
  resultBoard,
  rivalRow,
  tick,
} from "./resultBoard.ts";
import {
  DAY,
  DUSK,
  lighting,
  papersFalling,
  ROUND,
  raysComing,
  raysTurning,
  stageBones,
  stageSlots,
} from "./resultStage.ts";

/** The game draws the skeleton at this scale. */
const DRAWN_AT = 0.68;

const won = heading("LEVEL CLEAR!", UI.red, "gold");
const lost = heading("NICE TRY!", UI.blue, "white");

const BUTTON = [448, 286, 300, 89] as const;
const next = pushButton({
  name: "next",
  box: "nextLevel_box",
  place: BUTTON,
  on: "screen",
  colour: UI.green,
  label: label("NEXT", "next"),
});
const retry = pushButton({
  name: "retry",
  box: "retryButton_box",
  place: BUTTON,
  on: "screen",
  colour: UI.gold,
  label: label("RETRY", "again"),
});

const ROWS = [-51, 26, 102, 178] as const;
/** A bone at which the game writes a text, at this scale. */
const text = (on: string, x: number, y: number, scale: number): Bone => ({
  on,
  x,
  y,
  scaleX: scale,
  scaleY: scale,
});
const rowBones = ROWS.flatMap((y, i): [string, Bone][] => [
  [`row${i + 1}`, { on: "board", y }],
  [`name${i + 1}`, text(`row${i + 1}`, -192, 1, 0.88)],
  [`point${i + 1}`, text(`row${i + 1}`, 200, 1, 0.88)],
]);
/** The last line can show any place from the fourth on, so there is a sign for every place. */
const signs = Object.fromEntries(
  placeSigns.map((picture, i) => [`place${i + 1}`, { picture, x: -244 }] as const),
);
const rowSlots = ROWS.flatMap((_, i): Slot[] => [
  {
    name: `playerPanel${i + 1}`,
    bone: `row${i + 1}`,
    setByCode: true,
    parts: {
      rival: { picture: rivalRow },
      player: { picture: playerRow },
      player_failed: { picture: playerRow, colour: "#f6d2e6" },
    },
  },
  { name: `place${i + 1}`, bone: `row${i + 1}`, setByCode: true, parts: signs, show: `place${i + 1}` },
]);

type Tracks = Required<Pick<Animation, "bones" | "slots">>;

/** The tracks that differ between a won race and a lost one. */
function outcome(isWon: boolean): Tracks {
  const show = (part: string | null): SlotTracks => ({ show: [[0, part]] });
  const which = isWon ? "won" : "lost";
  return {
    bones: isWon ? {} : { papers: { move: [[0, 0, -2000]] } },
    slots: {
      ribbon: show(which),
      title: show(which),
      board: { colour: [[0, isWon ? "#ffffff" : "#e2d8ff"]] },
      next: show(isWon ? "next" : null),
      nextCap: show(isWon ? "nextCap" : null),
      nextLevel_box: show(isWon ? "nextLevel_box" : null),
      retry: show(isWon ? null : "retry"),
      retryCap: show(isWon ? null : "retryCap"),
      retryButton_box: show(isWon ? null : "retryButton_box"),
    },
  };
}

/** A part comes from outside the screen, swings a little past its place and settles. */
const arriving = (x: number, y: number, time: number): BoneTracks => ({
  move: [
    [0, x, y],
    [time, x, y],
    [time + 0.24, -Math.sign(x) * 16, -Math.sign(y) * 16, "out"],
    [time + 0.38, 0, 0],
  ],
});
const popping = (time: number): BoneTracks => ({
  scale: [
    [0, 0, 0],
    [time, 0, 0, "step"],
    [time + 0.26, 1, 1, "overshoot"],
  ],
});

const ENTER = 1.35;

function entering(isWon: boolean): Animation {
  const { bones, slots } = outcome(isWon);
  const button = isWon ? "next" : "retry";
  return {
    length: ENTER,
    bones: {
      rays: raysComing(ENTER),
      counter: arriving(0, 420, 0),
      board: arriving(760, 0, 0.06),
      ...Object.fromEntries(ROWS.map((_, i) => [`row${i + 1}`, arriving(720, 0, 0.3 + i * 0.08)])),
      ribbon: {
        scale: [
          [0, 0, 1],
          [0.42, 0, 1],
          [0.72, 1, 1, "overshoot"],
        ],
      },
      title: popping(0.6),
      // The stamp falls onto the board and shakes it.
      tick: {
        scale: [
          [0, 0, 0],
          [0.86, 2.8, 2.8, "step"],
          [0.98, 0.85, 0.85, "in"],
          [1.1, 1, 1],
        ],
      },
      [button]: popping(1.05),
      papers: {
        move: [
          [0, 0, -840],
          [0.7, 0, -106, "out"],
          [ENTER, 0, 0, "linear"],
        ],
      },
      ...bones,
    },
    slots: { ...slots, ...lighting(isWon ? DAY : DUSK, 0.25) },
  };
}

function waiting(isWon: boolean): Animation {
  const { bones, slots } = outcome(isWon);
  return {
    length: ROUND,
    loop: true,
    bones: {
      rays: raysTurning,
      ...(isWon && papersFalling()),
      [isWon ? "next" : "retry"]: beating(ROUND, 5, 1.05),
      title: {
        rotate: [
          [0, 0],
          [ROUND * 0.25, -1],
          [ROUND * 0.75, 1],
          [ROUND, 0],
        ],
      },
      ...bones,
    },
    slots: { ...slots, ...lighting(isWon ? DAY : DUSK, 0) },
  };
}

/** The button gives way, and everything leaves the screen for the next race. */
function leaving(button: "next" | "retry"): Animation {
  const away = (x: number, y: number): BoneTracks => ({
    move: [
      [0, 0, 0],
      [0.16, 0, 0],
      [0.48, x, y, "in"],
    ],
  });
  return {
    overlay: true,
    events: [[0, CLICK]],
    bones: {
      ...pressed(button),
      [button]: {
        scale: [
          [0.2, 1, 1],
          [0.44, 0, 0, "in"],
        ],
      },
      board: away(900, 0),
      counter: away(0, 920),
    },
  };
}

/**
 * The game's code plays an animation for an offer to earn coins by watching something. There is no such offer, so
 * nothing changes.
 */
const standing: Animation = { overlay: true, length: 0.1 };

/** The board that shows the result of a race. */
export const result = skeleton("Images/GUI/levelClear", {
  bones: {
    screen: onScreen(DRAWN_AT),
    ...stageBones,
    counter: { on: "screen", ...at(320, 616) },
    // The amount that the player has earned begins 200 to the left of the racer and ends further away on the right. At
    // this size the racer's highest jump stays on the screen, and his widest wave doesn't touch the board.
    character: { on: "counter", x: -26, y: -51, scaleX: 0.93, scaleY: 0.93 },
    board: { on: "screen", ...at(924, 336) },
    ...Object.fromEntries(rowBones),
    tick: { on: "board", x: -248, y: -159 },
    objectiveText: text("board", 12, -159, 0.74),
    taskText: text("board", 192, -111, 0.6),
    ribbon: { on: "board", y: -252 },
    title: { on: "ribbon" },
    ...next.bones,
    ...retry.bones,
  },
  slots: [
    ...stageSlots,
    { name: "board", picture: resultBoard },
    ...rowSlots,
    { name: "tick", setByCode: true, parts: { tick_on: { picture: tick }, tick_off: { picture: cross } } },
    { name: "ribbon", parts: { won: { picture: won.ribbon }, lost: { picture: lost.ribbon } } },
    { name: "title", parts: { won: { picture: won.title }, lost: { picture: lost.title } } },
    { name: "counter", picture: counter },
    ...next.slots,
    ...retry.slots.map((slot) => ({ ...slot, hidden: true })),
  ],
  animations: {
    levelClear_enter: entering(true),
    levelClear_idle: waiting(true),
    levelClear_nextClick: leaving("next"),
    levelClear_watchAdsClick: standing,
    levelFailed_enter: entering(false),
    levelFailed_idle: waiting(false),
    levelFailed_nextClick: leaving("retry"),
    levelFailed_watchAdsClick: standing,
  },
  needs: {
    animations: [
      ...["levelClear_enter", "levelClear_idle", "levelClear_nextClick", "levelClear_watchAdsClick"],
      ...["levelFailed_enter", "levelFailed_idle", "levelFailed_nextClick", "levelFailed_watchAdsClick"],
    ],
    bones: [
      ...["name1", "name2", "name3", "name4", "point1", "point2", "point3", "point4"],
      ...["objectiveText", "taskText", "character"],
    ],
    slots: ["tick", "playerPanel1", "playerPanel2", "playerPanel3", "playerPanel4"],
    boxes: ["nextLevel_box", "retryButton_box"],
  },
});
