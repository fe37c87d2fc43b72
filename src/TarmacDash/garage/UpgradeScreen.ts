/*
 * The board is a skeleton whose animations drive the screen. The caller must name a vehicle with
 * choose before the screen is entered, as this links the rows to their upgrades. A released button
 * leads to its row and from there to a purchase, after which the rows are drawn from the new
 * levels. When an animation ends, animationStateComplete decides what follows: the idle state, the
 * tutorial, a dialog or, after the exit, the change of screen. Until the tutorial is done, only
 * the first row sells anything.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { BoundingBoxButton } from "../../gamemanager/gui/BoundingBoxButton.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Bike } from "./Bike.ts";
import { tellInsufficientFunds } from "./insufficientFunds.ts";
import { reportGarage } from "./reportGarage.ts";
import type { TutorialManager } from "./TutorialManager.ts";
import type { AttributeName, UpgradableAttribute } from "./UpgradableAttribute.ts";
import { UpgradeManager } from "./UpgradeManager.ts";

const ENTER = PlatformService.getAnimID("enter");
const IDLE = PlatformService.getAnimID("idle");
const EXIT = PlatformService.getAnimID("exit");
const CLOSE_BOX = "close_box";
const CLOSE_KEY = "close";
/** The names of buttons that offer an upgrade for an advert end with this. Boards without adverts don't have them. */
const ADVERT = "_watchAdClick";
const STEPS = 5;
const LIT = { r: 1, g: 1, b: 1, a: 1 };
const DIM = { r: 0.45, g: 0.45, b: 0.55, a: 1 };
const DIM_TEXT = 110;

/** The attributes, and their names in the skeleton. */
const ROWS: readonly (readonly [AttributeName, string])[] = [
  ["speed", "topSpeed"],
  ["handling", "handling"],
  ["acceleration", "acceleration"],
  ["boost", "boost"],
];

/** The row of one attribute: its level, and the button that buys the next one. */
class Row {
  readonly click: string;
  readonly advertClick: string;
  /**
   * Null if the vehicle has no upgrades. The row then shows "max" and ignores presses.
   */
  upgrade: UpgradableAttribute | null = null;
  isDim = false;
  private cost = "";
  private shownLevel = 0;

  constructor(
    readonly attribute: AttributeName,
    readonly slot: string,
    private readonly bone: Bone,
    private readonly advertSlot: string,
  ) {
    // This is the name of both the button's box and the animation that a purchase plays. For the
    // slot "topSpeed" it is "topSpeedClick", and the advert's is "topSpeed_watchAdClick".
    this.click = `${slot}Click`;
    this.advertClick = slot + ADVERT;
  }

  /** True if an upgrade was bought in another window of the game. */
  get isOutdated(): boolean {
    return this.upgrade !== null && this.upgrade.getLevel() !== this.shownLevel;
  }

  refresh(figure: GameSkeleton, isGift: boolean): void {
    const level = this.upgrade?.getLevel() ?? 0;
    // Remembered so that isOutdated can notice a level that changed without a refresh.
    this.shownLevel = level;
    const nextCost = this.upgrade?.getNextCost() ?? null;
    for (let step = 0; step < STEPS; step++) {
      // At level 2 of 5, steps 1 and 2 are filled, step 3 is marked as the next one, and 4 and 5
      // are blank. No step is marked when nothing is left to buy.
      const isNext = step === level && nextCost !== null;
      figure.showPart(`${this.slot}${step + 1}`, step < level ? "fill" : isNext ? "fillNext" : "fillBlank");
    }
    // A gift looks payable even to a player without coins, because takeFirst adds the missing
    // money.
    const isPayable = isGift || CurrencyWallet.canAfford(nextCost ?? 0, CASH);
    figure.showPart(`${this.slot}Cost`, nextCost === null ? "max" : isPayable ? "cost" : "tooDear");
    if (figure.skeleton.findSlot(this.advertSlot))
      figure.showPart(this.advertSlot, nextCost === null || GameGlobals.tvMode ? null : "watchAd");
    this.cost = this.upgrade?.getNextCostText() ?? "";
  }

  paint(batch: Batch): void {
    const { worldX, worldY } = this.bone;
    const alpha = this.isDim ? DIM_TEXT : 255;
    const scale = this.bone.getWorldScaleX();
    GameGlobals.whiteFont?.drawStringCentered(batch, this.cost, worldX, worldY, scale, alpha);
  }
}

/** Sells upgrades for a vehicle, which is shown beside the board. */
export class UpgradeScreen extends Screen {
  private readonly board: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly rows: readonly Row[];
  private readonly held = new HeldKey();
  private bike: Bike | null = null;

  constructor(
    view: GameView,
    private readonly tutorial: TutorialManager,
  ) {
    super(7424, view);
    const resources = new SkeletonResources("Images/GUITarmacDash/upgradeScreen", 1);
    this.board = makeFigure(this, resources, SCREEN_CENTER_X, SCREEN_CENTER_Y);
    this.boxes = new CollisionSkeleton(this.board.skeleton);
    // The bones costButton1 to costButton4 carry the prices, and the slots costButton5 to
    // costButton8 belong to the adverts of the same rows.
    this.rows = ROWS.map(
      ([attribute, slot], index) =>
        new Row(
          attribute,
          slot,
          needBone(this.board, `costButton${index + 1}`),
          `costButton${index + 1 + ROWS.length}`,
        ),
    );
  }

  /** Sets the vehicle whose upgrades are sold. */
  choose(bike: Bike): this {
    this.bike = bike;
    for (const row of this.rows) row.upgrade = UpgradeManager.get(bike.id, row.attribute);
    return this;
  }

  override onEnter(): void {
    // This must come first: clearing the tutorial can empty the ButtonSelector, which
    // registerFocus fills below, and refresh dims the buttons by whether the finger still points.
    this.tutorial.clear();
    this.held.release();
    this.board.begin(ENTER, 1);
    this.refresh();
    this.registerFocus();
    reportGarage("upgradeScreenImpression", { place: "bikeSelect", bike: this.bike?.name });
  }

  override onExit(): void {
    this.gameView?.resumeFromScreen();
  }

  private refresh(): void {
    // Only the first row can be a gift, and only until the tutorial is done.
    for (const row of this.rows) row.refresh(this.board, row === this.rows[0] && !this.tutorial.isDone);
    this.dimOthers();
  }

  /** Dims all buttons but the first while the tutorial points at it, because the others don't work then. */
  private dimOthers(): void {
    const { isPointing } = this.tutorial;
    const [, ...others] = this.rows;
    for (const row of others) row.isDim = isPointing;
    for (const { data, color } of this.board.skeleton.slots) {
      // The parts of a row begin with its slot name, such as "boost1" or "boostCost", so the
      // prefix finds them all.
      const isOther = data.name === CLOSE_KEY || others.some(({ slot }) => data.name.startsWith(slot));
      if (isOther) color.setColor(isPointing ? DIM : LIT);
    }
  }

  private registerFocus(): void {
    ButtonSelector.clear();
    ButtonSelector.addSelectables(this.board.skeleton, false);
    ButtonSelector.setFocus(this.findKey(this.rows[0]));
  }

  private findKey(row: Row | undefined): BoundingBoxButton | null {
    return BoundingBoxButton.find(this.board.skeleton, row?.click ?? "");
  }

  override updateScreen(): void {
    // One refresh updates the shown level of all rows, so the rows that follow in this loop no
    // longer count as outdated.
    for (const row of this.rows) if (row.isOutdated) this.refresh();
    this.board.update();
    this.boxes.update();
  }

  override paintScreenGUI(batch: Batch): void {
    paintFigure(batch, this.board);
    for (const row of this.rows) row.paint(batch);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    const box = this.boxes.getBoundingBoxNameAt(x, y);
    this.held.hold(this.board, box);
    if (box === CLOSE_BOX && !this.tutorial.isPointing) this.close();
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    const box = this.held.lift(this.boxes.getBoundingBoxNameAt(x, y));
    const row = this.rows.find(({ click, advertClick }) => click === box || advertClick === box);
    // While the board is leaving, nothing can be bought any more.
    if (!row?.upgrade || this.board.currentAnimation === EXIT) return;
    if (box === row.advertClick) this.watchAdvert(row, row.upgrade);
    else if (this.tutorial.isPointing || !this.tutorial.isDone) this.takeFirst(row, row.upgrade);
    else this.buyUpgrade(row, row.upgrade);
  }

  /**
   * Only starts the button's animation. The dialog opens when that has ended, in
   * animationStateComplete, and the level stays as it is.
   */
  private watchAdvert({ advertClick }: Row, upgrade: UpgradableAttribute): void {
    if (upgrade.getNextCost() !== null && !this.tutorial.isPointing && !GameGlobals.tvMode)
      this.board.setAnimationByName(advertClick, 1);
  }

  /** Buys the first upgrade for a new player. If he can't afford it, he gets the coins for it. */
  private takeFirst(row: Row, upgrade: UpgradableAttribute): void {
    if (row !== this.rows[0]) return;
    const nextCost = upgrade.getNextCost();
    // The whole cost is added, not just the difference: with 30 coins and a cost of 100, the
    // player has 130 and keeps 30. The purchase below can then not fail for want of coins.
    if (nextCost !== null && !CurrencyWallet.canAfford(nextCost, CASH))
      CurrencyWallet.addCurrency(nextCost, CASH);
    this.buyUpgrade(row, upgrade);
    // The refresh within buyUpgrade still saw the tutorial as unfinished. Completing it ends the
    // dimming and may clear the focus, so both are set up again here.
    this.tutorial.complete();
    this.refresh();
    this.registerFocus();
  }

  private buyUpgrade(row: Row, upgrade: UpgradableAttribute): void {
    // With the last level ruled out here, a failed upgrade below can only mean that the player has
    // too few coins.
    if (upgrade.getNextCost() === null) return;
    const { attribute, click } = row;
    // Read before the upgrade spends anything, so the report contains the balance before the
    // purchase.
    const { cash } = CurrencyWallet;
    if (!upgrade.upgrade()) {
      tellInsufficientFunds();
      return;
    }
    SoundRegistry.playSound(guiSound.bought);
    this.board.setAnimationByName(click, 1);
    this.refresh();
    const skin = this.bike?.name;
    reportGarage("purchaseViaCoins", { place: "upgradeScreen", upgrade: attribute, skin, currency: cash });
  }

  override onBackKey(): void {
    this.close();
  }

  private close(): void {
    // A second press during the exit would play the sound again and restart the animation. The
    // screen itself changes only when the animation has ended.
    if (this.board.currentAnimation === EXIT) return;
    SoundRegistry.playSound(guiSound.back);
    this.board.setAnimation(EXIT, 1);
  }

  override animationStateComplete(id: number): void {
    if (id === EXIT) {
      this.gameView?.requestScreenChange(null);
      return;
    }
    if (PlatformService.getAnimName(id)?.endsWith(ADVERT)) GameGlobals.showNoInternetDialog(this);
    this.board.setAnimation(IDLE, -1);
    // Only the end of the entrance starts the lesson, so the end of a click animation doesn't
    // start it again.
    if (id === ENTER && !this.tutorial.isDone) this.teach();
  }

  /** Points at the first upgrade. If it is already at its last level, the tutorial ends. */
  private teach(): void {
    const [first] = this.rows;
    const key = this.findKey(first);
    // Without a button to point at, or with nothing left to buy, the tutorial must be completed,
    // or takeFirst would keep the other rows from selling.
    if (key && first?.upgrade && first.upgrade.getNextCost() !== null) this.tutorial.pointAtObject(key);
    else this.tutorial.complete();
    // Either branch changes what the rows depend on: the finger dims the others, and completion
    // ends the gift.
    this.refresh();
  }
}
