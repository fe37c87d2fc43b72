import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { registerMapPart } from "../../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { landSettings, TILE } from "./lands.ts";

// A flight may last longer than its map. Then each piece of the last lands' scenery moves ahead as soon as it has left
// the screen, so that the land goes on without taking more memory.

/** How far below the screen a piece must be before it moves. No piece reaches up further than this. */
const OUT_OF_SIGHT = 400;

const scenery: Entity[] = [];
let round = 0;

function collect(map: PolygonMap): void {
  scenery.length = 0;
  const { lands, landsAgain } = landSettings.read(String(map.mapPaths), map.mapInfo);
  round = landsAgain * TILE;
  if (round === 0) return;
  const top = map.bounds.bottom - lands.length * TILE;
  for (const piece of map.staticEntities) {
    // Skip things that move along a path, and light that stays on the screen.
    if (piece.path || piece.moveWithPlayer) continue;
    if (piece.position.y >= top && piece.position.y < top + round) scenery.push(piece);
  }
}

function goAhead({ grid }: PolygonMap): void {
  const limit = CameraController.cameraRect.bottom + OUT_OF_SIGHT;
  for (let index = 0; index < scenery.length; index++) {
    const piece = scenery[index]!;
    if (piece.position.y < limit) continue;
    piece.position.y -= round;
    piece.updateObjectBounds();
    grid?.moveStaticEntity(piece);
  }
}

registerMapPart({ place: "decorations", initialize: collect, update: goAhead });
