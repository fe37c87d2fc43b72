import { bool, float, given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { switchRules } from "./SwitchRule_v2.ts";

/** A word that no switch knows counts as the first one. */
const oneOf =
  (...words: readonly [string, ...string[]]): Shape<string> =>
  (value) =>
    words.find((word) => word === value) ?? words[0];

/** What a level may set of a switch. */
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
  /** A switch with hit points goes on when they are shot away. */
  hp: optional(float, 0),
  /** One rule, drawn at random, in place of all. */
  isRandom: given,
  animationType: optional(text, "none"),
  applyGravity: optional(bool, true),
  maxActivation: optional(integer, -1),
  /** The basket that sets the switch off, or with a condition the other switches that do. */
  belongsTo: optional(joined(",", text), []),
  logicCondition: optional(text, "none"),
  /** Only this object counts as contact. */
  checkCollisionWith: optional(text, null),
  parentWave: optional(text, null),
});
