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

/** How far the cap of a button sinks. */
const LIP = 9;

/** A button in two pieces. The upper one sinks when it is pressed. */
interface Pressable {
  readonly bones: Readonly<Record<string, Bone>>;
  readonly slots: readonly Slot[];
}

interface PressableLook {
  readonly name: string;
  /** The name under which the game looks for the button. */
  readonly box: string;
  readonly size: readonly [width: number, height: number];
  readonly bone: Bone;
  readonly base: Picture;
  readonly cap: Picture;
}

export function pressable({ name, box, size: [width, height], bone, base, cap }: PressableLook): Pressable {
  // The game shrinks this bone while a finger holds the button.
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

/** A button that waits for a press swells `times` times in `seconds`. */
export const beating = (seconds: number, times: number, size: number): BoneTracks => ({
  scale: along(2 * times + 1, (t, i) => [t * seconds, i % 2 ? size : 1, i % 2 ? size : 1] as const),
});

/** The cap goes down at once, and springs back up. */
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

/** A button of only one picture can't sink, so it shrinks as a whole. */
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

/** What a skeleton plays when one of its buttons is pressed. */
export const clicked = (name: string, length = 0.2): Animation => ({
  length,
  bones: pressed(name),
  events: [[0, CLICK]],
});

interface PushButton extends Pick<PressableLook, "name" | "box"> {
  /** The button's middle, and its size including the lower rim. */
  readonly place: readonly [x: number, y: number, width: number, height: number];
  readonly on: string;
  readonly colour: string;
  /** Paints what stands on the cap, around (0, 0). */
  readonly label: (brush: Brush) => void;
}

/** Makes a button with a white rim. */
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

/** Paints the base and the cap of the button that `labelled` paints in one piece. */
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

/** Makes a button of the hangar or the garage. */
export const menuKey = ({ place: [x, y, width, height], on = "root", words = "", look, ...names }: MenuKey) =>
  pressable({
    ...names,
    size: [width, height + LIP],
    bone: { on, x, y },
    ...keyHalves(words, width, height, look),
  });

/** Hides a button for part of an animation. Its box goes, too, or the focus could still frame it. */
export const without = (name: string, box: string): Record<string, SlotPose> =>
  Object.fromEntries([name, `${name}Cap`, box].map((slot) => [slot, { show: null }]));
