/*
 * Builds the single skeleton that holds a flight's blasts, bullet hits, debris, dust and warning
 * signs. Pictures are gathered under names in a wardrobe, acts say by length and actors which name
 * is worn at which second, and a Stage takes both and supplies the bones, slots and animations.
 * The names that actors wear must therefore be wardrobe keys, including those that come from the
 * spread light and props. The keys of the acts are also what the skeleton declares as its needed
 * animations.
 */
import { around, thrown } from "../../effects/actors.ts";
import { effect, UNIT } from "../../effects/effect.ts";
import { type Act, type Actor, Stage } from "../../effects/stage.ts";
import { INK } from "../../paint/colour.ts";
import { bolt, coil, smallGear } from "../../paint/hardware.ts";
import { item, lerp } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { skeleton } from "../../workshop.ts";
import { tape } from "../signals/marks.ts";
import { clouds, dark, explosion, hit } from "./hits.ts";
import { light } from "./light.ts";
import { arrows } from "./power.ts";
import { props } from "./props.ts";

const feather = (colour: string) =>
  effect(44, (brush) => {
    const shape = path("M0 14C-7 8 -8 -6 0 -17C8 -6 7 8 0 14Z");
    brush.form(shape, { fill: colour, depth: 4, line: 2.4 });
    // The quill begins at -12, short of the tip at -17, and runs on to 18, so 4 units of it stick
    // out below the vane, which ends at 14.
    brush.line(path("M0 -12V18"), INK, 1.6, 0.6);
  });

/** A line of 300 pixels. The game draws it five times as large. */
const aim = (isUpright: boolean) =>
  effect(304, (brush) =>
    brush.at(0, 0, 0, 0.2, () => tape(brush, path(isUpright ? "M0 -750V750" : "M-750 0H750"), 5, 60)),
  );

/**
 * On equal keys the later entry wins, so a name added below the spreads would silently replace a
 * picture of light or props.
 */
const wardrobe = {
  ...light,
  ...props,
  spring: effect(50, (brush) => brush.moved(0, 12, () => coil(brush, 7, 24, 4))),
  bolt: effect(40, (brush) => brush.moved(0, -4, () => bolt(brush))),
  cog: effect(40, (brush) => smallGear(brush, 12)),
  whiteFeather: feather("#fff6e6"),
  brownFeather: feather("#d9945a"),
  uprightRay: aim(true),
  levelRay: aim(false),
};

/** Parts that fly off at a hit. Nobody bleeds in this game: planes lose feathers, machines lose bolts. */
const bits = (count: number, size: number, kinds: readonly string[]): Act => ({
  length: 0.6,
  actors: [
    dark,
    ...around(count, count, (angle, next, place) =>
      thrown(item(kinds, place), {
        angle,
        from: 12 * size,
        to: (36 + next() * 74) * size,
        fall: 40,
        end: 0.45 + next() * 0.14,
        size: 0.9 * size ** 0.5,
        left: 0.4,
        spin: place % 2 ? 320 : -280,
      }),
    ),
  ],
});
/**
 * Wardrobe keys for bits, which picks one by the place of each piece. The destructuring goes by
 * position, so the feathers have to stay first.
 */
const [PLUMES, HARDWARE] = [
  ["whiteFeather", "brownFeather"],
  ["bolt", "spring", "cog"],
];

const dust = (count: number, size: number): Act => ({
  length: 0.5,
  actors: [dark, ...clouds("smoke", count, 4, 56 * size, 0.6 * size, 0.48)],
});

/** Smoke that curls up and gets thinner. */
const smokey: Act = {
  length: 0.9,
  actors: [
    dark,
    ...[0, 1, 2, 3].map(
      (place): Actor =>
        (seconds) => {
          // The puffs start 0.08 seconds apart and rise for 0.64 seconds. The last one, place 3,
          // starts at 0.24 and ends at 0.88, just inside the length of 0.9. The clamp holds a puff
          // at 0 before its turn and at 1 after it.
          const t = Math.min(1, Math.max(0, (seconds - place * 0.08) / 0.64));
          // A puff that still waits has t = 0, where the fading formula alone would give 0.9, so
          // it is hidden explicitly. Halfway, at t = 0.5, it is 35 units up with a scale of 0.425
          // and an alpha of 0.45.
          return {
            wears: `smoke${(place % 2) + 1}`,
            x: Math.sin(place * 2 + t * 3) * 12,
            y: -70 * t,
            scale: 0.5 * lerp(0.5, 1.2, t),
            alpha: t > 0 ? 0.9 * (1 - t) : 0,
          };
        },
    ),
  ],
};

/** Lasts for a single frame, which the game repeats for as long as it warns. */
const ray = (wears: string): Act => ({ length: 1 / 60, actors: [dark, () => ({ wears })] });

/**
 * The index of a gun in its list is its weight, so the order there sets the size of the hit: 0.8,
 * 1.05 and 1.3. The four looks of one gun differ in name only.
 */
const acts: Readonly<Record<string, Act>> = {
  smallBlast: explosion(0.6),
  normalExplosion1: explosion(0.8),
  inAirExplosionBIG: explosion(1.3),
  groundExplosion: explosion(1.3),
  launcherExplosion: explosion(1),
  grenade: explosion(1.3),
  grenade2: explosion(1.3),
  ...Object.fromEntries(
    ["pistolGun", "machineGun", "heavyGun"].flatMap((gun, weight) =>
      [1, 2, 3, 4].map((look) => [`bullet_${gun}_${look}`, hit("our", 0.8 + 0.25 * weight)]),
    ),
  ),
  blood_big: bits(9, 1, PLUMES),
  blood_splash_big: bits(9, 1.2, PLUMES),
  blood_bigGuy: bits(9, 1.2, HARDWARE),
  blood_fatGuy: bits(7, 1, HARDWARE),
  fatGuyBlood: bits(7, 1, HARDWARE),
  blood_smallGuy1: bits(4, 0.8, HARDWARE),
  blood_smallGuy2: bits(5, 0.8, HARDWARE),
  smokey,
  smokey1: smokey,
  playerJumpStand: dust(5, 0.7),
  playerJumpForward: dust(5, 0.7),
  playerLand: dust(7, 0.9),
  podLand: dust(9, 1.4),
  smasher_Impact: dust(9, 1.6),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((look) => [`playerRunParticle${look}`, dust(2, 0.5)])),
  in: arrows(),
  out: arrows(),
  go: arrows("chevronRow"),
  ray_vertical: ray("uprightRay"),
  ray_horizontal: ray("levelRay"),
};
/**
 * One light fits the acts above, because each of them begins with a glow or with the invisible
 * dark. A new act has to keep that order.
 */
const stage = new Stage(wardrobe, acts, { unit: UNIT, lights: 1, near: 4 });

/** Explosions, debris and dust of a flight. The effects of the race are in a skeleton of their own. */
export const effects = skeleton("Images/GameObjects/FlightVFX", {
  bones: stage.bones,
  slots: [...stage.slots, { name: "boundingbox", bone: "root", box: [-60, -60, 60, 60] }],
  animations: stage.animations,
  needs: { animations: Object.keys(acts), boxes: ["boundingbox"] },
});
