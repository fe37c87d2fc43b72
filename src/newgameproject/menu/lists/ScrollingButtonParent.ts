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
/** So far from the edge of the screen the card in focus stays: one sees what comes next, however fast one walks. */
const EDGE = 420;

const rowSettings = new Settings({
  blackLayer: optional(bool, false),
  /** Where the keys go on to from the chosen card. */
  leadsTo: optional(text, ""),
});

/** A row of cards, one for each item of a category. A finger pushes it along, and the keys walk over it. */
export class ScrollingButtonParent extends BoxObject {
  readonly row = new ScrolledRow();
  category = "";
  /** The keys are on one of its cards. */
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

  /** Chooses one of them as well: the named one, or the first. */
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

  /** The row moves as far as the card needs to stand `edge` away from the sides of the screen. */
  selectItem(item: Information, edge = EDGE): void {
    if (this.row.isLocked) return;
    GUIDecoImages.selectedItem = item.id;
    if (!item.unlocked) GUIDecoImages.selectedIndex = UNLOCK;
    else GUIDecoImages.selectedIndex = item.purchased ? NO_OFFER : PURCHASE;
    ScrollingButtonParent.onGunItemSelected();
    this.bringIntoSight(this.items.indexOf(item), edge);
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  /** A range for trying guns may have a switch for each of them, named after it. The first gun of all opens the range. */
  static onGunItemSelected(): void {
    if (InformationUnit.isPurchased(FIRST_GUN)) findEntity(GUIDecoImages.selectedItem, Switch_v2)?.switchOn();
  }

  /** The chosen card alone, and larger; until all are shown again, nobody chooses another one or moves this one. */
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

  /** Where the first card stands on the screen while the row is all the way to the right. */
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

  /** What is told and sold below is always about the card in focus. Keys that come to the row begin where it was left. */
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

  /** Its cards are at home on the screen even before it is. */
  override shouldUpdateObject(): boolean {
    return true;
  }
}

/** The one row that a menu may have. */
export const findRow = () => findEntity("scrollObjectParent", ScrollingButtonParent);

MapEntityFactory.register({
  name: "SCROLLOBJECTPARENT",
  settings: [rowSettings],
  create: (map, record) => new ScrollingButtonParent(map, record),
});
