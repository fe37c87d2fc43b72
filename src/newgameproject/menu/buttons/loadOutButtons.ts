import { findEntity } from "../findEntity.ts";
import { GUIButtonAbstract } from "./GUIButtonAbstract.ts";

/** Buttons of the load-out that the chosen level or mode may lock. */
const NAMES = ["s_GUI_Button.002", "s_GUI_Button.016", "s_GUI_Button.003", "s_GUI_Button.004"];
const READY = "s_GUI_Button.001";

export function refreshLoadOutButtons(): void {
  for (const name of NAMES) findEntity(name, GUIButtonAbstract)?.refreshLock();
  findEntity(READY, GUIButtonAbstract)?.unlock();
}
