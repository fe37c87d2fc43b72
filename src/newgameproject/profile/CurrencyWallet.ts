import { GameManager } from "../../gamemanager/GameManager.ts";
import { GameFont } from "../../gamemanager/text/GameFont.ts";
import { savedAmount } from "../../platform/files/SavedValue.ts";
import { ViewId } from "../ids/ViewId.ts";

export const GOLD = 0;
export const CASH = 1;
/** The currency of things that cost nothing. */
export const FREE = 2;

const gold = savedAmount("PC");
const cash = savedAmount("RC", 100);
const goldSpent = savedAmount("SPEND_PC");
const cashSpent = savedAmount("SPEND_RC");

/** The player's gold and cash. A coin from the road of a race is worth one in cash. */
export class CurrencyWallet {
  /** Cash that was spent during the current level. */
  static cashSpentInLevel = 0;

  static get gold(): number {
    return gold.value;
  }

  static set gold(amount: number) {
    gold.value = amount;
  }

  static get cash(): number {
    return cash.value;
  }

  static set cash(amount: number) {
    cash.value = amount;
  }

  static get goldSpent(): number {
    return goldSpent.value;
  }

  static get cashSpent(): number {
    return cashSpent.value;
  }

  static addCurrency(amount: number, currency: number): void {
    if (currency === GOLD) gold.value += Math.trunc(amount);
    else if (currency === CASH) cash.value += amount;
  }

  /** Doesn't check the balance, so ask `canAfford` first. */
  static spendCurrency(amount: number, currency: number): void {
    if (currency === GOLD) {
      goldSpent.value += amount;
      gold.value -= amount;
    } else if (currency === CASH) {
      if (GameManager.currentView?.id === ViewId.PLAY) CurrencyWallet.cashSpentInLevel += amount;
      cashSpent.value += amount;
      cash.value -= amount;
    }
  }

  static canAfford(amount: number, currency: number): boolean {
    if (amount < 0) return false;
    if (currency === GOLD) return amount <= CurrencyWallet.gold;
    if (currency === CASH) return amount <= CurrencyWallet.cash;
    return currency === FREE;
  }

  /** The character that the fonts draw as the currency's icon. */
  static currencySymbol(currency: number): string {
    return currency === GOLD ? GameFont.goldSymbol : "`";
  }

  static currencyTypeOf(name: string): number {
    const code = ["PC", "RC"].indexOf(name.toUpperCase());
    return code === -1 ? FREE : code;
  }
}
