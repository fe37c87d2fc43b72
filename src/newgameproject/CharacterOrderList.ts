import { record, type Shaped, text } from "../platform/shapes.ts";
import { CharacterRoster } from "./CharacterRoster.ts";

/** Racer names with "," between them. */
export const characterOrder = record({ carsOrder: text });

/** The order in which the racers are shown. */
export class CharacterOrderList {
  static load({ carsOrder }: Shaped<typeof characterOrder>): void {
    CharacterRoster.fill(carsOrder.split(","));
    CharacterRoster.restoreSelection();
  }
}
