import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Cinematic } from "../../gamemanager/cinematic/Cinematic.ts";
import { Entity } from "../../gamemanager/entity/Entity.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { initializeEntities, loadMap } from "../../gamemanager/map/loadMap.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { GuiSubGameView } from "../../gamemanager/views/GuiSubGameView.ts";
import { StaticDeallocator } from "../../gamemanager/views/StaticDeallocator.ts";
import { NOWHERE } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameIds } from "../ids/GameIds.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { CASH_DIALOG, QUESTION_DIALOG } from "../screens/dialogs.ts";
import { PurchaseDialogs } from "../shop/PurchaseDialogs.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { MenuView } from "../views/MenuView.ts";
import { parseActions, runActions } from "./actions/ButtonAction.ts";
import { findEntity } from "./findEntity.ts";
import type { GameTutorial } from "./GameTutorial.ts";
import { GuiScreens } from "./GuiScreens.ts";
import { LayerFocus } from "./LayerFocus.ts";
import { layers } from "./layers.ts";

const NO_POINTER = -999;
/** The place of the back button, which is the same in every menu. */
const BACK = { x: 74, y: 679 };

interface MenuFocus {
  /** Name of the button that has the focus at first. */
  readonly initialFocusName?: string;
  /** Buttons that the focus skips. */
  readonly excludedFocusNames?: readonly string[];
}

const findButton = (x: number, y: number) => PolygonMap.currentMap?.getGUIEntityAt(x, y);

/** The target of a menu's camera. It moves along with the camera from place to place. */
class CameraTarget extends Entity {
  override update(): void {}
  override paint(): void {}
}

/** A menu that is drawn as a map. The map says what its buttons do; the view brings map and player together. */
export class GUIGameView extends MenuView {
  defaultScreen: GuiScreens;
  currentScreen: GuiScreens;
  /** While a tutorial runs, only the button that it points at works. */
  activeTutorial: GameTutorial | null = null;
  /** Scenes that the map plays first when the player clicks an item to buy. */
  readonly purchaseScenes: readonly string[] = [];
  private pointer = NO_POINTER;
  private isPictured = false;
  private readonly layerFocus = new LayerFocus();

  constructor(
    id: number,
    screenId: number,
    private readonly focus: MenuFocus = {},
  ) {
    super();
    this.id = id;
    LevelInfo.currentLevel = null;
    LevelInfo.selectStoryMode();
    this.initGUI();
    this.defaultScreen = new GuiScreens(screenId, this);
    this.currentScreen = this.defaultScreen;
    this.registerFocus();
    this.startSound();
  }

  override get inputOwner(): object {
    const { currentScreen, defaultScreen } = this;
    return currentScreen === defaultScreen ? (layers.top ?? this) : currentScreen;
  }

  private initGUI(): void {
    this.loadScreen();
    for (const name of GameIds.getEntryCinematicsForView(this.id) ?? []) findEntity(name, Cinematic)?.play();
  }

  private loadScreen(): void {
    if (Bitmap.runtimeAtlases.size === 0) Bitmap.createRuntimeAtlases();
    const map = new PolygonMap();
    PolygonMap.currentMap = map;
    loadMap(map, MapType.GUI, GameIds.getGuiMapFiles(this.id) ?? []);
    initializeEntities(map);
    CameraController.initCamera(map);
    const { cameraRect } = CameraController;
    const target = new CameraTarget();
    target.position.setXY(cameraRect.getCenterX(), cameraRect.getCenterY());
    CameraController.setTarget(target);
    CameraController.menuMode = true;
  }

  private registerFocus(): void {
    const { initialFocusName, excludedFocusNames = [] } = this.focus;
    ButtonSelector.addMapEntities(PolygonMap.currentMap?.guiButtons ?? []);
    ButtonSelector.removeByNames(excludedFocusNames);
    const button = initialFocusName === undefined ? null : ButtonSelector.findByName(initialFocusName);
    if (button) ButtonSelector.setFocus(button);
  }

  /** Fades the menu's music in, because it follows the noise of a flight. */
  protected override startSound(): void {
    if (!MusicManager.hasMenuMusic) {
      MusicManager.playMenuMusic();
      MusicManager.fadeInCurrent();
    }
    super.startSound();
  }

  showScreen(screen: GuiScreens): void {
    // Ignore a finger that has closed the last screen and is still down.
    this.pointer = NO_POINTER;
    this.currentScreen = screen;
    screen.onEnter();
  }

  showDefaultScreen(): void {
    this.currentScreen.onExit();
    this.showScreen(this.defaultScreen);
  }

  startTutorial(tutorial: GameTutorial): void {
    this.activeTutorial = tutorial;
    tutorial.begin();
  }

  /** Closes what the menu shows, then runs `go`. Most menus have nothing to close. */
  putAway(go: () => void): void {
    go();
  }

  override update(): void {
    this.isPictured = true;
    this.currentScreen.update();
    this.activeTutorial?.update();
    if (this.activeTutorial?.isOver) this.activeTutorial = null;
    // While something lies over the map, the keys belong to that.
    if (this.currentScreen !== this.defaultScreen || this.activeTutorial) return;
    const isFocusMoving = this.layerFocus.update();
    if (!isFocusMoving) ButtonSelector.leaveDisabled();
  }

  override paint(batch: Batch): void {
    PolygonMap.currentMap?.paint(batch);
  }

  override paintGUI(batch: Batch): void {
    this.currentScreen.paintGUI(batch);
    this.activeTutorial?.paintOverlay(batch);
  }

  override paintOverDialog(batch: Batch): void {
    this.activeTutorial?.paintOverDialog(batch);
  }

  override isHammeredAt(x: number, y: number): boolean {
    return this.currentScreen.isHammered || (findButton(x, y)?.isHammered ?? false);
  }

  override isWayBackAt(x: number, y: number): boolean {
    return findButton(x, y)?.isWayBack ?? false;
  }

  /** Follows only one finger at a time. */
  override pointerPressed(pointer: number, x: number, y: number): void {
    if (this.pointer !== NO_POINTER) return;
    this.pointer = pointer;
    (this.activeTutorial ?? this.currentScreen).pointerPressed(pointer, x, y);
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    if (pointer === this.pointer && !this.activeTutorial) this.currentScreen.pointerDragged(pointer, x, y);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    if (pointer !== this.pointer) return;
    this.pointer = NO_POINTER;
    if (this.activeTutorial) {
      this.activeTutorial.pointerReleased(pointer, x, y);
      return;
    }
    const isOnButton = this.currentScreen.handlePointerReleased(pointer, x, y);
    // A finger beside a layer that still comes in was aiming at a button on it.
    const isBeside = !isOnButton && x !== NOWHERE && this.currentScreen === this.defaultScreen;
    if (isBeside && !this.layerFocus.isComingIn) layers.closeTop();
  }

  override mouseMoved(): void {
    if (!this.activeTutorial) ButtonSelector.onMouseMoved();
  }

  override keyPressed(key: number): void {
    this.currentScreen.keyPressed(key);
  }

  override keyReleased(key: number): void {
    this.currentScreen.keyReleased(key);
  }

  override onBackKey(): void {
    this.activeTutorial?.end();
    this.activeTutorial = null;
    // Close a layer only if no panel lies over it.
    if (layers.isOpen && this.currentScreen === this.defaultScreen) {
      layers.closeTop();
      return;
    }
    if (this.pointer !== NO_POINTER || this.currentScreen.onBackKey()) return;
    this.pointerPressed(0, BACK.x, BACK.y);
    this.pointerReleased(0, BACK.x, BACK.y);
  }

  /** Pauses the tutorial while a dialog is open. Only the answer "yes" leads to its next step. */
  override addSubView(subView: GuiSubGameView): void {
    // A dialog may open together with the menu. Run one step first, or there is nothing to draw behind the dialog.
    if (!this.isPictured) this.update();
    super.addSubView(subView);
    this.activeTutorial?.pause();
  }

  override removeSubView(subView: GuiSubGameView): void {
    super.removeSubView(subView);
    this.activeTutorial?.resume();
  }

  override userSelection(dialog: number, choice: number): void {
    if (dialog === CASH_DIALOG && choice === 0) PurchaseDialogs.onInsufficientCurrencyDialog();
    if (dialog === QUESTION_DIALOG && choice === 0) this.activeTutorial?.nextStep();
  }

  /** Runs the actions with which this menu goes back. They may play scenes of its map. */
  executeBackKeyActions(owner: Entity | null): void {
    runActions(parseActions(GameIds.getEntryCommandsForView(this.id), owner), owner);
  }

  override deallocate(): void {
    StaticDeallocator.deallocateAllStatics();
    super.deallocate();
  }
}
