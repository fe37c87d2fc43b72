import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { type EntitySwitch, level } from "../../gamemanager/entity/EntityWorld.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Debug } from "../../platform/Debug.ts";
import type { HpSwitch } from "./enemySettings.ts";

/** Switches that go on one after the other as their owner loses hit points. */
export class HpSwitches extends Part {
  /** The first maximum. If it grows later, the switches go on at the same percentages as before. */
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

  /** Switches on what is due. A switch that isn't due yet also holds back those after it. */
  update(): void {
    const { waiting, owner, firstMaxHp } = this;
    const hp = (owner.hp * firstMaxHp) / owner.maxHp;
    while (waiting[0] && hp <= waiting[0].hp) waiting.shift()?.target?.switchOn();
  }
}
