import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ScreenAnchor } from "../../gamemanager/camera/ScreenAnchor.ts";
import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Debug } from "../../platform/Debug.ts";
import { bool } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

const SIMPLE_OBJECT_TYPE = 9999;

export const simpleObjectSettings = new Settings({ followCamera: optional(bool, false) });

/** Says how fast the world of a level runs past: what flies moves along with it, what stands stays behind. */
export class SimpleObject extends BoxObject {
  /** The one of the current level. */
  static current: SimpleObject | null = null;

  /** The first speed that the level set, in each direction. */
  readonly initialSpeed = new Point();
  private readonly anchor: ScreenAnchor | null;

  constructor(record: EntityMapInfo) {
    super(SIMPLE_OBJECT_TYPE, record);
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.anchor = record.read(simpleObjectSettings).followCamera ? new ScreenAnchor(this) : null;
    SimpleObject.current = this;
  }

  override update(): void {
    const { position, velocity, timeScale } = this;
    if (!this.anchor)
      position.setXY(position.x + velocity.x * timeScale, position.y + velocity.y * timeScale);
    else if (!CameraController.cameraOverride) this.updateScreenRelativePosition();
    this.collision?.update();
  }

  updateScreenRelativePosition(): void {
    this.anchor?.place(this.position);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    const { velocity, initialSpeed } = this;
    if (attribute === "removeSpeed") {
      velocity.setXY(0, 0);
      initialSpeed.setXY(0, 0);
    }
    if (typeof value === "string") return;
    if (attribute === "speedX") {
      velocity.x = value;
      initialSpeed.x ||= value;
      // Who runs keeps up with the land.
      for (const player of players.current?.players ?? []) player.onSwitchEvent(this, "autoMoveSpeed", value);
    }
    if (attribute === "speedY") {
      velocity.y = value;
      initialSpeed.y ||= value;
    }
  }

  override shouldUpdateObject(): boolean {
    return true;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Top Level Debug (9)")) return;
    const state = this.velocity.isZero() ? "stopped" : "moving";
    Bitmap.drawStringRedRelative(batch, `simpleObj: ${state}`, this.position.x, this.position.y, camera);
  }

  protected override deallocateOwn(): void {
    if (SimpleObject.current === this) SimpleObject.current = null;
    super.deallocateOwn();
  }
}

MapEntityFactory.register({
  name: "SIMPLEOBJECT",
  settings: [simpleObjectSettings],
  create: (_map, description) => new SimpleObject(description),
});
