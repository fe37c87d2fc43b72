import { hideConditions } from "../../../gamemanager/decorations/hideConditions.ts";
import { bool, given, integer } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { actionsText } from "../actions/ButtonAction.ts";

/** Settings that all buttons of a menu have. Conditions are separated by "|". */
export const buttonSettings = new Settings({
  /** Item, level and currency of the offer, or the condition of a toggle. */
  data: optional(text, ""),
  hideCondition: hideConditions,
  showLockCondition: hideConditions,
  reasonForLock: optional(text, null),
  titleForLock: optional(text, null),
  /** An item that the player has to own before the button works. */
  checkLock: optional(text, null),
  checkCount: optional(text, null),
  /** True if the button belongs to a layer that lies over the others and closes first. */
  blackLayer: optional(bool, false),
  soundToPlay: optional(integer, guiSound.click),
  isBackKey: given,
  /** Players tap the button fast and often, as an arrow, so that each tap counts. */
  isHammered: given,
  /** Names of other things on the map. */
  onText: optional(text, null),
  offText: optional(text, null),
  attachedEntity: optional(text, null),
  /** The next button. The focus moves there after this one was chosen. */
  leadsTo: optional(text, null),
  /** The button that gets the focus when this one vanishes. */
  standIn: optional(text, null),
  /** The left and right keys reach this button only from its own row. Up and down reach it from anywhere. */
  row: optional(text, null),
  /** Up and down reach this button only from its own column, or from a button without a column. */
  column: optional(text, null),
  lockImage: optional(text, null),
  noClickLock: optional(text, null),
  /** `cinematicEvent` runs when a scene that the button has started says so, `cinematicEnd` when the scene ends. */
  cinematicEvent: actionsText,
  cinematicEnd: actionsText,
  steamCinematicEnd: actionsText,
  priorityCinematicEnd: optional(text, null),
});
