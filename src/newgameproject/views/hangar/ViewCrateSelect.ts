import { GameManager } from "../../../gamemanager/GameManager.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { GameTutorial } from "../../menu/GameTutorial.ts";
import { GUIGameView } from "../../menu/GUIGameView.ts";
import { registerConditions } from "../../menu/guiConditions.ts";
import { drawDebugCounts } from "../../profile/drawDebugCounts.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";

const SCREEN = 2014;
const OPEN_COMMON = "chest_GUI_Button.001";
/** The common crate itself: it costs nothing. */
const CRATE = "chest_GUI_Button.010";
const FIRST_CRATE = [
  {
    target: CRATE,
    message: "This is your WAREHOUSE, you will receive a FREE COMMON CRATE every 2 hrs.",
  },
  {
    target: OPEN_COMMON,
    message: "Common crate contains COMMON and RARE items, click here to open it.",
  },
];
const HIGHLIGHTED = ["WAREHOUSE", "FREE", "CRATE", "COMMON", "COMMON CRATE", "COMMON and RARE"];

/** Each is there while the player has such a crate. */
const openKeys = [
  { view: ViewId.CRATES_COMMON, name: OPEN_COMMON, count: PlayerProfile.commonCrates },
  { view: ViewId.CRATES_RARE, name: "rareCrate.open", count: PlayerProfile.rareCrates },
  { view: ViewId.CRATES_LEGENDARY, name: "legendaryCrate.open", count: PlayerProfile.legendaryCrates },
];

/**
 * Where the keys begin: who comes back from a crate goes on with its kind. If he pressed Enter once too often after the
 * last card, a key that sells one would spend his money, and the way out would take him away.
 */
function findFreeKey(view: number): string {
  const free = openKeys.filter(({ count }) => count.value > 0);
  return (free.find((key) => key.view === view) ?? free[0])?.name ?? CRATE;
}

/** Fingers may press the crates themselves; keys have the one below each. */
const touched = ["commonCrate", "rareCrate", "legendaryCrate"].flatMap((id) => [
  `${id}.touch`,
  `${id}.touchPrice`,
]);

registerConditions({
  isCrateExplained: () =>
    GameManager.currentView instanceof ViewCrateSelect && GameManager.currentView.activeTutorial !== null,
});

/** The player chooses the crate that he opens. */
export class ViewCrateSelect extends GUIGameView {
  constructor(id: number) {
    super(id, SCREEN, { initialFocusName: findFreeKey(id), excludedFocusNames: touched });
    const { hasOpenedCommonCrate, commonCrates } = PlayerProfile;
    if (id === ViewId.CRATES && !hasOpenedCommonCrate.value && commonCrates.value > 0)
      this.startTutorial(new GameTutorial(FIRST_CRATE, HIGHLIGHTED));
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    drawDebugCounts(batch);
  }
}
