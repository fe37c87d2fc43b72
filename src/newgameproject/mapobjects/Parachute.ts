/*
 * Lets a load sink on a parachute and takes the empty parachute out of the level afterwards. The
 * load consists of the parachute's children, and opening releases them, so a load has to be
 * attached after that. Each update checks the children: once a load has gone, the flying animation
 * gives way to a closing one, the parachute is shifted by the level's speed, and the end of that
 * animation removes it. Parachutes requested through levelParts come from a pool and are opened
 * again for each load.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { COLLIDER_HURT_NO_COLLISION } from "../../gamemanager/collisions/colliderRoles.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectPool } from "../../gamemanager/entity/ObjectPool.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { readRecord } from "../../gamemanager/entity/record.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { SimpleObject } from "./SimpleObject.ts";

const id = PlatformService.getAnimID;
const FLY = id("fly");
const LET_GO = id("Manual");
const LAND = id("auto");
/** The height of the whole parachute, in heights of its figure's box. The dome is high above its load. */
const ROOM_ABOVE = 4;
/** How many parachutes are made in advance. */
const POOL_SIZE = 6;

const kind = new ConfigrationAttributes("Configs/GameObjects/parachute.csv");

export const parachuteSettings = new Settings({
  gravity: optional(float, 0.005),
  maxDownwardVelocity: optional(float, 0.5),
});

/**
 * A parachute that carries something down. Without its load, it is blown away by the wind, or collapses on the ground.
 */
export class Parachute extends GameObject {
  /**
   * With declare, this only narrows the type. A real field here would be initialized after super()
   * and overwrite what the base class has stored.
   */
  declare animation: SkeletonAnimation | null;
  private readonly physics = new GameObjectPhysics(this);
  /**
   * Tells a parachute that has lost its load from one that hasn't got any yet. Both have no
   * children.
   */
  private hasCarried = false;

  constructor(record: EntityMapInfo) {
    super(ObjectType.PARACHUTE);
    const { parachuteScale } = SharedAssets.figureScales;
    const resources = SharedAssets.getSkeleton("Images/GameObjects/Parachute/", parachuteScale);
    if (resources) {
      this.animation = new SkeletonAnimation(this, resources);
      this.collision = new CollisionAABB(this);
    }
    this.open(record);
  }

  /** Makes the parachute ready for its next load. */
  open(record: EntityMapInfo): void {
    readRecord(this, record);
    const { gravity, maxDownwardVelocity } = record.read(parachuteSettings, kind.texts);
    this.physics.gravity = gravity;
    this.maxDownwardVelocity = maxDownwardVelocity;
    // A reused parachute still has the state of its last use. If hasCarried stayed true, the first
    // update without a load would end the flight at once.
    this.releaseAllChildren();
    this.hasCarried = false;
    this.grounded = false;
    this.velocity.setZero();
    this.animation?.begin(FLY, -1);
  }

  override update(): void {
    const { physics, position, timeScale, animation, children } = this;
    const isCarrying = children.size > 0;
    this.hasCarried ||= isCarrying;
    physics.applyGravity();
    // Only an empty parachute is set on the ground. This comes before the choice of the animation,
    // which depends on grounded.
    if (!isCarrying) physics.snapToGroundWithSlope(COLLIDER_HURT_NO_COLLISION);
    // Runs once for each load, because the animation is no longer FLY afterwards.
    if (!isCarrying && this.hasCarried && animation?.currentAnimation === FLY)
      animation.setAnimation(this.grounded ? LAND : LET_GO, true, 1);
    const world = SimpleObject.current;
    if (world && animation?.currentAnimation !== FLY) {
      // The speed is subtracted: with a speed x of -6 and a timeScale of 0.5, x grows by 3.
      position.x -= world.initialSpeed.x * timeScale;
      position.y -= world.initialSpeed.y * timeScale;
    }
    animation?.updateFrame();
    this.collision?.update();
  }

  override animationStateComplete(animation: number): void {
    if (animation === LET_GO || animation === LAND) this.setRemove(true);
  }

  /** An empty parachute that the screen has left behind is free for another load. */
  override onDeactivate(): void {
    super.onDeactivate();
    // One that is still waiting for its first load stays.
    if (this.hasCarried && this.children.size === 0) this.setRemove(true);
  }

  override updateObjectBounds(): void {
    super.updateObjectBounds();
    const height = this.animation?.getHeight() ?? 0;
    // Only the top edge is moved. With y 500, a height of 60 and a scaleY of 1, it lies at 500 -
    // 60 * 4 = 260.
    this.edges.top = this.position.y - height * this.scaleY * ROOM_ABOVE;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.gameSkeleton) return;
    this.gameSkeleton.skeleton.setColor(this.tintColor);
    GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }

  override onCollision(): boolean {
    return false;
  }
}

/**
 * The empty record only serves to build the object. The real one is read by open when a parachute
 * is handed out.
 */
const parachutes = new ObjectPool(() => new Parachute(new EntityMapInfo()));

levelParts.createParachute = (record) => {
  const parachute = parachutes.getObject();
  parachute.open(record);
  return parachute;
};
registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && parachutes.createObjects(POOL_SIZE) });
registerStatics({
  name: "Parachute",
  phase: "level",
  _deallocateStatic: () => parachutes._deallocateClass(),
});
MapEntityFactory.register({
  name: "PARACHUTE",
  settings: [parachuteSettings],
  create: (_map, description) => new Parachute(description),
});
