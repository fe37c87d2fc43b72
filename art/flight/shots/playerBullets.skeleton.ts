/*
 * Builds the skeleton for the player's guns and gadgets, most of them in a normal and a critical
 * version. Small functions take a painting and return another, which lets a shot be resized or set
 * before a golden star without being drawn again. `pair` uses this to make two entries with the
 * same motion, box and flags, the second with `_CR` after its name. Shots whose critical version
 * differs in some other way are entered by hand. Both tables then go into one magazine.
 */
import { finBomb } from "../../items/shots.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { FIRE } from "../../paint/fire.ts";
import { oval, path, plaque, star } from "../../paint/shapes.ts";
import { hoverBoard, hoverBoardSide } from "../machines/hoverBoard.ts";
import { BRASS, sheet } from "../tin.ts";
import { dart, ironBall, OURS, rocket, starShot } from "./family.ts";
import { magazine } from "./magazine.ts";
import { breathing, type Shot, type Shots, shot, spinning, spreading, squash } from "./Shot.ts";
import {
  bee,
  bubble,
  cork,
  firework,
  goldenStar,
  jelly,
  melon,
  pea,
  popcorn,
  saucer,
  sunflower,
} from "./toyLoads.ts";

type Paint = (brush: Brush) => void;

/**
 * Returns a new painting and draws nothing yet. The size applies around the shot's middle, so a
 * scaled shot stays centred on its bone.
 */
const scaled =
  (paint: Paint, size: number): Paint =>
  (brush) =>
    brush.at(0, 0, 0, size, () => paint(brush));

/** A critical shot, which has a golden star behind it. */
const critical =
  (paint: Paint): Paint =>
  (brush) => {
    // One outline serves three layers. The dark line reaches 4 beyond it and the golden one 2.2,
    // so the white filling on top leaves a golden rim with a dark border of 1.8.
    const glory = star(0, 0, 29, 18, 9);
    brush.line(glory, INK, 8);
    brush.line(glory, "#ffc21f", 4.4);
    brush.soft(glory, "#ffffff");
    // The shot grows by 12 percent so that it holds its own before the star. For `airStrike2_CR`
    // this multiplies with the inner scale: 0.56 * 1.12 is about 0.63, while the star keeps its
    // full size.
    brush.at(0, 0, 0, 1.12, () => paint(brush));
  };

/** A shot and its critical version. */
const pair = (name: string, paint: Paint, rest: Omit<Shot, "paint"> = {}): Shots => ({
  [name]: shot(paint, rest),
  [`${name}_CR`]: shot(critical(paint), rest),
});

/** A hammer that is thrown by hand and turns over and over. */
function hammer(brush: Brush): void {
  // The shaft runs from x -14 to 30 and the head from -27 to -9. They overlap by 5, so no gap
  // shows between them.
  const [shaft, head] = [plaque(8, 0, 44, 7, 3), plaque(-18, 0, 18, 34, 5)];
  sheet(brush, shaft, "#d99a5a", { depth: 3 });
  sheet(brush, head, OURS.glow, { depth: 6 });
  // The bands end level with the head, as 14 + 3 is half of its height of 34. They are 21 wide to
  // its 18, so they stand out at the sides.
  for (const y of [-14, 14]) brush.form(plaque(-18, y, 21, 6, 2), { fill: BRASS, depth: 2 });
}

/**
 * Serves both the idle and the leaping ball. The flattening comes from the bone's scale in
 * `squash`, so the picture stays round.
 */
const rubberBall: Paint = (brush) => {
  brush.form(oval(0, 0, 16), {
    fill: { radial: [-6, -7, 1, 0, 0, 17], stops: ["#ffffff", OURS.glow, OURS.edge] },
    base: OURS.glow,
    depth: 6,
  });
  brush.form(star(0, 0.5, 9, 4.6), { fill: "#ffffff", depth: 2, line: 1.2 });
};

/** The edge of a blast. It shows how far the blast hurts. */
const reach: Paint = (brush) => {
  brush.line(oval(0, 0, 48), INK, 5, 0.6);
  brush.line(oval(0, 0, 48), OURS.glow, 3);
  brush.soft(oval(0, 0, 48), OURS.light, 0.25);
};
/**
 * The picture grows from a fifth of its size, but the box hangs on the root bone, which the motion
 * doesn't scale. It therefore measures 300 by 300 from the first moment.
 */
const blast: Omit<Shot, "paint"> = { motion: spreading, box: [300, 300] };

/** A tongue of flame that points to the left. `colours` run from its edge to its middle. */
function flame(brush: Brush, colours: readonly string[]): void {
  // Shrinks the outline towards the point (14, 0), not towards the shot's middle. At size 0.76 the
  // tip at x -58 moves to 14 - 72 * 0.76, about -40.7, so the inner flames stay near the thick
  // end.
  const tongue = (size: number) => {
    const at = (x: number, y: number) => `${14 + (x - 14) * size} ${y * size}`;
    return path(
      `M${at(-58, 4)}Q${at(-30, -20)} ${at(-2, -30)}Q${at(2, -22)} ${at(0, -16)}Q${at(26, -34)} ${at(56, -24)}` +
        `Q${at(44, -12)} ${at(44, -2)}Q${at(54, 2)} ${at(60, 12)}Q${at(40, 32)} ${at(8, 28)}Q${at(-10, 26)} ${at(-20, 14)}Q${at(-40, 16)} ${at(-58, 4)}Z`,
    );
  };
  // The glow takes the second colour, or ink if the list has fewer than two.
  brush.line(tongue(1), colours[1] ?? INK, 12, 0.45, 3);
  brush.line(tongue(1), INK, 5);
  // Each colour is painted smaller than the one before: 1, 0.76, 0.52 and so on. The order from
  // edge to middle matters, because a larger flame painted later would hide the smaller ones. A
  // sixth colour would get a size of -0.2 and turn the outline over.
  colours.forEach((colour, ring) => {
    brush.soft(tongue(1 - ring * 0.24), colour, 1, 0.4);
  });
}
/**
 * Marks the critical flame by its colour, in place of the golden star.
 */
const BLUE_FIRE = [OURS.glow, OURS.light, OURS.heart];
/**
 * Long and low like the flame, whose outline runs from x -58 to 60. With no motion given, the
 * flame breathes.
 */
const licking: Omit<Shot, "paint"> = { box: [120, 60] };

/** The shots of the plane's guns. */
const guns: Shots = {
  ...pair("pistol", cork),
  ...pair("machineGun", (brush) => dart(brush, 40, 4.6)),
  ...pair("pea", pea),
  ...pair("bubble", bubble, { box: [44, 44] }),
  ...pair("popcorn", popcorn, { motion: spinning(1), box: [34, 34] }),
  ...pair("wideGun", goldenStar, { motion: spinning(1) }),
  ...pair("plasmaGun", jelly),
  ...pair("alienGun", saucer, { motion: spinning(2) }),
  ...pair("nuclearBlaster", sunflower, { motion: spinning(1), box: [70, 70] }),
  ...pair("weaponX", (brush) => starShot(brush, 19, OURS, 4), { motion: spinning(1) }),
  ...pair("rocket", (brush) => rocket(brush, OURS, { length: 46, width: 10, hull: "#ffe9a0" })),
  ...pair("homing", (brush) => rocket(brush, OURS, { length: 38, width: 8, teeth: true })),
  ...pair("bee", bee),
  ...pair("firework", firework),
  ...pair("hammer", hammer, { motion: spinning(2) }),
  fireGun: shot((brush) => flame(brush, FIRE), licking),
  fireGun_CR: shot((brush) => flame(brush, BLUE_FIRE), licking),
  ...pair("magneticBall", (brush) => ironBall(brush, 15, 0, OURS), { motion: spinning(1) }),
};

/**
 * The air strike's two entries have different names before `_CR`, so `pair` can't make them. For
 * the idle ball the ending comes after the whole name: `playerBouncingBullet_idle_CR`. Names must
 * differ from those in `guns`, because the later table wins when both are joined.
 */
const others: Shots = {
  playerMgDrone: shot((brush) => dart(brush, 26, 4.6)),
  airStrikeLand: shot(scaled((brush) => finBomb(brush, -90), 0.56)),
  airStrike2_CR: shot(critical(scaled((brush) => finBomb(brush, -90), 0.56))),
  ...pair("playerGrenade", melon, { motion: spinning(1), isHeavy: true }),
  playerGrenadeDie: shot(reach, blast),
  playerGrenadeDie_CR: shot(reach, blast),
  ...pair("playerBouncingBullet_idle", rubberBall, { box: [34, 34] }),
  ...pair("playerBouncingBullet", rubberBall, { motion: squash, box: [34, 34] }),
  hoverBoard: shot(hoverBoard, { motion: breathing }),
  hoverBoardSide: shot(hoverBoardSide, { box: [132, 32] }),
};

/** Shots of the player's guns and gadgets. A rocket shows before any animation plays. */
export const bullets = magazine(
  "Images/GameObjects/Bullets/playerBullets",
  { ...guns, ...others },
  { bones: { enemyBullet: {} }, show: "rocket" },
);
