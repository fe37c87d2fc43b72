import { LEVEL_COUNT } from "../../src/newgameproject/configuration.ts";
import { drop, enterAndLoop } from "../gui/enterAndLoop.ts";
import { onScreen, SHARP } from "../gui/screen.ts";
import { banner, column, RING } from "../paint/arch.ts";
import { INK } from "../paint/colour.ts";
import { word } from "../paint/letters.ts";
import { TURN } from "../paint/maths.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path } from "../paint/shapes.ts";
import { type Bone, type Slot, skeleton } from "../workshop.ts";
import { CARD, MIDDLE_Y } from "./levelSelect.ts";

// A series is a start arch on the coast road. Its four races hang from the banner.

const DRAWN_AT = 0.7;
/** How far the columns are from the middle, and how far below it they stand. */
const [COLUMN, FOOT] = [388, 280];
/**
 * Half the banner's width, its height, the height of its upper edge at the ends, and how far it bends up in the middle.
 */
const BANNER = { half: 416, height: 96, top: -284, bow: 32 } as const;
const RINGS = 10;
/** The columns are a little slimmer than those over a race. */
const SLIM = 0.88;

/** The height at which the ropes of the cards are tied. */
const KNOT = -214;
const ROPE = MIDDLE_Y - KNOT;
/** How far the upper edge of a card lies above its middle. */
const CARD_TOP = (CARD.height * CARD.size) / 2;

const columnPicture = sprite(
  { width: 130, height: RINGS * RING + 40, anchor: [60, RINGS * RING + 14], density: SHARP, finish: null },
  (brush) => {
    brush.soft(oval(14, 0, 46, 10), "#2b1458", 0.5, 4);
    column(brush, RINGS);
  },
);

const bannerPicture = sprite(
  { width: 870, height: 170, anchor: [435, 50], density: SHARP, finish: null },
  (brush) => banner(brush, BANNER),
);

const rope = sprite(
  { width: 16, height: ROPE - CARD_TOP + 50, anchor: [8, 4], density: SHARP, finish: null },
  (brush) => {
    const line = path(`M0 0V${ROPE - CARD_TOP + 40}`);
    brush.line(line, INK, 9);
    brush.line(line, "#e8d9b8", 4.6);
  },
);

const disc = sprite({ width: 90, height: 90, density: SHARP, finish: null }, (brush) => {
  brush.form(oval(0, 0, 35), { fill: UI.red, depth: 8, line: 3 });
  brush.form(oval(0, 0, 27.5), { fill: UI.white, depth: 6, line: 1.6 });
});

const numberPicture = (number: number) =>
  sprite({ width: 56, height: 44, density: SHARP, finish: null }, (brush) => {
    const style = { fill: ["#4a37a0", UI.night], lit: "#7a67d0" };
    const size = number < 10 ? 44 : 36;
    word(brush, `${number}`, -1, 1, size, { from: "middle", style, ink: 0, drop: 0, shadow: false });
  });

const PLACES = [1, 2, 3, 4] as const;

/** A card hangs on two ropes of the same length, so it swings but stays upright. */
const bones = (place: number): Record<string, Bone> => {
  const x = (place - 2.5) * CARD.gap;
  return {
    [`swing${place}`]: { on: "screen", x, y: KNOT },
    [`level${place}`]: { on: `swing${place}`, y: ROPE },
    [`ropeLeft${place}`]: { on: "screen", x: x - 48, y: KNOT },
    [`ropeRight${place}`]: { on: "screen", x: x + 48, y: KNOT },
  };
};

const DISC_Y = -CARD_TOP - 37;

/** The numbers count the races of all series, because all series share this figure. The game chooses the right one. */
const numbers = (place: number) =>
  Object.fromEntries(
    Array.from({ length: LEVEL_COUNT / PLACES.length }, (_, series) => {
      const number = series * PLACES.length + place;
      return [number, { picture: numberPicture(number), y: DISC_Y }];
    }),
  );

const slots = (place: number): Slot[] => [
  { name: `ropeLeft${place}`, picture: rope },
  { name: `ropeRight${place}`, picture: rope },
  { name: `disc${place}`, bone: `level${place}`, picture: disc, y: DISC_Y },
  { name: `number${place}`, bone: `level${place}`, setByCode: true, parts: numbers(place) },
];

const SWAY_SECONDS = 6;

/** The cards drop on their ropes, then sway in a light wind, each at its own time. */
function hanging(seconds: number, since: number) {
  const bones = PLACES.flatMap((place) => {
    const sway = 1.1 * Math.sin((seconds / SWAY_SECONDS + place * 0.23) * TURN);
    return [
      [`swing${place}`, { rotate: sway }],
      [`level${place}`, { rotate: -sway, y: -drop(since, place, 26) }],
      [`ropeLeft${place}`, { rotate: sway }],
      [`ropeRight${place}`, { rotate: sway }],
    ] as const;
  });
  return { bones: Object.fromEntries(bones), show: {}, alpha: {} };
}

export const seriesArch = skeleton("Images/GUI/LevelSelectWB/seriesPanel", {
  bones: {
    screen: onScreen(DRAWN_AT),
    left: { on: "screen", x: -COLUMN, y: FOOT, scaleX: SLIM, scaleY: 0.92 },
    right: { on: "screen", x: COLUMN, y: FOOT, scaleX: SLIM, scaleY: 0.92 },
    banner: { on: "screen", y: BANNER.top },
    seriesName: { y: -289 / DRAWN_AT },
    ...Object.assign({}, ...PLACES.map(bones)),
  },
  slots: [
    { name: "left", picture: columnPicture },
    { name: "right", picture: columnPicture },
    ...PLACES.flatMap(slots),
    { name: "banner", picture: bannerPicture },
  ],
  animations: enterAndLoop(SWAY_SECONDS, hanging),
  needs: {
    animations: ["enter", "idle"],
    bones: ["level1", "level2", "level3", "level4", "seriesName"],
    slots: ["number1", "number2", "number3", "number4"],
  },
});
