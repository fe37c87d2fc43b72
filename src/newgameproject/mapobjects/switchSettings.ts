import { bool, float, given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { switchRules } from "./SwitchRule_v2.ts";

/** Accepts one of the words. Any other word counts as the first one. */
const oneOf =
  (...words: readonly [string, ...string[]]): Shape<string> =>
  (value) =>
    words.find((word) => word === value) ?? words[0];

/** Settings that a level can give to a switch. */
export const switchSettings = new Settings({
  actorAttributes: switchRules,
  activationType: optional(
    oneOf(
      "collisionEnter",
      "collisionStay",
      "playerAction",
      "rewardBasket",
      "otherSwitch",
      "automatic",
      "button",
      "lastWave",
      "enemies",
    ),
    "collisionEnter",
  ),
  deactivationType: optional(
    oneOf(
      "collisionExit",
      "collisionEnter",
      "never",
      "playerAction",
      "timer",
      "otherSwitch",
      "automatic",
      "button",
    ),
    "collisionExit",
  ),
  timerSec: optional(float, 1),
  /** The switch is activated when its hit points are shot away. 0 makes it ignore shots. */
  hp: optional(float, 0),
  /** Applies one rule, chosen at random, instead of all. */
  isRandom: given,
  animationType: optional(text, "none"),
  applyGravity: optional(bool, true),
  maxActivation: optional(integer, -1),
  /** The basket that activates this switch. With a condition, the switches that it follows. */
  belongsTo: optional(joined(",", text), []),
  logicCondition: optional(text, "none"),
  /** The name of an object that activates the switch by touching it. Without it, the player does. */
  checkCollisionWith: optional(text, null),
  parentWave: optional(text, null),
});
