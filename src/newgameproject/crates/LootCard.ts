/*
 * Draws a face-down card and turns it over to show one piece of loot. The owner updates and paints
 * it regularly and calls turn() once, which starts the turning animation, the stars and the light
 * together. An event within that animation marks the card as revealed, and from then on the
 * picture, texts and stars are painted at the positions of the card's bones. When the animation is
 * complete, the card goes back to idling with its content still visible.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { BoundingBoxButton } from "../../gamemanager/gui/BoundingBoxButton.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { MenuLight } from "../menu/MenuLight.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { updateStars } from "../shop/hangar/twinklingStars.ts";
import { describeLoot } from "./describeLoot.ts";
import type { Loot } from "./LootCrate.ts";
import type { ItemRarity } from "./lootTables.ts";

const IDLE = PlatformService.getAnimID("lootCardIdle");
const TURN = PlatformService.getAnimID("lootCardClick");
const WIDEST_TEXT = 205;
const MOST_SCALE = 1.1;
const SHINE_SCALE = 2;
/** The tallest pictures leave the top of the card free. */
const PICTURE_SCALE = 0.9;

const shines: Readonly<Record<ItemRarity, number>> = {
  common: PlatformService.getAnimID("_cardCom"),
  rare: PlatformService.getAnimID("_cardRare"),
  epic: PlatformService.getAnimID("_cardEpic"),
  legendary: PlatformService.getAnimID("_cardLegendary"),
};

const twinkles: Readonly<Record<ItemRarity, number>> = {
  common: PlatformService.getAnimID("common"),
  rare: PlatformService.getAnimID("rare"),
  epic: PlatformService.getAnimID("epic"),
  legendary: PlatformService.getAnimID("legendary"),
};

/** A card that hides one thing from a crate until the player taps it. */
export class LootCard implements AnimationEventListener {
  /**
   * Set in the middle of the turn, not when it starts. Nothing in this class sets it back, so a
   * card can't be hidden again.
   */
  isRevealed = false;
  readonly figure: GameSkeleton;
  /** Lets the focus find the card. */
  readonly button: BoundingBoxButton | null;
  private readonly boxes: CollisionSkeleton;
  private readonly stars: GameSkeleton;
  private readonly light = new MenuLight(SHINE_SCALE);
  private readonly texts;
  private readonly image: Bitmap;
  private readonly imagePlace = new ImagePlace();
  private readonly imageBone: Bone;

  constructor(
    x: number,
    y: number,
    private readonly loot: Loot,
    cards: SkeletonResources,
    stars: SkeletonResources,
  ) {
    this.figure = makeFigure(this, cards, x, y);
    this.figure.begin(IDLE, -1);
    this.button = BoundingBoxButton.find(this.figure.skeleton, "lootCard_box");
    this.boxes = new CollisionSkeleton(this.figure.skeleton);
    this.stars = makeFigure(null, stars, x, y);
    this.light.moveTo(x, y);
    const { kind, name, foot, image, rotation } = describeLoot(loot);
    // Pairs each text with its bone once, so that painting only has to read where the bone is now.
    const line = (text: string, bone: string) => ({
      text: text.toUpperCase(),
      bone: needBone(this.figure, bone),
    });
    this.texts = [line(kind, "title"), line(name, "name"), line(foot, "bottomTitle")];
    this.image = getStoreItemImage(image);
    this.imageBone = needBone(this.figure, "products");
    this.imagePlace.rotation = rotation;
    // With the pivot at half the width and height, a rotation such as the -45 degrees of a weapon
    // part turns the picture about its own middle.
    this.imagePlace.pivotX = this.image.width / 2;
    this.imagePlace.pivotY = this.image.height / 2;
  }

  update(): void {
    // The figure moves first, because the collision boxes and the stars take their positions from
    // its bones.
    this.figure.update();
    this.boxes.update();
    if (this.isRevealed)
      updateStars(this.stars, this.imageBone.worldX, this.imageBone.worldY, this.imageBone.getWorldScaleX());
    this.light.update();
  }

  /** True until the player has turned the card. */
  get isWaiting(): boolean {
    // Two checks are needed: the animation rules out a card that is turning but not yet revealed,
    // and the flag rules out one that has gone back to idling.
    return !this.isRevealed && this.figure.currentAnimation !== TURN;
  }

  isUnder(x: number, y: number): boolean {
    return this.boxes.containsPoint(x, y);
  }

  turn(): void {
    // This doesn't check whether the card is still waiting. OpenCardScreen passes only cards for
    // which isWaiting is true.
    this.figure.setAnimation(TURN, 1);
    this.stars.begin(twinkles[this.loot.rarity], -1);
    this.light.shine(shines[this.loot.rarity]);
  }

  paint(batch: Batch, font: GameFont | null): void {
    // The order sets the layers: the card at the bottom, then its content, and the light over
    // both.
    paintFigure(batch, this.figure);
    if (this.isRevealed) this.paintLoot(batch, font);
    this.light.paint(batch);
  }

  private paintLoot(batch: Batch, font: GameFont | null): void {
    paintFigure(batch, this.stars);
    const place = this.imagePlace;
    place.x = this.imageBone.worldX;
    place.y = this.imageBone.worldY;
    // The card turns about its middle, and its content turns with it.
    place.scaleX = this.imageBone.getWorldScaleX() * PICTURE_SCALE;
    place.scaleY = this.imageBone.getWorldScaleY() * PICTURE_SCALE;
    Bitmap.drawBitmapAt(batch, this.image, place);
    for (const { text, bone } of this.texts) {
      // Long texts shrink to fit: a width of 410 gives 205 / 410 = 0.5, while a width of 100 would
      // give 2.05 and is held at 1.1. A missing font or a width of zero counts as 1, which avoids
      // a division by zero.
      const scale = Math.min(MOST_SCALE, WIDEST_TEXT / (font?.getStringWidth(text) || 1));
      font?.drawStringCentered(batch, text, bone.worldX, bone.worldY, scale * bone.getWorldScaleX());
    }
  }

  /** The card is now on its edge, so its content can appear. */
  onAnimationEvent(): void {
    // Events of the idle animation must not reveal a card that nobody has turned.
    if (this.figure.currentAnimation !== TURN) return;
    this.isRevealed = true;
    this.figure.showPart("openCards", this.loot.rarity);
  }

  onAnimationComplete(id: number): void {
    if (id === TURN) this.figure.setAnimation(IDLE, -1);
  }
}
