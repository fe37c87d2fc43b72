import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { HELD_SCALE } from "../../../gamemanager/gui/HeldKey.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { given } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { notify } from "../../screens/dialogs.ts";
import { actionsText, type ButtonAction, parseActions } from "../actions/ButtonAction.ts";
import { findEntity } from "../findEntity.ts";
import { checkGuiCondition } from "../guiConditions.ts";
import { layers } from "../layers.ts";
import { addButton } from "./addButton.ts";
import { buttonSettings } from "./buttonSettings.ts";
import { GUIButtonAbstract } from "./GUIButtonAbstract.ts";

const TOGGLE_TYPE = 1002;
/** Beside the name of what they do, there is so much room for the names of keys. */
const KEYS_WIDTH = 112;

/** The condition that says whether it is on, or what the player can do with the key that it shows. */
export const toggleData = optional(text, "");

const toggleSettings = new Settings({
  data: toggleData,
  actionsOn: actionsText,
  actionsOff: actionsText,
  /** Why it is locked. */
  noClickMsg: optional(text, null),
  cinematicEventOn: actionsText,
  cinematicEventOff: actionsText,
  /** A click can't switch it off. */
  restrictOff: given,
  /** While it is on, a layer lies over the menu: everything on the board of this name. */
  opensLayer: optional(text, null),
  /** Follows its condition all the time. */
  updateCheck: given,
});

/** What a mode is called where a toggle says for whom it isn't. */
const MODE_NAMES: Readonly<Record<number, string>> = {
  [GameMode.MERCENARY]: "mercenary",
  [GameMode.BOSS_RUSH]: "boss rush",
  [GameMode.TIME_TRIAL]: "time attack",
};

/** A switch of the menus. On the screen of the controls it stands for one thing that the player can do. */
export class GUIButtonToggle extends GUIButtonAbstract {
  isOn: boolean;
  /** On which the layer lies that it opens. */
  board: GUIButtonAbstract | null = null;
  private readonly onImage: Bitmap | null;
  private readonly offImage: Bitmap | null;
  private readonly toggleSettings: ReturnType<typeof toggleSettings.read>;
  private readonly mappedAction: TX4Action | null;
  /** Says whether it is on; null for one that only clicks change. */
  private readonly condition: string | null;
  private isPressed = false;
  private keysScale = 1;
  private actionsOn: readonly ButtonAction[] = [];
  private actionsOff: readonly ButtonAction[] = [];
  private eventActionsOn: readonly ButtonAction[] = [];
  private eventActionsOff: readonly ButtonAction[] = [];

  constructor(record: EntityMapInfo) {
    super(record, TOGGLE_TYPE);
    [this.onImage = null, this.offImage = null] = record.textures;
    this.toggleSettings = record.read(toggleSettings);
    this.mappedAction = TX4Action.fromString(this.dataText);
    this.condition = this.mappedAction || this.dataText === "" ? null : this.dataText;
    this.isOn = this.condition !== null && checkGuiCondition(this, this.condition);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const { actionsOn, actionsOff, cinematicEventOn, cinematicEventOff, opensLayer } = this.toggleSettings;
    this.board = findEntity(opensLayer, GUIButtonAbstract);
    this.keysScale = this.offText?.scaleX ?? 1;
    this.actionsOn = parseActions(actionsOn, this);
    this.actionsOff = parseActions(actionsOff, this);
    this.eventActionsOn = parseActions(cinematicEventOn, this);
    this.eventActionsOff = parseActions(cinematicEventOff, this);
    this.setOn(this.isOn);
  }

  private setOn(isOn: boolean): void {
    this.isOn = isOn;
    this.showStateTexts(isOn);
    if (this.board) layers.note(this, isOn);
  }

  /** Nothing but its look changes. */
  toggle(): void {
    this.setOn(!this.isOn);
  }

  override resetButton(): void {
    this.setOn(false);
  }

  /** What the player reads while it is on. */
  setOnText(text: string): void {
    this.onText?.setText(text);
  }

  private readCondition(): void {
    if (this.condition !== null) this.setOn(checkGuiCondition(this, this.condition));
  }

  override onPointerPressed(): void {
    this.isPressed = !this.isClickStopped;
  }

  override onDeselect(): void {
    this.isPressed = false;
  }

  override onPointerReleased(): void {
    this.isPressed = false;
    this.flip();
  }

  /** What a click does. */
  flip(): void {
    this.playClick();
    if (this.isClickStopped || (this.toggleSettings.restrictOff && this.isOn)) return;
    this.readCondition();
    if (this.isLocked) {
      this.refuse();
      return;
    }
    if (this.offerMissing()) return;
    this.toggle();
    this.runStateActions();
  }

  private runStateActions(): void {
    this.applyButtonAction(this.isOn ? this.actionsOn : this.actionsOff);
  }

  /** What the player carries can be put down, but no more can be taken. */
  private refuse(): void {
    const { checkCount } = this.settings;
    const { noClickMsg } = this.toggleSettings;
    if (checkCount !== null && GameMode.isStory) {
      if (!this.isOn) {
        notify("Sorry", "Max carry limit reached.");
        return;
      }
      this.resetButton();
      this.runStateActions();
      return;
    }
    const mode = MODE_NAMES[GameMode.current?.id ?? GameMode.STORY] ?? "saviour";
    if (noClickMsg) notify("Not Available", noClickMsg.replaceAll("saviour", mode));
  }

  protected override updateButtonState(): void {
    const { restrictOff, updateCheck } = this.toggleSettings;
    this.showStateTexts(this.isOn);
    if (restrictOff || updateCheck) this.readCondition();
    if (this.settings.checkCount !== null && GameMode.isStory) this.checkCarryLimit();
  }

  override onScriptAction(): void {
    this.applyButtonAction(this.isOn ? this.eventActionsOn : this.eventActionsOff);
  }

  override onMapEvent(event: number): void {
    const { mappedAction } = this;
    if (!mappedAction) return;
    const mapper = GameApp.inputMapper;
    if (event === GuiEvent.SHOW_PAD_MAPPING)
      this.writeKeys(mapper?.getGamepadButtonsText(mappedAction) ?? "");
    if (event === GuiEvent.SHOW_KEYBOARD_MAPPING)
      this.writeKeys(mapper?.getKeyboardKeysText(mappedAction) || "No key");
  }

  /** A long list is written smaller. */
  private writeKeys(names: string): void {
    const { offText, keysScale } = this;
    offText?.setText(names);
    offText?.setScale(Math.min(keysScale, KEYS_WIDTH / (offText.font.getStringWidth(names) || 1)));
  }

  override paintOverlayImage(batch: Batch, camera: Point): void {
    const image = this.isOn ? this.onImage : this.offImage;
    if (image) this.paintImage(batch, camera, image, this.isPressed ? HELD_SCALE : 1);
  }
}

MapEntityFactory.register({
  type: "GUI_TOGGLE_BUTTON",
  settings: [buttonSettings, toggleSettings],
  create: (map, record) => addButton(map, new GUIButtonToggle(record)),
});
