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

/** Kills that follow each other quickly. Their points grow, and are paid out once no further kill has come in time. */
export class ComboTracker {
  /** Of the running combo. */
  static points = 0;
  static kills = 0;
  static multiplier = 1;
  /** Points of the last combo, as long as they are shown. */
  static lastBanked = 0;

  /** What the level's result tells. */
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

  /** Coins that one point is worth in this level. */
  static setCashMultiplier(multiplier: number): void {
    ComboTracker.cashMultiplier = multiplier;
  }

  /** Points that an enemy's hit points are worth in this level. */
  static setXpMultiplier(multiplier: number): void {
    ComboTracker.xpMultiplier = multiplier;
  }

  /** Each is worth the damage that it took to beat it. */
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

  /** Once in each step of the level. */
  static update(): void {
    if (ComboTracker.comboTimer.update(1)) ComboTracker.bank();
    if (ComboTracker.bannerTimer.update(1)) ComboTracker.hideBanner();
  }

  /** The level is over, and its last kills are worth as much as all others. */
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
