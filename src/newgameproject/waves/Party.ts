import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { FirstState } from "../../gamemanager/entity/FirstState.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PathWay } from "../../gamemanager/map/PathWay.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { waveMemberSettings } from "./waveSettings.ts";

/** Parties that were copied. The map doesn't know their members by name, so they are released separately. */
const copies: Party[] = [];

/** An object with everything that is attached to it. A party waits outside the map until it is its turn. */
export class Party {
  private readonly entities: readonly Entity[];
  /** The entities, and those that they have made for themselves, such as beams. */
  private everybody: readonly Entity[] = [];
  private firstState: FirstState | null = null;

  constructor(
    private readonly map: PolygonMap,
    readonly object: GameObject,
  ) {
    const { scale } = waveMemberSettings.read(object.name, object.mapInfo?.attributes ?? null);
    if (scale !== null) object.setScale(scale);
    this.entities = listFamily(object);
  }

  /** Takes the party off the map, where it has been since loading. */
  hold(): void {
    for (const entity of this.entities) {
      this.map.entities.remove(entity);
      if (entity.gameObject) this.map.gameObjects.delete(entity.gameObject);
    }
  }

  initialize(): void {
    for (const entity of this.entities) entity.initializeAfterLoad();
  }

  /** Lets the members find each other by their names, although earlier copies have the same names. */
  private initializeAmongNamesakes(): void {
    const { entityByName } = this.map;
    const namesakes = this.entities.map(({ name }) => entityByName.get(name));
    for (const entity of this.entities) entityByName.put(entity.name, entity);
    this.initialize();
    for (const entity of namesakes) if (entity) entityByName.put(entity.name, entity);
  }

  /** Remembers the party as it is now, so that it can come more than once. */
  remember(): void {
    this.everybody = this.entities.flatMap((entity) => [entity, ...entity.getAttendants()]);
    this.firstState = new FirstState(this.everybody);
  }

  /** True if nothing of the party is on the map any more. */
  isFree(): boolean {
    for (let index = 0; index < this.everybody.length; index++) {
      if (this.map.entities.has(this.everybody[index]!)) return false;
    }
    return true;
  }

  beginAnew(): void {
    const { object } = this;
    this.firstState?.restore();
    // The parent has dropped the object since then, so attach it again.
    if (object.hasParent()) object.parent.addChild(object);
    // A swimmer's bubbles leave the map with him.
    for (const entity of this.entities) entity.gameObject?.addBubbleGenerator();
  }

  /** Moves the object, and its companions with it. */
  placeAt(x: number, y: number): void {
    const { object } = this;
    object.savePreviousPosition();
    object.setPosition([x, y]);
    object.moveChildren();
  }

  enterMap(): void {
    for (const entity of this.entities) {
      entity.setRemove(false);
      MapEntityFactory.addEntityToMap(this.map, entity, entity.name);
    }
    if (this.object.enemy) this.map.enemies.add(this.object);
  }

  /** Makes another party from the same records. */
  copy(): Party | null {
    const { map } = this;
    const byName = new DictionaryKeyValue<string, Entity>();
    for (const { mapInfo } of this.entities) {
      const copy = mapInfo && MapEntityFactory.createGameObject(map, mapInfo);
      if (!copy) continue;
      const parentName = copy.parentName ?? "";
      const parent = byName.get(parentName) ?? map.entityByName.get(parentName);
      parent?.addChild(copy);
      byName.put(copy.name, copy);
    }
    PathWay.assignPaths(map.paths, byName);
    const object = byName.get(this.object.name)?.gameObject;
    if (!object) return null;
    const party = new Party(map, object);
    party.hold();
    party.initializeAmongNamesakes();
    party.remember();
    copies.push(party);
    return party;
  }

  static _deallocateStatic(): void {
    for (const { everybody } of copies) for (const entity of everybody) entity._deallocateClass();
    copies.length = 0;
  }
}

/** Copies of one party, as many as are on the map at once. */
export class PartyPool {
  constructor(
    private readonly model: Party,
    private readonly parties: Party[],
  ) {}

  fill(size: number): void {
    while (this.parties.length < size && this.add());
  }

  /**
   * Returns a party that has left the map, restored to its first state. Makes a new one only if all others are still
   * there.
   */
  take(): Party | null {
    const party = this.parties.find((candidate) => candidate.isFree()) ?? this.add();
    party?.beginAnew();
    return party;
  }

  private add(): Party | null {
    const party = this.model.copy();
    if (party) this.parties.push(party);
    return party;
  }
}

/** Lists the object first, and each parent before its children. */
function listFamily(entity: Entity): Entity[] {
  return [entity, ...entity.children.toArray().flatMap(listFamily)];
}

registerStatics({
  name: "Party",
  phase: "level",
  _deallocateStatic: Party._deallocateStatic,
});
