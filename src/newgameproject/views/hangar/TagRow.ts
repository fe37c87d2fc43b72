import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../../gamemanager/text/GameFont.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { GLIDING } from "../../menu/lists/ScrolledRow.ts";
import type { Goods } from "../../shop/hangar/selectionGoods.ts";
import { SelectTag } from "./SelectTag.ts";

/** The row stops when its first tag is to the right of `FIRST_PLACE`, or its last one to the left of `LAST_PLACE`. */
const FIRST_PLACE = 0.15 * SCREEN_WIDTH;
const LAST_PLACE = 0.8 * SCREEN_WIDTH;
const FRICTION = 0.1;
/** The part of the way to the focused tag that the row moves in each step. */
const FOLLOWING = 0.15;

/** A row of tags, scrolled by a finger or by moving the focus. */
export class TagRow {
  readonly tags: readonly SelectTag[];
  dragVelocity = 0;
  private readonly list: Bone;

  constructor(
    screen: GameSkeleton,
    /** How the names of its bones and hit areas begin. A number follows. */
    readonly name: "plane" | "booster",
    readonly goods: Goods,
    resources: SkeletonResources,
  ) {
    this.list = needBone(screen, `${name}Select`);
    this.tags = goods.pictures.map((_, place) => {
      const bone = needBone(screen, `${name}${String(place + 1).padStart(2, "0")}`);
      return new SelectTag(goods, place, bone, resources);
    });
  }

  get openTag(): SelectTag | undefined {
    return this.tags.find((tag) => tag.offer);
  }

  /** Returns the tag to which a hit area of the screen belongs. */
  findTag(box: string): SelectTag | undefined {
    return box.startsWith(this.name)
      ? this.tags[Number.parseInt(box.slice(this.name.length), 10) - 1]
      : undefined;
  }

  refresh(): void {
    for (const tag of this.tags) tag.refresh();
  }

  /** Stops the row. Returns true if it was gliding after a push. */
  hold(): boolean {
    const wasGliding = ButtonSelector.pointerMode && Math.abs(this.dragVelocity) > GLIDING;
    this.dragVelocity = 0;
    return wasGliding;
  }

  /** Moves the row. Call it before the screen's figure is updated. */
  scroll(): void {
    const focused = ButtonSelector.pointerMode ? null : ButtonSelector.getFocused();
    const reached = focused && this.findTag(String(focused));
    if (reached) this.dragVelocity = FOLLOWING * this.getWayTo(reached);
    const first = this.tags[0]?.anchor.worldX ?? 0;
    const last = this.tags.at(-1)?.anchor.worldX ?? 0;
    if (this.dragVelocity < 0 ? last < LAST_PLACE : first > FIRST_PLACE) this.dragVelocity = 0;
    this.list.setX(this.list.x + this.dragVelocity);
    this.dragVelocity = Utility.lerp(this.dragVelocity, 0, FRICTION);
  }

  /** Returns how far the row has to move until the tag is fully visible. */
  private getWayTo({ anchor }: SelectTag): number {
    const { worldX } = anchor;
    return Math.min(Math.max(worldX, FIRST_PLACE), LAST_PLACE) - worldX;
  }

  update(): void {
    for (const tag of this.tags) tag.update();
  }

  paint(batch: Batch, font: GameFont | null): void {
    for (const tag of this.tags) tag.paint(batch, font);
  }
}
