/*
 * Shows the menu of crates, with a short tutorial for players who have never opened a common
 * crate. The base class builds the screen and handles it; this class only picks where the keys
 * begin, decides about the tutorial and adds the debug counts on top.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { ViewId } from "../ids/ViewId.ts";
import { GameTutorial } from "../menu/GameTutorial.ts";
import { GUIGameView } from "../menu/GUIGameView.ts";
import { drawDebugCounts } from "../profile/drawDebugCounts.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

const SCREEN = 2014;
const OPEN_COMMON = "chest_GUI_Button.001";
const FIRST_CRATE = [
  {
    target: "chest_GUI_Button.010",
    message: "This is your WAREHOUSE, you will receive a FREE COMMON CRATE every 2 hrs.",
  },
  {
    target: OPEN_COMMON,
    message: "Common crate contains COMMON and RARE items, click here to open it.",
  },
];
const HIGHLIGHTED = ["WAREHOUSE", "FREE", "CRATE", "COMMON", "COMMON CRATE", "COMMON and RARE"];

/** Where the keys begin: who comes back from a crate goes on with its kind. */
const openKeys = new Map<number, string>([
  [ViewId.CRATES_RARE, "rareCrate.open"],
  [ViewId.CRATES_LEGENDARY, "legendaryCrate.open"],
]);

/** The player chooses the crate that he opens. */
export class ViewCrateSelect extends GUIGameView {
  constructor(id: number) {
    // Ids that aren't in `openKeys` begin at the button of the common crate.
    super(id, SCREEN, { first: openKeys.get(id) ?? OPEN_COMMON });
    const { hasOpenedCommonCrate, commonCrates } = PlayerProfile;
    // The tutorial ends by asking for a click on the common crate, so it needs at least one to
    // open. It is left out for those who come back from a rare or legendary crate.
    if (id === ViewId.CRATES && !hasOpenedCommonCrate.value && commonCrates.value > 0)
      this.startTutorial(new GameTutorial(FIRST_CRATE, HIGHLIGHTED));
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    drawDebugCounts(batch);
  }
}
