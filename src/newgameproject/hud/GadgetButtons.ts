import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { fadedWhite } from "../../platform/graphics/PackedColor.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { GADGETS, useGadget } from "../boosters/gadgets.ts";
import { flight, requestScreen } from "../flight/flight.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { signsOf } from "../tutorial/HintText.ts";
import { gadgetsHint } from "../tutorial/lessonHints.ts";
import { Glass } from "./Glass.ts";
import type { HudChoice } from "./HudChoice.ts";
import type { TaughtKey } from "./KeyLessons.ts";
import { makeWay } from "./makeWay.ts";
import { fromFreeHand, isUnderThumb, THUMB } from "./thumb.ts";

const FOLDER = "Images/GUI/GamePlayView/HUD/gadgets/";
const getX = () => fromFreeHand(48);
const FIRST_Y = 180;
const STEP = 2 * THUMB;
const COUNT = { x: 22, y: 25, size: 0.9 } as const;
/** The place of the key that uses the next gadget, relative to that gadget's button. */
const KEY = { x: -27, y: -27, size: 0.8 } as const;
/** The pad's button is written beside the chosen gadget. */
const PAD_KEY = { x: 130, size: 0.8 } as const;
const REACH = 54;
const FULL = 255;
/** How much a button's opacity changes in each step, after its last gadget is used or a new one is bought. */
const FADE = 8;

/** A button in the column of gadgets. `place` counts from the top. */
class ColumnKey implements HudChoice {
  readonly icon: GUIObject;
  private readonly padKeyPlace;

  constructor(
    name: string,
    place: number,
    readonly click: () => void,
  ) {
    const picture = SharedAssets.getImage(`${FOLDER}${name}.png`) ?? new Bitmap();
    const y = FIRST_Y + place * STEP;
    this.icon = GUIObject.createFromBitmap(0, getX(), y, picture);
    this.icon.setPosition(getX(), y);
    this.padKeyPlace = { worldX: fromFreeHand(PAD_KEY.x), worldY: y, scaleX: PAD_KEY.size };
  }

  get isEmpty(): boolean {
    return false;
  }

  protected getAlpha(glass: Glass, mostAlpha: number): number {
    const { centerX, centerY } = this.icon;
    return Math.trunc(Math.min(mostAlpha, glass.alpha, makeWay(centerX, centerY, THUMB, THUMB)));
  }

  paint(batch: Batch, glass: Glass, mostAlpha: number): void {
    this.icon.paint(batch, this.getAlpha(glass, mostAlpha));
  }

  paintFrame(batch: Batch): void {
    const { centerX, centerY } = this.icon;
    GuiLook.focusFrame?.draw(batch, centerX - REACH, centerY - REACH, 2 * REACH, 2 * REACH);
  }

  paintPadKey(batch: Batch, sign: string): void {
    GameGlobals.defaultFont?.drawStringOn(batch, sign, this.padKeyPlace);
  }
}

/** The button of one gadget, with the number that the player has. It disappears when he has none left. */
class GadgetButton extends ColumnKey {
  private readonly textPlace;
  private count = -1;
  private caption = "";
  private solidity = 0;

  constructor(
    private readonly gadget: Gadget,
    place: number,
  ) {
    super(gadget, place, () => useGadget(gadget));
    this.textPlace = {
      worldX: getX() + COUNT.x,
      worldY: FIRST_Y + place * STEP + COUNT.y,
      scaleX: COUNT.size,
    };
    this.update();
  }

  override get isEmpty(): boolean {
    return this.count === 0;
  }

  update(): void {
    this.solidity = Utility.clamp(this.solidity + (this.isEmpty ? -FADE : FADE), 0, FULL);
    const count = PlayerInventory.getGadgetCount(this.gadget);
    if (count === this.count) return;
    this.count = count;
    this.caption = `X${count}`;
  }

  override paint(batch: Batch, glass: Glass, mostAlpha: number): void {
    const alpha = Math.min(this.solidity, this.getAlpha(glass, mostAlpha));
    if (alpha === 0) return;
    this.icon.paint(batch, alpha);
    this.paintCount(batch, alpha);
  }

  /** Draws the number. It is drawn again over the frame of the chosen button. */
  private paintCount(batch: Batch, alpha: number): void {
    SharedAssets.getBoosterFont()?.drawStringOn(batch, this.caption, this.textPlace, fadedWhite(alpha));
  }

  override paintFrame(batch: Batch): void {
    super.paintFrame(batch);
    this.paintCount(batch, FULL);
  }
}

/**
 * A column of gadgets at the edge of the screen, with a button for the shop below. Each gadget keeps its place even if
 * there is none left, so that no other one ever slips under the player's finger.
 */
export class GadgetButtons implements TaughtKey {
  readonly lesson = "gadgets";
  readonly words = gadgetsHint;
  readonly wordsX = getX();
  private readonly usedBefore = PlayerProfile.gadgetsUsed.value;
  private readonly buttons = GADGETS.map((gadget, place) => new GadgetButton(gadget, place));
  private readonly shop = new ColumnKey("shop", GADGETS.length, openShop);
  /** The buttons from top to bottom. */
  readonly keys: readonly ColumnKey[] = [...this.buttons, this.shop];
  private readonly glass = new Glass(getX() - THUMB, FIRST_Y - THUMB, STEP, STEP * (GADGETS.length + 1));
  private readonly signs = signsOf(TX4Action.USE_GADGET);
  /** The picture of the gadget that the key uses next. */
  private next = this.shop.icon;
  private readonly keyPlace = { worldX: getX() + KEY.x, worldY: 0, scaleX: KEY.size };
  private pressed: ColumnKey | null = null;

  constructor() {
    this.update();
  }

  update(): void {
    this.glass.update();
    this.next = this.shop.icon;
    for (let index = this.buttons.length - 1; index >= 0; index--) {
      const button = this.buttons[index]!;
      button.update();
      if (!button.isEmpty) this.next = button.icon;
    }
    this.keyPlace.worldY = this.next.centerY + KEY.y;
  }

  get wordsY(): number {
    return this.next.centerY;
  }

  get isHandy(): boolean {
    return this.usedBefore === 0 && this.buttons.some(({ isEmpty }) => !isEmpty);
  }

  get wasUsed(): boolean {
    return PlayerProfile.gadgetsUsed.value > this.usedBefore;
  }

  press(x: number, y: number): boolean {
    this.pressed = this.findKey(x, y);
    return this.pressed !== null;
  }

  onRelease(x: number, y: number): void {
    const { pressed } = this;
    this.pressed = null;
    if (this.findKey(x, y) === pressed) pressed?.click();
  }

  private findKey(x: number, y: number): ColumnKey | null {
    return this.keys.find(({ icon, isEmpty }) => !isEmpty && isUnderThumb(icon, x, y)) ?? null;
  }

  /** Uses the first gadget that can start, for keys and pads. If the player has none left, the shop opens. */
  useNext(): void {
    if (GADGETS.every((gadget) => PlayerInventory.getGadgetCount(gadget) === 0)) openShop();
    else GADGETS.some(useGadget);
  }

  paint(batch: Batch, mostAlpha: number): void {
    const { buttons, glass } = this;
    for (let index = 0; index < buttons.length; index++) buttons[index]!.paint(batch, glass, mostAlpha);
    this.shop.paint(batch, glass, mostAlpha);
  }

  /** Draws the key of the next gadget. Call it after the frame is drawn. */
  paintSign(batch: Batch, alpha: number): void {
    const sign = this.signs[GameApp.device];
    GameGlobals.defaultFont?.drawStringOn(batch, sign, this.keyPlace, fadedWhite(alpha));
  }
}

function openShop(): void {
  const { screens, levelExitStarted, levelEndTimer } = flight;
  if (!screens.screenChangePending && !levelExitStarted && !levelEndTimer.active) requestScreen("quickShop");
}
