/*
 * Builds karts from hulls round balls, flat faces and lines, placed in a space where x runs
 * across, y up and z towards the nose. Functions without a brush only register a callback with the
 * scene, along with a layer, a point and a number that shifts the part forwards or back in the
 * painting order. The callbacks run later, when the scene gets its brushes. Functions that take a
 * brush paint at once, so they belong inside such a callback. The scene's rig turns places into
 * picture coordinates, so one description serves every view.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { contour, darker, INK, lighter } from "../paint/colour.ts";
import { along, rad, SIDES, type Spot, TURN } from "../paint/maths.ts";
import type { Ball } from "../paint/Rig.ts";
import { oval, path } from "../paint/shapes.ts";
import type { Layer, Scene } from "./Scene.ts";
import { paintWheel, type Wheel } from "./wheel.ts";

/** The colours of a kart: one main colour, a light trim and one accent. */
export interface Paintwork {
  readonly body: string;
  readonly trim: string;
  readonly accent: string;
  readonly seat: string;
  readonly hub: string;
}

/** Moves balls of the right side of a kart to the given side. */
export const mirror = (side: number, ...balls: Ball[]): Ball[] =>
  balls.map(([x, y, z, radius]) => [side * x, y, z, radius]);

/** Adds a pair of wheels. Those of the nose steer. `covered` wheels stay under the body, however far the kart turns. */
export function wheels(scene: Scene, layer: "nose" | "rear", wheel: Wheel, covered = false): void {
  // `drop` lowers the painted wheel, but not the point by which it is ordered, so a flying kart
  // keeps its painting order.
  const { spin, steer, drop } = scene.wheels;
  const nearer = layer === "rear" ? 4 : 0;
  for (const side of SIDES)
    scene.add(
      layer,
      [side * wheel.x, wheel.radius, wheel.z],
      (brush) =>
        paintWheel(
          brush,
          scene.rig,
          { ...wheel, x: side * wheel.x, y: wheel.radius - drop, steer: layer === "nose" ? steer : 0 },
          spin,
        ),
      covered ? -50 : nearer,
    );
}

/** A painted hull that is stretched round balls. `stripe` has the corners of a stripe, if there is one. */
export interface Shell {
  readonly balls: readonly Ball[];
  /**
   * 14 if left out.
   */
  readonly depth?: number;
  readonly stripe?: readonly Spot[];
  /** Where light is reflected. */
  readonly glint?: Spot;
  /** Adds a shadow on the parts behind the hull, moved down by this much. */
  readonly lift?: number;
}

export function paintShell(brush: Brush, scene: Scene, colour: string, trim: string, shell: Shell): void {
  const { rig } = scene;
  // The contact shadow, the fill and the highlights share this one hull, so the shadow has to come
  // first or it would darken the hull itself.
  const shape = rig.body(...shell.balls);
  // A lift of 0 still gives a shadow; only a shell without `lift` has none.
  if (shell.lift !== undefined) brush.moved(0, shell.lift, () => brush.contact(shape, 0.5, 4));
  brush.form(shape, {
    fill: downwards(
      shape,
      [0, lighter(colour, 0.34)],
      [0.3, colour],
      [0.72, darker(colour, 0.12)],
      [1, darker(colour, 0.42)],
    ),
    base: colour,
    depth: shell.depth ?? 14,
    marks: () => shell.stripe && brush.soft(rig.face(shell.stripe), trim, 1, 0.15),
    gloss: () => {
      if (!shell.glint) return;
      const [x, y, scale] = rig.project(shell.glint);
      // The highlights get narrower as the kart turns, but keep a fifth of their width. At a yaw
      // of 60 degrees and scale 1, the half width of 9 becomes 4.5.
      const across = Math.max(0.2, Math.cos(rig.yaw)) * scale;
      brush.soft(oval(x, y, 9 * across, 2.6, -0.1), "#ffffff", 0.9, 0.45);
      brush.soft(oval(x + 14 * across, y - 2.2, 2.4 * across, 1.8), "#ffffff", 0.9, 0.35);
    },
  });
}

/**
 * Mudguards over the wheels. They are rounded, so that no edge is straight. `from` and `to` are angles round the wheel,
 * in degrees.
 */
export function mudguards(
  scene: Scene,
  layer: Layer,
  wheel: Omit<Wheel, "hub">,
  { body, trim }: Paintwork,
  { from = 44, to = 150, gap = 3.5, stripe = true } = {},
): void {
  const { rig } = scene;
  for (const side of SIDES)
    scene.add(
      layer,
      [side * wheel.x, wheel.radius * 1.6, wheel.z - 6],
      (brush) => {
        const balls: Ball[] = [];
        // A grid of small balls forms the guard: `across` goes over the tyre from -1 to 1, `angle`
        // round it from the rear (0) over the top (90) to the front. With the defaults the last
        // angle is 149, because the steps of 7 from 44 miss 150.
        for (const across of along(18, (t) => t * 2 - 1))
          for (let angle = from; angle <= to; angle += 7) {
            // Rounds the rear corners. At the first angle this is 4 / 26, about 0.15, which takes
            // some 3.6 units off the half width; 28 degrees further on it is 1 and the guard has
            // its full width.
            const full = Math.min(1, (angle - from + 4) / 26);
            // Arches the guard across the tyre: it stands 5 units above the gap in the middle and
            // 1 at the edges. The factor 0.96 keeps the edges from sinking right down to the gap.
            const radius = wheel.radius + gap + 5 * Math.sqrt(1 - across * across * 0.96);
            // The middle is 6 degrees further back than the edges, so the rear edge is a curve,
            // too: with the default `from` it starts at 38 degrees, the sides at 44.
            const lean = rad(angle - 6 * (1 - across * across));
            balls.push([
              side * wheel.x + across * (wheel.half + 1 - 5 * (1 - full) ** 2),
              wheel.radius + radius * Math.sin(lean),
              wheel.z - radius * Math.cos(lean),
              1.2,
            ]);
          }
        const shape = rig.body(...balls);
        const [left, top, right, bottom] = shape.getBounds();
        brush.moved(3, 7, () => brush.contact(shape, 0.6, 3.5));
        brush.form(shape, {
          fill: downwards(shape, lighter(body, 0.3), body, darker(body, 0.2)),
          base: body,
          depth: 9,
          marks: () => {
            if (!stripe) return;
            const edge = (x: number) =>
              along(9, (t): Spot => {
                // The stripe runs from 12 to 100 degrees whatever `from` and `to` are, and its
                // height of 8 above the tyre doesn't follow `gap`. A guard with other values may
                // need `stripe` turned off.
                const angle = rad(12 + t * 88);
                const radius = wheel.radius + 8;
                return [
                  side * wheel.x + x,
                  wheel.radius + radius * Math.sin(angle),
                  wheel.z - radius * Math.cos(angle),
                ];
              });
            // The second edge is reversed so that the outline goes up one side and comes down the
            // other. Otherwise it would cross itself.
            brush.soft(rig.face([...edge(-4.6), ...edge(4.6).reverse()]), trim, 1, 0.15);
          },
          gloss: () => {
            // This highlight is placed by the bounds of the painted shape, not by the rig, so it
            // stays at the upper left in every view.
            const [width, height] = [right - left, bottom - top];
            const glint = oval(left + width * 0.3, top + height * 0.26, width * 0.17, height * 0.075, -0.1);
            brush.soft(glint, "#ffffff", 0.85, 0.45);
          },
        });
      },
      8,
    );
}

/** Two chrome pipes that run from `from` to `to` and are open there. */
export function exhausts(scene: Scene, from: Spot, to: Spot, size = 7.4): void {
  const { rig } = scene;
  for (const side of SIDES)
    scene.add(
      "rear",
      [side * to[0], to[1], to[2]],
      (brush) => {
        const [start, end] = [from, to].map(([x, y, z]): Spot => [side * x, y, z]) as [Spot, Spot];
        brush.form(rig.body([...start, size * 0.95], [...end, size]), { fill: "#d3cfea", depth: 6 });
        // The mouth is drawn for a pipe of size 7.4 and scaled from there: a size of 3.7 halves
        // it. It stays round however far the kart turns.
        const [x, y, scale] = rig.project(end);
        brush.at(x, y, 0, (scale * size) / 7.4, () => paintMouth(brush));
      },
      14,
    );
}

function paintMouth(brush: Brush): void {
  brush.form(oval(0, 0, 9.6, 9.2), {
    fill: { linear: [-8, -9, 7, 9], stops: ["#ffffff", "#dcd9f0", "#8a83b2"] },
    base: "#c9c5e4",
    depth: 3,
  });
  brush.form(oval(0, 0.4, 6.2, 5.9), {
    fill: { radial: [0, 2.5, 0, 0, 0, 7], stops: ["#8a3b46", "#2b1738"] },
    base: "#2b1738",
    line: 0.4,
    depth: 2,
    shade: 0,
  });
}

/** Paints something flat that faces backwards. It gets narrower as the kart turns, and then disappears. */
export function onTail(brush: Brush, { rig }: Scene, at: Spot, draw: () => void, { turn = 0 } = {}): void {
  // 1 if the surface looks straight at the viewer. Below 0.08 it would be a mere sliver, so
  // nothing is painted.
  const seen = rig.facing(at, [0, 0, -1]);
  if (seen < 0.08) return;
  const [x, y, scale] = rig.project(at);
  // Only the width shrinks; the height keeps the full scale. At 0.5 the thing is 0.53 times as
  // wide, and from about 0.94 on it has its full width. `turn` is in radians.
  brush.at(x, y, rig.roll + turn, scale * Math.min(1, seen * 1.06), draw, scale);
}

/** The racer's sign on a round, cream-coloured disc. */
export function emblem(
  brush: Brush,
  scene: Scene,
  at: Spot,
  colours: Paintwork,
  sign: (brush: Brush, colour: string) => void,
  radius = 15,
): void {
  onTail(brush, scene, at, () => {
    brush.form(oval(0, 0, radius), {
      fill: colours.trim,
      depth: 5,
      line: 1.5,
      lineColour: contour(colours.body),
    });
    // Signs are drawn to fit a disc of radius 15, so a radius of 12 shows them at 0.8 of their
    // size.
    brush.at(0, 0, 0, radius / 15, () => sign(brush, colours.accent));
  });
}

/**
 * Centred on (0, 0) and symmetrical, so both lamps can use it and differ only in the sign of their
 * turn.
 */
const LAMP = path("M-6 -3.2Q-8 0 -6 3.2Q0 4.6 6 3.2Q8 0 6 -3.2Q0 -4.6 -6 -3.2Z");

export function tailLamps(brush: Brush, scene: Scene, [x, y, z]: Spot): void {
  for (const side of SIDES)
    onTail(
      brush,
      scene,
      [side * x, y, z],
      () =>
        brush.form(LAMP, {
          fill: "#ffd66b",
          line: 1.2,
          depth: 3,
          gloss: () => brush.soft(oval(-2, -1, 2.4, 1.2), "#fffbe4", 0.95, 0.4),
        }),
      { turn: side * -0.12 },
    );
}

/** A straight chrome tube across the tail. */
export function bumper(scene: Scene, half: number, y: number, z: number, radius = 4.8): void {
  scene.add(
    "rear",
    [0, y, z],
    (brush) => {
      // The two balls share y and z, so the tube is level and runs `half` to each side, plus the
      // radius at its ends.
      const tube = scene.rig.body([-half, y, z, radius], [half, y, z, radius]);
      brush.form(tube, {
        fill: downwards(tube, "#ffffff", "#f1eeff", "#a9a2cc", "#d8d3f0"),
        base: "#c9c5e4",
        depth: 4,
        shade: 0.5,
      });
    },
    30,
  );
}

/** The parts that every kart has under its shell: floor, steering wheel and a low seat. */
export function cockpit(scene: Scene, { seat }: Paintwork): void {
  const { rig } = scene;
  // -60 puts the floor even further back than covered wheels, which have -50.
  scene.add(
    "nose",
    [0, 14, 60],
    (brush) =>
      brush.form(rig.body([-40, 13, 34, 7], [40, 13, 34, 7], [-36, 12, 118, 6], [36, 12, 118, 6]), {
        fill: "#3c3258",
        depth: 8,
      }),
    -60,
  );
  scene.add("nose", [0, 80, 76], (brush) => {
    // The ring is tilted: its top is at y 94 and z 66, its bottom at y 62 and z 82.
    const rim = rig.face(
      along(
        40,
        (t): Spot => [Math.cos(t * TURN) * 19, 78 + Math.sin(t * TURN) * 16, 74 - Math.sin(t * TURN) * 8],
        true,
      ),
    );
    // The wider ink line goes first, so that 1.5 units of it show on either side of the rim.
    brush.line(rim, INK, 8);
    brush.line(rim, "#5b5080", 5);
  });
  scene.add(
    "rear",
    [0, 60, 4],
    (brush) => {
      // This shadow falls on what is already painted, so it must come before the back of the seat.
      brush.contact(rig.body([-26, 76, 0, 12], [26, 76, 0, 12]), 0.4, 5);
      const back = rig.body([-30, 40, 2, 8], [30, 40, 2, 8], [-23, 62, 7, 12], [23, 62, 7, 12]);
      brush.form(back, {
        fill: downwards(back, lighter(seat, 0.25), seat, darker(seat, 0.35)),
        base: seat,
        depth: 10,
      });
      // Its z values are below those of the back, so it lies on the side that is seen from behind.
      const cushion = rig.body([-19, 46, -8, 5], [19, 46, -8, 5], [-16, 60, -3, 7], [16, 60, -3, 7]);
      brush.form(cushion, { fill: lighter(seat, 0.2), depth: 6, line: 0.8 });
    },
    10,
  );
}

/** Rounded nose with a stripe. */
export function nose(scene: Scene, { body, trim }: Paintwork): void {
  const balls: Ball[] = [
    [-27, 22, 108, 12],
    [27, 22, 108, 12],
    [-16, 22, 134, 11],
    [16, 22, 134, 11],
    [-18, 42, 92, 10],
    [18, 42, 92, 10],
  ];
  // Follows the slope of the hull down to the front and narrows from 18 units to 14.
  const stripe: Spot[] = [
    [-9, 54, 84],
    [9, 54, 84],
    [7, 34, 142],
    [-7, 34, 142],
  ];
  scene.add("nose", [0, 26, 120], (brush) => {
    paintShell(brush, scene, body, trim, { balls, stripe, depth: 16 });
  });
}

/** The flanks between front and rear wheels. */
export function pods(scene: Scene, { body, trim }: Paintwork): void {
  const { rig } = scene;
  for (const side of SIDES)
    scene.add("nose", [side * 46, 24, 52], (brush) => {
      // The outer balls are higher at the front of the pair than at its end; the inner ones at x
      // 30 widen the hull towards the floor.
      const shape = rig.body(
        ...mirror(side, [48, 20, 30, 11], [48, 20, 74, 10], [44, 34, 34, 9], [42, 30, 74, 8]),
        ...mirror(side, [30, 20, 30, 11], [30, 20, 74, 10]),
      );
      brush.form(shape, {
        fill: body,
        depth: 14,
        marks: () => {
          // x 59 is the outermost point of the hull: the lower rear ball lies at 48 and has a
          // radius of 11.
          const stripe: Spot[] = [
            [side * 59, 25, 20],
            [side * 59, 25, 90],
          ];
          brush.line(rig.face(stripe, false), trim, 7);
        },
      });
    });
}
