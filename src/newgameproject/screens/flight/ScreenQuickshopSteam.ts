/*
 * Sells a few goods for cash while the music and the sounds of the flight are held. A press only
 * makes the panel play a button's animation; the purchase or the return to the flight follows when
 * that animation completes. Each update reads the prices, counts and balance anew, and painting
 * draws these stored texts. Gadgets bought here are collected and used together on leaving. What
 * onEnter holds, onExit lets go, so the two must stay paired.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { BoundingBoxButton } from "../../../gamemanager/gui/BoundingBoxButton.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { drawTextAtBone, needBone } from "../../../gamemanager/gui/figures.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../../platform/graphics/screen.ts";
import { GameKey } from "../../../platform/inputmapping/GameKey.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { useGadget } from "../../boosters/gadgets.ts";
import { requestScreen } from "../../flight/flight.ts";
import { CASH, CurrencyWallet } from "../../profile/CurrencyWallet.ts";
import type { Gadget } from "../../profile/PlayerInventory.ts";
import { Gadgets } from "../../shop/Gadgets.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { PURCHASE, PurchaseStatus } from "../../shop/PurchaseStatus.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ButtonPanel } from "../ButtonPanel.ts";
import { notify } from "../dialogs.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/**
 * Each id also forms the names in the figure: "airstrike" needs the hit area "airstrike_box", the
 * animation "airstrikeClick" and the bones "airstrikePrice" and "airstrikeCount".
 */
const GOODS = ["life", "adrenaline", "airstrike"] as const;
const DIMMED = 170;
/** Steps after which the shop closes if a pad has gone on shooting all the while. */
const UNWANTED = 72;
/** The note is below the panel. */
const NOTE_Y = 655;

/** A small shop that pauses the flight. */
export class ScreenQuickshopSteam extends FlightOverlay {
  /**
   * This must be the first of these fields, because the offers and the balance look up their bones
   * in its figure as they are created.
   */
  private readonly panel = new ButtonPanel(this, "Images/GUI/quickShop", 1, "idle", {
    close_box: "closeClick",
    ...Object.fromEntries(GOODS.map((id) => [`${id}_box`, `${id}Click`])),
  });
  private readonly offers = GOODS.map((id) => ({
    id,
    box: `${id}_box`,
    priceBone: needBone(this.panel.figure, `${id}Price`),
    countBone: needBone(this.panel.figure, `${id}Count`),
    price: "",
    count: "",
  }));

  private readonly balanceBone = needBone(this.panel.figure, "balance");
  private balance = "";
  /**
   * As this is a set, a gadget bought twice in one visit is used once on leaving. The other one
   * stays with what the player holds.
   */
  private readonly bought = new Set<Gadget>();
  /**
   * True while the close button is the only one that can be selected.
   */
  private isFocusHeld = false;

  constructor(view: GameView) {
    super(419, view);
  }

  override get hasButtons(): boolean {
    return true;
  }

  override onEnter(): void {
    MusicManager.hold();
    SoundRegistry.pauseAll();
    // The button of a pad that chooses also shoots, and the player may still be shooting.
    if (GameApp.device === "pad") this.panel.surprise();
    else this.panel.open();
    // This comes after the panel was opened or surprised, because it asks whether the panel is
    // deaf.
    this.registerFocus();
  }

  /** Begins at the button that costs nothing. The focus can't leave it while the panel ignores presses. */
  private registerFocus(): void {
    const { skeleton } = this.panel.figure;
    const close = BoundingBoxButton.find(skeleton, "close_box");
    this.isFocusHeld = this.panel.isDeaf;
    ButtonSelector.clear();
    if (!this.isFocusHeld) ButtonSelector.addSelectables(skeleton, false);
    if (close) ButtonSelector.addSelectableIfAbsent(close, true);
  }

  override onExit(): void {
    ButtonSelector.clear();
    SoundRegistry.resumeAll();
    MusicManager.letGo();
  }

  override updateScreen(): void {
    this.panel.update();
    // Once the panel listens again, the other buttons join in. The flag makes this happen once;
    // otherwise the focus would jump back to the close button with every step.
    if (this.isFocusHeld && !this.panel.isDeaf) this.registerFocus();
    this.balance = Utility.formatLargeNumber(CurrencyWallet.cash);
    for (const offer of this.offers) {
      offer.price = String(Math.trunc(InformationUnit.getPrice(offer.id, PURCHASE, CASH)));
      const item = InformationUnit.getItem(offer.id);
      // Goods that aren't Gadgets show no count.
      offer.count = item instanceof Gadgets ? String(item.heldCount) : "";
    }
  }

  override animationStateComplete(animation: number): void {
    const name = PlatformService.getAnimName(animation);
    if (name === "closeClick") this.goOn();
    const id = GOODS.find((good) => name === `${good}Click`);
    if (!id) return;
    // The buttons are made ready before the purchase, so the player can go on choosing even if it
    // fails.
    this.panel.rest();
    // A spare life is left out, because it waits for a crash instead of being used on leaving.
    if (buy(id) && id !== "life") this.bought.add(id);
  }

  /** Goes on with the flight, and uses everything that the player has just bought. */
  private goOn(): void {
    requestScreen(null);
    for (const gadget of this.bought) useGadget(gadget);
    // Without this, a later visit to the same screen would use these gadgets again.
    this.bought.clear();
  }

  override paintScreenGUI(batch: Batch): void {
    this.panel.paint(batch, DIMMED);
    const font = GameGlobals.defaultFont;
    drawTextAtBone(batch, font, this.balance, this.balanceBone);
    for (const { price, priceBone, count, countBone } of this.offers) {
      drawTextAtBone(batch, font, price, priceBone);
      drawTextAtBone(batch, font, count, countBone);
    }
    font?.drawStringCentered(
      batch,
      "The Spare Life is for a crash. The rest starts when you fly on!",
      SCREEN_CENTER_X,
      NOTE_Y,
      1,
    );
  }

  override mouseMoved(): void {
    ButtonSelector.onMouseMoved();
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.panel.press(x, y);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    this.panel.release(x, y);
  }

  /** The gadget key opens this shop, so it closes it, too. So does a pad that goes on shooting. */
  override keyPressed(key: number): void {
    // This takes the way through the closing animation, while a pad that goes on shooting leaves
    // at once through goOn.
    if (key === GameKey.USE_GADGET) this.onBackKey();
    if (key !== GameKey.ENTER) return;
    if (this.panel.isDeafAfter(UNWANTED)) this.goOn();
    else this.panel.startle();
  }

  override keyReleased(key: number): void {
    this.panel.noteKey(key);
  }

  override onBackKey(): void {
    this.panel.play("closeClick");
  }

  override resumeFromScreen(): void {
    this.registerFocus();
  }
}

/**
 * Returns true only if the purchase went through. A full stock is checked before the cash, so a
 * player who can't carry more isn't told that he lacks money.
 */
function buy(id: string): boolean {
  // Cut to a whole number just like the price on the panel, so the check for enough cash uses the
  // number that the player sees.
  const price = Math.trunc(InformationUnit.getPrice(id, PURCHASE, CASH));
  if (InformationUnit.isAtMaxCount(id)) notify("Full", "You can't carry any more.");
  else if (CurrencyWallet.canAfford(price, CASH)) {
    const status = PurchaseDialogs.purchase(id, PURCHASE, CASH);
    // Each purchase may raise the next price, which has to be there before the next click.
    ItemBuilder.processCompletedBuilds();
    return status === PurchaseStatus.CAN_PURCHASE;
  } else PurchaseDialogs.showInsufficientCurrency(CASH);
  return false;
}
