import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { BoundingBoxButton } from "../../gamemanager/gui/BoundingBoxButton.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Selectable } from "../../gamemanager/gui/Selectable.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Bike } from "./Bike.ts";
import { reportGarage } from "./reportGarage.ts";

const FOLDER = "Images/GUI/BikeSelect/";
const FIGURE_SCALE = 0.5;
const ACTIVE = PlatformService.getAnimID("active");
const IDLE = PlatformService.getAnimID("idle");

const SPACING = 450;
const EASE = 0.2;
/** The panel in the middle is larger than the others. */
const CHOSEN_SCALE = 1.2;
const OTHER_SCALE = 0.8;
/** A panel that is no further than this from its place shows its price clearly. */
const NEAR = 30;
/** The place to which the chosen panel moves to make room for the upgrades. */
const ASIDE = 0.2 * GameManager.screenWidth;

/** What a press on a panel does. */
export type PanelPress = "bringLeft" | "bringRight" | "take" | "buy";

/** The panel of one vehicle in the ring. */
export class BikeSelectPanel {
  /** The panel's place in the ring. 0 is the middle. */
  offset = 0;
  private x = 0;
  private scale = 1;
  private isReported = false;
  private readonly frame: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly vehicle: GameSkeleton;
  private readonly bones;
  private readonly price: string;

  constructor(
    readonly bike: Bike,
    frames: SkeletonResources,
  ) {
    const y = GameManager.screenHeight / 2;
    this.frame = makeFigure(null, frames, 0, y);
    this.boxes = new CollisionSkeleton(this.frame.skeleton);
    const vehicle = new SkeletonResources(`${FOLDER}bikes/${bike.assetFolder}`, FIGURE_SCALE);
    this.vehicle = makeFigure(null, vehicle, 0, y);
    const bone = (name: string) => needBone(this.frame, name);
    this.bones = { bike: bone("bike"), coin: bone("coin"), name: bone("name") };
    this.price = `\`${bike.coinPrice}`;
  }

  static loadFrames(): SkeletonResources {
    return new SkeletonResources(FOLDER, FIGURE_SCALE);
  }

  get isChosen(): boolean {
    return this.offset === 0;
  }

  private get place(): number {
    return GameManager.screenWidth / 2 + SPACING * this.offset;
  }

  /** Moves the panel to a place at once, without an animation. */
  snapToSlot(offset: number): void {
    this.offset = offset;
    this.x = this.place;
  }

  /** Updates the panel. While it is aside to make room for the upgrades, it has no buttons. */
  update(isAside: boolean): void {
    const { frame, vehicle, bones, isChosen } = this;
    this.x = Utility.lerp(this.x, isAside ? ASIDE : this.place, EASE);
    this.scale = Utility.lerp(this.scale, isChosen ? CHOSEN_SCALE : OTHER_SCALE, EASE);
    const animation = isChosen ? ACTIVE : IDLE;
    frame.setAnimationIfChanged(animation);
    vehicle.setAnimationIfChanged(animation);
    this.showKeys(isChosen && !isAside);
    frame.skeleton.setX(this.x);
    frame.skeleton.getRootBone()?.setUniformScale(this.scale);
    frame.update();
    this.boxes.update();
    vehicle.skeleton.setPosition(bones.bike.worldX, bones.bike.worldY);
    vehicle.skeleton.getRootBone()?.setUniformScale(bones.bike.getWorldScaleX());
    vehicle.update();
    this.reportImpression();
  }

  private showKeys(areShown: boolean): void {
    const { frame } = this;
    const { purchased, isEquipped, coinPrice } = this.bike;
    const isOwned = areShown && purchased;
    const isForSale = areShown && !purchased;
    frame.showPart("play", isOwned ? (isEquipped ? "play" : "equipped") : null);
    frame.showPart("play_box", isOwned ? "play_box" : null);
    const priceKey = CurrencyWallet.canAfford(coinPrice, CASH) ? "greenButton" : "tooDear";
    frame.showPart("greenButton", isForSale ? priceKey : null);
    frame.showPart("coin_box", isForSale ? "coin_box" : null);
  }

  private reportImpression(): void {
    const isSeen = Math.abs(this.offset) <= 1;
    if (isSeen && !this.isReported)
      reportGarage("skinImpression", { place: "bikeSelect", skin: this.bike.name });
    this.isReported = isSeen;
  }

  paint(batch: Batch, nameFont: GameFont | null): void {
    const { bike, bones } = this;
    paintFigure(batch, this.frame);
    paintFigure(batch, this.vehicle);
    if (this.isChosen && !bike.purchased) write(batch, GameGlobals.whiteFont, this.price, bones.coin);
    write(batch, nameFont, bike.name, bones.name);
  }

  /** Returns what a press does. Only the price itself buys a vehicle, so that no player pays by accident. */
  findPress(x: number, y: number): PanelPress | null {
    // Fingers and the mouse aim at the place of a panel, even if it is still on its way there.
    const wayLeft = ButtonSelector.pointerMode ? this.place - this.x : 0;
    const box = this.boxes.getBoundingBoxNameAt(x - wayLeft, y);
    if (!box) return null;
    if (!this.isChosen) return this.offset < 0 ? "bringLeft" : "bringRight";
    if (this.bike.purchased) return "take";
    return box === "coin_box" && Math.abs(wayLeft) < NEAR ? "buy" : null;
  }

  /** The area that keys and pads can reach: the button of the chosen panel, or a neighbouring panel as a whole. */
  get focusTarget(): Selectable | null {
    const key = this.bike.purchased ? "play_box" : "coin_box";
    return BoundingBoxButton.find(this.frame.skeleton, this.isChosen ? key : "boundingbox");
  }
}

/** Writes a text at the size of its panel. */
function write(batch: Batch, font: GameFont | null, text: string, bone: Bone): void {
  font?.drawStringCentered(batch, text, bone.worldX, bone.worldY, bone.getWorldScaleX());
}
