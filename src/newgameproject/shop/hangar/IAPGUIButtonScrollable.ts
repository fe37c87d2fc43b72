/*
 * Shows one shop item as an animated card with picture, name, note and offer, and reports when the
 * player chooses it. The animations drive its life: it enters, idles, plays a click or leaves, and
 * onAnimationComplete decides what follows each of them. In every step, update moves the skeleton,
 * and paintCard then places picture and texts by the skeleton's bones, so they follow its
 * movement. The offer's text is stored and changes only through refresh.
 */
import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import { makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { Selectable } from "../../../gamemanager/gui/Selectable.ts";
import type { GameFont } from "../../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadImage } from "../../assets/looseLoading.ts";
import { layers } from "../../menu/layers.ts";
import { describeOffer, getCurrency } from "../describeOffer.ts";
import type { Information } from "../Information.ts";
import { PURCHASE } from "../PurchaseStatus.ts";
import { getPictureName, getPictureTurn, getStoreItemImage } from "./goodPictures.ts";
import { makeStars, updateStars } from "./twinklingStars.ts";

const ENTRY = PlatformService.getAnimID("entry");
const IDLE = PlatformService.getAnimID("idle");
const CLICKED = PlatformService.getAnimID("clicked");
const EXIT = PlatformService.getAnimID("exit");
const WIDTH = 264;
const HEIGHT = 404;
const TEXT_WIDTH = 208;
const LARGEST_TEXT = 0.5;
const LARGEST_NOTE = 0.46;
const NOTE_Y = 66;
const LINE_HEIGHT = 28;
const LONGEST_LINE = 18;
const POPULAR = "CashPack5";
/** Puts the tag over the left edge of the card. The distances are in sizes of the tag. */
const TAG = { left: 1.3, up: 2.15, size: 0.95 } as const;
/** The picture lies above the text. */
const IMAGE = { y: -48, size: 0.74 } as const;
/** The highest prices, in gold and cash, at which a card has these colours. */
const COLOURS = [
  { name: "shopCommon", most: [3, 160] },
  { name: "shopRare", most: [8, 300] },
  { name: "shopEpic", most: [15, 600] },
] as const;
/**
 * For prices above the last row of COLOURS.
 */
const DEAREST = "shopLegendary";

/**
 * The first row that covers the price wins, so COLOURS must stay sorted from cheap to dear. A
 * price of 300 cash is still shopRare, and 301 is shopEpic.
 */
function chooseColours(item: Information): string {
  const currency = getCurrency(item);
  const price = item.getPrice(PURCHASE, currency);
  return COLOURS.find(({ most }) => price <= (most[currency] ?? 0))?.name ?? DEAREST;
}

/** The card of one item on a shelf of the shop. A click plays an animation, and then offers the item. */
export class IAPGUIButtonScrollable implements AnimationEventListener, Selectable {
  private readonly figure;
  private readonly stars;
  private readonly boxes: CollisionSkeleton;
  private readonly main: Bone;
  private readonly title: Bone;
  private readonly price: Bone;
  private readonly image: Bitmap;
  private readonly tag: Bitmap | null;
  private readonly place = new ImagePlace();
  private readonly note: readonly string[];
  private readonly longestLine: string;
  private offer = "";
  private isGone = false;
  private whenGone: (() => void) | null = null;
  /**
   * Set from outside to move the card. The skeleton takes it over at the next update, while y
   * stays fixed.
   */
  x = 0;

  constructor(
    readonly item: Information,
    resources: SkeletonResources,
    stars: SkeletonResources,
    private readonly y: number,
    private readonly choose: (item: Information) => void,
  ) {
    this.figure = makeFigure(this, resources, 0, y);
    this.figure.begin(ENTRY, 1);
    this.figure.showPart("openCards", chooseColours(item));
    this.stars = makeStars(stars);
    this.boxes = new CollisionSkeleton(this.figure.skeleton);
    this.main = needBone(this.figure, "main");
    this.title = needBone(this.figure, "bone");
    this.price = needBone(this.figure, "button");
    this.image = getStoreItemImage(getPictureName(item));
    this.tag = item.id === POPULAR ? loadImage("Images/GUI/popular.png") : null;
    // With the pivot in its middle, the picture turns and grows around its own centre.
    this.place.pivotX = this.image.width / 2;
    this.place.pivotY = this.image.height / 2;
    this.place.rotation = getPictureTurn(item);
    this.note = wrap(item.item.info.description);
    // All lines of the note share the size that fits the longest one. The reduce needs no start
    // value, because wrap returns at least one line.
    this.longestLine = this.note.reduce((longest, line) => (line.length > longest.length ? line : longest));
    this.refresh();
  }

  /**
   * Must be called again whenever a purchase, a build or the player's level may have changed the
   * offer, or the card keeps its old text.
   */
  refresh(): void {
    this.offer = describeOffer(this.item);
  }

  /**
   * The order matters: the position goes in first, the figure then works out its bones, and only
   * after that can the boxes and stars follow them.
   */
  update(): void {
    this.figure.skeleton.setPosition(this.x, this.y);
    this.figure.update();
    this.boxes.update();
    const scale = this.main.getWorldScaleX();
    updateStars(this.stars, this.main.worldX, this.main.worldY + IMAGE.y * scale, scale);
  }

  paintCard(batch: Batch, font: GameFont | null): void {
    if (this.isGone) return;
    paintFigure(batch, this.figure);
    paintFigure(batch, this.stars);
    // Picture, texts and tag all use the scale of the main bone, so they grow and shrink with the
    // card.
    const scale = this.main.getWorldScaleX();
    this.place.x = this.main.worldX;
    this.place.y = this.main.worldY + IMAGE.y * scale;
    this.place.scaleX = this.place.scaleY = scale * IMAGE.size;
    Bitmap.drawBitmapAt(batch, this.image, this.place);
    if (font) this.paintTexts(batch, font, scale);
    if (this.tag) this.paintTag(batch, this.tag, scale * TAG.size);
  }

  private paintTexts(batch: Batch, font: GameFont, scale: number): void {
    const { main, title, price, note, offer } = this;
    const { displayName } = this.item;
    // A name that is 520 wide at full size gets 208 / 520 = 0.4, and a short one stays at 0.5.
    const nameSize = sizeFor(font, displayName, LARGEST_TEXT) * scale;
    font.drawStringCentered(batch, displayName, title.worldX, title.worldY, nameSize);
    const noteSize = sizeFor(font, this.longestLine, LARGEST_NOTE) * scale;
    for (let index = 0; index < note.length; index++) {
      // The last line stays at 66 and earlier ones go above it, so two lines lie at 38 and 66.
      const y = NOTE_Y + (index - (note.length - 1)) * LINE_HEIGHT;
      font.drawStringCentered(batch, note[index]!, main.worldX, main.worldY + y * scale, noteSize);
    }
    const offerSize = sizeFor(font, offer, LARGEST_TEXT) * scale;
    font.drawStringCentered(batch, offer, price.worldX, price.worldY, offerSize);
  }

  private paintTag(batch: Batch, tag: Bitmap, size: number): void {
    const { worldX, worldY } = this.main;
    const x = worldX - tag.width * size * TAG.left;
    Bitmap.drawBitmapScaled(batch, tag, x, worldY - tag.height * size * TAG.up, size);
  }

  contains(x: number, y: number): boolean {
    return this.boxes.containsPoint(x, y);
  }

  /** The Enter key also calls this. */
  click(): void {
    // Clicks count only while the card idles. A second click during the animation is ignored, so
    // the item isn't offered twice.
    if (this.figure.currentAnimation === IDLE) this.figure.setAnimation(CLICKED, 1);
  }

  /**
   * Starts the exit only. The callback runs once that animation has ended, and may be null if
   * nobody waits for it.
   */
  putAway(whenGone: (() => void) | null): void {
    this.whenGone = whenGone;
    this.figure.setAnimation(EXIT, 1);
  }

  onAnimationComplete(id: number): void {
    if (id === IDLE) return;
    if (id === EXIT) {
      this.isGone = true;
      this.whenGone?.();
      return;
    }
    // Goes back to idling before the item is offered. If choose puts the card away, its exit
    // animation must come last, or this line would replace it.
    this.figure.setAnimation(IDLE, -1);
    if (id === CLICKED) this.choose(this.item);
  }

  getCenterX(): number {
    return Math.trunc(this.x);
  }
  getCenterY(): number {
    return this.y;
  }
  getSelectableWidth(): number {
    return WIDTH;
  }
  getSelectableHeight(): number {
    return HEIGHT;
  }
  /**
   * Depends on nothing in the card itself: an open layer disables all cards alike.
   */
  isDisabled(): boolean {
    return layers.isOpen;
  }

  toString(): string {
    return `IAPGUIButtonScrollable: ${this.item.id}`;
  }
}

/** Returns the largest size in which the text fits on the card. */
const sizeFor = (font: GameFont, text: string, most: number) =>
  Math.min(most, TEXT_WIDTH / (font.getStringWidth(text) || 1));

/** Breaks a long text into two lines of about the same length. */
function wrap(text: string): readonly string[] {
  if (text.length <= LONGEST_LINE) return [text];
  const middle = text.length / 2;
  const blanks = [...text].flatMap((letter, place) => (letter === " " ? place : []));
  // Finds the blank nearest to the middle, and the earlier one of two equally near. "Restores your
  // full health" has 25 letters and blanks at 8, 13 and 18, so 13 is nearest to 12.5.
  const blank = blanks.reduce(
    (best, place) => (Math.abs(place - middle) < Math.abs(best - middle) ? place : best),
    0,
  );
  // Leaves out the blank itself, which gives "Restores your" and "full health".
  return [text.slice(0, blank), text.slice(blank + 1)];
}
