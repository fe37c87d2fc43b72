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
/** Width for the names of keys, beside the name of the action. */
const KEYS_WIDTH = 112;

/** The condition that says whether the switch is on, or the player's action whose keys it shows. */
export const toggleData = optional(text, "");

const toggleSettings = new Settings({
  data: toggleData,
  actionsOn: actionsText,
  actionsOff: actionsText,
  /** Tells the player why the switch is locked. */
  noClickMsg: optional(text, null),
  cinematicEventOn: actionsText,
  cinematicEventOff: actionsText,
  /** If set, a click can't switch it off. */
  restrictOff: given,
  /** The name of a board. While the switch is on, everything on this board lies over the menu as a layer. */
  opensLayer: optional(text, null),
  /** If set, the switch follows its condition in every step. */
  updateCheck: given,
});

/** The names that replace "saviour" in the message of a locked switch, by mode. */
const MODE_NAMES: Readonly<Record<number, string>> = {
  [GameMode.MERCENARY]: "mercenary",
  [GameMode.BOSS_RUSH]: "boss rush",
  [GameMode.TIME_TRIAL]: "time attack",
};

/** A switch of the menus. On the page for the controls, it stands for one action of the player. */
export class GUIButtonToggle extends GUIButtonAbstract {
  isOn: boolean;
  /** The board of the layer that the switch opens. */
  board: GUIButtonAbstract | null = null;
  private readonly onImage: Bitmap | null;
  private readonly offImage: Bitmap | null;
  private readonly toggleSettings: ReturnType<typeof toggleSettings.read>;
  private readonly mappedAction: TX4Action | null;
  /** The condition that says whether the switch is on, or null if only clicks change it. */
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

  /** A second click on the switch closes the layer that the first one has opened. */
  override get isWayBack(): boolean {
    return super.isWayBack || (this.isOn && this.board !== null);
  }

  /** Flips the switch without running its actions. */
  toggle(): void {
    this.setOn(!this.isOn);
  }

  override resetButton(): void {
    this.setOn(false);
  }

  /** Sets the text that shows while the switch is on. */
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

  /** Does what a click does. */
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

  /** Answers a click on a locked switch. The player may still put down what he carries, but not take more. */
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

  /** Writes the names of the keys smaller if they need more room. */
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
