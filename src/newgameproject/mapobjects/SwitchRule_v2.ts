import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { GlobalObject } from "../../gamemanager/entity/GlobalObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import { fail, type Shape } from "../../platform/files/shapes.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";

/** Values that mean: leave the object as it is. */
const NOT_SET = /^(---|dont_care|-999)$/i;

type Value = number | string | null;

/** What a switch does to one other object when it goes on and off. */
export class SwitchRule_v2 {
  target: Entity | null = null;

  constructor(
    readonly targetName: string,
    readonly attribute: string,
    readonly offValue: Value,
    readonly onValue: Value,
  ) {}

  findTarget(owner: Entity): void {
    this.target = level.current?.entityByName(this.targetName) ?? null;
    if (!this.target && this.targetName.includes("currentCam")) this.target = GlobalObject.getInstance();
    if (this.target) return;
    const message = `${owner.name} could not find actor: ${this.targetName}`;
    Debug.reportGameError(message, ReportKind.DIALOG);
  }

  /**
   * Sends the value to the target. A level sets all its switches to off when it starts, and wave managers mustn't take
   * that for an order.
   */
  apply(owner: Entity, value: Value, isInitial: boolean): void {
    const { target } = this;
    if (!target || value === null || (isInitial && target.typeId === FlightObjectType.WAVE_MANAGER)) return;
    const receivers = target.typeId === ObjectType.PLAYER ? (players.current?.players ?? [target]) : [target];
    for (const receiver of receivers) {
      if (typeof value === "number") receiver.handleSwitchEventFloat(owner, this.attribute, value);
      else receiver.handleSwitchEventString(owner, this.attribute, value);
    }
  }

  toString(): string {
    return `name: ${this.targetName}, attr: ${this.attribute}, off: ${this.offValue}, on: ${this.onValue}, entity: ${this.target}`;
  }
}

/** The rules of one switch. Either all apply, or one that is chosen at random each time the switch is switched on. */
export class SwitchRules {
  private readonly pool: NumberPool<SwitchRule_v2>;
  private drawn: SwitchRule_v2 | null;

  constructor(
    private readonly rules: readonly SwitchRule_v2[],
    private readonly isRandom: boolean,
  ) {
    this.pool = new NumberPool(rules);
    this.drawn = rules[0] ?? null;
  }

  get targets(): Entity[] {
    return this.rules.flatMap(({ target }) => target ?? []);
  }

  initTargets(owner: Entity): void {
    for (const rule of this.rules) rule.findTarget(owner);
  }

  applyOn(owner: Entity): void {
    if (this.isRandom) this.drawn = this.pool.getNext();
    for (const rule of this.getValid()) rule.apply(owner, rule.onValue, false);
  }

  applyOff(owner: Entity, isInitial: boolean): void {
    for (const rule of this.getValid()) rule.apply(owner, rule.offValue, isInitial);
  }

  private getValid(): readonly SwitchRule_v2[] {
    return this.isRandom && this.drawn ? [this.drawn] : this.rules;
  }
}

/** Reads "door,open,0,1|lamp,visible,false,true": target, attribute, value for off and value for on. */
export const switchRules: Shape<SwitchRule_v2[]> = (value, place) => {
  if (typeof value !== "string") return fail(place, "a list of rules", value);
  return value.split("|").map((rule) => {
    const [target, attribute, off, on] = rule.split(",").map((field) => field.trim());
    if (!target || !attribute || off === undefined || on === undefined) {
      return fail(place, "rules of target, attribute, off value and on value", rule);
    }
    // If one of the values is a word, the other is read as a word, too.
    const isNumeric = [off, on].every((text) => NOT_SET.test(text) || !Number.isNaN(readNumber(text)));
    const read = (text: string) => (NOT_SET.test(text) ? null : isNumeric ? readNumber(text) : text);
    return new SwitchRule_v2(target, attribute, read(off), read(on));
  });
};
