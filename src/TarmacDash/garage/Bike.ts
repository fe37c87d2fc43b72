import type { Configuration } from "../../newgameproject/configuration.ts";
import { loadFlag } from "../../newgameproject/profile/savedValues.ts";
import { Storage } from "../../platform/files/Storage.ts";

/** The vehicle that everybody owns. */
export const FIRST_BIKE = "green";

/** A vehicle that can be bought. */
export class Bike {
  readonly id: string;
  readonly name: string;
  readonly assetFolder: string;
  readonly coinPrice: number;
  purchased: boolean;

  constructor({ iap_id, name, asset_id, price }: Configuration["Configs/BikeInfo.json"]["bikeInfo"][number]) {
    this.id = iap_id;
    this.name = name;
    this.assetFolder = asset_id;
    this.coinPrice = Number(price.split("-")[1]);
    this.purchased = loadFlag(this.purchaseKey, false);
    if (this.id === FIRST_BIKE) this.markPurchased();
  }

  private get purchaseKey(): string {
    return `isPurchased_${this.id}`;
  }

  markPurchased(): void {
    this.purchased = true;
    Storage.put(this.purchaseKey, "true");
  }
}
