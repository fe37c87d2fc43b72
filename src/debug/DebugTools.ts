/*
 * Connects the tools to the game: it hooks itself in before the game starts, receives keys,
 * pointers, swipes, steps and paintings, and hands them to the tools that are on. The method
 * install has to run before GameHooks.startGame is called, because it wraps that hook. Two levels
 * of switches decide who hears an event: with the top-level one off, only the display still
 * paints, and each registered tool also has its own. Both go through setOption, whether the change
 * comes from a key, the panel or the saved options.
 */
import { CameraController } from "../gamemanager/camera/CameraController.ts";
import type { DeveloperTools } from "../gamemanager/DeveloperTools.ts";
import { StaticLight } from "../gamemanager/decorations/StaticLight.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameHooks } from "../gamemanager/GameHooks.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { players } from "../gamemanager/map/LevelPlayers.ts";
import { CustomBulletManager } from "../newgameproject/bullets/CustomBulletManager.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { DrawingState } from "../platform/graphics/DrawingState.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Sound } from "../platform/sound/Sound.ts";
import { skeletonHost } from "../skeletal/SkeletonHost.ts";
import { CameraInspector } from "./CameraInspector.ts";
import { CinematicInspector } from "./CinematicInspector.ts";
import { DebugConfigView } from "./DebugConfigView.ts";
import { DebugDecorator } from "./DebugDecorator.ts";
import { DebugEntityEditor } from "./DebugEntityEditor.ts";
import { DebugEntityRelation } from "./DebugEntityRelation.ts";
import { DebugEntitySelector } from "./DebugEntitySelector.ts";
import { DebugFreeScroller } from "./DebugFreeScroller.ts";
import { DebugGesturesDetector } from "./DebugGesturesDetector.ts";
import { DebugLogger } from "./DebugLogger.ts";
import { DebugRuler } from "./DebugRuler.ts";
import { DebugScreenDisplay } from "./DebugScreenDisplay.ts";
import { DebugSpeedController } from "./DebugSpeedController.ts";
import type { DebugView } from "./DebugView.ts";
import { FlightKeys } from "./FlightKeys.ts";
import { FrameTimes } from "./FrameTimes.ts";
import { ObjectReport } from "./ObjectReport.ts";
import { BITMAPS, optionNames, readSavedOption, TOP_LEVEL, UNSAVED_OPTIONS } from "./options.ts";
import { PerformanceList } from "./PerformanceList.ts";
import { PlayerInspector } from "./PlayerInspector.ts";
import { ShotInspector } from "./ShotInspector.ts";

/**
 * These keys work without the panel, as long as the top-level switch is on.
 */
const OPTION_KEYS: ReadonlyMap<number, string> = new Map([
  [GameKey.X, BITMAPS],
  [GameKey.C, "Collisions And Paths (C)"],
  [GameKey.G, "Show Grid (G)"],
  [GameKey.H, "Hide GameObjects"],
]);

/** The sums of three equal swipes. */
const [SLOW, FAST, SHOW_LOG] = [354, 357, 360];

/** The developers' tools. This class passes events on to them and keeps their switches. */
export class DebugTools implements DeveloperTools {
  /**
   * The order of these fields matters, because they are initialised from top to bottom: the list
   * needs the times, and the display needs the list and the log.
   */
  private readonly times = new FrameTimes();
  private readonly speed = new DebugSpeedController();
  private readonly performance = new PerformanceList(this.times);
  private readonly logger = new DebugLogger();
  private readonly display = new DebugScreenDisplay(this.performance, this.logger);
  private readonly panel = new DebugConfigView((name, isOn) => this.setOption(name, isOn));
  private readonly editor = new DebugEntityEditor();
  /**
   * Three swipes of 118 make 354, three of 119 make 357 and three of 120 make 360. Only the sum
   * counts, so 118 + 119 + 120 = 357 also toggles the fast mode.
   */
  private readonly gestures = new DebugGesturesDetector(
    new Map([
      [SLOW, () => this.speed.toggleSlow()],
      [FAST, () => this.speed.toggleFast()],
      [SHOW_LOG, () => this.logger.toggleRecording()],
    ]),
  );
  /**
   * These have no switch of their own. The display is the last of them, so what the others add
   * while the GUI is painted still appears in the same frame.
   */
  private readonly alwaysOn = [
    new CameraInspector(),
    new CinematicInspector(this.display),
    new ObjectReport(),
    new PlayerInspector(),
    new ShotInspector(),
    new FlightKeys(),
    this.display,
  ];
  /** The tools with a switch, by the switch's name. */
  private readonly toolRegistry: ReadonlyMap<string, DebugView> = new Map<string, DebugView>([
    ["Speed Controller", this.speed],
    ["Gestures", this.gestures],
    ["Logger", this.logger],
    ["Ruler", new DebugRuler()],
    ["Relation Viewer (P)", new DebugEntityRelation()],
    ["Free Scroller", new DebugFreeScroller()],
    ["Entity Selector", new DebugEntitySelector(this.editor.note)],
    ["Entity Editor", this.editor],
    ["Decorator", new DebugDecorator()],
  ]);
  /** All tools, in the order in which they receive events. */
  private readonly views: readonly DebugView[] = [...this.alwaysOn, ...this.toolRegistry.values()];

  /** Puts the tools over the game as soon as the game starts. */
  static install(): void {
    GameGlobals.releaseBuild = false;
    // The old hook is kept in a constant, because the new one would otherwise call itself without
    // end.
    const { startGame } = GameHooks;
    GameHooks.startGame = () => {
      new DebugTools().start();
      startGame();
    };
  }

  private start(): void {
    GameManager.tools = this;
    Sound.display = this.display;
    skeletonHost.countUpdate = this.performance.countSkeletonUpdate;
    DrawingState.capture = this.display.deferDraw;
    Debug.logger = this.logger.addLine;
    // Replaces the manager's update, paint and paintGUI by timed ones. As holdsStep moves its
    // frame count on at each call, it must be asked just once per update: slowed down, it lets one
    // in eight through.
    if (GameManager.instance) this.times.measure(GameManager.instance, () => this.speed.holdsStep());
    // Later lines win: the top-level switch and the log end up on, even if they were saved as off.
    // The log still shows nothing until its recording is toggled.
    for (const name of UNSAVED_OPTIONS) this.setOption(name, false);
    for (const name of optionNames) this.setOption(name, readSavedOption(name));
    for (const name of [TOP_LEVEL, "Logger"]) this.setOption(name, true);
    // They are not in the registry, so setOption can't switch them on, and tell passes over
    // inactive views.
    for (const view of this.alwaysOn) view.isActive = true;
  }

  /** Changes a switch. If it belongs to a tool, the tool itself goes on or off. */
  private setOption(name: string, isOn: boolean): void {
    Debug.setDebugOption(name, isOn);
    if (name === TOP_LEVEL) Debug.isDebugActive = isOn;
    if (name === BITMAPS) Bitmap.setDebugBitmaps(isOn);
    const tool = this.toolRegistry.get(name);
    // A tool hears of real changes only, so setting the same value twice doesn't run its
    // activation again. The flag in Debug is set in either case.
    if (!tool || tool.isActive === isOn) return;
    tool.isActive = isOn;
    if (isOn) tool.activateDebug();
    else tool.deactivateDebug();
  }

  private toggle(name: string): void {
    this.setOption(name, !Debug.isDebugActivated(name));
  }

  get coversGame(): boolean {
    return Debug.isDebugActive && this.panel.isOpen;
  }

  keyPressed(key: number): void {
    // This key comes before the check, or it could not switch the tools on again.
    if (key === GameKey.DIGIT_9) this.toggle(TOP_LEVEL);
    if (!Debug.isDebugActive) return;
    const option = OPTION_KEYS.get(key);
    if (option) this.toggle(option);
    if (key === GameKey.L) StaticLight.isOff = !StaticLight.isOff;
    if (key === GameKey.T) freeCamera();
    if (key === GameKey.W) this.clearSky();
    if (key === GameKey.TAB) listRuntimePages();
    this.tell((view) => view.keyPressed(key));
  }

  /** Removes all shots. Objects that were moved or copied are no longer saved, either. */
  private clearSky(): void {
    const { playerCustomBullets, customBullets } = CustomBulletManager;
    for (const shots of [playerCustomBullets, customBullets]) for (const shot of shots) shot.setRemove(true);
    this.editor.forget();
  }

  keyReleased(key: number): void {
    this.tell((view) => view.keyReleased(key));
  }

  handleSwipe(direction: number): void {
    // Swipes bypass the panel, so gesture commands work while it is open, too.
    this.tell((view) => view.handleSwipe(direction));
  }

  pointerPressed(pointer: number, x: number, y: number): void {
    this.point((view) => view.pointerPressed(pointer, x, y));
  }

  pointerDragged(pointer: number, x: number, y: number): void {
    this.point((view) => view.pointerDragged(pointer, x, y));
  }

  pointerReleased(pointer: number, x: number, y: number): void {
    this.point((view) => view.pointerReleased(pointer, x, y));
  }

  /** Passes on what a pointer does. Presses that open, close or hit the panel don't reach the tools below it. */
  private point(news: (view: DebugView) => void): void {
    if (!Debug.isDebugActive) return;
    // Remembered before the panel gets the event, which may close it. A press that closes it finds
    // true here and false below, and goes no further.
    const wasCovered = this.panel.isOpen;
    news(this.panel);
    if (!wasCovered && !this.panel.isOpen) this.tell(news);
  }

  updateTools(): void {
    // With the fast mode on, the speed controller runs the current view eight more times from
    // here.
    this.tell((view) => view.update());
  }

  paintTools(batch: Batch): void {
    this.tell((view) => view.paint(batch));
  }

  paintGUI(batch: Batch): void {
    if (!Debug.isDebugActive) {
      // The display has to paint even now: it shows the frame rate and empties the gameplay
      // values, which can still be added.
      this.display.paintGUI(batch);
      return;
    }
    this.tell((view) => view.paintGUI(batch));
    this.panel.paintGUI(batch);
  }

  private tell(news: (view: DebugView) => void): void {
    if (!Debug.isDebugActive) return;
    // The flag is read when each tool's turn comes, so a tool switched off by an earlier one no
    // longer gets the event.
    for (const view of this.views) if (view.isActive) news(view);
  }

  addGameplayAttribute(name: string, value: unknown): void {
    this.display.addGameplayAttribute(name, value);
  }

  addGameplayNote(text: string): void {
    this.display.addGameplayNote(text);
  }

  showToast(message: string, milliseconds: number): void {
    this.display.showToast(message, milliseconds);
  }
}

function listRuntimePages(): void {
  for (const name of Bitmap.runtimeAtlases.keys())
    Bitmap.dumpRuntimeAtlas(Bitmap.runtimeAtlases.get(name), `${name}_ATLAS`);
}

/**
 * Allows scrolling where the level locks it, and locks it where it is allowed. Players who wait for a scene may move.
 */
function freeCamera(): void {
  // Both values are read before the loop, which may change the object they come from. All settings
  // in the loop get the same result, whatever they held: with locks of 1 and 0 here, they end with
  // -1 and 1.
  const { lockScrollX, lockScrollY } = CameraController.settings;
  // Change the current node, too, because a node may leave a lock as the previous node has set it.
  for (const settings of CameraController.getCameraSettings()) {
    settings.lockScrollX = lockScrollX === 1 ? -1 : 1;
    settings.lockScrollY = lockScrollY === 1 ? -1 : 1;
  }
  players.current?.resumePlayersAfterCinematic();
}
