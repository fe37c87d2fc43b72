// Draws sheets that show each family of the game's art at a glance: node tools/run.mjs tools/families.ts
import { writeFileSync } from "node:fs";
import { kart as bunny } from "../art/cast/karts/bunny.skeleton.ts";
import { kart as corgi } from "../art/cast/karts/corgi.skeleton.ts";
import { kart as frog } from "../art/cast/karts/frog.skeleton.ts";
import { kart as panda } from "../art/cast/karts/panda.skeleton.ts";
import { kart as penguin } from "../art/cast/karts/penguin.skeleton.ts";
import { kart as pig } from "../art/cast/karts/pig.skeleton.ts";
import { kart as raccoon } from "../art/cast/karts/raccoon.skeleton.ts";
import { kart as tiger } from "../art/cast/karts/tiger.skeleton.ts";
import { kart as wimbrel } from "../art/cast/karts/wimbrel.skeleton.ts";
import { portrait as bunnyPortrait } from "../art/cast/portraits/bunny.skeleton.ts";
import { portrait as corgiPortrait } from "../art/cast/portraits/corgi.skeleton.ts";
import { portrait as pandaPortrait } from "../art/cast/portraits/panda.skeleton.ts";
import { portrait as pigPortrait } from "../art/cast/portraits/pig.skeleton.ts";
import { portrait as tigerPortrait } from "../art/cast/portraits/tiger.skeleton.ts";
import { portrait as wimbrelPortrait } from "../art/cast/portraits/wimbrel.skeleton.ts";
import { effects } from "../art/effects/VFX.skeleton.ts";
import { followers } from "../art/flight/drones/drones.skeleton.ts";
import { bosses, fleet, rides, toys } from "../art/flight/family.ts";
import { powerUp as capsules } from "../art/flight/pickups/PowerUp.skeleton.ts";
import { bullets as shots } from "../art/flight/shots/enemyBullets.skeleton.ts";
import { buttons, flyingCoin, opponent, player, rivalBehind } from "../art/hud/buttons.picture.ts";
import { countDown } from "../art/hud/countDown.skeleton.ts";
import { hints } from "../art/hud/hints.skeleton.ts";
import { hud } from "../art/hud/hud.skeleton.ts";
import { bullets } from "../art/items/bullets.skeleton.ts";
import { coins } from "../art/items/coin.frames.ts";
import { powerUp } from "../art/items/powerUp.skeleton.ts";
import { ramps } from "../art/items/ramps.skeleton.ts";
import type { SkeletonThing } from "../art/workshop.ts";
import { encodeIndexed } from "./assets/pictures/png.ts";
import { quantise } from "./assets/pictures/quantise.ts";
import { drawSheet, type Exhibit } from "./assets/sheets/drawSheet.ts";
import { exhibitMoments, exhibitPictures } from "./assets/sheets/exhibits.ts";
import { Puppet } from "./assets/sheets/Puppet.ts";
import { compileSkeleton } from "./assets/skeleton/compileSkeleton.ts";

/**
 * Keeps the order in which the skeleton declares its animations, and gives an empty list if it has
 * none. The patterns must not carry the flag g: test() would then start from where the last match
 * ended and skip names.
 */
const named = ({ description }: SkeletonThing, pattern: RegExp) =>
  Object.keys(description.animations ?? {}).filter((name) => pattern.test(name));

/** Combines each animation with each time. */
const at = (animations: readonly string[], ...times: number[]) =>
  animations.flatMap((animation) => times.map((time) => [animation, time] as const));

/** Leaves out the parts that the game lights up when a boss is hit. */
const unlit = (boss: SkeletonThing): SkeletonThing => {
  // Builds a new description without the slots that are marked setByCode. The boss itself is
  // shared with the module it comes from, so its own list of slots must stay as it is.
  const { slots = [], ...description } = boss.description;
  return { ...boss, description: { ...description, slots: slots.filter(({ setByCode }) => !setByCode) } };
};

/** Returns the animation of a ride that waits for its player. */
const standing = (ride: SkeletonThing) => named(ride, /stand$|_idle|_hawk$/)[0] ?? "";

/**
 * Seven pairs of animation and time. Every kart gets the same ones in the same order, so each of
 * these animations should exist in all nine karts.
 */
const POSES = [
  ...at(["straight_leftExtreme", "straight", "straight_rightLow", "jump_loop", "straight_fly_idle"], 0.2),
  ...at(["skid"], 0.15),
  ...at(["hurt"], 0.45),
];

/**
 * Five pairs, and so five fields for each racer. Another mood makes each racer's row longer: a
 * field is 600 * 0.44 = 264 wide, so five take 1320 without gaps.
 */
const MOODS = [
  ...at(["gui_idle"], 0),
  ...at(["1st_idle"], 0.5),
  ...at(["2nd_idle", "3rd_idle", "failed_idle"], 2.1),
];

/** The room for a portrait. The racer stands on the middle of its lower edge. */
const STAGE = { width: 600, height: 600, below: 50, scale: 0.44 };

/** Shows a racer's moods in fields of one size, so that racers are in rows and moods in columns. */
function exhibitMoods({ description }: SkeletonThing): Exhibit[] {
  const { width, height, below, scale } = STAGE;
  // One puppet serves all the fields of a racer, so the skeleton is compiled once and not for each
  // mood.
  const puppet = new Puppet(compileSkeleton(description, true));
  return MOODS.map(([animation, time]) => ({
    label: animation,
    width: width * scale,
    height: height * scale,
    // Runs only when the sheet is drawn, after all fields have been listed. The puppet may still
    // hold the pose of another field by then, so each call has to pose it again before it draws.
    draw(context) {
      context.scale(scale, scale);
      // Comes after the scaling, so it counts in the units of the portrait and not of the sheet.
      // The racer's origin lands at 300 and 550 of 600, which is 132 and 242 in a field of 264.
      // The 50 units below it leave room for what hangs under the edge.
      context.translate(width / 2, height - below);
      puppet.pose(animation, time);
      puppet.draw(context);
    },
  }));
}

/**
 * Maps each file to a function that lists its exhibits, in the order in which they are handed to
 * the sheet. Being functions, they pose nothing until the loop below reaches their file. Where a
 * pattern picks the animations, a new one with a fitting name joins by itself, and one that fits
 * no pattern is left out. A pattern such as /^(?!blank)/ takes all names except those that begin
 * with "blank".
 */
const FAMILIES: Record<string, () => Exhibit[]> = {
  "art/cast/karts.png": () =>
    [wimbrel, bunny, corgi, panda, pig, tiger, raccoon, frog, penguin].flatMap((kart) =>
      exhibitMoments(kart, POSES, 0.25),
    ),
  "art/cast/portraits.jpg": () =>
    [wimbrelPortrait, bunnyPortrait, corgiPortrait, pandaPortrait, pigPortrait, tigerPortrait].flatMap(
      exhibitMoods,
    ),
  "art/items/items.png": () => [
    ...exhibitMoments(powerUp, at(named(powerUp, /_idle$/), 1), 0.6),
    ...exhibitMoments(powerUp, at(["cardSpin"], 0, 0.5, 0.8, 1.3), 0.4),
    ...exhibitMoments(bullets, at(named(bullets, /^(?!blank)/), 0.4), 0.16),
    ...exhibitPictures(coins),
    ...ramps.flatMap((ramp) => exhibitMoments(ramp, at(["idle"], 0), 0.4)),
  ],
  "art/effects/effects.png": () => [
    ...named(effects, /^(coin|random|bullet|land|car|muzzle)/).flatMap((name) =>
      exhibitMoments(effects, at([name], 0.04, 0.1, 0.16, 0.22), 0.5),
    ),
    ...named(effects, /^(hitTray|shield|marker|popUp|finalLap)/).flatMap((name) =>
      exhibitMoments(effects, at([name], 0.45), 0.5),
    ),
    ...exhibitMoments(effects, at(["boostLines_loop"], 0), 0.16),
  ],
  "art/flight/flight.png": () => [
    ...fleet.flatMap((plane) => exhibitMoments(plane, at(["idle"], 0.2), 0.8)),
    ...toys.flatMap((toy) => exhibitMoments(toy, at(["default"], 0.2), 0.8)),
    ...rides.flatMap((ride) => exhibitMoments(ride, [[standing(ride), 0.2]], 0.8)),
    ...followers.flatMap((drone) => exhibitMoments(drone, at(named(drone, /Fly$/), 0.2), 0.8)),
    ...bosses.flatMap((boss) => exhibitMoments(unlit(boss), at(["default"], 0.2), 0.6)),
    ...exhibitMoments(capsules, at(named(capsules, /./), 0.2), 0.8),
    ...exhibitMoments(shots, at(named(shots, /^(?!targetLock)/), 0.2), 0.8),
  ],
  "art/hud/hud.png": () => [
    ...exhibitMoments(hud, at(["idle"], 10), 1),
    ...exhibitMoments(countDown, at(["countDown"], 1, 1.9, 2.7, 3.33), 0.24),
    ...exhibitMoments(hints, at(["left", "right"], 0.4), 1),
    ...[
      ...buttons.filter(({ path }) => /left|right/.test(path)),
      player,
      opponent,
      flyingCoin,
      rivalBehind,
    ].flatMap((image) => exhibitPictures(image)),
  ],
};

// Writes one sheet after the other. If one family throws, the loop ends there: the sheets before
// it are already new, and those after it keep their old state.
for (const [file, exhibits] of Object.entries(FAMILIES)) {
  const sheet = drawSheet(exhibits(), 1, 1400, 2100);
  // Takes the pixels of the whole sheet at its final size, which is known only once drawSheet has
  // laid out the exhibits.
  const pixels = sheet.getContext("2d").getImageData(0, 0, sheet.width, sheet.height);
  // The ending of the name picks the format, so renaming a key in FAMILIES is enough to change it.
  // Only the portraits become a JPEG; the other five sheets have their colours reduced by quantise
  // first. The paths are relative, so this has to run from the root of the project, and the
  // folders must exist already.
  writeFileSync(
    file,
    file.endsWith(".jpg") ? sheet.toBuffer("image/jpeg", 86) : encodeIndexed(quantise(pixels)),
  );
  console.log(file);
}
