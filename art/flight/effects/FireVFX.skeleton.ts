/*
 * Makes the smoke and flames that trail behind burning machines. A small wardrobe of painted puffs
 * and flames is worn by actors, functions that give a pose for a moment in time, and the stage
 * turns these into animations. Smoke and steady fire share the length LOOP, so they can play
 * together in one act.
 */
import { effect, UNIT } from "../../effects/effect.ts";
import { hump, wave } from "../../effects/moves.ts";
import { type Act, type Actor, Stage } from "../../effects/stage.ts";
import { crown, heap } from "../../paint/clouds.ts";
import { fire } from "../../paint/fire.ts";
import { lerp } from "../../paint/maths.ts";
import { skeleton } from "../../workshop.ts";

const puff = (seed: number, light: string, middle: string, shade: string) =>
  effect(70, (brush) =>
    heap(brush, crown(0, 0, 26, 23, { count: 7, size: 0.5, seed }), { light, middle, shade }),
  );

/** Flames point down the screen, because the things that burn fly up. */
const flame = (height: number, bend: number) =>
  effect(
    112,
    (brush) => {
      // Leans the flame by shifting each point sideways by bend times its y: at 0.16, a point at y
      // = 20 moves by 3.2.
      brush.ctx.transform(1, 0, bend, 1, 0, 0);
      brush.at(0, -24, Math.PI, 1, () => fire(brush, height));
    },
    { finish: {} },
  );

/**
 * `trail` builds the names of its puffs from the kind and 1 or 2, so a new kind needs both.
 */
const wardrobe = {
  pale1: puff(3, "#ffffff", "#d9cfe8", "#a394c4"),
  pale2: puff(8, "#ffffff", "#d9cfe8", "#a394c4"),
  dark1: puff(3, "#b9a8d0", "#7a6a9a", "#4a3a70"),
  dark2: puff(8, "#b9a8d0", "#7a6a9a", "#4a3a70"),
  flame1: flame(44, 0.16),
  flame2: flame(50, 0),
  flame3: flame(44, -0.16),
};

const LOOP = 0.8;

/** A trail of smoke that begins at the burning thing and stays behind it. */
const trail = (kind: string, count: number, reach: number, size: number): Actor[] =>
  Array.from(
    { length: count },
    (_, place): Actor =>
      (seconds) => {
        // Staggers the puffs evenly and starts each again after LOOP seconds. Of six puffs, number
        // 3 begins halfway and is back at 0 after 0.4 seconds. It has faded out by then, so the
        // jump is not seen.
        const t = (seconds / LOOP + place / count) % 1;
        return {
          wears: `${kind}${(place % 2) + 1}`,
          x: 7 * Math.sin(place * 2.1 + t * 4),
          y: reach * t,
          rotate: 60 * t,
          scale: size * lerp(0.4, 1.2, t ** 0.6),
          alpha: 0.95 * (1 - t) ** 0.7,
        };
      },
  );

/**
 * Eight steps fill a loop, so these four pictures run through twice.
 */
const LICKS = ["flame1", "flame2", "flame3", "flame2"] as const;

/**
 * The tiny 1e-6 keeps a step that rounding left just below a whole number from showing the
 * previous picture.
 */
const burning = (size: number, strength: (seconds: number) => number = () => 1): Actor => {
  return (seconds) => ({
    wears: LICKS[Math.floor((seconds / LOOP) * 8 + 1e-6) % 4] ?? "flame2",
    y: 14 * size,
    scaleX: size * strength(seconds) * (1 + 0.08 * wave(seconds, 2.5)),
    scaleY: size * strength(seconds) * (1 + 0.14 * wave(seconds, 5, 0.25)),
  });
};

const loop = (...actors: Actor[]): Act => ({ length: LOOP, loop: true, actors });

/**
 * The end starts at strength 1, where the loop leaves off, and shrinks to 0: halfway, at 0.15
 * seconds, it is still 0.75.
 */
const acts: Readonly<Record<string, Act>> = {
  fireSmoke_small: loop(...trail("pale", 6, 90, 0.75)),
  fireSmoke_big: loop(...trail("dark", 7, 120, 1), burning(0.8)),
  fire_small: loop(burning(0.7)),
  fire_big: loop(burning(1.2)),
  fire_big_loop: loop(burning(1.2)),
  fire_big_start: { length: 0.3, actors: [burning(1.2, (seconds) => hump(seconds / 0.6))] },
  fire_big_end: { length: 0.3, actors: [burning(1.2, (seconds) => 1 - (seconds / 0.3) ** 2)] },
};
const stage = new Stage(wardrobe, acts, { unit: UNIT });

/** The fire and smoke that a damaged machine trails behind it. */
export const burns = skeleton("Images/GameObjects/FireVFX", {
  bones: stage.bones,
  slots: [...stage.slots, { name: "boundingbox", bone: "root", box: [-60, -60, 60, 60] }],
  animations: stage.animations,
  needs: { animations: Object.keys(acts), boxes: ["boundingbox"] },
});
