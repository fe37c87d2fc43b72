import { clicked, pushButton } from "../menus/pressable.ts";
import { UI } from "../paint/panels.ts";
import { sign } from "../paint/signs.ts";
import { type Animation, playSound } from "../workshop.ts";

/** What a panel plays when this key is pressed. */
export const closing: Animation = {
  ...clicked("close"),
  events: [[0, playSound("audio/gui/buttonBackward")]],
};

/** The way out of a panel. It sits on the corner at this place. */
export const closeKey = (box: string, x: number, y: number, on = "root") =>
  pushButton({
    name: "close",
    box,
    place: [x, y, 78, 78],
    on,
    colour: UI.red,
    label: (brush) => sign(brush, "cross", 0, 0, 48, { outline: "#7a1230" }),
  });
