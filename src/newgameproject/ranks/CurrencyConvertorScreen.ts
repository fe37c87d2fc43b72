/*
 * Shows a panel where the player chooses a number of gold bars and exchanges them for cash. The
 * base class receives the touch boxes with the animations that belong to them, and the deed itself
 * follows in animationStateComplete, when the animation of the pressed key has ended. The chosen
 * amount lives in this screen alone; paintGUI previews the result from it, and the wallet changes
 * only in exchange().
 */
import { needBone } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { loadFont } from "../assets/looseLoading.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { KeyPanelScreen } from "../menu/KeyPanelScreen.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CASH_FOR_GOLD } from "./exchangeRate.ts";

const SCREEN = 2009;

/** Lets the player change gold into cash. */
export class CurrencyConvertorScreen extends KeyPanelScreen {
  private readonly font = loadFont("maps/GUI/TopPanel/gameData/letters");
  /**
   * Field initialisers run right after super(), so the base constructor must have made the figure
   * by then.
   */
  private readonly bones = {
    amount: needBone(this.figure, "bone7"),
    gain: needBone(this.figure, "bone6"),
    gold: needBone(this.figure, "bone14"),
    cash: needBone(this.figure, "bone13"),
    caption: needBone(this.figure, "bone12"),
  };
  /**
   * Whole bars of gold, moved in steps of 1 between 0 and what the wallet holds.
   */
  private amount = 0;

  constructor(view: GUIGameView) {
    super(SCREEN, view, {
      folder: "Images/GUI/currencyConvertor",
      scale: 0.7,
      comes: "panel_in",
      rests: "panel_idle",
      keys: {
        boundingBox1: "plus_press",
        boundingBox2: "minus_press",
        boundingBox3: "cross_press",
        boundingBox: "exchange_press",
      },
      closeKey: "boundingBox3",
      quick: ["plus_press", "minus_press"],
    });
  }

  override onEnter(): void {
    super.onEnter();
    this.registerBoxes(this.figure.skeleton, "boundingBox1");
  }

  /** Closes this panel, because its figure is all that it could release. */
  override refreshScreen(releasesFigures: boolean): void {
    if (releasesFigures) this.view.showDefaultScreen();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    const { amount, gain, gold, cash, caption } = this.bones;
    // Draws nothing as long as there is no font.
    const write = (text: string | number, x: number, y: number, size = 0.6) =>
      this.font?.drawStringCentered(batch, String(text), x, y, size);
    write(this.amount, amount.worldX, amount.worldY);
    write(this.amount * CASH_FOR_GOLD, gain.worldX, gain.worldY);
    write("AFTER EXCHANGE YOU WILL HAVE:", caption.worldX, caption.worldY, 0.46);
    write(CurrencyWallet.gold - this.amount, gold.worldX - 60, gold.worldY, 0.5);
    // Cash may have a fraction, which isn't shown: with 102.5 in the wallet and 2 bars chosen, the
    // panel says 602.
    write(Math.trunc(CurrencyWallet.cash) + this.amount * CASH_FOR_GOLD, cash.worldX + 60, cash.worldY, 0.5);
  }

  /**
   * Each key acts once its animation has ended. The cross first starts "panel_out", whose end
   * leaves the screen; after any other animation, the opening one included, the panel goes back to
   * rest.
   */
  override animationStateComplete(id: number): void {
    const name = PlatformService.getAnimName(id);
    if (name === "panel_out") {
      this.view.showDefaultScreen();
      return;
    }
    if (name === "plus_press") this.change(1);
    else if (name === "minus_press") this.change(-1);
    else if (name === "exchange_press") this.exchange();
    if (name === "cross_press") this.figure.setAnimationByName("panel_out", 1);
    else this.figure.setAnimationByName("panel_idle", -1);
  }

  /**
   * A step out of range leaves the amount alone and plays the refusing sound. With 2 bars of gold,
   * the third press on plus is refused.
   */
  private change(step: number): void {
    const next = this.amount + step;
    const isPossible = next >= 0 && next <= CurrencyWallet.gold;
    if (isPossible) this.amount = next;
    SoundRegistry.playSound(isPossible ? guiSound.click : guiSound.insufficient);
  }

  private exchange(): void {
    // The wallet is asked again here, because the amount was checked against the gold at the time
    // of the last step.
    if (this.amount === 0 || !CurrencyWallet.canAfford(this.amount, GOLD)) {
      SoundRegistry.playSound(guiSound.insufficient);
      return;
    }
    CurrencyWallet.addCurrency(this.amount * CASH_FOR_GOLD, CASH);
    CurrencyWallet.spendCurrency(this.amount, GOLD);
    // Three bars have become 750 cash. Back at 0, another press on the key is refused until the
    // player chooses again.
    this.amount = 0;
    SoundRegistry.playSound(guiSound.bought);
  }
}
