// Rank-up and currency exchange. The game writes all texts.
import { CASH_FOR_GOLD } from "../../src/newgameproject/ranks/exchangeRate.ts";
import { area, piece } from "../menus/piece.ts";
import { onScreen, SHARP } from "../menus/screen.ts";
import { downwards } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import { sign } from "../paint/signs.ts";
import { type Animation, type Pose, skeleton } from "../workshop.ts";
import { rankBadge } from "./kit/badges.ts";
import { gauge } from "./kit/bars.ts";
import { hangarBoard, well } from "./kit/boards.ts";
import { labelled } from "./kit/keys.ts";
import { text } from "./kit/look.ts";
import { money } from "./kit/money.ts";
import { heading, peeking, plusMinus } from "./rewards.ts";

/**
 * One pose, held for a second and repeated, keeps a panel as it is for as long as the game needs.
 */
const still = (pose: Pose = {}): Animation => ({ length: 1, loop: true, poses: [[0, pose]] });
/**
 * The key shrinks quickly to 0.86 and springs back a little too far before it settles. The empty
 * pose stands for the bone's normal state.
 */
const press = (bone: string): Animation => ({
  poses: [
    [0, {}],
    [0.06, { bones: { [bone]: { scale: 0.86 } } }, "out"],
    [0.25, {}, "overshoot"],
  ],
});
/**
 * Lifts the panel out at the top. The other parts hang on this bone, so they leave with it. Poses
 * count from the bone's own place, which is why the shake can begin and end at x 0 although the
 * panel doesn't stand there.
 */
const gone: Pose = { bones: { panel: { y: -760 } } };
/**
 * Used by the exchange only. The rank-up panel has an entrance of its own, because it must keep
 * the claim key hidden while it drops in.
 */
const comeIn: Animation = {
  poses: [
    [0, gone],
    [0.4, {}, "overshoot"],
  ],
};
const goOut: Animation = {
  poses: [
    [0, {}],
    [0.3, gone, "in"],
  ],
};

// ---- rank-up ---------------------------------------------------------------------------------------------------

/** The game puts it at (620.8, 302.4) and writes round x = 653; the two rewards lie over the ends of the bar. */
const MIDDLE = 32;
/**
 * The length of the bar, on which several parts rest. `fill` sits at its left end and `vfx` at its
 * right end, so the empty bar and the glow, which hang on `vfx`, are moved back by half of it to
 * lie in the middle.
 */
const BAR = 300;
/** Without its box, the key that isn't there yet gets no frame around it either. */
const calm: Pose = { slots: { claimKey: { alpha: 0 }, claim_box: { show: null } } };

/**
 * The panel carries all the other bones, so one movement shakes or drops the whole board. Until
 * the key is claimable, the animations carry `calm`, which hides the key and takes away its box;
 * `claim_in` leaves `calm` out, and so brings both back. `claim_out` removes the box in its first
 * pose, before the key has shrunk, so the key can't be pressed again on its way out. Where `calm`
 * is spread together with other poses, one holds slots and the other bones, so neither overwrites
 * the other.
 */
export const rankUp = skeleton("Images/GUI/rankUpAssests", {
  bones: {
    panel: { x: MIDDLE, y: 130 },
    badge: { on: "panel", y: -258 },
    rank: { on: "panel", y: -64 },
    rank1: { on: "panel", y: -20 },
    fill: { on: "panel", x: -BAR / 2, y: -76 },
    vfx: { on: "panel", x: BAR / 2, y: -76 },
    claim: { on: "panel", y: 56 },
    claimKey: { on: "panel", y: 216 },
  },
  slots: [
    {
      name: "board",
      bone: "panel",
      picture: piece(720, 540, (brush) => {
        // The picture is 80 larger than the board both ways, which leaves 40 on each side for the
        // rim.
        hangarBoard(brush, 0, 0, 640, 460, { rim: "#ffd23f" });
        well(brush, plaque(0, 78, 560, 180, 28));
      }),
    },
    { name: "badge", picture: piece(320, 320, (brush) => rankBadge(brush, 0, 0, "", 2.3)) },
    {
      name: "ribbon",
      bone: "panel",
      picture: sprite(
        { width: 640, height: 150, anchor: [320, 215], density: SHARP, finish: null },
        (brush) => heading(brush, "LEVEL UP!", 0, -140, 470),
      ),
    },
    {
      name: "fillingBar_empty",
      bone: "vfx",
      x: -BAR / 2,
      picture: piece(BAR + 40, 70, (brush) => gauge(brush, 0, 0, BAR + 10, 34)),
    },
    {
      name: "fill",
      picture: sprite(
        { width: BAR + 2, height: 30, anchor: [0, 15], density: SHARP, finish: null },
        (brush) => {
          // The bar starts at x 0, which is also the anchor of the picture, so scaling the bone
          // `fill` sideways stretches the bar from its left end.
          const bar = plaque(BAR / 2, 0, BAR, 24, 12);
          brush.soft(bar, downwards(bar, "#fff3a0", "#ffc21f", "#ff8a1f"));
        },
      ),
    },
    {
      name: "rankBarGlow",
      bone: "vfx",
      x: -BAR / 2,
      hidden: true,
      picture: piece(BAR + 80, 110, (brush) =>
        brush.line(plaque(0, 0, BAR + 16, 40, 20), "#ffe45a", 9, 0.8, 7),
      ),
    },
    {
      name: "claimKey",
      picture: piece(380, 160, (brush) => labelled(brush, "CLAIM", 0, 0, 310, 88, { icon: "tick" })),
    },
    { name: "claim_box", bone: "claimKey", box: area(310, 96) },
  ],
  poses: { calm },
  animations: {
    pannal_in: {
      poses: [
        [0, { ...calm, ...gone }],
        [0.45, "calm", "overshoot"],
      ],
    },
    congratulation_in: {
      poses: [
        [0, "calm"],
        [0.15, { ...calm, bones: { badge: { scale: 1.3 } } }, "out"],
        [0.4, "calm", "in"],
      ],
    },
    idle_rankUp: still(calm),
    shake: {
      poses: [0, 1, 2, 3, 4, 5].map(
        (i) =>
          [i * 0.06, { ...calm, bones: { panel: { x: i === 0 || i === 5 ? 0 : i % 2 ? 9 : -9 } } }] as const,
      ),
    },
    claim_in: {
      poses: [
        [0, { bones: { claimKey: { scale: 0.1 } } }],
        [0.3, {}, "overshoot"],
      ],
    },
    claim_idle: {
      length: 1,
      loop: true,
      poses: [
        [0, {}],
        [0.5, { bones: { claimKey: { scale: 1.05 } } }],
      ],
    },
    claim_press: press("claimKey"),
    claim_out: {
      poses: [
        [0, { slots: { claim_box: { show: null } } }],
        [0.2, { ...calm, bones: { claimKey: { scale: 0.1 } } }, "in"],
      ],
    },
    pannal_out: goOut,
  },
  needs: {
    animations: [
      "pannal_in",
      "congratulation_in",
      "idle_rankUp",
      "shake",
      "claim_in",
      "claim_idle",
      "claim_press",
      "claim_out",
      "pannal_out",
    ],
    bones: ["fill", "vfx", "rank", "rank1", "claim"],
    slots: ["rankBarGlow", "fillingBar_empty"],
    boxes: ["claim_box"],
  },
});

// ---- exchange --------------------------------------------------------------------------------------------------

export const exchange = skeleton("Images/GUI/currencyConvertor", {
  bones: {
    screen: onScreen(0.7),
    panel: { on: "screen" },
    minus: { on: "panel", x: -396, y: -78 },
    plus: { on: "panel", x: -76, y: -78 },
    close: { on: "panel", x: 440, y: -214 },
    go: { on: "panel", y: 222 },
    guest: { on: "panel", x: -348, y: -248 },
    bone7: { on: "panel", x: -236, y: -33 },
    bone6: { on: "panel", x: 236, y: -33 },
    bone12: { on: "panel", y: 48 },
    bone14: { on: "panel", x: -90, y: 108 },
    bone13: { on: "panel", x: 90, y: 108 },
  },
  slots: [
    {
      name: "guest",
      picture: piece(260, 260, (brush) => {
        // This slot stands before the board in the list, so the board covers the lower part of the
        // guest. `panel_idle` lets it sink by 26 and spring up again.
        peeking(brush, "pig", 0, 0, 0.62, { left: { look: [0.4, 0.5] }, right: { look: [0.4, 0.5] } });
      }),
    },
    {
      name: "board",
      bone: "panel",
      picture: piece(1000, 700, (brush) => {
        // The board's middle lies at 32, so it reaches from -228 to 292: the heading sits across
        // its upper edge, and the key at 222 still fits on it.
        hangarBoard(brush, 0, 32, 900, 520);
        heading(brush, "EXCHANGE", 0, -214, 480);
        // These two places match the bones `bone7` and `bone6` at x -236 and 236. Move them
        // together, or the game's numbers no longer stand in their wells.
        for (const [x, kind] of [
          [-236, "gold"],
          [236, "cash"],
        ] as const) {
          well(brush, plaque(x, -76, 300, 148, 28));
          // The coin or note sits 28 above the middle of the well, which keeps the lower part free
          // for the number at -33.
          money(brush, kind, x, -104, 94);
        }
        // Not in the middle of the board, because the plus key takes up room on the left. Its box
        // ends at -36 and the cash well begins at 86, so 24 is about halfway between them.
        sign(brush, "arrow", 24, -78, 74, { turn: Math.PI, colour: "#ffe45a", low: "#ff9a1f" });
        // The rate comes from the game's own constant, so the board can't promise another one than
        // the code that uses it.
        text(brush, `x ${CASH_FOR_GOLD}`, 24, -134, 30);
        // The lower pair belongs to `bone14` and `bone13` at x -90 and 90. The wells are 290 wide
        // around -170 and 170, which leaves 50 between them.
        for (const [x, kind] of [
          [-170, "gold"],
          [170, "cash"],
        ] as const) {
          well(brush, plaque(x, 108, 290, 66, 33));
          // The signs go to the outer ends, at -274 and 274, so the numbers have the inner part of
          // each well to themselves.
          money(brush, kind, x + (x < 0 ? -104 : 104), 108, 44);
        }
      }),
    },
    { name: "minus", picture: piece(120, 130, (brush) => plusMinus(brush, 0, 0, false)) },
    { name: "plus", picture: piece(120, 130, (brush) => plusMinus(brush, 0, 0, true)) },
    {
      name: "close",
      picture: piece(110, 120, (brush) =>
        labelled(brush, "", 0, 0, 70, 70, {
          kind: "leave",
          // The key has no words, so the cross is painted through `over`, at the place that
          // `labelled` hands in.
          over: (x, y) => sign(brush, "cross", x, y, 46, { outline: "#7a1230" }),
        }),
      ),
    },
    {
      name: "go",
      picture: piece(440, 150, (brush) => labelled(brush, "EXCHANGE", 0, 0, 380, 88, { icon: "again" })),
    },
    { name: "boundingBox1", bone: "plus", box: area(80, 84) },
    { name: "boundingBox2", bone: "minus", box: area(80, 84) },
    { name: "boundingBox3", bone: "close", box: area(78, 78) },
    { name: "boundingBox", bone: "go", box: area(380, 96) },
  ],
  animations: {
    panel_in: comeIn,
    panel_idle: {
      length: 3,
      loop: true,
      poses: [
        [0, {}],
        [1.2, { bones: { guest: { y: 26 } } }],
        [1.7, { bones: { guest: { y: 26 } } }],
        [2.1, { bones: { guest: { y: -8, rotate: 5 } } }, "overshoot"],
      ],
    },
    panel_out: goOut,
    plus_press: press("plus"),
    minus_press: press("minus"),
    exchange_press: press("go"),
    cross_press: press("close"),
  },
  needs: {
    animations: [
      "panel_in",
      "panel_idle",
      "panel_out",
      "plus_press",
      "minus_press",
      "exchange_press",
      "cross_press",
    ],
    bones: ["bone7", "bone6", "bone14", "bone13", "bone12"],
    boxes: ["boundingBox1", "boundingBox2", "boundingBox3", "boundingBox"],
  },
});
