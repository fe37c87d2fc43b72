import { GameObject } from "../gamemanager/GameObject.ts";
import { SkeletonAnimation } from "../gamemanager/SkeletonAnimation.ts";
import { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import { KartMotion } from "./KartMotion.ts";
import type { PowerUpData } from "./PowerUpData.ts";
import { ProjectedPoint } from "./ProjectedPoint.ts";
import type { RoadSegment } from "./RoadSegment.ts";

const SKELETON_SCALE = 0.25;

/** What the player's kart and its rivals have in common. */
export abstract class Kart extends GameObject {
  /** The segment whose lists hold the kart. */
  declare segment: RoadSegment | null;
  readonly figure: SkeletonAnimation;
  readonly motion = new KartMotion();
  /** Where the kart was last projected to, in `exactX` and `exactY` unrounded. */
  readonly screenPoint = new ProjectedPoint();
  /** Road units for each step. */
  speed = 0;
  /** 1 leads the race. */
  place = 0;
  /** Place on the starting grid. */
  positionNumber = 0;
  /** Road units driven since the start line. */
  distance = 0;
  /** Blinks after a hit. */
  isHit = false;
  heldItem: PowerUpData | null = null;
  /** A new item can be used a moment after it was received. */
  itemReady = false;

  constructor(typeId: number, folder: string, layer: string) {
    super(typeId);
    this.figure = new SkeletonAnimation(this, new SkeletonResources(folder, SKELETON_SCALE));
    this.animation = this.figure;
    this.setLayer(layer);
  }

  private setLayer(_layer: string) {}

  /** Above the road; 0 on the ground. */
  get height(): number {
    return this.motion.height;
  }

  /** Blinks for so many seconds. */
  onHit(_seconds: number): void {}
}
