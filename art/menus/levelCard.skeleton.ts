/*
 * Builds the card of one race as a skeleton whose poses switch between open, locked and current.
 * The sprites are painted first, each around its own origin, and the bones then place them. Most
 * of the slots for special states start hidden, and a pose shows those it needs, while `objective`
 * and `tick` are left to the game's code. The idle animations each hold one pose, and `clicked`
 * lies over them, so a press works in any state.
 */
import { paintFront } from "../cast/frontKart.ts";
import { lock, seal } from "../gui/marks.ts";
import { CLICK } from "../gui/pressable.ts";
import { onScreen, SHARP } from "../gui/screen.ts";
import { TASKS, type Task } from "../paint/badges.ts";
import { word } from "../paint/letters.ts";
import { menuBoard } from "../paint/menus.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { oval, plaque } from "../paint/shapes.ts";
import { skeleton } from "../workshop.ts";
import { CARD, MIDDLE_Y, ROAD_Y } from "./levelSelect.ts";

/** The game shrinks the figure to this size. */
const DRAWN_AT = 0.7;
/**
 * These also give the bounding box. It hangs on `root`, outside the `screen` bone, so its edges
 * are scaled by hand: half the width becomes 86 * 0.95 / 0.7 = 117 and half the height 153 * 0.95
 * / 0.7 = 208. As it isn't on `press` or `card`, it keeps its size while the card shrinks under a
 * click.
 */
const { width, height } = CARD;
/**
 * A margin of 30 pixels at the sides and 40 above and below leaves room for the rim and the glow,
 * which reach beyond the card.
 */
const FRAME = { width: width + 60, height: height + 80, density: SHARP, finish: null };

/**
 * The three boards differ only in colours and rim. They have the same frame and origin, so the
 * slot can swap them without a jump.
 */
const board = (rim: string, rimWidth: number, field: readonly string[]) =>
  sprite(FRAME, (brush) => menuBoard(brush, 0, 0, width, height, { radius: 26, rim, rimWidth, field }));

const open = board(UI.cream, 6, ["#8a74ea", "#5f4ac4", "#45339e"]);
const current = board("#ffd23f", 9, ["#5fd0ff", UI.blue, "#2a5fd6"]);
/**
 * The veil for this state measures 158 by 292, just inside the 6 pixel rim, so it dims the field
 * and the task but not the border. The lock's slot comes after it and stays bright.
 */
const locked = board("#c9c2de", 6, ["#8f88b0", "#6f6896", "#565080"]);

/**
 * The glow's slot is the first one, so the board covers its middle and only a border shows: about
 * 8 pixels at the sides, 4 above and 12 below, as it sits 4 pixels low. Half the density is enough
 * for blurred shapes; the coordinates stay the same.
 */
const glow = sprite({ ...FRAME, density: 0.5 }, (brush) => {
  brush.soft(plaque(0, 4, width + 16, height + 16, 32), "#ffe14d", 0.9, 9);
  brush.line(plaque(0, 4, width + 12, height + 12, 31), "#fff9d0", 6, 1, 1.5);
});

/** Keys for `count` little jumps, like those of a running engine. */
const hops = (length: number, count: number, height: number) =>
  Array.from({ length: 2 * count }, (_, i) => [(i * length) / count / 2, 0, i % 2 ? -height : 0] as const);

/** The task of the race, as a sign and words. */
const task = (kind: Task, ...lines: string[]) =>
  sprite({ width, height: 260, anchor: [width / 2, 130], density: SHARP, finish: null }, (brush) => {
    // The gradient reaches full transparency at 66, the radius of the circle, so the halo has no
    // visible edge.
    const light = { radial: [0, -58, 6, 0, -58, 66] as const };
    brush.soft(oval(0, -58, 66), {
      ...light,
      stops: ["rgba(255,255,255,.75)", "rgba(255,255,255,.35)", "rgba(255,255,255,0)"],
    });
    brush.at(0, -56, 0, 1.75, () => TASKS[kind](brush));
    // Two lines need smaller letters to fit the card.
    const size = lines.length > 1 ? 42 : 50;
    lines.forEach((line, i) => {
      // Centres the lines around 59: a single line sits at 59, two sit at 38.5 and 79.5.
      word(brush, line, 0, 59 + (i - (lines.length - 1) / 2) * 41, size, { from: "middle" });
    });
  });

/** Dims the race of a locked card. */
const veil = sprite({ ...FRAME, density: 0.5 }, (brush) =>
  brush.soft(plaque(0, 0, width - 14, height - 14, 21), "#716a98", 0.62),
);

/**
 * Both painters are passed as they are and draw around the middle of their frames. The bones then
 * put the lock 46 pixels above the centre of the card and the tick at its lower edge.
 */
const padlock = sprite({ width: 110, height: 120, density: SHARP }, lock);
const done = sprite({ width: 110, height: 110, density: SHARP }, seal);

/**
 * Separate from the hero, because it hangs on `ground` and he on a bone of his own above it: when
 * he hops, his shadow stays on the road. A click moves `ground`, so both jump together. The wide
 * pale oval lies a little to the right, and the small dark one marks where the wheels touch.
 */
const shadow = sprite({ width: 190, height: 50, density: 0.75, finish: null }, (brush) => {
  brush.soft(oval(13, -2, 68, 13), "#2b1458", 0.5, 5);
  brush.soft(oval(2, -1, 58, 7), "#190a38", 0.6, 2);
});

/** The hero waits on the road below the next race. */
const marker = sprite(
  { width: 210, height: 200, anchor: [105, 170], unit: 0.62, density: SHARP },
  (brush) => {
    // One look serves both eyes. The frame's origin is 170 pixels below its top, so the kart
    // stands on its bone, which is 316 - 36 = 280 pixels below the middle of the screen.
    const calm = { slant: 0, look: [0, -0.2] } as const;
    paintFront(brush, "wimbrel", { yaw: 0.3, steer: 0.3, mood: { left: calm, right: calm } });
  },
);

/** The card of a race in the level select. */
export const levelCard = skeleton("Images/GUI/LevelSelectWB/levelPanel", {
  bones: {
    screen: onScreen(DRAWN_AT),
    press: { on: "screen" },
    boundingbox_held: { on: "press" },
    card: { on: "boundingbox_held", scaleX: CARD.size, scaleY: CARD.size },
    objective: { on: "card" },
    lock: { on: "card", y: -46 },
    tick: { on: "card", y: height / 2 + 3, scaleX: 0.8, scaleY: 0.8 },
    ground: { on: "screen", y: ROAD_Y - MIDDLE_Y },
    marker: { on: "ground" },
  },
  slots: [
    { name: "glow", bone: "card", picture: glow, hidden: true },
    {
      name: "board",
      bone: "card",
      parts: { open: { picture: open }, current: { picture: current }, locked: { picture: locked } },
    },
    {
      name: "objective",
      setByCode: true,
      parts: {
        normalRace: { picture: task("RACE", "RACE") },
        timeTrial: { picture: task("TIME_TRIAL", "TIME", "TRIAL") },
        takeDown: { picture: task("TAKEDOWN", "TAKE", "DOWN") },
        airTime: { picture: task("AIR_TIME", "AIR", "TIME") },
      },
    },
    { name: "veil", bone: "card", picture: veil, hidden: true },
    { name: "lock", picture: padlock, hidden: true },
    { name: "tick", setByCode: true, hidden: true, picture: done },
    { name: "shadow", bone: "ground", picture: shadow, hidden: true },
    { name: "marker", picture: marker, hidden: true },
    {
      name: "boundingbox",
      bone: "root",
      box: [-width / 2, -height / 2, width / 2, height / 2].map((edge) => (edge * CARD.size) / DRAWN_AT) as [
        number,
        number,
        number,
        number,
      ],
    },
  ],
  poses: {
    open: {},
    locked: {
      slots: { board: { show: "locked" }, veil: { show: "veil" }, lock: { show: "lock" } },
    },
    current: {
      // The last race stays the current one even after it is won, so its tick moves aside for the hero.
      bones: { card: { scale: 1.05 }, tick: { x: 68, y: -16 } },
      slots: {
        board: { show: "current" },
        glow: { show: "glow", alpha: 0.75 },
        shadow: { show: "shadow" },
        marker: { show: "marker" },
      },
    },
  },
  animations: {
    idle: { length: 1, loop: true, poses: [[0, "open"]] },
    idle_lock: { length: 1, loop: true, poses: [[0, "locked"]] },
    // The next race attracts attention: its sign beats, its card glows, and the hero hops.
    idle_currentLevel: {
      length: 2.4,
      loop: true,
      poses: [[0, "current"]],
      bones: {
        objective: {
          scale: [
            [0, 1, 1],
            [0.16, 1.07, 1.07, "out"],
            [0.34, 1, 1],
            [0.5, 1.05, 1.05, "out"],
            [0.7, 1, 1],
          ],
        },
        marker: {
          move: hops(2.4, 12, 2),
          rotate: [
            [0, 0],
            [0.6, -2],
            [1.8, 2],
          ],
        },
      },
      slots: {
        glow: {
          alpha: [
            [0, 0.75],
            [0.2, 1],
            [1.2, 0.6],
          ],
        },
      },
    },
    clicked: {
      overlay: true,
      bones: {
        press: {
          scale: [
            [0, 1, 1],
            [0.06, 0.9, 0.9, "out"],
            [0.22, 1.06, 1.06, "out"],
            [0.3, 1, 1],
          ],
        },
        ground: {
          move: [
            [0, 0, 0],
            [0.05, 0, 3, "out"],
            [0.18, 0, -30, "out"],
            [0.3, 0, 0, "in"],
          ],
        },
      },
      events: [[0, CLICK]],
    },
  },
  needs: {
    animations: ["idle", "clicked", "idle_currentLevel", "idle_lock"],
    slots: ["objective", "tick"],
    boxes: ["boundingbox"],
  },
});
