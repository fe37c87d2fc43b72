import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { loadFont, loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import { Debug } from "../../platform/Debug.ts";
import { savedFlag } from "../../platform/files/SavedValue.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { ItemKind } from "../gameobjects/PowerUpData.ts";
import { type RaceHud, race } from "../race.ts";
import { BoostMeter } from "./BoostMeter.ts";
import { CachedText } from "./CachedText.ts";
import { HUDCoin } from "./HUDCoin.ts";
import { ItemButton } from "./ItemButton.ts";
import { ObjectiveProgress } from "./ObjectiveProgress.ts";
import { ProgressTrack } from "./ProgressTrack.ts";
import { lapText, speedInMillionths, speedText } from "./RaceTexts.ts";
import { SteeringButtons } from "./SteeringButtons.ts";
import { TaskNumber } from "./TaskNumber.ts";

const POP_UP_Y = 252;
const FINAL_LAP_Y = 288;
const knowsItems = savedFlag("powerUpTutorial");
const COUNT_DOWN = PlatformService.getAnimID("countDown");
const FINAL_LAP = PlatformService.getAnimID("finalLap");

/** An animated hand that shows a new player where to press. */
interface Hand {
  readonly figure: GameSkeleton;
  readonly place: Bone;
  isShown(): boolean;
}

/** The HUD of a race: everything that is drawn over it, and the buttons for fingers. */
export class HUDManagerWimbrel implements AnimationEventListener, RaceHud {
  /** The race waits until this is true. */
  countDownEnded = false;
  /**
   * These three are true while a hand shows the player how to steer left, steer right or use the item. The kart sets
   * each to false once he has done it.
   */
  steerLeftHint = GameManager.isHandheld;
  steerRightHint = GameManager.isHandheld;
  itemHint = false;
  /** Set on the last lap, to play its banner once. */
  finalLapShown = false;

  private readonly effects = loadEffects();
  /** Short cheers in the middle of the screen. */
  readonly popUpSkeleton = makeFigure(this, this.effects, SCREEN_CENTER_X, POP_UP_Y);
  private readonly finalLap = makeFigure(this, this.effects, SCREEN_CENTER_X, FINAL_LAP_Y);
  private readonly countDown = loadFigure(this, "Images/GUI/hud/levelStart/", 0.5);
  private readonly descriptionBone = needBone(this.countDown, "objective");

  private readonly frame = loadFigure(this, "Images/WimbrelHUD/skeleton/", 1);
  private readonly frameBoxes = new CollisionSkeleton(this.frame.skeleton);
  private readonly speedBone = needBone(this.frame, "speed");
  private readonly lapBone = needBone(this.frame, "lap");
  private objectiveBone: Bone | null = null;
  private readonly font = loadFont("fonts/Wimbrel/hudFont/fonts");
  private readonly speedText = new CachedText(speedText);
  private readonly lapText = new CachedText(() => lapText(race));
  private readonly objectiveProgress = new ObjectiveProgress();
  private readonly taskNumber = new TaskNumber();

  private readonly boostMeter = new BoostMeter(
    this.frame,
    makeFigure(null, this.effects, SCREEN_CENTER_X, SCREEN_CENTER_Y),
  );
  private readonly itemButton = new ItemButton(needBone(this.frame, "powerup"), () =>
    this.showPowerUpTutorial(),
  );
  private readonly steeringButtons = new SteeringButtons(this.frame);
  private readonly progressTrack = new ProgressTrack(this.frame);
  private readonly coinImage = loadImage("Images/GUI/hud/coin.png");
  private readonly coins: HUDCoin[] = [];
  private readonly hands = this.makeHands();
  /** The action of each finger on the screen. It lasts until the finger is lifted, wherever that happens. */
  private readonly heldActions: (TX4Action | null)[] = [];

  constructor() {
    this.frame.setAnimationLoopByName("idle", true);
    this.countDown.setAnimation(COUNT_DOWN, 1);
    this.finalLap.setAnimation(FINAL_LAP, 1);
  }

  /** The figure of the item button. A kart starts its shuffling when it receives an item. */
  get itemSkeleton(): GameSkeleton {
    return this.itemButton.skeleton;
  }

  private makeHands(): readonly Hand[] {
    const resources = new SkeletonResources("Images/GUI/hud/tutorial/", 1);
    const makeHand = (animation: string, place: Bone, isShown: () => boolean): Hand => {
      const figure = makeFigure(null, resources, place.worldX, place.worldY);
      figure.setAnimationLoopByName(animation, true);
      return { figure, place, isShown };
    };
    return [
      makeHand("left", needBone(this.frame, "leftTutorialBone"), () => this.steerLeftHint),
      makeHand("right", needBone(this.frame, "rightTutorialBone"), () => this.steerRightHint),
      makeHand("handClick", needBone(this.itemSkeleton, "main"), () => this.itemHint),
    ];
  }

  update(): void {
    try {
      this.showObjective();
      this.boostMeter.update(race.playerCar);
      this.itemButton.update();
      for (let index = 0; index < this.coins.length; index++) this.coins[index]!.update();
      if (!this.countDownEnded) this.countDown.update();
      for (let index = 0; index < this.hands.length; index++) {
        const { figure, place, isShown } = this.hands[index]!;
        if (!isShown()) continue;
        figure.skeleton.setPosition(place.worldX, place.worldY);
        figure.update();
      }
      if (this.finalLapShown) this.finalLap.update();
      this.popUpSkeleton.update();
      this.frame.update();
      this.frameBoxes.update();
    } catch (failure) {
      Debug.printRepeated("HUDManagerWimbrel->update", failure);
    }
  }

  /** Shows the task once the level is loaded. The HUD itself is made earlier. */
  private showObjective() {
    const { objective } = race;
    if (!objective) return;
    if (race.playerCar) this.taskNumber.update(objective, race.playerCar);
    if (this.objectiveBone) return;
    this.objectiveBone = needBone(this.frame, objective.type.toLowerCase());
    this.frame.showPart("TASK", objective.type);
  }

  paint(batch: Batch): void {
    this.paintWithoutCountDown(batch);
    if (this.countDownEnded) return;
    paintFigure(batch, this.countDown);
    drawTextAtBone(batch, this.font, race.objective?.description ?? "", this.descriptionBone);
  }

  /** Starts the count-down again after an interruption. False if it has already ended. */
  countDownAnew(): boolean {
    if (!this.countDownEnded) this.countDown.begin(COUNT_DOWN, 1);
    return !this.countDownEnded;
  }

  /** Paints the HUD. Before the start it paints nothing. */
  paintWithoutCountDown(batch: Batch): void {
    if (!this.countDownEnded) return;
    const { font, frame, popUpSkeleton } = this;
    // Banners lie in the same place as the count-down after a pause.
    const showsBanners = !race.screens.currentScreen;
    paintFigure(batch, frame);
    const speed = speedInMillionths(race.playerCar);
    font?.drawNumberOn(batch, this.speedText.get(speed), this.speedBone);
    drawTextAtBone(batch, font, this.lapText.get(race.currentLap), this.lapBone);
    this.itemButton.paint(batch, font);
    this.steeringButtons.paint(batch);
    for (let index = 0; index < this.coins.length; index++) this.coins[index]!.paint(batch);
    if (font && this.objectiveBone)
      this.taskNumber.paint(batch, font, this.objectiveProgressText(), this.objectiveBone);
    this.progressTrack.paintProgressTrack(batch);
    if (showsBanners) paintFigure(batch, popUpSkeleton);
    this.boostMeter.paint(batch);
    for (let index = 0; index < this.hands.length; index++) {
      const { figure, isShown } = this.hands[index]!;
      if (isShown()) paintFigure(batch, figure);
    }
    if (showsBanners && this.finalLapShown) paintFigure(batch, this.finalLap);
  }

  objectiveProgressText(): string {
    const { playerCar, objective, raceClock, ranking } = race;
    if (!playerCar || !objective) return "";
    return this.objectiveProgress.getText(objective, playerCar, raceClock, ranking.length);
  }

  /** Call this when the player has collected a coin or taken down a rival. */
  addBoostCharge(): void {
    const player = race.playerCar;
    this.boostMeter.addCharge();
    if (!player) return;
    if (player.isBoosting) player.extendBoost();
    let coin = this.coins.find(hasArrived);
    if (!coin) {
      coin = new HUDCoin(this.coinImage);
      this.coins.push(coin);
    }
    coin.start(player.screenPoint);
  }

  /** Ends a cheer by showing its last frame, which is empty. */
  endCheer(): void {
    const { popUpSkeleton } = this;
    if (popUpSkeleton.state.getCurrent())
      popUpSkeleton.setAnimationTime(popUpSkeleton.getAnimationDuration());
  }

  resetBoostMeter(): void {
    this.boostMeter.reset();
  }

  /** True if the press hit a button of the race. */
  touchPressed(finger: number, x: number, y: number): boolean {
    const player = race.playerCar;
    if (!player) return false;
    const action = this.steeringButtons.getAction(x, y);
    if (action) {
      this.hold(finger, action);
      player.actionPressed(action);
      return true;
    }
    // Before the race begins or goes on, fingers may already lie on the arrows. The item button is ignored then,
    // because the item would be wasted.
    if (!this.countDownEnded || race.screens.currentScreen || !this.itemButton.contains(x, y)) return false;
    this.hold(finger, TX4Action.SHOOT);
    player.actionPressed(TX4Action.SHOOT);
    return true;
  }

  touchReleased(finger: number, x: number, y: number): boolean {
    const player = race.playerCar;
    const action = this.heldActions[finger];
    this.hold(finger, null);
    if (action) {
      if (!this.heldActions.includes(action)) player?.actionReleased(action);
      return true;
    }
    if (!this.itemButton.contains(x, y)) return false;
    player?.actionReleased(TX4Action.DOWN);
    return true;
  }

  private hold(finger: number, action: TX4Action | null) {
    this.heldActions[finger] = action;
    this.steeringButtons.showHeld(this.heldActions);
  }

  /** Releases all buttons after an interruption. The player has to press them again. */
  releaseTouches(): void {
    this.heldActions.fill(null);
    this.steeringButtons.showHeld(this.heldActions);
  }

  handlePauseButton(x: number, y: number): boolean {
    return this.countDownEnded && this.frameBoxes.getBoundingBoxNameAt(x, y) === "pauseButtonBox";
  }

  /**
   * Shows where to press when the player gets his first item. Shields are left out, because they work without a press.
   */
  private showPowerUpTutorial() {
    if (knowsItems.value || race.playerCar?.heldItem?.kind === ItemKind.shield) return;
    this.itemHint = GameManager.isHandheld;
    knowsItems.value = true;
  }

  onAnimationComplete(id: number): void {
    if (id === COUNT_DOWN) {
      this.steeringButtons.placeButtons();
      this.countDownEnded = true;
    } else if (id === FINAL_LAP) {
      this.finalLapShown = false;
    }
  }
}

const hasArrived = (coin: HUDCoin) => coin.arrived;

function loadFigure(listener: AnimationEventListener, folder: string, scale: number): GameSkeleton {
  return makeFigure(listener, new SkeletonResources(folder, scale), SCREEN_CENTER_X, SCREEN_CENTER_Y);
}

/** Loads the effects of the road, which include the cheers and banners. */
function loadEffects(): SkeletonResources {
  SharedAssets.loadScales();
  SharedAssets.loadVfxSkeletons();
  if (!SharedAssets.vfxSkeletons) throw new Error("The effects' skeleton is missing.");
  return SharedAssets.vfxSkeletons;
}
