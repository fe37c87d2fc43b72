/*
 * Paints the buttons, tabs and switches of the menus. Most buttons hand their cap to `key` and
 * pass a callback that paints the words or sign at the coordinates it receives, so a callback must
 * use those and not the button's own x and y. Colours and outlines mostly come from `KEYS`, chosen
 * by kind. Tabs, switches and the turnable arrow don't use `key` and build their own layers from
 * back to front.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { INK, lighter } from "../paint/colour.ts";
import { textWidth } from "../paint/letters.ts";
import { along, TURN } from "../paint/maths.ts";
import { key } from "../paint/menus.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { inked, part } from "../paint/parts.ts";
import { oval, path, plaque } from "../paint/shapes.ts";
import { type SIGNS, sign } from "../paint/signs.ts";
import { bendArrow, CHEVRON } from "./bendArrow.ts";
import { KEYS, type KeyKind, text } from "./look.ts";

/**
 * Describes a button for both `labelled` and `caption`. Everything is optional, and `over` takes
 * the place of words and icon alike.
 */
export interface LabelledKey {
  readonly kind?: KeyKind;
  /**
   * The size of the letters, half the button's height if left out. The icon grows with it.
   */
  readonly size?: number;
  readonly icon?: keyof typeof SIGNS;
  /**
   * Only `labelled` reads this and passes it to `key`; `caption` ignores it.
   */
  readonly pressed?: number;
  /** Paints something other than words, around the middle of the cap. */
  readonly over?: (x: number, y: number, brush: Brush) => void;
}

/** Paints the words and the sign of a button, around the middle of its cap. */
export function caption(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  height: number,
  { kind = "go", size = height * 0.5, icon, over }: LabelledKey,
): void {
  // With `over` set, the words, icon, size and kind have no effect on the caption, so the callback
  // has to choose its own outline.
  if (over) {
    over(x, y, brush);
    return;
  }
  const { outline } = KEYS[kind];
  const signSize = icon ? size * 1.05 : 0;
  const room = icon ? size * 0.22 : 0;
  // Sign, gap and words are centred as one block. With size 40 and words 100 wide, the sign takes
  // 42 and the gap 8.8, together 150.8: the sign's middle lies at x - 54.4 and the words end at x
  // + 75.4. Without words the gap drops out and the sign stands at x.
  const whole = (words ? textWidth(words, size) : 0) + signSize + (words ? room : 0);
  if (icon) sign(brush, icon, x - whole / 2 + signSize / 2, y, signSize, { outline, ink: 20 });
  if (words) text(brush, words, x + whole / 2, y, size, { align: "right", outline });
}

/** Paints a button with a word and, if asked, a sign before it. `menuKey` makes one that sinks when it is pressed. */
export function labelled(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  width: number,
  height: number,
  look: LabelledKey = {},
): void {
  // `look` goes on to `caption` unchanged, which fills in its own default kind. Both defaults must
  // stay the same, or cap and outline no longer match.
  const { kind = "go", pressed = 0 } = look;
  key(brush, x, y, width, height, {
    colour: KEYS[kind].colour,
    lip: Math.max(6, height * 0.12),
    pressed,
    over: (atX, atY) => caption(brush, words, atX, atY, height, look),
  });
}

/** The look of every button that closes something, for a button of this height. */
export const closing = (height: number): LabelledKey => ({
  kind: "leave",
  over: (x, y, brush) => sign(brush, "cross", x, y, height * 0.65, { outline: KEYS.leave.outline }),
});

/**
 * Paints a square golden key with a page arrow, where `way` is -1 for left and 1 for right. The
 * arrow has its full height of 76 on a key of 116, and half of that on one of 58.
 */
export const wayKey = (brush: Brush, x: number, y: number, size: number, way: number) =>
  key(brush, x, y, size, size, {
    colour: UI.gold,
    radius: size * 0.27,
    lip: size * 0.09,
    over: (atX, atY) => bendArrow(brush, atX, atY, way, size / 116),
  });

/**
 * Paints an arrow sign that looks right even when it is turned by half a circle, as the garage does for its left one.
 */
export function turnableWay(brush: Brush, x: number, y: number, size: number, way: number): void {
  // The sign for the left is turned, not mirrored. That works because the disc's colours run
  // outwards and the arrow's run along its length, so neither has an upper side that would end up
  // below.
  brush.at(x, y, way < 0 ? Math.PI : 0, size / 100, () => {
    const disc = oval(0, 0, 46);
    brush.soft(oval(0, 0, 54), {
      radial: [0, 0, 44, 0, 0, 54],
      stops: ["rgba(20,8,60,.6)", "rgba(20,8,60,0)"],
    });
    rimmed(brush, disc, 5, UI.cream, 3);
    brush.soft(disc, { radial: [0, 0, 6, 0, 0, 46], stops: ["#ffe45a", "#ffc21f", "#f08a1c"] });
    brush.line(CHEVRON, "#8a1a34", 7);
    brush.soft(CHEVRON, { linear: [-24, 0, 34, 0], stops: ["#d3203a", "#ff6a4a"] });
  });
}

/**
 * Paints a circular key: sides of twice the radius, with corners rounded by the whole radius. A
 * radius of 40 gives a key of 80 with a sign of 44.
 */
export function roundKey(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  kind: KeyKind,
  icon: keyof typeof SIGNS,
): void {
  const { colour, outline } = KEYS[kind];
  key(brush, x, y, radius * 2, radius * 2, {
    colour,
    radius,
    lip: radius * 0.18,
    over: (atX, atY) => sign(brush, icon, atX, atY, radius * 1.1, { outline, ink: 18 }),
  });
}

/** Paints the cogwheel button of the settings. */
export function cogKey(brush: Brush, x: number, y: number, size: number, open = false): void {
  // An open menu shows in two ways: the key turns from violet to gold and stays partly pressed.
  const { colour, outline } = KEYS[open ? "pay" : "other"];
  key(brush, x, y, size, size, {
    colour,
    lip: size * 0.1,
    pressed: open ? 0.6 : 0,
    over: (atX, atY) => {
      const teeth = along(8, (t) => t * TURN + 0.2, true).map((angle) => {
        const tooth = path("M-7 -30H7L10 -14H-10Z");
        return { angle, tooth };
      });
      brush.at(atX, atY, 0, size / 76, () => {
        // The first pass paints the outline of all teeth and the ring, the second the white on
        // top. Outlining tooth by tooth would lay dark edges over white neighbours.
        for (const [grow, tone] of [
          [11, outline],
          [0, "#ffffff"],
        ] as const) {
          for (const { angle, tooth } of teeth)
            brush.at(0, 0, angle, 1, () => (grow ? brush.line(tooth, tone, grow) : brush.soft(tooth, tone)));
          // The white ring covers the radii 9 to 21, so it overlaps the teeth, which begin at 14,
          // and leaves a hole in the middle.
          if (grow) brush.line(oval(0, 0, 15), tone, 14 + grow);
          else brush.line(oval(0, 0, 15), tone, 12);
        }
      });
    },
  });
}

/** Paints a tab of a board. The open one joins the board. */
export function tab(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  width: number,
  height: number,
  open: boolean,
  icon?: (brush: Brush) => void,
): void {
  // Only the upper corners are round, by 20 each, so a tab needs a width of at least 40. The lower
  // ones are square to meet the board.
  const shape = path(
    `M${x - width / 2} ${y + height / 2}V${y - height / 2 + 20}Q${x - width / 2} ${y - height / 2} ${x - width / 2 + 20} ${y - height / 2}H${x + width / 2 - 20}Q${x + width / 2} ${y - height / 2} ${x + width / 2} ${y - height / 2 + 20}V${y + height / 2}Z`,
  );
  const colour = open ? "#ffb21f" : "#6a54c8";
  brush.line(shape, INK, 10);
  brush.line(shape, open ? "#fff3da" : "#c9bfee", 5.4);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.4), colour),
    base: colour,
    depth: 9,
    line: 0,
  });
  const look = { outline: open ? "#7a3a12" : "#2b1a5e" };
  // An icon sits 29 from the left edge, so the words move 19 to the right and shrink a little.
  if (icon) {
    inked(brush, x - width / 2 + 29, y, 0.4, icon, { look: { contour: 3.4 } });
    text(brush, words, x + 19, y, height * 0.46, look);
  } else text(brush, words, x, y, height * 0.5, look);
}

/**
 * Paints a switch whose knob rests on the right when it is on, and on the left when it is off.
 */
export function toggle(brush: Brush, x: number, y: number, on: boolean, width = 92): void {
  const height = width * 0.5;
  const groove = plaque(x, y, width, height, height / 2);
  rimmed(brush, groove, 2.6, "#e9e2ff", 2.4);
  brush.soft(
    groove,
    on
      ? { linear: [0, y - height / 2, 0, y + height / 2], stops: ["#1f8a3a", "#5fd64a"] }
      : { linear: [0, y - height / 2, 0, y + height / 2], stops: ["#3a3168", "#6f66a0"] },
  );
  brush.inside(groove, () => brush.edge(groove, "#0c0430", 0.5, 4, 3));
  // The knob's middle coincides with that of the groove's round end. At a width of 92 it moves 23
  // to either side, and its radius of about 21 leaves nearly 2 of the groove visible around it.
  const at = x + (on ? 1 : -1) * (width - height) * 0.5;
  part(brush, oval(at, y, height * 0.46), on ? "#ffffff" : "#cfc8ea", 6, { lineColour: INK });
  if (on)
    sign(brush, "tick", at, y, height * 0.55, {
      colour: "#4fc035",
      low: "#2fa83a",
      outline: "#ffffff",
      ink: 1,
      drop: 0,
    });
}
