import { Debug, LogTag } from "../../platform/Debug.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import type { Entity } from "./Entity.ts";
import { type Cinematic, level } from "./EntityWorld.ts";
import { runEffectCommand } from "./effects.ts";
import { moveFamily } from "./family.ts";

/** Value of a switch that leaves the attribute alone. */
const NOT_SET = -999;
const PERMANENT_PARTICLES = 26;

/** Levels write 1 as well as "true", in any capitals. */
export const isYes = (value: number | string): boolean =>
  value === 1 || String(value).toLowerCase() === "true";

/** Finds another object of the level. A name that is mistyped in the level is logged and leads to nothing. */
export function findNamed(asker: Entity, name: string): Entity | null {
  const found = level.current?.entityByName(name) ?? null;
  if (!found) Debug.log(`${asker}: no object with the name "${name}"`, LogTag.WARNING);
  return found;
}

export function handleSwitchEventFloat(
  entity: Entity,
  source: Entity | null,
  attribute: string,
  value: number,
): void {
  if (attribute === "positionX") moveFamily(entity, value, entity.position.y);
  // Levels count heights upwards.
  if (attribute === "positionY") moveFamily(entity, entity.position.x, -value);
  if (attribute === "HP") entity.resetHP(value);
  if (attribute === "reset") {
    if (value === NOT_SET) return;
    entity.reset();
  }
  entity.onSwitchEvent(source, attribute, value);
}

export function handleSwitchEventString(
  entity: Entity,
  source: Entity | null,
  attribute: string,
  value: string,
): void {
  switch (attribute) {
    case "changePath":
      if (level.current) entity.setPath(value);
      break;
    case "changeDirection":
      entity.path?.changeDirection(value);
      break;
    case "changePathType":
      entity.setPathType(value === "loop" || value === "once" ? value : "pingPong");
      break;
    case "breakFromParent":
      entity.breakFromParent();
      break;
    case "setParent":
      findNamed(entity, value)?.addChild(entity);
      break;
    case "setChild":
      addNamedChild(entity, value);
      break;
    case "hpBarVisible":
      if (value === "true" && entity.hpBar && entity.hpBar.kind !== "small") entity.showHPBar();
      break;
    default:
      entity.onSwitchEvent(source, attribute, value);
  }
}

/**
 * A scene gives the same orders as a switch, and may leave out the value of one that is to go on: "activate",
 * "speed|2".
 */
export function runScriptAction(
  entity: Entity,
  action: string,
  params: readonly string[],
  cinematic: Cinematic | null,
): void {
  if (cinematic?.target && cinematic.target !== entity) {
    cinematic.target.onScriptAction(action, params, cinematic);
    return;
  }
  const word = params[1]?.trim() ?? "1";
  const value = readNumber(word);
  if (action === "hide" || action === "unHide") entity.hidden = action === "hide";
  else if (action === "breakFromParent") entity.breakFromParent();
  else if (action.toLowerCase() === "deactivate") entity.handleSwitchEventFloat(null, "activate", 0);
  else if (Number.isNaN(value)) entity.handleSwitchEventString(null, action, word);
  else entity.handleSwitchEventFloat(null, action, value);
}

function addNamedChild(parent: Entity, name: string): void {
  const child = findNamed(parent, name);
  if (child) parent.addChild(child);
}

/** Looks up what the events of the object's animations turn on. */
export function readSwitches(entity: Entity): void {
  for (const [key, name] of readPairs(entity, "switchToActivate")) {
    const found = level.current?.switchByName(name);
    if (found) entity.switchesToActivate.put(key, found);
    else Debug.log(`${entity}: no switch with the name "${name}"`, LogTag.WARNING);
  }
}

export function readBulletSpawners(entity: Entity): void {
  for (const [key, name] of readPairs(entity, "bulletSpawnerToActivate")) {
    const found = level.current?.spawnerByName(name);
    if (found) entity.bulletSpawnersToActivate.put(key, found);
    else Debug.log(`${entity}: no bullet spawner with the name "${name}"`, LogTag.WARNING);
  }
}

/** Reads "key-name,key-name"; "---" stands for none. */
function readPairs(entity: Entity, attribute: string): [key: string, name: string][] {
  const list = entity.mapInfo?.attributes.get(attribute) ?? "---";
  if (list === "---") return [];
  return list.split(",").map((item) => {
    const [key = "", name = ""] = item.split("-");
    return [key, name];
  });
}

/** What a key of an animation means for every object alike. */
export function handleAnimationEvent(entity: Entity, event: Readonly<AnimationEvent>): void {
  runEffectCommand(entity, event.int);
  const { text } = event;
  if (event.float === PERMANENT_PARTICLES) level.current?.spawnPermanentParticles(entity, text);
  if (text.includes("switchEvent")) entity.switchesToActivate.get(readKey(text))?.switchOn();
  if (text.includes("bulletSpawnerEvent")) entity.bulletSpawnersToActivate.get(readKey(text))?.restart();
}

function readKey(text: string): string {
  return text.split(",")[1] ?? "";
}
