import type { Brush } from "../paint/Brush.ts";
import { along } from "../paint/maths.ts";
import { buttonBase, buttonCap } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  type Picture,
  playSound,
  type Slot,
} from "../workshop.ts";
import { SHARP } from "./screen.ts";

/** How far the caps of keys sink. */
const LIP = 9;

/** A key in two pieces, of which the upper one sinks when it is pressed. */
interface Pressable {
  readonly bones: Readonly<Record<string, Bone>>;
  readonly slots: readonly Slot[];
}

interface PressableLook {
  readonly name: string;
  /** The name under which the game looks for it. */
  readonly box: string;
  readonly size: readonly [width: number, height: number];
  readonly bone: Bone;
  readonly base: Picture;
  readonly cap: Picture;
}

export function pressable({ name, box, size: [width, height], bone, base, cap }: PressableLook): Pressable {
  // The game shrinks this bone under a finger.
  const held = `${box}_held`;
  return {
    bones: { [name]: bone, [held]: { on: name }, [`${name}Cap`]: { on: held } },
    slots: [
      { name, bone: held, picture: base },
      { name: `${name}Cap`, picture: cap },
      { name: box, bone: name, box: [-width / 2, -height / 2, width / 2, height / 2] },
    ],
  };
}

/** A key that waits swells so many times in so many seconds. */
export const beating = (seconds: number, times: number, size: number): BoneTracks => ({
  scale: along(2 * times + 1, (t, i) => [t * seconds, i % 2 ? size : 1, i % 2 ? size : 1] as const),
});

/** Down at once, up with a spring. */
export const pressed = (name: string, lip = LIP): Record<string, BoneTracks> => ({
  [`${name}Cap`]: {
    move: [
      [0, 0, 0],
      [0.05, 0, lip, "out"],
      [0.1, 0, lip],
      [0.2, 0, 0, "overshoot"],
    ],
  },
});

export const CLICK = playSound("audio/gui/buttonForward");

/** What a skeleton plays when one of its keys is pressed. */
export const clicked = (name: string, length = 0.2): Animation => ({
  length,
  bones: pressed(name),
  events: [[0, CLICK]],
});

interface PushButton extends Pick<PressableLook, "name" | "box"> {
  /** Its middle, and its size with the lip. */
  readonly place: readonly [x: number, y: number, width: number, height: number];
  readonly on: string;
  readonly colour: string;
  /** What stands on the cap, round (0, 0). */
  readonly label: (brush: Brush) => void;
}

/** A push button with a white rim. */
export function pushButton({
  place: [x, y, width, height],
  on,
  colour,
  label,
  ...names
}: PushButton): Pressable {
  const shape = plaque(0, -LIP / 2, width, height - LIP, height * 0.36);
  const frame = { width: width + 40, height: height + 50, density: SHARP, finish: null };
  return pressable({
    ...names,
    size: [width, height],
    bone: { on, x, y },
    base: sprite(frame, (brush) => buttonBase(brush, shape, colour, LIP)),
    cap: sprite(frame, (brush) => {
      buttonCap(brush, shape, colour);
      brush.moved(0, -LIP / 2, () => label(brush));
    }),
  });
}
