import { bool, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { CameraController } from "../camera/CameraController.ts";
import { ScreenAnchor } from "../camera/ScreenAnchor.ts";
import { CollisionBlender } from "../collisions/CollisionBlender.ts";
import { CollisionManager } from "../collisions/CollisionManager.ts";
import { BoxObject } from "../entity/BoxObject.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import { flag, type Orders } from "../entity/orders.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { mapRects } from "../map/mapRects.ts";
import { Respawner } from "./Respawner.ts";

/** No code looks for safe points by their type, so they need none of their own. */
const SAFE_POINT_TYPE = -1;

export const safePointSettings = new Settings({
  /** "touch" if the point counts when the player touches it. Otherwise it counts as soon as it is on the screen. */
  activation: optional(text, "touch"),
  /** If this is set, players come back only within its bounds once it has been on the screen. */
  respawnArea: given,
  /** The point keeps the place on the screen that it has when the level begins. */
  followCamera: optional(bool, false),
});

/** A place in a level where players can come back after they have reached it. */
export class SafePoint extends BoxObject {
  override readonly collision: CollisionBlender;
  private readonly activation: string;
  private readonly anchor: ScreenAnchor;
  private followsCamera: boolean;
  /** True once the point has been on the screen, which counts only the first time. */
  private hasBeenSeen = false;

  constructor(record: EntityMapInfo) {
    super(SAFE_POINT_TYPE, record);
    const { activation, respawnArea, followCamera } = record.read(safePointSettings);
    this.activation = respawnArea ? "respawnArea" : activation;
    this.followsCamera = followCamera;
    this.anchor = new ScreenAnchor(this);
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.collision.layer = CollisionManager.getLayerIndex("layerPowerUp");
  }

  override update(): void {
    if (!CameraController.cameraOverride) this.updateScreenRelativePosition();
    this.collision.update();
    if (this.hasBeenSeen || this.activation === "touch" || !this.areObjectBoundsInsideRect(mapRects.paint))
      return;
    this.hasBeenSeen = true;
    if (this.activation === "enterScreen") Respawner.lastSafePoint = this;
    else if (this.activation === "respawnArea") {
      const { left, top, right, bottom } = this;
      Respawner.respawnArea = new Rect(left, top, right - left, bottom - top);
    }
  }

  updateScreenRelativePosition(): void {
    if (this.followsCamera) this.anchor.place(this.position);
  }

  override onCollision(other: GameObject): boolean {
    if (other.typeId !== ObjectType.PLAYER || this.activation !== "touch") return false;
    Respawner.lastSafePoint = this;
    return true;
  }

  static override readonly orders = {
    followCamera: flag((point, isOn) => {
      point.followsCamera = isOn;
    }),
  } satisfies Orders<SafePoint>;

  override paintDebug(batch: Batch, camera: Point): void {
    if (Respawner.lastSafePoint !== this) return;
    Bitmap.drawStringRedRelative(batch, "LastKnownSafePoint", this.position.x, this.position.y, camera);
  }
}

MapEntityFactory.register({
  name: "SPAWNPOINTPLAYER",
  settings: [safePointSettings],
  orders: SafePoint.orders,
  create: (_map, description) => new SafePoint(description),
});
