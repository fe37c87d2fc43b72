/*
 * Paints a tag with one to three rows of rewards and animates its arrival. The tag pops up, stays
 * while the amounts are counted, and then jumps once while ten coins fly out of it. The game picks
 * the tag by its number of rows and a sign for each row, and writes the amounts at bones that hang
 * on the tag. Pictures and bones compute their rows from the same constants, which keeps signs and
 * amounts on their fields.
 */
import { money } from "../../gui/money.ts";
import { piece } from "../../gui/piece.ts";
import { downwards } from "../../paint/Brush.ts";
import { word } from "../../paint/letters.ts";
import { along, TURN } from "../../paint/maths.ts";
import { dropShadow, rimmed, textField, UI } from "../../paint/panels.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { type Bone, type BoneTracks, playSound, type Slot, skeleton } from "../../workshop.ts";
import { beetle } from "./beetleSign.ts";

/**
 * The tag is painted once for each possible number of rows, and its parts are named "1" to "3"
 * after that number, not after the index.
 */
const ROWS = [0, 1, 2] as const;
/**
 * The height of the first row. With `STEP` the rows lie at 10, 80 and 150.
 */
const FIRST = 10;
const STEP = 70;
const WIDTH = 240;

const paintTag = (rows: number) =>
  piece(WIDTH + 50, 380, (brush) => {
    const half = WIDTH / 2;
    // The lower edge. Two rows give 10 - 22 + 140 = 128, which is 18 below the last field, as that
    // one ends at 110.
    const low = FIRST - 22 + rows * STEP;
    // The upper corners are cut off in a slant and the lower ones rounded by 22. Only the lower
    // edge depends on the rows, so the hole and the word keep their places.
    const shape = path(
      `M-70 -120H70L${half} -78V${low - 22}Q${half} ${low} ${half - 22} ${low}H${22 - half}Q${-half} ${low} ${-half} ${low - 22}V-78Z`,
    );
    dropShadow(brush, shape, 0.45, 10);
    rimmed(brush, shape, 4.5, UI.cream, 2.5);
    brush.form(shape, { fill: downwards(shape, "#ffe27a", "#ff9a2f"), base: UI.gold, depth: 12, line: 0 });
    // A ring around the hole, with the dark hole painted into it afterwards.
    brush.line(oval(0, -94, 10), "#a8541e", 8);
    brush.soft(oval(0, -94, 10), "#3a2890");
    word(brush, "EARNED", 0, -48, 44, { from: "middle" });
    for (const row of ROWS.slice(0, rows))
      textField(brush, plaque(0, FIRST + row * STEP, WIDTH - 28, 60, 22));
  });

/**
 * Serves both as the sign for cash and as the picture of each flying coin.
 */
const coin = piece(64, 64, (brush) => money(brush, "cash", 0, 0, 54));
const gold = piece(64, 64, (brush) => money(brush, "gold", 0, 0, 54));
/** The sign for the coins that the player gets for beaten toys. */
const toys = piece(64, 64, (brush) => {
  // The coin is smaller and moved up to the left, so that it still shows behind the beetle.
  money(brush, "cash", -6, -4, 48);
  brush.at(12, 10, 0, 0.44, () => beetle(brush));
});

/**
 * Until this moment the tag has no size. The two sounds of its arrival start here as well.
 */
const COMES = 0.1;
/**
 * The amounts should stand by now: the tag jumps, and the coins become visible and leave. Must
 * stay above 0.45, when the tag has finished popping up.
 */
const COUNTED = 1.1;
/**
 * A coin reaches its top after 45 percent of this time, at 1.505, and is hidden again at 2, where
 * the animation ends.
 */
const FLIES = 0.9;
/**
 * The angles are spread evenly around straight up, as `t` = 0.5 gives 0. The heights repeat as
 * 150, 210 and 270, so neighbours don't fly in a line. `flight` uses the sine of the angle for the
 * way to the side.
 */
const COINS = along(10, (t, i) => ({
  name: `coin${i}`,
  angle: (t - 0.5) * TURN * 0.42,
  high: 150 + (i % 3) * 60,
}));

/** The way of a coin that jumps up out of the tag and falls past it. */
const flight = (angle: number, high: number): BoneTracks => ({
  move: [
    [0, 0, 0],
    [COUNTED, 0, 0, "step"],
    [COUNTED + FLIES * 0.45, Math.sin(angle) * 150, -high, "out"],
    [COUNTED + FLIES, Math.sin(angle) * 260, 260, "in"],
  ],
});

/** The rewards of a flight. A tag appears beside the board, and the game counts up the amounts on it. */
export const reward = skeleton("Images/GUI/LevelClearScreen/reward", {
  bones: {
    tag: { rotate: 5, scaleX: 1.15, scaleY: 1.15 },
    ...Object.fromEntries(
      ROWS.flatMap((row): [string, Bone][] => [
        [`sign${row}`, { on: "tag", x: -72, y: FIRST + row * STEP }],
        [`amount${row}`, { on: "tag", x: 28, y: FIRST + row * STEP, scaleX: 1.2, scaleY: 1.2 }],
      ]),
    ),
    ...Object.fromEntries(COINS.map(({ name }) => [name, { on: "root" }])),
  },
  slots: [
    ...COINS.map(({ name }): Slot => ({ name, picture: coin, hidden: true })),
    {
      name: "tag",
      setByCode: true,
      parts: Object.fromEntries(ROWS.map((row) => [`${row + 1}`, { picture: paintTag(row + 1) }])),
    },
    ...ROWS.map(
      (row): Slot => ({
        name: `sign${row}`,
        setByCode: true,
        show: null,
        parts: { cash: { picture: coin }, gold: { picture: gold }, toys: { picture: toys } },
      }),
    ),
  ],
  animations: {
    counting: {
      length: COUNTED + FLIES,
      bones: {
        tag: {
          scale: [
            [0, 0, 0],
            [COMES, 0, 0, "step"],
            [COMES + 0.35, 1, 1, "overshoot"],
            [COUNTED, 1, 1],
            [COUNTED + 0.1, 1.16, 1.16, "out"],
            [COUNTED + 0.4, 1, 1, "overshoot"],
          ],
        },
        ...Object.fromEntries(COINS.map(({ name, angle, high }) => [name, flight(angle, high)])),
      },
      slots: Object.fromEntries(
        COINS.map(({ name }) => [
          name,
          {
            show: [
              [0, null],
              [COUNTED, name],
              [COUNTED + FLIES, null],
            ],
          },
        ]),
      ),
      events: [
        [COMES, playSound("audio/gui/popUp")],
        [COMES, playSound("audio/gui/incrementing", { loops: 2 })],
        [COUNTED, playSound("audio/gui/itemBought")],
      ],
    },
  },
  needs: {
    animations: ["counting"],
    bones: ROWS.map((row) => `amount${row}`),
    slots: ["tag", ...ROWS.map((row) => `sign${row}`)],
  },
});
