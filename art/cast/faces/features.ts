/*
 * Supplies the parts from which the animal faces are built: places on a round head, a fluffy
 * outline, eyes, brows, cheeks and muzzles. `faceBall` turns angles into a `Place`, and the
 * painting functions draw around that place, many of them narrowing with its `wide`. `eye` and
 * `muzzle` combine the racer's fixed look with the mood of the moment. Within each part, later
 * strokes cover earlier ones, so the order of the calls matters.
 */
import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "../../paint/Brush.ts";
import { contour, darker } from "../../paint/colour.ts";
import { along, clamp, lerp, type Point, rad, SIDES, TURN } from "../../paint/maths.ts";
import { curve, oval, path, polygon, union } from "../../paint/shapes.ts";
import type { Eye, Mouth } from "./Mood.ts";

/** Width of the inner contours of a face that is about 230 units wide. */
export const FACE_LINE = 3.1;

/** A place on a face, and how wide things look there, from 0 to 1. */
export interface Place {
  readonly x: number;
  readonly y: number;
  readonly wide: number;
}

/** Returns a place on a round head from its longitude (to the viewer's right) and latitude, both in degrees. */
export type OnFace = (longitude: number, latitude: number, far?: number) => Place;

/**
 * Yaw and pitch are simply added to the angles before projection. `up` is negated because y grows
 * downwards on the canvas. The factor 1.06 keeps things at full width up to about 19 degrees from
 * the middle, and the lower limit of 0.25 keeps widths positive even beyond the edge of the head.
 * A `far` above 1 lifts a place off the ball, as for a muzzle.
 */
export const faceBall =
  (radiusX: number, radiusY: number, yaw: number, pitch: number): OnFace =>
  (longitude, latitude, far = 1) => {
    const [across, up] = [rad(longitude + yaw), rad(latitude + pitch)];
    return {
      x: Math.sin(across) * Math.cos(up) * radiusX * far,
      y: -Math.sin(up) * radiusY * far,
      wide: clamp(Math.cos(across) * 1.06, 0.25, 1),
    };
  };

/** A round head with tufts on its cheeks, which stick out by `out`. */
export function fluffyHead(half: number, out: number): Path2D {
  // A third value of 1 marks a sharp corner, here the tip of the tuft and the notch under it.
  const right: Point[] = [
    [56, -92],
    [96, -56],
    [half, -4],
    [half + 2, 30],
    [half + out, 54, 1],
    [half - 2, 58],
    [half - 2, 80, 1],
    [86, 80],
    [52, 98],
  ];
  // Mirrored and reversed, so that the outline runs down the right side and back up the left.
  // Without `reverse` it would jump from the chin to the top and cross itself.
  const left = right.map(([x, y, corner]): Point => (corner ? [-x, y, 1] : [-x, y])).reverse();
  return curve([[0, -100], ...right, [0, 106], ...left]);
}

/** The line of the gradient for all furry heads, so that they are lit in the same way. */
export const headSlope = [-50, -100, 40, 104] as const;

interface EyeLook {
  readonly width?: number;
  readonly height?: number;
  readonly iris: string;
  readonly glow: string;
  /** Colour of the lids. */
  readonly skin: string;
  readonly rim?: string;
  /** The colour of a closed eye, if the colour of the rim doesn't stand out there. */
  readonly shut?: string;
  readonly lashes?: boolean;
}

/** One eye. `side` is -1 for the left one in the picture. */
export function eye(brush: Brush, place: Place, side: number, look: EyeLook, mood: Eye): void {
  const { width = 25, height = 31, iris, glow, skin, rim = "#3a1a2c", shut = rim, lashes = false } = look;
  // An empty mood gives an open eye that looks straight ahead, with a half smile.
  const { open = 1, smile = 0.5, slant = 0, look: towards = [0, 0], closed, wet = 0 } = mood;
  const { x, y } = place;
  const [rx, ry] = [width * place.wide, height];
  // A closed eye is only a line. `open`, `smile`, `slant`, `look` and `wet` have no effect on it.
  if (closed) {
    // `ends` places the corners and `bow` the control point, as a share of the height. The curve
    // gets half-way to that point: laughing with a height of 31 puts the corners 8 below the
    // middle and the crest about 14 above it. The pressed eye uses neither value; its wedge points
    // towards the nose.
    const [ends, bow] = closed === "laughing" ? [8, -1.15] : [-2, 0.8];
    const lid =
      closed === "pressed"
        ? path(
            `M${x + side * rx} ${y - ry * 0.5}L${x - side * rx * 0.8} ${y + 2}L${x + side * rx} ${y + ry * 0.6}`,
          )
        : path(`M${x - rx * 1.05} ${y + ends}Q${x} ${y + ry * bow} ${x + rx * 1.05} ${y + ends}`);
    brush.line(lid, shut, 8.5);
    if (lashes)
      brush.line(
        path(
          `M${x + side * rx * 1.02} ${y + 4}l${side * 11} 3M${x + side * rx * 0.8} ${y - 6}l${side * 12} -5`,
        ),
        rim,
        5,
      );
    return;
  }
  const [ix, iy] = [x + towards[0] * rx, y + towards[1] * ry + 2];
  // Fully open, the lid's edge lies above the eyeball. At 0 it stops a little below the middle and
  // leaves a strip of the eye visible, so a shut eye needs `closed`.
  const top = lerp(y + ry * 0.2, y - ry * 1.15, open);
  // `side` mirrors the slant. Above 0, the end of the lid near the nose sinks and the outer end
  // rises, on both eyes.
  const lean = slant * side * 12.6;
  const upper = curve([
    [x - rx * 1.7, top - 60, 1],
    [x + rx * 1.7, top - 60, 1],
    [x + rx * 1.7, top - lean, 1],
    [x, top + (slant ? 2 : -1)],
    [x - rx * 1.7, top + lean, 1],
  ]);
  // A stronger smile raises the cheek. In the middle, the lower lid lies 1.1 heights below the
  // centre without a smile, which cuts nothing off, and 0.62 below it with a full one.
  brush.form(overLid(x, y, rx, ry, y + ry * lerp(2.1, 1.62, smile)), {
    fill: "#ffffff",
    depth: 8,
    line: 2.8,
    lineColour: rim,
    shade: 0.35,
    marks: () => {
      brush.soft(oval(ix, iy, rx * 0.8, ry * 0.8), iris, 1, 0.4);
      brush.soft(oval(ix, iy + ry * 0.26, rx * 0.62, ry * 0.48), glow, 0.9, 4);
      pupil(brush, ix, iy, rx, ry);
      // The extra lights and the pool at the lower edge grow with `wet`. They come before the
      // upper lid, which can therefore cover them.
      if (wet) {
        brush.soft(oval(ix - rx * 0.2, iy - ry * 0.3, rx * 0.4 * wet, ry * 0.36 * wet), "#ffffff", 1, 0.3);
        brush.soft(oval(ix + rx * 0.26, iy + ry * 0.36, rx * 0.24 * wet, ry * 0.2 * wet), "#ffffff", 1, 0.3);
        brush.soft(oval(x, y + ry * 1.05, rx, ry * 0.4 * wet), "#b9ecff", 0.95, 1.2);
      }
      // A wide open lid without slant lies outside the eye, so it isn't painted. With a slant it
      // is needed even at full opening, because its lowered end reaches into the eye.
      if (open > 0.98 && !slant) return;
      brush.soft(upper, darker(skin, 0.1), 1, 0.3);
      brush.line(upper, rim, 5);
    },
  });
  if (lashes)
    brush.line(
      path(
        `M${x + side * rx * 0.78} ${y - ry * 0.72}l${side * 13} -9M${x + side * rx * 0.98} ${y - ry * 0.34}l${side * 14} -4`,
      ),
      rim,
      5,
    );
}

/** The part of an eye above the lower lid. A cheek whose top is at `cheek` pushes the lid up. */
function overLid(x: number, y: number, rx: number, ry: number, cheek: number): Path2D {
  const open = along(
    64,
    (t): Point => {
      const [px, py] = [x + Math.cos(t * TURN) * rx, y + Math.sin(t * TURN) * ry];
      // The cheek is an ellipse 1.8 times as wide as the eye, shifted by 2. The root stays real
      // only while `rx` is at least 2.5; the default width of 25 gives 6.25 at its narrowest.
      const lid = cheek - ry * Math.sqrt(1 - ((px - x + 2) / (rx * 1.8)) ** 2);
      // Takes the higher of the two edges, because a smaller y is further up.
      return [px, Math.min(py, lid)];
    },
    true,
  );
  return polygon(open);
}

/** The pupil of an eye, with two lights in it. */
export function pupil(brush: Brush, x: number, y: number, rx: number, ry: number): void {
  brush.soft(oval(x, y - 2, rx * 0.52, ry * 0.56), "#1e0e20", 1, 0.4);
  brush.soft(oval(x - rx * 0.26, y - ry * 0.36, rx * 0.28, ry * 0.25), "#ffffff", 1, 0.3);
  brush.soft(oval(x + rx * 0.28, y + ry * 0.32, rx * 0.14, ry * 0.11), "#ffffff", 0.95, 0.3);
}

export function brow(
  brush: Brush,
  { x, y, wide }: Place,
  turn: number,
  colour: string,
  width = 30,
  height = 7,
): void {
  // Only the horizontal measures shrink with `wide`, so a brow near the edge of the head gets
  // shorter but not thinner.
  const shape = curve([
    [-width * wide, height * 0.5],
    [-width * 0.4 * wide, -height],
    [width * 0.6 * wide, -height * 0.7],
    [width * wide, height * 0.4],
    [0, height * 0.5],
  ]);
  brush.at(x, y, turn, 1, () => brush.form(shape, { fill: colour, depth: 3, line: 2 }));
}

export function blush(
  brush: Brush,
  at: OnFace,
  longitude: number,
  latitude: number,
  colour: string,
  radius = 20,
) {
  for (const side of SIDES) {
    const { x, y, wide } = at(side * longitude, latitude);
    brush.soft(oval(x, y, radius * wide, radius * 0.66), colour, 0.6, 6);
  }
}

interface MuzzleLook {
  readonly width: number;
  readonly height: number;
  readonly nose?: string;
  readonly noseWidth: number;
  readonly fang?: boolean;
  readonly frontTeeth?: boolean;
}

const LIPS = "#6b2a3c";
const THROAT = { fill: "#86203c", line: 2.6, shade: 0.5 } as const;
const TONGUE = "#ff7286";

/** A white muzzle with nose and mouth. */
export function muzzle(brush: Brush, { x, y }: Place, look: MuzzleLook, mouth: Mouth): void {
  const { width: w, height: h, nose = "#3a2440", noseWidth, fang = false, frontTeeth = false } = look;
  brush.moved(x, y, () => {
    // These mouths are painted before the muzzle, which then covers their upper edges. "small",
    // "smirk" and "sad" have nothing behind it and differ only in the lines drawn on top.
    if (mouth === "open" || mouth === "tongue") openMouth(brush, w, mouth === "tongue", frontTeeth);
    if (mouth === "grin") grin(brush, w);
    if (mouth === "clenched") clenched(brush, w * 0.62, h * 0.62);
    if (mouth === "oh") roundMouth(brush, h * 1.02, w * 0.3);
    const puff = union(
      oval(-w * 0.42, 0, w * 0.56, h * 0.74),
      oval(w * 0.42, 0, w * 0.56, h * 0.74),
      oval(0, -h * 0.36, w * 0.5, h * 0.56),
    );
    const white = "#ffffff";
    brush.line(puff, contour(darker(white, 0.25)), 5);
    brush.soft(puff, white);
    brush.inside(puff, () => {
      brush.edge(puff, darker(white, 0.35), 0.45, 12, 8, "multiply");
      brush.edge(puff, white, 0.8, -5, 4);
    });
    // Only "sad" pulls the corners down. All other mouths, even the open ones, share the same
    // curved lips.
    const lips =
      mouth === "sad"
        ? `M${-w * 0.4} ${h * 0.72}Q${-w * 0.2} ${h * 0.28} 0 ${h * 0.3}Q${w * 0.2} ${h * 0.28} ${w * 0.4} ${h * 0.72}`
        : `M${-w * 0.42} ${h * 0.44}Q${-w * 0.1} ${h * 0.72} 0 ${h * 0.3}Q${w * 0.1} ${h * 0.72} ${w * 0.42} ${h * 0.44}`;
    brush.line(path(`M0 ${-h * 0.3}V${h * 0.34}${lips}`), LIPS, 4.2);
    if (mouth === "smirk")
      brush.line(path(`M${w * 0.3} ${h * 0.5}Q${w * 0.75} ${h * 0.45} ${w * 0.98} ${-h * 0.3}`), LIPS, 5);
    if (fang) bareFang(brush, w, h);
    // The nose follows the lips, because the line between them starts at -0.3 of the height,
    // underneath its lower tip.
    const tip = curve([
      [-noseWidth, -h * 0.72],
      [0, -h * 1.02],
      [noseWidth, -h * 0.72],
      [noseWidth * 0.5, -h * 0.3],
      [0, -h * 0.16],
      [-noseWidth * 0.5, -h * 0.3],
    ]);
    brush.form(tip, {
      fill: nose,
      depth: 5,
      line: 2.4,
      gloss: () => {
        const shine = oval(-noseWidth * 0.3, -h * 0.76, noseWidth * 0.34, h * 0.09, -0.15);
        brush.soft(shine, white, 0.9, 0.4);
      },
    });
  });
}

/**
 * One corner of the mouth is drawn up and shows a tooth. The tooth needs the dark gap behind it, or it would look like
 * a drop.
 */
function bareFang(brush: Brush, w: number, h: number): void {
  const gap = path(
    `M${w * 0.06} ${h * 0.5}Q${w * 0.7} ${h * 0.56} ${w * 0.98} ${-h * 0.24}Q${w * 0.96} ${h * 1.06} ${w * 0.42} ${h * 1.04}Q${w * 0.16} ${h} ${w * 0.06} ${h * 0.5}Z`,
  );
  brush.soft(gap, THROAT.fill);
  brush.soft(path(`M${w * 0.36} ${h * 0.46}L${w * 0.58} ${h * 0.9}L${w * 0.72} ${h * 0.24}Z`), "#ffffff");
  brush.line(gap, LIPS, 3.6);
}

function openMouth(brush: Brush, w: number, tongueOut: boolean, frontTeeth: boolean): void {
  const depth = tongueOut ? 46 : 50;
  const bowl = (half: number, top: number, low: number) =>
    path(`M${-half} ${top}H${half}Q${half * 1.03} ${low} 0 ${low}Q${-half * 1.03} ${low} ${-half} ${top}Z`);
  // A light bowl under the dark one leaves a pale rim around the throat. With a width of 44, its
  // half width is about 30 against 25.5, and it reaches 9 further down.
  brush.form(bowl(w * 0.68, 6, depth + 9), { fill: "#fff8ee", depth: 8, line: 2.8 });
  brush.form(bowl(w * 0.58, 4, depth), {
    ...THROAT,
    depth: 8,
    marks: () => {
      brush.soft(oval(0, depth + 2, w * 0.46, depth * 0.42), TONGUE, 1, 0.8);
      if (frontTeeth) brush.soft(path("M-9 4H9V24Q5 27 .6 24V8H-.6V24Q-5 27 -9 24Z"), "#ffffff", 1, 0.3);
    },
  });
  if (!tongueOut) return;
  // The tongue hangs to the right of the middle and ends near y = 76, well below the bowl, whose
  // lowest point is then 46 + 9 = 55. It is a form of its own, painted after the bowls, so that it
  // can hang over their rim.
  const tongue = curve([
    [2, 28],
    [30, 28],
    [36, 56],
    [26, 76],
    [10, 74],
    [2, 56],
  ]);
  brush.form(tongue, {
    fill: TONGUE,
    depth: 9,
    line: 2.6,
    marks: () => brush.line(path("M17 34Q20 52 19 66"), "#e0506c", 3, 0.8, 0.6),
  });
}

/** A sheepish grin with clenched teeth. `y` is its upper edge. */
export function clenched(brush: Brush, half: number, y: number): void {
  const shape = curve([
    [-half * 1.3, y - 14, 1],
    [0, y - 2],
    [half * 1.3, y - 14, 1],
    [half * 0.95, y + 13],
    [0, y + 24],
    [-half * 0.95, y + 13],
  ]);
  brush.form(shape, {
    fill: "#fffaf0",
    depth: 6,
    line: 3.4,
    lineColour: LIPS,
    shade: 0.4,
    marks: () => {
      // The strokes run past the lower edge of the mouth, so the gaps between the teeth reach it
      // everywhere despite its curve.
      const gaps = [-0.55, 0, 0.55].map((x) => `M${x * half} ${y - 12}v46`).join("");
      brush.line(path(gaps), LIPS, 2.2, 0.4);
    },
  });
}

/** A round mouth, for yawning, howling and marvelling. */
export function roundMouth(brush: Brush, y: number, radius: number): void {
  brush.form(oval(0, y, radius, radius * 1.35), {
    ...THROAT,
    depth: 6,
    marks: () => brush.soft(oval(0, y + radius * 1.3, radius * 0.9, radius * 0.8), TONGUE, 1, 0.8),
  });
}

function grin(brush: Brush, w: number): void {
  // The right corner lies higher and further out than the left one, which makes the grin lopsided.
  const shape = curve([
    [-w * 0.74, 2],
    [0, 12],
    [w * 0.8, -4],
    [w * 0.6, 26],
    [0, 38],
    [-w * 0.5, 28],
  ]);
  brush.form(shape, {
    ...THROAT,
    depth: 8,
    marks: () => {
      // The tongue comes before the teeth, so that they lie over it where the two meet.
      brush.soft(oval(0, 40, w * 0.5, 14), TONGUE, 1, 1);
      brush.soft(path(`M${-w} -12H${w}V12Q0 27 ${-w} 14Z`), "#ffffff", 1, 0.3);
    },
  });
}
