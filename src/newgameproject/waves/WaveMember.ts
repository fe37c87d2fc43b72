import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PathWay } from "../../gamemanager/map/PathWay.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { waveMemberSettings } from "./waveSettings.ts";

/** An object that waits for its wave, with all that hangs on it. */
export class WaveMember {
  readonly order: number;
  readonly spawnLocations: readonly string[];
  readonly comesByParachute: boolean;
  /** What hangs on the object, and on that. */
  private companions: readonly Entity[];

  constructor(
    private readonly map: PolygonMap,
    public object: GameObject,
  ) {
    const { mapInfo } = object;
    const settings = waveMemberSettings.read(object.name, mapInfo?.attributes ?? null);
    this.order = settings.order_in_wave;
    this.spawnLocations = settings.spawnlocations.map((name) => name.toLowerCase());
    this.comesByParachute = settings.spawnWithParachute;
    if (settings.scale !== null) object.setScale(settings.scale);
    this.companions = listCompanions(object);
    this.hold();
  }

  /** A switch is there from the start. */
  get isSwitch(): boolean {
    return this.object.typeId === FlightObjectType.SWITCH;
  }

  private hold(): void {
    if (this.isSwitch) return;
    for (const companion of this.companions) {
      this.map.entities.remove(companion);
      if (companion.gameObject) this.map.gameObjects.delete(companion.gameObject);
    }
  }

  /** The companions keep their places beside the object. */
  placeAt(x: number, y: number): void {
    const { object } = this;
    object.savePreviousPosition();
    object.setPosition([x, y]);
    object.moveChildren();
  }

  enterMap(): void {
    for (const entity of [this.object, ...this.companions]) {
      entity.setRemove(false);
      MapEntityFactory.addEntityToMap(this.map, entity, entity.name);
    }
    if (this.object.enemy) this.map.enemies.add(this.object);
  }

  /** For another round: the old ones may be broken, or still in the air. */
  renew(): void {
    if (this.isSwitch) return;
    const renewed = new Map<Entity, Entity>();
    for (const old of [this.object, ...this.companions]) {
      const made = old.mapInfo && MapEntityFactory.createGameObject(this.map, old.mapInfo);
      if (!made) continue;
      renewed.set(old, made);
      this.map.entityByName.put(old.name, made);
      const parent = renewed.get(old.parent) ?? this.map.entityByName.get(old.parentName ?? "");
      parent?.addChild(made);
    }
    this.object = renewed.get(this.object)?.gameObject ?? this.object;
    this.companions = this.companions.map((old) => renewed.get(old) ?? old);
    const byName = new DictionaryKeyValue<string, Entity>();
    for (const entity of renewed.values()) byName.put(entity.name, entity);
    PathWay.assignPaths(this.map.paths, byName);
    this.initialize();
  }

  initialize(): void {
    for (const entity of [this.object, ...this.companions]) entity.initializeAfterLoad();
  }
}

function listCompanions(entity: Entity): Entity[] {
  return entity.children.toArray().flatMap((child) => [child, ...listCompanions(child)]);
}
