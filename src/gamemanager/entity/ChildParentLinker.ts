/*
 * Attaches the objects of a level to their parents by name. linkAll first stores the dictionary of
 * named objects and then goes through three groups, so a parent may come later in the lists than
 * its child. The dictionary stays for later calls of linkToParent until the statics of the level
 * are freed.
 */
import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { type Entity, InvalidEntity } from "./Entity.ts";

type EntitiesByName = DictionaryKeyValue<string, Entity>;

/** Links the objects of a new level to the parents that their records name. */
export class ChildParentLinker {
  private static entities: EntitiesByName | null = null;

  static linkAll(
    entities: Iterable<Entity>,
    entitiesByName: EntitiesByName,
    moreEntities: Iterable<Entity>,
    waveChildren: EntitiesByName,
  ): void {
    ChildParentLinker.entities = entitiesByName;
    for (const entity of entities) ChildParentLinker.linkToParent(entity);
    for (const entity of moreEntities) ChildParentLinker.linkToParent(entity);
    // The method can be passed unbound because it refers to ChildParentLinker instead of this.
    waveChildren.forEach(ChildParentLinker.linkToParent);
  }

  static linkToParent(entity: Entity): void {
    if (!entity.parentName || entity.parentName === entity.name) return;
    const parent = ChildParentLinker.entities?.get(entity.parentName);
    if (parent && !(parent instanceof InvalidEntity)) parent.addChild(entity);
    else Debug.log(`NO PARENT FOUND WITH NAME ${entity.parentName}`, LogTag.WARNING);
  }

  /** Frees the named objects of the level. */
  static _deallocateStatic(): void {
    ChildParentLinker.entities?.forEach((entity) => {
      entity._deallocateClass();
    });
    // This is the dictionary that linkAll was given, not a copy, so it is emptied for its other
    // holders too.
    ChildParentLinker.entities?.clear();
    ChildParentLinker.entities = null;
  }
}

registerStatics({
  name: "ChildParentLinker",
  phase: "level",
  _deallocateStatic: ChildParentLinker._deallocateStatic,
});
