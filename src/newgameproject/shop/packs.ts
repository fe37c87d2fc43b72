import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { Information } from "./Information.ts";
import { ItemKind } from "./ItemKind.ts";

const DAY = 86_400_000;

/** Gold or cash, all at once. */
export class CreditPacks extends Information {
  override get consumable(): boolean {
    return true;
  }

  override onPurchaseCompleted(): void {
    const currency = this.kind === ItemKind.GOLD_PACK ? GOLD : CASH;
    CurrencyWallet.addCurrency(Math.trunc(Number(this.getAttributeValue(0))), currency);
  }
}

/** Several things at once: items of the shop, and rewards with their amounts, as in "wideGun,RegularCurrency|500". */
export class ComboPack extends Information {
  /** Set by whoever can give rewards: they may be things of the shop again. */
  static giveReward: (name: string, amount: string) => void = () => {};

  override get consumable(): boolean {
    return this.kind !== ItemKind.COMBO_PACK;
  }

  override onPurchaseCompleted(): void {
    if (!this.consumable) super.onPurchaseCompleted();
    for (const part of this.getAttributeValue(0)?.split(",") ?? []) {
      const [name = "", amount = "1"] = part.split("|");
      ComboPack.giveReward(name, amount);
    }
  }

  override upgradeAttribute(): void {}
}

/** Pays an amount on each of so many days on which the player looks in, the first at once. */
export class DailyPackInformation extends Information {
  private readonly record = `Record_${this.id}`;
  /** Since the game was started. */
  private isJustPaid = false;

  override get consumable(): boolean {
    return true;
  }

  get currency(): number {
    return CurrencyWallet.currencyTypeOf(this.item.info.currency);
  }

  /** Days that are still to be paid, and the last one that was, counted from the beginning of the clock. */
  private read(): { left: number; paidDay: number } {
    const [left = 0, paidDay = 0] = Storage.get(this.record, "").split("|").map(Number);
    return { left: left || 0, paidDay: paidDay || 0 };
  }

  get daysLeft(): number {
    return this.read().left;
  }

  get isBought(): boolean {
    return this.daysLeft > 0;
  }

  override isAtMaxCount(): boolean {
    return this.isBought;
  }

  private get rest(): string {
    return `${this.daysLeft} ${this.daysLeft === 1 ? "day" : "days"}`;
  }

  override describeLimit(): string {
    return `${this.rest} left`;
  }

  override explainLimit(): string {
    return "You can buy it again after that.";
  }

  override onPurchaseCompleted(): void {
    Storage.put(this.record, `${this.item.info.days}|0`);
    this.payToday();
  }

  /** On the day of a payment its amount, later how long the pack lasts. */
  describe(): string {
    if (this.isJustPaid) return `Claim: ${this.item.info.amountToGiveEachDay}`;
    return `Time Remaining: ${this.rest}`;
  }

  /** Answers whether there was anything to pay. */
  payToday(): boolean {
    const { left, paidDay } = this.read();
    const today = getToday();
    if (left === 0 || today <= paidDay) return false;
    // The money first: after a refused write nothing more is saved, and then the day must still be open.
    CurrencyWallet.addCurrency(Number(this.item.info.amountToGiveEachDay), this.currency);
    Storage.put(this.record, `${left - 1}|${today}`);
    this.isJustPaid = true;
    return true;
  }
}

/** Days begin at the player's own midnight. */
export function getToday(): number {
  const now = Clock.now();
  return Math.floor((now - new Date(now).getTimezoneOffset() * 60_000) / DAY);
}
