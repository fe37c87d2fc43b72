import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import { isSwipe, Tap } from "../../../gamemanager/gui/Tap.ts";
import { TextBox } from "../../../gamemanager/text/TextBox.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { HTMLAssetsFilter } from "../../../platform/files/HTMLAssetsFilter.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../../platform/graphics/screen.ts";
import { GameKey } from "../../../platform/inputmapping/GameKey.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadImage } from "../../assets/looseLoading.ts";
import { FLIGHT, FLYING_PLANES, PARKED_PLANES } from "../../flightBundles.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { getFlight } from "../../levels/flights.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { PlayerProgress } from "../../profile/PlayerProgress.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { payFuel } from "../../screens/payFuel.ts";
import { boosterGoods, type Goods, planeGoods } from "../../shop/hangar/selectionGoods.ts";
import { sellGoods } from "../../shop/hangar/sellGoods.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { MenuView } from "../MenuView.ts";
import type { SelectTag } from "./SelectTag.ts";
import { TagRow } from "./TagRow.ts";

const FOLDER = "Images/GUI/SkinSelect/";
const IDLE = PlatformService.getAnimID("idle");
const PLAY = PlatformService.getAnimID("play");
const ENTER = PlatformService.getAnimID("skinSelectEnter");
const HOVER = PlatformService.getAnimID("skinSelectLoop");
const PLANE_SCALE = 0.6;
const NO_POINTER = -999;
/** The note is to the left of the plane. */
const NOTE = { x: 252, y: 250, width: 400, scale: 0.9 } as const;
const PUSH = 0.5;
/** The width of the gap between two tags, in pixels. A finger there takes hold of the row, too. */
const GAP = 18;

/** Here the player chooses and buys the plane and the booster for his next flight. */
export class ViewSkinSelect extends MenuView implements AnimationEventListener {
  private readonly background = loadImage("Images/GUI/LevelClearScreen/SCREEN.png");
  private readonly screen: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly planes: TagRow;
  private readonly boosters: TagRow;
  private readonly bones;
  /** The plane that is shown large: the player's own, or one that he could buy. */
  private selectedSkin = planeGoods.getEquipped();
  private plane: GameSkeleton;
  /** Describes the item that the player has chosen last. */
  private note: TextBox | null = null;
  private coins = "";

  private dragPointer = NO_POINTER;
  private draggedRow: TagRow | null = null;
  /** True if the finger has stopped a row. Then its tap chooses nothing. */
  private hasStoppedRow = false;
  private lastPressedBox = "";
  private pressedPrice: SelectTag | null = null;
  private readonly tap = new Tap();
  private lastX = 0;

  constructor() {
    super("ViewSkinSelect");
    this.id = ViewId.SKIN_SELECT;
    this.actsOnPress = true;
    const frame = new SkeletonResources(`${FOLDER}shipSelectScreen_skeleton`, 1);
    this.screen = makeFigure(this, frame, SCREEN_CENTER_X, SCREEN_CENTER_Y);
    this.screen.begin(IDLE, -1);
    this.boxes = new CollisionSkeleton(this.screen.skeleton);
    const bone = (name: string) => needBone(this.screen, name);
    this.bones = {
      plane: bone("playerPlane"),
      name: bone("playerPlaneName"),
      coins: bone("scoreBone"),
      booster: bone("boosterName"),
      count: bone("boosterCount"),
    };
    // The last flight may have failed to load and left its level behind. No level is chosen here yet, so boosters keep
    // their first prices.
    LevelInfo.currentLevel = null;
    PlayerProgress.loadBoosterPrices();
    const tags = new SkeletonResources(`${FOLDER}planeSelector_skeleton`, 1);
    this.planes = new TagRow(this.screen, "plane", planeGoods, tags);
    this.boosters = new TagRow(this.screen, "booster", boosterGoods, tags);
    // Saved data may have several items equipped. Keep one of each kind.
    for (const { goods } of [this.planes, this.boosters]) goods.equip(goods.getEquipped());
    this.plane = this.makePlane();
    this.refreshStates();
    ButtonSelector.clear();
    ButtonSelector.reachesOffScreen = true;
    ButtonSelector.addSelectables(this.screen.skeleton, false);
    ButtonSelector.setFocus(ButtonSelector.findByName("play_box"));
    this.startSound();
    HTMLAssetsFilter.prefetch(FLIGHT);
  }

  /** A price that has opened is like a panel: a player who taps on still means the tag. */
  override get inputOwner(): object {
    return this.openTag?.offer ?? this;
  }

  private get openTag(): SelectTag | undefined {
    return this.planes.openTag ?? this.boosters.openTag;
  }

  /**
   * Creates the large plane, which flies in. If the player owns it, its files for the flight and the hangar load
   * already.
   */
  private makePlane(): GameSkeleton {
    const name = `P${this.selectedSkin + 1}`;
    if (planeGoods.isOwned(this.selectedSkin))
      for (const folder of [FLYING_PLANES, PARKED_PLANES]) HTMLAssetsFilter.prefetch(`${folder}/${name}`);
    const resources = new SkeletonResources(`Images/GUI/Player/Skin/${name}`, PLANE_SCALE);
    const { worldX, worldY } = this.bones.plane;
    const plane = makeFigure(this, resources, worldX, worldY);
    plane.begin(ENTER, 1);
    return plane;
  }

  /** Shows the plane of the open tag, so that the player sees it before he buys it. */
  private showPlane(): void {
    const place = this.planes.openTag?.place ?? planeGoods.getEquipped();
    if (place === this.selectedSkin) return;
    this.selectedSkin = place;
    this.plane = this.makePlane();
  }

  private refreshStates(): void {
    this.planes.refresh();
    this.boosters.refresh();
    this.screen.showPart("booster", boosterGoods.getName(boosterGoods.getEquipped()).toLowerCase());
    this.coins = String(ScoreManager.coins);
  }

  override update(): void {
    this.planes.scroll();
    this.boosters.scroll();
    this.screen.update();
    this.boxes.update();
    this.plane.update();
    this.planes.update();
    this.boosters.update();
  }

  override paintGUI(batch: Batch): void {
    const font = GameGlobals.defaultFont;
    this.paintCentred(batch, this.background);
    paintFigure(batch, this.screen);
    this.boosters.paint(batch, font);
    this.planes.paint(batch, font);
    paintFigure(batch, this.plane);
    drawTextAtBone(batch, font, planeGoods.getName(this.selectedSkin), this.bones.name);
    drawTextAtBone(batch, font, this.coins, this.bones.coins);
    drawTextAtBone(batch, font, boosterGoods.getName(boosterGoods.getEquipped()), this.bones.booster);
    drawTextAtBone(batch, font, boosterGoods.getCount(boosterGoods.getEquipped()) ?? "", this.bones.count);
    this.note?.paint(batch, NOTE.x, NOTE.y, 1, 255, 255, 255);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    if (this.dragPointer !== NO_POINTER) return;
    this.dragPointer = pointer;
    this.tap.press(x, y);
    this.lastX = x;
    this.pressedPrice = this.findPriceAt(x, y);
    this.lastPressedBox = this.boxes.getBoundingBoxNameAt(x, y);
    this.draggedRow = this.findRow(x, y);
    this.hasStoppedRow = this.draggedRow?.hold() ?? false;
    if (this.lastPressedBox === "play_box" && this.screen.currentAnimation !== PLAY) {
      SoundRegistry.playSound(guiSound.click);
      this.screen.setAnimation(PLAY, 1);
    }
    if (this.lastPressedBox === "back_box") this.onBackKey();
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    if (pointer !== this.dragPointer) return;
    this.tap.drag(x, y);
    if (this.draggedRow)
      this.draggedRow.dragVelocity = Utility.lerp(this.draggedRow.dragVelocity, x - this.lastX, PUSH);
    this.lastX = x;
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    if (pointer !== this.dragPointer) return;
    this.dragPointer = NO_POINTER;
    // While Enter is held, the focus may move on.
    const hasLeft = isSwipe(this.tap, x, y);
    const isTap = this.tap.release(x, y) && !hasLeft;
    const row = this.draggedRow;
    if (!isTap || !row) return;
    row.dragVelocity = 0;
    if (this.hasStoppedRow) return;
    const tag = row.findTag(this.lastPressedBox);
    if (this.pressedPrice) this.buy(row, this.pressedPrice);
    else if (tag) this.choose(row, tag);
  }

  /**
   * Players who have taken hold of a row flick it fast. A double tap on a tag does no harm then, but one on a price
   * would.
   */
  override isHammeredAt(x: number, y: number): boolean {
    return this.draggedRow !== null && this.findRow(x, y) !== null && !this.findPriceAt(x, y);
  }

  private findRow(x: number, y: number): TagRow | null {
    const boxes = [x, x + GAP].map((place) => this.boxes.getBoundingBoxNameAt(place, y));
    return [this.planes, this.boosters].find((row) => boxes.some((box) => row.findTag(box))) ?? null;
  }

  private findPriceAt(x: number, y: number): SelectTag | null {
    return [this.planes.openTag, this.boosters.openTag].find((tag) => tag?.isPriceAt(x, y)) ?? null;
  }

  /** Equips an item that the player owns. For any other item, it shows the price and what the item does. */
  private choose(row: TagRow, tag: SelectTag): void {
    const { goods } = row;
    this.openTag?.close();
    if (goods.isOwned(tag.place)) this.equip(row, tag);
    else {
      SoundRegistry.playSound(guiSound.click);
      tag.open();
      ScoreManager.logStoreItemClick(goods.getCountedName(tag.place));
    }
    this.note = writeNote(goods, tag.place);
    this.showPlane();
  }

  private buy(row: TagRow, tag: SelectTag): void {
    if (!sellGoods(row.goods, tag.place)) return;
    tag.close();
    // The price had the focus, and is gone.
    ButtonSelector.setFocus(ButtonSelector.findByName(this.lastPressedBox));
    this.equip(row, tag);
  }

  private equip({ goods }: TagRow, { place }: SelectTag): void {
    goods.equip(place);
    SoundRegistry.playSound(guiSound.bought);
    this.showPlane();
    this.refreshStates();
  }

  /** Most tags have nothing above them, so lead the focus from there to the play button. */
  override keyReleased(key: number): void {
    if (key === GameKey.UP) ButtonSelector.leadOn(ButtonSelector.findByName("play_box"));
  }

  override onBackKey(): void {
    SoundRegistry.playSound(guiSound.back);
    GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
  }

  onAnimationComplete(animation: number): void {
    if (animation === PLAY) {
      this.screen.setAnimation(IDLE, -1);
      startFlight();
    } else if (animation === ENTER) this.plane.setAnimation(HOVER, -1);
  }
}

/** Says what an item does, and how many coins the player still needs for it. */
function writeNote(goods: Goods, place: number): TextBox | null {
  const missing = goods.isOwned(place) ? 0 : goods.getPrice(place) - ScoreManager.coins;
  const words = [goods.describe(place)];
  if (missing > 0) words.push(`¤${missing} coins to go!`, "Egg Rescue pays best.");
  if (goods === planeGoods && !goods.isOwned(place)) words.push("PLAY uses your plane.");
  const font = GameGlobals.defaultFont;
  return font && new TextBox(font, NOTE.width, words.join("\n"), NOTE.scale, 0);
}

/** Starts the flight of the current mode. Without one, that is the story. */
function startFlight() {
  LevelInfo.currentLevel = getFlight(GameMode.current);
  payFuel(LevelInfo.startCurrentLevel);
}
