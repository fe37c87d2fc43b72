/*
 * Paints the hero's head with a crest, a long bill and goggles. Its parts have fixed coordinates,
 * so nothing here reads the mood's yaw or pitch. The mood's `goggles` chooses between two sets:
 * "on" puts the glasses over the eyes and draws the eyes inside them, and any other value gives
 * plain eyes with the goggles up on the brow. The mood's mouth picks the shape of the bill, which
 * is painted from the lower half to the upper.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter, mix } from "../../paint/colour.ts";
import { rad } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { eye, pupil } from "./features.ts";
import type { Eye, Mood } from "./Mood.ts";

const [BUFF, DARK, CREAM, TEAL, GOLD] = ["#f9c581", "#6b3626", "#fff0cc", "#12bdb4", "#ffb21f"];
const BRASS = ["#ffd25a", GOLD, "#f08a1c"] as const;

const HEAD = curve([
  [0, -104],
  [58, -92],
  [98, -52],
  [112, 2],
  [110, 38],
  [118, 56, 1],
  [100, 62],
  [100, 78, 1],
  [78, 82],
  [42, 101],
  [0, 107],
  [-44, 102],
  [-80, 84],
  [-106, 82, 1],
  [-105, 65],
  [-126, 60, 1],
  [-114, 38],
  [-114, 2],
  [-100, -52],
  [-60, -92],
]);

/** Three feathers on the crown, painted around their root. */
function crest(brush: Brush): void {
  // The turns are in degrees, hence `rad`. The last feather is the largest, 1.35 times 1.9 or
  // about 2.57, and lies over the others.
  for (const [turn, size] of [
    [-46, 1],
    [40, 0.92],
    [-4, 1.35],
  ] as const)
    brush.at(0, 0, rad(turn), size * 1.9, () =>
      brush.form(path("M-8 6C-11 -10 -7 -23 6 -28C4 -17 9 -8 8 6Z"), { fill: DARK, depth: 7, line: 1.7 }),
    );
}

const EYES = { iris: "#7a3a1c", glow: "#e08a35", skin: mix(BUFF, CREAM, 0.5) } as const;
const CALM = { look: [0.15, 0.03], smile: 0.62 } as const;

/** The hero, who looks to the right. */
export const WIMBREL: Face = {
  ears: () => [{ x: 6, y: -92, paint: crest }],
  skin,
  eyes(brush, mood) {
    if (mood.goggles === "on") return gogglesOn(brush, mood);
    // A missing eye is replaced by CALM as a whole, while an eye that is given gets none of CALM's
    // fields.
    const { left = CALM, right = CALM } = mood;
    eye(brush, { x: 78, y: -2, wide: 1 }, 1, { ...EYES, width: 18, height: 27 }, right);
    eye(brush, { x: -16, y: 0, wide: 1 }, -1, { ...EYES, width: 26, height: 31 }, left);
  },
  mouth: bill,
  // This is the opposite of the test in `eyes`, so the goggles appear once, either here or there.
  // Keep the two in step.
  hat: (brush, { goggles }) => goggles !== "on" && gogglesUp(brush),
};

export const wimbrelFace = (brush: Brush, mood?: Mood) => paintFace(brush, WIMBREL, mood);

function gogglesUp(brush: Brush): void {
  strap(brush, -64);
  for (const [x, y, rx, ry, turn] of [
    [70, -76, 27, 28, 0.16],
    [-18, -78, 36, 31, -0.05],
  ] as const)
    brush.at(x, y, turn, 1, () => pushedUp(brush, rx, ry));
  brush.form(oval(29, -77, 10, 8), { fill: GOLD, depth: 5 });
}

/**
 * An eye the mood lacks arrives as undefined, and `glass` then uses its own defaults, not CALM.
 */
function gogglesOn(brush: Brush, { left, right }: Mood): void {
  strap(brush, 4);
  glass(brush, 76, -6, 33, 42, 0.12, 1, right);
  glass(brush, -20, -4, 46, 46, -0.04, -1, left);
  brush.form(oval(31, -5, 9, 8), { fill: GOLD, depth: 5 });
}

function skin(brush: Brush): void {
  brush.form(HEAD, {
    fill: { linear: [-50, -100, 40, 104], stops: ["#ffd89a", BUFF, "#efb06c"] },
    base: BUFF,
    dark: "#dd8a50",
    depth: 40,
    marks: () => {
      const cap = curve([
        [-120, -18],
        [-70, -34],
        [-20, -30],
        [22, -22],
        [60, -30],
        [120, -22],
        [110, -130],
        [-110, -130],
      ]);
      const stripe = curve([
        [14, -112],
        [36, -112],
        [44, -60],
        [40, -14],
        [26, -6],
        [14, -14],
        [12, -60],
      ]);
      const cheeks = curve([
        [24, -10],
        [72, 4],
        [96, 40],
        [60, 92],
        [-30, 98],
        [-66, 60],
        [-50, 8],
        [-10, -8],
      ]);
      // The cream stripe has to follow the dark cap, which it divides from -112 down to -6.
      brush.soft(cap, DARK, 1, 1);
      brush.soft(stripe, CREAM, 1, 0.8);
      brush.soft(cheeks, CREAM, 0.9, 8);
      for (const [x, y, radius] of [
        [-56, 46, 19],
        [92, 44, 12],
      ] as const)
        brush.soft(oval(x, y, radius, radius * 0.68), "#ff7f6a", 0.6, 6);
    },
  });
}

function strap(brush: Brush, y: number): void {
  // `y` is the lower edge at the middle. The upper edge there is 22 higher, and both bend down
  // towards the ends.
  const shape = path(
    `M-110 ${y + 20}Q-60 ${y + 2} 0 ${y}Q60 ${y} 108 ${y + 16}L106 ${y - 4}Q60 ${y - 22} 0 ${y - 22}Q-62 ${y - 20} -108 ${y - 2}Z`,
  );
  const light = path(`M-108 ${y + 10}Q-50 ${y - 10} 10 ${y - 10}Q60 ${y - 10} 106 ${y + 6}`);
  brush.form(shape, {
    fill: TEAL,
    depth: 9,
    gloss: () => brush.line(light, lighter(TEAL, 0.6), 2.6, 0.8),
  });
}

/** Goggles that are pushed up onto the brow. The sky is reflected in them. */
function pushedUp(brush: Brush, rx: number, ry: number): void {
  brush.form(oval(0, 0, rx, ry), {
    fill: { linear: [-20, -30, 20, 30], stops: BRASS },
    base: GOLD,
    depth: 11,
  });
  brush.form(oval(1, 1, rx * 0.72, ry * 0.7), {
    fill: { linear: [-14, -22, 14, 22], stops: ["#e8fdff", "#5fd6f5", "#1d78d0"] },
    base: "#5fd0f0",
    depth: 7,
    line: 2.2,
    marks: () =>
      brush.soft(
        path(
          `M${-rx * 0.6} ${ry * 0.3}L${rx * 0.1} ${-ry * 0.8}L${rx * 0.42} ${-ry * 0.7}L${-rx * 0.34} ${ry * 0.56}Z`,
        ),
        "#ffffff",
        0.75,
        0.6,
      ),
  });
}

/**
 * One side of goggles that are worn over the eyes. The eye looks out of the glass, and its lid slants as if for a race.
 */
function glass(
  brush: Brush,
  x: number,
  y: number,
  rx: number,
  ry: number,
  turn: number,
  side: number,
  { slant = 0.3, look = [0, 0], closed }: Eye = {},
): void {
  brush.at(x, y, turn, 1, () => {
    brush.form(oval(0, 0, rx, ry), {
      fill: { linear: [-30, -40, 30, 40], stops: BRASS },
      base: GOLD,
      depth: 11,
    });
    const pane = oval(1, 1, rx * 0.74, ry * 0.74);
    brush.form(pane, {
      fill: closed ? mix(BUFF, CREAM, 0.4) : downwards(pane, "#ffffff", "#f2fcff", "#bfeaf8"),
      base: "#e4f8ff",
      depth: 7,
      line: 2.4,
      lineColour: "#7a3f1a",
      shade: 0.6,
      marks: () => {
        // A shut eye is one line on a pane filled with the colour of the face, and the early
        // return leaves out iris, pupil and lid. With ry = 46 a laughing eye arches up to y =
        // -7.5, and any other shut eye sags to 15.5.
        if (closed) {
          const way = closed === "laughing" ? -1 : 1;
          brush.line(path(`M${-rx * 0.5} 4Q0 ${4 + way * ry * 0.5} ${rx * 0.5} 4`), "#5a2a22", 6);
          return;
        }
        // Even with a look of 0 the iris sits 0.14 of rx to the right: 6.44 for an rx of 46.
        const [ix, iy] = [rx * (0.14 + look[0]), 3 + look[1] * ry];
        // This colour and the next are those of EYES written out again, so a change there has to
        // be repeated here.
        brush.soft(oval(ix, iy, rx * 0.46, ry * 0.5), "#7a3a1c", 1, 0.4);
        brush.soft(oval(ix, iy + ry * 0.2, rx * 0.34, ry * 0.26), "#e08a35", 0.9, 3);
        pupil(brush, ix, iy + 1, rx * 0.58, ry * 0.62);
        // The sign of `side` makes both lids drop towards the bridge. For the left glass, with ry
        // = 46 and a slant of 0.3, `lean` is -4.5 and the lid's edge falls from -27.5 on the left
        // to -18.5 on the right.
        const lean = slant * side * 15;
        const top = -ry * 0.5;
        // The lid reaches past the pane at the top and both sides, so only its lower edge crosses
        // the glass. It follows iris and pupil so that it can cover them.
        const lid = path(`M${-rx * 1.2} -90H${rx * 1.2}V${top - lean}L${-rx * 1.2} ${top + lean}Z`);
        brush.soft(lid, darker(BUFF, 0.12), 1, 0.3);
        brush.line(lid, "#5a2a22", 5);
      },
      gloss: () =>
        brush.soft(
          path(
            `M${-rx * 0.8} ${ry * 0.5}L${rx * 0.2} ${-ry * 0.9}L${rx * 0.42} ${-ry * 0.9}L${-rx * 0.5} ${ry * 0.75}Z`,
          ),
          "#ffffff",
          0.4,
          0.8,
        ),
    });
  });
}

/**
 * Ordered from the root of the upper bill to its tip, and paired by position with `places` in
 * `bill`.
 */
const HORN = ["#ffbe7e", "#ff9152", "#a04a4c", "#5d3048"] as const;

interface Bill {
  readonly upper: string;
  /** The place of its dark tip. */
  readonly tip: readonly [x: number, y: number];
  readonly gloss: string;
  readonly lower: string;
  readonly corner: string;
}

const LAUGHING: Bill = {
  upper:
    "M12 34C14 12 40 4 66 12C118 26 172 66 188 128C190 140 180 143 174 133C156 98 128 72 96 62C68 53 40 56 24 50C14 46 11 42 12 34Z",
  tip: [186, 130],
  gloss: "M34 20C66 14 116 38 146 74C116 48 70 28 36 30Z",
  lower: "M26 44C44 66 84 78 112 98C126 109 131 119 128 125C122 128 112 122 100 116C70 104 34 98 20 66Z",
  corner: "M22 48Q8 50 2 38",
};
/**
 * The upper half, tip and gloss are those of LAUGHING, so an edit to them changes both poses. Only
 * the lower half and the corner differ.
 */
const SHUT: Bill = {
  ...LAUGHING,
  lower: "M22 44C50 52 92 58 124 76C146 89 162 106 170 122C158 124 136 108 116 97C84 80 42 78 20 62Z",
  corner: "M24 53Q8 54 0 38",
};
/** A sad bill hangs down, and so do the corners of its mouth. */
const DROOPING: Bill = {
  upper:
    "M12 36C14 16 40 8 64 18C112 38 152 84 158 150C158 162 148 164 143 154C130 116 108 86 82 70C60 58 36 58 24 53C14 49 11 44 12 36Z",
  tip: [156, 150],
  gloss: "M34 25C64 20 108 48 132 86C106 58 70 36 36 35Z",
  lower: "M22 46C50 52 84 62 108 84C124 98 134 116 138 132C128 130 112 116 98 104C74 84 44 74 20 64Z",
  corner: "M24 52Q10 54 4 66",
};

/** The long bent bill. It laughs if no mood says otherwise. */
function bill(brush: Brush, { mouth = "open" }: Mood): void {
  // "oh" opens the bill just as "open" does, and any mouth besides these and "sad" gives the shut
  // pose.
  const isOpen = mouth === "open" || mouth === "oh";
  const { upper, tip, gloss, lower, corner } = isOpen ? LAUGHING : mouth === "sad" ? DROOPING : SHUT;
  brush.form(path(lower), {
    fill: { linear: [20, 40, 130, 120], stops: ["#ff9f62", "#f0764a", "#8a4048"] },
    base: "#f58f55",
    depth: 12,
  });
  // The inside of the mouth belongs between the halves: over the lower one and under the upper
  // one, which is painted next.
  if (isOpen)
    brush.form(path("M22 40C50 46 84 50 112 66C104 78 100 84 96 88C74 78 44 72 28 56Z"), {
      fill: "#8a1f3e",
      depth: 8,
      line: 2.4,
      marks: () => brush.soft(oval(64, 76, 30, 13, 0.35), "#ff6f80", 1, 1),
    });
  const places = [0, 0.4, 0.78, 1] as const;
  // The gradient runs to the tip of the chosen pose, so the dark end stays at the point: from (14,
  // 10) to (186, 130) when laughing. The fallback of 1 would serve an index past the end of
  // `places`, which the four colours do not reach.
  brush.form(path(upper), {
    fill: { linear: [14, 10, ...tip], stops: HORN.map((colour, i) => [places[i] ?? 1, colour]) },
    base: "#f58f55",
    depth: 16,
    gloss: () => {
      brush.soft(path(gloss), "#fff0d0", 0.75, 1.6);
      brush.soft(oval(52, mouth === "sad" ? 33 : 27, 7, 2.6, 0.3), "#8a3a30", 0.9, 0.5);
    },
  });
  brush.line(path(corner), "#6b2a2a", 4.2);
}
