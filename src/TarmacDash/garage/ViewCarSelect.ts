import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure } from "../../gamemanager/gui/figures.ts";
import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { type ClickReceiver, GUIObjectAnimated } from "../../gamemanager/gui/GUIObjectAnimated.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { DOUBLE_PRESS } from "../../gamemanager/views/PressGuard.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { loadFont, loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { hangarHome } from "../../newgameproject/menu/hangarHome.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { notify } from "../../newgameproject/screens/dialogs.ts";
import { makeButton } from "../../newgameproject/screens/screenParts.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { MenuView } from "../../newgameproject/views/MenuView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { CachedText } from "../hud/CachedText.ts";
import type { Bike } from "./Bike.ts";
import { BikeRing } from "./BikeRing.ts";
import { DynamicShopScreen } from "./DynamicShopScreen.ts";
import { describeTuning } from "./describeTuning.ts";
import { tellInsufficientFunds } from "./insufficientFunds.ts";
import { reportGarage } from "./reportGarage.ts";
import { TutorialManager } from "./TutorialManager.ts";
import { UpgradeScreen } from "./UpgradeScreen.ts";

const SHOP = 101;
const CUSTOMIZE = 102;
const LEFT_ARROW = 33;
const RIGHT_ARROW = 35;
const BACK = 1;
const DIALOG_QUIT = 123;
const YES = 0;
const DARKNESS = 200;
const SHADE = 130;
/** The lines about tuning lie between the buttons at the lower edge. */
const TUNING = { title: 641, gains: 677 } as const;
const TUNING_SCALE = 0.75;
/** In a race, the player sees his racer's own kart, not this vehicle. So the text says what the vehicle is good for. */
const TUNED = "Fully tuned, it gives your racer's kart";

/** The garage of the race: a ring of vehicles that the player can buy, choose and upgrade. */
export class ViewCarSelect extends MenuView implements ClickReceiver {
  private static isDeviceReported = false;

  private readonly background = loadImage("Images/GUITarmacDash/titleScreen.png");
  private readonly title = loadImage("Images/GUITarmacDash/viewCarSelect/title.png");
  private readonly nameFont = loadFont("fonts/nameFont/fonts");
  private readonly ring = new BikeRing();
  private readonly shopButton: GUIObjectAnimated;
  private readonly customizeButton: GUIObjectAnimated;
  private readonly leftArrow: GUIObject;
  private readonly rightArrow: GUIObject;
  private readonly backButton: GUIObject;
  private readonly buttons: readonly GUIObject[];
  private readonly balance = new CachedText((cash: number) => `\` ${Utility.formatLargeNumber(cash)}`);
  private readonly tuning = new CachedText(describeTuning);
  private readonly tutorial = new TutorialManager();
  private readonly upgradeScreen = new UpgradeScreen(this, this.tutorial);
  private readonly shopScreen = new DynamicShopScreen(this);
  private overlay: Screen | null = null;
  /** Quick taps on the same side of the chosen vehicle. */
  private sideTaps = { step: 0, last: 0, count: 0 };

  constructor() {
    super();
    this.id = ViewId.GARAGE;
    this.actsOnPress = true;
    const { screenWidth, screenHeight } = GameManager;
    const keys = new SkeletonResources("Images/GUI/Buttons", 1);
    const makeKey = (id: number, name: string, x: number) =>
      GUIObjectAnimated.create(
        id,
        makeFigure(null, keys, 0, 0),
        x,
        0.9 * screenHeight,
        [name, name, `${name}Preassed`],
        this,
      );
    this.shopButton = makeKey(SHOP, "shop", 0.1 * screenWidth);
    this.customizeButton = makeKey(CUSTOMIZE, "customize", 0.9 * screenWidth);
    const arrow = "Images/GUITarmacDash/viewCarSelect/arrow.png";
    this.leftArrow = makeButton(LEFT_ARROW, arrow, 0.1 * screenWidth, 0.5 * screenHeight);
    this.leftArrow.setBaseScale(-1);
    this.rightArrow = makeButton(RIGHT_ARROW, arrow, 0.9 * screenWidth, 0.5 * screenHeight);
    const back = "Images/GUI/LevelSelectWB/left.png";
    this.backButton = makeButton(BACK, back, 0.05 * screenWidth, 0.13 * screenHeight, 0.75);
    const { shopButton, customizeButton, leftArrow, rightArrow, backButton } = this;
    this.buttons = [shopButton, customizeButton, leftArrow, rightArrow, backButton];
    this.startSound();
    if (!ViewCarSelect.isDeviceReported) reportGarage("IS_TV", { IS_TV: GameGlobals.tvMode });
    ViewCarSelect.isDeviceReported = true;
    this.ring.update(false);
    this.resumeFromScreen();
  }

  override get inputOwner(): object {
    return this.overlay ?? this;
  }

  /**
   * Moves another vehicle to the middle. By keys, the focus stays on its side, because a player who presses on wants to
   * see the next vehicle, not to pay for this one.
   */
  private shiftRing(step: 1 | -1): void {
    // The upgrades that are about to open are for the vehicle that the player has seen.
    if (this.customizeButton.isPressed) return;
    SoundRegistry.playSound(guiSound.click);
    this.ring.shift(step);
    this.registerButtons(ButtonSelector.pointerMode ? 0 : -step);
  }

  private registerButtons(focused = 0): void {
    ButtonSelector.clear();
    for (const button of [this.shopButton, this.customizeButton, this.backButton])
      ButtonSelector.addSelectable(button);
    this.ring.registerFocus(focused);
  }

  /** Leads a new player to the upgrades until he has bought one. */
  override resumeFromScreen(): void {
    if (this.tutorial.isDone) this.registerButtons();
    else this.tutorial.pointAtObject(this.customizeButton);
  }

  override requestScreenChange(screen: Screen | null): void {
    const previous = this.overlay;
    this.overlay = screen;
    previous?.onExit();
    // The focus goes back to the button that has opened the overlay, not to the price of a vehicle.
    if (previous)
      ButtonSelector.follow(previous === this.shopScreen ? this.shopButton : this.customizeButton);
    screen?.onEnter();
  }

  override update(): void {
    this.tutorial.update();
    this.overlay?.updateScreen();
    this.shopButton.update();
    this.customizeButton.update();
    this.ring.update(this.overlay === this.upgradeScreen);
  }

  override paintGUI(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    this.paintCentred(batch, this.background);
    Bitmap.fillRect(batch, 0, 0, screenWidth, screenHeight, 0, 0, 0, DARKNESS);
    const { width, height } = this.title;
    Bitmap.drawBitmapScaled(batch, this.title, (screenWidth - width) / 2, 0.1 * screenHeight - height / 2, 1);
    this.ring.paint(batch, this.nameFont);
    for (const button of this.buttons) button.paint(batch);
    const { whiteFont } = GameGlobals;
    const gains = this.tuning.get(this.ring.chosen?.id ?? "");
    whiteFont?.drawStringCentered(batch, TUNED, screenWidth / 2, TUNING.title, TUNING_SCALE);
    whiteFont?.drawStringCentered(batch, gains, screenWidth / 2, TUNING.gains, TUNING_SCALE);
    if (this.overlay) this.overlay.paintScreenGUI(batch);
    else if (this.tutorial.isPointing) this.paintSpotlight(batch);
    if (this.overlay === this.shopScreen) return;
    this.paintBalance(batch);
    // Paint the chosen vehicle again beside the board of upgrades. The others are covered, because vehicles that still
    // move would cover the arrows.
    if (this.overlay) this.ring.paintChosen(batch, this.nameFont);
    this.tutorial.paint(batch);
  }

  /** Darkens everything except the buttons that work during the tutorial. */
  private paintSpotlight(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    Bitmap.fillRect(batch, 0, 0, screenWidth, screenHeight, 0, 0, 0, SHADE);
    this.customizeButton.paint(batch);
    this.backButton.paint(batch);
  }

  private paintBalance(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    const balance = this.balance.get(Math.trunc(CurrencyWallet.cash));
    GameGlobals.whiteFont?.drawStringCentered(batch, balance, 0.93 * screenWidth, 0.1 * screenHeight, 0.9);
  }

  /** Players tap fast on the arrows, and on the vehicles beside the chosen one. */
  override isHammeredAt(x: number, y: number): boolean {
    if (this.overlay) return false;
    const press = this.ring.findPress(x, y);
    const isBeside = press === "bringLeft" || press === "bringRight";
    return isBeside || this.leftArrow.contains(x, y) || this.rightArrow.contains(x, y);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    if (this.overlay) this.overlay.pointerPressed(pointer, x, y);
    else if (this.backButton.contains(x, y)) GameGlobals.requestViewChange(ViewId.MAIN_MENU);
    else if (this.tutorial.isPointing) this.customizeButton.contains(x, y);
    else if (this.leftArrow.contains(x, y)) this.shiftRing(1);
    else if (this.rightArrow.contains(x, y)) this.shiftRing(-1);
    else if (!this.shopButton.contains(x, y) && !this.customizeButton.contains(x, y)) this.pressPanel(x, y);
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    this.overlay?.pointerDragged(pointer, x, y);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    this.overlay?.pointerReleased(pointer, x, y);
  }

  private pressPanel(x: number, y: number): void {
    const press = this.ring.findPress(x, y);
    const { chosen } = this.ring;
    if (press === "bringLeft") this.bring(1);
    else if (press === "bringRight") this.bring(-1);
    else if (press === "take" && chosen) this.playOrEquip(chosen);
    else if (press === "buy" && chosen) this.buyWithCoins(chosen);
  }

  /**
   * Brings the vehicle that was tapped. The second of two quick taps doesn't count, because it still means that vehicle.
   * Further ones go round the ring.
   */
  private bring(step: 1 | -1): void {
    const { sideTaps } = this;
    const time = Clock.steady();
    const isQuick =
      ButtonSelector.pointerMode && step === sideTaps.step && time - sideTaps.last < DOUBLE_PRESS;
    this.sideTaps = { step, last: time, count: isQuick ? sideTaps.count + 1 : 1 };
    if (this.sideTaps.count !== 2) this.shiftRing(step);
  }

  /** Equips the vehicle. If it is already equipped, goes on to the races. */
  private playOrEquip(bike: Bike): void {
    if (bike.isEquipped) {
      hangarHome.isRacing = true;
      GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
    } else {
      SoundRegistry.playSound(guiSound.bought);
      bike.equip();
    }
  }

  private buyWithCoins(bike: Bike): void {
    if (!CurrencyWallet.canAfford(bike.coinPrice, CASH)) {
      tellInsufficientFunds();
      return;
    }
    SoundRegistry.playSound(guiSound.bought);
    bike.markPurchased();
    CurrencyWallet.spendCurrency(bike.coinPrice, CASH);
    this.registerButtons();
    const { cash } = CurrencyWallet;
    reportGarage("purchaseViaCoins", { place: "bikeSelect", skin: bike.name, currency: cash });
  }

  onButtonAnimationDone(button: GUIObjectAnimated): void {
    const bike = this.ring.chosen;
    if (button === this.shopButton) this.requestScreenChange(this.shopScreen);
    else if (bike?.purchased) this.requestScreenChange(this.upgradeScreen.choose(bike));
    else notify("Locked", "Please unlock this bike before upgrading !");
  }

  /** Moves the focus down from the vehicle in the middle to its upgrades, because no button lies directly below it. */
  override keyReleased(key: number): void {
    if (key === GameKey.DOWN && ButtonSelector.getFocused() === this.ring.chosenKey)
      ButtonSelector.leadOn(this.customizeButton);
  }

  override onBackKey(): void {
    if (this.overlay) {
      this.overlay.onBackKey();
      return;
    }
    const question = "Are you sure you want to quit?";
    const isHighlighted = [false, true];
    PlatformService.showDialogBoxWithFlags(DIALOG_QUIT, "Exit", question, ["YES", "NO"], null, isHighlighted);
  }

  override userSelection(code: number, choice: number): void {
    if (code === DIALOG_QUIT && choice === YES) GameGlobals.requestViewChange(ViewId.MAIN_MENU);
  }
}
