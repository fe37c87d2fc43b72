// The crate before and while it is opened, in three kinds.
import { onScreen, SHARP } from "../../gui/screen.ts";
import type { Brush } from "../../paint/Brush.ts";
import { along } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval } from "../../paint/shapes.ts";
import {
  type Animation,
  type Part,
  type Pose,
  type PoseKey,
  playSound,
  signal,
  skeleton,
} from "../../workshop.ts";
import { crateBody, crateLid, crateLight, KINDS, type Kind } from "../goods/toyCrate.ts";

/**
 * The crate is enlarged by this factor through the ground bone. The parts multiply their density
 * by it as well, so that they stay sharp at that size.
 */
const SIZE = 1.5;
const KIND_NAMES = Object.keys(KINDS) as Kind[];

/**
 * Makes a picture whose origin lies in the middle, foot above the lower edge. For the body that is
 * 20 above the edge, so squashing the crate presses it towards the floor and not towards its
 * centre. Without ink there is no contour, and 0.4 of the density is enough for a soft glow.
 */
const part = (
  width: number,
  height: number,
  foot: number,
  draw: (brush: Brush) => void,
  inked = true,
): Part => ({
  picture: sprite(
    {
      width,
      height,
      anchor: [width / 2, height - foot],
      density: SHARP * SIZE * (inked ? 1 : 0.4),
      finish: inked ? { contour: 2.2 } : null,
    },
    draw,
  ),
});
const each = (make: (kind: Kind) => Part) => Object.fromEntries(KIND_NAMES.map((kind) => [kind, make(kind)]));
const shadow = sprite({ width: 340, height: 60, density: 0.75, finish: null }, (brush) =>
  brush.soft(oval(12, 0, 140, 18), "#2a0f4a", 0.55, 7),
);

/**
 * Sets all three slots at once. The kinds share one skeleton, so a pose that left one out could
 * keep the lid or light of another kind. By default the light is fully transparent.
 */
const of = (kind: Kind, light = 0) => ({
  body: { show: kind },
  lid: { show: kind },
  light: { show: kind, alpha: light },
});

const waiting = (kind: Kind): Animation => ({
  length: 1.6,
  loop: true,
  poses: [
    [0, { slots: of(kind) }],
    [0.8, { slots: of(kind, 0.2), bones: { crate: { scaleX: 1.02, scaleY: 0.98 }, lid: { y: -4 } } }],
  ],
});

/** Pressed down, with light in the gap. The rattling ends in this pose, and the opening begins with it. */
const ready = (kind: Kind): Pose => ({
  slots: of(kind, 0.8),
  bones: { crate: { scaleX: 1.12, scaleY: 0.82 } },
});

/** The crate jumps and rattles, and light comes through the gap. */
const rattling = (kind: Kind): Animation => ({
  poses: [
    ...along(12, (t, i): PoseKey => {
      // Odd steps are in the air and even ones on the ground, and t makes each jump wilder than
      // the last. The lid hangs on the crate, so its own movement is added: at t = 1 the crate is
      // 14 up and the lid about 26 more, tilted the other way. The jumps end at 0.8, which leaves
      // 0.12 seconds to press down into the final pose.
      const up = i % 2;
      return [
        t * 0.8,
        {
          slots: of(kind, t * 0.8),
          bones: {
            crate: { y: -14 * t * up, rotate: (up ? 3 : -3) * t, scaleY: 1 + 0.05 * up },
            lid: { y: -26 * t * up, rotate: (up ? -5 : 5) * t },
          },
        },
      ];
    }),
    [0.92, ready(kind), "in"],
  ],
  events: [
    [0, playSound("audio/gui/incrementing")],
    [0.1, playSound("audio/flight/shot/gather")],
  ],
});

/** The lid flies off. An event tells the game when the burst begins. */
const opening = (kind: Kind): Animation => ({
  poses: [
    [0, ready(kind)],
    [
      0.16,
      {
        slots: of(kind, 1),
        bones: {
          crate: { scaleX: 0.94, scaleY: 1.12 },
          lid: { x: -20, y: -190, rotate: -24 },
          light: { scale: 1.5 },
        },
      },
      "out",
    ],
    [
      0.6,
      { slots: of(kind, 1), bones: { lid: { x: -60, y: -620, rotate: -80 }, light: { scale: 1.8 } } },
      "out",
    ],
  ],
  events: [
    [0, playSound("audio/flight/shot/bigRocket")],
    [0.1, playSound("audio/gui/rankUp")],
    [0.16, signal(1)],
  ],
});

/**
 * The order in each row matters: waiting, rattling, opening. The names follow no single pattern
 * (idleCom but openCommon, openlegendary with a small l), so they are written out instead of being
 * built from the kind.
 */
const NAMES = {
  common: ["idleCom", "aboutToOpenCom", "openCommon"],
  rare: ["idleRare", "aboutToOpenRare", "openRare"],
  legendary: ["idleLegendary", "aboutToOpenLegendary", "openlegendary"],
} as const;

/**
 * Lid, light and effect hang on the crate and share its jumps and squashing. The shadow hangs on
 * the ground and stays put. The bounding box is on the root, so the crate's scale doesn't change
 * it.
 */
export const crates = skeleton("Images/GUI/lootCrates", {
  bones: {
    screen: onScreen(0.5),
    ground: { on: "screen", y: 150, scaleX: SIZE, scaleY: SIZE },
    crate: { on: "ground" },
    light: { on: "crate", y: -126 },
    lid: { on: "crate", y: -138 },
    effect: { on: "crate", y: -130 },
  },
  slots: [
    { name: "shadow", bone: "ground", picture: shadow },
    // The light lies behind the box, so that the front of the box keeps its colours.
    { name: "light", parts: each((kind) => part(560, 420, 150, (brush) => crateLight(brush, kind), false)) },
    {
      name: "body",
      bone: "crate",
      parts: each((kind) => part(420, 180, 20, (brush) => crateBody(brush, kind))),
    },
    { name: "lid", parts: each((kind) => part(300, 110, 40, (brush) => crateLid(brush, kind))) },
    { name: "boundingbox", bone: "root", box: [-400, -300, 400, 300] },
  ],
  animations: Object.fromEntries(
    KIND_NAMES.flatMap((kind) => {
      const [idle, about, open] = NAMES[kind];
      return [
        [idle, waiting(kind)],
        [about, rattling(kind)],
        [open, opening(kind)],
      ];
    }),
  ),
  needs: { animations: Object.values(NAMES).flat(), bones: ["effect"], boxes: ["boundingbox"] },
});
