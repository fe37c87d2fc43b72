import { BoxObject } from "../../../gamemanager/entity/BoxObject.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { bool } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { Switch_v2 } from "../../mapobjects/Switch_v2.ts";
import { GUIDecoImages, NO_OFFER } from "../../shop/GUIDecoImages.ts";
import type { Information } from "../../shop/Information.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { PURCHASE, UNLOCK } from "../../shop/PurchaseStatus.ts";
import { addButton } from "../buttons/addButton.ts";
import { findEntity } from "../findEntity.ts";
import { CARD_STEP, GUIButtonScrollable } from "./GUIButtonScrollable.ts";
import { findLongestCategory, getItemsOf } from "./itemCategories.ts";
import { ScrolledRow } from "./ScrolledRow.ts";

const TYPE = 1010;
const ALONE = 1.5;
const FIRST_GUN = "smg1";
/** How far the card in focus stays from the edges of the screen, so that the player always sees what comes next. */
const EDGE = 420;

const rowSettings = new Settings({
  blackLayer: optional(bool, false),
  /** The button to which the focus moves from the chosen card. */
  leadsTo: optional(text, ""),
});

/** A row of cards, one for each item of a category. A finger pushes it along, and arrow keys move the focus over it. */
export class ScrollingButtonParent extends BoxObject {
  readonly row = new ScrolledRow();
  /** The card that a finger holds. */
  heldCard: GUIButtonScrollable | null = null;
  category = "";
  /** True while one of its cards has the focus. */
  private isInFocus = false;
  private readonly cards: readonly GUIButtonScrollable[];
  private items: readonly Information[] = [];

  constructor(map: PolygonMap, record: EntityMapInfo) {
    super(TYPE, record);
    const { blackLayer, leadsTo } = record.read(rowSettings);
    this.cards = Array.from({ length: findLongestCategory() }, (_, index) => {
      const info = EntityMapInfo.copyOf(record);
      info.name = `scrollingButton__${index}`;
      info.isGUIEntity = true;
      info.attributes.clear();
      info.attributes.put("blackLayer", String(blackLayer));
      info.attributes.put("leadsTo", leadsTo);
      info.attributes.put("row", "cards");
      info.textures = record.textures;
      info.font = record.font;
      const card = addButton(map, new GUIButtonScrollable(info, this));
      MapEntityFactory.addEntityToMap(map, card, info.name);
      return card;
    });
  }

  /** Shows the items of a category, and chooses the named one, or else the first. */
  showList(category: string, chosen: string | null): void {
    this.showAllItems();
    this.category = category;
    this.items = getItemsOf(category);
    for (const [index, card] of this.cards.entries()) card.setItem(this.items[index] ?? null);
    this.row.offset = 0;
    const item = this.items.find(({ id }) => id === chosen) ?? this.items[0];
    if (item) this.selectItem(item);
    this.row.arrive();
  }

  /**
   * Chooses an item. The row moves only as far as needed to keep its card `edge` pixels away from the sides of the
   * screen.
   */
  selectItem(item: Information, edge = EDGE): void {
    if (this.row.isLocked) return;
    GUIDecoImages.selectedItem = item.id;
    if (!item.unlocked) GUIDecoImages.selectedIndex = UNLOCK;
    else GUIDecoImages.selectedIndex = item.purchased ? NO_OFFER : PURCHASE;
    ScrollingButtonParent.onGunItemSelected();
    this.bringIntoSight(this.items.indexOf(item), edge);
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  /**
   * Turns on the switch that is named after the chosen gun. A range for trying guns may have one for each gun, and
   * opens once the player owns the first of them.
   */
  static onGunItemSelected(): void {
    if (InformationUnit.isPurchased(FIRST_GUN)) findEntity(GUIDecoImages.selectedItem, Switch_v2)?.switchOn();
  }

  /**
   * Shows only the chosen card, and larger. Until all are shown again, the player can neither choose another one nor
   * move the row.
   */
  showSelectedOnly(): void {
    this.row.isLocked = true;
    for (const card of this.cards) {
      card.hidden = !card.isChosen;
      card.setScaleXY(ALONE, ALONE);
    }
  }

  showAllItems(): void {
    this.row.isLocked = false;
    for (const card of this.cards) {
      card.hidden = card.id === null;
      card.setScaleXY(1, 1);
    }
  }

  releaseItemAnimations(): void {
    for (const card of this.cards) card.releaseFigure();
  }

  get chosenCard(): GUIButtonScrollable | undefined {
    return this.cards.find(({ isChosen }) => isChosen);
  }

  focusNext(): void {
    this.selectNeighbour(1);
  }

  focusPrevious(): void {
    this.selectNeighbour(-1);
  }

  private selectNeighbour(places: number): void {
    const place = this.items.findIndex(({ id }) => id === GUIDecoImages.selectedItem) + places;
    const item = this.items[place];
    if (item) this.selectItem(item);
  }

  /** The x on the screen of the first card, before the row was pushed along. */
  private get firstX(): number {
    return this.position.x - PolygonMap.guiCameraPoint.x;
  }

  private bringIntoSight(place: number, edge: number): void {
    const x = this.firstX + this.row.offset + place * CARD_STEP;
    const wanted = Math.min(Math.max(x, edge), SCREEN_WIDTH - edge);
    if (wanted !== x) this.row.scrollBy(wanted - x);
  }

  override update(): void {
    if (!ButtonSelector.pointerMode) this.followFocus();
    this.row.update((this.items.length - 1) * CARD_STEP + 2 * this.firstX - SCREEN_WIDTH);
    const { x, y } = this.position;
    for (let index = 0; index < this.cards.length; index++)
      this.cards[index]?.position.setXY(x + this.row.offset + index * CARD_STEP, y);
  }

  /**
   * Chooses the card in focus, because everything below the row is about the chosen one. A focus that comes to the row
   * begins with the card that was chosen before.
   */
  private followFocus(): void {
    const focused = ButtonSelector.getFocused();
    const wasInRow = this.isInFocus;
    this.isInFocus = focused instanceof GUIButtonScrollable;
    if (!(focused instanceof GUIButtonScrollable) || focused.isChosen) return;
    const chosen = wasInRow ? null : this.chosenCard;
    const item = this.items[this.cards.indexOf(focused)];
    if (chosen) ButtonSelector.setFocus(chosen);
    else if (item) this.selectItem(item);
  }

  /** Updates the row even while it is off the screen, because its cards may already be on it. */
  override shouldUpdateObject(): boolean {
    return true;
  }
}

/** The menu's row of cards. A menu has one at most. */
export const findRow = () => findEntity("scrollObjectParent", ScrollingButtonParent);

MapEntityFactory.register({
  name: "SCROLLOBJECTPARENT",
  settings: [rowSettings],
  create: (map, record) => new ScrollingButtonParent(map, record),
});
