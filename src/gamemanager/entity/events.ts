import { Debug, LogTag } from "../../platform/Debug.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import type { Entity } from "./Entity.ts";
import { type Cinematic, level } from "./EntityWorld.ts";
import { runEffectCommand } from "./effects.ts";
import { moveFamily } from "./family.ts";
import { amount, anything, findOrder, flag, type Orders, phrase } from "./orders.ts";

/** A switch sends this value if it leaves the object alone. */
const NOT_SET = -999;
const PERMANENT_PARTICLES = 26;

/** Finds another object of the level. An unknown name is logged and returns null. */
export function findNamed(asker: Entity, name: string): Entity | null {
  const found = level.current?.entityByName(name) ?? null;
  if (!found) Debug.log(`${asker}: no object with the name "${name}"`, LogTag.WARNING);
  return found;
}

/** The orders that every object understands. */
export const commonOrders = {
  positionX: amount((entity, x) => moveFamily(entity, x, entity.position.y)),
  // Levels measure heights upwards.
  positionY: amount((entity, height) => moveFamily(entity, entity.position.x, -height)),
  HP: amount((entity, hp) => entity.resetHP(hp)),
  reset: amount((entity) => entity.reset()),
  changePath: phrase((entity, name) => entity.setPath(name)),
  changeDirection: phrase((entity, side) => entity.path?.changeDirection(side)),
  changePathType: phrase((entity, type) =>
    entity.setPathType(type === "loop" || type === "once" ? type : "pingPong"),
  ),
  breakFromParent: anything((entity, value) => {
    if (value !== 0) entity.breakFromParent();
  }),
  setParent: phrase((entity, name) => findNamed(entity, name)?.addChild(entity)),
  setChild: phrase((entity, name) => {
    const child = findNamed(entity, name);
    if (child) entity.addChild(child);
  }),
  hpBarVisible: flag((entity, isOn) => {
    if (isOn && entity.hpBar && entity.hpBar.kind !== "small") entity.showHPBar();
  }),
} satisfies Orders<Entity>;

export function handleSwitchEvent(
  entity: Entity,
  source: Entity | null,
  word: string,
  value: number | string,
): void {
  if (word === "reset" && value === NOT_SET) return;
  const order = findOrder(commonOrders, word);
  if (order?.accepts(value)) {
    order.obey(entity, value, source, word);
    // Numbers are also passed on to the object itself.
    if (typeof value === "string") return;
  }
  entity.onSwitchEvent(source, word, value);
}

/** Carries out an order as the table of the object's class defines it. */
export function obey(entity: Entity, source: Entity | null, word: string, value: number | string): void {
  const { orders } = entity.constructor as typeof Entity;
  const order = findOrder(orders, word);
  order?.obey(entity, value, source, word);
  if (order?.accepts(value) || findOrder(commonOrders, word)?.accepts(value)) return;
  const lines = [
    "===",
    `Switch event called for: ${entity.name}, but has not been implemented`,
    `Switch: ${source}, Attribute: ${word}, value: ${value}`,
    "===",
  ];
  Debug.warnOnce(lines.join("\n"));
}

/**
 * Carries out an order from a cinematic. These are the same orders that switches give, but the value may be left out to
 * switch something on: "activate", "speed|2".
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
  else if (action.toLowerCase() === "deactivate") entity.handleSwitchEventFloat(null, "activate", 0);
  else if (Number.isNaN(value)) entity.handleSwitchEventString(null, action, word);
  else entity.handleSwitchEventFloat(null, action, value);
}

/** Finds the switches that events of the object's animations turn on. */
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

/** Reads a list such as "key-name,key-name". "---" means that the list is empty. */
function readPairs(entity: Entity, attribute: string): [key: string, name: string][] {
  const list = entity.mapInfo?.attributes.get(attribute) ?? "---";
  if (list === "---") return [];
  return list.split(",").map((item) => {
    const [key = "", name = ""] = item.split("-");
    return [key, name];
  });
}

/** Handles those events of an animation that mean the same for every object. */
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
