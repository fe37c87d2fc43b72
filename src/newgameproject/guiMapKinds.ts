// Menus that are drawn as maps import this file: whatever they may hold enters itself when its own file is loaded.
import "./mapKinds.ts";
import "./crates/crateTexts.ts";
import "./crates/opening.ts";
import "./menu/actions/buttonActions.ts";
import "./menu/actions/controlCommands.ts";
import "./menu/actions/mapActions.ts";
import "./menu/actions/menuCommands.ts";
import "./menu/actions/settingsCommands.ts";
import "./menu/actions/shopActions.ts";
import "./menu/actions/viewActions.ts";
import "./menu/bars/barKinds.ts";
import "./menu/decorations/playerTexts.ts";
import "./menu/guiConditions.ts";
import "./menu/itemConditions.ts";
import "./ranks/rankCommands.ts";
import "./menu/levels/LevelSelectArea.ts";
import "./menu/levels/SideMissionSpots.ts";
