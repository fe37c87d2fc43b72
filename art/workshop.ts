// The functions and types that describe all art of the game. Sources in art/ import them from here; the build in
// tools/assets turns what a source exports into game files. art/README.md is the place to begin.
//
// Directions are those of the screen: x to the right, y DOWN, angles in degrees, clockwise. Lengths are units: one unit
// is one pixel of the 1280 x 720 screen if the game draws the thing at scale 1.
import type { SKRSContext2D } from "@napi-rs/canvas";

export type Context = SKRSContext2D;
export type Point = readonly [x: number, y: number];

// ---- pictures ----------------------------------------------------------------------------------------------

export interface Picture {
  /** Size of the area to paint on, in units. In a skeleton, empty borders cost nothing. */
  readonly width: number;
  readonly height: number;
  /** The point of the picture that sits on the bone, from its top left corner. Default: the middle. */
  readonly anchor?: Point;
  /** Stored pixels for each unit. Default: 1. For single images, any other value changes their size in the game. */
  readonly density?: number;
  /** Keeps the empty border. Use it if the game replaces this picture with another one of the same size. */
  readonly untrimmed?: boolean;
  /**
   * All pictures of a skeleton share 256 colours, unless they name a palette. A wide sky or soft leaves look smoother
   * with colours of their own, but each palette is one more page to load.
   */
  readonly palette?: string;
  /** Paints the picture. The origin is at the anchor. */
  paint(context: Context): void;
}

// ---- skeletons ---------------------------------------------------------------------------------------------

export interface Bone {
  /** The bone that carries this one. Default: "root", which always exists. */
  readonly on?: string;
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly shearX?: number;
  readonly shearY?: number;
  /** Shows only in the preview. */
  readonly length?: number;
}

type Blend = "normal" | "additive" | "multiply" | "screen";

/** "#rgb", "#rrggbb" or "#rrggbbaa"; multiplied with the picture. */
export type Colour = `#${string}`;

/** A picture on a bone. `x`, `y` and the rest move it away from the bone. */
export interface PicturePart {
  readonly picture: Picture;
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly colour?: Colour;
}

/** An area that can be touched or hit: [left, top, right, bottom] or at least three corners, counted from the bone. */
interface BoxPart {
  readonly box: readonly [number, number, number, number] | readonly Point[];
}

/** A picture that can bend: see `grid`. */
interface MeshPart {
  readonly mesh: Mesh;
  readonly colour?: Colour;
}

export interface Mesh {
  readonly picture: Picture;
  /** Points in the picture, counted from its anchor. The corners of the outline come first, in order. */
  readonly points: readonly Point[];
  /** How many of the points form the outline. */
  readonly outline: number;
  readonly triangles: readonly (readonly [number, number, number])[];
  /** Returns which bones pull a point, with shares that add up to 1. Without it, the slot's bone moves all points. */
  readonly pull?: (x: number, y: number) => Readonly<Record<string, number>>;
}

/** Shows the slots after this one, up to and including `until`, only inside the given corners. */
interface ClipPart {
  readonly clip: readonly Point[];
  readonly until: string;
}

export type Part = PicturePart | BoxPart | MeshPart | ClipPart;

interface SlotBase {
  readonly name: string;
  /** Default: the bone with the slot's name. */
  readonly bone?: string;
  readonly colour?: Colour;
  readonly blend?: Blend;
  /** True if the game's code switches or tints this slot. No animation may do so then. */
  readonly setByCode?: boolean;
}

/** A slot with one part of the same name. Every box that the game asks for needs such a slot. */
type SingleSlot = SlotBase & Part & { readonly hidden?: boolean };

/** A slot that shows one of several parts. */
interface ChoiceSlot extends SlotBase {
  readonly parts: Readonly<Record<string, Part>>;
  /** What the slot shows in the setup pose. Default: the first part; null shows none. */
  readonly show?: string | null;
}

export type Slot = SingleSlot | ChoiceSlot;

// ---- animations --------------------------------------------------------------------------------------------

/**
 * How a key is REACHED from the one before: "in" starts gently, "out" arrives gently, "overshoot" swings past and comes
 * back, "step" jumps at the key. Four numbers are the two control points of a curve, x first.
 */
export type Ease =
  "linear" | "in" | "out" | "inOut" | "overshoot" | "step" | readonly [number, number, number, number];

/** The place of a bone, as a change from the setup pose. Scales multiply those of the setup pose. */
export interface BonePose {
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  /** Both scales at once. */
  readonly scale?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly shearX?: number;
  readonly shearY?: number;
}

export interface SlotPose {
  /** Name of the part to show, or null for none. */
  readonly show?: string | null;
  readonly colour?: Colour;
  /** 0 to 1. Given together with `colour`, it replaces the alpha of that colour. */
  readonly alpha?: number;
}

/** A pose of the whole skeleton. Bones and slots that it doesn't mention are as in the setup pose. */
export interface Pose {
  readonly bones?: Readonly<Record<string, BonePose>>;
  readonly slots?: Readonly<Record<string, SlotPose>>;
}

/** [time in seconds, pose or its name, how it is reached] */
export type PoseKey = readonly [time: number, pose: string | Pose, ease?: Ease];

/** Tracks of one bone. A track replaces what the poses say about the same property. */
export interface BoneTracks {
  readonly move?: readonly (readonly [time: number, x: number, y: number, ease?: Ease])[];
  readonly rotate?: readonly (readonly [time: number, degrees: number, ease?: Ease])[];
  readonly scale?: readonly (readonly [time: number, x: number, y: number, ease?: Ease])[];
  readonly shear?: readonly (readonly [time: number, x: number, y: number, ease?: Ease])[];
}

export interface SlotTracks {
  readonly show?: readonly (readonly [time: number, part: string | null])[];
  readonly colour?: readonly (readonly [time: number, colour: Colour, ease?: Ease])[];
  readonly alpha?: readonly (readonly [time: number, alpha: number, ease?: Ease])[];
  /** Moves each point of the shown mesh or box. The function gets the point's place and returns how far it moves. */
  readonly bend?: readonly (readonly [time: number, move: (x: number, y: number) => Point, ease?: Ease])[];
}

export interface Animation {
  /** Seconds. Default: the time of the last key. */
  readonly length?: number;
  /** The animation ends as it begins. A missing last key is added; one that is given must equal the first. */
  readonly loop?: boolean;
  /** How keys without an ease of their own are reached. Default "inOut". */
  readonly ease?: Ease;
  /**
   * Bones and slots that the animation doesn't mention stay as the one before has left them. So one click can be played
   * on both locked and open cards.
   */
  readonly overlay?: boolean;
  readonly poses?: readonly PoseKey[];
  readonly bones?: Readonly<Record<string, BoneTracks>>;
  readonly slots?: Readonly<Record<string, SlotTracks>>;
  /** What the game is told, and when: see `signal`, `playSound` and `stopSound`. */
  readonly events?: readonly (readonly [time: number, event: Event])[];
  /** Changes the drawing order: names slots from back to front. All others keep their place. */
  readonly order?: readonly (readonly [time: number, slots: readonly string[]])[];
}

export interface Event {
  readonly name: string;
  readonly int: number;
  readonly float: number;
  readonly text?: string;
}

export interface SkeletonDescription {
  readonly bones?: Readonly<Record<string, Bone>>;
  /** From back to front. If boxes overlap, the game takes the first. */
  readonly slots: readonly Slot[];
  readonly poses?: Readonly<Record<string, Pose>>;
  readonly animations?: Readonly<Record<string, Animation>>;
  /** Names that the game asks this skeleton for. The build stops if one is missing. */
  readonly needs?: {
    readonly animations?: readonly string[];
    readonly bones?: readonly string[];
    readonly slots?: readonly string[];
    readonly boxes?: readonly string[];
    readonly events?: readonly number[];
  };
}

// ---- fonts and frames --------------------------------------------------------------------------------------

export interface FontDescription {
  /** Family name, as registered by the painter. */
  readonly typeface: string;
  /** Height of the letter "B" in pixels. */
  readonly capitals: number;
  /** Default: letters, digits and the usual signs. */
  readonly characters?: string;
  /** Width of the outline that `paint` draws, in pixels. Letters move apart by it. Default: 0. */
  readonly outline?: number;
  /** Added to the distance from one letter to the next. Default: 0. */
  readonly spacing?: number;
  /** Paints one letter. The typeface is set, and the baseline begins at the origin. Default: plain white. */
  readonly paint?: (context: Context, letter: string) => void;
  /** Painted signs that replace letters and stand on the baseline: { "|": coin }. */
  readonly signs?: Readonly<Record<string, Picture>>;
}

// ---- what a source exports ---------------------------------------------------------------------------------

interface Thing<Kind extends string, Description> {
  readonly kind: Kind;
  /** Where the game looks for it. */
  readonly path: string;
  readonly description: Description;
}

export type SkeletonThing = Thing<"skeleton", SkeletonDescription>;
export type ImageThing = Thing<"image", Picture>;
export type FontThing = Thing<"font", FontDescription>;
type FramesThing = Thing<"frames", Readonly<Record<string, Picture>>>;
export type PackageThing = Thing<"package", readonly PackagePage[]>;
export type FileThing = Thing<"file", () => Uint8Array | string | Promise<Uint8Array | string>>;
export type Product = SkeletonThing | ImageThing | FontThing | FramesThing | PackageThing | FileThing;

/** One page of a package: several images in one file. */
export interface PackagePage {
  /** Path of the file, with its ending. The page loads together with the folder it is in. */
  readonly path: string;
  /** Stored pixels for each pixel that the game counts. */
  readonly density: number;
  /** The images, by the paths under which the game asks for them, without ending. */
  readonly images: Readonly<Record<string, Picture>>;
}

/** A folder that the game loads as a skeleton: skeleton("Images/GUI/coin", { ... }). */
export const skeleton = (path: string, description: SkeletonDescription): SkeletonThing => ({
  kind: "skeleton",
  path,
  description,
});

/** A single image, with its ending: image("Images/GUI/coin.png", { ... }). */
export const image = (path: string, picture: Picture): ImageThing => ({
  kind: "image",
  path,
  description: picture,
});

/** A bitmap font, without ending: font("fonts/whiteFont/fonts", { ... }). */
export const font = (path: string, description: FontDescription): FontThing => ({
  kind: "font",
  path,
  description,
});

/** A sheet of frames that play one after the other, without ending. */
export const frames = (path: string, pictures: Readonly<Record<string, Picture>>): FramesThing => ({
  kind: "frames",
  path,
  description: pictures,
});

/** Images that load and are drawn together: imagePackage("Images/levelPackage/level1/package", [ ... ]). */
export const imagePackage = (path: string, pages: readonly PackagePage[]): PackageThing => ({
  kind: "package",
  path,
  description: pages,
});

/** Any other file that code makes, such as a sound. */
export const file = (path: string, make: FileThing["description"]): FileThing => ({
  kind: "file",
  path,
  description: make,
});

/**
 * Makes the product of another source, whose path is `original`, available under a second path. It is stored and loaded
 * only once.
 */
export const copy = (path: string, original: string): FileThing => file(`${path}.copy`, () => original);

// ---- helpers -----------------------------------------------------------------------------------------------

/** A mesh of `columns` x `rows` fields over the whole picture. */
export function grid(picture: Picture, columns: number, rows: number, pull?: Mesh["pull"]): Mesh {
  const [anchorX, anchorY] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  const numbers = new Map<string, number>();
  const points: Point[] = [];
  const add = (column: number, row: number) => {
    numbers.set(`${column},${row}`, points.length);
    points.push([(column / columns) * picture.width - anchorX, (row / rows) * picture.height - anchorY]);
  };
  for (let column = 0; column < columns; column++) add(column, 0);
  for (let row = 0; row < rows; row++) add(columns, row);
  for (let column = columns; column > 0; column--) add(column, rows);
  for (let row = rows; row > 0; row--) add(0, row);
  const outline = points.length;
  for (let row = 1; row < rows; row++) for (let column = 1; column < columns; column++) add(column, row);
  const at = (column: number, row: number) => numbers.get(`${column},${row}`) ?? 0;
  const triangles: [number, number, number][] = [];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      triangles.push(
        [at(column, row), at(column + 1, row), at(column + 1, row + 1)],
        [at(column, row), at(column + 1, row + 1), at(column, row + 1)],
      );
    }
  }
  return { picture, points, outline, triangles, ...(pull && { pull }) };
}

/** Sends the game a number, so that it acts at a moment of the animation. */
export const signal = (number: number, text?: string): Event => ({
  name: `signal ${number}`,
  int: number,
  float: number,
  ...(text !== undefined && { text }),
});

/** Changes to another animation, which plays `times` times. By default, it repeats forever. */
export const playNext = (animation: string, times = -1): Event => signal(6969, `${animation}*${times}`);

/**
 * Throws off what these slots show at that moment. The parts lie around for a while. Hide the slots right afterwards.
 */
export const debris = (slots: readonly string[]): Event => ({
  ...signal(222, slots.join()),
  name: "debris",
});

interface SoundOptions {
  readonly volume?: number;
  /** How many times the sound plays. "stopOnAnimChange" and "continuePlaying" repeat it forever. */
  readonly loops?: number | "stopOnAnimChange" | "continuePlaying";
}

/** Plays a sound, named without its ending: playSound("audio/player/jump"). */
export function playSound(sound: string, { volume = 1, loops = 1 }: SoundOptions = {}): Event {
  const [count, mode] = typeof loops === "number" ? [loops, "none"] : [-1, loops];
  return { name: `play ${sound}`, int: 555, float: 0, text: `${sound}|${count}|${mode}|${volume}` };
}

export const stopSound = (sound: string): Event => ({
  name: `stop ${sound}`,
  int: 556,
  float: 0,
  text: sound,
});
