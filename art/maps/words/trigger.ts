import type { Order } from "./orders.ts";
import { type Box, type Looks, type Place, type Settings, type Thing, thing } from "./Thing.ts";

type Told = string | number | Thing;

interface Rule {
  readonly target: Thing | "currentCam";
  /** The order, or the thing that a warning announces. */
  readonly order: Order | Thing;
  readonly on: Told;
  readonly off: Told;
}

/**
 * A rule of a trigger: the order that the target gets, with the value for when the trigger goes on and the one for when
 * it goes off.
 */
export const tell = (target: Rule["target"], order: Order, on: Told, off: Told = "---"): Rule => ({
  target,
  order,
  on,
  off,
});

const WARNING = "showWarningAndSwitchOn";

/**
 * Shows a band across the screen, which says that something big is coming. Once the band has gone, the trigger `next`
 * goes on.
 */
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
  /** For a trigger with a timer: how many seconds it stays on. */
  readonly timerSec?: number;
  /** Hit points. Shots turn the trigger on when none are left. */
  readonly hp?: number;
  /** Only one of the rules applies each time, chosen at random. */
  readonly isRandom?: true;
  readonly animationType?: "lights" | "lever";
  readonly applyGravity?: boolean;
  readonly maxActivation?: number;
  readonly tintColor?: readonly [red: number, green: number, blue: number, alpha: number];
  readonly parent?: Thing;
  readonly belongsTo?: Thing | readonly Thing[];
  readonly logicCondition?: "and" | "or";
  /** The trigger goes on when this thing comes into its box, instead of the player. */
  readonly checkCollisionWith?: Thing;
};

/** A switch, visible or not. It applies its rules when the player comes into its box. */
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

/** A trigger that can't be touched. It goes on when another trigger, a wave or a beaten toy tells it to. */
export const relay = (place: Place, rules: readonly Rule[], settings: TriggerSettings = {}): Thing =>
  trigger(place, [0, 0, 0, 0], rules, { activationType: "otherSwitch", ...settings });
