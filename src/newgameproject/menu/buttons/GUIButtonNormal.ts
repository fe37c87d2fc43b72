import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { actionsText, type ButtonAction, parseActions } from "../actions/ButtonAction.ts";
import { findEntity } from "../findEntity.ts";
import { hangarHome } from "../hangarHome.ts";
import { addButton } from "./addButton.ts";
import { buttonSettings } from "./buttonSettings.ts";
import { GUIButtonAbstract } from "./GUIButtonAbstract.ts";
import { warnOfWeakWeapons } from "./weaponWarning.ts";

const NORMAL_BUTTON_TYPE = 1001;
/** Seconds during which a second click is ignored, because a finger may tremble. */
const CLICK_DELAY = 0.05;

const normalButtonSettings = new Settings({
  actions: actionsText,
  steamActions: actionsText,
  /** "title|message": a warning that the player may see first. */
  askUser: optional(text, null),
  /** Names of pictures on the map that show while the button is pressed, and while it isn't. */
  forceOnImage: optional(text, null),
  forceOffImage: optional(text, null),
});

/** A button with a picture. It looks pressed under a finger, and acts when the finger is lifted. */
export class GUIButtonNormal extends GUIButtonAbstract {
  private readonly pressedImage: Bitmap | null;
  private readonly releasedImage: Bitmap | null;
  private readonly normalSettings: ReturnType<typeof normalButtonSettings.read>;
  private actions: readonly ButtonAction[] = [];
  private forceOnImage: DecorationImage | null = null;
  private forceOffImage: DecorationImage | null = null;
  private isPressed = false;
  private isClickDue = false;
  private readonly clickDelay = new Timer(CLICK_DELAY);

  constructor(record: EntityMapInfo) {
    super(record, NORMAL_BUTTON_TYPE);
    [this.pressedImage = null, this.releasedImage = null] = record.textures;
    this.normalSettings = record.read(normalButtonSettings);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const { actions, steamActions, forceOnImage, forceOffImage } = this.normalSettings;
    this.setActions(steamActions ?? actions);
    // In the hangar, the player buys these things elsewhere.
    if (hangarHome.isOpen && actions?.includes("purchaseButtonClick")) this.hidden = true;
    this.forceOnImage = findEntity(forceOnImage, DecorationImage);
    this.forceOffImage = findEntity(forceOffImage, DecorationImage);
    this.showLook();
  }

  private showLook(): void {
    this.showStateTexts(this.isPressed);
    this.forceOnImage?.setVisible(this.isPressed);
    this.forceOffImage?.setVisible(!this.isPressed);
  }

  /** Replaces the actions of all further clicks. */
  setActions(actions: string | null): void {
    this.actions = parseActions(actions, this);
  }

  /** True for a board: a button without actions, which only keeps fingers from what lies below it. */
  private get isBoard(): boolean {
    return this.actions.length === 0 && !this.isLocked;
  }

  private get isDeaf(): boolean {
    return this.hidden || this.isBoard || this.isClickStopped || this.clickDelay.active;
  }

  override isDisabled(): boolean {
    return this.isBoard || super.isDisabled();
  }

  override onPointerPressed(): void {
    if (!this.isDeaf) this.isPressed = true;
  }

  override onPointerReleased(): void {
    if (this.isDeaf) return;
    this.isPressed = false;
    this.playClick();
    if (this.isLocked) this.explainLock();
    else this.isClickDue = true;
  }

  override onDeselect(): void {
    this.isPressed = false;
  }

  protected override updateButtonState(): void {
    this.showLook();
    if (this.clickDelay.update(1)) this.clickDelay.deactivate();
    if (this.isClickDue) this.processClick();
  }

  /** Acts in the step after the release, so that the release can't also answer a dialog that the click opens. */
  private processClick(): void {
    this.isClickDue = false;
    this.clickDelay.activate();
    if (!warnOfWeakWeapons(this.normalSettings.askUser, this.act)) this.act();
  }

  private readonly act = (): void => this.applyButtonAction(this.actions);

  override paintOverlayImage(batch: Batch, camera: Point): void {
    const image = this.isPressed ? this.pressedImage : this.releasedImage;
    if (image) this.paintImage(batch, camera, image);
  }
}

MapEntityFactory.register({
  type: "GUI_BUTTON",
  settings: [buttonSettings, normalButtonSettings],
  create: (map, record) => addButton(map, new GUIButtonNormal(record)),
});
