import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { initializeEntities, loadMap } from "../../gamemanager/map/loadMap.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { forEachSpawner } from "../player/attachedSpawners.ts";
import { BulletSpawner } from "./BulletSpawner.ts";

const MAP = "maps/playerGuns/playerGuns.map";

/** The guns that a plane can carry: groups of spawners, which lie on a map of their own. */
export class PlayerGunPatterns {
  private static readonly patterns = new Map<string, BulletSpawner[]>();
  private static names: NumberPool<string> | null = null;

  /** Loads the map of the guns. Call it before the level's own map is loaded, which then becomes the current map. */
  static loadPatterns(): void {
    PlayerGunPatterns.clear();
    const map = new PolygonMap();
    PolygonMap.currentMap = map;
    if (!loadMap(map, MapType.PLAYER_GUNS, [MAP])) return;
    for (const spawner of map.gameObjects) {
      if (!(spawner instanceof BulletSpawner) || !spawner.namespace) continue;
      const pattern = PlayerGunPatterns.patterns.get(spawner.namespace) ?? [];
      PlayerGunPatterns.patterns.set(spawner.namespace, [...pattern, spawner]);
      // Spawners of two guns may have the same name.
      map.entityByName.put(spawner.name + spawner.namespace, spawner);
    }
    initializeEntities(map);
    PlayerGunPatterns.names = new NumberPool([...PlayerGunPatterns.patterns.keys()]);
  }

  static getPattern(name: string): readonly BulletSpawner[] | null {
    return PlayerGunPatterns.patterns.get(name) ?? null;
  }

  /** Replaces the player's gun by the one of this name. */
  static equip(player: Entity, name: string): void {
    const pattern = PlayerGunPatterns.getPattern(name);
    if (!pattern) return;
    forEachSpawner(player, (spawner) => spawner.setRemove(true));
    for (const spawner of pattern) {
      spawner.setRemove(false);
      PolygonMap.currentMap?.addEntity(spawner);
      player.addChild(spawner);
      spawner.initializeAfterLoad();
      spawner.resumeSpawning();
    }
  }

  /** Chooses a random gun, never the same twice in a row. */
  static drawName(): string | null {
    return PlayerGunPatterns.names?.getNext() ?? null;
  }

  private static clear(): void {
    for (const pattern of PlayerGunPatterns.patterns.values())
      for (const spawner of pattern) spawner._deallocateClass();
    PlayerGunPatterns.patterns.clear();
    PlayerGunPatterns.names = null;
  }

  static _deallocateStatic(): void {
    PlayerGunPatterns.clear();
  }
}

registerStatics({
  name: "PlayerGunPatterns",
  phase: "level",
  _deallocateStatic: PlayerGunPatterns._deallocateStatic,
});
