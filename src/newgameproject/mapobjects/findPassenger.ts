import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Player } from "../player/Player.ts";

/** On a map of land, a plane that touches something flat is held up by it. Machines don't notice it. */
export const findPassenger = (other: GameObject): Player | null =>
  PolygonMap.currentMap?.isOnLand && other instanceof Player && other.hasStateManager() ? other : null;
