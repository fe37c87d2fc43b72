/*
 * Registers the map entity "GUI_MULTISTATEBUTTON" and picks the button class for each record by
 * its `subType`. Two of the classes work as a pair: one stores the index of the pressed attribute
 * in `GUIDecoImages` and broadcasts a refresh, and the other sells the upgrade on offer. The
 * registration runs when the module is imported, so maps with such buttons need that import first.
 */
import type { EntityMapInfo } from "../../../../gamemanager/entity/EntityMapInfo.ts";
import { MapEntityFactory } from "../../../../gamemanager/map/MapEntityFactory.ts";
import type { PolygonMap } from "../../../../gamemanager/map/PolygonMap.ts";
import { Settings } from "../../../../platform/files/Settings.ts";
import { optional, text } from "../../../../platform/files/shapes.ts";
import { broadcastGuiEvent, GuiEvent } from "../../../ids/GuiEvent.ts";
import { GUIDecoImages } from "../../../shop/GUIDecoImages.ts";
import { ItemBuilder } from "../../../shop/ItemBuilder.ts";
import { addButton } from "../addButton.ts";
import { buttonSettings } from "../buttonSettings.ts";
import { EquipButton } from "./EquipButton.ts";
import { GUIButtonMultiState } from "./GUIButtonMultiState.ts";
import { GUIButtonPurchaseAndUnlock } from "./GUIButtonPurchaseAndUnlock.ts";
import { MultiStateDuplicationManagerUpgrade } from "./MultiStateDuplicationManager.ts";

/** Lets the player choose which attribute of an item to upgrade. */
class GUIButtonUpgrades extends GUIButtonMultiState {
  protected override getStatesJsonPath(): string {
    return "jsonFiles/upgradeButton.json";
  }

  override onPointerPressed(): void {
    super.onPointerPressed();
    // A press on a hidden button must not change the selection.
    if (this.hidden) return;
    GUIDecoImages.selectedIndex = this.offer.index;
    broadcastGuiEvent(GuiEvent.REFRESH);
  }
}

/** Sells the upgrade of the chosen attribute, and speeds up its build. */
class UpgradeConfirmationButton extends GUIButtonMultiState {
  /**
   * Fields are set only after the base constructor has returned, so that constructor must not call
   * `refresh` or `split`, which both use this one.
   */
  private readonly duplicates = new MultiStateDuplicationManagerUpgrade(this);

  protected override getStatesJsonPath(): string {
    return "jsonFiles/confirmButton.json";
  }

  protected override chooseState(): string | null {
    const { item, index } = this.offer;
    const isBuilding = item !== null && ItemBuilder.isBuilding(item, index);
    // While the upgrade is being built, the twin has no state, which leaves the speed-up to the
    // original button. Without a chosen item nothing can be building, and the base class decides.
    const state = this.isTwin && isBuilding ? null : super.chooseState();
    return state === "upgradeFull" ? null : state;
  }

  override refresh(): void {
    super.refresh();
    // Only the original updates the duplicates. A twin is of this class too and would otherwise
    // manage twins of its own.
    if (!this.isTwin) this.duplicates.update();
  }

  override split(): void {
    this.duplicates.split();
  }
}

type Make = (map: PolygonMap, record: EntityMapInfo) => GUIButtonMultiState;

const kinds: Readonly<Record<string, Make>> = {
  upgrades: (map, record) => new GUIButtonUpgrades(map, record, 1003),
  confirmationButton: (map, record) => new UpgradeConfirmationButton(map, record, 1004),
  purchaseAndUnlock: (map, record) => new GUIButtonPurchaseAndUnlock(map, record, 1004),
  equip: (map, record) => new EquipButton(map, record, 1008),
};
/**
 * Used when a record has no `subType` or one that `kinds` doesn't list.
 */
const plain: Make = (map, record) => new GUIButtonMultiState(map, record, 1005);

const kindSettings = new Settings({
  subType: optional(text, null),
  /** The file with the button's actions, if it isn't the one of its kind. */
  jsonPath: optional(text, null),
});

MapEntityFactory.register({
  type: "GUI_MULTISTATEBUTTON",
  settings: [buttonSettings, kindSettings],
  create(map, record) {
    const { subType } = record.read(kindSettings);
    return addButton(map, (kinds[subType ?? ""] ?? plain)(map, record));
  },
});
