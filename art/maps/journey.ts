import { mistake } from "../../tools/assets/mistake.ts";
import { canyon } from "../flight/lands/canyon.ts";
import { farm } from "../flight/lands/farm.ts";
import { SEAM } from "../flight/lands/joins.ts";
import { GATE, type Land, roadOf, TILE } from "../flight/lands/Land.ts";
import * as tiles from "../flight/lands/lands.picture.ts";
import { sunlight } from "../flight/lands/overhead.ts";
import { sea } from "../flight/lands/sea.ts";
import { snow } from "../flight/lands/snow.ts";
import { sprite } from "../paint/picture.ts";
import type { ImageThing } from "../workshop.ts";
import {
  figure,
  image,
  type Point,
  path,
  surface,
  type Thing,
  type Things,
  texture,
  walker,
} from "./mapWorkshop.ts";

interface Part {
  readonly land: Land;
  readonly tile: ImageThing;
  /** The land that can follow this one, and the picture that joins the two. */
  readonly next: keyof typeof PARTS;
  readonly seam: ImageThing;
}

/** The lands follow each other in a ring. */
const PARTS = {
  sea: { land: sea, tile: tiles.seaTile, next: "farm", seam: tiles.seaToFarm },
  farm: { land: farm, tile: tiles.farmTile, next: "canyon", seam: tiles.farmToCanyon },
  canyon: { land: canyon, tile: tiles.canyonTile, next: "snow", seam: tiles.canyonToSnow },
  snow: { land: snow, tile: tiles.snowTile, next: "sea", seam: tiles.snowToSea },
} as const satisfies Readonly<Record<string, { readonly next: string } & Omit<Part, "next">>>;

export type LandName = keyof typeof PARTS;

const GROUND = -15;
const ON_THE_ROAD = -12;
const ABOVE_THE_ROAD = -10;
/** Above all land, and below everything that flies. */
const IN_THE_LIGHT = -7;
/** At this depth a thing keeps its place on the screen. */
const HORIZON = -1000;
/**
 * The light is so soft that its picture can be this much smaller than the screen. It reaches a little over the edges.
 */
const LIGHT = { width: 320, height: 180, size: 4.2 } as const;
const light = texture(
  "sunlight",
  sprite({ ...LIGHT, finish: null, untrimmed: true }, (brush) => sunlight(brush, LIGHT.width, LIGHT.height)),
);

/** The road ends this far above the map, so that players never see the karts stop. */
const BEYOND = -200;
/** How many units a kart drives in a step. */
const PACE = 1.4;
/** How far the two lanes lie from the middle of the road. */
const LANES = [-13, 13];

/**
 * The land under a flight, from its beginning at the bottom to its end: `journey("sea", "sea", "farm")`. Each name is a
 * tile of 1280 x 1080, with karts that race on its road. A land can be followed by itself or by the next one of sea,
 * farm, canyon, snow.
 */
export function journey(...names: readonly LandName[]): Journey {
  return lay(names, 0, []);
}

interface Journey {
  readonly height: number;
  readonly things: Things;
}

/** How much farther than its lands an endless flight can go. This is enough for 45 minutes. */
const WAY_ON = 300 * TILE.height;
/**
 * Fewer tiles than this can't repeat, because the same tile would be needed at the bottom and at the top of the screen.
 */
const FEWEST_AGAIN = 3;

/** Returns how many of the last lands can repeat forever: a whole round of the ring, or only the last land. */
export function countLandsAgain(names: readonly LandName[]): number {
  const [first, last] = [names[0], names.at(-1)];
  const newRound = names.findLastIndex((name, index) => name === first && names[index - 1] !== first);
  if (last && PARTS[last].next === first && newRound > 0) return names.length - newRound;
  return names.slice(-FEWEST_AGAIN).every((name) => name === last) ? FEWEST_AGAIN : 0;
}

/** The land under a flight that may go on beyond its lands. The last ones then repeat. */
export function endlessJourney(...names: readonly LandName[]): Journey {
  const again = countLandsAgain(names);
  return lay(names, again > 0 ? WAY_ON : 0, again > 0 ? names.slice(-again) : []);
}

function lay(names: readonly LandName[], above: number, next: readonly LandName[]): Journey {
  const height = above + names.length * TILE.height;
  const topOf = (index: number) => height - (index + 1) * TILE.height;
  const ground = names.map((name, index) => cover(PARTS[name].tile, topOf(index), 0, TILE.height));
  const seams = [...names.slice(1), ...next.slice(0, 1)].flatMap((name, index) => {
    const below = PARTS[names[index] as LandName];
    const y = topOf(index);
    if (below.land === PARTS[name].land) return [];
    if (below.next !== name) mistake(`"${names[index]}" is followed by "${below.next}", not by "${name}".`);
    const arch = image(texture("gate", tiles.gatePicture), [GATE, y + 14, ABOVE_THE_ROAD]);
    return [cover(below.seam, y, -SEAM.above, SEAM.below), arch];
  });
  const road = [...names, ...next.slice(0, FEWEST_AGAIN)].flatMap((name, index) =>
    roadOf(PARTS[name].land).map(([x, y]): Point => [x, y + topOf(index)]),
  );
  if (above === 0) road.push([GATE, BEYOND]);
  const day = image(light, [TILE.width / 2, height / 2, IN_THE_LIGHT], {
    moveWithPlayer: HORIZON,
    size: LIGHT.size,
  });
  return { height, things: [ground, seams, race(names, road, topOf), day] };
}

const fileName = ({ path }: { readonly path: string }) => path.replace(/.*\/|\.png$/g, "");

function cover(picture: ImageThing, y: number, top: number, bottom: number): Thing {
  return surface(texture(fileName(picture), picture), [0, y, GROUND], [0, top, TILE.width, bottom]);
}

/** The karts of all lands. Each land has its own, and they drive up the road to its end. */
function race(names: readonly LandName[], road: readonly Point[], topOf: (index: number) => number): Things {
  const karts = names.flatMap((name, index) =>
    PARTS[name].land.racers.map((kart, place): Thing => {
      const start = topOf(index) + TILE.height * 0.75 + place * 50;
      const [x] = road.find(([, y]) => y <= start) ?? [TILE.width / 2];
      return walker(
        figure(`${fileName(kart)}Kart`, kart),
        [x + (LANES[place % 2] ?? 0), start, ON_THE_ROAD],
        {
          speed: PACE,
          pathType: "once",
        },
      );
    }),
  );
  return [
    karts,
    LANES.map((side, lane) =>
      path(
        [0, 0],
        road.map(([x, y]) => [x + side, y]),
        { belongsTo: karts.filter((_, place) => place % 2 === lane) },
      ),
    ),
  ];
}
