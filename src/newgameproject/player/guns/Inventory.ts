import type { Gun } from "./Gun.ts";

const SLOTS = 3;

/** The guns that a player carries, in the order in which he got them. */
export class Inventory {
  private guns: Gun[] = [];
  private equipped: Gun | null = null;

  /** `onGunEquipped` is called after each change of guns. */
  constructor(private readonly onGunEquipped: (gun: Gun) => void) {}

  get hasChoice(): boolean {
    return this.guns.length > 1;
  }

  /** Returns the gun that he shoots with. */
  getEquippedGun(): Gun | null {
    return this.equipped;
  }

  /** Adds a gun and equips it. If there is no room, it replaces the newest one. */
  equipGun(gun: Gun): void {
    if (this.guns.length === SLOTS) this.guns.pop();
    this.guns.push(gun);
    this.equip(gun);
  }

  /** Equips a gun by its number, from 1 to 3. The newest gun is number 1. */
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

  /** Takes over all guns of another player, when he boards a ride or leaves it. */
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
