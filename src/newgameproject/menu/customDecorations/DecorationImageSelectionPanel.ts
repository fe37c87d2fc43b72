import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";

/** Name and description take as much room as two lines. */
const HEADING = 2;
const MOST_LINES = 7;

/** The panel behind what can be said of the chosen item: as long as its list of attributes. */
export class DecorationImageSelectionPanel extends DecorationImage {
  override update(): void {
    super.update();
    const lines =
      HEADING + InformationUnit.getAttributeCount(InformationUnit.getSingleId(GUIDecoImages.selectedItem));
    this.setScaleXY(this.scaleX, lines / MOST_LINES);
  }

  /** It hangs from its upper edge. */
  protected override getPivotY(): number {
    return 0;
  }
}

specialImages.register(
  "DecorationImageSelectionPanel",
  (record) => new DecorationImageSelectionPanel(record),
);
