import { scrollOnFrom } from "../gamemanager/camera/CameraAutoScroll.ts";
import { CameraController } from "../gamemanager/camera/CameraController.ts";
import { players } from "../gamemanager/map/LevelPlayers.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { DebugView } from "./DebugView.ts";
import { FreeScrollObject } from "./FreeScrollObject.ts";

/**
 * Lets the camera leave its target and scroll anywhere over the map. J begins and ends it, K brings the players along.
 */
export class DebugFreeScroller extends DebugView {
  private marker: FreeScrollObject | null = null;

  override keyPressed(key: number): void {
    if (key === GameKey.J) {
      if (this.marker) this.end();
      else this.begin();
    }
    if (key === GameKey.K) this.teleport();
    this.marker?.heldKeys.add(key);
  }

  override keyReleased(key: number): void {
    this.marker?.heldKeys.delete(key);
  }

  /** A press in the middle of the screen brings the players along, one at its edges scrolls. */
  override pointerPressed(_pointer: number, x: number, y: number): void {
    if (!this.marker) return;
    const across = x / SCREEN_WIDTH;
    const down = y / SCREEN_HEIGHT;
    const isInRow = down > 0.42 && down < 0.58;
    const isInColumn = across > 0.44 && across < 0.56;
    if (isInRow && isInColumn) this.teleport();
    else if (isInRow && across < 0.125) this.keyPressed(GameKey.LEFT);
    else if (isInRow && across > 0.875) this.keyPressed(GameKey.RIGHT);
    else if (isInColumn) this.keyPressed(down < 0.5 ? GameKey.UP : GameKey.DOWN);
  }

  override pointerReleased(): void {
    this.marker?.heldKeys.clear();
  }

  override update(): void {
    // If the map is gone, the marker has gone with it.
    if (CameraController.freeTarget !== this.marker) this.marker = null;
  }

  private begin(): void {
    const map = PolygonMap.currentMap;
    const start = players.current?.getMainPlayer() ?? CameraController.getTarget();
    if (!map || !start) return;
    this.marker = new FreeScrollObject(start.position, map.bounds);
    map.addEntity(this.marker);
    CameraController.freeTarget = this.marker;
  }

  private end(): void {
    this.marker?.setRemove(true);
    this.marker = null;
    CameraController.freeTarget = null;
  }

  private teleport(): void {
    if (!this.marker) return;
    const { x, y } = this.marker.position;
    this.end();
    players.current?.setPositionOfAll(x, y);
    if (PolygonMap.currentMap) scrollOnFrom(PolygonMap.currentMap.entities, x, y);
  }
}
