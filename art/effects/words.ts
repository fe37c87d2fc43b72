/*
 * Turns short texts into acts in which a word pops up, ripples and shrinks away. For each text,
 * shout() paints one picture with the background and the dark shape of the whole word, and one
 * picture for each different letter face. Both take their heights and turns from setLetters(), and
 * all actors share one function for growing and leaving, so the faces stay on their dark shapes.
 * Everything is built once, when the module loads, and ends up in `words`.
 */
import type { Brush } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { type LETTERS, letterWidth, OUTLINE, textWidth, word } from "../paint/letters.ts";
import { along, clamp, degrees, item, type Point, random, smooth, TURN } from "../paint/maths.ts";
import { ribbon, UI } from "../paint/panels.ts";
import { curve, oval, type Path2D, path, polygon } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";
import { effect, type Show } from "./effect.ts";
import { during, hump, pop } from "./moves.ts";
import type { Act, Actor } from "./stage.ts";

// Words on the screen, such as cheers. They can be read from their first frame on, and a wave runs through their
// letters twice.

type Style = keyof typeof LETTERS;

/**
 * A letter's middle, measured from the middle of the word. `turn` is in radians, while actors need
 * degrees.
 */
interface Placed {
  readonly letter: string;
  readonly x: number;
  readonly y: number;
  readonly turn: number;
}

/**
 * Places letters on a line around (0, 0). `rise` returns the height and turn of a letter from its place on the line,
 * -0.5 to 0.5.
 */
function setLetters(text: string, size: number, rise: (across: number, place: number) => Point): Placed[] {
  const whole = textWidth(text, size);
  return [...text].map((letter, place) => {
    // The text up to and including this letter gives its right edge; half the letter leads back to
    // its middle. If that text is 120 wide, the letter 40 and the whole 300, x is 120 - 20 - 150 =
    // -50.
    const x = textWidth(text.slice(0, place + 1), size) - letterWidth(letter, size) / 2 - whole / 2;
    const [y, turn] = rise(x / whole, place);
    return { letter, x, y, turn };
  });
}

/** Half the height of the letters. */
const middleOf = (size: number) => size * 0.36;

/** The dark shape of a word with its white rim. The faces of the letters lie on it. */
function silhouette(brush: Brush, text: string, size: number, letters: readonly Placed[]): void {
  word(brush, text, 0, middleOf(size), size, {
    style: { fill: [OUTLINE, OUTLINE], lit: OUTLINE },
    rim: UI.white,
    // Looks letters up by their index in the text, so `letters` must still contain the spaces.
    place: (i) => {
      const { y, turn } = item(letters, i);
      return { y, turn };
    },
  });
}

/**
 * It has no drop or shadow, because the silhouette below supplies the dark parts. Both use
 * middleOf(), which keeps their heights equal.
 */
const face = (letter: string, size: number, style: Style): Picture =>
  effect(size * 1.25, (brush) =>
    word(brush, letter, 0, middleOf(size), size, { style, ink: 0.03, drop: 0, shadow: false }),
  );

interface Shout {
  readonly text: string;
  readonly size: number;
  readonly style: Style;
  /**
   * In seconds. It should exceed 0.54, as appearing takes 0.26 and leaving 0.28.
   */
  readonly length: number;
  /**
   * Returns the height and the turn of a letter; a negative height is further up.
   */
  readonly rise: (across: number, place: number) => Point;
  /** Paints what lies behind the letters. */
  readonly back: (brush: Brush, width: number) => void;
}

/** The name of a letter's picture. The same letter in the same style is painted only once. */
const faceOf = ({ style, size }: Shout, letter: string) => `${style}${size} ${letter}`;

/**
 * Makes the pictures together with the act that wears them, because their names must match. `name`
 * stands for the back picture here and for the act in `words`.
 */
function shout(name: string, look: Shout): { wardrobe: Record<string, Picture>; act: Act } {
  const { text, size, style, length, rise } = look;
  const letters = setLetters(text, size, rise);
  // Spaces are dropped only after the letters are placed, so they keep their gap but take no
  // actor.
  const seen = letters.filter(({ letter }) => letter !== " ");
  const width = textWidth(text, size) + 40;
  /**
   * The whole word grows as it appears, and shrinks upwards as it leaves. Fading it would make its layers look muddy.
   */
  const whole = (seconds: number) => {
    const leaving = during(seconds, length - 0.28, length);
    // The hump holds the size up for a moment before the word shrinks: at a quarter of the leaving
    // time it adds 0.3 * 0.71 * 0.75, about 0.16. Alpha drops to 0 only at the very end, which
    // hides the actors in the last frame.
    return {
      size: pop(during(seconds, 0, 0.26)) * (1 - smooth(leaving) + 0.3 * hump(leaving) * (1 - leaving)),
      up: 40 * leaving ** 2,
      alpha: leaving < 1 ? 1 : 0,
    };
  };
  const actors: Actor[] = seen.map(({ letter, x, y, turn }, place) => {
    return (seconds) => {
      const { size: grown, up, alpha } = whole(seconds);
      // Each letter runs 0.03 seconds behind the one before it, which makes the wave travel. The
      // first letter peaks at 0.21 and, more weakly, at 0.63; the fifth does so 0.12 later.
      const late = seconds - 0.03 * place;
      const wave = hump(during(late, 0.1, 0.32)) + 0.6 * hump(during(late, 0.52, 0.74));
      // Positions are multiplied by the same factor as the scale, and `up` is subtracted
      // afterwards, just as for the back. Otherwise the faces would slide off their dark shapes
      // while the word grows or leaves.
      return {
        wears: faceOf(look, letter),
        x: x * grown,
        y: (y - 10 * wave) * grown - up,
        rotate: degrees(turn),
        scale: grown * (1 + 0.1 * wave),
        alpha,
      };
    };
  });
  return {
    act: {
      length,
      actors: [
        (seconds) => {
          // Comes first in the list, so it lies behind the letters.
          const { size: grown, up, alpha } = whole(seconds);
          return { wears: name, y: -up, scale: grown, alpha };
        },
        ...actors,
      ],
    },
    wardrobe: {
      [name]: effect(
        Math.max(700, width * 1.5),
        (brush) => {
          // The background must be painted before the silhouette, which lies on it in the same
          // picture.
          look.back(brush, width);
          silhouette(brush, text, size, letters);
        },
        { height: 230, density: 1.25 },
      ),
      ...Object.fromEntries(
        seen.map(({ letter }) => [faceOf(look, letter), face(letter, size, style)] as const),
      ),
    },
  };
}

// ---- cheers ------------------------------------------------------------------------------------------------

const spiky = (width: number, tips: number, reach: (i: number) => number) =>
  polygon(
    along(
      tips,
      (t, i): Point => {
        // `tips` counts outer and inner points together, so 36 gives 18 spikes. It must be even,
        // or two outer points would meet where the ring closes.
        const angle = t * TURN + 0.05;
        return [Math.cos(angle) * width * 0.57 * reach(i), Math.sin(angle) * 80 * reach(i)];
      },
      true,
    ),
  );

/**
 * Outlines around (0, 0) that stretch sideways with the word, while their heights are fixed.
 */
const BACKS = {
  bubble(width: number): Path2D {
    const at = (t: number, far: number) => {
      const angle = t * TURN;
      return `${Math.cos(angle) * width * 0.52 * far} ${Math.sin(angle) * 56 * far}`;
    };
    // Each curve joins two points on the ellipse and is pulled outwards by a control point at 1.38
    // between them, so its bulge reaches about 1.18. The last curve ends where the first began.
    const bulges = along(13, (t) => `Q${at(t + 0.5 / 13, 1.38)} ${at(t + 1 / 13, 1)}`, true);
    return path(`M${at(0, 1)}${bulges.join("")}Z`);
  },
  rays: (width: number) => spiky(width, 36, (i) => (i % 2 ? 0.82 : 1.12)),
  blast(width: number) {
    // The width is the seed, so a word gets the same spikes in every build.
    const next = random(Math.trunc(width));
    return spiky(width, 26, (i) => (i % 2 ? 0.8 : 1.05 + next() * 0.22));
  },
  swoosh: (width: number) =>
    curve([
      [-width * 0.62, 26, 1],
      [-width * 0.4, -46],
      [width * 0.3, -64],
      [width * 0.66, -38, 1],
      [width * 0.56, -2],
      [width * 0.62, 38, 1],
      [width * 0.2, 54],
      [-width * 0.3, 56],
    ]),
};

/** Paper with printed dots that get larger towards its foot. */
function paper(brush: Brush, shape: Path2D, heart: string, edge: string): void {
  const [left, top, right, bottom] = shape.getBounds();
  brush.moved(4, 8, () => brush.soft(shape, "#1a0d3d", 0.35, 7));
  // The wider ink goes below the white, so it shows as an outer edge. The fill comes after both
  // and covers what lies inside the shape.
  brush.line(shape, INK, 13);
  brush.line(shape, UI.white, 8);
  brush.soft(shape, { radial: [0, -8, 10, 0, 2, (right - left) * 0.55], stops: [heart, edge] });
  brush.inside(shape, () => {
    // Odd rows shift by 6, half the distance between dots, which staggers them. The rows fill the
    // bounding box, so they need brush.inside to end at the shape.
    for (let row = 0; top + row * 11 < bottom; row++)
      for (let x = left + (row % 2) * 6; x < right; x += 12) {
        const y = top + row * 11;
        // The radius grows with the depth, from 0 at the top through 2.1 halfway down towards 4.2
        // at the foot.
        brush.soft(oval(x, y, 4.2 * clamp((y - top) / (bottom - top))), UI.white, 0.3);
      }
  });
}

interface Cheer {
  readonly text: string;
  readonly style: Style;
  readonly back: keyof typeof BACKS;
  readonly colours: readonly [heart: string, edge: string];
}

/**
 * The position in this list becomes the number in the act's name, from popUp_0 on, so a cheer
 * inserted in the middle renames those after it.
 */
const CHEERS: readonly Cheer[] = [
  { text: "NICE!", style: "green", back: "bubble", colours: ["#fff6b0", "#ffd02e"] },
  { text: "GREAT!", style: "gold", back: "rays", colours: ["#ff8a4a", "#f5402f"] },
  { text: "WOW!", style: "pink", back: "blast", colours: ["#fff6b0", "#ffc21f"] },
  { text: "OH YEAH!", style: "red", back: "bubble", colours: ["#d8f8ff", "#5fd0ff"] },
  { text: "SUPER!", style: "ice", back: "rays", colours: ["#b46cff", "#6a36d8"] },
  { text: "AWESOME!", style: "gold", back: "swoosh", colours: ["#47c6ff", "#2b6cf5"] },
  { text: "PERFECT!", style: "violet", back: "blast", colours: ["#e6ff9a", "#86e04a"] },
];

const shouts: Record<string, Shout> = Object.fromEntries(
  CHEERS.map(({ text, style, back, colours: [heart, edge] }, i): [string, Shout] => [
    `popUp_${i}`,
    {
      text,
      style,
      size: 92,
      length: 1.1,
      // The word arches: its middle lies at -8 and its ends near 2, with neighbours moved 4 up or
      // down in turn. The ends lean by up to 0.1 radians, about 6 degrees.
      rise: (across, place) => [Math.abs(across) * 20 - 8 + (place % 2 ? 4 : -4), across * 0.2],
      back: (brush, width) => paper(brush, BACKS[back](width), heart, edge),
    },
  ]),
);

shouts.finalLap = {
  text: "FINAL LAP",
  style: "gold",
  size: 82,
  length: 1.8,
  // A parabola that is 0 at both ends and -11 in the middle; a quarter of the width from the
  // middle it gives -8.25.
  rise: (across) => [-11 * (1 - 4 * across * across), across * 0.1],
  // Ignores the width it is offered, so a longer text needs a longer ribbon here.
  back: (brush) => ribbon(brush, 0, 0, 540, 86, UI.red, { chequered: true }),
};

const parts = Object.entries(shouts).map(([name, look]) => [name, shout(name, look)] as const);

/**
 * Wardrobes may share names, such as the gold A of GREAT! and AWESOME!. The later picture replaces
 * an equal one, because the name contains style, size and letter.
 */
export const words: Show = {
  acts: Object.fromEntries(parts.map(([name, { act }]) => [name, act])),
  wardrobe: Object.assign({}, ...parts.map(([, { wardrobe }]) => wardrobe)),
};
