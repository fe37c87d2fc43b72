/*
 * Shows a timed offer to continue a crashed flight for 100 coins, and carries it out. The button
 * panel and the clock run side by side, and the ends of their animations drive the flow through
 * animationStateComplete. A successful payment sets isSaved, which turns the whole screen from
 * offer to count-down: the buttons go off, the plane can be steered and the picture brightens. The
 * end of the count-down closes the screen, while refusing and running out of time both lead to the
 * game-over screen.
 */
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { type Ink, packColor } from "../../../platform/graphics/PackedColor.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadFont } from "../../assets/looseLoading.ts";
import { requestScreen } from "../../flight/flight.ts";
import { refillFlightClock } from "../../flight/flightClock.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { CASH, CurrencyWallet } from "../../profile/CurrencyWallet.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ButtonPanel } from "../ButtonPanel.ts";
import { tellLackOfCoins } from "../dialogs.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

const PRICE = 100;
const DIMMED = 210;
const TOO_DEAR: Ink = { color: packColor(255, 110, 110, 255) };
/**
 * How much brighter the screen gets in each step after the player has paid. It is bright long before the count-down
 * ends.
 */
const BRIGHTER = 6;

const TIMER = PlatformService.getAnimID("timer");
const PAYING = PlatformService.getAnimID("coin_pressed");

/** Offers a player who has crashed to fly on for some coins, before the time runs out. */
export class ScreenSaveME extends FlightOverlay {
  /**
   * The animation names given here come back in animationStateComplete. If one is renamed, that
   * method must follow, and for "coin_pressed" also PAYING.
   */
  private readonly panel = new ButtonPanel(this, "Images/GUI/SaveMeScreen", 0.5, "coin_idle", {
    cost: "coin_pressed",
    back: "coin_close",
  });
  private readonly clock = makeFigure(
    this,
    new SkeletonResources("Images/GUI/saveMeTimer", 1),
    GameManager.screenWidth / 2,
    0.1 * GameManager.screenHeight,
  );
  private readonly font = loadFont("fonts/saveMe/fonts");
  private balance = "";
  /**
   * True from the moment of payment until the next onEnter. Steering, buttons, clock and painting
   * all depend on it, so they change over together.
   */
  private isSaved = false;
  private dimmed = DIMMED;

  constructor(view: GameView) {
    super(418, view, "SaveMeScreen");
  }

  /** During the count-down, a pad controls the plane instead of the buttons. */
  override get isSteered(): boolean {
    return this.isSaved;
  }

  override get hasButtons(): boolean {
    return !this.isSaved;
  }

  override onEnter(): void {
    // A second crash can enter this same object again, so what the last offer left behind must be
    // reset first.
    this.isSaved = false;
    this.dimmed = DIMMED;
    SoundRegistry.stopAll();
    this.balance = Utility.formatLargeNumber(CurrencyWallet.cash);
    // Played once, not looped, because its completion is what ends the offer.
    this.clock.begin(TIMER, 1);
    this.panel.surprise();
    this.panel.play("coin_enter");
    ScoreManager.logSaveMeImpression(LevelInfo.currentLevel?.displayName ?? "", CurrencyWallet.cash);
  }

  override onExit(): void {
    ButtonSelector.clear();
  }

  override updateScreen(): void {
    this.panel.update();
    // The player has paid. While the numbers run, his plane comes in and he can steer it.
    if (this.isSaved) {
      // From 210, steps of 6 reach 0 after 35 updates. Math.max then holds it at 0 for the rest of
      // the count-down.
      this.dimmed = Math.max(0, this.dimmed - BRIGHTER);
      PlayerQuery.current?.updateAnimationOfAll();
      // Stop the clock while the pay button plays its animation, because the player has pressed it in time.
    } else if (this.panel.figure.currentAnimation !== PAYING) this.clock.update();
  }

  override animationStateComplete(animation: number): void {
    const name = PlatformService.getAnimName(animation);
    if (name === "coin_enter") this.panel.rest();
    // Coins are taken only when the press animation is over. The clock isn't updated during it, so
    // "timer" can't complete in between and end the game after all.
    if (name === "coin_pressed") this.pay();
    if (name === "coin_close" || name === "timer") requestScreen("gameOver");
    if (name === "countdown") requestScreen(null);
  }

  private pay(): void {
    if (!CurrencyWallet.canAfford(PRICE, CASH)) {
      // Nothing has been spent and isSaved is still false, so the offer stays open. The clock runs
      // on as soon as the panel has left the pay animation.
      this.panel.rest();
      tellLackOfCoins();
      return;
    }
    this.isSaved = true;
    CurrencyWallet.spendCurrency(PRICE, CASH);
    ScoreManager.logCurrencySink("saveMe", PRICE, LevelInfo.currentLevel?.displayName ?? "");
    ButtonSelector.clear();
    this.panel.play("countdown");
    PlayerQuery.current?.getMainPlayer()?.health.comeBack();
    refillFlightClock();
  }

  override paintScreenGUI(batch: Batch): void {
    const { panel, font } = this;
    panel.paint(batch, this.dimmed);
    // Clock, price and balance belong to the offer. During the count-down only the panel is
    // painted.
    if (this.isSaved) return;
    paintFigure(batch, this.clock);
    const ink = CurrencyWallet.canAfford(PRICE, CASH) ? undefined : TOO_DEAR;
    font?.drawStringOn(batch, String(PRICE), needBone(panel.figure, "coin"), ink);
    drawTextAtBone(batch, font, this.balance, needBone(panel.figure, "candies"));
  }

  override keyPressed(): void {
    this.panel.startle();
  }

  override keyReleased(key: number): void {
    this.panel.noteKey(key);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.panel.press(x, y);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    if (this.panel.release(x, y)) SoundRegistry.playSound(guiSound.click);
  }

  override resumeFromScreen(): void {
    this.panel.registerFocus();
  }
}
