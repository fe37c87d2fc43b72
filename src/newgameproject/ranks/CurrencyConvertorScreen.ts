import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadFont } from "../assets/looseLoading.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { PanelScreen } from "../menu/PanelScreen.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const SCREEN = 2009;
/** Cash for one bar of gold. */
const RATE = 250;

/** What each key plays; it acts when that has ended. */
const keys: Readonly<Record<string, string>> = {
  boundingBox1: "plus_press",
  boundingBox2: "minus_press",
  boundingBox3: "cross_press",
  boundingBox: "exchange_press",
};

/** The player changes gold into cash. */
export class CurrencyConvertorScreen extends PanelScreen {
  private readonly panel = makeFigure(
    this,
    new SkeletonResources("Images/GUI/currencyConvertor", 0.7),
    SCREEN_CENTER_X,
    SCREEN_CENTER_Y,
  );
  private readonly boxes = new CollisionSkeleton(this.panel.skeleton);
  private readonly font = loadFont("maps/GUI/TopPanel/gameData/letters");
  private readonly bones = {
    amount: needBone(this.panel, "bone7"),
    gain: needBone(this.panel, "bone6"),
    gold: needBone(this.panel, "bone14"),
    cash: needBone(this.panel, "bone13"),
    caption: needBone(this.panel, "bone12"),
  };
  private amount = 0;

  constructor(view: GUIGameView) {
    super(SCREEN, view);
    this.panel.begin(PlatformService.getAnimID("panel_in"), 1);
  }

  override onEnter(): void {
    super.onEnter();
    this.registerBoxes(this.panel.skeleton, "boundingBox1");
  }

  override update(): void {
    super.update();
    this.panel.update();
    this.boxes.update();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    Bitmap.fillRect(batch, 0, 0, 1280, 720, 29, 16, 96, 190);
    paintFigure(batch, this.panel);
    const { amount, gain, gold, cash, caption } = this.bones;
    const write = (text: string | number, x: number, y: number, size = 0.6) =>
      this.font?.drawStringCentered(batch, String(text), x, y, size);
    write(this.amount, amount.worldX, amount.worldY);
    write(this.amount * RATE, gain.worldX, gain.worldY);
    write("AFTER EXCHANGE YOU WILL HAVE:", caption.worldX, caption.worldY, 0.46);
    write(CurrencyWallet.gold - this.amount, gold.worldX - 60, gold.worldY, 0.5);
    write(Math.trunc(CurrencyWallet.cash) + this.amount * RATE, cash.worldX + 60, cash.worldY, 0.5);
  }

  override onBackKey(): boolean {
    this.press("boundingBox3");
    return true;
  }

  protected override tap(x: number, y: number): void {
    this.press(this.boxes.getBoundingBoxNameAt(x, y));
  }

  private press(box: string): void {
    const animation = keys[box];
    const isResting = this.panel.currentAnimation === PlatformService.getAnimID("panel_idle");
    if (animation !== undefined && isResting) this.panel.setAnimationByName(animation, 1);
  }

  override animationStateComplete(id: number): void {
    const name = PlatformService.getAnimName(id);
    if (name === "panel_out") {
      this.view.showDefaultScreen();
      return;
    }
    if (name === "plus_press") this.change(1);
    else if (name === "minus_press") this.change(-1);
    else if (name === "exchange_press") this.exchange();
    if (name === "cross_press") this.panel.setAnimationByName("panel_out", 1);
    else this.panel.setAnimationByName("panel_idle", -1);
  }

  private change(step: number): void {
    const next = this.amount + step;
    const isPossible = next >= 0 && next <= CurrencyWallet.gold;
    if (isPossible) this.amount = next;
    SoundRegistry.playSound(isPossible ? guiSound.click : guiSound.insufficient);
  }

  private exchange(): void {
    if (this.amount === 0 || !CurrencyWallet.canAfford(this.amount, GOLD)) {
      SoundRegistry.playSound(guiSound.insufficient);
      return;
    }
    CurrencyWallet.spendCurrency(this.amount, GOLD);
    CurrencyWallet.addCurrency(this.amount * RATE, CASH);
    this.amount = 0;
    SoundRegistry.playSound(guiSound.bought);
  }
}
