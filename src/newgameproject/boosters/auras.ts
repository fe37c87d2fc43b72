import { flight } from "../views/flight.ts";
import { getBoosterSettings } from "./boosterSettings.ts";
import { TimedBooster } from "./TimedBooster.ts";

const MAGNET_TYPE = 202020;
const SHIELD_TYPE = 303030;

/** Surrounds the player. */
abstract class Aura extends TimedBooster {
  constructor(typeId: number, seconds: number, animation: string) {
    super(typeId, seconds);
    this.show("Boosters", 1, animation);
    this.help();
  }

  protected override help(): void {
    const { player } = this;
    if (!player) return;
    this.drawOrder = player.drawOrder + 1;
    this.position.setXY(player.position.x, player.position.y);
  }
}

/** No hit counts. */
export class ShieldBooster extends Aura {
  constructor() {
    super(SHIELD_TYPE, getBoosterSettings().ShieldTimer, "shield");
    flight.isShielded = true;
  }

  override onDestroy(): void {
    super.onDestroy();
    flight.isShielded = false;
  }
}

/** All coins fly to the player. */
export class MagnetBooster extends Aura {
  constructor() {
    const { MagnetTimer, CoinLerpX, CoinLerpY } = getBoosterSettings();
    super(MAGNET_TYPE, MagnetTimer, "magnet");
    flight.magnet = {
      pull: (place) => {
        const { x, y } = this.position;
        place.setXY(place.x + (x - place.x) * CoinLerpX, place.y + (y - place.y) * CoinLerpY);
      },
    };
  }

  override onDestroy(): void {
    super.onDestroy();
    flight.magnet = null;
  }
}
