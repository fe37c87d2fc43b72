// The daily gifts of a week. The game writes all texts and draws the gifts over the board and its tiles.

import { portrait as pig } from "../../cast/portraits/pig.skeleton.ts";
import { posed } from "../../cast/posed.ts";
import { spark } from "../../effects/sparks.ts";
import { doneSeal } from "../../gui/badges.ts";
import { hangarBoard } from "../../gui/boards.ts";
import { heading } from "../../gui/heading.ts";
import { piece } from "../../gui/piece.ts";
import { CLICK, clicked, menuKey, without } from "../../gui/pressable.ts";
import { onScreen } from "../../gui/screen.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { halo } from "../../paint/lights.ts";
import { item, random } from "../../paint/maths.ts";
import { UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, path, plaque, star } from "../../paint/shapes.ts";
import { rays } from "../../paint/skies.ts";
import {
  type Animation,
  type BoneTracks,
  type Pose,
  playSound,
  type Slot,
  skeleton,
} from "../../workshop.ts";
import { toyCrate } from "../goods/toyCrate.ts";

// ---- a day -----------------------------------------------------------------------------------------------------

type DayState = "done" | "current" | "future" | "last";

/**
 * The upper and the lower colour of a tile. `dayTile` also uses the second as the base of the
 * form, so each row needs at least two.
 */
const COLOURS: Readonly<Record<DayState, readonly string[]>> = {
  done: ["#8f88b8", "#645c92"],
  current: ["#ffe98a", "#ffb21f"],
  future: ["#7d67dc", "#4f3ab0"],
  last: ["#ff9ad2", "#c83fd8"],
};

/**
 * Paints from back to front: glow, shadow, two outlines, face, shine. The glow of the current day
 * reaches 10 past the tile at each side and the shadow lies 9 lower, so the picture has to be
 * larger than the tile's 148 by 134.
 */
function dayTile(brush: Brush, state: DayState): void {
  const tile = plaque(0, 0, 148, 134, 24);
  const now = state === "current";
  if (now) brush.soft(plaque(0, 3, 168, 154, 32), "#ffe14d", 0.95, 9);
  brush.moved(0, 9, () => brush.soft(tile, "#1b0b45", 0.5, 8));
  // This outline and the next are centred on the tile's edge, and the face then covers their inner
  // halves. Outside, 4.25 of the rim and 2.75 of the ink stay visible.
  brush.line(tile, INK, 14);
  brush.line(tile, now ? "#fff9d0" : state === "last" ? "#ffd23f" : UI.cream, 8.5);
  brush.form(tile, {
    fill: downwards(tile, ...COLOURS[state]),
    base: item(COLOURS[state], 1),
    depth: 10,
    line: 0,
    shade: 0.7,
  });
  brush.soft(oval(0, 4, 54), {
    radial: [0, 4, 6, 0, 4, 54],
    stops: ["rgba(255,255,255,.7)", "rgba(255,255,255,0)"],
  });
}

const tile = (state: DayState) => ({ picture: piece(200, 190, (brush) => dayTile(brush, state)) });
/**
 * The state is in both poses, because a pose names everything that differs from rest. `beats` says
 * how much the tile has grown after half the loop: 0.04 gives a scale of 1.04, and 0 keeps it
 * still.
 */
const day = (state: DayState, beats = 0): Animation => ({
  length: 1.2,
  loop: true,
  poses: [
    [0, { slots: { tile: { show: state } } }],
    [0.6, { slots: { tile: { show: state } }, bones: { tile: { scale: 1 + beats } } }],
  ],
});

/**
 * One slot holds the four looks of a tile, and the animation that plays chooses among them. So a
 * day's state is set by playing an animation; `panel` is the one for days still to come.
 */
export const dailyTile = skeleton("Images/GUI/dailyReward", {
  bones: { tile: onScreen(0.5) },
  slots: [
    {
      name: "tile",
      parts: { done: tile("done"), current: tile("current"), future: tile("future"), last: tile("last") },
    },
  ],
  animations: {
    panelCurrent: day("current", 0.04),
    panelDone: day("done"),
    panel: day("future"),
    day7: day("last", 0.02),
  },
  needs: { animations: ["panelCurrent", "panelDone", "panel", "day7"] },
});

/** A seal that lies over the gift of a day that has passed. */
export const tick = skeleton("Images/GUI/dailyReward/tick", {
  bones: { seal: {} },
  slots: [{ name: "seal", picture: piece(90, 90, (brush) => doneSeal(brush, 0, 0, 0.52)) }],
  animations: {
    idle: { length: 1, loop: true },
    stamp: {
      poses: [
        [0, { bones: { seal: { scale: 3 } }, slots: { seal: { alpha: 0 } } }],
        [0.18, {}, "in"],
      ],
      events: [[0.16, playSound("audio/gui/itemBought")]],
    },
  },
  needs: { animations: ["idle", "stamp"] },
});

// ---- what is won -----------------------------------------------------------------------------------------------

const RIGHT = 192;

/**
 * Height of the confetti picture, the distance it falls and the offset of its second copy. The
 * three have to be equal, or a gap or a jump shows when the loop starts again.
 */
const SKY = 480;
/** Small papers in motion. They are stored at the screen's resolution, because movement hides how sharp they are. */
const confetti = sprite({ width: 1280, height: SKY, finish: null }, (brush) => {
  // Every sixth paper is a star. With seven colours the stars go through all of them: papers 0, 6,
  // 12 and 18 take colours 0, 6, 5 and 4. With six colours all stars would look the same.
  const colours = ["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8", "#5fc7ff"];
  const next = random(12);
  // The middle of each paper stays 20 away from the picture's edges. The largest star has a radius
  // of 11 * 1.6 = 17.6, so none is cut where the two copies meet.
  for (let i = 0; i < 60; i++)
    brush.at(next() * 1240 - 620, next() * 440 - 220, next() * 6, 0.8 + next() * 0.8, () =>
      i % 6
        ? brush.soft(path("M-8 -5Q0 -9 8 -5V4Q0 0 -8 4Z"), item(colours, i))
        : brush.soft(star(0, 0, 11, 5.4), item(colours, i)),
    );
});

/** The papers fall by the height of their picture, then jump back. A second copy above makes the jump invisible. */
const falling = (length: number): Readonly<Record<string, BoneTracks>> => ({
  confetti: {
    move: [
      [0, 0, 0],
      [length - 0.01, 0, SKY, "linear"],
      [length, 0, 0, "step"],
    ],
  },
});

/**
 * Soft light has hardly any sharp edges, so half the resolution is enough.
 */
const light = sprite({ width: 900, height: 560, density: 0.5, finish: null }, (brush) => {
  rays(brush, 0, 0, 430, 18, "#ffe9a0", { strength: 0.4, seed: 5 });
  halo(brush, 0, 0, 270, "#ffd46a", 0.8);
});

/** "CLAIM" appears where "COLLECT" was, so that a thumb needn't move. */
const KEY_AT = [RIGHT, 98] as const;
/**
 * This key and the next share one place, so only one of them may show at a time. The poses see to
 * that: `noKey` takes this one away, and `opened` takes away the other.
 */
const claim = menuKey({
  name: "claimKey",
  box: "claim_box",
  place: [...KEY_AT, 290, 78],
  words: "CLAIM",
  look: { icon: "tick" },
});
const collect = menuKey({
  name: "collectKey",
  box: "collect_box",
  place: [...KEY_AT, 290, 78],
  words: "COLLECT",
});

/**
 * The scale counts although the key is hidden: `claim_in` starts from the same 0.1, so that the
 * key grows from there.
 */
const noKey: Pose = { bones: { claimKey: { scale: 0.1 } }, slots: without("claimKey", "claim_box") };
/**
 * The state before the gift is opened. The poses of `entry` and `waiting` and the first one of
 * `pannal_in` build on it. It includes `noKey`, since the claim key makes sense only with an open
 * board.
 */
const noBoard: Pose = {
  bones: { board: { scale: 0.1 }, ...noKey.bones },
  slots: { board: { show: null }, ...noKey.slots },
};
/** The gift is open, and the button that opened it is gone. */
const opened: Pose = {
  slots: { gift: { show: null }, ...without("collectKey", "collect_box") },
};
/**
 * Joins poses name by name. Where two of them name the same bone or slot, the later entry replaces
 * the earlier one whole; their fields aren't mixed. So a pig that rises and turns needs both
 * values in one entry, as `cheer` gives them. A pose without bones or without slots adds nothing
 * there.
 */
const both = (...poses: readonly Pose[]): Pose => ({
  bones: Object.assign({}, ...poses.map(({ bones }) => bones)),
  slots: Object.assign({}, ...poses.map(({ slots }) => slots)),
});

/** Where sparks appear around the content of the gift, seen from the middle of the board. */
const SPARKS = [
  [-214, -60],
  [-48, -74],
  [-40, 50],
  [-206, 64],
  [42, -58],
  [208, -72],
  [216, 50],
  [50, 64],
] as const;
const sparkPicture = piece(60, 60, (brush) => spark(brush, 21));
/**
 * Bones, slots and poses find each other by this name, so they all take it from here. Index 0
 * gives `spark1`.
 */
const nameSpark = (index: number) => `spark${index + 1}`;
/** Every other spark shines. `turn`, 0 or 1, says which half. */
function twinkling(turn: number): Pose {
  // With a `turn` of 0, sparks 1, 3, 5 and 7 shine; with 1, the other four. Both halves are named
  // in both poses, so one fades while the other grows as `claim_idle` goes back and forth.
  const each = <Part>(part: (shines: boolean) => Part) =>
    Object.fromEntries(SPARKS.map((_, index) => [nameSpark(index), part(index % 2 === turn)]));
  return {
    bones: each((shines) => ({ scale: shines ? 1 : 0.2 })),
    slots: each((shines) => ({ alpha: shines ? 1 : 0 })),
  };
}

/**
 * `lift` counts from the pig's place. Y grows downward, so -14 is a small hop up.
 */
const cheer = (lift: number, turn: number): Pose => ({ bones: { pig: { y: lift, rotate: turn } } });

/**
 * The animations form a chain: `entry`, `waiting`, `pannal_in`, `claim_in`, `claim_idle`,
 * `claim_press`, `pannal_out`. The order matters, because `pannal_in` leaves the board open
 * without its key, and `claim_in` then brings the key. Slots are painted in the order of their
 * list, which puts the ledge over the pig and the keys over the ledge. `fill`, `vfx` and `claim`
 * have no slot of their own; they hang on the board and change size with it. The sparks don't, so
 * their places add the board's 192 and -66 themselves.
 */
export const dailyPanel = skeleton("Images/GUI/dailyReward/panel", {
  bones: {
    light: { x: RIGHT, y: -60 },
    confetti: { y: -120 },
    moreConfetti: { on: "confetti", y: -SKY },
    pig: { x: -350, y: 178 },
    gift: { x: RIGHT, y: 78 },
    board: { x: RIGHT, y: -66 },
    ...Object.fromEntries(SPARKS.map(([x, y], index) => [nameSpark(index), { x: RIGHT + x, y: y - 66 }])),
    title: { x: RIGHT, y: -230 },
    ...claim.bones,
    ...collect.bones,
    fill: { on: "board", x: -128, y: -12 },
    vfx: { on: "board", x: 128, y: -12 },
    claim: { on: "board", y: -12 },
    ledge: { y: 236 },
  },
  slots: [
    { name: "light", picture: light },
    { name: "confetti", picture: confetti },
    { name: "moreConfetti", picture: confetti },
    {
      name: "pig",
      picture: piece(520, 470, (brush) => posed(brush, pig, 0, 0, 0.92, "1st_idle", 0.3), {
        anchor: [270, 460],
      }),
    },
    {
      name: "gift",
      picture: piece(360, 340, (brush) => toyCrate(brush, "rare", 0, 0, 1.2), { anchor: [180, 310] }),
    },
    { name: "board", picture: piece(640, 400, (brush) => hangarBoard(brush, 0, 0, 560, 310)) },
    ...SPARKS.map(
      (_, index): Slot => ({ name: nameSpark(index), picture: sparkPicture, colour: "#ffffff00" }),
    ),
    {
      name: "title",
      picture: piece(640, 150, (brush) => heading(brush, "DAILY GIFT", 0, 0, 460)),
    },
    {
      name: "ledge",
      picture: piece(1280, 220, (brush) => {
        // Its bone is at y = 236, so the ledge spans 141 to 331 and hides what stands behind it
        // there.
        const ledge = plaque(0, 0, 1262, 190, 34);
        brush.line(ledge, INK, 12);
        brush.line(ledge, "#c9bfee", 6);
        brush.soft(ledge, downwards(ledge, "#5a45b8", "#2b1a6e"));
      }),
    },
    ...claim.slots,
    ...collect.slots,
    { name: "gift_box", bone: "gift", box: [-165, -290, 165, 0] },
  ],
  animations: {
    entry: {
      poses: [
        [0, both(noBoard, { bones: { pig: { y: 420 }, title: { scale: 0.2 }, gift: { scale: 0.2 } } })],
        [0.35, noBoard, "overshoot"],
      ],
    },
    waiting: {
      length: 1.6,
      loop: true,
      bones: falling(1.6),
      poses: [
        [0, noBoard],
        [0.5, both(noBoard, cheer(-14, -2), { bones: { collectKey: { scale: 1.06 } } })],
        [0.9, both(noBoard, { bones: { gift: { rotate: 5, scale: 1.05 } } })],
        [1, both(noBoard, { bones: { gift: { rotate: -5, scale: 1.05 } } })],
        [1.1, both(noBoard, cheer(-14, 2), { bones: { gift: { rotate: 4 } } })],
        [1.2, noBoard],
      ],
    },
    pannal_in: {
      poses: [
        [0, both(opened, noBoard)],
        [0.02, both(opened, noKey, { bones: { board: { scale: 0.1 } } })],
        [0.4, both(opened, noKey), "overshoot"],
      ],
      events: [
        [0, CLICK],
        [0.05, playSound("audio/gui/popUp")],
      ],
    },
    claim_in: {
      poses: [
        [0, both(opened, { bones: { claimKey: { scale: 0.1 } } })],
        [0.3, opened, "overshoot"],
      ],
    },
    claim_idle: {
      length: 2,
      loop: true,
      bones: falling(2),
      poses: [0, 1].flatMap((second) => [
        [second, both(opened, twinkling(0))],
        [second + 0.5, both(opened, twinkling(1), cheer(-14, -2), { bones: { claimKey: { scale: 1.05 } } })],
      ]),
    },
    claim_press: {
      poses: [[0, opened]],
      ...clicked("claimKey"),
    },
    pannal_out: {
      poses: [
        [0, both(opened, noKey)],
        [0.3, both(opened, noKey, { bones: { board: { scale: 0.1 } } }), "in"],
      ],
    },
  },
  needs: {
    animations: ["entry", "waiting", "pannal_in", "claim_in", "claim_idle", "claim_press", "pannal_out"],
    bones: ["fill", "vfx", "claim"],
    boxes: ["collect_box", "claim_box"],
  },
});
