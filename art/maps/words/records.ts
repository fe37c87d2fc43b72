import { parseMap } from "../../../src/gamemanager/map/mapText.ts";
import { mistake } from "../../../tools/assets/mistake.ts";
import type { Figure, Font, Texture } from "./assets.ts";
import { type Box, type Thing, thing } from "./Thing.ts";

/** The parts of a record that a thing has fields for. All others are kept as `lines`. */
const KNOWN = "type name position rotation scale bounds texture font attributes mapPath".split(" ");

const readNumbers = (text: string): number[] => text.replace(/[()]/g, "").split(",").map(Number);

/**
 * Reads things that were placed with the developers' tools, which save them as a file beside the map's source: `things:
 * [records(strewn, [tent, cumulus])]`. The second list has everything that the records show.
 */
export function records(text: string, assets: readonly (Texture | Figure | Font)[]): Thing[] {
  const find = (name: string) =>
    assets.find((asset) => asset.name === name) ??
    mistake(`Hand records(...) the picture "${name}" as well.`);
  return parseMap(text, "", false).map((record) => {
    const read = (key: string) => readNumbers(record.getOrDefault(key, ""));
    const [x = 0, y = 0, depth = 0] = read("position");
    const [, , turn = 0] = read("rotation");
    const [width = 1, height = 1] = read("scale");
    const shown = record.getOrDefault("texture", "").split(",").filter(Boolean).map(find);
    const [first] = shown;
    const isFigure = first !== undefined && !("repeats" in first);
    const settings = record.getOrDefault("attributes", "").split(";").filter(Boolean);
    const font = record.get("font");
    return thing(
      {
        type: record.getOrDefault("type", ""),
        kind: "",
        place: [x, y, depth],
        ...(record.containsKey("bounds") && { box: read("bounds") as unknown as Box }),
        ...(isFigure ? { figure: first as Figure } : { textures: shown as Texture[] }),
        ...(font !== null && { font: find(font) as Font }),
        lines: Object.fromEntries(
          record.keys().flatMap((key) => (KNOWN.includes(key) ? [] : [[key, record.getOrDefault(key, "")]])),
        ),
      },
      {
        name: record.getOrDefault("name", ""),
        turn: -turn,
        size: [width, height],
        ...Object.fromEntries(settings.map((setting) => setting.split("="))),
      },
    );
  });
}
