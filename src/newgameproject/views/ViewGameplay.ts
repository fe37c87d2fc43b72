/*
 * Runs one flight: the constructor fills the shared flight state, loads the map and then ties
 * camera and collisions to it. Each update first applies a requested screen, then hands the step
 * either to the open screen or to the gameplay. Painting, keys and presses follow the same choice,
 * so an open screen takes the place of the flight. One finger steers by moving the player's target
 * point, and its last position is kept between events.
 */
import "../mapKinds.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { GameView } from "../../gamemanager/views/GameView.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { StaticDeallocator } from "../../gamemanager/views/StaticDeallocator.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { ViewId } from "../ids/ViewId.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerManager } from "../player/PlayerManager.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { ScreenPause } from "../screens/ScreenPause.ts";
import { registerFlightSounds } from "../sound/flightSounds.ts";
import { PlayerGunPatterns } from "../spawners/PlayerGunPatterns.ts";
import { flight, requestScreen } from "./flight.ts";

/** A finger carries the plane twice as far as it moves, so that the hand needn't cover the picture. */
const DRAG_FACTOR = 2;
/**
 * Stands for "no finger steers", so it must never equal the number of a real pointer.
 */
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
    registerFlightSounds();
    flight.playerQuery = new PlayerQuery();
    flight.playerManager = new PlayerManager();
    KeyboardController.initControllers();
    PlayerGunPatterns.loadPatterns();
    const map = new PolygonMap();
    PolygonMap.currentMap = map;
    // The prologue steps in when the mode has no map path, that is, for null or undefined. The map
    // must be loaded before its entities are initialized and the camera is set up on it.
    map.loadMap(MapType.LEVEL, [LevelInfo.getModeMapPath() ?? FIRST_FLIGHT]);
    map.initializeEntities();
    CameraController.initialize(map);
    CollisionManager.area = {
      // A getter, so each read asks for the main player of that moment instead of keeping the one
      // from the start. Without a query or a player it gives null.
      get player() {
        return flight.playerQuery?.getMainPlayer() ?? null;
      },
      projectiles: CustomBulletManager,
      // Read afresh each time too, but from the map of this constructor, not from
      // PolygonMap.currentMap.
      get cells() {
        return map.updateCells;
      },
    };
    flight.overlays.set("pause", new ScreenPause(this, this.makePausedGame()));
  }

  /**
   * Gives the pause screen what it needs from the flight as functions, so that it can paint the
   * map, let go of the controls, restart or leave without knowing this class.
   */
  private makePausedGame() {
    return {
      paint: (batch: Batch) => PolygonMap.currentMap?.paint(batch),
      paintReadOuts: () => {},
      releaseControls: () => this.releaseControls(),
      restart: () => GameGlobals.requestViewChange(ViewId.PLAY),
      exit: () => GameGlobals.requestViewChange(ViewId.MAIN_MENU),
    };
  }

  override update(): void {
    TimeScales.updateTimeScaleEasing();
    // Comes before the choice below, so that a screen requested in the last step already gets this
    // one, and a closed screen gives the step back to the flight.
    flight.screens.applyRequest();
    if (flight.screens.current) flight.screens.current.updateScreen();
    else ViewGameplay.updateGameplay();
    if (!flight.levelEndTimer.update(1)) return;
    // Switched off before the results are requested, so that this run of the timer asks for them
    // once. It also gives the back key its effect again, which onBackKey withholds while the timer
    // is active.
    flight.levelEndTimer.deactivate();
    requestScreen("levelClear");
  }

  /** One step of the flight itself; some overlays let it go on under them. */
  static updateGameplay(): void {
    // The player moves first, then the map and the camera. Collisions come last, so they are
    // tested at the places reached in this step.
    flight.playerManager?.update();
    PolygonMap.currentMap?.update();
    CameraController.update();
    CollisionManager.update();
  }

  override paint(batch: Batch): void {
    if (flight.screens.current) flight.screens.current.paintScreen(batch);
    else PolygonMap.currentMap?.paint(batch);
  }

  override paintGUI(batch: Batch): void {
    flight.screens.current?.paintScreenGUI(batch);
    CameraController.paintOverlay(batch);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    if (flight.screens.current) {
      flight.screens.current.pointerPressed(pointer, x, y);
      return;
    }
    // The first finger keeps the plane until it is lifted; further fingers are ignored. Once the
    // exit from the level has begun, no finger can take over.
    if (this.movePointer !== NO_POINTER || flight.levelExitStarted) return;
    this.movePointer = pointer;
    this.lastX = x;
    this.lastY = y;
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    flight.screens.current?.pointerDragged(pointer, x, y);
    if (pointer !== this.movePointer || flight.levelExitStarted) return;
    const target = flight.playerQuery?.getMainPlayer()?.targetPoint;
    // Moves the target by twice the finger's step, relative to where it was. With a target x of
    // 100 and a finger going from 40 to 45, the new x is 100 + 5 * 2 = 110.
    target?.setXY(target.x + (x - this.lastX) * DRAG_FACTOR, target.y + (y - this.lastY) * DRAG_FACTOR);
    // Remembered even when there is no player to move, so that the target doesn't jump by the
    // whole missed way once there is one.
    this.lastX = x;
    this.lastY = y;
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    // Let go before the screen hears of it, and also while a screen is open. Otherwise the number
    // would stay taken and no later finger could steer.
    if (pointer === this.movePointer) this.movePointer = NO_POINTER;
    flight.screens.current?.pointerReleased(pointer, x, y);
  }

  override keyPressed(key: number, player: number): void {
    if (flight.screens.current) flight.screens.current.keyPressed(key);
    else KeyboardController.keyPressed(player, key);
  }

  override keyReleased(key: number, player: number): void {
    if (flight.screens.current) flight.screens.current.keyReleased(key);
    else KeyboardController.keyReleased(player, key);
  }

  /**
   * Forgets the steering finger and the held keys together. A finger that still rests on the glass
   * must be lifted and put down again to steer.
   */
  private releaseControls(): void {
    this.movePointer = NO_POINTER;
    KeyboardController.releaseAll();
  }

  override pause(): void {
    if (!flight.screens.current) requestScreen("pause");
  }

  override onBackKey(): void {
    if (flight.levelEndTimer.active) return;
    if (flight.screens.current) flight.screens.current.onBackKey();
    else requestScreen("pause");
  }

  override requestScreenChange(screen: Screen | null): void {
    flight.screens.request(screen);
  }

  override userSelection(code: number, choice: number, params: unknown): void {
    flight.screens.current?.userSelection(code, choice, params);
  }

  override deallocate(): void {
    // The area holds on to the map and to the shared player query through its getters, so it is
    // dropped before those are torn down.
    CollisionManager.area = null;
    flight.playerQuery?.deallocate();
    StaticDeallocator.deallocateAllStatics();
  }

  override resume(): void {}
  override handleSwipe(): void {}
}
