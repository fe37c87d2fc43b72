import { hillCrest } from "../hillCrest.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { along, clamp, item, lerp, type Point } from "../paint/maths.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, oval, path, polygon } from "../paint/shapes.ts";
import { type Animation, grid, type Mesh, playNext, skeleton } from "../workshop.ts";

/** How high the far edge of a ramp lies in its picture, and how much narrower the ramp is there. */
const [RISE, FAR] = [86, 0.83];
const ROWS = 3;
const ROW_COLOURS = ["#ff9d17", "#ffc21f", "#ffe45a"];

interface Ramp {
  /** Half the ramp's width, in pixels of the screen when it is beside the player's kart. */
  readonly half: number;
  /** How many arrows lie side by side. */
  readonly arrows: number;
}

/** Returns a place on the deck. `across` goes from -1 to 1, `far` from 0 (near) to 1. */
const onDeck = (half: number, across: number, far: number): Point => [
  across * half * lerp(1, FAR, far),
  -RISE * far,
];

function arrows({ half, arrows: count }: Ramp, row: number) {
  const from = row / ROWS + 0.03;
  const width = 0.66 / count;
  return along(count, (t) => (count > 1 ? (t - 0.5) * 2 * (1 - 0.34 - width * 0.2) : 0)).map((middle) => {
    const at = (across: number, far: number) => onDeck(half, middle + across * width, from + far);
    return polygon([at(-1, 0), at(0, 0.19), at(1, 0), at(1, 0.15), at(0, 0.33), at(-1, 0.15)]);
  });
}

/** Paints a ramp as a driver sees it from behind: kerbs on both sides, and arrows that point up the road. */
export function deck(brush: Brush, ramp: Ramp): void {
  const { half } = ramp;
  const [near, far] = [half, half * FAR];
  const shape = path(
    `M${-near - 6} 3L${-far - 4} ${-RISE}Q0 ${-RISE - 9} ${far + 4} ${-RISE}L${near + 6} 3Q0 9 ${-near - 6} 3Z`,
  );
  const kerb = 22 / half;
  const stripe = (side: number, from: number, to: number) => {
    const at = (across: number, along: number) => onDeck(half, side * across, along);
    return polygon([at(1 - kerb, from), at(1.1, from), at(1.1, to), at(1 - kerb, to)]);
  };
  brush.form(shape, {
    fill: downwards(shape, "#7fd0ff", "#2b8cf5", "#2b4fd0", "#2a3aa8"),
    base: "#2b7cf5",
    depth: 7,
    line: 3.2,
    shade: 0.7,
    marks: () => {
      for (let row = 0; row < ROWS; row++)
        for (const arrow of arrows(ramp, row)) {
          brush.line(arrow, "#1d2a96", 5, 0.9);
          brush.soft(arrow, item(ROW_COLOURS, row));
        }
      for (const side of [-1, 1]) {
        for (let stone = 0; stone < 6; stone++)
          brush.soft(stripe(side, stone / 6, (stone + 1) / 6), stone % 2 ? UI.cream : UI.red);
        const rail = [onDeck(half, side * (1 - kerb), 0), onDeck(half, side * (1 - kerb), 1)];
        brush.line(polygon(rail, false), "#1d2a96", 3, 0.9);
      }
      brush.soft(
        path(`M${-near} ${-RISE - 8}H${near}V${-RISE + 5}Q0 ${-RISE - 3} ${-near} ${-RISE + 5}Z`),
        UI.white,
        0.9,
        0.6,
      );
    },
  });
}

/**
 * When a ramp lies beside the player's way, its far edge leans towards the horizon. The race moves the bone "3d" for
 * that.
 */
function leaning(ramp: Ramp, draw: (brush: Brush) => void, finished = false): Mesh {
  // The deck takes six of eight rows. The parts beyond its edges move with it.
  const row = RISE / 6;
  const width = 2 * ramp.half + 30;
  const picture = sprite(
    {
      width,
      height: 8 * row,
      anchor: [width / 2, 7 * row],
      density: finished ? 1.5 : 0.75,
      ...(!finished && { finish: null }),
    },
    draw,
  );
  return grid(picture, 1, 8, (_, y): Record<string, number> => {
    const far = clamp(-y / RISE);
    return { deck: 1 - far, "3d": far };
  });
}

/**
 * A ramp's flags are taller than the driver, whose head hides a ramp in his own lane. They show above him and on both
 * sides.
 */
const POLE = 330;
const FLAG_SIDES = { left: -1, right: 1 } as const;

const pole = sprite({ width: 40, height: POLE + 30, anchor: [20, POLE + 20] }, (brush) => {
  brush.form(box(-5, -POLE, 10, POLE + 2, 4), {
    fill: UI.cream,
    depth: 4,
    marks: () => {
      for (let y = -20; y > -POLE; y -= 56) brush.soft(path(`M-8 ${y}l16 -10v-28l-16 10Z`), UI.red);
    },
  });
  brush.form(oval(0, -POLE - 4, 10), { fill: UI.gold, depth: 5 });
});

/** Paints a flag that flies outwards from its pole, with the arrows of the deck on it. */
const flag = (side: number) =>
  sprite({ width: 230, height: 150, anchor: [115, 10] }, (brush) => {
    const [middle, end] = [side * 50, side * 100];
    const cloth = path(`M0 0Q${middle} -8 ${end} 4V122Q${middle} 110 0 118Z`);
    brush.form(cloth, {
      fill: downwards(cloth, "#4fb0ff", "#2b6ce8", "#2a3aa8"),
      base: "#2b7cf5",
      depth: 7,
      line: 3,
      marks: () => {
        for (const row of [0, 1]) {
          const arrow = path(`M${middle - 36} ${42 + row * 40}l36 -30l36 30v24l-36 -30l-36 30Z`);
          brush.line(arrow, "#1d2a96", 5, 0.9);
          brush.soft(arrow, item(ROW_COLOURS, 2 - row));
        }
      },
    });
  });

const sides = Object.entries(FLAG_SIDES);

const lit = (row: number) => `lit${row + 1}`;
const rows = along(ROWS, (_, row) => row);

/** The rows light up one after the other, from the driver to the far edge. */
const idle: Animation = {
  length: 0.9,
  loop: true,
  bones: Object.fromEntries(
    sides.map(([name, side]) => [
      `${name}Flag`,
      {
        shear: [
          [0, 5 * side, 0],
          [0.45, -5 * side, 0],
        ],
      },
    ]),
  ),
  slots: Object.fromEntries(
    rows.map((row) => {
      const from = 0.05 + row * 0.18;
      return [
        lit(row),
        {
          alpha: [
            [from, 0],
            [from + 0.08, 1, "out"],
            [from + 0.34, 0, "in"],
          ],
        },
      ];
    }),
  ),
};

const IDLE_AGAIN = playNext("idle");

/** The deck gives way under the wheels and throws the kart off. Then it comes to rest again. */
const pressed: Animation = {
  length: 0.6,
  bones: {
    deck: {
      scale: along(13, (t) => {
        const swing = Math.exp(-5 * t) * Math.sin(t * Math.PI * 5) * (1 - t);
        return [t * 0.5, 1 + 0.04 * swing, 1 - 0.42 * swing, "linear"] as const;
      }),
    },
  },
  slots: Object.fromEntries(
    rows.map((row) => [
      lit(row),
      {
        alpha: [
          [0, 1],
          [0.3, 1],
          [0.6, 0],
        ],
      },
    ]),
  ),
  events: [[0.6, IDLE_AGAIN]],
};

const ramp = (asset: string, look: Ramp) =>
  skeleton(`Images/GameObjects/switches/${asset}`, {
    bones: {
      clip: {},
      main: {},
      deck: { on: "main" },
      "3d": { on: "deck", y: -RISE },
      ...Object.fromEntries(
        sides.flatMap(([name, side]) => [
          [`${name}Pole`, { on: "main", x: side * (look.half + 8), rotate: side * 5 }],
          [`${name}Flag`, { on: `${name}Pole`, y: 10 - POLE }],
        ]),
      ),
    },
    slots: [
      hillCrest("rightPole"),
      { name: "deck", mesh: leaning(look, (brush) => deck(brush, look), true) },
      ...rows.map((row) => ({
        name: lit(row),
        bone: "deck",
        colour: "#ffffff00" as const,
        mesh: leaning(look, (brush) => {
          for (const arrow of arrows(look, row)) {
            brush.soft(arrow, "#fff6b0", 0.7, 4);
            brush.soft(arrow, UI.white);
          }
        }),
      })),
      ...sides.flatMap(([name, side]) => [
        { name: `${name}Flag`, picture: flag(side) },
        { name: `${name}Pole`, picture: pole },
      ]),
      { name: "boundingbox", bone: "root", box: [-look.half, -RISE * 0.7, look.half, 0] },
    ],
    animations: { idle, pressed },
    needs: {
      animations: ["idle", "pressed"],
      bones: ["main", "clip", "3d"],
      slots: ["mask"],
      boxes: ["boundingbox"],
      events: [IDLE_AGAIN.int],
    },
  });

/** The first ramp takes one lane, the second the whole road. */
export const ramps = [ramp("jumpRamp", { half: 131, arrows: 1 }), ramp("wideRamp", { half: 418, arrows: 3 })];
