import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { FirstState } from "../../gamemanager/entity/FirstState.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PathWay } from "../../gamemanager/map/PathWay.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { waveMemberSettings } from "./waveSettings.ts";

/** Those that the map doesn't know by name. */
const copies: Party[] = [];

/** An object with all that hangs on it. It waits beside the map until its time has come. */
export class Party {
  private readonly entities: readonly Entity[];
  /** They, and whoever they have made for themselves. */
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

  /** Takes from the map what has been there since it was loaded. */
  hold(): void {
    for (const entity of this.entities) {
      this.map.entities.remove(entity);
      if (entity.gameObject) this.map.gameObjects.delete(entity.gameObject);
    }
  }

  initialize(): void {
    for (const entity of this.entities) entity.initializeAfterLoad();
  }

  /** It will come more than once. */
  remember(): void {
    this.everybody = this.entities.flatMap((entity) => [entity, ...entity.getAttendants()]);
    this.firstState = new FirstState(this.everybody);
  }

  /** Nothing of it flies or lies about any more. */
  isFree(): boolean {
    for (let index = 0; index < this.everybody.length; index++) {
      if (this.map.entities.has(this.everybody[index]!)) return false;
    }
    return true;
  }

  beginAnew(): void {
    const { object } = this;
    this.firstState?.restore();
    // The parent has let go of it in the meantime.
    if (object.hasParent()) object.parent.addChild(object);
  }

  /** The companions keep their places beside the object. */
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

  /** Another one of the same records. */
  copy(): Party | null {
    const { map } = this;
    const made = new Map<Entity, Entity>();
    const byName = new DictionaryKeyValue<string, Entity>();
    for (const entity of this.entities) {
      const copy = entity.mapInfo && MapEntityFactory.createGameObject(map, entity.mapInfo);
      if (!copy) continue;
      made.set(entity, copy);
      byName.put(copy.name, copy);
      const parent = made.get(entity.parent) ?? map.entityByName.get(entity.parentName ?? "");
      parent?.addChild(copy);
    }
    PathWay.assignPaths(map.paths, byName);
    const object = made.get(this.object)?.gameObject;
    if (!object) return null;
    const party = new Party(map, object);
    party.hold();
    party.initialize();
    party.remember();
    copies.push(party);
    return party;
  }

  static _deallocateStatic(): void {
    for (const { everybody } of copies) for (const entity of everybody) entity._deallocateClass();
    copies.length = 0;
  }
}

/** As many of one party as are on the map at once. */
export class PartyPool {
  constructor(
    private readonly model: Party,
    private readonly parties: Party[],
  ) {}

  fill(size: number): void {
    while (this.parties.length < size && this.add());
  }

  /** One that nobody sees any more, as good as new. Another one is made only while all others are still there. */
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

/** The object itself comes first, and everybody before his children. */
function listFamily(entity: Entity): Entity[] {
  return [entity, ...entity.children.toArray().flatMap(listFamily)];
}

registerStatics({
  name: "Party",
  phase: "level",
  _deallocateStatic: Party._deallocateStatic,
});
