import { file, type Product } from "../../workshop.ts";
import { assetsOf } from "./assets.ts";
import { cameraNode } from "./camera.ts";
import { MapText, tuples } from "./MapText.ts";
import { type Box, group, type Things, thing } from "./Thing.ts";

interface MapDescription {
  /** The lower right corner of the map, which begins at (0, 0). Everything outside is never drawn. */
  readonly width: number;
  readonly height: number;
  readonly levelType?: "air" | "water" | "land";
  /** Factors for the player's rewards. */
  readonly cashMultiplier?: number;
  readonly xpMultiplier?: number;
  /** The lands below the flight, from its beginning. They decide its music. */
  readonly lands?: readonly string[];
  /** How many of the last lands repeat once the plane has passed them all. */
  readonly landsAgain?: number;
  readonly things: Things;
}

/** A level: map("maps/episode1/prologue/prologue", { ... }). */
export function map(path: string, level: MapDescription): Product[] {
  const [folder, name] = split(path);
  return maps(folder, { [name]: level });
}

/** Several levels in one folder, which share their pictures. */
export const maps = (folder: string, levels: Readonly<Record<string, MapDescription>>): Product[] =>
  filesOf(
    folder,
    Object.entries(levels).map(
      ([name, { width, height, things, ...settings }]) =>
        new MapText(name, [mapInfo(width, height, settings), ...things]),
    ),
  );

/** The place of the upper left corner of a menu's screen on the finished map. */
const MENU_CORNER = [-2713, -737] as const;
const SCREEN: Box = [-640, -360, 640, 360];

/**
 * A screen of the menus: menu("maps/GUI/openCrate/openCrate", [ ... ]). Places are those on the 1280 x 720 screen, and
 * the later one of two things lies above.
 */
export const menu = (path: string, things: Things): Product[] =>
  menuPart(path, [
    cameraNode([640, 360], SCREEN, { view: [0, 0], offsetY: 0.5, lockScrollX: true, lockScrollY: true }),
    ...things,
  ]);

/** A part that several screens of the menus share, such as a row at the top. */
export function menuPart(path: string, things: Things): Product[] {
  const [folder, name] = split(path);
  return filesOf(folder, [new MapText(name, [group(MENU_CORNER, mapInfo(1280, 720, {}), ...things)])]);
}

function split(path: string): [folder: string, name: string] {
  const slash = path.lastIndexOf("/");
  return [path.slice(0, slash), path.slice(slash + 1)];
}

function mapInfo(width: number, height: number, settings: Partial<MapDescription>) {
  const corners = [
    [0, 0, 0],
    [width, 0, 0],
    [width, height, 0],
    [0, height, 0],
  ];
  const lines = { vertices: tuples(corners) };
  const { levelType, cashMultiplier, xpMultiplier, lands, landsAgain } = settings;
  return thing(
    { type: "MAPINFO", kind: "mapInfo", place: [0, 0], lines },
    { levelType, cashMultiplier, xpMultiplier, lands: lands?.join(), landsAgain: landsAgain || undefined },
  );
}

function filesOf(folder: string, texts: readonly MapText[]): Product[] {
  const things = texts.flatMap((text) => text.things);
  return [
    ...texts.flatMap((text) => [
      file(`${folder}/${text.map}.map`, () => text.toString()),
      ...[...text.files].map(([name, write]) => file(`${folder}/${name}`, write)),
    ]),
    ...assetsOf(
      folder,
      things.flatMap(({ textures = [] }) => textures),
      things.flatMap(({ figure, font }) => [figure, font]).filter((asset) => asset !== undefined),
    ),
  ];
}
