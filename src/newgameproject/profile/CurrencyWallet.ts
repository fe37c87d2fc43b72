import { GameManager } from "../../gamemanager/GameManager.ts";
import { GameFont } from "../../gamemanager/text/GameFont.ts";
import { loadFloat } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { ViewId } from "../ids/ViewId.ts";

export const GOLD = 0;
export const CASH = 1;
/** The currency of what costs nothing. */
export const FREE = 2;

/** The player's gold and cash. Cash is what coins on the road are worth. */
export class CurrencyWallet {
  static gold = 0;
  static cash = 0;
  static goldSpent = 0;
  static cashSpent = 0;
  /** Cash that was spent during the current level. */
  static cashSpentInLevel = 0;

  static load(): void {
    CurrencyWallet.gold = loadFloat("PC", 0, 0);
    CurrencyWallet.cash = loadFloat("RC", 100, 0);
    CurrencyWallet.goldSpent = loadFloat("SPEND_PC", 0);
    CurrencyWallet.cashSpent = loadFloat("SPEND_RC", 0);
  }

  static addCurrency(amount: number, currency: number): void {
    if (currency === GOLD) {
      CurrencyWallet.gold += Math.trunc(amount);
      Storage.put("PC", String(CurrencyWallet.gold));
    } else if (currency === CASH) {
      CurrencyWallet.cash += amount;
      Storage.put("RC", String(CurrencyWallet.cash));
    }
  }

  /** Doesn't look at the balance: ask `canAfford` first. */
  static spendCurrency(amount: number, currency: number): void {
    if (currency === GOLD) {
      CurrencyWallet.gold -= amount;
      CurrencyWallet.goldSpent += amount;
      Storage.put("SPEND_PC", String(CurrencyWallet.goldSpent));
      Storage.put("PC", String(CurrencyWallet.gold));
    } else if (currency === CASH) {
      CurrencyWallet.cash -= amount;
      CurrencyWallet.cashSpent += amount;
      if (GameManager.currentView?.id === ViewId.PLAY) CurrencyWallet.cashSpentInLevel += amount;
      Storage.put("SPEND_RC", String(CurrencyWallet.cashSpent));
      Storage.put("RC", String(CurrencyWallet.cash));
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

registerStatics({
  name: "CurrencyWallet",
  phase: "game",
  place: 0,
  _initStatic: () => {
    CurrencyWallet.gold = 0;
    CurrencyWallet.cash = 0;
  },
});
