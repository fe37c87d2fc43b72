/*
 * Settles a finished race and shows the outcome on an animated board. On entry it pays the coins,
 * judges the objective, saves progress and fills the rows, and then starts the entrance animation.
 * From there the end of one animation leads to the next step: an idle loop in which buttons work,
 * a click animation, and finally the next view. Meanwhile the race keeps running and being painted
 * behind the board.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Arrival } from "../../gamemanager/gui/Arrival.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { loadFont, loadSkeleton } from "../../newgameproject/assets/looseLoading.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { reportLevel } from "../../newgameproject/levels/reportLevel.ts";
import { CoinsCollectedStore } from "../../newgameproject/profile/CoinsCollectedStore.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { FlightCoins } from "../../newgameproject/profile/FlightCoins.ts";
import { PlayerProfile } from "../../newgameproject/profile/PlayerProfile.ts";
import { MusicManager } from "../../newgameproject/sound/MusicManager.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { type Batch, Blend } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { paintMap } from "../RaceDrawing.ts";
import { RESULT_SCREEN, updateRace } from "../RaceStep.ts";
import { race } from "../race.ts";
import { FURTHER_LANDS } from "../raceBundles.ts";
import { raceSound } from "../raceSounds.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { buildResultRows, estimateTimes, type RaceResult } from "./raceResult.ts";

/** Coins for first, second and third place. */
const PLACE_PRIZES = [200, 150, 100];
/**
 * The racer's animation for each line of the board, if the player has won. A player who has lost gets no medal, even if
 * others were slower.
 */
const MOODS = ["1st", "2nd", "3rd"];
/**
 * Also used for a winner in the fourth row, for whom `MOODS` has no entry.
 */
const LOSER = "failed";

/** The board after a race. It decides if the player has won, pays him, opens the next level and leads there. */
export class ScreenLevelClear extends Screen {
  /**
   * Fields are set from top to bottom, so the board must come before the boxes and bones taken
   * from it, and `racerPlace` before `racer`, because `loadRacer` reads it.
   */
  readonly board = makeFigure(
    this,
    new SkeletonResources("Images/GUI/levelClear", 0.68),
    SCREEN_CENTER_X,
    SCREEN_CENTER_Y,
  );
  private readonly boxes = new CollisionSkeleton(this.board.skeleton);
  private readonly held = new HeldKey();
  private readonly arrival = new Arrival();
  private readonly racerPlace = needBone(this.board, "character");
  /** The player's racer, who celebrates or looks sad. */
  private readonly racer = this.loadRacer();
  /**
   * The bones count from 1, but rows are indexed from 0 everywhere else. This is why `playerRow +
   * 1` appears in part names.
   */
  private readonly rows = [1, 2, 3, 4].map((row) => ({
    name: needBone(this.board, `name${row}`),
    value: needBone(this.board, `point${row}`),
  }));
  private readonly objectivePlace = needBone(this.board, "objectiveText");
  private readonly taskPlace = needBone(this.board, "taskText");
  private readonly winningFont = loadFont("fonts/Wimbrel/winningFont/fonts");
  private readonly whiteFont = loadFont("fonts/Wimbrel/whiteFont/fonts");
  private isWon = false;
  /**
   * With no texts, `paintRow` draws nothing until `onEnter` has filled in the result.
   */
  private result: RaceResult = { texts: [], playerRow: 0, place: 0 };
  private prizeText = "";

  constructor(view: GameView) {
    // `RaceStep.ts` recognises the board by this number and leaves out collisions while it is
    // open.
    super(RESULT_SCREEN, view, "ScreenLevelClear");
  }

  override get hasButtons(): boolean {
    return true;
  }

  /**
   * Gives null if there is no skeleton to load; the board then works without a racer.
   */
  private loadRacer(): GameSkeleton | null {
    const folder = PlayerProfile.selectedCharacter?.guiFolder ?? "Images/Player/gui/1";
    const resources = loadSkeleton(folder, 1);
    return resources && makeFigure(this, resources, this.racerPlace.worldX, this.racerPlace.worldY);
  }

  override onEnter(): void {
    const { playerCar: player, objective, coinsCollected, raceClock } = race;
    // Without a player or an objective nothing is paid or saved, and no animation starts.
    if (!player || !objective) return;
    Storage.put("isTutorialCompleted", "true");
    HTMLAssetsFilter.preloadBackgroundBundles(FURTHER_LANDS);
    // Coins picked up on the road are paid whether the race is won or lost.
    CurrencyWallet.addCurrency(coinsCollected, CASH);
    // The objective decides about winning, not the place. `completeLevel`, the report, the rows
    // and the animations all depend on this value, so it has to be set first.
    this.isWon = objective.isMet(player, raceClock);
    if (this.isWon) completeLevel();
    reportLevel(this.isWon ? "Level_Clear" : "Level_Fail");
    const { type } = objective;
    const times = estimateTimes(player, race.ranking, TarmacDashMap.raceLength);
    this.result = buildResultRows({
      objective,
      isMet: this.isWon,
      rivalTimes: times.rivals,
      place: player.place,
      value: type === "RACE" || type === "TIME_TRIAL" ? times.own : objective.getCount(player, raceClock),
    });
    // Place 1 reads index 0 and earns 200; place 4 reads past the end of the list and earns 0.
    const prize = PLACE_PRIZES[this.result.place - 1] ?? 0;
    CoinsCollectedStore.addCoins(prize);
    this.prizeText = `Coins Earned: "${prize}`;
    // Reads `isWon` and `result`, so both must be final by now.
    this.showResult();
    // The kart drives on behind the board, but its engine is no longer heard.
    player.volumeScale = 0;
    MusicManager.fadeBehind();
    SoundRegistry.playSound(this.isWon ? raceSound.won : raceSound.lost, false);
  }

  private showResult() {
    const { board, isWon, result } = this;
    board.showPart("tick", isWon ? "tick_on" : "tick_off");
    board.showPart(`playerPanel${result.playerRow + 1}`, isWon ? "player" : "player_failed");
    // The last line shows the player if he comes in fourth or later, so it needs his place.
    board.showPart(`place${result.playerRow + 1}`, `place${result.place}`);
    this.play("enter", 1);
    // A win in row 0 gives "1st_enter"; a lost race gives "failed_enter" in any row.
    const mood = (isWon && MOODS[result.playerRow]) || LOSER;
    this.racer?.begin(PlatformService.getAnimID(`${mood}_enter`), 1);
  }

  /**
   * Builds names such as "levelClear_enter" or "levelFailed_idle". They start with "level", by
   * which `animationStateComplete` tells the board's animations from the racer's. A loop count of
   * -1 marks the idle state, in which buttons react.
   */
  private play(part: "enter" | "idle" | "nextClick" | "watchAdsClick", loops: number) {
    this.board.begin(
      PlatformService.getAnimID(`${this.isWon ? "levelClear" : "levelFailed"}_${part}`),
      loops,
    );
  }

  /** Updates the board, and the karts behind it. */
  override updateScreen(): void {
    const { racer, racerPlace } = this;
    this.arrival.update();
    this.board.update();
    // Comes after the board's update, so that the boxes match the pose just set.
    this.boxes.update();
    if (racer) {
      // The racer is a figure of his own. He is put on the board's "character" bone in each
      // update, after the board has moved, and so follows its motion and size.
      racer.skeleton.setPosition(racerPlace.worldX, racerPlace.worldY);
      racer.skeleton.getRootBone()?.setUniformScale(racerPlace.scaleX);
      racer.update();
    }
    // An open screen stops the clock, laps and places, so the karts can drive on without changing
    // the result.
    updateRace();
  }

  override paintScreen(batch: Batch): void {
    paintMap(batch);
  }

  override paintScreenGUI(batch: Batch): void {
    const { whiteFont, racerPlace } = this;
    const { objective } = race;
    this.arrival.dim(batch, 200);
    this.paintFloodlight(batch);
    paintFigure(batch, this.board);
    whiteFont?.drawStringAt(this.prizeText, batch, racerPlace.worldX - 200, racerPlace.worldY + 60);
    for (let row = 0; row < this.rows.length; row++) this.paintRow(batch, row);
    drawTextAtBone(batch, whiteFont, objective?.description ?? "", this.objectivePlace);
    drawTextAtBone(batch, whiteFont, objective?.taskText ?? "", this.taskPlace);
    if (this.racer) paintFigure(batch, this.racer);
  }

  /** Paints blue light on the dimmed race. Unlike the board's glow, it brightens what is there. */
  private paintFloodlight(batch: Batch) {
    const { screenWidth, screenHeight } = GameManager;
    // Adds to each colour its own product with the light. With red at 170, a red of 60 comes to at
    // most 100; with blue at 255, a blue of 60 to at most 120. Black stays black.
    batch.setBlendFunction(Blend.DESTINATION_COLOR, Blend.ONE);
    Bitmap.fillRect(
      batch,
      0,
      0,
      screenWidth,
      screenHeight,
      170,
      235,
      255,
      Math.round(255 * this.arrival.cover),
    );
    // The board and its texts go through the same batch next and need ordinary blending again.
    batch.setBlendFunction(Blend.SOURCE_ALPHA, Blend.ONE_MINUS_SOURCE_ALPHA);
  }

  private paintRow(batch: Batch, row: number) {
    const { playerRow, texts } = this.result;
    const places = this.rows[row];
    const font = row === playerRow ? this.winningFont : this.whiteFont;
    const text = texts[row];
    // A row without a text is left out altogether, including its name.
    if (!places || !font || text === undefined) return;
    const name = row === playerRow ? "You" : (race.racerNames[row] ?? "");
    const { worldX, worldY, scaleX } = places.name;
    // Shifts the name by half a line at the bone's scale: a line height of 40 at scale 0.5 gives
    // 10.
    font.drawStringScaled(batch, name, worldX, worldY - (font.lineHeight * scaleX) / 2, scaleX);
    font.drawNumberOn(batch, text, places.value);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.held.hold(this.board, this.boxes.getBoundingBoxNameAt(x, y));
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    // Must come before the check below, so that a held key is let go even if the click doesn't
    // count.
    const box = this.held.lift(this.boxes.getBoundingBoxNameAt(x, y));
    // Ignores clicks during the entrance and while another click animation runs, so one visit
    // can't be left twice.
    if (this.board.loopCount !== -1) return;
    // Both buttons share an animation; `leave` decides by `isWon` where it leads.
    if (box === "nextLevel_box" || box === "retryButton_box") this.play("nextClick", 1);
    else if (box === "watchAd_box") this.play("watchAdsClick", 1);
  }

  /** Goes on after an animation has ended: to the next view, to the offer of more coins, or to an idle animation. */
  override animationStateComplete(id: number): void {
    const name = PlatformService.getAnimName(id) ?? "";
    // The click endings are tested first, because these names start with "level", too.
    if (name.endsWith("nextClick")) this.leave();
    else if (name.endsWith("watchAdsClick")) this.offerDoubleCoins();
    else if (!name.startsWith("level"))
      this.racer?.setAnimationLoopByName(name.replace("enter", "idle"), true);
    else {
      // The entrance is over. Idling makes `pointerReleased` accept clicks, and the same buttons
      // are now offered to keys and pads.
      this.play("idle", -1);
      this.resumeFromScreen();
    }
  }

  /** Lets keys and pads press the button, too. */
  override resumeFromScreen(): void {
    // Empties the selector first, so that repeated calls don't add the buttons twice.
    ButtonSelector.clear();
    ButtonSelector.addSelectables(this.board.skeleton, true);
  }

  /**
   * Tells the player that there are no adverts to watch. The board is drawn without this button for the same reason.
   */
  private offerDoubleCoins() {
    const parameters = new DictionaryKeyValue<string, unknown>();
    parameters.put("level", LevelInfo.currentLevel?.index ?? 0);
    AnalyticsLogger.logEvent("doubleCoinClick", parameters);
    GameGlobals.showNoInternetDialog(this);
    // The click animation has replaced the idle loop. Without starting it again, the buttons would
    // stay dead.
    this.play("idle", -1);
  }

  private leave() {
    // After a win `next` is missing if this was the last level, which leads to the credits. After
    // a loss it is the same level again.
    const next = this.isWon ? LevelInfo.getNextLevel() : LevelInfo.currentLevel;
    if (next && this.isWon) {
      LevelInfo.setCurrentLevel(next.index);
      FlightCoins.save();
    }
    GameGlobals.requestViewChange(next ? ViewId.PLAY : ViewId.CREDITS);
  }
}

/**
 * Runs on entry, while the level just driven is still the current one; `leave` moves on to the
 * next later. On the last level there is nothing to unlock, so its own index is saved as the last
 * one unlocked.
 */
function completeLevel() {
  const { currentLevel } = LevelInfo;
  currentLevel?.markCompleted();
  GameManager.returningPlayer = true;
  if (LevelInfo.getNextLevel()) LevelInfo.unlockNextLevel();
  else if (currentLevel) LevelInfo.saveLastUnlockedLevel(currentLevel.index);
}
