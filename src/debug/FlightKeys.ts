/*
 * Looks up a pressed key in a table of favours and grants the one it finds, passing it the main
 * player. Nothing happens for a key without a favour, without a player, or while a screen is open
 * over the flight. Some keys are shared with other tools and do nothing here while that tool's
 * switch is on.
 */
import { Point } from "../gamemanager/geometry/Point.ts";
import { BoosterFactory } from "../newgameproject/boosters/BoosterFactory.ts";
import { flight, requestScreen } from "../newgameproject/flight/flight.ts";
import { PowerUps } from "../newgameproject/pickups/PowerUps.ts";
import type { Player } from "../newgameproject/player/Player.ts";
import { PlayerQuery } from "../newgameproject/player/PlayerQuery.ts";
import { CASH, CurrencyWallet } from "../newgameproject/profile/CurrencyWallet.ts";
import { PlayerProfile } from "../newgameproject/profile/PlayerProfile.ts";
import { ScoreManager } from "../newgameproject/score/ScoreManager.ts";
import { Debug } from "../platform/Debug.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { DebugView } from "./DebugView.ts";

const RICH = 100_000;

interface Favour {
  /** While this tool is on, the key belongs to it alone. */
  readonly unless?: string;
  grant(player: Player): unknown;
}

/**
 * An unless name has to be spelled exactly like the tool's switch in DebugTools, or one press
 * would work in both tools. J, for example, ends the level only while the Free Scroller is off.
 */
const FAVOURS: ReadonlyMap<number, Favour> = new Map<number, Favour>([
  [GameKey.M, { grant: () => BoosterFactory.createBooster("airstrike") }],
  [GameKey.N, { grant: () => BoosterFactory.createBooster("magnet") }],
  [GameKey.B, { grant: () => BoosterFactory.createBooster("shield") }],
  [GameKey.U, { grant: () => BoosterFactory.createBooster("laser") }],
  [GameKey.Y, { grant: dropPowerUp }],
  [GameKey.PAGE_DOWN, { grant: loseFlight }],
  [GameKey.P, { grant: () => requestScreen("saveMe") }],
  [GameKey.K, { unless: "Free Scroller", grant: () => BoosterFactory.createBooster("drone") }],
  [GameKey.J, { unless: "Free Scroller", grant: (player) => player.exitLevel() }],
  [GameKey.DIGIT_0, { unless: "Decorator", grant: () => CurrencyWallet.addCurrency(RICH, CASH) }],
]);

/** Drops a power-up a little above the plane, which catches it as it falls. */
function dropPowerUp({ position: { x, y, z } }: Player): void {
  // The y axis points downwards, so a player at y 200 gets the power-up at 195.
  PowerUps.spawnPowerUp("PowerUp", new Point(x, y - 5, z));
}

function loseFlight(): void {
  ScoreManager.deaths++;
  // With no lives left none is taken, but the death is still counted and the screen requested.
  if (PlayerProfile.lives > 0) PlayerProfile.useLife();
  requestScreen("gameOver");
}

/** Keys for trying out a flight. They give any booster or gun at once, fill the purse, or end the level. */
export class FlightKeys extends DebugView {
  override keyPressed(key: number): void {
    const favour = FAVOURS.get(key);
    const player = PlayerQuery.current?.getMainPlayer();
    if (!favour || !player || flight.screens.currentScreen) return;
    if (!favour.unless || !Debug.isDebugActivated(favour.unless)) favour.grant(player);
  }
}
