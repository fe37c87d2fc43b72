// Menus that are drawn as maps import this file: whatever they may hold enters itself when its own file is loaded.
import "./mapKinds.ts";
import "./menu/actions/customActions.ts";
import "./menu/actions/viewActions.ts";
import "./menu/buttons/GUIButtonNormal.ts";
import "./menu/guiConditions.ts";
