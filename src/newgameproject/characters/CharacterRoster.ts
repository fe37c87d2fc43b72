import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { RemoteFlags } from "../../platform/page/RemoteFlags.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { Character, DEFAULT_RACER, racerNames } from "./Character.ts";

/** The racers that the player can choose from, in the order in which they are shown. */
export class CharacterRoster {
  static characters = new ArrayList<Character>();

  /** Fills the list. Every launch starts with the free racer selected. */
  static init(): void {
    CharacterRoster.fill(racerNames);
    Storage.put("selectedCharacter", DEFAULT_RACER);
    CharacterRoster.restoreSelection();
  }

  /** Lists the racers of these names. Names that come twice or are unknown are left out. */
  static fill(names: readonly string[]): void {
    const characters = new ArrayList<Character>();
    for (const name of new Set(names)) {
      const character = new Character(name);
      if (character.index > 0) characters.add(character);
    }
    CharacterRoster.characters = characters;
  }

  static findByName(name: string): Character | null {
    return find((character) => character.name === name);
  }

  static findByStorageKey(key: string): Character | null {
    return find((character) => character.storageKey === key);
  }

  /** Selects the saved racer, if he is on the list. Otherwise, the selection stays. */
  static restoreSelection(): void {
    const selected = CharacterRoster.findByName(Storage.get("selectedCharacter", DEFAULT_RACER));
    if (selected) PlayerProfile.setSelectedCharacter(selected);
  }
}

function find(fits: (character: Character) => boolean): Character | null {
  for (const character of CharacterRoster.characters) if (fits(character)) return character;
  return null;
}

RemoteFlags.racers = {
  has: (name) => CharacterRoster.findByName(name) !== null,
  append: (name) => CharacterRoster.characters.add(new Character(name)),
};
