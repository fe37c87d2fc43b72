import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { CustomBulletManager } from "./CustomBulletManager.ts";

/** Lets the player, his enemies and all shots hit each other on this map. */
export function openCollisionArea(map: PolygonMap): void {
  CollisionManager.area = {
    // Ask each time, because the player's body changes when he boards a ride.
    get player() {
      return players.current?.getMainPlayer() ?? null;
    },
    projectiles: CustomBulletManager,
    get cells() {
      return map.updateCells;
    },
  };
}
