import { mistake } from "../../tools/assets/mistake.ts";
import type { Brush } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { image, imagePackage, type PackagePage, type Picture, type Product } from "../workshop.ts";
import { type Decoration, densityOf, type Hour, imagesOf, type Side } from "./Decoration.ts";

/** The edges of the picture behind everything. It is larger than the screen, because the camera rolls in bends. */
export const SKY = { left: -720, right: 720, top: -410, bottom: 410 };

/**
 * The colours of the plain ground, which also show through the clear parts of textures. The far road fades into `far`.
 * Two more digits ("#86c4c080") make the ground partly clear: the lower half of the sky's picture then shines through,
 * as in still water.
 */
export interface GroundColours {
  readonly far: string;
  readonly near: string;
}

/** Things along the road, which take turns. Each thing's looks take turns, too. */
export interface Row {
  readonly things: readonly Decoration[];
  /** How many segments there are between two things, and between the start of the place and the first thing. */
  readonly every: number;
  readonly start?: number;
  /** True if segments are counted from the start line instead, so that things fit what is painted on the road. */
  readonly isInStep?: boolean;
  /** The things' distance from the middle of the road, in half road widths: 1 is its edge. */
  readonly from: number;
  /** How much farther away some of them may stand. */
  readonly spread?: number;
  /** The side of the road. Without it, the things stand on both sides. */
  readonly side?: Side;
}

/** A part of a lap that looks the same all along, such as the beach, the village or the wood. */
export interface Place {
  readonly left: GroundColours;
  readonly right: GroundColours;
  readonly rows: readonly Row[];
}

/** One of the ten lands for races. Each has four races. */
export interface World<PlaceName extends string = string> {
  /** 1 to 10, in the order in which the player reaches the worlds. */
  readonly number: number;
  readonly hour: Hour;
  /** Paints the sky and the distant land. (0, 0) is the middle of the horizon. */
  readonly sky: (brush: Brush) => void;
  /** The road near the player, and a calmer one for far away. */
  readonly road: Picture;
  readonly farRoad: Picture;
  /** The ground beside the road, mirrored on the right: first the kerb with its verge, then the open ground. */
  readonly shoulder: Picture;
  readonly ground: Picture;
  /** The arch over the start line, the arrow signs of bends, which point to the left, and the world's landmark. */
  readonly arch: Decoration;
  readonly bendSign: Decoration;
  readonly landmark: Row;
  /** The places of this world. A lap can lead through several of them. */
  readonly places: Readonly<Record<PlaceName, Place>>;
}

export const world = <PlaceName extends string>(description: World<PlaceName>): World<PlaceName> =>
  description;

export const folderOf = ({ number }: World): string => `level${number}`;

/** Makes all pictures of a world. */
export function paintWorld(land: World): Product[] {
  const folder = `Images/roadAssets/${folderOf(land)}`;
  const frame = {
    width: SKY.right - SKY.left,
    height: SKY.bottom - SKY.top,
    anchor: [-SKY.left, -SKY.top] as const,
    finish: null,
    untrimmed: true,
  };
  return [
    image(`${folder}/sky.png`, sprite(frame, land.sky)),
    image(`${folder}/roadTexture.png`, land.road),
    image(`${folder}/roadTexture_2.png`, land.farRoad),
    image(`${folder}/merge.png`, land.shoulder),
    image(`${folder}/ground.png`, land.ground),
    imagePackage(`Images/levelPackage/${folderOf(land)}/package`, pagesOf(land)),
  ];
}

/** Packs the things of a world into pages. Things with the same `detail` share a page. */
function pagesOf(land: World): PackagePage[] {
  const things = decorationsOf(land);
  const details = [...new Set(things.map(({ detail }) => detail))].sort();
  // The first world's things are in a folder that loads with the first race.
  const folder = land.number === 1 ? "Images/decoImages" : `Images/roadAssets/${folderOf(land)}`;
  return details.map((detail) => ({
    path: `${folder}/things${detail}.png`,
    density: densityOf(detail),
    images: Object.assign(
      {},
      ...things.filter((thing) => thing.detail === detail).map((thing) => imagesOf(thing, land.hour)),
    ),
  }));
}

const UNDRAWN = /^turning(Night)?$/i;

/** Lists everything that stands in a world. Each thing is there once, with all looks that are used. */
function decorationsOf(land: World): Decoration[] {
  const rows = [land.landmark, ...Object.values(land.places).flatMap(({ rows }) => rows)];
  const things = new Map<string, Decoration>();
  for (const thing of [land.arch, land.bendSign, ...rows.flatMap((row) => row.things)]) {
    const { name, room } = thing;
    if (UNDRAWN.test(name)) mistake(`decoration("${name}"): The game leaves out road signs of this name.`);
    // The game ignores capitals in the names of pictures.
    const known = things.get(name.toLowerCase());
    // Copies of a thing share its `room`. If that differs, there are two things with one name.
    if (known && known.room !== room)
      mistake(`decoration("${name}"): Another one is called "${known.name}", and their pictures would mix.`);
    things.set(name.toLowerCase(), { ...thing, looks: { ...known?.looks, ...thing.looks } });
  }
  return [...things.values()];
}
