import type { Order } from "./orders.ts";
import { type Box, type Looks, type Place, type Settings, type Thing, thing } from "./Thing.ts";

type Told = string | number | Thing;

interface Rule {
  readonly target: Thing | "currentCam";
  /** A thing is what a warning announces. */
  readonly order: Order | Thing;
  readonly on: Told;
  readonly off: Told;
}

/** What the target is told when the trigger goes on, and when it goes off again. */
export const tell = (target: Rule["target"], order: Order, on: Told, off: Told = "---"): Rule => ({
  target,
  order,
  on,
  off,
});

const WARNING = "showWarningAndSwitchOn";

/** A band across the screen says that something big is coming. When it has gone, this trigger goes on. */
export const warn = (next: Thing): Rule => ({ target: "currentCam", order: next, on: 1, off: "---" });

type TriggerSettings = Looks & {
  readonly activationType?:
    | "collisionEnter"
    | "collisionStay"
    | "playerAction"
    | "rewardBasket"
    | "otherSwitch"
    | "automatic"
    | "button"
    | "lastWave"
    | "enemies";
  readonly deactivationType?:
    | "collisionExit"
    | "collisionEnter"
    | "never"
    | "playerAction"
    | "timer"
    | "otherSwitch"
    | "automatic"
    | "button";
  /** Seconds after which one with a timer goes off. */
  readonly timerSec?: number;
  /** Shots turn it on when these are gone. */
  readonly hp?: number;
  /** Only one of the rules, drawn by lot. */
  readonly isRandom?: true;
  readonly animationType?: "lights" | "lever";
  readonly applyGravity?: boolean;
  readonly maxActivation?: number;
  readonly tintColor?: readonly [red: number, green: number, blue: number, alpha: number];
  readonly parent?: Thing;
  readonly belongsTo?: Thing | readonly Thing[];
  readonly logicCondition?: "and" | "or";
  /** Goes on when this one comes, not the player. */
  readonly checkCollisionWith?: Thing;
};

/** A switch, seen or unseen: whoever comes into its box sets others in motion. */
export function trigger(
  place: Place,
  box: Box,
  rules: readonly Rule[],
  settings: TriggerSettings = {},
): Thing {
  const actorAttributes: Settings[string] = ({ nameOf }) => {
    const word = (told: Told) => (typeof told === "object" ? nameOf(told) : String(told));
    const write = (order: Rule["order"]) => (typeof order === "object" ? WARNING + nameOf(order) : order);
    return rules
      .map(({ target, order, on, off }) => [word(target), write(order), word(off), word(on)].join())
      .join("|");
  };
  return thing({ type: "SWITCH", kind: "switch", place, box, settings: { actorAttributes } }, settings);
}

/** A trigger that nobody can touch: it goes on when another trigger, a wave or a beaten toy says so. */
export const relay = (place: Place, rules: readonly Rule[], settings: TriggerSettings = {}): Thing =>
  trigger(place, [0, 0, 0, 0], rules, { activationType: "otherSwitch", ...settings });
