/*
 * Builds the animated loading screen, with three planes over a moving sea and clouds above them,
 * and the small picture of the hero for the loading bar. `flying`, `cloud` and `ground` each give
 * a `Part` with bones, slots and moves, and `loading` merges the parts into one skeleton with one
 * animation. Each movement ends where it began after `LENGTH` seconds, otherwise the loop would
 * show a jerk.
 */
import { fineImage } from "../gui/fineImage.ts";
import { Brush } from "../paint/Brush.ts";
import { rad } from "../paint/maths.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { type Bone, type BoneTracks, type Slot, skeleton } from "../workshop.ts";
import { paintLand, TILE } from "./lands/Land.ts";
import { overcast } from "./lands/overhead.ts";
import { sea } from "./lands/sea.ts";
import { dustHopper } from "./planes/fleet/dustHopper.skeleton.ts";
import { lockHead } from "./planes/fleet/lockHead.skeleton.ts";
import { starlight } from "./planes/fleet/starlight.skeleton.ts";
import type { Plane } from "./planes/Plane.ts";
import { paintBody, paintPilot, paintPlane } from "./planes/paintPlane.ts";
import { propeller } from "./planes/skeleton.ts";
import { FAR_SHADOW, shadowOf } from "./shadow.ts";

const FOLDER = "Images/GUI/FlightLoading";
/** Seconds in which the land passes by once, as fast as in a flight. */
const LENGTH = 9;
/**
 * Multiplied by the size of a plane for its body and pilot, so that enlarging doesn't blur them:
 * the hero at size 2 is painted at 3.6.
 */
const DENSITY = 1.8;
const ROOM = 190;

/**
 * The names of bones must differ between parts, because merging lets a later part replace an
 * earlier bone or move of the same name. That is why `flying` puts the plane's name in front and
 * `cloud` adds its seed.
 */
interface Part {
  readonly bones: Record<string, Bone>;
  readonly slots: readonly Slot[];
  readonly moves: Record<string, BoneTracks>;
}

/** A plane with its pilot that sways in the air while its propellers turn. */
function flying(plane: Plane, name: string, [x, y]: readonly [number, number], size: number): Part {
  const [seatX, seatY] = plane.seat;
  const propellers = plane.propellers.map((one, i) => propeller(one, `${name}Propeller${i}`, DENSITY));
  const hubs = Object.entries(
    Object.assign({}, ...propellers.map(({ bones }) => bones)) as Record<string, Bone>,
  );
  // Seven keys, 1.5 seconds apart, switch between two heights. The first and the last are both
  // even and therefore equal, which closes the loop. With a reach of 7 the hero starts at -7 and
  // his friends at 7, so they sway against each other.
  const sway = (reach: number, from: number): BoneTracks["move"] =>
    [0, 1, 2, 3, 4, 5, 6].map((i) => [(i * LENGTH) / 6, 0, (i % 2 ? reach : -reach) * from] as const);
  // Hubs that hang on "body" are hung on this plane's bone instead, since the skeleton has no bone
  // of that name; other parents stay. From `spin` just the bone names are taken. The new track
  // makes 30 whole turns in the 9 seconds, so the propeller ends at the angle it started from.
  return {
    bones: {
      [name]: { x, y, scaleX: size, scaleY: size },
      [`${name}Shadow`]: { ...FAR_SHADOW, on: name },
      [`${name}Pilot`]: { on: name, x: seatX, y: seatY },
      ...Object.fromEntries(
        hubs.map(([bone, look]) => [bone, look.on === "body" ? { ...look, on: name } : look]),
      ),
    },
    slots: [
      {
        name: `${name}Shadow`,
        picture: shadowOf(ROOM, ROOM, (brush) => paintBody(brush, plane, 0)),
        colour: "#ffffff59",
      },
      {
        name,
        picture: sprite({ width: ROOM, height: ROOM, density: DENSITY * size }, (brush) =>
          paintBody(brush, plane, 0),
        ),
      },
      {
        name: `${name}Pilot`,
        picture: sprite({ width: 110, height: 110, density: DENSITY * size }, (brush) =>
          paintPilot(brush, plane, 0),
        ),
      },
      ...propellers.flatMap(({ slots }) => slots),
    ],
    moves: {
      [name]: {
        move: sway(7, size > 1.5 ? 1 : -1),
        rotate: [
          [0, -2],
          [LENGTH / 2, 2],
          [LENGTH, -2],
        ],
      },
      ...Object.fromEntries(
        propellers.flatMap(({ spin }) =>
          Object.keys(spin).map((bone) => [
            bone,
            {
              rotate: [
                [0, 20],
                [LENGTH, 20 + 360 * 30, "linear"],
              ],
            } satisfies BoneTracks,
          ]),
        ),
      ),
    },
  };
}

/** A cloud that passes by above everything and then starts again above the screen. */
function cloud(seed: number, x: number, phase: number): Part {
  // `phase` is the part of the way already covered at the start, and has to lie between 0 and 1
  // without reaching either, or the keys would collide or pass the end. With 0.2 the cloud starts
  // 300 along its way, reaches 1500 at 7.2 seconds, jumps back to 0 and is at 300 again after 9.
  // Both stretches have nearly the same speed.
  const way = 1500;
  const turn = LENGTH * (1 - phase);
  const name = `cloud${seed}`;
  return {
    bones: { [name]: { x, y: -way / 2 } },
    slots: [
      {
        name,
        picture: sprite({ width: 480, height: 300, density: 1, finish: null }, (brush) =>
          overcast(brush, 0, 0, 400, seed),
        ),
      },
    ],
    moves: {
      [name]: {
        move: [
          [0, 0, way * phase],
          [turn, 0, way, "linear"],
          [turn + 0.01, 0, 0, "step"],
          [LENGTH, 0, way * phase, "linear"],
        ],
      },
    },
  };
}

const land = sprite(
  { width: TILE.width, height: TILE.height, density: 1, finish: null, untrimmed: true },
  (brush) => {
    // `paintLand` starts at the upper left corner, but this sprite has its origin in the middle.
    // So the land is painted on a sheet of its own and stamped half a tile up and to the left.
    const sheet = new Brush(TILE.width, TILE.height, 1);
    paintLand(sheet, sea);
    brush.stamp(sheet, -TILE.width / 2, -TILE.height / 2);
  },
);

/** The tile of land, and the same tile above it. */
const ground: Part = {
  bones: { land: {}, landAbove: { on: "land", y: -TILE.height } },
  slots: [
    { name: "land", picture: land },
    { name: "landAbove", picture: land },
  ],
  moves: {
    land: {
      move: [
        [0, 0, 0],
        [LENGTH - 0.01, 0, TILE.height, "linear"],
        [LENGTH, 0, 0, "step"],
      ],
    },
  },
};

/**
 * The order here is the order of the slots, from back to front: land, friends, hero and then the
 * clouds, which pass over them all. The land jumps back after exactly one tile height, which can't
 * be seen because the tile above it is the same.
 */
const parts = [
  ground,
  flying(lockHead, "left", [-330, 70], 1.25),
  flying(starlight, "right", [330, 70], 1.25),
  flying(dustHopper, "hero", [0, -40], 2),
  cloud(3, -520, 0.2),
  cloud(7, 540, 0.62),
  cloud(11, -430, 0.8),
];

/** Three friends on their way, for the loading screen of a flight. */
export const loading = skeleton(`${FOLDER}/squadron`, {
  bones: Object.assign({}, ...parts.map(({ bones }) => bones)),
  slots: parts.flatMap(({ slots }) => slots),
  animations: {
    idle: { length: LENGTH, loop: true, bones: Object.assign({}, ...parts.map(({ moves }) => moves)) },
  },
  needs: { animations: ["idle"] },
});

/** The hero in his plane, who flies in front of the loading bar's filling. */
export const rider = fineImage(
  `${FOLDER}/rider.png`,
  sprite(
    { width: 90, height: 90, unit: 0.44, untrimmed: true, finish: { contour: 4, colour: UI.cream } },
    (brush) => brush.at(0, 0, rad(90), 1, () => paintPlane(brush, dustHopper)),
  ),
);
