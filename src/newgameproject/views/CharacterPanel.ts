import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadSkeleton } from "../assets/looseLoading.ts";
import type { Character } from "../characters/Character.ts";
import { CharacterPriceTable } from "../characters/CharacterPriceTable.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { showFigure } from "../screens/screenParts.ts";

const CLICK = PlatformService.getAnimID("click");
const PRICE_BOX = "price_box";
const PRICE_SCALE = 0.8;
/** The price is smaller than the tip of a thumb, so a press up to this far above its middle buys, too. */
const PRICE_REACH = 45;
/** The fonts draw the double quote as a coin. */
const COIN = '"';

/**
 * One racer to choose: a figure on a stand. Below it is the price, or a sign that the player owns or has chosen him.
 */
export class CharacterPanel implements AnimationEventListener {
  private readonly stand: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly figure: GameSkeleton | null;
  private readonly figureBone: Bone;
  private readonly priceBone: Bone;
  private readonly price: string;
  private isPriceClicked = false;

  constructor(
    readonly racer: Character,
    private readonly anchor: Bone,
    stands: SkeletonResources,
    figureScale: number,
    /** Called when the click animation has ended. Only a click on the price may buy the racer. */
    private readonly choose: (racer: Character, isPriceClicked: boolean) => void,
  ) {
    this.stand = showFigure(stands, this, "idle", anchor.worldX, anchor.worldY);
    this.boxes = new CollisionSkeleton(this.stand.skeleton);
    this.figureBone = needBone(this.stand, "character");
    this.priceBone = needBone(this.stand, "price");
    const price = CharacterPriceTable.getPrice(racer.name);
    this.price = price === null ? "Buy" : COIN + price;
    const figure = loadSkeleton(racer.guiFolder, figureScale);
    this.figure = figure && showFigure(figure, null, "gui_idle", this.figureBone.worldX, 0);
    this.update();
  }

  get isSelected(): boolean {
    return this.racer.name === PlayerProfile.selectedCharacter?.name;
  }

  registerFocus(): void {
    ButtonSelector.addSelectables(this.stand.skeleton, this.isSelected);
  }

  update(): void {
    this.stand.skeleton.setPosition(this.anchor.worldX, this.anchor.worldY);
    this.stand.showPart("price", this.getSign());
    this.stand.update();
    this.boxes.update();
    const { figure, figureBone } = this;
    if (!figure) return;
    figure.skeleton.setPosition(figureBone.worldX, figureBone.worldY);
    figure.skeleton.getRootBone()?.setUniformScale(figureBone.getWorldScaleX());
    figure.update();
  }

  private getSign(): string {
    if (this.isSelected) return "select";
    return this.racer.unlocked ? "equip" : "price";
  }

  /** Draws the panel. The price is smaller than usual, and `measure` is a font of just that size. */
  paint(batch: Batch, font: GameFont | null, measure: GameFont | null): void {
    GameSkeleton.drawSkeleton(batch, this.stand.skeleton);
    if (this.figure) GameSkeleton.drawSkeleton(batch, this.figure.skeleton);
    if (this.racer.unlocked) return;
    const { worldX, worldY } = this.priceBone;
    const left = worldX - (measure?.getDrawnWidth(this.price) ?? 0) / 2;
    const top = worldY - (measure?.lineHeight ?? 0) / 2;
    font?.drawStringScaled(batch, this.price, left, top, PRICE_SCALE);
  }

  /** Returns true if the click starts the panel's animation. While that runs, a click on the price still counts. */
  click(x: number, y: number): boolean {
    if (this.boxes.getBoundingBoxNameAt(x, y) !== PRICE_BOX) return false;
    const isBusy = this.stand.currentAnimation === CLICK;
    this.isPriceClicked = this.isOnPrice(y) || (isBusy && this.isPriceClicked);
    if (!isBusy) this.stand.setAnimation(CLICK, 1);
    return !isBusy;
  }

  /** Fingers and the mouse must hit the price to buy a racer. Keys choose the whole panel. */
  private isOnPrice(y: number): boolean {
    return !ButtonSelector.pointerMode || y > this.priceBone.worldY - PRICE_REACH;
  }

  onAnimationComplete(id: number): void {
    if (id !== CLICK) return;
    this.choose(this.racer, this.isPriceClicked);
    this.stand.setAnimationLoopByName("idle", true);
  }
}
