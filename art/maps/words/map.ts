import { file, image, type Product, skeleton } from "../../workshop.ts";
import type { Things } from "./Thing.ts";
import { thing } from "./Thing.ts";
import { MapText, tuples } from "./writeMap.ts";

export interface MapDescription {
  /** The whole area; whatever lies outside is never drawn. Seen from (0, 0). */
  readonly width: number;
  readonly height: number;
  readonly levelType?: "air" | "water" | "land";
  readonly cashMultiplier?: number;
  readonly xpMultiplier?: number;
  readonly things: Things;
}

/** A map file with its pictures and figures: map("maps/episode1/prologue/prologue", { ... }). */
export function map(path: string, { width, height, things, ...settings }: MapDescription): Product[] {
  const corners = [
    [0, 0, 0],
    [width, 0, 0],
    [width, height, 0],
    [0, height, 0],
  ];
  const info = thing(
    { type: "MAPINFO", kind: "mapInfo", place: [0, 0], lines: { vertices: tuples(corners) } },
    { levelType: "air", ...settings },
  );
  const [folder, name] = [path.slice(0, path.lastIndexOf("/")), path.slice(path.lastIndexOf("/") + 1)];
  const text = new MapText(name, [info, ...things]);
  return [
    file(`${path}.map`, () => text.toString()),
    ...[...text.textures].map(({ name, picture, repeats }) =>
      image(`${folder}/gameData/${name}.${repeats ? "tex" : "png"}`, picture),
    ),
    ...[...text.figures].map((figure) => skeleton(`${folder}/gameData/${figure.name}`, figure.skeleton)),
  ];
}
