import { around, drawings, glow, thrown, widening } from "../../effects/actors.ts";
import { bursting } from "../../effects/blast.ts";
import { during, out, pop } from "../../effects/moves.ts";
import type { Act, Actor } from "../../effects/stage.ts";
import { degrees, lerp } from "../../paint/maths.ts";

/** The side that has fired a shot. Its colours follow from that. */
export type Side = "our" | "their";

/** The first actor of every act is a light. This invisible one is for acts without a light. */
export const dark: Actor = () => ({ wears: "sunLight", alpha: 0 });

/** The end of a shot. It is gone before the next shot arrives. */
export const hit = (side: Side, size = 1): Act => ({
  length: 0.2,
  actors: [
    glow(`${side}Light`, 0.12, { size: 0.5 * size }),
    drawings(
      [
        [0.05, `${side}Burst1`],
        [0.1, `${side}Burst2`],
        [0.18, `${side}Burst3`],
      ],
      (seconds) => ({ scale: size * lerp(0.8, 1.1, seconds * 6), rotate: 110 * seconds }),
    ),
    ...around(4, 7, (angle, next) =>
      thrown(`${side}Shard`, {
        angle,
        from: 14 * size,
        to: (44 + next() * 16) * size,
        end: 0.19,
        size: 0.9 * size,
        // A shard flies with its round nose in front. The nose is painted to the left.
        rotate: degrees(angle) + 180,
      }),
    ),
  ],
});

/** A flash at a gun's mouth, pointing up. */
export const muzzle = (side: Side, size = 1): Act => ({
  length: 0.12,
  actors: [
    glow(`${side}Light`, 0.1, { size: 0.6 * size }),
    (seconds) => ({
      wears: `${side}Flash`,
      scaleX: size * (1 - 4 * seconds),
      scaleY: size * (0.6 + 5 * seconds),
      alpha: seconds < 0.11 ? 1 : 0,
    }),
  ],
});

/** The flash of a gun that fires all the time. */
export const muzzleLoop = (side: Side): Act => ({
  length: 0.2,
  loop: true,
  actors: [
    () => ({ wears: `${side}Light`, scale: 0.4, alpha: 0.8 }),
    (seconds) => ({ wears: `${side}Flash`, scale: 0.9 + 0.25 * Math.abs(Math.sin(seconds * Math.PI * 10)) }),
  ],
});

/** Smoke that spreads to all sides, seen from above. */
export const clouds = (
  kind: string,
  count: number,
  seed: number,
  reach: number,
  size: number,
  end: number,
): Actor[] =>
  around(count, seed, (angle, next, place) => {
    const [far, large] = [reach * (0.8 + next() * 0.4), size * (0.75 + next() * 0.45)];
    return (seconds) => {
      const t = during(seconds, 0.04, end);
      return {
        wears: `${kind}${(place % 2) + 1}`,
        x: Math.cos(angle) * far * out(t),
        y: Math.sin(angle) * far * out(t) - 12 * t,
        rotate: 50 * t * (place % 2 ? 1 : -1),
        scale: large * Math.min(1, 0.4 + 4 * t) * (1 - during(t, 0.3, 1) ** 1.5),
        alpha: t > 0 ? 1 - during(t, 0.7, 1) : 0,
      };
    };
  });

/** Fire that tears open, smoke, and a few stars for fun. */
export const explosion = (size: number): Act => ({
  length: 0.6,
  actors: [
    glow("sunLight", 0.16, { size: 1.3 * size }),
    ...clouds("smoke", 7, 6, 80 * size, 0.72 * size, 0.58),
    bursting("fire", 0.3, { size: 0.8 * size }),
    ...around(4, 2, (angle, next) =>
      thrown("goldStar", {
        angle,
        from: 30 * size,
        to: (105 + next() * 30) * size,
        fall: 20,
        end: 0.4 + next() * 0.12,
        size: 0.8 * size ** 0.5,
        left: 0.3,
        spin: 260,
      }),
    ),
  ],
});

/** The end of a shot that has gone astray and no longer hurts anyone. */
export const fizzle: Act = {
  length: 0.5,
  actors: [
    dark,
    ...clouds("smoke", 4, 9, 20, 0.36, 0.48),
    ...around(3, 8, (angle) =>
      thrown("goldStar", { angle, from: 8, to: 46, fall: 16, end: 0.44, size: 0.6, left: 0.2, spin: 200 }),
    ),
  ],
};

/** Something falls into the water. */
export const splash = (size: number): Act => ({
  length: 0.6,
  actors: [
    dark,
    widening("foamHoop", 0.55),
    ...clouds("foam", 7, 3, 50 * size, 0.6 * size, 0.5),
    ...around(8, 5, (angle, next) =>
      thrown("drop", {
        angle,
        from: 10 * size,
        to: (70 + next() * 26) * size,
        end: 0.45 + next() * 0.1,
        size: 1.1 * size ** 0.5,
        rotate: degrees(angle) + 90,
      }),
    ),
  ],
});

/** A shock wave that spreads over everything. */
export const wave = (size: number): Act => ({
  length: 0.5,
  actors: [
    glow("theirLight", 0.3, { size: 1.6 * size }),
    (seconds) => ({ ...widening("theirHoop", 0.5)(seconds), scale: 2.4 * size * pop(seconds * 2) }),
    ...around(6, 4, (angle) =>
      thrown("theirShard", {
        angle,
        from: 40 * size,
        to: 130 * size,
        end: 0.42,
        size: 1.3 * size,
        rotate: degrees(angle) + 180,
      }),
    ),
  ],
});
