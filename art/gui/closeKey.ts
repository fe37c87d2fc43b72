import { type Animation, playSound } from "../workshop.ts";
import { closing } from "./keys.ts";
import { clicked, menuKey } from "./pressable.ts";

const SIZE = 68;

/** The button that closes a panel. Its middle is at (x, y), usually on the panel's corner. */
export const closeKey = (box: string, x: number, y: number, on = "root") =>
  menuKey({ name: "close", box, place: [x, y, SIZE, SIZE], on, look: closing(SIZE) });

/** What the panel plays when the button is pressed. */
export const closed: Animation = {
  ...clicked("close"),
  events: [[0, playSound("audio/gui/buttonBackward")]],
};
