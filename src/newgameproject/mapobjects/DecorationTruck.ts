/*
 * Draws an animated truck that settles on the ground and carries whoever lands on it. Each step
 * moves the truck first, then its figure, and then the boxes that follow the figure. A contact is
 * resolved with the boxes that were hit and the height of a bone, so the deck moves with the
 * animation. Players are handed to their own ground handling, while enemies are placed directly.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { findPassenger } from "./findPassenger.ts";

const DRIVING = PlatformService.getAnimID("walkForward");
const [BODY, FRONT_DECK, REAR_DECK] = ["boundingbox", "bone2", "A"] as const;
/** How far the player's feet sink into the deck. */
const SINKS = 10;
const GRAVITY = 1;
const FASTEST_FALL = 4;

/**
 * A truck that stands on the ground with its engine running. Players come back on its deck if there is a safe point on
 * it.
 */
export class DecorationTruck extends BoxObject {
  /**
   * The type is narrowed because onCollision needs to look up boxes of the skeleton by name.
   */
  override readonly collision: CollisionSkeletonAABB;
  private readonly figure: GameSkeleton;
  private readonly physics = new GameObjectPhysics(this);

  constructor(record: EntityMapInfo, resources: SkeletonResources) {
    super(ObjectType.TRUCK, record);
    const animation = new SkeletonAnimation(this, resources);
    this.animation = animation;
    this.figure = animation.gameSkeleton;
    // The figure is drawn looking to the left, so turn it round.
    this.figure.skeleton.flipX = true;
    // The scale of the map goes on the root bone, so the bones that serve as decks are scaled
    // along with the picture.
    animation.rootBone?.setScale(this.scaleX, this.scaleY);
    animation.begin(DRIVING, -1);
    this.collision = new CollisionSkeletonAABB(this.figure.skeleton, this);
    this.collision.setCollisionLayer("rideableVehicle");
    this.physics.gravity = GRAVITY;
    this.maxDownwardVelocity = FASTEST_FALL;
  }

  override update(): void {
    // The boxes come last because they depend on both the new position and the new pose. Updated
    // earlier, they would lag one step behind the picture.
    this.physics.applyGravity();
    this.physics.snapToGround();
    this.animation?.updateFrame();
    this.collision.update();
  }

  /** A player who lands on the truck stands on the deck that he touches first. Enemies do, too. */
  override onCollision(other: GameObject): boolean {
    const player = findPassenger(other);
    // An enemy that already stands on something is left where it is. Players are let through even
    // if they are grounded.
    if (!player && (!other.enemy || other.grounded)) return false;
    const { collision, figure } = this;
    const body = collision.getBoundingBox(collision.getBoundingBoxIndex(BODY));
    // The front deck wins if its box is among those that were hit, even if other boxes were hit as
    // well.
    const isInFront = body !== null && collision.hitBoxes.includes(body);
    const deck = figure.skeleton.findBone(isInFront ? FRONT_DECK : REAR_DECK);
    // Half the height is right for an enemy because its position is taken as the middle of its
    // box. Without a collision its feet are at its position.
    const feet = player ? player.feetOffset : (other.collision?.getHeight() ?? 0) / 2;
    // Y grows downwards, so this waits until the feet are below the deck. With a deck at 400 and
    // an enemy 60 high, y = 365 puts the feet at 395 and nothing happens. At y = 375 they are at
    // 405, and the enemy is put at 370.
    if (!deck || other.position.y + feet <= deck.worldY) return false;
    if (player) {
      player.ground.standOn(deck.worldY, SINKS);
      return false;
    }
    other.velocity.y = 0;
    other.grounded = true;
    other.position.y = deck.worldY - feet;
    return false;
  }

  override paint(batch: Batch, camera: Point): void {
    GameSkeleton.drawSkeleton(batch, this.figure.skeleton, camera);
  }
}

MapEntityFactory.register({
  name: "DECORATIONTRUCK",
  settings: [],
  create(_map, description) {
    const folder = "Images/GameObjects/enemies/armyTruck/";
    const resources = SharedAssets.getSkeleton(folder, SharedAssets.figureScales.armyTruckScale);
    // Without a skeleton no truck is created, and the empty result is passed on.
    return resources && new DecorationTruck(description, resources);
  },
});
