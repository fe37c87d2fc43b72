import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";
import { grid, type Slot, type SlotTracks } from "../../workshop.ts";
import {
  CoastRoad,
  FAR_MARKS,
  MARKED_STRETCH,
  MARKS,
  type RoadMark,
  STONES,
  stoneStrength,
} from "../CoastRoad.ts";
import { LENGTH, type Moment, type Player } from "../Player.ts";

/** How often each mark passes in a loop. */
const ROUNDS = 4;
const SPEED = (MARKED_STRETCH * ROUNDS) / LENGTH;
/** The distances at which a mark's corners are worked out exactly. Between them, the corners move in straight lines. */
const STEPS = [FAR_MARKS, 2.5, 1.9, 1.45, 1.1, 0.82, 0.6, 0.44, 0.32, 0.2];
const NEAREST = 0.2;

const road = new CoastRoad();

/** A flat patch of colour, to be stretched into a stone or a dash. */
const patch = (colour: string) =>
  sprite({ width: 44, height: 44, finish: null }, (brush) => brush.soft(plaque(0, 0, 42, 42, 0), colour));

interface Passing {
  readonly slots: readonly Slot[];
  readonly bends: Record<string, NonNullable<SlotTracks["bend"]>>;
  readonly alpha: (seconds: number) => Moment["alpha"];
}

/** A row of equal marks on the road. Each one moves on to the place of the one before it. */
function passing(
  name: string,
  mark: RoadMark,
  { count = 1, first = 0, colour = "#ffffff", strength = 1 },
): Passing {
  const start = (i: number) => (first + i / count) * MARKED_STRETCH;
  const mesh = grid(patch(colour), 1, 1);
  const names = Array.from({ length: count }, (_, i) => `${name}${i}`);
  /** Returns how far away a mark is. `i` is its number. */
  const distance = (seconds: number, i: number) =>
    FAR_MARKS - ((seconds * SPEED + start(i)) % MARKED_STRETCH);

  const bend = (far: number) => (x: number, y: number) => {
    const [nearLeft, nearRight, farRight, farLeft] = road.corners(mark, Math.max(NEAREST, far));
    const [toX = 0, toY = 0] = (y > 0 ? (x < 0 ? nearLeft : nearRight) : x < 0 ? farLeft : farRight) ?? [];
    return [toX - x, toY - y] as const;
  };
  const bends = names.map((slot, i) => {
    const keys = new Map([0, LENGTH].map((time) => [time, distance(0, i)]));
    for (let round = 0; round <= ROUNDS; round++)
      for (const far of STEPS) {
        const time = (FAR_MARKS - far - start(i) + round * MARKED_STRETCH) / SPEED;
        if (time > 0.001 && time < LENGTH - 0.001) keys.set(time, far);
      }
    const inOrder = [...keys].sort(([a], [b]) => a - b);
    // A mark that has passed the viewer jumps back to the far end.
    const track = inOrder.map(
      ([time, far]) => [time, bend(far), far === FAR_MARKS ? "step" : "linear"] as const,
    );
    return [slot, track] as const;
  });
  return {
    slots: names.map((slot) => ({ name: slot, bone: "picture", mesh })),
    bends: Object.fromEntries(bends),
    alpha: (seconds) =>
      Object.fromEntries(names.map((slot, i) => [slot, strength * stoneStrength(distance(seconds, i))])),
  };
}

/** Light traces that other wheels have left on the asphalt. */
const TRACES = [-255, 190, -110, 95, 270, -190, 40, 150];

const rows = [
  ...TRACES.map((left, i) =>
    passing(
      `trace${i}`,
      { left, right: left + 5, length: 0.3 },
      { first: (i * 0.37) % 1, colour: "#e9e4f7", strength: 0.4 },
    ),
  ),
  passing("leftStone", MARKS.leftStone, { count: STONES, colour: "#f5402f" }),
  passing("rightStone", MARKS.rightStone, { count: STONES, colour: "#f5402f" }),
  passing("dash", MARKS.dash, { count: 7, colour: "#fff6e0" }),
];

/** The stones of the kerbs and the dashes, which come towards the viewer. */
export const passingRoad: Player = {
  bones: {},
  slots: rows.flatMap(({ slots }) => slots),
  at: (seconds) => ({ alpha: Object.assign({}, ...rows.map(({ alpha }) => alpha(seconds))) }),
  bends: Object.assign({}, ...rows.map(({ bends }) => bends)),
};
