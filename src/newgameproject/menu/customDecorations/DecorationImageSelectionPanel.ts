import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";

/** The name and the description need as much room as two lines. */
const HEADING = 2;
const MOST_LINES = 7;

/** The panel behind the facts about the chosen item. It is as long as the item's list of attributes. */
export class DecorationImageSelectionPanel extends DecorationImage {
  override update(): void {
    super.update();
    const lines =
      HEADING + InformationUnit.getAttributeCount(InformationUnit.getSingleId(GUIDecoImages.selectedItem));
    this.setScaleXY(this.scaleX, lines / MOST_LINES);
  }

  /** Keeps the panel's upper edge in place when its length changes. */
  protected override getPivotY(): number {
    return 0;
  }
}

specialImages.register(
  "DecorationImageSelectionPanel",
  (record) => new DecorationImageSelectionPanel(record),
);
