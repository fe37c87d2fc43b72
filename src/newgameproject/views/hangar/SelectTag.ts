import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import type { Goods } from "../../shop/hangar/selectionGoods.ts";

const OPEN = PlatformService.getAnimID("out");
const CLOSE = PlatformService.getAnimID("in");
const REST = PlatformService.getAnimID("inIdle");
const PRICE_BOX = "coin_box";
const OFF_SCREEN = 120;
/** The font draws this sign as the coin of flights. */
const COIN = "¤";

/** One item in the rows of the plane selection. An open tag shows the price, and a tap on that buys the item. */
export class SelectTag {
  private readonly figure: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly priceBone: Bone;
  private readonly countBone: Bone;
  private readonly count: string | null;
  /** What an open tag asks for its item, or null. It is a new object each time the tag opens. */
  offer: { readonly price: string } | null = null;

  constructor(
    private readonly goods: Goods,
    readonly place: number,
    /** The bone on the screen that carries the tag. */
    readonly anchor: Bone,
    resources: SkeletonResources,
  ) {
    this.figure = makeFigure(null, resources, anchor.worldX, anchor.worldY);
    this.figure.showPart(goods.slot, goods.pictures[place] ?? null);
    this.figure.begin(REST, -1);
    this.boxes = new CollisionSkeleton(this.figure.skeleton);
    this.priceBone = needBone(this.figure, "coin");
    this.countBone = needBone(this.figure, "countPanel");
    this.count = goods.getCount(place);
  }

  get isOnScreen(): boolean {
    return this.anchor.worldX > -OFF_SCREEN && this.anchor.worldX < SCREEN_WIDTH + OFF_SCREEN;
  }

  /** Shows if the player owns the item, and if he has equipped it. */
  refresh(): void {
    const isEquipped = this.goods.getEquipped() === this.place;
    for (const slot of ["selector", "selector2"]) this.figure.showPart(slot, isEquipped ? "selector2" : null);
    this.figure.showPart("lock", this.goods.isOwned(this.place) ? null : "lock");
  }

  /** Opens the tag. The focus moves on to its price, which comes up only now. */
  open(): void {
    const price = this.goods.getPrice(this.place);
    this.offer = { price: `${COIN}${price}` };
    this.figure.showPart("dear", price > ScoreManager.coins ? "dear" : null);
    this.figure.setAnimation(OPEN, 1);
    ButtonSelector.addSelectables(this.figure.skeleton, false);
    ButtonSelector.setFocus(ButtonSelector.findByName(PRICE_BOX));
  }

  close(): void {
    this.offer = null;
    this.figure.setAnimation(CLOSE, 1);
    for (const button of this.figure.skeleton.boundingBoxButtons ?? [])
      ButtonSelector.removeByName(String(button));
  }

  isPriceAt(x: number, y: number): boolean {
    return this.offer !== null && this.boxes.getBoundingBoxNameAt(x, y) === PRICE_BOX;
  }

  update(): void {
    this.figure.skeleton.setPosition(this.anchor.worldX, this.anchor.worldY);
    if (!this.isOnScreen) return;
    this.figure.update();
    this.boxes.update();
  }

  paint(batch: Batch, font: GameFont | null): void {
    if (!this.isOnScreen) return;
    paintFigure(batch, this.figure);
    if (this.offer) font?.drawStringOn(batch, this.offer.price, this.priceBone);
    else if (this.count !== null) font?.drawStringOn(batch, this.count, this.countBone);
  }
}
