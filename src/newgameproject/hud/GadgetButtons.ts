import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { GADGETS, useGadget } from "../boosters/gadgets.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { nameKey } from "../tutorial/TutorialMessage.ts";
import { flight, requestScreen } from "../views/flight.ts";
import { isUnderThumb } from "./thumb.ts";

const FOLDER = "Images/GUI/GamePlayView/HUD/gadgets/";
/** From the left edge, or from the right one for those who steer with the left hand. */
const X = 46;
const getX = () => (PlayerProfile.hasKeysAtRight ? SCREEN_WIDTH - X : X);
const FIRST_Y = 210;
const STEP = 82;
const COUNT = { x: 18, y: 22, size: 0.8 } as const;
/** The key that uses the gadgets from the top down is written above the one that is next. */
const KEY = { y: -50, size: 0.6 } as const;

/** The n-th key of the column. */
function makeIcon(name: string, place: number): GUIObject {
  const picture = SharedAssets.getImage(`${FOLDER}${name}.png`) ?? new Bitmap();
  const y = FIRST_Y + place * STEP;
  const icon = GUIObject.createFromBitmap(0, getX(), y, picture);
  icon.setPosition(getX(), y);
  return icon;
}

/** One of the gadgets that the player has brought along, with their number. */
class GadgetButton {
  readonly icon: GUIObject;
  private readonly textPlace;
  private count = -1;
  private caption = "";

  constructor(
    readonly gadget: Gadget,
    place: number,
  ) {
    this.icon = makeIcon(gadget, place);
    this.textPlace = {
      worldX: getX() + COUNT.x,
      worldY: FIRST_Y + place * STEP + COUNT.y,
      scaleX: COUNT.size,
    };
    this.update();
  }

  update(): void {
    const count = PlayerInventory.getGadgetCount(this.gadget);
    if (count === this.count) return;
    this.count = count;
    this.icon.enabled = count > 0;
    this.caption = `X${count}`;
  }

  paint(batch: Batch): void {
    if (!this.icon.enabled) return;
    this.icon.paint(batch);
    SharedAssets.getBoosterFont()?.drawStringOn(batch, this.caption, this.textPlace);
  }
}

/**
 * A column at the edge, and below it the way to more. What has run out leaves its place empty, so that no other comes
 * under the finger.
 */
export class GadgetButtons {
  private readonly buttons: GadgetButton[] = [];
  private readonly shown = new Set<Gadget>();
  private readonly shop = makeIcon("shop", GADGETS.length);
  private readonly key = nameKey(TX4Action.USE_GADGET, "keyboard");
  private readonly keyPlace = { worldX: getX(), worldY: FIRST_Y + KEY.y, scaleX: KEY.size };
  private pressed: Gadget | "shop" | null = null;

  constructor() {
    this.update();
  }

  /** The player may have bought some that he hadn't brought along. */
  update(): void {
    for (let index = 0; index < this.buttons.length; index++) this.buttons[index]!.update();
    for (let index = 0; index < GADGETS.length; index++) {
      const gadget = GADGETS[index]!;
      if (this.shown.has(gadget) || PlayerInventory.getGadgetCount(gadget) === 0) continue;
      this.shown.add(gadget);
      this.buttons.push(new GadgetButton(gadget, this.buttons.length));
    }
    let next = this.shop;
    for (let index = this.buttons.length - 1; index >= 0; index--)
      if (this.buttons[index]!.icon.enabled) next = this.buttons[index]!.icon;
    this.keyPlace.worldY = next.centerY + KEY.y;
  }

  pointerPressed(x: number, y: number): void {
    this.pressed = this.findKey(x, y);
  }

  pointerReleased(x: number, y: number): void {
    const { pressed } = this;
    this.pressed = null;
    if (!pressed || this.findKey(x, y) !== pressed) return;
    if (pressed === "shop") openShop();
    else useGadget(pressed);
  }

  private findKey(x: number, y: number): Gadget | "shop" | null {
    const button = this.buttons.find(({ icon }) => isUnderThumb(icon, x, y));
    return button?.gadget ?? (isUnderThumb(this.shop, x, y) ? "shop" : null);
  }

  /** For keys and pads: the first that can start. Who has none left can buy some. */
  useNext(): void {
    if (GADGETS.every((gadget) => PlayerInventory.getGadgetCount(gadget) === 0)) openShop();
    else GADGETS.some(useGadget);
  }

  paint(batch: Batch): void {
    for (let index = 0; index < this.buttons.length; index++) this.buttons[index]!.paint(batch);
    this.shop.paint(batch);
    if (GameApp.device === "keyboard") GameGlobals.defaultFont?.drawStringOn(batch, this.key, this.keyPlace);
  }
}

function openShop(): void {
  if (!flight.levelExitStarted && !flight.levelEndTimer.active) requestScreen("quickShop");
}
