import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { race } from "../race.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { CrestMask } from "./CrestMask.ts";
import { RoadSegment } from "./RoadSegment.ts";

/** The line on the screen below which a hill hides things. */
export type Crest = Readonly<Pick<RoadSegment, "clipY">>;

/** A skeleton that stands on the road: drawn where its owner's place is seen, and smaller with the distance. */
export class RoadFigure extends SkeletonAnimation {
  declare readonly owner: Entity;
  /** The foot on the screen. */
  readonly screen = new Point();
  /** Pixels for one unit of the skeleton. */
  drawScale = 1;
  /** So many pixels below its place it is drawn. Its box stays where it is. */
  sunk = 0;
  /** Above 1 it stays solid for longer as the camera comes near, and then fades the faster. */
  solidity = 1;
  /** How high its picture reaches, in heights of its box: so much may show above a crest. */
  tallness = 1;
  private visibility = 1;
  private readonly roadUnits: number;
  private readonly mask: CrestMask;

  /** `size` is the width of the skeleton's box in half-widths of the road. */
  constructor(owner: Entity, resources: SkeletonResources, size: number) {
    super(owner, resources);
    // A skeleton whose file is on its way has no width.
    this.roadUnits = (RoadSegment.roadWidth * size) / Math.max(1, this.getWidth());
    this.mask = new CrestMask(this.gameSkeleton.skeleton);
  }

  /** Of its box, in road units. */
  get widthOnRoad(): number {
    return this.roadUnits * this.getWidth();
  }

  /** Takes its place on the segment under the owner, and moves on by one step. */
  standOn(segment: RoadSegment): void {
    const { screen, rootBone, gameSkeleton } = this;
    const { position } = this.owner;
    screen.setPoint(position);
    segment.projectToScreen(screen);
    const { depth, visibility } = segment.lookAt(position);
    this.drawScale = ((SCREEN_CENTER_X * TarmacDashMap.cameraDepth) / Math.abs(depth)) * this.roadUnits;
    this.visibility = visibility;
    rootBone?.setScale(this.drawScale, this.drawScale);
    gameSkeleton.skeleton.setPosition(screen.x, screen.y);
    gameSkeleton.updateWithFrameSkip(this.owner.animationFrameSkip);
  }

  /** The owner's bounds are the box of its figure on the screen, in whole pixels: fractions would be garbage here. */
  updateOwnerBounds(): void {
    const { owner, screen, drawScale } = this;
    const halfWidth = (this.getWidth() * drawScale) / 2;
    owner.left = (screen.x - halfWidth) | 0;
    owner.right = (screen.x + halfWidth) | 0;
    owner.top = (screen.y - this.getHeight() * drawScale) | 0;
    owner.bottom = screen.y | 0;
  }

  /** Draws what a hill in front leaves to be seen above its crest. */
  paint(batch: Batch, crest: Crest): void {
    const { screen, drawScale, visibility } = this;
    const { skeleton } = this.gameSkeleton;
    const { a } = skeleton.color;
    if (visibility === 0 || screen.y - this.tallness * this.getHeight() * drawScale >= crest.clipY) return;
    this.mask.cutAt(crest, this);
    skeleton.color.a = a * Math.min(1, visibility * this.solidity);
    this.shiftBones(1);
    GameSkeleton.drawSkeleton(batch, skeleton);
    this.shiftBones(-1);
    skeleton.color.a = a;
  }

  private shiftBones(way: 1 | -1) {
    if (this.sunk === 0) return;
    const { bones } = this.gameSkeleton.skeleton;
    for (const bone of bones) bone.worldY += way * this.sunk;
  }
}

/** Objects of one look share their pictures for the length of a race. */
export function shareSkeleton(look: string, folder: string, scale: number): SkeletonResources {
  const { skeletonCache } = race;
  const resources = skeletonCache.get(look) ?? new SkeletonResources(folder, scale);
  skeletonCache.set(look, resources);
  return resources;
}
