import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Player } from "../player/Player.ts";

/**
 * Returns the player if he can stand on something that he touches. He can do that only on maps of land, and not in a
 * ride.
 */
export const findPassenger = (other: GameObject): Player | null =>
  PolygonMap.currentMap?.isOnLand && other instanceof Player && other.hasStateManager() ? other : null;
