import { BoosterFactory } from "../newgameproject/boosters/BoosterFactory.ts";
import { PlayerQuery } from "../newgameproject/player/PlayerQuery.ts";
import { CASH, CurrencyWallet } from "../newgameproject/profile/CurrencyWallet.ts";
import { flight, requestScreen } from "../newgameproject/views/flight.ts";
import { Debug } from "../platform/Debug.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { DebugView } from "./DebugView.ts";

const RICH = 100_000;

interface Favour {
  /** The tool that has the key for itself while it is on. */
  readonly unless?: string;
  grant(): unknown;
}

const FAVOURS: ReadonlyMap<number, Favour> = new Map<number, Favour>([
  [GameKey.M, { grant: () => BoosterFactory.createBooster("airstrike") }],
  [GameKey.N, { grant: () => BoosterFactory.createBooster("magnet") }],
  [GameKey.B, { grant: () => BoosterFactory.createBooster("shield") }],
  [GameKey.U, { grant: () => BoosterFactory.createBooster("laser") }],
  [GameKey.P, { grant: () => requestScreen("saveMe") }],
  [GameKey.K, { unless: "Free Scroller", grant: () => BoosterFactory.createBooster("drone") }],
  [GameKey.J, { unless: "Free Scroller", grant: () => PlayerQuery.current?.getMainPlayer()?.exitLevel() }],
  [GameKey.DIGIT_0, { unless: "Decorator", grant: () => CurrencyWallet.addCurrency(RICH, CASH) }],
]);

/** Whoever tries out a flight gets each booster at once, a full purse, or the end of the level. */
export class FlightKeys extends DebugView {
  override keyPressed(key: number): void {
    const favour = FAVOURS.get(key);
    if (!favour || !PlayerQuery.current?.getMainPlayer() || flight.screens.current) return;
    if (!favour.unless || !Debug.isDebugActivated(favour.unless)) favour.grant();
  }
}
