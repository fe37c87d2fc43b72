import { GameManager } from "../../gamemanager/GameManager.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { ViewId } from "../ids/ViewId.ts";
import { CASH, CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import type { KilledObject } from "./KilledObject.ts";

const SECONDS_TO_LAST = 5;
const SECONDS_TO_SHOW = 5;
const KILLS_PER_RAISE = 5;
const MOST = 5;

/**
 * Counts kills that follow each other quickly as a combo. The longer it gets, the more each kill is worth. The points
 * are paid out once no further kill comes in time.
 */
export class ComboTracker {
  /** The points of the current combo. */
  static points = 0;
  static kills = 0;
  static multiplier = 1;
  /** The points of the last combo, while they are shown. */
  static lastBanked = 0;

  /** These cover all combos of the level. */
  static bestMultiplier = 0;
  static comboCoins = 0;
  static levelPoints = 0;

  private static cashMultiplier = 0;
  private static xpMultiplier = 0;
  private static coinFactor = 1;
  private static readonly comboTimer = new Timer(SECONDS_TO_LAST);
  private static readonly bannerTimer = new Timer(SECONDS_TO_SHOW);

  static startLevel(hasDoubleCash: boolean): void {
    ComboTracker.endCombo();
    ComboTracker.hideBanner();
    ComboTracker.coinFactor = hasDoubleCash ? 2 : 1;
    ComboTracker.bestMultiplier = 0;
    ComboTracker.comboCoins = 0;
    ComboTracker.levelPoints = 0;
  }

  /** Sets how many coins one point is worth in this level. */
  static setCashMultiplier(multiplier: number): void {
    ComboTracker.cashMultiplier = multiplier;
  }

  /** Sets how many points an enemy's hit points are worth in this level. */
  static setXpMultiplier(multiplier: number): void {
    ComboTracker.xpMultiplier = multiplier;
  }

  /** Adds a kill. It is worth the damage that was needed for it. */
  static onEnemyKill({ isEnemy, maxHp, damageMultiplier }: KilledObject): void {
    if (!isEnemy || GameManager.currentView?.id !== ViewId.PLAY) return;
    const gain = (maxHp / damageMultiplier) * ComboTracker.multiplier * ComboTracker.xpMultiplier;
    ComboTracker.comboTimer.activate();
    ComboTracker.kills++;
    ComboTracker.points += gain;
    ComboTracker.levelPoints = Math.trunc(ComboTracker.levelPoints + gain);
    if (ComboTracker.kills % KILLS_PER_RAISE !== 0) return;
    ComboTracker.multiplier = Math.min(ComboTracker.multiplier + 1, MOST);
    ComboTracker.bestMultiplier = Math.max(ComboTracker.bestMultiplier, ComboTracker.multiplier);
  }

  /** One step of the level. */
  static update(): void {
    if (ComboTracker.comboTimer.update(1)) ComboTracker.bank();
    if (ComboTracker.bannerTimer.update(1)) ComboTracker.hideBanner();
  }

  /** Pays out the last combo when the level ends. */
  static finish(): void {
    if (ComboTracker.points > 0) ComboTracker.bank();
  }

  static coinsForPoints(points: number): number {
    return ComboTracker.cashMultiplier * points * ComboTracker.coinFactor;
  }

  private static bank() {
    const coins = ComboTracker.coinsForPoints(ComboTracker.points);
    PlayerProfile.addXP(ComboTracker.points);
    CurrencyWallet.addCurrency(coins, CASH);
    ComboTracker.comboCoins += coins;
    ComboTracker.lastBanked = ComboTracker.points;
    ComboTracker.bannerTimer.activate();
    ComboTracker.endCombo();
  }

  private static endCombo() {
    ComboTracker.comboTimer.deactivate();
    ComboTracker.points = 0;
    ComboTracker.kills = 0;
    ComboTracker.multiplier = 1;
  }

  private static hideBanner() {
    ComboTracker.bannerTimer.deactivate();
    ComboTracker.lastBanked = 0;
  }
}
