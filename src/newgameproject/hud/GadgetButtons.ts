import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { GADGETS, useGadget } from "../boosters/gadgets.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

const FOLDER = "Images/GUI/GamePlayView/HUD/gadgets/";
/** From the left edge, or from the right one for those who steer with the left hand. */
const X = 46;
const getX = () => (PlayerProfile.controllerPreference.value === 2 ? SCREEN_WIDTH - X : X);
const FIRST_Y = 210;
const STEP = 82;
const COUNT = { x: 24, y: 22, size: 0.5 } as const;

/** One of the gadgets that the player has brought along, with their number. */
class GadgetButton {
  private readonly icon: GUIObject;
  private readonly textPlace;
  private caption = "";

  constructor(
    readonly gadget: Gadget,
    y: number,
  ) {
    const picture = SharedAssets.getImage(`${FOLDER}${gadget}.png`) ?? new Bitmap();
    const x = getX();
    this.icon = GUIObject.createFromBitmap(0, x, y, picture);
    this.icon.setPosition(x, y);
    this.textPlace = { worldX: x + COUNT.x, worldY: y + COUNT.y, scaleX: COUNT.size };
    this.writeCaption();
  }

  private writeCaption(): void {
    const count = PlayerInventory.getGadgetCount(this.gadget);
    this.icon.enabled = count > 0;
    this.caption = `X${count}`;
  }

  contains(x: number, y: number): boolean {
    return this.icon.enabled && this.icon.contains(x, y);
  }

  use(): boolean {
    const isUsed = useGadget(this.gadget);
    if (isUsed) this.writeCaption();
    return isUsed;
  }

  paint(batch: Batch): void {
    if (!this.icon.enabled) return;
    this.icon.paint(batch);
    SharedAssets.getBoosterFont()?.drawStringOn(batch, this.caption, this.textPlace);
  }
}

/** A column at the edge. What has run out leaves its place empty, so that no other comes under the finger. */
export class GadgetButtons {
  private readonly buttons = GADGETS.filter((gadget) => PlayerInventory.getGadgetCount(gadget) > 0).map(
    (gadget, index) => new GadgetButton(gadget, FIRST_Y + index * STEP),
  );
  private pressed: GadgetButton | null = null;

  pointerPressed(x: number, y: number): void {
    this.pressed = this.buttons.find((button) => button.contains(x, y)) ?? null;
  }

  pointerReleased(x: number, y: number): void {
    if (this.pressed?.contains(x, y)) this.pressed.use();
    this.pressed = null;
  }

  /** For keys and pads: the first that can start. */
  useNext(): void {
    for (const button of this.buttons) if (button.use()) return;
  }

  paint(batch: Batch): void {
    for (let index = 0; index < this.buttons.length; index++) this.buttons[index]!.paint(batch);
  }
}
