/*
 * Assembles the upgrade screen from a paper backdrop, the coin plate, a note, a board, a sign and
 * one row per entry of SKILLS. `row` turns a skill and its index into bones and slots, and also
 * returns the names of its click box and cost button. The skeleton spreads these into its own
 * lists and makes a squeeze animation for each click. Rows hang on the board's bone, so they
 * travel with it when the screen enters or leaves. The steps and cost buttons hold a picture for
 * each state, and code picks one.
 */
import { step } from "../gui/bars.ts";
import { hangarBoard, wingSign } from "../gui/boards.ts";
import { closeKey } from "../gui/closeKey.ts";
import { labelled } from "../gui/keys.ts";
import { area, piece } from "../gui/piece.ts";
import { squeezed } from "../gui/pressable.ts";
import { SHARP } from "../gui/screen.ts";
import { along } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { type Bone, type Pose, type Slot, skeleton } from "../workshop.ts";
import { balancePlate } from "./balancePlate.ts";
import { blueprint, rivalsNote, SKILLS, type Skill, skillRow } from "./upgrades.ts";

/** Added to a position on the screen, these give it from the screen's middle, as bones need it. */
const [LEFT, TOP] = [-640, -360];
/**
 * Gives x 242 and y 46 from the screen's middle. Only x goes to the board's bone; y goes into the
 * drawing. On that bone, x therefore counts from the board's middle but y still from the screen's.
 */
const BOARD = { x: 882 + LEFT, y: 406 + TOP, width: 748, height: 564 } as const;
/**
 * Yields -152, -22, 108 and 238 for the four rows.
 */
const rowAt = (index: number) => 208 + TOP + index * 130;
/** Where the button and the steps of the bar lie within a row. */
const KEY = { x: 198, y: -2, width: 264, height: 68 } as const;
/**
 * A distance of 54.6 with a width of 49.6 leaves gaps of 5 between the steps.
 */
const STEP = { x: -207, y: 22, width: 49.6, height: 36, distance: 54.6 } as const;

/**
 * The canvas is larger than the 264 by 68 key, which leaves a margin of 23 at the sides and 21
 * above and below.
 */
const costKey = piece(310, 110, (brush) => labelled(brush, "", 0, 0, KEY.width, KEY.height));
const dearKey = piece(310, 110, (brush) => labelled(brush, "", 0, 0, KEY.width, KEY.height, { kind: "off" }));
const fullKey = piece(310, 110, (brush) =>
  labelled(brush, "MAX", 0, 0, KEY.width, KEY.height, { kind: "other", icon: "star" }),
);
/**
 * Subtracts BOARD.x but not BOARD.y, since the board's bone is moved in x alone: the result is
 * (362, -222).
 */
const close = closeKey("close_box", 1244 + LEFT - BOARD.x, 138 + TOP, "board");
/**
 * Takes the type of `state` from the sixth parameter of `step`, so a parameter put in before it
 * would change this type.
 */
const stepPicture = (state: Parameters<typeof step>[5], colour?: string) =>
  piece(70, 56, (brush) => step(brush, 0, 0, STEP.width, STEP.height, state, colour));
/**
 * An empty step has no skill colour, so one picture serves all rows.
 */
const blank = stepPicture("empty");

/**
 * Names are built from the skill's slot, but the cost button from its index: index 0 gives
 * `costButton1`. The order of SKILLS thus decides which button belongs to which skill, and `needs`
 * lists exactly four of them.
 */
function row(skill: Skill, index: number) {
  const { slot: name, colour } = skill;
  const click = `${name}Click`;
  const key = `costButton${index + 1}`;
  const [filled, next] = [stepPicture("full", colour), stepPicture("next", colour)];
  // A chain: board, row, key, held, cost button. The squeeze is made for the last bone, while the
  // click box hangs on the key's bone further up, so the touch area doesn't depend on the squeezed
  // one.
  const bones: Record<string, Bone> = {
    [`${name}Row`]: { on: "board", y: rowAt(index) },
    [`${name}Key`]: { on: `${name}Row`, x: KEY.x, y: KEY.y },
    [`${click}_held`]: { on: `${name}Key` },
    [key]: { on: `${click}_held` },
  };
  // The field comes first, so that the steps and the button are drawn over it.
  const slots: Slot[] = [
    { name: `${name}Field`, bone: `${name}Row`, picture: piece(740, 140, (brush) => skillRow(brush, skill)) },
    ...along(5, (_, place): Slot => {
      // Steps share the row's bone and are set apart by their pictures' offsets, from x -207 for
      // the first to 11.4 for the fifth.
      const at = { x: STEP.x + place * STEP.distance, y: STEP.y };
      return {
        name: `${name}${place + 1}`,
        bone: `${name}Row`,
        setByCode: true,
        show: "fillBlank",
        parts: {
          fill: { picture: filled, ...at },
          fillNext: { picture: next, ...at },
          fillBlank: { picture: blank, ...at },
        },
      };
    }),
    {
      name: `${name}Cost`,
      bone: key,
      setByCode: true,
      parts: { cost: { picture: costKey }, tooDear: { picture: dearKey }, max: { picture: fullKey } },
    },
    {
      name: click,
      bone: `${name}Key`,
      box: area(KEY.width, KEY.height),
    },
  ];
  return { bones, slots, click, key };
}

/**
 * Runs once, before the skeleton is made, because bones, slots, animations and `needs` must all
 * use the same names.
 */
const rows = SKILLS.map(row);
const clicks = rows.map(({ click }) => click);
/**
 * The hidden state, where `enter` starts and `exit` ends. The board and sign move away, while the
 * paper, coin plate and note, which stay in place, fade out.
 */
const away: Pose = {
  bones: { board: { x: 800 }, sign: { y: -160 } },
  slots: { paper: { alpha: 0 }, balance: { alpha: 0 }, note: { alpha: 0 } },
};

/**
 * Lies over the garage and shows what can be upgraded on the chosen vehicle, how far each upgrade is, and what its next
 * step costs.
 */
export const upgradeScreen = skeleton("Images/GUITarmacDash/upgradeScreen", {
  bones: {
    board: { x: BOARD.x },
    sign: {},
    note: { x: 257 + LEFT, y: 664 + TOP },
    ...close.bones,
    ...Object.assign({}, ...rows.map(({ bones }) => bones)),
  },
  slots: [
    {
      name: "paper",
      bone: "root",
      picture: sprite(
        { width: 1280, height: 720, density: 0.75, finish: null, untrimmed: true, palette: "paper" },
        (brush) => brush.moved(LEFT, TOP, () => blueprint(brush)),
      ),
    },
    {
      name: "balance",
      bone: "root",
      picture: sprite(
        {
          width: 220,
          height: 90,
          anchor: [110 - (1184 + LEFT), 45 - (70 + TOP)],
          density: SHARP,
          finish: null,
        },
        (brush) => brush.moved(LEFT, TOP, () => balancePlate(brush)),
      ),
    },
    {
      name: "note",
      picture: piece(460, 90, rivalsNote),
    },
    {
      name: "board",
      picture: piece(820, 740, (brush) => hangarBoard(brush, 0, BOARD.y, BOARD.width, BOARD.height)),
    },
    {
      name: "sign",
      picture: sprite(
        {
          width: 560,
          height: 170,
          anchor: [280 - (786 + LEFT), 110 - (62 + TOP)],
          density: SHARP,
          finish: null,
        },
        (brush) => wingSign(brush, "TUNE-UP", 786 + LEFT, 62 + TOP, 480, { size: 52 }),
      ),
    },
    ...rows.flatMap(({ slots }) => slots),
    ...close.slots,
  ],
  poses: { away },
  animations: {
    enter: {
      poses: [
        [0, "away"],
        [0.45, {}, "overshoot"],
      ],
    },
    idle: { length: 1, loop: true, poses: [[0, {}]] },
    exit: {
      poses: [
        [0, {}],
        [0.3, "away", "in"],
      ],
    },
    ...Object.fromEntries(rows.map(({ click, key }) => [click, { bones: squeezed(key) }])),
  },
  needs: {
    animations: ["enter", "idle", "exit", ...clicks],
    bones: ["costButton1", "costButton2", "costButton3", "costButton4"],
    boxes: ["close_box", ...clicks],
  },
});
