/*
 * Draws a level's panel on the level selection map, with a tick over it once the level is
 * completed. The constructor looks up the level's progress once, so a panel that already exists
 * doesn't notice later progress. The hide check and the painting then rely on those stored
 * results.
 */
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { findLevel } from "../../levels/flights.ts";
import { setHiddenWithChildren } from "./setHiddenWithChildren.ts";

const TICK = { x: 0.1, size: 1.5 } as const;

/** The panel of a level. It is hidden until the level is open, and its second picture ticks off a completed level. */
class LevelSelectAreaImage extends DecorationImage {
  private readonly tick: Bitmap | null;
  private readonly isOpen: boolean;

  constructor(record: EntityMapInfo) {
    super(record);
    const level = findLevel(Number(record.attributes.get("levelName")));
    this.isOpen = level?.unlocked ?? false;
    this.tick = (level?.completed && record.textures[1]) || null;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    // Conditions of their own could otherwise show the children of a closed panel.
    if (!this.isOpen) for (const child of this.children) child.forgetHideConditions();
  }

  override checkHideCondition(): void {
    super.checkHideCondition();
    // This comes after the base check so that its result can't reveal a closed level.
    if (!this.isOpen) setHiddenWithChildren(this, true);
  }

  override paint(batch: Batch, camera: Point): void {
    super.paint(batch, camera);
    if (!this.tick || !this.visible || this.hidden) return;
    const { box, image, position } = this;
    // For a picture of 200 by 80, the tick starts 20 to the right of the box's offset and 40 above
    // it.
    const x = position.x - camera.x + box.offsetX + image.width * TICK.x;
    const y = position.y - camera.y + box.offsetY - image.height / 2;
    Bitmap.drawBitmapScaled(batch, this.tick, x, y, TICK.size);
  }
}

specialImages.register("LevelSelectAreaImage", (record) => new LevelSelectAreaImage(record));
