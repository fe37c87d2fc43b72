import type { Brush } from "../paint/Brush.ts";
import { along } from "../paint/maths.ts";
import { keyBase, keyCap } from "../paint/menus.ts";
import { buttonBase, buttonCap } from "../paint/panels.ts";
import { plaque } from "../paint/shapes.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  type Picture,
  playSound,
  type Slot,
  type SlotPose,
} from "../workshop.ts";
import { caption, type LabelledKey } from "./keys.ts";
import { KEYS } from "./look.ts";
import { area, piece } from "./piece.ts";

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
      { name: box, bone: name, box: area(width, height) },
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

/** What is only one picture can't sink: it gives way as a whole. */
export const squeezed = (bone: string): Record<string, BoneTracks> => ({
  [bone]: {
    scale: [
      [0, 1, 1],
      [0.06, 0.86, 0.86, "out"],
      [0.2, 1, 1, "overshoot"],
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
  return pressable({
    ...names,
    size: [width, height],
    bone: { on, x, y },
    base: piece(width + 40, height + 50, (brush) => buttonBase(brush, shape, colour, LIP)),
    cap: piece(width + 40, height + 50, (brush) => {
      buttonCap(brush, shape, colour);
      brush.moved(0, -LIP / 2, () => label(brush));
    }),
  });
}

/** Base and cap of the key that `labelled` paints. */
export function keyHalves(words: string, width: number, height: number, look: LabelledKey = {}) {
  const { colour } = KEYS[look.kind ?? "go"];
  const half = (draw: (brush: Brush) => void) => piece(width + 50, height + 70, draw);
  return {
    base: half((brush) => keyBase(brush, 0, 0, width, height, { colour, lip: LIP })),
    cap: half((brush) => {
      keyCap(brush, 0, 0, width, height, { colour });
      caption(brush, words, 0, 0, height, look);
    }),
  };
}

interface MenuKey extends Pick<PressableLook, "name" | "box"> {
  /** The middle and the size of its cap. */
  readonly place: readonly [x: number, y: number, width: number, height: number];
  readonly on?: string;
  readonly words?: string;
  readonly look?: LabelledKey;
}

/** A key of the hangar and the garage. */
export const menuKey = ({ place: [x, y, width, height], on = "root", words = "", look, ...names }: MenuKey) =>
  pressable({
    ...names,
    size: [width, height + LIP],
    bone: { on, x, y },
    ...keyHalves(words, width, height, look),
  });

/** While such a key isn't there yet, or no longer. Without its box, no frame lies around it either. */
export const without = (name: string, box: string): Record<string, SlotPose> =>
  Object.fromEntries([name, `${name}Cap`, box].map((slot) => [slot, { show: null }]));
