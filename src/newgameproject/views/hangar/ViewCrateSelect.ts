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
/** The common crate itself. A click on it costs nothing. */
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

/** The buttons that open a crate. Each is shown only while the player has such a crate. */
const openKeys = [
  { view: ViewId.CRATES_COMMON, name: OPEN_COMMON, count: PlayerProfile.commonCrates },
  { view: ViewId.CRATES_RARE, name: "rareCrate.open", count: PlayerProfile.rareCrates },
  { view: ViewId.CRATES_LEGENDARY, name: "legendaryCrate.open", count: PlayerProfile.legendaryCrates },
];

/**
 * Returns the button that gets the focus first: the one for the crate that the player has just opened, if he has more
 * of them. It is never a button that costs money or leads away, because he may press Enter once too often after the
 * last card.
 */
function findFreeKey(view: number): string {
  const free = openKeys.filter(({ count }) => count.value > 0);
  return (free.find((key) => key.view === view) ?? free[0])?.name ?? CRATE;
}

/** Fingers can press the crates themselves. The focus skips these, because it uses the button below each crate. */
const touched = ["commonCrate", "rareCrate", "legendaryCrate"].flatMap((id) => [
  `${id}.touch`,
  `${id}.touchEmpty`,
]);

registerConditions({
  isCrateExplained: () =>
    GameManager.currentView instanceof ViewCrateSelect && GameManager.currentView.activeTutorial !== null,
});

/** Here the player chooses the crate that he opens. */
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
