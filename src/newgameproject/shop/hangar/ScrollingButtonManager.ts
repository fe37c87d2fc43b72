/*
 * Shows one card for each item in a horizontal row that moves by drag or by keyboard focus. A card
 * has no place of its own: its x is worked out from its index and the row's offset, so a change of
 * offset shows once layoutItems has run. An update therefore scrolls to the focused card, steps
 * the row, lays out the cards and then updates them. Presses and releases go to GuiScreens first,
 * and the row gets what that leaves over.
 */
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadFont } from "../../assets/looseLoading.ts";
import type { GUIGameView } from "../../menu/GUIGameView.ts";
import { GuiScreens } from "../../menu/GuiScreens.ts";
import { layers } from "../../menu/layers.ts";
import { ScrolledRow } from "../../menu/lists/ScrolledRow.ts";
import type { Information } from "../Information.ts";
import { IAPGUIButtonScrollable } from "./IAPGUIButtonScrollable.ts";
import { loadStars } from "./twinklingStars.ts";

const SCREEN = 2008;
const STEP = 300;
const EDGE = 200;
const CARD_Y = 352;

/** A row of cards, scrolled by finger or arrow keys. The map's own buttons still work. */
export class ScrollingButtonManager extends GuiScreens {
  private readonly cards: readonly IAPGUIButtonScrollable[];
  private readonly font = loadFont("maps/GUI/TopPanel/gameData/letters");
  private readonly widest: number;
  private readonly row = new ScrolledRow();
  private pressedCard: IAPGUIButtonScrollable | undefined;
  private isEmptied = false;

  constructor(view: GUIGameView, items: readonly Information[], choose: (item: Information) => void) {
    super(SCREEN, view);
    const resources = new SkeletonResources("Images/GUI/Menu/GUIPallate", 0.972);
    const stars = loadStars();
    this.cards = items.map((item) => new IAPGUIButtonScrollable(item, resources, stars, CARD_Y, choose));
    // The distance from the first card's x to the last one's: five items give 4 * 300 = 1200.
    this.widest = (items.length - 1) * STEP;
    for (const card of this.cards) ButtonSelector.addSelectable(card);
    ButtonSelector.reachesOffScreen = true;
    ButtonSelector.setFocus(this.cards[0] ?? null);
    // Gives the cards their places before the first update, since painting and hit tests use them
    // too.
    this.layoutItems();
  }

  refresh(): void {
    for (const card of this.cards) card.refresh();
  }

  /** Makes all cards vanish, then runs `go`. */
  playExitAnimations(go: () => void): void {
    if (this.isEmptied) return;
    this.isEmptied = true;
    // The first card alone carries `go`, so that it runs once and not once for each card. Without
    // cards nobody would call it, hence the line below.
    for (const [index, card] of this.cards.entries()) card.putAway(index === 0 ? go : null);
    if (this.cards.length === 0) go();
  }

  override update(): void {
    super.update();
    this.follow();
    // The length of the row that doesn't fit, with a margin at both ends. Scrolled left by that
    // much, the last card stands at SCREEN_WIDTH - EDGE. The value is negative if the whole row
    // fits.
    this.row.update(this.widest - SCREEN_WIDTH + 2 * EDGE);
    this.layoutItems();
    for (const card of this.cards) card.update();
  }

  /** Scrolls the card in focus into sight. */
  private follow(): void {
    const focused = ButtonSelector.pointerMode ? null : ButtonSelector.getFocused();
    if (!(focused instanceof IAPGUIButtonScrollable)) return;
    // Zero while the card lies between the margins. A card at x = 50 gives 200 - 50 = 150, which
    // moves the row to the right.
    const way = Math.min(Math.max(focused.x, EDGE), SCREEN_WIDTH - EDGE) - focused.x;
    if (way !== 0) this.row.scrollBy(way);
  }

  private layoutItems(): void {
    // A short row lies in the middle.
    const first = Math.max(EDGE, SCREEN_CENTER_X - this.widest / 2);
    this.cards.forEach((card, index) => {
      card.x = first + index * STEP + this.row.offset;
    });
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    // An open layer covers the cards.
    if (!layers.isOpen) for (const card of this.cards) card.paintCard(batch, this.font);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    super.pointerPressed(pointer, x, y);
    if (this.pressedGUIEntity || layers.isOpen) return;
    this.row.hold(x, y);
    this.pressedCard = this.cards.find((card) => card.contains(x, y));
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    super.pointerDragged(pointer, x, y);
    this.row.drag(x, y);
  }

  override handlePointerReleased(pointer: number, x: number, y: number): boolean {
    if (super.handlePointerReleased(pointer, x, y)) return true;
    // Comes before the check for layers, so that the row is let go even if a layer has opened
    // since the press.
    const isTap = this.row.letGo(x, y);
    if (layers.isOpen) return false;
    if (isTap) this.pressedCard?.click();
    return true;
  }
}
