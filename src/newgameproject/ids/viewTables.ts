const SETTINGS = "maps/GUI/Settings/Settings.map|GUI";
const TOP_PANEL = "maps/GUI/TopPanel/TopPanel.map|GUI";
const LOAD_OUT_PANEL = "maps/GUI/loadOutPanel/loadOutPanel.map|GUI";

/** What a menu consists of, and how it comes in. */
interface MenuParts {
  /** In the order in which they are laid over each other. One that ends with "|GUI" is a screen, others are worlds. */
  readonly maps: readonly string[];
  readonly entryCinematics?: readonly string[];
  /** Menu actions that run when the player comes in or goes back. */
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
  505: {
    maps: [
      "maps/GUI/LevelSelectGUI/levelSelectGUI.map|GUI",
      SETTINGS,
      TOP_PANEL,
      LOAD_OUT_PANEL,
      "maps/GUI/LevelSelectScreen/levelSelect.map",
    ],
    entryCinematics: ["levelSelectGUI_Cinematic_Node.017"],
  },
  508: {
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
  509: {
    maps: ["maps/GUI/CharacterSelect/CharacterSelect.map|GUI", SETTINGS, TOP_PANEL],
    entryCinematics: ["Cinematic_Node", "Cinematic_Node.004"],
  },
  514: {
    maps: [LOAD_OUT_PANEL, SETTINGS, "maps/GUI/survivalOptionPanel/survivalOptionPanel.map|GUI", TOP_PANEL],
    entryCinematics: ["survivalOptionPanel_Cinematic_Node.001"],
  },
  515: shop,
  517: shop,
  518: shop,
  519: shop,
  523: {
    maps: ["maps/GUI/controlsMapping/controlsMapping.map|GUI"],
    entryCinematics: ["cm_Cinematic_Node", "cm_Cinematic_Node.007"],
  },
  524: { maps: ["maps/GUI/gunTryMap/gunTryMap.map"] },
  525: { maps: ["maps/GUI/openCrate/openCrate.map|GUI"] },
  526: crates("chest_Cinematic_Node.017"),
  527: crates("chest_Cinematic_Node.001"),
  528: crates("chest_Cinematic_Node.005"),
  529: crates("chest_Cinematic_Node.004"),
};

/** Views by a word of their name. The first word that fits decides: those of a kind stand before the general one. */
const screenNames: readonly (readonly [word: string, view: number])[] = [
  ["menu", 508],
  ["gameplay", 500],
  ["help", 504],
  ["character", 509],
  ["survival", 514],
  ["shop", 515],
  ["levelSelect", 505],
  ["goldPurchase", 518],
  ["flightPurchase", 518],
  ["specialPurchase", 519],
  ["cashPurchase", 517],
  ["credits", 502],
  ["story", 506],
  ["openCrate", 525],
  ["skinSelect", 12121],
  ["selectCrateWithCommon", 527],
  ["selectCrateWithLegendary", 528],
  ["selectCrateWithRare", 529],
  ["selectCrate", 526],
];

/** 0 for a name without a known word. */
export function getViewIdByScreenName(name: string): number {
  return screenNames.find(([word]) => name.includes(word))?.[1] ?? 0;
}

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
