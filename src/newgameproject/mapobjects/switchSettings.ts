import { bool, float, given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { switchRules } from "./SwitchRule_v2.ts";

/** What a level may set of a switch. */
export const switchSettings = new Settings({
  actorAttributes: switchRules,
  activationType: optional(text, "collisionEnter"),
  deactivationType: optional(text, "collisionExit"),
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
