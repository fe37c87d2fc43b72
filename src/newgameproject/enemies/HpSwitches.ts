import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { type EntitySwitch, level } from "../../gamemanager/entity/EntityWorld.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Debug } from "../../platform/Debug.ts";
import type { HpSwitch } from "./enemySettings.ts";

/** Switches that go on one after the other, while their owner loses its hit points. */
export class HpSwitches extends Part {
  /** Who has become tougher since sets them off at the same parts of his points. */
  private readonly firstMaxHp: number;
  private readonly waiting: { readonly hp: number; readonly target: EntitySwitch | null }[];

  constructor(
    private readonly owner: Entity,
    switches: readonly HpSwitch[],
  ) {
    super();
    this.firstMaxHp = owner.maxHp;
    this.waiting = switches.map(({ hp, name }) => {
      const target = level.current?.switchByName(name) ?? null;
      if (!target) Debug.noteMissing("switch", name, owner);
      return { hp, target };
    });
  }

  /** One that isn't due yet keeps back those behind it. */
  update(): void {
    const { waiting, owner, firstMaxHp } = this;
    const hp = (owner.hp * firstMaxHp) / owner.maxHp;
    while (waiting[0] && hp <= waiting[0].hp) waiting.shift()?.target?.switchOn();
  }
}
