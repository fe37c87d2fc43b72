import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { type EntitySwitch, level } from "../../gamemanager/entity/EntityWorld.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Debug } from "../../platform/Debug.ts";
import type { HpSwitch } from "./enemySettings.ts";

/** Switches that go on one after the other, while their owner loses its hit points. */
export class HpSwitches extends Part {
  private readonly waiting: { readonly hp: number; readonly target: EntitySwitch | null }[];

  constructor(
    private readonly owner: Entity,
    switches: readonly HpSwitch[],
  ) {
    super();
    this.waiting = switches.map(({ hp, name }) => {
      const target = level.current?.switchByName(name) ?? null;
      if (!target) Debug.noteMissing("switch", name, owner);
      return { hp, target };
    });
  }

  /** One that isn't due yet keeps back those behind it. */
  update(): void {
    const { waiting, owner } = this;
    while (waiting[0] && owner.hp <= waiting[0].hp) waiting.shift()?.target?.switchOn();
  }
}
