// The panel where the player chooses at which side of a touch screen the buttons of a flight lie.

import { doneSeal } from "../../gui/badges.ts";
import { hangarBoard } from "../../gui/boards.ts";
import { closed, closeKey } from "../../gui/closeKey.ts";
import { heading } from "../../gui/heading.ts";
import { piece } from "../../gui/piece.ts";
import { clicked, pressable } from "../../gui/pressable.ts";
import { plaque } from "../../paint/shapes.ts";
import { type Slot, skeleton } from "../../workshop.ts";
import { PHONE, phone } from "./phone.ts";

/**
 * Builds one of the two phones to press. Number 1 becomes side -1, with the gadgets at the left
 * edge, and number 2 becomes side 1. The name also makes the bone that the tick and the press
 * animation refer to, and the box must agree with the list under needs. Both pieces are 60 larger
 * than the screen, which leaves room for the rim and for the shadow 14 below it.
 */
const choice = (number: 1 | 2, x: number) =>
  pressable({
    name: `layout${number}`,
    box: `button${number}Bound`,
    size: [PHONE.width + 18, PHONE.height + 18],
    bone: { on: "panel", x, y: 24 },
    base: piece(PHONE.width + 60, PHONE.height + 60, (brush) =>
      brush.soft(plaque(0, 14, PHONE.width + 18, PHONE.height + 18, 26), "#1b0b45", 0.6, 6),
    ),
    cap: piece(PHONE.width + 60, PHONE.height + 60, (brush) => phone(brush, number === 2 ? 1 : -1)),
  });
/**
 * The middles lie 432 apart and each rim is 398 wide, so 34 stay free between the phones.
 */
const [first, second] = [choice(1, -216), choice(2, 216)];
const close = closeKey("closeBound", 436, -176, "panel");
/**
 * Only the panel is moved, because everything else hangs from it, directly or through a phone. The
 * panel comes in from this pose and goes out to it; an empty pose means its place at rest.
 */
const gone = { bones: { panel: { y: -720 } } };

export const controlSelect = skeleton("Images/GUI/controlSelect", {
  bones: {
    panel: {},
    ...first.bones,
    ...second.bones,
    ...close.bones,
    rcINRButton1: { on: "layout1", x: 182, y: -100 },
    rcINRButton2: { on: "layout2", x: 182, y: -100 },
  },
  slots: [
    {
      name: "board",
      bone: "panel",
      picture: piece(960, 540, (brush) => {
        // The board's upper edge is at -185, so the heading at -184 sits astride it.
        hangarBoard(brush, 0, 0, 900, 370);
        heading(brush, "CONTROLS", 0, -184, 440);
      }),
    },
    ...first.slots,
    ...second.slots,
    ...close.slots,
    ...[1, 2].map(
      (number): Slot => ({
        name: `chosen${number}`,
        bone: `rcINRButton${number}`,
        setByCode: true,
        picture: piece(110, 110, (brush) => doneSeal(brush, 0, 0, 0.7)),
      }),
    ),
  ],
  animations: {
    control_in: {
      poses: [
        [0, gone],
        [0.35, {}, "overshoot"],
      ],
    },
    controlIdle: { length: 1, loop: true },
    controlbutton1Press: clicked("layout1"),
    controlbutton2Press: clicked("layout2"),
    closePress: closed,
    control_out: {
      poses: [
        [0, {}],
        [0.25, gone, "in"],
      ],
    },
  },
  needs: {
    animations: ["control_in", "controlIdle", "controlbutton1Press", "controlbutton2Press", "control_out"],
    bones: ["rcINRButton1", "rcINRButton2"],
    slots: ["chosen1", "chosen2"],
    boxes: ["button1Bound", "button2Bound", "closeBound"],
  },
});
