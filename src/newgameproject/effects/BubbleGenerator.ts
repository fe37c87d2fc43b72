import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { DepthBox, getParallaxFactor } from "../../gamemanager/decorations/DepthBox.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { type EntityListener, level } from "../../gamemanager/entity/EntityWorld.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const BUBBLE_GENERATOR_TYPE = 347;
const PICTURE = "Images/bubbles.png";
const COUNT = 10;
/** In units per step. Small bubbles rise more slowly. */
const SPEED = 1.1;
/** A bubble that has risen this far and left the screen may start again. */
const LEAST_WAY = 100;
/** Steps between two bubbles: from a swimmer, and from the ground. */
const OWNER_PERIOD = 90;
const GROUND_PERIOD = 120;

export const bubbleSettings = new Settings({
  /** A depth that moves the bubbles against the camera. */
  moveWithPlayer: optional(float, null),
});

interface Bubble {
  x: number;
  y: number;
  scale: number;
  isRising: boolean;
}

const place = new ImagePlace();

/** Bubbles that rise in levels under water, from the ground or from a swimmer with a bone for them. */
export class BubbleGenerator extends BoxObject implements EntityListener {
  private readonly bubbles: readonly Bubble[];
  private readonly depth: DepthBox;
  private startY = 0;
  private isOwnerGone = false;

  constructor(
    record: EntityMapInfo,
    private readonly owner: Entity | null = null,
    private readonly bone: Bone | null = null,
  ) {
    super(BUBBLE_GENERATOR_TYPE, record);
    this.position.z = record.read(bubbleSettings).moveWithPlayer ?? this.position.z;
    this.depth = new DepthBox(this.position);
    this.depth.parallaxFactor = owner ? 0 : getParallaxFactor(this.position.z);
    this.bubbles = Array.from({ length: COUNT }, () => ({ x: 0, y: 0, scale: 0, isRising: false }));
    this.delayedUpdatePeriod = owner ? OWNER_PERIOD : GROUND_PERIOD;
    owner?.listeners.add(this);
    SharedAssets.getImage(PICTURE);
  }

  override update(): void {
    const { bone, bubbles } = this;
    if (bone) this.position.setXY(bone.worldX, bone.worldY);
    let isEmpty = true;
    for (let index = 0; index < bubbles.length; index++) {
      const bubble = bubbles[index]!;
      if (!bubble.isRising) continue;
      bubble.y -= SPEED * bubble.scale;
      bubble.isRising = this.isSeen(bubble, mapRects.paint);
      isEmpty &&= !bubble.isRising;
    }
    // The last bubbles still rise after their owner is gone.
    if (this.isOwnerGone && isEmpty) this.setRemove(true);
  }

  private isSeen({ x, y }: Bubble, { left, right, top, bottom }: Rect): boolean {
    return x > left && x < right && y < bottom && (y > top || y > this.startY - LEAST_WAY);
  }

  /** Starts the next bubble. */
  override delayedUpdate(): void {
    const { bubbles, owner, position } = this;
    if (this.isOwnerGone || owner?.activated === false) return;
    for (let index = 0; index < bubbles.length; index++) {
      const bubble = bubbles[index]!;
      if (bubble.isRising) continue;
      bubble.isRising = true;
      bubble.x = position.x;
      bubble.y = position.y;
      bubble.scale = PlatformService.getRandomInt(5, 10) / 10;
      this.startY = position.y;
      return;
    }
  }

  onEntityCreated(): void {}
  onEntityRemoved(): void {
    this.isOwnerGone = true;
  }

  override updateObjectBounds(): void {
    if (this.owner) super.updateObjectBounds();
    // The constructor of the box already calls this, before there is a depth.
    else this.depth?.spread(this.edges);
  }

  override areObjectBoundsInsideRect(rect: Rect): boolean {
    if (this.isOwnerGone) return true;
    return this.owner?.areObjectBoundsInsideRect(rect) ?? super.areObjectBoundsInsideRect(rect);
  }

  /** Returns false for bubbles with an owner, because only the owner knows when it is back on the screen. */
  override canRest(): boolean {
    return this.owner === null;
  }

  override paint(batch: Batch, camera: Point): void {
    const picture = SharedAssets.getImage(PICTURE);
    if (!picture) return;
    this.depth.measureOffset(CameraController.cameraRect);
    place.pivotX = picture.width / 2;
    place.pivotY = picture.height / 2;
    for (let index = 0; index < this.bubbles.length; index++) {
      const { x, y, scale, isRising } = this.bubbles[index]!;
      if (!isRising) continue;
      place.x = x - camera.x + this.depth.offsetX;
      place.y = y - camera.y + this.depth.offsetY;
      place.scaleX = place.scaleY = scale * this.scaleX;
      Bitmap.drawBitmapAt(batch, picture, place);
    }
  }

  override paintDebug(batch: Batch, camera: Point): void {
    const { owner } = this;
    if (owner) this.paintDebugText(batch, `bg: ${owner.name}: ${owner.uniqueId}`, 0, camera);
  }
}

levelParts.addBubbleGenerator = (owner, bone) => {
  const record = new EntityMapInfo();
  // Draw the bubbles below their owner, so that they don't cover him.
  record.position.z = owner.drawOrder - 1;
  PolygonMap.currentMap?.addEntity(new BubbleGenerator(record, owner, bone));
};
MapEntityFactory.register({
  name: "BUBBLEGENERATOR",
  settings: [bubbleSettings],
  // There are no bubbles in the air.
  create: (_map, description) => (level.current?.isUnderWater() ? new BubbleGenerator(description) : null),
});
