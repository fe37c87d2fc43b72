import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { type Orders, request } from "../../gamemanager/entity/orders.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { float, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { flight, requestScreen } from "../flight/flight.ts";
import { ScreenTutorial } from "../screens/flight/ScreenTutorial.ts";
import { paintHeading } from "./paintHeading.ts";
import { getHeading } from "./sceneTitles.ts";
import { type CountType, noteShowings, readShowings } from "./showings.ts";
import { TutorialScene } from "./TutorialScene.ts";

const PANEL_TYPE = 429;
const OPEN = 0.95;
const START = PlatformService.getAnimID("start");
const LOOP = PlatformService.getAnimID("loop");
const END = PlatformService.getAnimID("end");

export const tutorialPanelSettings = new Settings({
  /**
   * What opens the panel: a "collision" with the player, a "switch", a "cinematic", or the "player" who loses his ride.
   */
  activationType: optional(text, "collision"),
  activationMaxCount: optional(integer, 1),
  /** What `activationMaxCount` refers to: the "level", the "session" or the player's "lifetime". */
  activationCountType: optional(text, "level"),
  sceneName: optional(text, "airStrike"),
  /** How many times the scene plays before the player can go on. */
  minLoopCount: optional(integer, 3),
  /** Seconds until the panel can open again. */
  delayTime: optional(float, 0),
  /** The name of a thing. A tap on it opens the panel, too. */
  belongsTo: optional(text, ""),
});

/** Stops the flight to show the player how something is done. */
export class TutorialPanel extends BoxObject implements AnimationEventListener {
  readonly scene: TutorialScene;
  private readonly settings: ReturnType<typeof tutorialPanelSettings.read>;
  private readonly countType: CountType;
  private readonly cooldownTimer: Timer;
  private readonly figure;
  private readonly headingBone;
  private readonly headingText: string;
  private timesShown: number;
  private isShown = false;

  constructor(record: EntityMapInfo) {
    super(PANEL_TYPE, record);
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.collision.setCollisionLayer("onlyWithPlayer");
    this.settings = record.read(tutorialPanelSettings);
    const { activationCountType, sceneName, minLoopCount, delayTime } = this.settings;
    const countType = activationCountType.toLowerCase();
    this.countType = countType === "session" || countType === "lifetime" ? countType : "level";
    this.timesShown = readShowings(this.countType, sceneName);
    this.cooldownTimer = new Timer(delayTime);
    const { tutorialPanelScale, tutorialSceneScale } = SharedAssets.figureScales;
    const scene = this.loadFigure("Images/GUI/Tutorial/Scene", tutorialSceneScale);
    this.scene = new TutorialScene(sceneName, minLoopCount, scene);
    this.headingText = getHeading(sceneName);
    const resources = this.loadFigure("Images/GUI/Tutorial/Panel", tutorialPanelScale);
    this.figure = resources && makeFigure(this, resources, SCREEN_CENTER_X, SCREEN_CENTER_Y);
    this.headingBone = this.figure && needBone(this.figure, "headingBone");
  }

  /**
   * Loads the figure only if the panel can still open. The pictures are large, and most players have had the lesson
   * before.
   */
  private loadFigure(folder: string, scale: number): SkeletonResources | null {
    return this.isUsedUp ? null : SharedAssets.getSkeleton(folder, scale);
  }

  get isUsedUp(): boolean {
    return this.timesShown >= this.settings.activationMaxCount;
  }

  // Opening.

  private isOpenedBy(type: string): boolean {
    return this.settings.activationType.toLowerCase() === type;
  }

  override onCollision(other: GameObject): boolean {
    const isByTouch = !["switch", "cinematic", "player"].some((type) => this.isOpenedBy(type));
    if (isByTouch && other.typeId === ObjectType.PLAYER && other.isHittable()) this.activateNow();
    return false;
  }

  static override readonly orders = {
    activate: request((panel) => panel.isOpenedBy("switch") && panel.activateNow()),
  } satisfies Orders<TutorialPanel>;

  override onScriptAction(action: string, params: readonly string[]): void {
    if (this.isOpenedBy("cinematic") && action.toLowerCase() === "activate" && params[1] === "1")
      this.activateNow();
  }

  /** Called when the player loses the ride that names this panel. */
  activateByPlayer(): void {
    if (this.isOpenedBy("player")) this.activateNow();
  }

  /** Opens the panel if the tap hit the thing that it explains. The point is on the map. */
  tap(x: number, y: number): void {
    const edges = level.current?.entityByName(this.settings.belongsTo)?.edges;
    if (edges && x > edges.left && x < edges.right && y > edges.top && y < edges.bottom) this.activateNow();
  }

  override onActivate(): void {
    super.onActivate();
    flight.activeTutorialPanel = this;
  }

  override onDeactivate(): void {
    super.onDeactivate();
    if (flight.activeTutorialPanel === this) flight.activeTutorialPanel = null;
  }

  activateNow(): void {
    const screen = flight.overlays.get("tutorial");
    // Another overlay is about to open. Don't replace it: it may be the offer to fly on after a crash.
    if (flight.screens.screenChangePending || !(screen instanceof ScreenTutorial)) return;
    if (this.isShown || this.cooldownTimer.active || this.isUsedUp) return;
    this.isShown = true;
    this.timesShown++;
    noteShowings(this.countType, this.settings.sceneName, this.timesShown);
    this.scene.moveTo(SCREEN_CENTER_X, SCREEN_CENTER_Y);
    this.scene.begin();
    this.figure?.begin(START, 1);
    screen.lesson = this;
    requestScreen("tutorial");
  }

  // Being shown.

  /** Called when the player wants to go on, perhaps by pressing a key many times. */
  close(): void {
    if (!this.scene.isSeen || this.figure?.currentAnimation === END) return;
    if (this.figure) this.figure.setAnimation(END, 1);
    else this.finish();
  }

  updatePanel(): void {
    this.figure?.update();
    this.scene.update();
  }

  paintPanel(batch: Batch): void {
    if (!this.figure || !this.headingBone) return;
    paintFigure(batch, this.figure);
    // Paint the scene only while the frame around it is fully open.
    if (this.figure.currentAnimation === END || this.headingBone.getWorldScaleX() < OPEN) return;
    this.scene.paint(batch);
    paintHeading(batch, GameGlobals.defaultFont, this.headingText, this.headingBone);
  }

  override onAnimationComplete(animation: number): void {
    if (animation === START) this.figure?.begin(LOOP, -1);
    if (animation === END) this.finish();
  }

  private finish(): void {
    this.isShown = false;
    this.cooldownTimer.activate();
    if (this.isUsedUp) this.setRemove(true);
    requestScreen(null);
  }

  /** Releases the pictures once the panel has left the screen, if it can't open again. */
  leave(): void {
    if (this.isShown || !this.isUsedUp) return;
    this.scene.dispose();
    this.figure?.dispose();
  }

  override update(): void {
    if (this.cooldownTimer.update(this.timeScale)) this.cooldownTimer.deactivate();
  }

  override onAnimationEvent(): void {}
}

MapEntityFactory.register({
  name: "TUTORIALPANEL",
  settings: [tutorialPanelSettings],
  orders: TutorialPanel.orders,
  create: (_map, description) => new TutorialPanel(description),
});
