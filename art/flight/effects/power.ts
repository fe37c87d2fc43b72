import { around, glow, thrown, widening } from "../../effects/actors.ts";
import { during, hump, out, wave } from "../../effects/moves.ts";
import type { Act, Actor } from "../../effects/stage.ts";
import { degrees, lerp, TURN } from "../../paint/maths.ts";
import { dark, type Side } from "./hits.ts";

// Light that gathers, whirls or shows the way.

/** A ball of light that hangs in the air. It grows and shrinks a little, and sparks circle it. */
export const ball = (side: Side, size = 1): Act => ({
  length: 0.6,
  loop: true,
  actors: [
    () => ({ wears: `${side}Light`, scale: 0.34 * size }),
    (seconds) => ({ wears: `${side}Ball`, scale: size * (1.04 + 0.08 * wave(seconds, 1 / 0.3)) }),
    ...[0, 0.5].map(
      (shift): Actor =>
        (seconds) => {
          const angle = (seconds / 0.6 + shift) * TURN;
          const [x, y] = [Math.cos(angle) * 17 * size, Math.sin(angle) * 17 * size];
          return { wears: `${side}Shard`, x, y, rotate: degrees(angle) - 90, scale: 0.6 * size };
        },
    ),
  ],
});

/** Light that gathers before a powerful shot. */
export const gathering = (side: Side, size = 1): Act => ({
  length: 0.8,
  actors: [
    (seconds) => ({
      wears: `${side}Light`,
      scale: size * lerp(0.2, 1.1, seconds / 0.8),
      alpha: hump(seconds / 0.82),
    }),
    (seconds) => ({
      wears: `${side}Ball`,
      scale: size * 1.7 * out(seconds / 0.8),
      alpha: seconds < 0.79 ? 1 : 0,
    }),
    ...around(7, 6, (angle, next): Actor => {
      const start = next() * 0.4;
      return (seconds) => {
        const t = during(seconds, start, start + 0.34);
        const far = 84 * size * (1 - t ** 2);
        const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far];
        return { wears: `${side}Shard`, x, y, rotate: degrees(angle), scale: size, alpha: hump(t) ** 0.3 };
      };
    }),
  ],
});

/** Stars that whirl round a place and close in on it, where something changes, appears or disappears. */
export const whirl = (size = 1): Act => ({
  length: 0.7,
  actors: [
    glow("sunLight", 0.7, { size }),
    ...around(8, 3, (angle, _, place): Actor => {
      return (seconds) => {
        const t = during(seconds, 0.02 * place, 0.7);
        const [turn, far] = [angle + t * 5, 74 * size * (1 - t)];
        return {
          wears: place % 2 ? "goldStar" : "whiteSpark",
          x: Math.cos(turn) * far,
          y: Math.sin(turn) * far,
          rotate: 400 * t,
          scale: 1.2 * hump(t),
        };
      };
    }),
    widening("goldHoop", 0.4),
  ],
});

/** The player has picked up something good. */
export const taken: Act = {
  length: 0.5,
  actors: [
    glow("sunLight", 0.3, { size: 0.9 }),
    widening("goldHoop", 0.36),
    ...around(8, 4, (angle, next) =>
      thrown("goldStar", {
        angle,
        from: 18,
        to: 66 + next() * 18,
        end: 0.48,
        size: 0.9,
        left: 0.2,
        spin: 200,
      }),
    ),
  ],
};

/** A pillar of light, in which a new plane appears. */
export const respawn: Act = {
  length: 1,
  actors: [
    (seconds) => ({
      wears: "pillar",
      scaleX: lerp(0.3, 1, out(during(seconds, 0, 0.3))) * (1 - during(seconds, 0.55, 1) ** 2),
      alpha: 1 - during(seconds, 0.8, 1),
    }),
    ...[0, 0.22, 0.44].map(
      (start): Actor =>
        (seconds) => {
          const t = during(seconds, start, start + 0.5);
          return { wears: "lyingHoop", y: 44 - 96 * t, scale: lerp(1.2, 0.8, t), alpha: hump(t) };
        },
    ),
    ...around(6, 8, (_, next, place): Actor => {
      const [x, start] = [-50 + 20 * place, next() * 0.45];
      return (seconds) => {
        const t = during(seconds, start, start + 0.5);
        return {
          wears: "whiteSpark",
          x: x * (1 - 0.4 * t),
          y: 50 - 150 * t,
          rotate: 90 * t,
          scale: 1.1 * hump(t),
        };
      };
    }),
  ],
};

/** The light that a plane leaves behind when it shoots off. */
export const takeOff: Act = {
  length: 0.7,
  actors: [
    glow("ourLight", 0.3, { y: 40, size: 1.3 }),
    widening("ourHoop", 0.45),
    ...[-1, 1].flatMap((side) =>
      [0, 1, 2].map(
        (place): Actor =>
          (seconds) => {
            const t = during(seconds, 0.03 * place, 0.66);
            return {
              wears: `smoke${(place % 2) + 1}`,
              x: side * (18 + 60 * out(t) * (1 - place * 0.2)),
              y: 40 + 34 * place + 20 * t,
              rotate: side * 60 * t,
              scale: (1.1 - 0.2 * place) * lerp(0.4, 1, out(t)),
              alpha: 1 - during(t, 0.4, 1),
            };
          },
      ),
    ),
  ],
};

/** Speed lines. `rotate` is their direction in degrees, where 0 is up. */
export const dash = (rotate: number): Act => ({
  length: 0.36,
  actors: [
    dark,
    ...[-40, -18, 6, 26, 44].map((off, place): Actor => {
      const [c, s] = [Math.cos((rotate / 360) * TURN), Math.sin((rotate / 360) * TURN)];
      return (seconds) => {
        const t = during(seconds, 0.03 * (place % 3), 0.34);
        const along = lerp(-20, 110, t);
        return { wears: "speedLine", x: off * c - along * s, y: off * s + along * c, rotate, alpha: hump(t) };
      };
    }),
  ],
});

/** Arrows that point at a boss's weak spot. */
export const weakSpot = (size = 1): Act => ({
  length: 0.8,
  loop: true,
  actors: [
    (seconds) => ({ wears: "sunLight", scale: 0.4 * size, alpha: 0.5 + 0.4 * wave(seconds, 1 / 0.8) }),
    ...[0, 90, 180, 270].map((rotate): Actor => {
      const [c, s] = [Math.cos((rotate / 360) * TURN), Math.sin((rotate / 360) * TURN)];
      return (seconds) => {
        const far = size * (36 + 7 * wave(seconds, 1 / 0.4));
        return { wears: "chevron", x: s * far, y: -c * far, rotate, scale: 0.8 * size };
      };
    }),
  ],
});

/** Chevrons that run down the screen, to warn of something that comes from above. */
export const arrows = (wears: "chevron" | "chevronRow" = "chevron"): Act => ({
  length: 0.6,
  loop: true,
  actors: [
    dark,
    ...[0, 1 / 3, 2 / 3].map(
      (shift): Actor =>
        (seconds) => {
          const t = (seconds / 0.6 + shift) % 1;
          return { wears, y: -50 + 100 * t, alpha: hump(t) };
        },
    ),
  ],
});

/** A column of light on a place that will be hit. */
export const groundRay: Act = {
  length: 0.6,
  actors: [
    (seconds) => ({ wears: "amberPillar", scaleX: hump(seconds / 0.62), alpha: 1 }),
    (seconds) => ({ wears: "goldHoop2", scaleX: 1.2, scaleY: 0.5, y: 40, alpha: hump(seconds / 0.62) }),
  ],
};

/** Light in the colour of a chest or a card, which streams out of it. */
export const treasure = (colour: string): Act => ({
  length: 1.2,
  loop: true,
  actors: [
    (seconds) => ({
      wears: `${colour}Rays`,
      rotate: 14 * wave(seconds, 1 / 1.2),
      scale: 1.2 + 0.06 * wave(seconds, 1 / 0.6),
    }),
    ...around(6, 9, (angle, next): Actor => {
      const shift = next();
      return (seconds) => {
        const t = (seconds / 1.2 + shift) % 1;
        const far = 40 + 80 * t;
        const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far];
        return { wears: "whiteSpark", x, y, rotate: 90 * t, scale: hump(t) };
      };
    }),
  ],
});
