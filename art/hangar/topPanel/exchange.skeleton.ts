// The panel that changes gold into cash. The game writes all texts.
import { CASH_FOR_GOLD } from "../../../src/newgameproject/ranks/exchangeRate.ts";
import { DRIVERS } from "../../cast/drivers.ts";
import { FACE_LINE } from "../../cast/faces/features.ts";
import { hangarBoard, well } from "../../gui/boards.ts";
import { closeKey } from "../../gui/closeKey.ts";
import { heading } from "../../gui/heading.ts";
import { KEYS, text } from "../../gui/look.ts";
import { money } from "../../gui/money.ts";
import { piece } from "../../gui/piece.ts";
import { menuKey, pressed } from "../../gui/pressable.ts";
import { onScreen } from "../../gui/screen.ts";
import { inked } from "../../paint/parts.ts";
import { path, plaque } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { type Pose, skeleton } from "../../workshop.ts";

/**
 * Moves the panel bone alone, up by 760. The guest, the keys and the text bones all hang on it and
 * go along. panel_in starts from this pose and panel_out ends with it.
 */
const gone: Pose = { bones: { panel: { y: -760 } } };

/** The button that makes the amount larger or smaller. */
const stepKey = (name: "plus" | "minus", box: string, x: number) => {
  // The name also sets the look: plus gets the colours of "go", minus those of "leave". The same
  // name is passed to pressed below, so the two must match.
  const kind = name === "plus" ? "go" : "leave";
  return menuKey({
    name,
    box,
    place: [x, -78, 76, 76],
    on: "panel",
    look: {
      kind,
      over(atX, atY, brush) {
        // The plus sign is the minus sign with this upright stroke added, 15 up and 15 down from
        // the middle.
        const upright = kind === "go" ? `M${atX} ${atY - 15}V${atY + 15}` : "";
        const bars = path(`M${atX - 15} ${atY}H${atX + 15}${upright}`);
        // The wide line goes first, and the white one on top leaves 21 - 11 = 10 of it, a rim of 5
        // on either side.
        brush.line(bars, KEYS[kind].outline, 21);
        brush.line(bars, "#ffffff", 11);
      },
    },
  });
};

/**
 * The x of plus and minus, -76 and -396, lie 160 to either side of -236, the middle of the gold
 * well. Moving that well means moving both.
 */
const keys = [
  stepKey("plus", "boundingBox1", -76),
  stepKey("minus", "boundingBox2", -396),
  closeKey("boundingBox3", 440, -214, "panel"),
  menuKey({
    name: "go",
    box: "boundingBox",
    place: [0, 222, 380, 88],
    on: "panel",
    words: "EXCHANGE",
    look: { icon: "again" },
  }),
];

/**
 * The guest's slot comes before the board, so the board covers his lower part, and in panel_idle
 * he ducks 26 behind it. The numbered bones carry no picture here; they mark places in and between
 * the wells, and needs lists them by name.
 */
export const exchange = skeleton("Images/GUI/currencyConvertor", {
  bones: {
    screen: onScreen(0.7),
    panel: { on: "screen" },
    ...Object.assign({}, ...keys.map(({ bones }) => bones)),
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
      picture: piece(260, 260, (brush) =>
        inked(
          brush,
          0,
          0,
          0.62,
          (own) => {
            // The face is drawn with the brush's current line width, so this has to come first.
            own.lineWidth = FACE_LINE;
            DRIVERS.pig.face(own, { left: { look: [0.4, 0.5] }, right: { look: [0.4, 0.5] } });
          },
          { reach: 190, look: { contour: 2.4 } },
        ),
      ),
    },
    {
      name: "board",
      bone: "panel",
      picture: piece(1000, 700, (brush) => {
        hangarBoard(brush, 0, 32, 900, 520);
        heading(brush, "EXCHANGE", 0, -214, 480);
        for (const [x, kind] of [
          [-236, "gold"],
          [236, "cash"],
        ] as const) {
          // The money sits 28 above the middle of the well, which leaves room below it for bone7
          // and bone6 at y -33.
          well(brush, plaque(x, -76, 300, 148, 28));
          money(brush, kind, x, -104, 94);
        }
        // x is 24 and not 0 because the plus key narrows the gap: it ends at -76 + 38 = -38 and
        // the cash well starts at 236 - 150 = 86, with 24 halfway between.
        sign(brush, "arrow", 24, -78, 74, { turn: Math.PI, colour: "#ffe45a", low: "#ff9a1f" });
        // The rate is painted into the board's picture, so a new CASH_FOR_GOLD shows only once the
        // picture is made again.
        text(brush, `x ${CASH_FOR_GOLD}`, 24, -134, 30);
        for (const [x, kind] of [
          [-170, "gold"],
          [170, "cash"],
        ] as const) {
          well(brush, plaque(x, 108, 290, 66, 33));
          // The small money goes to the outer end of its well, at -274 and 274, and leaves the
          // inner part to bone14 and bone13 at -90 and 90.
          money(brush, kind, x + (x < 0 ? -104 : 104), 108, 44);
        }
      }),
    },
    ...keys.flatMap(({ slots }) => slots),
  ],
  animations: {
    panel_in: {
      poses: [
        [0, gone],
        [0.4, {}, "overshoot"],
      ],
    },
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
    panel_out: {
      poses: [
        [0, {}],
        [0.3, gone, "in"],
      ],
    },
    plus_press: { bones: pressed("plus") },
    minus_press: { bones: pressed("minus") },
    exchange_press: { bones: pressed("go") },
    cross_press: { bones: pressed("close") },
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
