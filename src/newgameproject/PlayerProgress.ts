/** Skins, boosters and consumables of the player. */
export class PlayerProgress {
  static load(): void {}
  static save(): void {}
}
