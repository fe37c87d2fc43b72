/*
 * Keeps a figure on the player and publishes its effect through the shared flight state. Aura does
 * the following, while the shield sets a flag and the magnet registers itself so that others can
 * call pull().
 */
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { flight } from "../flight/flight.ts";
import { getBoosterSettings } from "./boosterSettings.ts";
import { TimedBooster } from "./TimedBooster.ts";

const MAGNET_TYPE = 202020;
const SHIELD_TYPE = 303030;

/** A booster that surrounds the player. */
abstract class Aura extends TimedBooster {
  constructor(typeId: number, seconds: number, animation: string) {
    super(typeId, seconds);
    this.show("Boosters", 1, animation);
  }

  override begin(): void {
    super.begin();
    // Puts the aura on the player at once; otherwise it would stay at its old place until the
    // first update().
    this.help();
  }

  protected override help(): void {
    const { player } = this;
    if (!player) return;
    this.drawOrder = player.drawOrder + 1;
    this.position.setXY(player.position.x, player.position.y);
  }
}

/** Protects the player from all hits. */
export class ShieldBooster extends Aura {
  constructor() {
    super(SHIELD_TYPE, getBoosterSettings().ShieldTimer, "shield");
  }

  override begin(): void {
    super.begin();
    flight.isShielded = true;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Cleared here and not in end(), so the protection lasts until the object is destroyed.
    flight.isShielded = false;
  }
}

/** Draws all coins to the player. */
export class MagnetBooster extends Aura {
  private readonly settings = getBoosterSettings();

  constructor() {
    super(MAGNET_TYPE, getBoosterSettings().MagnetTimer, "magnet");
  }

  override begin(): void {
    super.begin();
    flight.magnet = this;
  }

  pull(place: Point): void {
    const { x, y } = this.position;
    const { CoinLerpX, CoinLerpY } = this.settings;
    // Each call leaves 95% of the distance at the default factor of 0.05: 200 becomes 190, then
    // 180.5.
    place.setXY(place.x + (x - place.x) * CoinLerpX, place.y + (y - place.y) * CoinLerpY);
  }

  override onDestroy(): void {
    super.onDestroy();
    flight.magnet = null;
  }
}
