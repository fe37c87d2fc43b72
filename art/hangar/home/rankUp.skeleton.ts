// The board that celebrates a new rank. The game writes all texts.
import { rankBadge } from "../../gui/badges.ts";
import { gauge } from "../../gui/bars.ts";
import { hangarBoard, well } from "../../gui/boards.ts";
import { heading } from "../../gui/heading.ts";
import { piece } from "../../gui/piece.ts";
import { menuKey, pressed, without } from "../../gui/pressable.ts";
import { downwards } from "../../paint/Brush.ts";
import { plaque } from "../../paint/shapes.ts";
import { type Pose, playSound, skeleton } from "../../workshop.ts";

/** How far to the right of the figure's place the middle of the board lies. */
const MIDDLE = 19.2;
/** The length of the bar. Two rewards lie below its ends. */
const BAR = 300;
/**
 * `claim.bones` and `claim.slots` are spread into the skeleton below, where the key hangs on the
 * panel and so travels with the board. Its bone `claimKey` is what the `claim_` animations scale;
 * the bone `claim` is a separate one.
 */
const claim = menuKey({
  name: "claimKey",
  box: "claim_box",
  place: [0, 216, 310, 88],
  on: "panel",
  words: "CLAIM",
  look: { icon: "tick" },
});
/**
 * The board without its key. Animations that come before or after the key spread this into their
 * poses, while `claim_in` and `claim_idle` leave it out, and that is why the key shows there.
 */
const calm: Pose = { slots: without("claimKey", "claim_box") };
/**
 * Moves the panel 760 up, and with it all that hangs on it. Spreading this after `calm` loses
 * nothing, because one sets only bones and the other only slots; bones added to `calm` would be
 * replaced here.
 */
const gone: Pose = { bones: { panel: { y: -760 } } };

/**
 * The bones `fill` and `vfx` mark the left and right end of the bar, 150 to each side of the
 * middle. The empty bar and its glow hang on `vfx`, so they step back by 150 to be centred. In
 * `shake` the panel goes to 0, 9, -9, 9, -9 and 0, one step every 0.06 seconds, so it ends where
 * it began. Names under `needs` have to match the bones, slots, boxes and animations above them.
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
    ...claim.bones,
  },
  slots: [
    {
      name: "board",
      bone: "panel",
      picture: piece(720, 540, (brush) => {
        // The piece is 80 larger than the board each way, which leaves 40 on every side for the
        // rim.
        hangarBoard(brush, 0, 0, 640, 460, { rim: "#ffd23f" });
        // The well reaches from -12 to 168, and the claim key begins at 216 - 44 = 172, so a
        // taller well would run under the key.
        well(brush, plaque(0, 78, 560, 180, 28));
      }),
    },
    { name: "badge", picture: piece(320, 320, (brush) => rankBadge(brush, 0, 0, "", 2.3)) },
    {
      name: "ribbon",
      bone: "panel",
      picture: piece(640, 150, (brush) => heading(brush, "LEVEL UP!", 0, -140, 470), { anchor: [320, 215] }),
    },
    {
      name: "fillingBar_empty",
      bone: "vfx",
      x: -BAR / 2,
      picture: piece(BAR + 40, 70, (brush) => gauge(brush, 0, 0, BAR + 10, 34)),
    },
    {
      name: "fill",
      picture: piece(
        BAR + 2,
        30,
        (brush) => {
          // The bar is painted from 0 to 300, and the anchor puts the bone at its left end.
          // Stretching the bone `fill` sideways therefore makes the bar grow to the right, with
          // its start staying in place.
          const bar = plaque(BAR / 2, 0, BAR, 24, 12);
          brush.soft(bar, downwards(bar, "#fff3a0", "#ffc21f", "#ff8a1f"));
        },
        { anchor: [0, 15] },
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
    ...claim.slots,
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
    idle_rankUp: { length: 1, loop: true, poses: [[0, "calm"]] },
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
    claim_press: { bones: pressed("claimKey"), events: [[0, playSound("audio/gui/itemBought")]] },
    claim_out: {
      poses: [
        [0, {}],
        [0.2, { ...calm, bones: { claimKey: { scale: 0.1 } } }, "in"],
      ],
    },
    pannal_out: {
      poses: [
        [0, "calm"],
        [0.3, { ...calm, ...gone }, "in"],
      ],
    },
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
