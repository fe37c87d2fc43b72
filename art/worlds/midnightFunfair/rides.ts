/*
 * Draws the great wheel, the roller coaster and the carousel, and holds the colours and small
 * light shapes that other funfair modules borrow. Each ride is painted around its own origin, with
 * the ground near y 0 and negative y going up, and decoration() combines the painter with its room
 * and looks. Within a painter the order of calls is the depth: what is painted later covers what
 * came before. Looks only name what differs, and the defaults in the painter's parameters fill in
 * the rest.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { bulbs, halo, lightPool } from "../../paint/lights.ts";
import { along, item, lerp, type Point, TURN } from "../../paint/maths.ts";
import { box, curve, outline, oval, path, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";

export const NEON = ["#ff5fae", "#ffd23f", "#4fe0ff", "#9aff6a", "#b98aff"];
export const GOLD = "#ffd23f";
const IRON = "#2b1450";

/** Points on a circle. */
export const ring = (x: number, y: number, radius: number, count: number, turn = 0): Point[] =>
  along(
    count,
    (t): Point => [x + Math.cos(t * TURN + turn) * radius, y + Math.sin(t * TURN + turn) * radius],
    true,
  );

/** Points on a line between two places. With `sag`, its middle hangs down. */
export const garland = (from: Point, to: Point, count: number, sag = 0): Point[] =>
  along(count, (_, i): Point => {
    // The half step keeps the points away from both ends: with a count of 10, t runs from 0.05 to
    // 0.95. Garlands that meet at a corner therefore don't put two bulbs on the same spot.
    const t = (i + 0.5) / count;
    // The factor 4t(1 - t) is 0 at the ends and 1 in the middle, so `sag` is exactly how far the
    // middle hangs down.
    return [lerp(from[0], to[0], t), lerp(from[1], to[1], t) + sag * 4 * t * (1 - t)];
  });

/** A star of light in a metal frame. */
export function lightStar(brush: Brush, x: number, y: number, size: number): void {
  const shape = star(x, y, size, size * 0.48);
  brush.form(shape, { fill: GOLD, depth: size * 0.2 });
  brush.shine(() => {
    halo(brush, x, y, size * 2.6, GOLD, 0.7);
    brush.soft(shape, { radial: [x, y - size * 0.1, 2, x, y, size], stops: ["#ffffff", "#fff0a0", GOLD] });
  });
}

/**
 * The rim's lowest point is at -560 + 380 = -180. A cabin hangs 90 below its place on the rim, to
 * about -90, which clears the platform's top at -40. Check this sum before changing either size.
 */
const AXLE = -560;
const WHEEL = 380;
const CABINS = 12;

/**
 * The origin is the point where the cabin hangs from the rim. The wheel moves cabins into place
 * without turning them, so they all hang upright.
 */
function cabin(brush: Brush, colour: string): void {
  brush.line(path("M0 0V22"), IRON, 6);
  brush.form(outline("-42 44!, 42 44!, 36 78, 20 90, -20 90, -36 78"), { fill: colour, depth: 12 });
  const window = box(-30, 24, 60, 22, 3);
  brush.form(window, { fill: "#ffe9a0", depth: 3 });
  brush.shine(() => {
    brush.soft(window, "#fff3b0");
    halo(brush, 0, 40, 56, colour, 0.5);
  });
  brush.form(outline("-46 26!, -30 8, 0 0, 30 8, 46 26!, 0 22"), { fill: lighter(colour, 0.3), depth: 8 });
}

function wheel(brush: Brush): void {
  const [rim, hub] = ["#4fe0ff", "#ff5fae"];
  for (const side of [-1, 1]) {
    const leg = tube(`${side * 190} -20 17, ${side * 20} ${AXLE} 13`);
    brush.form(leg, { fill: downwards(leg, "#ff9ac8", "#d0509a", "#8a3a90"), base: "#d0509a", depth: 12 });
  }
  // The stripes overshoot the platform, the last one running from 230 to 270 where the board ends
  // at 250. They are passed as marks, which relies on form() keeping marks inside the shape.
  const stage = () => {
    for (let x = -250; x < 250; x += 80) brush.soft(box(x, -60, 40, 80, 0), GOLD);
  };
  brush.form(box(-250, -40, 500, 46, 10), { fill: "#7a4ad0", depth: 12, marks: stage });
  for (const [radius, colour] of [
    [WHEEL, "#8f7af0"],
    [WHEEL - 46, "#6a55c8"],
  ] as const) {
    brush.line(oval(0, AXLE, radius), IRON, 15);
    brush.line(oval(0, AXLE, radius), colour, 8);
  }
  // The small turn of 0.08 radians keeps the spokes from standing exactly upright or level.
  // Spokes, their bulbs and the cabins all use these same places, so they stay joined.
  const places = ring(0, AXLE, WHEEL, CABINS, 0.08);
  for (const [x, y] of places) {
    const spoke = path(`M0 ${AXLE}L${x} ${y}`);
    brush.line(spoke, IRON, 9);
    brush.line(spoke, "#a692ff", 4.6);
  }
  bulbs(brush, ring(0, AXLE, WHEEL, 60), { radius: 8, colours: [rim, "#ffffff", rim] });
  bulbs(brush, ring(0, AXLE, WHEEL - 46, 36), { radius: 6.4, colours: [hub] });
  places.forEach(([x, y], i) => {
    // Runs from the axle at t = 0 to the rim at t = 1. Since the axle is at x 0, x only needs
    // scaling. Bulbs between 0.18 and 0.84 stay outside the hub, whose radius is 54, and inside
    // the inner ring at 334.
    const on = (t: number): Point => [x * t, lerp(AXLE, y, t)];
    bulbs(brush, garland(on(0.18), on(0.84), 6), { radius: 5.4, colours: [i % 2 ? GOLD : rim], reach: 3 });
  });
  // Cabins have a loop of their own after all the spokes and bulbs, so that no spoke crosses a
  // cabin.
  places.forEach(([x, y], i) => {
    brush.moved(x, y, () => cabin(brush, item(NEON, i)));
  });
  // The hub comes late because it has to cover the point where the twelve spokes meet.
  brush.form(oval(0, AXLE, 54), { fill: hub, depth: 18 });
  brush.shine(() => halo(brush, 0, AXLE, 150, hub, 0.7));
  lightStar(brush, 0, AXLE, 42);
  bulbs(brush, ring(0, AXLE, 50, 14), { radius: 4.5 });
  lightPool(brush, 400, "#ff5fae", 0.5);
}

export const greatWheels = decoration("greatWheel", wheel, {
  room: [470, 1010, 470, 60],
  size: 1.6,
  detail: 1,
  side: "left",
  looks: { pink: {} },
});

/**
 * Masts, rails, lamps and cars all take their height from here, so they fit together whatever the
 * curve. The two waves add up to at most 260, so the track stays between -560 and -40 and never
 * touches the ground. At x 0 it gives about -300 - 96 - 76 = -472.
 */
const trackHeight = (x: number) => -300 - 170 * Math.sin(x * 0.0072 + 0.6) - 90 * Math.sin(x * 0.0031 + 1);

interface CoasterLook {
  readonly rail?: string;
  readonly car?: string;
}

function coaster(brush: Brush, { rail = "#ff5fae", car = "#ffb21f" }: CoasterLook): void {
  for (let x = -660; x <= 660; x += 66) {
    const mast = path(`M${x} ${trackHeight(x)}V4`);
    brush.line(mast, IRON, 11);
    brush.line(mast, "#8f7af0", 6);
    // A brace joins a mast to the next one, 66 further on. The last mast, at 660, has no
    // neighbour, so the brace from 594 is the last.
    if (x > 600) continue;
    const brace = `M${x} ${trackHeight(x) * 0.55}L${x + 66} 0M${x + 66} ${trackHeight(x + 66) * 0.55}L${x} 0`;
    brush.line(path(brace), "#6a55c8", 4, 0.8);
  }
  // The track runs 30 past the outermost masts on both sides. Its points are about 20 apart, and
  // every second one also carries a lamp.
  const track = along(70, (t): Point => {
    const x = lerp(-690, 690, t);
    return [x, trackHeight(x)];
  });
  brush.line(curve(track, false), IRON, 26);
  brush.line(curve(track, false), rail, 19);
  const edge = track.map(([x, y]): Point => [x, y - 4]);
  brush.line(curve(edge, false), lighter(rail, 0.55), 5);
  const lamps = track.filter((_, i) => i % 2 === 1);
  bulbs(brush, lamps, { colours: ["#ffffff", "#ffe98a"] });
  [-150, -84, -18, 48].forEach((x, i) => {
    // The slope is measured between points 9 to either side of the car, so that it lies along the
    // track. For the car at 48 the track climbs about 15 over these 18, which tilts it by roughly
    // 40 degrees.
    const slope = Math.atan2(trackHeight(x + 9) - trackHeight(x - 9), 18);
    const skin = item(["#ffd9b0", "#ff9a9a", "#c9f08a", "#b0d0ff"], i);
    brush.at(x, trackHeight(x) - 10, slope, 1, () => {
      brush.form(oval(0, -46, 13), { fill: skin, depth: 5 });
      // The passengers throw up their arms.
      for (const arm of [tube("-9 -32 4, -19 -60 4"), tube("9 -32 4, 19 -60 4")])
        brush.form(arm, { fill: skin, depth: 3, line: 1.3 });
      // The body is painted after the passenger, so that it hides the lower ends of the arms.
      const body = outline("-31 -34!, 31 -34!, 35 -12, 26 2, -26 2, -35 -12");
      brush.form(body, { fill: i === 3 ? "#f5402f" : car, depth: 9 });
    });
  });
}

export const coasters = decoration("rollerCoaster", coaster, {
  room: [716, 600, 716],
  size: 1.9,
  detail: 1,
  looks: { pink: {}, gold: { rail: GOLD, car: "#4a8af0" } },
});

interface CarouselLook {
  readonly cloth?: string;
  readonly stripe?: string;
}

function carousel(brush: Brush, { cloth = "#ff5fae", stripe = "#ffe27a" }: CarouselLook): void {
  brush.form(path("M-180 2V-26Q0 0 180 -26V2Q0 30 -180 2Z"), { fill: "#7a4ad0", depth: 10 });
  brush.form(oval(0, -28, 180, 22), { fill: "#ffd9a0", depth: 6 });
  const drum = box(-38, -230, 76, 204, 8);
  const mirrors = () => {
    for (const y of [-200, -150, -100]) brush.form(oval(0, y, 17, 20), { fill: "#8fe8ff", depth: 4 });
  };
  brush.form(drum, {
    fill: rightwards(drum, "#fff3dc", GOLD, "#d98a3a"),
    base: GOLD,
    depth: 14,
    marks: mirrors,
  });
  brush.shine(() => {
    halo(brush, 0, -120, 170, "#ffd98a", 0.6);
  });
  // The middle horse comes last and is larger and lower than the other two, so it appears to stand
  // in front of them.
  for (const [x, y, size, coat, mane] of [
    [-118, -96, 0.95, "#ffffff", cloth],
    [104, -84, 0.95, "#8fe0ff", "#7a4ad0"],
    [-4, -66, 1.08, "#ffe9f4", "#4fc0e8"],
  ] as const)
    brush.at(x, y, 0, size, () => horse(brush, coat, mane));
  const roof = path("M0 -392Q-50 -300 -200 -236Q0 -190 200 -236Q50 -300 0 -392Z");
  const panels = () => {
    // The stripes start at -168, -84, 0, 84 and 168, each 42 wide at the bottom, and run together
    // at the tip of the roof.
    for (let x = -168; x < 200; x += 84)
      brush.soft(path(`M0 -398Q${x * 0.3} -300 ${x} -180H${x + 42}Q${(x + 42) * 0.3} -300 0 -398Z`), stripe);
  };
  brush.form(roof, { fill: cloth, depth: 20, marks: panels });
  scallops(brush, 200, -238, 46, 10, ["#7a4ad0", GOLD]);
  // The sag of 46 matches that of the scallops above, so the bulbs follow the curve of the hem.
  bulbs(brush, garland([-196, -236], [196, -236], 17, 46), {
    radius: 5.5,
    colours: ["#ffffff", "#ffe27a", "#ff9ad0"],
  });
  lightStar(brush, 0, -394, 18);
  lightPool(brush, 230, "#ffb84a", 0.75);
}

function horse(brush: Brush, coat: string, mane: string): void {
  // The pole is painted first, so the body hides its middle and the horse seems to be threaded on
  // it.
  brush.line(path("M0 -150V56"), IRON, 8);
  brush.line(path("M0 -150V56"), GOLD, 4.6);
  for (const [x, turn] of [
    [-24, 0.4],
    [-12, -0.2],
    [18, 0.2],
    [28, -0.4],
  ] as const)
    brush.at(x, 12, turn, 1, () =>
      brush.form(box(-5, 0, 10, 40, 4), { fill: darker(coat, 0.06), depth: 4, line: 1.4 }),
    );
  brush.form(tube("-32 -6 6, -50 6 7, -52 30 3"), { fill: mane, depth: 4 });
  brush.form(outline("-36 -14, 0 -18, 32 -20, 38 4, 20 20, -22 20, -38 6"), { fill: coat, depth: 12 });
  brush.form(outline("18 -10!, 28 -48, 46 -62, 70 -48, 72 -36, 54 -34, 42 -10!"), { fill: coat, depth: 9 });
  brush.form(outline("26 -34, 28 -60, 44 -70, 46 -62, 36 -50, 26 -18, 18 -12"), { fill: mane, depth: 4 });
  brush.soft(oval(54, -50, 3, 4), INK);
  brush.form(outline("-16 -20, 14 -22, 14 2, -14 4"), { fill: GOLD, depth: 4 });
}

/** Flaps along the hem of a round roof, from -half to half. In its middle, the hem hangs down by `sag`. */
export function scallops(
  brush: Brush,
  half: number,
  top: number,
  sag: number,
  count: number,
  colours: readonly string[],
): void {
  // This is the same parabola as in garland(), written in x. For the carousel it gives -238 at
  // both ends and -238 + 46 = -192 in the middle.
  const hem = (x: number) => top + sag * (1 - (x / half) ** 2);
  const width = (2 * half) / count;
  for (let i = 0; i < count; i++) {
    // Each flap ends at the x where the next one starts, so the hem has no gaps. With a half of
    // 200 and 10 flaps, the first goes from -200 to -160.
    const [from, to] = [i * width - half, (i + 1) * width - half];
    const flap = `M${from} ${hem(from) - 3}L${to} ${hem(to) - 3}V${hem(to) + 12}Q${(from + to) / 2} ${hem((from + to) / 2) + 40} ${from} ${hem(from) + 12}Z`;
    brush.form(path(flap), { fill: item(colours, i), depth: 5, line: 1.5 });
  }
}

export const carousels = decoration("carousel", carousel, {
  room: [206, 420, 206, 46],
  size: 1.35,
  detail: 1.6,
  glow: 26,
  looks: { pink: {}, blue: { cloth: "#4a8af0", stripe: "#ff8fd0" } },
});
