import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { CameraObject } from "../camera/CameraObject.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Cinematic } from "../entity/EntityWorld.ts";
import { getFolder } from "../map/MapResources.ts";
import type { PolygonMap } from "../map/PolygonMap.ts";
import { buildTimelines } from "./buildTimelines.ts";
import { snippet } from "./snippetFile.ts";

/** A level may keep its snippets in the folder of its mission. The code for missions sets `findFolder`. */
export const mission: { findFolder: () => string | null } = { findFolder: () => null };

/** For figures and pictures, whose size and angle come from the map alone. */
const PLAIN_SETUP = { scale: { x: 1, y: 1 }, rotation: { z: 0 } };

/**
 * Gives objects of the map their parts in a cinematic, as its snippet says. Actors that aren't on the map are left out.
 * Returns null if there is no snippet.
 */
export function loadCast(cinematic: Cinematic & Entity, map: PolygonMap): Entity[] | null {
  const path = findSnippet(cinematic, map.isLevel ? mission.findFolder() : null);
  const text = TextFileIO.readText(path);
  if (text === null) return null;
  const actors: Entity[] = [];
  for (const [name, part] of snippet(JSON.parse(text), path).actors) {
    const actor = findActor(map, name.replaceAll("'", ""));
    if (!actor) continue;
    const hasShape = actor.getDrawablePolygon() || actor instanceof CameraObject;
    const role = hasShape ? part : { ...part, setup: PLAIN_SETUP };
    actor.registerTimelineManager(cinematic.uniqueId, buildTimelines(role, actor, cinematic));
    actors.push(actor);
  }
  return actors;
}

function findSnippet({ name, mapInfo }: Entity, missionFolder: string | null): string {
  const file = `Snippets/${name}.json`;
  if (missionFolder && TextFileIO.exists(`${missionFolder}/${file}`)) return `${missionFolder}/${file}`;
  return `${getFolder(mapInfo?.mapPath ?? "")}/${file}`;
}

/** A snippet may also name the button of a menu by its collider. */
function findActor({ entityByName, colliders }: PolygonMap, name: string): Entity | null {
  const named = entityByName.get(name);
  if (named || !name.includes("GUI_Button_Collider")) return named;
  const collider = [...colliders].find((collider) => collider.name === name);
  return entityByName.get(collider?.attributes.get("belongsTo") ?? "");
}
