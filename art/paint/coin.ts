import { type Brush, downwards } from "./Brush.ts";
import { along, type Point, TURN } from "./maths.ts";
import { hull, oval, polygon, star } from "./shapes.ts";

/** The line of a gradient from light to shade. */
type Slope = readonly [x1: number, y1: number, x2: number, y2: number];

/** What differs from one kind of coin to another. */
interface Minting {
  /** Returns the outline of one side, squeezed to `width` and moved by `shift`. Needed only if it isn't round. */
  readonly outline?: (width: number, shift: number) => Point[];
  readonly rim: { readonly top: string; readonly foot: string; readonly base: string };
  readonly face: { readonly stops: readonly string[]; readonly base: string; readonly lineColour: string };
  /** Paints the relief of its face, as seen from the front. */
  readonly emboss: (slope: Slope) => void;
  /** How high its shine lies, in radii. */
  readonly shine?: number;
}

/** A thick coin around (0, 0). `turn` is in radians: 0 shows its face, a quarter turn its edge. */
export function mint(brush: Brush, radius: number, turn: number, look: Minting): void {
  const { outline, rim, face, emboss, shine = 0.52 } = look;
  const width = Math.max(0.12, Math.abs(Math.cos(turn)));
  const edge = Math.sin(turn) * radius * 0.26;
  const slope = [-radius, -radius, radius, radius] as const;
  const side = (shift: number) =>
    outline?.(width, shift) ??
    along(40, (t) => t * TURN, true).map(
      (angle): Point => [Math.cos(angle) * radius * width + shift, Math.sin(angle) * radius],
    );
  const whole = polygon(hull([...side(-edge), ...side(edge)]));
  brush.form(whole, { fill: downwards(whole, rim.top, rim.foot), base: rim.base, depth: 4, line: 2 });
  const front = outline ? polygon(hull(side(-edge))) : oval(-edge, 0, radius * width, radius);
  const { stops, base, lineColour } = face;
  brush.form(front, { fill: { linear: slope, stops }, base, depth: radius * 0.2, line: 0.8, lineColour });
  brush.at(-edge, 0, 0, width, () => emboss(slope), 1);
  const light = oval(
    -edge - radius * width * 0.42,
    -radius * shine,
    radius * 0.2 * width,
    radius * 0.1,
    -0.6,
  );
  brush.soft(light, "#ffffff", 0.95, 0.5);
}

/** The golden coin with a star. */
export function coin(brush: Brush, radius = 24, turn = 0.25): void {
  mint(brush, radius, turn, {
    rim: { top: "#ffb41f", foot: "#d9731a", base: "#e8861c" },
    face: { stops: ["#fff3a0", "#ffd02e", "#ffab17"], base: "#ffc928", lineColour: "#b85a16" },
    emboss(slope) {
      brush.form(oval(0, 0, radius * 0.74), {
        fill: { linear: slope, stops: ["#ffb41f", "#ffd84a"] },
        base: "#ffc32b",
        depth: radius * 0.12,
        line: 0.8,
        lineColour: "#d9801a",
        shade: 0.5,
      });
      brush.form(star(0, radius * 0.04, radius * 0.5, radius * 0.25), {
        fill: "#fff4a8",
        depth: radius * 0.12,
        line: 1,
        lineColour: "#d9801a",
      });
    },
  });
}
