import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import type { Entity } from "./Entity.ts";
import { level } from "./EntityWorld.ts";

export function addChild(parent: Entity, child: Entity): void {
  if (isAncestorOrSelf(child, parent)) {
    Debug.log("CAN NOT ADD CHILD : CHILD IS PARENT  ", LogTag.WARNING);
    return;
  }
  if (child.hasParent()) child.breakFromParent();
  parent.children.add(child);
  child.parent = parent;
  level.current?.disturb(child);
}

function isAncestorOrSelf(candidate: Entity, entity: Entity): boolean {
  let member = entity;
  while (member !== candidate && member.hasParent()) member = member.parent;
  return member === candidate;
}

export function removeChildren(parent: Entity): void {
  const { children } = parent;
  for (let index = children.size - 1; index >= 0; index--) {
    const child = children.get(index);
    if (child.removeWithParent()) child.setRemove(true);
    else child.breakFromParent();
  }
  children.clear();
  parent.breakFromParent();
}

export function moveChildren(parent: Entity): void {
  const { children, position } = parent;
  if (children.size === 0) return;
  const dx = position.x - parent.previous.x;
  const dy = position.y - parent.previous.y;
  const angle = parent.measures.rotation - parent.previous.rotation;
  if (dx === 0 && dy === 0 && angle === 0) return;
  const radians = (angle * Math.PI) / 180;
  const sine = Math.sin(radians);
  const cosine = Math.cos(radians);
  for (const child of children) {
    child.updateFromParent(dx, dy, angle, sine, cosine);
  }
}

/** Moves an object to another place, together with its children. */
export function moveFamily(entity: Entity, x: number, y: number): void {
  const { position, previous, children } = entity;
  const dx = x - position.x;
  const dy = y - position.y;
  entity.setPosition([x, y]);
  // Move the previous position, too, or the end of the step would move the children once more.
  previous.x += dx;
  previous.y += dy;
  for (const child of children) child.updateFromParent(dx, dy, 0, 0, 1);
}

/** True if the parent, the path or the cinematic of an object may bring it into the rectangle. */
export function isLedNear(entity: Entity, rect: Rect): boolean {
  if (entity.hasParent() && entity.parent.shouldUpdateObject(rect)) return true;
  if (entity.path?.overlapsRect(rect)) return true;
  return entity.cinematicManager?.cinematic.overlapsRect(rect) ?? false;
}

/**
 * Moves the child with its parent and swings it round it. The child's own children follow; they only swing if the child
 * turns.
 */
export function followParent(
  child: Entity,
  dx: number,
  dy: number,
  sine: number,
  cosine: number,
  turn = 0,
): void {
  child.savePreviousPosition();
  const { x: centreX, y: centreY } = child.parent.position;
  const x = child.position.x + dx;
  const y = child.position.y + dy;
  child.position.setXY(
    Utility.rotatePointXSinCos(centreX, centreY, x, y, sine, cosine),
    Utility.rotatePointYSinCos(centreX, centreY, x, y, sine, cosine),
  );
  child.rotation += turn;
  level.current?.refreshGridCells(child);
  child.moveChildren();
}

/** Puts the object at the bone. By default it also takes over the bone's rotation and scale. */
export function followBone(entity: Entity, bone: Bone, turns = true, grows = true): void {
  entity.position.setXY(bone.worldX, bone.worldY);
  if (turns) entity.rotation = -bone.getWorldRotationX();
  if (grows) entity.setScaleXY(bone.getWorldScaleX(), bone.getWorldScaleY());
}

export function resolveParentBone(child: Entity): void {
  const name = child.mapInfo?.attributes.get("parentBone");
  const parentSkeleton = child.parent.gameSkeleton;
  if (!name || child.parentBone || !parentSkeleton) return;
  child.parentBone = parentSkeleton.skeleton.findBone(name);
  if (!child.parentBone) {
    Debug.noteMissing("bone", name, `${child.parent}, for ${child}`);
  }
}
