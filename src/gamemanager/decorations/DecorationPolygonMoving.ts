/*
 * Moves a textured polygon together with its collider and the objects that ride on it. Whether the
 * movement comes from its own update, a parent or a cinematic, the riders are carried first and
 * `syncCollider` then brings the collider and bounds up to date. Riders move by the difference
 * from `previous`, so that must be saved before the position changes. The collider has its own
 * remembered place and rotation, because jumps such as a reset move it without moving the riders.
 */
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { bool, exactlyTrue, float, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import { type Batch, VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import { CameraController } from "../camera/CameraController.ts";
import { ScreenAnchor } from "../camera/ScreenAnchor.ts";
import type { Collision } from "../collisions/Collision.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import { COLLIDER_IGNORE_ENEMY, COLLIDER_MOVING_DECORATION } from "../collisions/colliderRoles.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { EntityTimeLineManager } from "../entity/EntityWorld.ts";
import { followParent, isLedNear } from "../entity/family.ts";
import { amount, flag, looseFlag, type Orders, strictFlag } from "../entity/orders.ts";
import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { mapRects } from "../map/mapRects.ts";
import { Utility } from "../Utility.ts";
import { DecorationPolygon, getCameraMove } from "./DecorationPolygon.ts";
import { PolygonSound } from "./PolygonSound.ts";
import { PolygonTurn } from "./PolygonTurn.ts";

/** In a switch, this number means that a value isn't set. */
const UNSET = -999;
/** Each step, the polygon turns by this part of the angle to its new direction. */
const TURN = 0.05;
/** The height of textures that move with the camera. */
const TEXTURE_HEIGHT = 512;
/** The index of the vertical texture coordinate in a vertex. */
const V = 4;

export const movingPolygonSettings = new Settings({
  /** Speed along the path, in units for each step. */
  speed: optional(float, 0),
  lockX: exactlyTrue,
  lockY: exactlyTrue,
  /** The polygon ignores its parent's movement along this axis. */
  staticX: exactlyTrue,
  staticY: exactlyTrue,
  dontRotateWithParent: given,
  /** The polygon keeps the place on the screen that it has when the level begins. */
  followCamera: optional(bool, false),
  followCameraX: optional(bool, true),
  followCameraY: optional(bool, true),
  /** True if the platform carries enemies along. */
  moveEnemy: optional(bool, true),
});

/**
 * Wraps an order so that -999 changes nothing. A `posX` of 0 is a real value and is obeyed, but
 * -999 leaves the old one.
 */
const unlessUnset = (obey: (polygon: DecorationPolygonMoving, value: number) => void) =>
  amount<DecorationPolygonMoving>((polygon, value) => {
    if (value !== UNSET) obey(polygon, value);
  });

/**
 * The number that comes with the order is ignored, and an entity without a path does nothing.
 */
const reversePath = ({ path }: Entity) => path?.reverseDirection();

/** A platform, wheel, bridge or door. It moves, turns, and carries the objects that stand on its collider. */
export class DecorationPolygonMoving extends DecorationPolygon {
  readonly turn: PolygonTurn;
  attachedCollider: CollisionPoly | null = null;
  /** Where the polygon was when its collider last followed it. A switch may have moved the polygon since. */
  private readonly colliderPlace = new Point();
  /**
   * The whole angle that the collider was last given, not a difference. It starts at 0, so a
   * polygon with another rotation turns its collider at the first sync.
   */
  private colliderRotation = 0;
  private readonly sound: PolygonSound | null;
  /**
   * Where `resetEntity` puts the polygon. The orders `posX` and `posY` change this point and not
   * the current position.
   */
  private readonly resetPosition: Point;
  private readonly settings;
  private followCamera: boolean;
  /**
   * Created by the constructor, or at the first update after an order turns `followCamera` on.
   * Turning that off keeps the anchor, so turning it on again uses the same one.
   */
  private anchor: ScreenAnchor | null = null;

  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = 9991;
    this.settings = record.read(movingPolygonSettings);
    // Replaces the locks that the base constructor read from the same record.
    this.box.lockX = this.settings.lockX;
    this.box.lockY = this.settings.lockY;
    this.speed = this.settings.speed;
    this.followCamera = this.settings.followCamera;
    this.turn = new PolygonTurn(record);
    this.sound = PolygonSound.of(record);
    this.resetPosition = new Point(this.position);
    if (this.followCamera) this.anchor = new ScreenAnchor(this);
  }

  override setCollider(collider: CollisionPoly): void {
    this.attachedCollider = collider;
    // Start from the present position, so that the first sync moves the collider only by what
    // happens from now on.
    this.colliderPlace.setPoint(this.position);
    collider.ownerDecoration = this;
    collider.flags |= COLLIDER_MOVING_DECORATION;
    collider.moveEnemy = this.settings.moveEnemy;
  }

  override isColliding(collision: Collision): boolean {
    return this.attachedCollider?.intersects(collision) ?? false;
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return isLedNear(this, rect) || super.shouldUpdateObject(rect);
  }

  override canRest(): boolean {
    // A polygon that follows the camera gets its place from `update`, so it would fall behind the
    // camera if it rested.
    return !this.followCamera && super.canRest();
  }

  override update(): void {
    if (!CameraController.cameraOverride) this.updateScreenRelativePosition();
    // The rotation must be settled before `move`, which compares it with the previous one to turn
    // the riders.
    this.rotation = this.getNextRotation();
    this.move();
    this.sound?.update(this.volumeScale, this.timeScale, this.areObjectBoundsInsideRect(mapRects.paint));
  }

  updateScreenRelativePosition(): void {
    if (!this.followCamera) return;
    this.anchor ??= new ScreenAnchor(this);
    this.anchor.place(this.position, this.settings.followCameraX, this.settings.followCameraY);
    this.updateObjectBounds();
  }

  private getNextRotation(): number {
    const { rotation, velocity, path, turn } = this;
    // Only a polygon of the kind "path" that has a path takes its angle from its velocity. For the
    // others, `PolygonTurn` decides.
    if (turn.kind !== "path" || !path) return turn.turn(rotation, this.timeScale);
    // Standing still gives no direction, so keep the angle instead of turning towards a
    // meaningless one.
    if (velocity.x === 0 && velocity.y === 0) return rotation;
    // Tilt a boat that turns back by the same angle, or it would be upside down.
    const tilt = Utility.angleOfVector(Math.abs(velocity.x), Math.abs(velocity.y));
    // The tilt has no sign yet, so choose it from the slope. Velocities (1, 1) and (-1, -1) lie on
    // the same slope and both give `-tilt`, while (1, -1) and (-1, 1) give `tilt`. Straight
    // movement along positive y has a product of 0 and needs its own test.
    const target = velocity.x * velocity.y > 0 || (velocity.x === 0 && velocity.y > 0) ? -tilt : tilt;
    return Utility.lerp(rotation, target, TURN);
  }

  private move(): void {
    const { path, position } = this;
    path?.moveFollower();
    // Measured from `previous` and not from the path, so this also includes what a cinematic or
    // the camera did to the position in this step.
    this.carryRiders(
      position.x - this.previous.x,
      position.y - this.previous.y,
      this.rotation - this.previous.rotation,
    );
    this.syncCollider();
  }

  /** Moves the objects on the polygon along with it, unless it sinks faster than they can fall. */
  private carryRiders(dx: number, dy: number, angle: number): void {
    const riders = this.attachedCollider?.riders;
    if (!riders || (dx === 0 && dy === 0 && angle === 0)) return;
    const { x, y } = this.position;
    for (const rider of riders) {
      // With a limit of 10, a rider is left behind if the polygon sinks by 12, but is still
      // carried at exactly 10.
      if (dy > rider.maxDownwardVelocity) continue;
      // Add the movement first, because the polygon's position is already the new one, then turn
      // the rider's middle around it. Taking `half` off again afterwards turns the place of the
      // rider without tilting the rider.
      const half = rider.halfHeight();
      const middleX = rider.position.x + dx;
      const middleY = rider.position.y + dy + half;
      rider.position.setXY(
        Utility.rotatePointX(x, y, middleX, middleY, angle),
        Utility.rotatePointY(x, y, middleX, middleY, angle) - half,
      );
    }
  }

  private syncCollider(): void {
    const { attachedCollider: collider, colliderPlace, position, rotation } = this;
    if (collider) {
      // Compare with the collider's own last place. If that was 100 and the polygon is now at 130,
      // the collider shifts by 30, even if `previous` was saved in between.
      const dx = position.x - colliderPlace.x;
      const dy = position.y - colliderPlace.y;
      if (dx !== 0 || dy !== 0) collider.translate(dx, dy);
      // Comes after the shift, since it turns about the new position. It takes the full rotation,
      // so don't pass it a difference.
      if (rotation !== this.colliderRotation) collider.rotateAbout(position, rotation);
      colliderPlace.setPoint(position);
      this.colliderRotation = rotation;
    }
    this.updateObjectBounds();
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    const { staticX, staticY, dontRotateWithParent } = this.settings;
    // Parent rotation can still swing the polygon around, as `followParent` gets the sine and
    // cosine regardless. Only the polygon's own angle, and that of its riders, stays unchanged.
    const turned = dontRotateWithParent ? 0 : angle;
    followParent(this, staticX ? 0 : dx, staticY ? 0 : dy, sine, cosine, turned);
    this.carryRiders(this.position.x - this.previous.x, this.position.y - this.previous.y, turned);
    this.syncCollider();
  }

  override updateBeforeCinematic(): void {
    // Remembers the place before the cinematic changes it, so that `move` can carry the riders by
    // the difference afterwards.
    this.savePreviousPosition();
  }

  override updateAfterCinematic(): void {
    super.updateAfterCinematic();
    // The cinematic has placed the polygon by now. This call adds a step along the path, if there
    // is one, and brings riders and collider along.
    this.move();
    const manager = this.cinematicManager;
    if (manager && this.hasCameraTexture(manager)) this.moveTextureWithCamera(manager);
  }

  private moveTextureWithCamera({ currentFrame, length }: EntityTimeLineManager): void {
    // The texture moves only while the cinematic is under way, not before its start or on its last
    // frame.
    if (currentFrame < 0 || currentFrame === length) return;
    // A camera movement of 128 units shifts the texture by 128 / 512 = 0.25 of its height.
    const step = getCameraMove("y") / TEXTURE_HEIGHT;
    for (const { vertices } of this.faces) {
      for (let at = V; at < vertices.length; at += VERTEX_FLOATS) vertices[at] = vertices[at]! + step;
    }
  }

  /**
   * Puts the polygon back with a rotation of 0, whatever angle its record had. It calls
   * `syncCollider` and not `move`, so riders stay where they are instead of jumping along. The
   * children move last, once the path has had its chance to change the position.
   */
  override resetEntity(): void {
    this.savePreviousPosition();
    this.rotation = 0;
    this.position.setXY(this.resetPosition.x, this.resetPosition.y);
    this.path?.startOnPath();
    this.syncCollider();
    this.moveChildren();
  }

  override stopAnimation(): void {
    super.stopAnimation();
    this.sound?.silence();
  }

  override paint(batch: Batch, camera: Point): void {
    super.paint(batch, camera);
    this.path?.paintDebug(batch, camera);
  }

  /**
   * The inherited orders are spread first, so an order with the same name here replaces the
   * inherited one.
   */
  static override readonly orders = {
    ...super.orders,
    followCamera: flag((polygon, isOn) => {
      polygon.followCamera = isOn;
    }),
    speed: amount((polygon, speed) => {
      polygon.speed = speed;
    }),
    angularVelocity: amount((polygon, velocity) => {
      polygon.turn.angularVelocity = velocity;
    }),
    sweepAngle: amount((polygon, angle) => {
      // Drops the fraction: 45.9 becomes 45, and -45.9 becomes -45.
      polygon.turn.destinationAngle = Math.trunc(angle);
    }),
    maxAngle: unlessUnset((polygon, angle) => polygon.turn.setMaxAngle(angle)),
    reverseDirection: amount(reversePath),
    changeDirection: amount(reversePath),
    direction: amount((polygon, direction, source) => polygon.setDirection(source, Math.trunc(direction))),
    ignoreEnemy: strictFlag((polygon, isOn) => polygon.letEnemiesThrough(isOn)),
    playSound: looseFlag(({ sound, volumeScale }, isOn) =>
      isOn ? sound?.start(volumeScale) : sound?.stop(),
    ),
    posX: unlessUnset(({ resetPosition, path }, x) => {
      // Without a path, the new value shows only after the next `resetEntity`.
      resetPosition.x = x;
      path?.startOnPath();
    }),
    posY: unlessUnset(({ resetPosition, path }, height) => {
      // The order counts height upwards while positions grow downwards, so 200 is stored as -200.
      resetPosition.y = -height;
      path?.startOnPath();
    }),
    changePos: unlessUnset((polygon) => {
      // The number itself isn't used, apart from -999, which cancels the order. The place is saved
      // before the jump, so that `previous` holds the old one when the children move.
      if (!polygon.path) return;
      polygon.savePreviousPosition();
      polygon.path.resetToStart();
      polygon.moveChildren();
    }),
  } satisfies Orders<DecorationPolygonMoving>;

  private letEnemiesThrough(isOpen: boolean): void {
    const collider = this.attachedCollider;
    if (!collider) return;
    // Sets or clears a single bit, so the collider keeps its other roles, such as that of a moving
    // decoration.
    if (isOpen) collider.flags |= COLLIDER_IGNORE_ENEMY;
    else collider.flags &= ~COLLIDER_IGNORE_ENEMY;
  }

  private setDirection(source: Entity | null, direction: number): void {
    if (!this.path) return;
    // The order has already dropped the fraction, so 1.9 arrives as 1 and is accepted, while 0.5
    // arrives as 0 and is reported without changing the path.
    if (direction === 1 || direction === -1) {
      this.path.setDirection(direction);
    } else {
      const message = `${source?.name} is setting direction of ${this.name} as ${direction}. Can either be 1 or -1`;
      Debug.reportGameError(message, ReportKind.DIALOG);
    }
  }
}
