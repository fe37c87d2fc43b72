/*
 * Holds the scroll speed of a level and moves itself by it. Orders set the velocity, which update
 * applies in each step, and the first speed is kept apart in initialSpeed, which other objects
 * such as parachutes read through SimpleObject.current. With followCamera, a screen anchor places
 * the object and its velocity doesn't move it. There is one current object: a newly built one
 * takes the place of the last.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ScreenAnchor } from "../../gamemanager/camera/ScreenAnchor.ts";
import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { amount, type Orders } from "../../gamemanager/entity/orders.ts";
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

/** Says how fast the ground of a level moves past. Things that fly move with it, things on the ground stay behind. */
export class SimpleObject extends BoxObject {
  /** The object of this kind in the current level. */
  static current: SimpleObject | null = null;

  /** The first speed that the level has set, for each direction. */
  readonly initialSpeed = new Point();
  private readonly anchor: ScreenAnchor | null;

  constructor(record: EntityMapInfo) {
    super(SIMPLE_OBJECT_TYPE, record);
    // A record without bounds gives a box of zero size.
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.anchor = record.read(simpleObjectSettings).followCamera ? new ScreenAnchor(this) : null;
    SimpleObject.current = this;
  }

  override update(): void {
    const { position, velocity, timeScale } = this;
    // With a velocity.x of 4 and a timeScale of 0.5, x grows by 2 in this step.
    if (!this.anchor)
      position.setXY(position.x + velocity.x * timeScale, position.y + velocity.y * timeScale);
    else if (!CameraController.cameraOverride) this.updateScreenRelativePosition();
    this.collision?.update();
  }

  updateScreenRelativePosition(): void {
    this.anchor?.place(this.position);
  }

  static override readonly orders = {
    speedX: amount((land, speed) => {
      land.velocity.x = speed;
      // Takes only the first speed that isn't 0: after the orders 5 and 8, velocity.x is 8 and
      // initialSpeed.x is still 5.
      land.initialSpeed.x ||= speed;
      // Players who run keep up with the ground.
      for (const player of players.current?.players ?? []) player.onSwitchEvent(land, "autoMoveSpeed", speed);
    }),
    speedY: amount((land, speed) => {
      land.velocity.y = speed;
      land.initialSpeed.y ||= speed;
    }),
    removeSpeed: amount((land) => {
      // Clearing initialSpeed, too, lets the next speed order count as the first again.
      land.velocity.setXY(0, 0);
      land.initialSpeed.setXY(0, 0);
    }),
  } satisfies Orders<SimpleObject>;

  override shouldUpdateObject(): boolean {
    // The object goes on moving wherever it is, because the base class's test is left out.
    return true;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Top Level Debug (9)")) return;
    const state = this.velocity.isZero() ? "stopped" : "moving";
    Bitmap.drawStringRedRelative(batch, `simpleObj: ${state}`, this.position.x, this.position.y, camera);
  }

  protected override deallocateOwn(): void {
    // A newer object may have taken the place already. Then it must stay.
    if (SimpleObject.current === this) SimpleObject.current = null;
    super.deallocateOwn();
  }
}

MapEntityFactory.register({
  name: "SIMPLEOBJECT",
  settings: [simpleObjectSettings],
  orders: SimpleObject.orders,
  create: (_map, description) => new SimpleObject(description),
});
