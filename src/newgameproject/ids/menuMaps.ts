import { ViewId } from "./ViewId.ts";

const SETTINGS = "maps/GUI/Settings/Settings.map|GUI";
const TOP_PANEL = "maps/GUI/TopPanel/TopPanel.map|GUI";
const LOAD_OUT_PANEL = "maps/GUI/loadOutPanel/loadOutPanel.map|GUI";

/** The maps of a menu, and what runs when the player comes and goes. */
interface MenuParts {
  /** From back to front. Maps that end with "|GUI" lie still on the screen, the others are worlds. */
  readonly maps: readonly string[];
  readonly entryCinematics?: readonly string[];
  /** Actions that run when the player goes back. */
  readonly entryCommands?: string;
}

const crates = (entryCinematic: string): MenuParts => ({
  maps: [SETTINGS, TOP_PANEL, "maps/GUI/chestScreen/chestScreen.map|GUI"],
  entryCinematics: [entryCinematic],
});

const shop: MenuParts = {
  maps: [SETTINGS, TOP_PANEL, "maps/GUI/IAPPurchaseScreen/IAPPurchaseScreen.map|GUI"],
  entryCinematics: ["Cinematic_Node.003", "Cinematic_Node", "Cinematic_Node.017"],
};

const menus: Readonly<Record<number, MenuParts>> = {
  // The race draws the next three menus itself. The maps are for a game that brings its own.
  [ViewId.LEVEL_SELECT]: {
    maps: [
      "maps/GUI/LevelSelectGUI/levelSelectGUI.map|GUI",
      SETTINGS,
      TOP_PANEL,
      LOAD_OUT_PANEL,
      "maps/GUI/LevelSelectScreen/levelSelect.map",
    ],
    entryCinematics: ["levelSelectGUI_Cinematic_Node.017"],
  },
  [ViewId.MAIN_MENU]: {
    maps: [
      "maps/GUI/MainScreen/MainScreen.map|GUI",
      SETTINGS,
      TOP_PANEL,
      "maps/GUI/characterAnimation/characterAnimation.map|GUI",
    ],
    entryCinematics: ["menu_Cinematic_Node.003", "characterAnim_Cinematic_Node.003"],
    entryCommands: [
      "playCinematic>s_Cinematic_Node.003",
      "playCinematic>s_Cinematic_Node.001",
      "playCinematic>s_Cinematic_Node.007",
      "playCinematic>s_Cinematic_Node.018",
      "playCinematic>s_Cinematic_Node.020",
      "playCinematic>characterAnim_Cinematic_Node.027",
    ].join(","),
  },
  [ViewId.GARAGE]: {
    maps: ["maps/GUI/CharacterSelect/CharacterSelect.map|GUI", SETTINGS, TOP_PANEL],
    entryCinematics: ["Cinematic_Node", "Cinematic_Node.004"],
  },
  [ViewId.SURVIVAL]: {
    maps: [LOAD_OUT_PANEL, SETTINGS, "maps/GUI/survivalOptionPanel/survivalOptionPanel.map|GUI", TOP_PANEL],
    entryCinematics: ["survivalOptionPanel_Cinematic_Node.001"],
  },
  [ViewId.SHOP]: shop,
  [ViewId.SHOP_CASH]: shop,
  [ViewId.SHOP_FLIGHT]: shop,
  [ViewId.SHOP_SPECIALS]: shop,
  [ViewId.CONTROLS]: {
    maps: ["maps/GUI/controlsMapping/controlsMapping.map|GUI"],
    entryCinematics: ["cm_Cinematic_Node", "cm_Cinematic_Node.007"],
  },
  [ViewId.GUN_TRY]: { maps: ["maps/GUI/gunTryMap/gunTryMap.map"] },
  [ViewId.OPEN_CRATE]: { maps: ["maps/GUI/openCrate/openCrate.map|GUI"] },
  [ViewId.CRATES]: crates("chest_Cinematic_Node.017"),
  [ViewId.CRATES_COMMON]: crates("chest_Cinematic_Node.001"),
  [ViewId.CRATES_LEGENDARY]: crates("chest_Cinematic_Node.005"),
  [ViewId.CRATES_RARE]: crates("chest_Cinematic_Node.004"),
};

export function isShopView(view: number): boolean {
  return menus[view] === shop;
}

/** Returns null for views that aren't made of maps. */
export function getGuiMapFiles(view: number): readonly string[] | null {
  return menus[view]?.maps ?? null;
}

export function getEntryCinematicsForView(view: number): readonly string[] | null {
  return menus[view]?.entryCinematics ?? null;
}

export function getEntryCommandsForView(view: number): string | null {
  return menus[view]?.entryCommands ?? null;
}
