/*
 * Paints debugging marks over the map for each player of the current flight: a point at the
 * position, the possible places of return and a column of properties. Two debug switches choose
 * the last two independently. The places come from the respawner, and their colours show which is
 * nearest and which are free. Nothing is painted without a current map, since its camera turns map
 * positions into screen positions.
 */
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import type { Point } from "../gamemanager/geometry/Point.ts";
import { Vector2 } from "../gamemanager/geometry/Vector2.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { findNearest, Respawner } from "../gamemanager/spawnpoints/Respawner.ts";
import { TimeScales } from "../gamemanager/TimeScales.ts";
import { PlayerQuery } from "../newgameproject/player/PlayerQuery.ts";
import { PlayerProfile } from "../newgameproject/profile/PlayerProfile.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { DebugView } from "./DebugView.ts";

const LINE_HEIGHT = 25;
/** The radius of the room that a returning player needs above the ground. */
const ROOM = 100;
/**
 * Red, green and blue parts of the circle's colour: blue, green and red.
 */
const [CHOSEN, FREE, OCCUPIED] = [[0, 0, 255] as const, [0, 255, 0] as const, [255, 0, 0] as const];

/** Shows the state of a flight's players, and the places where a fallen one could come back. */
export class PlayerInspector extends DebugView {
  override paint(batch: Batch): void {
    const camera = PolygonMap.currentMap?.cameraPoint;
    if (!camera) return;
    for (const player of PlayerQuery.current?.players ?? []) {
      Bitmap.drawPointAtRelative(batch, player.position, camera);
      // This stands before the continue below, so that the places show even when the properties
      // are switched off.
      if (Debug.isDebugActivated("Spawn Points")) paintSpawnPoints(batch, player, camera);
      if (!Debug.isDebugActivated("Show Entity Properties")) continue;
      const lines = [
        `deltTime: ${player.timeScale}`,
        `deltaTimeWorld: ${TimeScales.worldTimeScale}`,
        `lives: ${PlayerProfile.lives}`,
        `pos: ${player.position}`,
        `state: ${player.stateManager?.currentId}`,
      ];
      const { x, y } = player.position;
      // The lines are 25 apart, so the fifth starts 100 below the player's position.
      for (const [index, line] of lines.entries())
        Bitmap.drawStringRedRelative(batch, line, x + ROOM, y + index * LINE_HEIGHT, camera);
    }
  }
}

/**
 * Shared by all circles to save an object for each candidate. Its values hold for just one pass of
 * the loop.
 */
const middle = new Vector2();

function paintSpawnPoints(batch: Batch, player: GameObject, camera: Point): void {
  const candidates = Respawner.listCandidates(false);
  // The colour is chosen by comparing identity, so this must be one of the listed candidates and
  // not a copy. Being nearest takes precedence over being free or occupied.
  const chosen = findNearest(candidates, player.position);
  for (const candidate of candidates) {
    const { x, y } = candidate.place;
    // Looks 10 below the place, because y grows downwards and the ground lies under it.
    const collider = PolygonMap.currentMap?.getColliderAt(x, y + 10);
    const [red, green, blue] = candidate === chosen ? CHOSEN : candidate.isFree ? FREE : OCCUPIED;
    if (collider) Bitmap.drawStringRedRelative(batch, collider.name, x, y, camera);
    Bitmap.drawPointRelative(batch, x, y, camera);
    Bitmap.drawStringRedRelative(batch, "Spawn Point", x + 20, y + 40, camera);
    middle.x = x - camera.x;
    // The circle stands on the place: for y = 500 its middle is at 400 and its lowest point at
    // 500. The camera is subtracted here because drawCircle, unlike the calls above, isn't given
    // one.
    middle.y = y - ROOM - camera.y;
    Bitmap.drawCircle(batch, middle, ROOM, 2, 10, red, green, blue);
  }
}
