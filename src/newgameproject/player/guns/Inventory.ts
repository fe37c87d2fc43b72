import type { Gun } from "./Gun.ts";

const SLOTS = 3;

/** The guns that a player carries, in the order in which they came. */
export class Inventory {
  private guns: Gun[] = [];
  private equipped: Gun | null = null;

  /** `onGunEquipped` hears of every change of guns. */
  constructor(private readonly onGunEquipped: (gun: Gun) => void) {}

  get hasChoice(): boolean {
    return this.guns.length > 1;
  }

  /** What he shoots with. */
  getEquippedGun(): Gun | null {
    return this.equipped;
  }

  /** A new gun is at hand at once. With no room left, it takes the place of the last one. */
  equipGun(gun: Gun): void {
    if (this.guns.length === SLOTS) this.guns.pop();
    this.guns.push(gun);
    this.equip(gun);
  }

  /** By the keys 1 to 3: the newest gun comes first. */
  selectSlot(number: number): void {
    const gun = this.guns.at(-number) ?? this.guns[0];
    if (this.hasChoice && gun) this.equip(gun);
  }

  cycleWeapon(): void {
    const next = this.equipped ? this.guns.indexOf(this.equipped) + 1 : 0;
    const gun = this.guns[next % this.guns.length];
    if (gun && gun !== this.equipped) this.equip(gun);
  }

  clearInventory(): void {
    this.equipped?.letGo();
    this.guns = [];
    this.equipped = null;
  }

  /** Whoever gets into a ride, or out of one, keeps his guns. */
  takeOver(other: Inventory): void {
    this.guns = other.guns;
    this.equipped = other.equipped;
    other.guns = [];
    other.equipped = null;
    if (this.equipped) this.onGunEquipped(this.equipped);
  }

  private equip(gun: Gun): void {
    this.equipped?.letGo();
    this.equipped = gun;
    this.onGunEquipped(gun);
  }
}
