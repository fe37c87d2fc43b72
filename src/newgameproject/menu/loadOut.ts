import { Cinematic } from "../../gamemanager/cinematic/Cinematic.ts";
import { SHOW_GUNS } from "../levels/LevelInfo.ts";
import { withFuel } from "../screens/payFuel.ts";
import { parseActions, runActions } from "./actions/ButtonAction.ts";
import { GUIButtonAbstract } from "./buttons/GUIButtonAbstract.ts";
import { findEntity } from "./findEntity.ts";

/** Buttons of the load-out that the chosen level or mode may lock. */
const NAMES = ["s_GUI_Button.002", "s_GUI_Button.016", "s_GUI_Button.003", "s_GUI_Button.004"];
const ONLY_IN_MISSIONS = ["s_GUI_Button.014", "s_GUI_Button.011"];
const READY = "s_GUI_Button.001";

/** Scenes that bring the load-out onto the screen. */
const SCENES = ["s_Cinematic_Node.050", "s_Cinematic_Node.008"];
const BACKDROP = "levelSelectGUI_Deco_Polygon.005";

export function refreshLoadOutButtons(names: readonly string[] = NAMES): void {
  for (const name of names) findEntity(name, GUIButtonAbstract)?.refreshLock();
  findEntity(READY, GUIButtonAbstract)?.unlock();
}

/**
 * Lets the player choose his weapons for the chosen level or mission. A button of the load-out then starts the flight.
 * Returns false on a map without a load-out.
 */
export function openLoadOut(isMission: boolean): boolean {
  const scenes = SCENES.flatMap((name) => findEntity(name, Cinematic) ?? []);
  if (scenes.length === 0) return false;
  withFuel(() => {
    for (const scene of scenes) scene.play();
    runActions(parseActions(isMission ? SHOW_GUNS : `${SHOW_GUNS},unhide>${BACKDROP}`, null), null);
    refreshLoadOutButtons(isMission ? [...NAMES, ...ONLY_IN_MISSIONS] : NAMES);
  });
  return true;
}

export const hideLoadOutBackdrop = (): void => runActions(parseActions(`hide>${BACKDROP}`, null), null);
