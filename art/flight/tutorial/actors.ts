import { UNIT } from "../../effects/effect.ts";
import { during, hump, out } from "../../effects/moves.ts";
import type { Actor, Look } from "../../effects/stage.ts";
import { lerp, rad, smooth } from "../../paint/maths.ts";
import { explosion } from "../effects/hits.ts";
import { TILE } from "../lands/Land.ts";
import type { wardrobe } from "./wardrobe.ts";

type Wear = keyof typeof wardrobe;
type Way = (seconds: number) => Omit<Look, "wears">;

/** Seconds of each scene, in which the land passes by once. Places are pixels of the flight, seen from its middle. */
export const LENGTH = 4;
const SPEED = TILE.height / LENGTH;
const [WIDTH, HEIGHT] = [1280, 741];

export const as =
  (wears: Wear, way: Way): Actor =>
  (seconds) => ({ wears, ...way(seconds) });

/** Two tiles of land, one above the other. */
export const land = (wears: Wear): Actor[] =>
  [0, 1].map((above) =>
    as(wears, (seconds) => ({
      x: -WIDTH / 2,
      y: ((seconds * SPEED + 200) % TILE.height) - above * (TILE.height - 1) - HEIGHT / 2,
    })),
  );

/** The way of something that stands on the land. It is at `y` when `when` seconds have passed. */
export const onLand =
  (x: number, y: number, when: number): Way =>
  (seconds) => ({ x, y: y + (seconds - when) * SPEED });

/** Goes from one place to the next, and reaches each at its time. */
export const route =
  (...stops: readonly (readonly [time: number, x: number, y: number])[]): Way =>
  (seconds) => {
    const next = stops.findIndex(([time]) => time > seconds);
    const to = stops[next === -1 ? stops.length - 1 : next] ?? [0, 0, 0];
    const from = next > 0 ? (stops[next - 1] ?? to) : to;
    const t = during(seconds, from[0], Math.max(to[0], from[0] + 0.001));
    const eased = smooth(t);
    return { x: lerp(from[1], to[1], eased), y: lerp(from[2], to[2], eased) };
  };

export const until =
  (end: number, way: Way, start = -1): Way =>
  (seconds) => ({ ...way(seconds), alpha: seconds >= start && seconds < end ? 1 : 0 });

/** Tilts a thing towards the side to which it moves. */
export const flying =
  (way: Way): Way =>
  (seconds) => {
    const [before, after] = [way(seconds - 0.05), way(seconds + 0.05)];
    return { ...way(seconds), rotate: ((after.x ?? 0) - (before.x ?? 0)) * 0.5 };
  };

/** An explosion at this moment. It has only those parts of the flight's own that are visible at this size. */
export const bang = (x: number, y: number, when: number, size = 1): Actor[] =>
  explosion(size)
    .actors.filter((_, place) => place % 2 === 1 || place === 6)
    .map((actor): Actor => {
      return (seconds) => {
        const look = actor?.(Math.max(0, seconds - when)) ?? { wears: "smoke1", alpha: 0 };
        return {
          ...look,
          x: x + (look.x ?? 0),
          y: y + (look.y ?? 0),
          scale: (look.scale ?? 1) / UNIT,
          alpha: seconds < when ? 0 : (look.alpha ?? 1),
        };
      };
    });

/** A toy that hovers until it bursts. */
export const target = (wears: Wear, x: number, y: number, hit: number): Actor[] => [
  as(
    wears,
    until(hit, (seconds) => ({ x, y: y + Math.sin((seconds / LENGTH) * 6 * Math.PI) * 6 })),
  ),
  ...bang(x, y, hit),
];

/** Shots that leave a plane one after the other. `turns` are their directions in degrees, where 0 is up. */
export const volley = (
  wears: Wear,
  plane: Way,
  { from = 0, to = LENGTH, every = 0.25, reach = 420, turns = [0] } = {},
): Actor[] =>
  turns.flatMap((turn) =>
    [0, 1].map(
      (shift): Actor =>
        as(wears, (seconds) => {
          const since = (seconds + shift * every) % (2 * every);
          const shot = seconds - since;
          const start = plane(shot);
          const far = 50 + (since / (2 * every)) * reach;
          const angle = rad(turn);
          return {
            x: (start.x ?? 0) + Math.sin(angle) * far,
            y: (start.y ?? 0) - Math.cos(angle) * far,
            rotate: turn,
            alpha: shot >= from && shot < to && since < 1.96 * every ? 1 : 0,
          };
        }),
    ),
  );

/** A plane that is faster than this, in pixels per second, is steered with a key in that direction. */
const HELD_SPEED = 60;
const ARROWS = [
  { turn: 0, x: 0, y: -96, lead: ({ y }: Speed) => -y },
  { turn: 90, x: 96, y: 0, lead: ({ x }: Speed) => x },
  { turn: 180, x: 0, y: 0, lead: ({ y }: Speed) => y },
  { turn: -90, x: -96, y: 0, lead: ({ x }: Speed) => -x },
] as const;
type Speed = Readonly<Record<"x" | "y", number>>;

function speedOf(way: Way, seconds: number): Speed {
  const [before, after] = [way(seconds - 0.05), way(seconds + 0.05)];
  const speed = (axis: "x" | "y") => ((after[axis] ?? 0) - (before[axis] ?? 0)) / 0.1;
  return { x: speed("x"), y: speed("y") };
}

/** The four arrow keys. Those that steer the plane along its way look pressed. */
export const arrowKeys = (x: number, y: number, plane: Way): Actor[] =>
  ARROWS.flatMap((arrow) => {
    const isHeld = (seconds: number) => arrow.lead(speedOf(plane, seconds)) > HELD_SPEED;
    const at = { x: x + arrow.x, y: y + arrow.y } as const;
    return [
      as("keyFree", (seconds) => ({ ...at, alpha: isHeld(seconds) ? 0 : 1 })),
      as("keyHeld", (seconds) => ({ ...at, alpha: isHeld(seconds) ? 1 : 0 })),
      as("keyArrow", (seconds) => ({ ...at, y: at.y + (isHeld(seconds) ? 4 : -3), rotate: arrow.turn })),
    ];
  });

/** How far the stick of a pad leans, and the speed of the plane at which it leans that far. */
const LEAN = { reach: 34, speed: 300 } as const;

/** The stick of a pad. It leans where the plane goes. */
export const stick = (x: number, y: number, plane: Way): Actor[] => [
  as("stickWell", () => ({ x, y })),
  as("stickKnob", (seconds) => {
    const speed = speedOf(plane, seconds);
    const lean = LEAN.reach / Math.max(LEAN.speed, Math.hypot(speed.x, speed.y));
    return { x: x + speed.x * lean, y: y + speed.y * lean };
  }),
];

const TIP = { x: 20, y: 40 } as const;

/** A hand that comes, presses at `when` for `held` seconds and goes. It follows `way` all the time. */
export function touch(way: Way, when: number, held = 0.25): Actor[] {
  const press = (seconds: number) =>
    out(during(seconds, when - 0.5, when)) - during(seconds, when + held, when + held + 0.4);
  return [
    as("fingerRing", (seconds) => ({
      ...way(seconds),
      scale: held > 0.3 ? 0.8 : lerp(0.3, 1.3, during(seconds, when, when + 0.45)),
      alpha:
        held > 0.3
          ? Math.min(during(seconds, when, when + 0.1), 1 - during(seconds, when + held, when + held + 0.1))
          : hump(during(seconds, when - 0.01, when + 0.45)),
    })),
    as("finger", (seconds) => {
      const { x = 0, y = 0 } = way(seconds);
      const near = press(seconds);
      return { x: x + lerp(190, TIP.x, near), y: y + lerp(230, TIP.y, near), alpha: Math.min(1, near * 4) };
    }),
  ];
}

/** A button of the HUD. It sinks under the hand, and may look different afterwards. */
export const button =
  (wears: Wear, x: number, y: number, when: number, after = wears): Actor =>
  (seconds) => ({
    wears: seconds < when ? wears : after,
    x,
    y,
    scale: 1 - 0.14 * hump(during(seconds, when - 0.05, when + 0.25)),
  });

/** A key of the keyboard. It is pressed at `when`, for `held` seconds. */
export const pressed = (wears: Wear, x: number, y: number, when: number, held = 0.25): Actor =>
  as(wears, (seconds) => {
    const down = Math.min(
      during(seconds, when - 0.08, when),
      1 - during(seconds, when + held, when + held + 0.08),
    );
    return { x, y: y + down * 8, scale: 1 - 0.12 * down };
  });

/** An arrow that hops above a thing until the player has reached it. */
export const pointer = (way: Way, end: number): Actor =>
  as(
    "pointer",
    until(end, (seconds) => {
      const { x = 0, y = 0 } = way(seconds);
      return { x, y: y - 130 - 26 * Math.abs(Math.sin(seconds * 2 * Math.PI)) };
    }),
  );

/** Drops along the way that a plane is going to take. Each disappears when the plane passes it. */
export const trail = (way: Way, from: number, to: number, count = 6): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    const when = lerp(from, to, (i + 1) / count);
    return as(
      "drop",
      until(when, () => way(when), from - 0.5),
    );
  });
