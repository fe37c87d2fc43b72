import "../mapKinds.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { GameView } from "../../gamemanager/views/GameView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { ViewId } from "../ids/ViewId.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { flight } from "./flight.ts";

/** A finger carries the plane twice as far as it moves, so that the hand needn't cover the picture. */
const DRAG_FACTOR = 2;
const NO_POINTER = -1;
const FIRST_FLIGHT = "maps/episode1/prologue/prologue.map";

/** One flight over a map of the toy army. */
export class ViewGameplay extends GameView {
  private movePointer = NO_POINTER;
  private lastX = 0;
  private lastY = 0;

  constructor() {
    super("ViewGameplay");
    this.id = ViewId.PLAY;
    this.hasOwnPause = true;
    SharedAssets.loadScales();
    flight.playerQuery = new PlayerQuery();
    KeyboardController.initControllers();
    const map = new PolygonMap();
    PolygonMap.currentMap = map;
    map.loadMap(MapType.LEVEL, [LevelInfo.getModeMapPath() ?? FIRST_FLIGHT]);
    map.initializeEntities();
    CameraController.initialize(map);
  }

  override update(): void {
    TimeScales.updateTimeScaleEasing();
    PolygonMap.currentMap?.update();
    CameraController.update();
    CollisionManager.update();
  }

  override paint(batch: Batch): void {
    PolygonMap.currentMap?.paint(batch);
  }

  override paintGUI(): void {}

  override pointerPressed(pointer: number, x: number, y: number): void {
    if (this.movePointer !== NO_POINTER) return;
    this.movePointer = pointer;
    this.lastX = x;
    this.lastY = y;
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    if (pointer !== this.movePointer) return;
    const target = flight.playerQuery?.getMainPlayer()?.targetPoint;
    target?.setXY(target.x + (x - this.lastX) * DRAG_FACTOR, target.y + (y - this.lastY) * DRAG_FACTOR);
    this.lastX = x;
    this.lastY = y;
  }

  override pointerReleased(pointer: number): void {
    if (pointer === this.movePointer) this.movePointer = NO_POINTER;
  }

  override keyPressed(key: number, player: number): void {
    KeyboardController.keyPressed(player, key);
  }

  override keyReleased(key: number, player: number): void {
    KeyboardController.keyReleased(player, key);
  }

  override deallocate(): void {
    flight.playerQuery?.deallocate();
    flight.playerQuery = null;
  }

  override pause(): void {}
  override resume(): void {}
  override onBackKey(): void {}
  override userSelection(): void {}
  override handleSwipe(): void {}
}
