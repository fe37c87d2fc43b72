import { SavedValue } from "../../platform/files/SavedValue.ts";
import { InformationUnit } from "./InformationUnit.ts";

/** Saved in place of a gun for an empty place. */
const EMPTY = " ";

/**
 * The places for one kind of gun on the player's plane. Names that don't belong there, as in a damaged save, are
 * ignored.
 */
export class GunRack {
  private readonly saved: SavedValue<readonly (string | null)[]>;

  constructor(
    key: string,
    private readonly kind: number,
  ) {
    this.saved = new SavedValue<readonly (string | null)[]>(
      key,
      [],
      (text) => text.split(",").map((name) => name.trim() || null),
      (guns) => guns.map((gun) => gun ?? EMPTY).join(),
    );
  }

  /** Returns null for an empty place. Places count from 0. */
  get(place: number): string | null {
    const gun = InformationUnit.getItem(this.saved.value[place] ?? null);
    return gun?.kind === this.kind && gun.purchased ? gun.id : null;
  }

  has(gun: string): boolean {
    const place = this.saved.value.indexOf(gun);
    return place !== -1 && this.get(place) !== null;
  }

  get guns(): readonly (string | null)[] {
    return this.saved.value.map((_, place) => this.get(place));
  }

  /** Puts a gun on a place. A gun that was elsewhere on the plane swaps places with the one that was here. */
  setGun(gun: string, place: number): void {
    const guns = [...this.guns];
    while (guns.length <= place) guns.push(null);
    const other = guns.indexOf(gun);
    if (other !== -1) guns[other] = guns[place] ?? null;
    guns[place] = gun;
    this.saved.value = guns;
  }

  remove(gun: string): void {
    this.saved.value = this.guns.map((other) => (other === gun ? null : other));
  }
}
