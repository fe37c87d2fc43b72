import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { RoadFigure } from "../road/RoadFigure.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadThing } from "../road/RoadThing.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { DepthTilt, type TiltSettings } from "./DepthTilt.ts";
import { isKart } from "./RaceObjectTypes.ts";

export interface RoadObjectSettings {
  readonly typeId: number;
  /** The kind of object in the tables of sizes, tilts and exact outlines. */
  readonly key: string;
  readonly layer: string;
  readonly tilt: TiltSettings;
}

/** How far from the middle of the road objects may be, in road units. That is a little beyond its edge. */
const MOST_ACROSS = 1.3 * RoadSegment.roadWidth;
/** A kart can touch an object until it has passed it by this many road units. */
const KART_LENGTH = 600;

/** An object with a skeleton that is on the road or above it, and that karts can touch. */
export abstract class RoadObject extends RoadThing {
  readonly figure: RoadFigure;
  /** How many road units ahead of a kart's wheels the kart touches the object. */
  protected readonly reach: number = 400;
  private readonly tilt: DepthTilt;
  private readonly served: Racer[] = [];
  private isLeftBehind = false;

  constructor({ typeId, key, layer, tilt }: RoadObjectSettings, resources: SkeletonResources) {
    super(typeId);
    this.figure = new RoadFigure(this, resources, SharedAssets.getScale(key));
    this.animation = this.figure;
    const { skeleton } = this.figure.gameSkeleton;
    this.collision = race.skeletonCollisionKinds?.containsKey(key)
      ? new CollisionSkeleton(skeleton)
      : new CollisionSkeletonAABB(skeleton, this);
    this.collision.setCollisionLayer(layer);
    this.tilt = new DepthTilt(skeleton, { ...tilt, ...readTilt(key) });
  }

  protected play(name: string): void {
    this.figure.setAnimation(PlatformService.getAnimID(name), false, -1);
  }

  /** Puts the object on the near edge of a segment, at a height above the road. */
  protected layOn(segment: RoadSegment, x: number, height = 0): void {
    const { worldY, worldZ } = segment.near;
    this.segment = segment;
    this.position.setXYZ(Utility.clamp(x, -MOST_ACROSS, MOST_ACROSS), worldY + height, worldZ);
  }

  override update(): void {
    if (this.segment) this.standOn(this.segment);
  }

  /** Updates the figure, if the object is within the camera's reach. Elsewhere it can neither be seen nor touched. */
  protected standOn(segment: RoadSegment): void {
    const isVisible = segment.isVisible();
    // An object that comes back into view on the next lap is new to all karts again.
    if (isVisible && this.isLeftBehind) this.served.length = 0;
    this.isLeftBehind = !isVisible;
    if (!isVisible) return;
    this.tilt.follow(this.position, this.figure.getHeight());
    this.figure.standOn(segment);
    this.collision?.update();
    this.updateObjectBounds();
  }

  /**
   * Checks the distance along the road, too, because figures overlap on the screen long before a kart reaches the
   * object, and long after it.
   */
  override onCollision(other: GameObject): boolean {
    if (!isKart(other) || this.isReachedBy(other)) this.onContact(other);
    return false;
  }

  protected abstract onContact(other: GameObject): void;

  private isReachedBy(kart: Racer): boolean {
    const { position, reach } = this;
    const passed = RoadSegment.wrapAdd(kart.position.z, reach - position.z, TarmacDashMap.trackLength);
    return passed < reach + KART_LENGTH;
  }

  /** True for the first contact each time a kart passes. The contact itself lasts for several steps. */
  protected isFirstContact(kart: Racer): boolean {
    if (this.hasServed(kart)) return false;
    this.served.push(kart);
    return true;
  }

  protected hasServed(kart: Racer): boolean {
    return this.served.includes(kart);
  }

  override updateObjectBounds(): void {
    this.figure.updateOwnerBounds();
  }

  override paint(batch: Batch): void {
    if (this.segment) this.figure.paint(batch, this.segment);
  }
}

/** Returns the middle of a lane of coins, boxes and ramps, in road units from the middle of the road. */
export function getLaneX(lane: number): number {
  if (lane === 1) return -0.66 * RoadSegment.roadWidth;
  return lane === 3 ? 0.66 * RoadSegment.roadWidth : 0;
}

function readTilt(key: string): Partial<TiltSettings> {
  const [x = "", y = ""] = race.deviations?.get(key)?.split(",") ?? [];
  return x === "" ? {} : { x: Number.parseFloat(x), y: Number.parseFloat(y) };
}
