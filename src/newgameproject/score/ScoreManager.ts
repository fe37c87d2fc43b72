import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { flight } from "../flight/flight.ts";
import { tellGreatNews } from "../flight/flightNews.ts";
import { GameMode } from "../levels/GameMode.ts";
import { CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { FlightCoins } from "../profile/FlightCoins.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { AccuracyTracker } from "./AccuracyTracker.ts";
import { ComboTracker } from "./ComboTracker.ts";
import type { KilledObject } from "./KilledObject.ts";

const GOLD_FOR_BOSS = 2;

/** The score at a checkpoint. A player who tries again from there keeps it. */
export interface FlightScore {
  readonly enemiesSeen: number;
  readonly enemiesKilled: number;
  /** Coins from finished tries, without the running one. */
  coins: number;
}

/** Counts what the player earns in one flight, and how well he does. */
export class ScoreManager {
  /** Coins picked up in the current try. */
  static levelCoins = 0;
  /** Coins picked up in earlier tries of the same flight. */
  private static earlierCoins = 0;
  /** Enemies that have been on the screen, and those of them that were beaten. */
  static enemiesSeen = 0;
  static enemiesKilled = 0;
  static bossKills = 0;
  static nestsSaved = 0;
  static killsOfFirstKind = 0;
  static killsOfSecondKind = 0;
  /** How many times the player has died. */
  static deaths = 0;
  /** Counts the steps since the level began. Null if no level is being played. */
  static levelTime: Timer | null = null;
  static readonly accuracy = new AccuracyTracker();

  /** Coins that the player can spend. He can also spend them during a flight, on boosters. */
  static get coins(): number {
    return FlightCoins.balance;
  }

  static setCoins(coins: number): void {
    FlightCoins.balance = coins;
  }

  static pickUpCoin(): void {
    FlightCoins.pickUp();
    ScoreManager.levelCoins++;
  }

  /** Takes back the coins of a level that the player gives up. He may have spent some of them already. */
  static loseLevelCoins(): void {
    ScoreManager.setCoins(Math.max(0, ScoreManager.coins - ScoreManager.levelCoins));
    ScoreManager.levelCoins = 0;
  }

  static startLevel(): void {
    ScoreManager.reset();
    ScoreManager.levelTime = new Timer(Utility.LARGEST_FLOAT);
    ScoreManager.levelTime.activate();
  }

  static get flightCoins(): number {
    return ScoreManager.earlierCoins + ScoreManager.levelCoins;
  }

  static getFlightScore(): FlightScore {
    const { enemiesSeen, enemiesKilled, earlierCoins } = ScoreManager;
    return { enemiesSeen, enemiesKilled, coins: earlierCoins };
  }

  static goOnFrom({ enemiesSeen, enemiesKilled, coins }: FlightScore): void {
    ScoreManager.enemiesSeen = enemiesSeen;
    ScoreManager.enemiesKilled = enemiesKilled;
    ScoreManager.earlierCoins = coins;
  }

  static reset(): void {
    ScoreManager.levelCoins = 0;
    ScoreManager.earlierCoins = 0;
    ScoreManager.enemiesSeen = 0;
    ScoreManager.enemiesKilled = 0;
    ScoreManager.bossKills = 0;
    ScoreManager.nestsSaved = 0;
    ScoreManager.killsOfFirstKind = 0;
    ScoreManager.killsOfSecondKind = 0;
    ScoreManager.deaths = 0;
    ScoreManager.levelTime = null;
    ScoreManager.accuracy.reset();
    CurrencyWallet.cashSpentInLevel = 0;
  }

  static countEnemyKill(enemy: KilledObject): void {
    ComboTracker.onEnemyKill(enemy);
    if (!enemy.countingRecord?.countedAsSeen) return;
    if (enemy.countingRecord.isOfFirstKind) ScoreManager.killsOfFirstKind++;
    else ScoreManager.killsOfSecondKind++;
    if (!enemy.isBoss) {
      ScoreManager.enemiesKilled++;
      return;
    }
    ScoreManager.bossKills++;
    tellGreatNews("Boss beaten!");
    if (GameMode.current?.id === GameMode.BOSS_RUSH) CurrencyWallet.addCurrency(GOLD_FOR_BOSS, GOLD);
  }

  /** The gold that the player won for beaten bosses. */
  static get goldWon(): number {
    return GameMode.current?.id === GameMode.BOSS_RUSH ? ScoreManager.bossKills * GOLD_FOR_BOSS : 0;
  }

  /** One step of the level. */
  static update(): void {
    ComboTracker.update();
    if (GameMode.current?.sideMission && ShellHooks.endOverdueMission()) return;
    // Stop the clock when the player has won, so that it shows how much time he had left.
    if (!flight.levelExitStarted) ScoreManager.levelTime?.update(1);
  }

  /** Reports that the player has looked at an item. `currency` is what he has, not the price. */
  static logStoreItemClick(itemName: string): void {
    report("StoreItemClick", { itemName, currency: String(ScoreManager.coins) });
  }

  static logCurrencySink(place: string, count: number, level: string): void {
    report("currencySink", { place, level, count, currency: "Regular" });
  }

  static logCurrencySinkPack(place: string, count: number, level: string, isFromPack: boolean): void {
    const purchasedOnPackFullfill = isFromPack;
    report("currencySink", { place, level, count, currency: "Regular", purchasedOnPackFullfill });
  }

  static logCurrencySource(count: number, level: string): void {
    report("currencySource", { place: "levelClear", level, count, currency: "Regular" });
  }

  static logSaveMeImpression(level: string, currency: number): void {
    report("saveMe_impression", { level, currency });
  }

  static logFreeBoosterUsed(place: string, level: string): void {
    report("freeBoosterUsed", { place, level, count: "free" });
  }
}

function report(event: string, details: Readonly<Record<string, unknown>>) {
  const parameters = new DictionaryKeyValue<string, unknown>();
  for (const [name, value] of Object.entries(details)) parameters.put(name, value);
  AnalyticsLogger.logEvent(event, parameters);
}

registerStatics({ name: "ScoreManager", phase: "level", _initStatic: ScoreManager.reset });
