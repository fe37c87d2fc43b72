import { mistake } from "../../tools/assets/mistake.ts";
import type { Brush } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { image, imagePackage, type PackagePage, type Picture, type Product } from "../workshop.ts";
import { type Decoration, densityOf, type Hour, imagesOf, type Side } from "./Decoration.ts";

/** Size of the picture behind everything. The camera rolls with the bends, so it is larger than the screen. */
export const SKY = { left: -720, right: 720, top: -410, bottom: 410 };

/**
 * The plain ground, which also shows through textures that are partly clear, and which the far road fades into. A `far`
 * with two more digits ("#86c4c080") is so clear: the lower half of the sky's picture shines through as in still water.
 */
export interface GroundColours {
  readonly far: string;
  readonly near: string;
}

/** Things along the road, one after the other; they take turns, and so do their looks. */
export interface Row {
  readonly things: readonly Decoration[];
  /** Segments from one to the next, and from the start of the place to the first. */
  readonly every: number;
  readonly start?: number;
  /** Counts its segments from the start line instead, so that it meets what is painted on the road. */
  readonly isInStep?: boolean;
  /** Where they begin, in road half-widths from the middle of the road: 1 is its edge. */
  readonly from: number;
  /** By how much more they may stand away from it. */
  readonly spread?: number;
  /** Default: both. */
  readonly side?: Side;
}

/** A stretch that looks the same all along: the beach, the village, the wood. */
export interface Place {
  readonly left: GroundColours;
  readonly right: GroundColours;
  readonly rows: readonly Row[];
}

/** One of the ten lands in which the races run: four races each. */
export interface World<PlaceName extends string = string> {
  /** 1 to 10, in the order in which the player reaches them. */
  readonly number: number;
  readonly hour: Hour;
  /** Paints sky and far land; (0, 0) is the middle of the horizon. */
  readonly sky: (brush: Brush) => void;
  /** The road close by and, calmer, far away. */
  readonly road: Picture;
  readonly farRoad: Picture;
  /** Kerb and verge on both sides, mirrored on the right, and what lies outside of them. */
  readonly shoulder: Picture;
  readonly ground: Picture;
  /** The arch over the start line, the arrow signs of bends (they point to the left), and the world's sight. */
  readonly arch: Decoration;
  readonly bendSign: Decoration;
  readonly landmark: Row;
  /** A lap may lead through several of them. */
  readonly places: Readonly<Record<PlaceName, Place>>;
}

export const world = <PlaceName extends string>(description: World<PlaceName>): World<PlaceName> =>
  description;

export const folderOf = ({ number }: World): string => `level${number}`;

/** All that is painted for a world. */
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

/** Things of the same detail share a page. */
function pagesOf(land: World): PackagePage[] {
  const things = decorationsOf(land);
  const details = [...new Set(things.map(({ detail }) => detail))].sort();
  // What lies with the first road is there at the start, and the start should be quick.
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

/** Everything that stands in a world, each thing once, in all the looks in which it is used. */
function decorationsOf(land: World): Decoration[] {
  const rows = [land.landmark, ...Object.values(land.places).flatMap(({ rows }) => rows)];
  const things = new Map<string, Decoration>();
  for (const thing of [land.arch, land.bendSign, ...rows.flatMap((row) => row.things)]) {
    const { name, room } = thing;
    if (UNDRAWN.test(name)) mistake(`decoration("${name}"): The game leaves out road signs of this name.`);
    // It finds their pictures whatever their capitals are.
    const known = things.get(name.toLowerCase());
    // Only one that was described anew has a room of its own.
    if (known && known.room !== room)
      mistake(`decoration("${name}"): Another one is called "${known.name}", and their pictures would mix.`);
    things.set(name.toLowerCase(), { ...thing, looks: { ...known?.looks, ...thing.looks } });
  }
  return [...things.values()];
}
