/*
 * Keeps a panel over the current view until the player's stamina covers the cost given to the
 * constructor. Each update compares the profile's stamina with that cost and, once it is enough,
 * removes the pop-up and runs the flight callback; until then it refreshes the blocks and the
 * waiting time that painting shows. The buttons work through animations: the effect of a click
 * comes when its animation has completed, so closing and drinking both go through the animation
 * listener.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { drawTextAtBone, needBone } from "../../gamemanager/gui/figures.ts";
import { GuiSubGameView } from "../../gamemanager/views/GuiSubGameView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { StaminaRechargeTimer } from "../profile/RechargeTimer.ts";
import { describePrice } from "../shop/describeOffer.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { PURCHASE } from "../shop/PurchaseStatus.ts";
import { TimeTextFormatter } from "../shop/TimeTextFormatter.ts";
import { ButtonPanel } from "./ButtonPanel.ts";

const ID = 2022;
const DIMMED = 190;
const DRINK = PlatformService.getAnimID("drinkClick");
const CLOSE = PlatformService.getAnimID("closeClick");

/**
 * Opens if the player has too little energy for a flight. He can wait or take a drink. The flight starts as soon as
 * there is enough.
 */
export class GameOverStaminaPopUp extends GuiSubGameView implements AnimationEventListener {
  private readonly panel = new ButtonPanel(this, "Images/GUI/staminaPopUp", 1, "idle", {
    drink_box: "drinkClick",
    close_box: "closeClick",
  });
  private readonly bones = {
    status: needBone(this.panel.figure, "status"),
    time: needBone(this.panel.figure, "time"),
    count: needBone(this.panel.figure, "count"),
  };
  private readonly price = describePrice(InformationUnit.getPrice("energyDrink", PURCHASE, GOLD), GOLD);
  /**
   * The stamina that the blocks were last set for. It starts at -1 so that even a stamina of 0
   * counts as a change and the blocks are set on the first refresh.
   */
  private shownFuel = -1;
  private time = "";

  constructor(
    private readonly cost: number,
    private readonly fly: () => void,
  ) {
    super();
    this.id = ID;
  }

  show(): void {
    const { currentView } = GameManager;
    // The check goes by id, so a second instance isn't added on top of the first either. Without a
    // current view the condition is undefined and nothing happens.
    if (currentView?.subViews.toArray().every(({ id }) => id !== ID)) currentView.addSubView(this);
  }

  private close(): void {
    GameManager.currentView?.removeSubView(this);
  }

  override onOpened(): void {
    ButtonSelector.saveState(this);
    this.panel.open();
  }

  override onClosed(): void {
    ButtonSelector.restoreState(this);
  }

  override update(): void {
    this.panel.update();
    if (PlayerProfile.hasStamina(this.cost)) {
      // Close first: close() removes the pop-up from whichever view is current, and the callback
      // may change that.
      this.close();
      this.fly();
      return;
    }
    if (this.shownFuel !== PlayerProfile.stamina) this.showBlocks();
    // The clock counts in milliseconds: a destination 90500 ahead gives 90.5 seconds. One that has
    // already passed gives 0 rather than a negative time.
    const seconds = Math.max(0, StaminaRechargeTimer.destination - Clock.now()) / 1000;
    this.time = `Next block in ${TimeTextFormatter.formatStopwatch(seconds)}`;
  }

  private showBlocks(): void {
    this.shownFuel = PlayerProfile.stamina;
    for (let block = 1; block <= PlayerProfile.maxStamina; block++) {
      const name = `block${block}`;
      // With a stamina of 2 and a maximum of 5, block1 and block2 get their pictures and block3 to
      // block5 get null.
      this.panel.figure.showPart(name, block <= this.shownFuel ? name : null);
    }
  }

  override paintGUI(batch: Batch): void {
    const { panel, bones } = this;
    const font = GameGlobals.defaultFont;
    const { energyDrinks } = PlayerProfile;
    const offer = energyDrinks > 0 ? `x${energyDrinks}` : `Buy ${this.price}`;
    panel.paint(batch, DIMMED);
    drawTextAtBone(batch, font, "RECHARGING...", bones.status);
    drawTextAtBone(batch, font, this.time, bones.time);
    drawTextAtBone(batch, GameGlobals.whiteFont, offer, bones.count);
  }

  override subViewPointerPressed(_pointer: number, x: number, y: number): boolean {
    this.panel.press(x, y);
    return true;
  }

  override subViewPointerReleased(_pointer: number, x: number, y: number): boolean {
    this.panel.release(x, y);
    return true;
  }

  override onBackKey(): void {
    // Takes the same way as the close button: the pop-up goes when the animation completes.
    this.panel.play("closeClick");
  }

  onAnimationComplete(animation: number): void {
    if (animation === CLOSE) this.close();
    if (animation !== DRINK) return;
    this.panel.rest();
    // Nothing closes here. If the drink brings enough stamina, the next update notices it and
    // starts the flight.
    PlayerProfile.useEnergyDrink(null);
  }
}
