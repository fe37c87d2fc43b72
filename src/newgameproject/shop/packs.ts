import { SavedValue } from "../../platform/files/SavedValue.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { Information } from "./Information.ts";
import { ItemKind } from "./ItemKind.ts";

const DAY = 86_400_000;

/** A pack of gold or cash, which the player gets all at once. */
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
  /** Set by the code that gives rewards. Rewards may be items of the shop again, so this file can't import it. */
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
  /** How many days the pack still has to pay. */
  readonly left: number;
  /** The last day that was paid, as a number from `getToday`. */
  readonly paidDay: number;
}

/**
 * Pays an amount once a day, on a number of days on which the player opens the game. The first payment comes at once.
 */
export class DailyPackInformation extends Information {
  private readonly payments = new SavedValue<Payments>(
    `Record_${this.id}`,
    { left: 0, paidDay: 0 },
    (text) => this.readPayments(text),
    ({ left, paidDay }) => `${left}|${paidDay}`,
  );
  /** True if the pack has paid since the game was started. */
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

  /** Shows the amount on the day of a payment, and later how long the pack still pays. */
  describe(): string {
    if (this.isJustPaid) return `Claim: ${this.item.info.amountToGiveEachDay}`;
    return `Time Remaining: ${this.rest}`;
  }

  /** Pays if today's payment is due. Returns true if it was. */
  payToday(): boolean {
    const { left, paidDay } = this.payments.value;
    const today = getToday();
    // The clock was ahead at the last payment. Count that as today's, so that the player waits no longer than a day.
    if (paidDay > today) this.payments.value = { left, paidDay: today };
    if (left === 0 || today <= paidDay) return false;
    CurrencyWallet.addCurrency(Number(this.item.info.amountToGiveEachDay), this.currency);
    this.payments.value = { left: left - 1, paidDay: today };
    this.isJustPaid = true;
    return true;
  }
}

/** Returns the number of the current day. Days begin at the player's own midnight. */
export function getToday(): number {
  const now = Clock.now();
  return Math.floor((now - new Date(now).getTimezoneOffset() * 60_000) / DAY);
}
