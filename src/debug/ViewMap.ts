import { CameraController } from "../gamemanager/camera/CameraController.ts";
import { Entity } from "../gamemanager/entity/Entity.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { initializeEntities, loadMap } from "../gamemanager/map/loadMap.ts";
import { getFolder } from "../gamemanager/map/MapResources.ts";
import { MapType, PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { StaticDeallocator } from "../gamemanager/views/StaticDeallocator.ts";
import { loadSharedAssets } from "../newgameproject/flight/loadFlight.ts";
import { FLIGHT } from "../newgameproject/flightBundles.ts";
import { PlayerGunPatterns } from "../newgameproject/spawners/PlayerGunPatterns.ts";
import { MenuView } from "../newgameproject/views/MenuView.ts";
import type { Batch } from "../platform/graphics/Batch.ts";

const SPEED = 6;

/** Moves to and fro over a whole map, so that the camera shows all of it. */
class Wanderer extends Entity {
  constructor(private readonly map: PolygonMap) {
    super();
    const { left, right, top, bottom } = map.bounds;
    this.position.setXY((left + right) / 2, (top + bottom) / 2);
    // If the map is higher than wide, go up instead of sideways.
    if (bottom - top > right - left) this.velocity.setXY(0, -SPEED);
    else this.velocity.setXY(SPEED, 0);
  }

  override update(): void {
    const { position, velocity, map } = this;
    const x = position.x + velocity.x;
    const y = position.y + velocity.y;
    const { left, right, top, bottom } = map.bounds;
    if (x < left || x > right || y < top || y > bottom) velocity.setXY(-velocity.x, -velocity.y);
    else position.setXY(x, y);
  }

  override paint(): void {}
}

/** Shows any map as it is, without a game on it. */
export class ViewMap extends MenuView {
  private readonly map = new PolygonMap();
  private readonly wanderer: Wanderer;

  constructor(id: number, path: string) {
    super();
    this.id = id;
    loadSharedAssets();
    PlayerGunPatterns.loadPatterns();
    PolygonMap.currentMap = this.map;
    loadMap(this.map, path.endsWith("|GUI") ? MapType.GUI : MapType.LEVEL, [path]);
    initializeEntities(this.map);
    CameraController.initCamera(this.map);
    this.wanderer = new Wanderer(this.map);
    CameraController.setTarget(this.wanderer);
  }

  override update(): void {
    this.wanderer.update();
    this.map.update();
    this.map.lateUpdate();
    CameraController.update();
  }

  override paint(batch: Batch): void {
    this.map.paint(batch);
  }

  override paintGUI(batch: Batch): void {
    this.map.paintGUI(batch);
    CameraController.paintOverlay(batch);
  }

  override deallocate(): void {
    StaticDeallocator.deallocateAllStatics();
    super.deallocate();
  }
}

/** Makes a view for a map. A map may contain anything that is in a flight, so the files of the flights load with it. */
export function registerMapView(id: number, path: string): void {
  GameGlobals.registerView(id, () => new ViewMap(id, path), [FLIGHT, getFolder(path)]);
}
