/*
 * Builds one skeleton from two tables of shots, those of enemies and those of the player's side.
 * Each entry joins a painting function with optional settings for motion, box, trail and kind of
 * burst. The entry's key becomes the name of both its picture and its animation, so renaming a key
 * changes what the game must ask for. Most paintings come from shared shapes, and only a few are
 * drawn here.
 */
import type { Brush } from "../../paint/Brush.ts";
import { heap } from "../../paint/clouds.ts";
import { oval, path } from "../../paint/shapes.ts";
import { reticle } from "../signals/marks.ts";
import { BRASS } from "../tin.ts";
import {
  dart,
  energyBall,
  glowing,
  ironBall,
  OURS,
  rocket,
  saw,
  sickle,
  starShot,
  THEIRS,
} from "./family.ts";
import { magazine } from "./magazine.ts";
import { briefly, closingIn, type Shots, shot, spinning } from "./Shot.ts";

/** The large ring that drums and bosses fire. */
function ring(brush: Brush): void {
  // The ring lies between the radii 9 and 19.
  glowing(brush, oval(0, 0, 19), oval(0, 0, 9), THEIRS, 1.3);
  // A white line near the middle of that band: with radius 13.5 and thickness 2.4 it covers about
  // 12.3 to 14.7, clear of both edges.
  brush.line(oval(0, 0, 13.5), "#ffffff", 2.4, 0.85);
}

/** The bomb of a kettle, with a hiss of steam. */
function steamBomb(brush: Brush): void {
  // The steam is painted before the ball, so that it seems to come from behind it. It lies to the
  // right, since shots fly with their nose to the left.
  heap(
    brush,
    [
      [16, -8, 7],
      [24, 2, 9],
      [17, 9, 7],
    ],
    { light: "#ffffff", middle: "#ffe0f0", shade: "#d88ac0" },
  );
  brush.form(oval(-3, 0, 16), {
    fill: { radial: [-9, -7, 1, -3, 0, 17], stops: ["#ffd0a0", "#f08a3a", "#a8432f"] },
    base: "#f08a3a",
    depth: 6,
    // The stripe is 40 high and the ball only 32, so it crosses the ball from edge to edge.
    marks: () => brush.soft(path("M-9 -20H2V20H-9Z"), THEIRS.glow),
  });
  // The brass piece is centred at x 12, near the ball's right edge at 13. It comes last, so it
  // covers the place where the steam leaves.
  brush.form(oval(12, 0, 5, 6), { fill: BRASS, depth: 3 });
}

/** The missile of an air strike. It lights up on its way down. */
const missile =
  (flame: boolean, spark = false) =>
  (brush: Brush) => {
    // The two settings give three pictures: plain, with a spark, and with a flame. The first two
    // last 0.12 seconds each, and the third keeps the default motion.
    rocket(brush, OURS, { length: 54, width: 10, flame });
    // The star is moved 32 to the right, to the tail, and lies over the rocket.
    if (spark) brush.moved(32, 0, () => starShot(brush, 9, OURS, 7));
  };

/**
 * The number of a trail. `enemyChaser` turns it into the event text `trailEffect,root,trail5,7,5`.
 * The fifth look in the list of ribbons is smoke, so changing the order there calls for a change
 * here.
 */
const SMOKE = 5;

/**
 * An entry without `motion` breathes, and one without `box` keeps the common box of 60 by 60. With
 * a box of [36, 36], `spikyBall` gets a slot `spikyBall_box` from -18 to 18, and the common box is
 * off while it plays. `groundShadow` gives a motion without bones because the default would make
 * it grow and shrink. The sign in `spinning` sets the direction: -2 turns a saw by -720 degrees in
 * a second.
 */
const theirs: Shots = {
  energyBall3: shot((brush) => energyBall(brush, 10)),
  // Only a charged shot can break this one.
  energyBall10: shot((brush) => ironBall(brush, 12, 6), { motion: spinning(1) }),
  enemyBullet11: shot((brush) => energyBall(brush, 7)),
  enemyBullet69: shot(ring),
  smallGuy_enemyBullet5: shot((brush) => starShot(brush, 14), { motion: spinning(1) }),
  scifiBullet11_1: shot((brush) => sickle(brush, 16)),
  enemyBullet02: shot((brush) => dart(brush, 54, 6.4, THEIRS)),
  // These balls roll on the ground, so their boxes are as high as they look.
  cannonBall: shot((brush) => ironBall(brush, 15), { motion: spinning(1), box: [30, 30] }),
  groundShadow: shot((brush) => brush.soft(oval(3, 15, 18, 7), "#2a0f5a", 0.4, 2), {
    motion: { loop: true, length: 1 },
  }),
  spikyBall: shot((brush) => ironBall(brush, 15, 9), { motion: spinning(1), box: [36, 36] }),
  saw_left: shot((brush) => saw(brush, 20, 1), { motion: spinning(-2), box: [34, 34] }),
  saw_right: shot((brush) => saw(brush, 20, -1), { motion: spinning(2), box: [34, 34] }),
  enemyChaser: shot((brush) => rocket(brush, THEIRS, { length: 36, width: 8, teeth: true }), {
    ribbon: [SMOKE, 7, 5],
    isMissile: true,
  }),
  rocket8_bazooka: shot((brush) => rocket(brush, THEIRS, { length: 50, width: 8 }), { isMissile: true }),
  rocket8: shot((brush) => rocket(brush, THEIRS, { length: 62, width: 13, teeth: true }), {
    isHeavy: true,
    isMissile: true,
  }),
  rocket10: shot((brush) => rocket(brush, THEIRS, { length: 56, width: 11, hull: "#ffd9a0" }), {
    isMissile: true,
  }),
  rocket7: shot((brush) => rocket(brush, THEIRS, { length: 44, width: 11, hull: "#c8b4ff" }), {
    isMissile: true,
  }),
  rocket12: shot(steamBomb, { isHeavy: true, isMissile: true }),
  "airStrike2.3": shot((brush) => rocket(brush, THEIRS, { length: 64, width: 10, hull: "#8f7fd0" }), {
    isHeavy: true,
  }),
  targetLock: shot((brush) => reticle(brush, 48), { motion: closingIn }),
};

/** Shots of the player's plane, its rides and the air strike. */
const ours: Shots = {
  "machineGun-bullet": shot((brush) => dart(brush, 36, 4.4)),
  playerBullet11: shot((brush) => dart(brush, 30, 5)),
  playerBullet5: shot((brush) => dart(brush, 42, 6.4), { box: [44, 24] }),
  playerBullet56: shot((brush) => dart(brush, 34, 8), { box: [36, 26] }),
  playerBullet57: shot((brush) => sickle(brush, 20, OURS), { box: [30, 44] }),
  playerBullet58: shot((brush) => rocket(brush, OURS, { length: 40, width: 8 }), {
    box: [44, 28],
    ribbon: [SMOKE, 8, 8],
  }),
  ourSpikyBall: shot((brush) => ironBall(brush, 15, 9, OURS), { motion: spinning(1), box: [36, 36] }),
  "airStrike1.1": shot(missile(false), { motion: briefly }),
  "airStrike1.2": shot(missile(false, true), { motion: briefly }),
  "airStrike1.3": shot(missile(true), { isHeavy: true }),
};

/**
 * Both tables share one set of names. If a key were in both, the entry of `ours` would replace the
 * other without an error. No starting shot is given, so the slot is empty until an animation
 * plays.
 */
export const bullets = magazine("Images/GameObjects/Bullets/enemyBullets", { ...theirs, ...ours });
