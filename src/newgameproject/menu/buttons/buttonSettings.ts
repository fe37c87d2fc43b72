import { hideConditions } from "../../../gamemanager/decorations/hideConditions.ts";
import { bool, given, integer } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { actionsText } from "../actions/ButtonAction.ts";

/** What a menu may set of each of its buttons. Conditions stand with "|" between them. */
export const buttonSettings = new Settings({
  /** Item, level and currency of what is sold; a toggle's condition. */
  data: optional(text, ""),
  hideCondition: hideConditions,
  showLockCondition: hideConditions,
  reasonForLock: optional(text, null),
  titleForLock: optional(text, null),
  /** An item that the player has to own. */
  checkLock: optional(text, null),
  checkCount: optional(text, null),
  /** Belongs to a layer that lies over the others, and that the back key closes first. */
  blackLayer: optional(bool, false),
  soundToPlay: optional(integer, guiSound.click),
  isBackKey: given,
  /** Names of other things on the map. */
  onText: optional(text, null),
  offText: optional(text, null),
  attachedEntity: optional(text, null),
  /** The button that comes next: keys go on to it when this one was chosen. */
  leadsTo: optional(text, null),
  /** The button that the keys go to when this one vanishes under them. */
  standIn: optional(text, null),
  /** Keys walk sideways only within the row; into it they come from above and below. */
  row: optional(text, null),
  /** Keys walk up and down in a column, or to what stands in none, but into no other column. */
  column: optional(text, null),
  lockImage: optional(text, null),
  noClickLock: optional(text, null),
  /** Run when a scene that the button has started says so, and when it ends. */
  cinematicEvent: actionsText,
  cinematicEnd: actionsText,
  steamCinematicEnd: actionsText,
  priorityCinematicEnd: optional(text, null),
});
