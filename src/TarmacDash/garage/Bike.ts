import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readVehicles, type VehicleRecord } from "../../newgameproject/configuration.ts";
import { type SavedValue, savedFlag } from "../../platform/files/SavedValue.ts";

/** The vehicle that every player owns. */
const FIRST_BIKE = "green";

/** A vehicle that the player can buy. */
export class Bike {
  static list: readonly Bike[] = [];

  readonly id: string;
  readonly name: string;
  readonly assetFolder: string;
  readonly coinPrice: number;
  private readonly owned: SavedValue<boolean>;

  constructor({ iap_id, name, asset_id, price }: VehicleRecord) {
    this.id = iap_id;
    this.name = name;
    this.assetFolder = asset_id;
    this.coinPrice = Number(price.split("-")[1]);
    this.owned = savedFlag(`isPurchased_${iap_id}`);
    if (this.id === FIRST_BIKE) this.markPurchased();
  }

  /**
   * Loads the list of vehicles. If the saved vehicle no longer exists, the first one is equipped, unless the list
   * itself is missing.
   */
  static loadBikeInfo(): void {
    const bikes = readVehicles().map((entry) => new Bike(entry));
    Bike.list = bikes;
    if (bikes.length > 0 && !bikes.some((bike) => bike.isEquipped))
      bikes.find(({ id }) => id === FIRST_BIKE)?.equip();
  }

  get purchased(): boolean {
    return this.owned.value;
  }

  get isEquipped(): boolean {
    return this.id === GameGlobals.equippedBike;
  }

  markPurchased(): void {
    this.owned.value = true;
  }

  equip(): void {
    GameGlobals.equippedBike = this.id;
  }
}
