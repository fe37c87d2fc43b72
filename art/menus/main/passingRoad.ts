import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";
import { grid, type Slot, type SlotTracks } from "../../workshop.ts";
import { CoastRoad, FAR_MARKS, MARKS, type RoadMark, stoneStrength } from "../CoastRoad.ts";
import { LENGTH, type Moment, type Player } from "./Player.ts";

/** How often each stone comes by before the picture begins again. */
const ROUNDS = 3;
/** Distances at which a mark's corners are worked out anew; between them they move straight on. */
const STEPS = [FAR_MARKS, 2.75, 2.3, 1.9, 1.55, 1.25, 1, 0.8, 0.62, 0.48, 0.37, 0.28, 0.2];
const NEAREST = 0.2;

const road = new CoastRoad();

/** A flat patch of colour that is stretched to a stone or a dash. */
const patch = (colour: string) =>
  sprite({ width: 44, height: 44, finish: null }, (brush) => brush.soft(plaque(0, 0, 42, 42, 0), colour));

interface Passing {
  readonly slots: readonly Slot[];
  readonly bends: Record<string, NonNullable<SlotTracks["bend"]>>;
  readonly alpha: (seconds: number) => Moment["alpha"];
}

/** A row of equal marks on the road, of which each takes the place of the one before. */
function passing(name: string, mark: RoadMark, colour: string): Passing {
  const count = Math.ceil((FAR_MARKS - NEAREST) / mark.gap);
  const way = count * mark.gap;
  const speed = (way * ROUNDS) / LENGTH;
  const mesh = grid(patch(colour), 1, 1);
  const names = Array.from({ length: count }, (_, i) => `${name}${i}`);
  /** How far away the mark of this number is. */
  const distance = (seconds: number, i: number) => FAR_MARKS - ((seconds * speed + i * mark.gap) % way);

  const bend = (far: number) => (x: number, y: number) => {
    const [nearLeft, nearRight, farRight, farLeft] = road.corners(mark, Math.max(NEAREST, far));
    const [toX = 0, toY = 0] = (y > 0 ? (x < 0 ? nearLeft : nearRight) : x < 0 ? farLeft : farRight) ?? [];
    return [toX - x, toY - y] as const;
  };
  const bends = names.map((slot, i) => {
    const keys = new Map([0, LENGTH].map((time) => [time, distance(0, i)]));
    for (let round = 0; round <= ROUNDS; round++)
      for (const far of STEPS) {
        const time = (FAR_MARKS - far - i * mark.gap + round * way) / speed;
        if (time > 0.001 && time < LENGTH - 0.001) keys.set(time, far);
      }
    const inOrder = [...keys].sort(([a], [b]) => a - b);
    // The one that has passed us jumps to the far end.
    const track = inOrder.map(
      ([time, far]) => [time, bend(far), far === FAR_MARKS ? "step" : "linear"] as const,
    );
    return [slot, track] as const;
  });
  return {
    slots: names.map((slot) => ({ name: slot, bone: "picture", mesh })),
    bends: Object.fromEntries(bends),
    alpha: (seconds) =>
      Object.fromEntries(names.map((slot, i) => [slot, stoneStrength(distance(seconds, i))])),
  };
}

const rows = [
  passing("leftStone", MARKS.leftStone, "#f5402f"),
  passing("rightStone", MARKS.rightStone, "#f5402f"),
  passing("dash", MARKS.dash, "#fff6e0"),
];

/** Stones of the kerbs and dashes come towards us. */
export const passingRoad: Player = {
  bones: {},
  slots: rows.flatMap(({ slots }) => slots),
  at: (seconds) => ({ alpha: Object.assign({}, ...rows.map(({ alpha }) => alpha(seconds))) }),
  bends: Object.assign({}, ...rows.map(({ bends }) => bends)),
};
