import { type SavedValue, savedFlag } from "../../platform/files/SavedValue.ts";

/** In the order of their folders, which count from 1. The first one is free. */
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
  /** 1 to 6; 0 for a name that the game doesn't know. */
  readonly index: number;
  /** Where it is noted that the player owns the racer; empty for the free one. */
  readonly storageKey: string;
  /** The racer as the menus show it. */
  readonly guiFolder: string;
  /** The racer in the kart, for the race. */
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
