/*
 * The picture of the ground and its colliders come from the same lists of points. `countryside`
 * gets them joined into one surface, while `down` closes them into separate shapes for the
 * colliders. Moving a point changes both, but farm things, vehicles and the player keep their own
 * coordinates and must be moved by hand.
 */
import { along } from "../../paint/maths.ts";
import { bales, cows, scarecrows } from "../../worlds/sunflowerFarm/animals.ts";
import { barns, windmills } from "../../worlds/sunflowerFarm/buildings.ts";
import { fences, fruitTrees, sunflowers } from "../../worlds/sunflowerFarm/plants.ts";
import {
  bombSite,
  cameraNode,
  collider,
  hoverBoard,
  lorry,
  map,
  type Point,
  player,
  vehicle,
} from "../mapWorkshop.ts";
import { countryside, farmThing } from "./countryside.ts";

/**
 * The map is 200 units deeper than the camera shows, so the "death" box, from y = 1580 to 1640,
 * stays out of view.
 */
const [WIDTH, HEIGHT] = [6000, 1640];
/** The camera never shows anything below this. */
const FOOT = 1440;
const [PLATEAU, PLAIN] = [1080, 1230];
const [WALL, EDGE, BRINK] = [150, 3000, 5000];

/** Two hills, nowhere steeper than 15 degrees. */
const hills = along(41, (t): Point => [1000 + 1800 * t, PLATEAU - 37 * (1 - Math.cos(4 * Math.PI * t))]);
/**
 * The hills rise by up to 74: at x = 2350, t is 0.75 and the cosine is -1, so y is 1080 - 74 =
 * 1006. The farm things on the hills repeat such offsets.
 */
const upperLand: readonly Point[] = [[WALL, PLATEAU], ...hills, [EDGE, PLATEAU]];
/** This slope is too steep for any tank. */
const abyss: readonly Point[] = [
  [BRINK, PLAIN],
  [BRINK + 110, HEIGHT],
];
/**
 * The first point draws the cliff down to the bottom. The collider leaves it out with `slice(1)`,
 * because `down` adds that corner itself.
 */
const bank: readonly Point[] = [
  [5640, HEIGHT],
  [5640, PLAIN - 90],
  [WIDTH, PLAIN - 90],
];

/**
 * Adds the corners below the last point and then the first, so a line from left to right closes
 * without crossing itself.
 */
const down = (line: readonly Point[]): Point[] => [
  ...line,
  [line.at(-1)?.[0] ?? 0, HEIGHT],
  [line[0]?.[0] ?? 0, HEIGHT],
];

/** Land seen from the side, for tanks. It leads from a wall over two hills and down a step into an abyss. */
export const ground = map("maps/ground/ground", {
  width: WIDTH,
  height: HEIGHT,
  levelType: "land",
  things: [
    cameraNode([WIDTH / 2, HEIGHT / 2], [-WIDTH / 2, -HEIGHT / 2, WIDTH / 2, HEIGHT / 2], {
      view: [700 - WIDTH / 2, 800 - HEIGHT / 2],
      offsetX: 0.4,
      offsetY: 0.6,
      lerp: 0.12,
      hardLimit_left: WIDTH / 2,
      hardLimit_right: WIDTH / 2,
      hardLimit_top: HEIGHT / 2,
      hardLimit_bottom: FOOT - HEIGHT / 2,
      isTrapPlayerX: true,
      isTrapPlayerY: true,
    }),
    countryside([[0, 620], [WALL, 620], ...upperLand, [EDGE, PLAIN], ...abyss, ...bank], FOOT),
    farmThing(barns, "red", [650, PLATEAU], 0.62),
    farmThing(fruitTrees, "apples", [1230, PLATEAU - 25], 0.6),
    farmThing(cows, "black", [1460, PLATEAU - 74], 0.6),
    farmThing(fruitTrees, "blossom", [2080, PLATEAU - 28], 0.6),
    farmThing(scarecrows, "red", [2350, PLATEAU - 74], 0.6),
    farmThing(fences, "white", [2880, PLATEAU], 0.8),
    farmThing(windmills, "red", [4420, PLAIN], 0.5),
    farmThing(sunflowers, "yellow", [3560, PLAIN], 0.7),
    farmThing(bales, "hen", [4800, PLAIN], 0.7),
    farmThing(fruitTrees, "lemons", [5840, PLAIN - 90], 0.6),
    collider([0, 0], [0, 620, WALL, HEIGHT]),
    collider([0, 0], down(upperLand)),
    collider([0, 0], down([[EDGE - 100, PLAIN], ...abyss])),
    collider([0, 0], down(bank.slice(1))),
    collider([0, 0], [BRINK, HEIGHT - 60, 5700, HEIGHT], { role: "death", priority: 1 }),
    player([700, 800, 10], { playerType: "land", flyUpwardVelocity: 0 }),
    vehicle([420, 1000, 8], { ride: "corkTank" }),
    vehicle([930, 960, 8], { ride: "eggWalker" }),
    hoverBoard([3260, PLAIN - 20, 7]),
    lorry([3800, 1100, 5]),
    bombSite([4150, 1100, 5], { gravity: 0.5 }),
    vehicle([3480, 1050, 8], { ride: "helicopter" }),
    vehicle([4600, 1000, 8], { ride: "whale" }),
  ],
});
