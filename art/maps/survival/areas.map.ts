import { beetle, mouse, piggy, type Toy, urchin, worm } from "../army/army.ts";
import { course } from "../army/course.ts";
import { column, MIDDLE, row, stairs, swoop } from "../army/formations.ts";
import { type Attack, barrel, maps } from "../mapWorkshop.ts";
import { together } from "./attacks.ts";
import { every, medal, stretches, wheelOfGuns } from "./flight.ts";
import { flock, treasure } from "./surprises.ts";

// The guests of each area. They come along in all its missions, whatever the land and the attacks. `areaGuests.ts`
// tells the player about them.

/** The length of the longest missions in tiles. Their own maps are as long. */
export const LENGTH = 24;
/** Seconds after which no more guests come. The longest missions take two to three minutes. */
const END = 170;

const allAlong = (seconds: number, make: Parameters<typeof every>[2]): Attack =>
  every(seconds, Math.floor(END / seconds), make);

/** A balloon that the wind blows to the right. */
const adrift: Toy = (place, settings) => urchin(place, { velocityX: 1.7, velocityY: 0.9, ...settings });

const savings = allAlong(17, (x) => piggy([x, 0]));
const kites = allAlong(12, () => swoop(1, 5));
const balloons = allAlong(11, () => stairs(adrift, 4, [90, 480], -70));
const barrels = allAlong(12, (x) => [
  barrel([x - 70, 0, 5]),
  barrel([x + 70, 0, 5]),
  ...row(beetle, 4, 90, x),
]);
const guns = allAlong(12, wheelOfGuns);
const ballLightning = allAlong(13, (x) => flock(x < MIDDLE ? "ring" : "star", [x < MIDDLE ? 330 : 950, 60]));
const mice = allAlong(8, (x) => [mouse([x < MIDDLE ? 90 : 1190, 0]), mouse([x < MIDDLE ? 220 : 1060, -60])]);
const trains = allAlong(14, (x) => column(worm, 5, x < MIDDLE ? 300 : 900, 120));
const robbers = allAlong(24, () => treasure([MIDDLE, 0]));
const worst = together(
  allAlong(25, () => swoop(1, 6)),
  allAlong(31, (x) => flock("ring", [x < MIDDLE ? 330 : 950, 60])),
  allAlong(21, () => [mouse([90, 0]), mouse([1190, 0])]),
  allAlong(40, medal),
);

const { map: size, score } = course(...stretches(LENGTH, "sea"));
const ideas = [savings, kites, balloons, barrels, guns, ballLightning, mice, trains, robbers, worst];

export const areaMaps = maps(
  "maps/survival/areas",
  Object.fromEntries(ideas.map((way, index) => [`area${index + 1}`, { ...size, things: score(...way) }])),
);
