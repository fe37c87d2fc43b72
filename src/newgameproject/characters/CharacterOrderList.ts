import { readConfiguration } from "../configuration.ts";
import { CharacterRoster } from "./CharacterRoster.ts";

/** The order in which the racers are shown. */
export class CharacterOrderList {
  /** Puts the racers into the order of the file. Without the file, they keep their first order. */
  static load(): void {
    const file = readConfiguration("jsonFiles/Character_Select_WR.json");
    if (!file) return;
    CharacterRoster.fill(file.carsOrder);
    CharacterRoster.restoreSelection();
  }
}
