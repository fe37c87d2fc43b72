import { SavedValue } from "../../platform/files/SavedValue.ts";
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

interface Payments {
  /** Days that are still to be paid. */
  readonly left: number;
  /** The last one that was, counted from the beginning of the clock. */
  readonly paidDay: number;
}

/** Pays an amount on each of so many days on which the player looks in, the first at once. */
export class DailyPackInformation extends Information {
  private readonly payments = new SavedValue<Payments>(
    `Record_${this.id}`,
    { left: 0, paidDay: 0 },
    (text) => this.readPayments(text),
    ({ left, paidDay }) => `${left}|${paidDay}`,
  );
  /** Since the game was started. */
  private isJustPaid = false;

  override get consumable(): boolean {
    return true;
  }

  get currency(): number {
    return CurrencyWallet.currencyTypeOf(this.item.info.currency);
  }

  private readPayments(text: string): Payments | null {
    const [left = Number.NaN, paidDay = 0] = text.split("|").map(Number);
    const isValid =
      Number.isInteger(left) && left >= 0 && left <= this.item.info.days && Number.isInteger(paidDay);
    return isValid ? { left, paidDay } : null;
  }

  get daysLeft(): number {
    return this.payments.value.left;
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
    this.payments.value = { left: this.item.info.days, paidDay: 0 };
    this.payToday();
  }

  /** On the day of a payment its amount, later how long the pack lasts. */
  describe(): string {
    if (this.isJustPaid) return `Claim: ${this.item.info.amountToGiveEachDay}`;
    return `Time Remaining: ${this.rest}`;
  }

  /** Answers whether there was anything to pay. */
  payToday(): boolean {
    const { left, paidDay } = this.payments.value;
    const today = getToday();
    // The clock was ahead at the last payment: nobody waits longer than a day for the next one.
    if (paidDay > today) this.payments.value = { left, paidDay: today };
    if (left === 0 || today <= paidDay) return false;
    // The money first: after a refused write nothing more is saved, and then the day must still be open.
    CurrencyWallet.addCurrency(Number(this.item.info.amountToGiveEachDay), this.currency);
    this.payments.value = { left: left - 1, paidDay: today };
    this.isJustPaid = true;
    return true;
  }
}

/** Days begin at the player's own midnight. */
export function getToday(): number {
  const now = Clock.now();
  return Math.floor((now - new Date(now).getTimezoneOffset() * 60_000) / DAY);
}
