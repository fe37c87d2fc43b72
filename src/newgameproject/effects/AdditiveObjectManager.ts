import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { amount, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PictureCopy } from "../../platform/graphics/PictureCopy.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";

const MANAGER_TYPE = 426;
const picture = new PictureCopy();

/**
 * A layer for the effects of a level. Effects hand their figures to it, and it draws them together in few draw calls,
 * above everything with a lower drawing order.
 */
export class AdditiveObjectManager extends BoxObject {
  /**
   * The layers from the lowest to the highest. A map without layers gets one right below the player and one right above
   * him.
   */
  static readonly managers: AdditiveObjectManager[] = [];
  private readonly queue: Skeleton[] = [];

  constructor(record: EntityMapInfo) {
    super(MANAGER_TYPE, record);
    const { managers } = AdditiveObjectManager;
    const above = managers.findIndex(({ drawOrder }) => drawOrder > this.drawOrder);
    managers.splice(above === -1 ? managers.length : above, 0, this);
  }

  /** Draws the figure in the next frame. */
  addSkeletonToDraw(skeleton: Skeleton): void {
    this.queue.push(skeleton);
  }

  override paint(batch: Batch, camera: Point): void {
    const { queue } = this;
    if (queue.length === 0) return;
    picture.clear();
    for (let index = 0; index < queue.length; index++)
      GameSkeleton.drawSkeleton(picture.batch, queue[index]!, camera);
    picture.paintLightFirst(batch);
    while (queue.length > 0) queue.pop();
  }

  static override readonly orders = {
    drawOrder: amount((manager, depth) => {
      manager.drawOrder = depth;
    }),
  } satisfies Orders<AdditiveObjectManager>;

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
  override shouldUpdateObject(): boolean {
    return true;
  }
  override shouldRemoveFromGrid(): boolean {
    return false;
  }
}

function addMissingLayers(map: PolygonMap): void {
  if (!map.isLevel || AdditiveObjectManager.managers.length > 0) return;
  const order = players.current?.getHighestDrawOrder() ?? 0;
  for (const depth of [order - 1, order + 1]) {
    const record = new EntityMapInfo();
    record.position.z = depth;
    MapEntityFactory.addEntityWithName(map, new AdditiveObjectManager(record), null);
  }
}

MapEntityFactory.register({
  name: "ADDITIVEOBJECTMANAGER",
  orders: AdditiveObjectManager.orders,
  create: (_map, description) => new AdditiveObjectManager(description),
});
registerMapPart({
  place: "effects",
  begin(map) {
    if (map.isLevel) AdditiveObjectManager.managers.length = 0;
  },
  link: addMissingLayers,
});
