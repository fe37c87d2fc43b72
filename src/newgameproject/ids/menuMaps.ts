import { ViewId } from "./ViewId.ts";

const SETTINGS = "maps/GUI/Settings/Settings.map|GUI";
const TOP_PANEL = "maps/GUI/TopPanel/TopPanel.map|GUI";
const LOAD_OUT_PANEL = "maps/GUI/loadOutPanel/loadOutPanel.map|GUI";

/** What a menu consists of, and how it comes in. */
interface MenuParts {
  /** In the order in which they are laid over each other. One that ends with "|GUI" is a screen, others are worlds. */
  readonly maps: readonly string[];
  readonly entryCinematics?: readonly string[];
  /** What its buttons' language runs when the player goes back. */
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
  // The race draws the next three itself. A game that brings maps for them names the maps so.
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

/** Null for views that aren't made of maps. */
export function getGuiMapFiles(view: number): readonly string[] | null {
  return menus[view]?.maps ?? null;
}

export function getEntryCinematicsForView(view: number): readonly string[] | null {
  return menus[view]?.entryCinematics ?? null;
}

export function getEntryCommandsForView(view: number): string | null {
  return menus[view]?.entryCommands ?? null;
}
