import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { NOWHERE } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";
import { describeOffer } from "../../shop/describeOffer.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { makeStoreItemFigure } from "../../shop/hangar/goodFigures.ts";
import { getPictureName, getPictureTurn, getStoreItemImage } from "../../shop/hangar/goodPictures.ts";
import type { Information } from "../../shop/Information.ts";
import type { ButtonAction } from "../actions/ButtonAction.ts";
import { GUIButtonAbstract } from "../buttons/GUIButtonAbstract.ts";
import { isOnScreen } from "../GUIEntity.ts";
import { getItemActions } from "./getItemActions.ts";
import type { ScrollingButtonParent } from "./ScrollingButtonParent.ts";

const TYPE = 1007;
const WIDTH = 148;
const HEIGHT = 150;
const PICTURE = { y: -17, size: 0.52 } as const;
const FLOOR = 12;
const NOTE = { y: 53, size: 0.38, width: 130 } as const;
/** Steps between two updates, because prices change and builds end while the player watches. */
const PERIOD = 30;
/** Opacity of an item that is still locked. */
const DIM = 0.45;
/** In the order of their pictures on the map. These follow the pictures that all cards share. */
const CLASSES = ["common", "rare", "epic", "legendary"];
/** Pixels from one card to the next. */
export const CARD_STEP = 160;

const place = new ImagePlace();

/** The card of one item, in a row that the player can push along. */
export class GUIButtonScrollable extends GUIButtonAbstract {
  private readonly pictures: Readonly<Record<"chosen" | "locked" | "padlock", Bitmap | null>>;
  private readonly faces: readonly (Bitmap | null)[];
  private item: Information | null = null;
  private picture: Bitmap | null = null;
  /** Shown in place of the picture if the item has a figure. */
  private figure: GameSkeleton | null = null;
  private note = "";
  private itemActions: readonly ButtonAction[] = [];

  constructor(
    record: EntityMapInfo,
    private readonly list: ScrollingButtonParent,
  ) {
    super(record, TYPE);
    const [chosen = null, locked = null, padlock = null, ...faces] = record.textures;
    this.pictures = { chosen, locked, padlock };
    this.faces = faces;
    this.delayedUpdatePeriod = PERIOD;
    this.hidden = true;
  }

  get id(): string | null {
    return this.item?.id ?? null;
  }

  override get isChosen(): boolean {
    return this.item !== null && this.item.id === GUIDecoImages.selectedItem;
  }

  /** Shows an item on the card. Null hides a card that isn't needed. */
  setItem(item: Information | null): void {
    this.item = item;
    this.hidden = item === null;
    this.releaseFigure();
    if (!item) return;
    this.figure = makeStoreItemFigure(item.id);
    this.picture = this.figure ? null : getStoreItemImage(getPictureName(item));
    this.note = describeOffer(item);
    this.itemActions = getItemActions(item, this);
  }

  releaseFigure(): void {
    this.figure?.dispose();
    this.figure = null;
  }

  override delayedUpdate(): void {
    if (this.item) this.note = describeOffer(this.item);
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH || event === GuiEvent.PLAYER_CHANGED) this.delayedUpdate();
  }

  protected override updateButtonState(): void {
    const { figure, position } = this;
    if (!figure) return;
    figure.skeleton.setPosition(position.x, position.y + FLOOR * this.scaleY);
    figure.skeleton.getRootBone()?.setUniformScale(PICTURE.size * this.scaleX);
    figure.update();
  }

  /** A finger stays on the card that it has pressed, however far it moves. */
  override isPointInside(x: number, y: number): boolean {
    const { position } = this;
    const { heldCard } = this.list;
    if (heldCard) return heldCard === this;
    // A finger between two cards also takes hold of the row.
    return (
      !this.isCovered() && Math.abs(x - position.x) <= CARD_STEP / 2 && Math.abs(y - position.y) < HEIGHT / 2
    );
  }

  override areObjectBoundsInsideRect(): boolean {
    return !this.hidden && isOnScreen(this.edges);
  }

  override updateObjectBounds(): void {
    const { edges, position } = this;
    edges.left = position.x - WIDTH / 2;
    edges.right = position.x + WIDTH / 2;
    edges.top = position.y - HEIGHT / 2;
    edges.bottom = position.y + HEIGHT / 2;
  }

  override getSelectableWidth(): number {
    return WIDTH;
  }

  override getSelectableHeight(): number {
    return HEIGHT;
  }

  override onPointerPressed(_pointer: number, x: number, y: number): void {
    // While a key is held on a card, a finger may still press another one.
    if (ButtonSelector.pointerMode) this.list.heldCard = this;
    this.list.row.hold(x, y);
  }

  override onPointerDragged(_pointer: number, x: number, y: number): void {
    this.list.row.drag(x, y);
  }

  override onPointerReleased(_pointer: number, x: number, y: number): void {
    this.list.heldCard = null;
    if (!this.list.row.letGo(x, y) || !this.item) return;
    // Keep the card under the finger, because the next tap may mean it, too. Move the row only if the card is cut off.
    this.list.selectItem(this.item, CARD_STEP / 2);
    this.runItemActions();
  }

  runItemActions(): void {
    this.applyButtonAction(this.itemActions);
  }

  /** Lets go of the row, unless a finger holds it by another card. */
  override onDeselect(): void {
    const { heldCard } = this.list;
    if (heldCard && heldCard !== this) return;
    this.list.heldCard = null;
    this.list.row.letGo(NOWHERE, NOWHERE);
  }

  protected override deallocateOwn(): void {
    super.deallocateOwn();
    this.releaseFigure();
  }

  override paintOverlayImage(batch: Batch, camera: Point): void {
    const { item, pictures, position } = this;
    if (!item) return;
    const face = item.unlocked ? this.faces[CLASSES.indexOf(item.weaponClass)] : pictures.locked;
    if (this.isChosen && pictures.chosen) this.paintImage(batch, camera, pictures.chosen);
    if (face) this.paintImage(batch, camera, face);
    const x = position.x - camera.x;
    const y = position.y - camera.y;
    if (this.picture) {
      place.x = x;
      place.y = y + PICTURE.y * this.scaleY;
      place.pivotX = this.picture.width / 2;
      place.pivotY = this.picture.height / 2;
      place.scaleX = place.scaleY = PICTURE.size * this.scaleX;
      place.rotation = getPictureTurn(item);
      place.alpha = item.unlocked ? 255 : 255 * DIM;
      Bitmap.drawBitmapAt(batch, this.picture, place);
    }
    if (this.figure) GameSkeleton.drawSkeleton(batch, this.figure.skeleton, camera);
    if (!item.unlocked && pictures.padlock) this.paintImage(batch, camera, pictures.padlock);
    const font = this.mapInfo?.font;
    const size = Math.min(NOTE.size, NOTE.width / (font?.getStringWidth(this.note) || 1));
    font?.drawStringCentered(batch, this.note, x, y + NOTE.y * this.scaleY, size * this.scaleX);
  }
}
