import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../../gamemanager/text/GameFont.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import type { Goods } from "../../shop/hangar/selectionGoods.ts";
import { SelectTag } from "./SelectTag.ts";

/** The row stops when its first tag is right of the one place, or its last one left of the other. */
const FIRST_PLACE = 0.15 * SCREEN_WIDTH;
const LAST_PLACE = 0.8 * SCREEN_WIDTH;
const FRICTION = 0.1;
/** How much of its way a row makes in each step to a tag that the keys have reached. */
const FOLLOWING = 0.15;

/** Tags side by side, which a finger pushes along and the keys scroll. */
export class TagRow {
  readonly tags: readonly SelectTag[];
  dragVelocity = 0;
  private readonly list: Bone;

  constructor(
    screen: GameSkeleton,
    /** What the bones and boxes of its tags are called, before their number. */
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
    return this.tags.find((tag) => tag.isOpen);
  }

  /** The tag that a box of the screen belongs to. */
  findTag(box: string): SelectTag | undefined {
    return box.startsWith(this.name)
      ? this.tags[Number.parseInt(box.slice(this.name.length), 10) - 1]
      : undefined;
  }

  refresh(): void {
    for (const tag of this.tags) tag.refresh();
  }

  /** Before the screen takes its pose. */
  scroll(): void {
    const focused = ButtonSelector.pointerMode ? null : ButtonSelector.getFocused();
    const reached = focused && this.findTag(String(focused));
    if (reached) this.dragVelocity = FOLLOWING * this.getWayTo(reached);
    const first = this.tags[0]?.anchor.worldX ?? 0;
    const last = this.tags.at(-1)?.anchor.worldX ?? 0;
    if (this.dragVelocity < 0 ? last < LAST_PLACE : first > FIRST_PLACE) return;
    this.list.setX(this.list.x + this.dragVelocity);
    this.dragVelocity = Utility.lerp(this.dragVelocity, 0, FRICTION);
  }

  /** How far the row has to go until the tag is well in sight. */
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
