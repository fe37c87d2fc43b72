import type { CollisionPoly } from "../../../gamemanager/collisions/CollisionPoly.ts";
import { colliderSettings } from "../../../gamemanager/collisions/colliderRoles.ts";
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Cinematic } from "../../../gamemanager/entity/EntityWorld.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import type { MapSelectable, Selectable } from "../../../gamemanager/gui/Selectable.ts";
import type { MapButton } from "../../../gamemanager/map/MapButton.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { toByte } from "../../../platform/graphics/PackedColor.ts";
import { GameKey } from "../../../platform/inputmapping/GameKey.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { notify } from "../../screens/dialogs.ts";
import type { Information } from "../../shop/Information.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { type ButtonAction, parseActions, runActions } from "../actions/ButtonAction.ts";
import { findAnyEntity, findEntity } from "../findEntity.ts";
import { GUIEntity, isOnScreen } from "../GUIEntity.ts";
import { checkGuiCondition } from "../guiConditions.ts";
import { layers } from "../layers.ts";
import { buttonSettings } from "./buttonSettings.ts";

const place = new ImagePlace();

/** What all buttons of the menus have in common: where they can be hit, when they hide, what locks them. */
export abstract class GUIButtonAbstract extends GUIEntity implements MapButton, MapSelectable {
  collider: CollisionPoly | null = null;
  /** True if a click only says why nothing happens. */
  isLocked = false;
  /** True if the button ignores presses. */
  isClickStopped = false;
  /** True while the finger that has pressed the button is on it. */
  isPressing = false;
  readonly blackLayer: boolean;
  cinematicEndActions: readonly ButtonAction[] = [];
  /** If the button starts several scenes, the name of the one whose end runs `cinematicEndActions`. */
  awaitedScene: string | null;

  protected clickSound: number;
  protected onText: DecorationText | null = null;
  protected offText: DecorationText | null = null;
  protected readonly settings: ReturnType<typeof buttonSettings.read>;
  private readonly pictureWidth: number;
  private lockImage: DecorationImage | null = null;
  private noClickLock: DecorationImage | null = null;
  private cinematicEventActions: readonly ButtonAction[] = [];
  private isKeyDown = false;
  private attachedEntity: Entity | null = null;
  private attachedScale = 1;
  private focusScale = 1;
  private colliderX = 0;
  private colliderY = 0;

  constructor(record: EntityMapInfo, typeId: number) {
    super(record);
    this.typeId = typeId;
    const settings = record.read(buttonSettings);
    this.settings = settings;
    this.awaitedScene = settings.priorityCinematicEnd;
    this.pictureWidth = record.textures[0]?.width ?? 0;
    this.dataText = settings.data;
    this.hideConditions = settings.hideCondition;
    this.blackLayer = settings.blackLayer;
    this.clickSound = settings.isBackKey ? guiSound.back : settings.soundToPlay;
  }

  // Links to other things on the map.

  override initializeEntity(): void {
    super.initializeEntity();
    const { settings } = this;
    this.onText = findEntity(settings.onText, DecorationText);
    this.offText = findEntity(settings.offText, DecorationText);
    this.lockImage = findEntity(settings.lockImage, DecorationImage);
    this.noClickLock = findEntity(settings.noClickLock, DecorationImage);
    this.noClickLock?.setVisible(false);
    this.attachedEntity = findAnyEntity(settings.attachedEntity);
    this.attachedScale = this.attachedEntity?.scaleX ?? 1;
    if (this.lockImage && !this.lockImage.hasParent()) this.addChild(this.lockImage);
    this.cinematicEventActions = parseActions(settings.cinematicEvent, this);
    this.cinematicEndActions = parseActions(settings.steamCinematicEnd ?? settings.cinematicEnd, this);
    this.checkConditions();
  }

  override setCollider(collider: CollisionPoly): void {
    this.collider = collider;
    this.colliderX = collider.position.x - this.position.x;
    this.colliderY = collider.position.y - this.position.y;
    const { parent, isBackKey } = colliderSettings.read(collider.name, collider.attributes);
    findAnyEntity(parent)?.addChild(this);
    if (isBackKey) this.clickSound = guiSound.back;
  }

  /** Moves the area that can be hit along with the button. */
  private updateCollider(): void {
    const { collider, position } = this;
    const x = position.x + this.colliderX;
    const y = position.y + this.colliderY;
    if (collider && (collider.position.x !== x || collider.position.y !== y)) collider.setPosition(x, y);
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.updateCollider();
  }

  override updateAfterCinematic(): void {
    this.updateFromState();
  }

  override updateObjectBounds(): void {
    if (!this.collider) return;
    const { left, right, top, bottom } = this.collider;
    const { edges } = this;
    edges.left = left;
    edges.right = right;
    edges.top = top;
    edges.bottom = bottom;
  }

  override shouldUpdateObject(): boolean {
    return !this.collider || this.underCinematic || isOnScreen(this.collider);
  }

  override areObjectBoundsInsideRect(): boolean {
    return this.collider !== null && isOnScreen(this.collider);
  }

  // The state of the button.

  /** What this kind of button does in every step. */
  protected abstract updateButtonState(): void;

  override updateFromState(): void {
    this.checkConditions();
    this.updateButtonState();
    this.updateCollider();
  }

  private checkConditions(): void {
    const { showLockCondition } = this.settings;
    if (this.hideConditions) this.hidden = isOneTrue(this, this.hideConditions);
    // If there are several conditions, the last one decides.
    const lockCondition = showLockCondition?.at(-1);
    if (lockCondition !== undefined) this.isLocked = checkGuiCondition(this, lockCondition);
    this.lockImage?.setVisible(this.isLocked || this.findMissing() !== null);
  }

  protected showStateTexts(isOn: boolean): void {
    this.onText?.setHidden(this.hidden || !isOn);
    this.offText?.setHidden(this.hidden || isOn);
  }

  protected playClick(): void {
    SoundRegistry.playSound(this.isLocked ? guiSound.insufficient : this.clickSound);
  }

  protected explainLock(): void {
    const { titleForLock, reasonForLock } = this.settings;
    if (reasonForLock) notify(titleForLock ?? "", reasonForLock);
  }

  /** Locks the button until `refreshLock`. A click then only says why nothing happens. */
  lock(): void {
    this.isLocked = true;
  }

  unlock(): void {
    this.isLocked = false;
  }

  /** Call this after another level or mode was chosen, because the lock may depend on it. */
  refreshLock(): void {
    this.unlock();
    this.noClickLock?.setVisible(false);
    // In other modes, the mode itself decides what the player carries.
    if (this.settings.checkCount !== null && GameMode.isStory) this.checkCarryLimit();
  }

  /** Locks the button while the player already carries as many of its item as he can. */
  protected checkCarryLimit(): void {
    this.isLocked = checkGuiCondition(this, `checkCount|${this.settings.checkCount}`);
    this.noClickLock?.setVisible(this.isLocked);
  }

  /** Returns the item that the player must own before the button works, or null if he has it. */
  private findMissing(): Information | null {
    const { checkLock } = this.settings;
    return checkLock === null || InformationUnit.isPurchased(checkLock)
      ? null
      : InformationUnit.getItem(checkLock);
  }

  /** If such an item is missing, offers it in place of the button's actions and returns true. */
  protected offerMissing(): boolean {
    const item = this.findMissing();
    if (item) PurchaseDialogs.confirm(item, this);
    return item !== null;
  }

  applyButtonAction(actions: readonly ButtonAction[]): void {
    if (!this.offerMissing()) runActions(actions, this);
  }

  // Scenes that the button has started.

  override onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    if (action.includes("triggerGUIEvent")) broadcastGuiEvent(GuiEvent.REFRESH);
    else if (cinematic?.target === this) this.applyButtonAction(this.cinematicEventActions);
    else super.onScriptAction(action, params, cinematic);
  }

  override onCinematicEnd(cinematic: Cinematic): void {
    // Actors of a scene also hear of its end. Ignore scenes in which this button only acts.
    const isActor = this.timelineManagers.containsKey(cinematic.uniqueId);
    if (isActor && cinematic.target !== this) return;
    const awaited = this.awaitedScene && PolygonMap.entityByName.get(this.awaitedScene);
    if (awaited && awaited.uniqueId !== cinematic.uniqueId) return;
    this.applyButtonAction(this.cinematicEndActions);
  }

  // Fingers and keys.

  abstract onPointerPressed(pointer: number, x: number, y: number): void;
  abstract onPointerReleased(pointer: number, x: number, y: number): void;
  onPointerDragged(_pointer: number, _x: number, _y: number): void {}
  /** Called when the finger has slid off the button. */
  onDeselect(): void {}
  /** Called when the player has answered a dialog that the click has opened. */
  resetButton(): void {}

  get isHammered(): boolean {
    return this.settings.isHammered;
  }

  get isWayBack(): boolean {
    return this.clickSound === guiSound.back;
  }

  isPointInside(x: number, y: number): boolean {
    return !this.isCovered() && (this.collider?.isPointInside(x, y) ?? false);
  }

  press(): void {
    this.isKeyDown = true;
    this.onPointerPressed(1, this.position.x, this.position.y);
  }

  /** Ignores the release of a key that was pressed in another view. */
  click(): void {
    if (!this.isKeyDown) return;
    this.isKeyDown = false;
    this.onPointerReleased(1, this.position.x, this.position.y);
    this.leadOn();
  }

  leadOn(): void {
    const next = this.isLocked ? null : findEntity(this.settings.leadsTo, GUIButtonAbstract);
    if (next) ButtonSelector.follow(next);
  }

  setSelected(isSelected: boolean): void {
    this.setScale(1);
    if (isSelected || !this.isKeyDown) return;
    this.isKeyDown = false;
    this.onDeselect();
  }

  /** Scales only the picture. The area that can be hit keeps its size. */
  override setScale(scale: number): void {
    this.focusScale = scale;
    this.attachedEntity?.setScale(scale * this.attachedScale);
  }

  /** True if the button is hidden or lies under an open layer. */
  protected isCovered(): boolean {
    return this.hidden || layers.cover(this);
  }

  isDisabled(): boolean {
    return this.isCovered();
  }

  get standIn(): Selectable | null {
    return findEntity(this.settings.standIn, GUIButtonAbstract);
  }

  isOpenTo(key: number, from: Selectable | null): boolean {
    const { row, column } = this.settings;
    const there = from instanceof GUIButtonAbstract ? from.settings : null;
    if (key === GameKey.UP || key === GameKey.DOWN)
      return column === null || (there?.column ?? column) === column;
    if (from && layers.isOnBoard(this) !== layers.isOnBoard(from)) return false;
    return row === null || there?.row === row;
  }

  get isChosen(): boolean {
    return false;
  }

  get isWon(): boolean | null {
    return null;
  }

  /**
   * False while a lock covers the whole button, because it would cover the frame, too. The frame is then drawn later.
   */
  get paintsFrame(): boolean {
    const { lockImage } = this;
    return !lockImage?.visible || lockImage.right - lockImage.left < this.pictureWidth;
  }

  getCenterX(): number {
    return this.position.x - PolygonMap.guiCameraPoint.x;
  }

  getCenterY(): number {
    return this.position.y - PolygonMap.guiCameraPoint.y;
  }

  getSelectableWidth(): number {
    return this.collider ? this.collider.right - this.collider.left : 0;
  }

  getSelectableHeight(): number {
    return this.collider ? this.collider.bottom - this.collider.top : 0;
  }

  override tutorialPointerPressed(pointer: number, x: number, y: number): void {
    this.onPointerPressed(pointer, x, y);
  }

  override tutorialPointerReleased(pointer: number, x: number, y: number): void {
    this.onPointerReleased(pointer, x, y);
  }

  override paint(batch: Batch, camera: Point): void {
    super.paint(batch, camera);
    if (this.paintsFrame) ButtonSelector.paintFrame(batch, this);
  }

  protected paintImage(batch: Batch, camera: Point, image: Bitmap, give = 1): void {
    const { position, tintColor, focusScale } = this;
    place.x = position.x - camera.x;
    place.y = position.y - camera.y;
    place.pivotX = image.width / 2;
    place.pivotY = image.height / 2;
    place.scaleX = this.scaleX * focusScale * give;
    place.scaleY = this.scaleY * focusScale * give;
    place.rotation = this.rotation;
    place.alpha = toByte(tintColor.a);
    Bitmap.drawBitmapAt(batch, image, place);
  }
}

function isOneTrue(button: GUIButtonAbstract, conditions: readonly string[]): boolean {
  for (const condition of conditions) if (checkGuiCondition(button, condition)) return true;
  return false;
}
