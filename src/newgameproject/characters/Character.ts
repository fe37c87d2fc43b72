import { type SavedValue, savedFlag } from "../../platform/files/SavedValue.ts";

/** The order matches the folders of the racers, which count from 1. The first racer is free. */
export const racerNames: readonly string[] = [
  "skindefault",
  "skinbunny_wr",
  "skincorgi_wr",
  "skinpanda_wr",
  "skinpig_wr",
  "skintiger_wr",
];

export const DEFAULT_RACER = "skindefault";

/** One racer that the player can choose. */
export class Character {
  readonly name: string;
  /** From 1 to 6, or 0 if the game doesn't know the name. */
  readonly index: number;
  /** The storage entry of the player's purchase. Empty for the free racer. */
  readonly storageKey: string;
  /** The folder of the racer's figure in menus. */
  readonly guiFolder: string;
  /** The folder of the racer's figure in the kart. */
  readonly gameplayFolder: string;
  private readonly owned: SavedValue<boolean>;

  constructor(name: string) {
    this.name = name;
    this.index = racerNames.indexOf(name) + 1;
    this.storageKey = name === DEFAULT_RACER ? "" : name;
    this.guiFolder = `Images/Player/gui/${this.index}`;
    this.gameplayFolder = `Images/Player/gamePlay/${this.index}`;
    this.owned = savedFlag(name, name === DEFAULT_RACER);
  }

  get unlocked(): boolean {
    return this.owned.value;
  }

  unlock(): void {
    this.owned.value = true;
  }
}
