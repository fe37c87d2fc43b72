import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { CustomBulletManager } from "./CustomBulletManager.ts";

/** From now on the player, his foes and all shots can hit each other on this map. */
export function openCollisionArea(map: PolygonMap): void {
  CollisionManager.area = {
    // He changes when he gets into something.
    get player() {
      return players.current?.getMainPlayer() ?? null;
    },
    projectiles: CustomBulletManager,
    get cells() {
      return map.updateCells;
    },
  };
}
