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

/** The line on the screen below which a hill hides everything. */
export type Crest = Readonly<Pick<RoadSegment, "clipY">>;

/** A skeleton on the road. It is drawn at the place of its owner, and smaller the further away it is. */
export class RoadFigure extends SkeletonAnimation {
  declare readonly owner: Entity;
  /** The place of the figure's lower edge on the screen. */
  readonly screen = new Point();
  /** How many pixels one unit of the skeleton takes. */
  drawScale = 1;
  /** How many pixels below its place the figure is drawn. Its collision box doesn't move. */
  sunk = 0;
  /** If this is more than 1, the figure stays solid for longer as the camera comes near, and then fades faster. */
  solidity = 1;
  /** How high the figure reaches, as a factor of its box's height. This much can be visible above a crest. */
  tallness = 1;
  private visibility = 1;
  private readonly roadUnits: number;
  private readonly mask: CrestMask;

  /** `size` is the width of the skeleton's box in half-widths of the road. */
  constructor(owner: Entity, resources: SkeletonResources, size: number) {
    super(owner, resources);
    // A skeleton whose file is still loading has no width.
    this.roadUnits = (RoadSegment.roadWidth * size) / Math.max(1, this.getWidth());
    this.mask = new CrestMask(this.gameSkeleton.skeleton);
  }

  /** The width of the figure's box, in road units. */
  get widthOnRoad(): number {
    return this.roadUnits * this.getWidth();
  }

  /** Puts the figure on the segment below its owner, and moves its animation on by one step. */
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

  /**
   * Sets the owner's bounds to the figure's box on the screen. They are whole pixels, because fractions would allocate
   * memory.
   */
  updateOwnerBounds(): void {
    const { owner, screen, drawScale } = this;
    const halfWidth = (this.getWidth() * drawScale) / 2;
    owner.left = (screen.x - halfWidth) | 0;
    owner.right = (screen.x + halfWidth) | 0;
    owner.top = (screen.y - this.getHeight() * drawScale) | 0;
    owner.bottom = screen.y | 0;
  }

  /** Draws the part of the figure that is above the crest of a hill in front of it. */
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

/** Returns the skeleton for a look. All objects with that look share its images during a race. */
export function shareSkeleton(look: string, folder: string, scale: number): SkeletonResources {
  const { skeletonCache } = race;
  const resources = skeletonCache.get(look) ?? new SkeletonResources(folder, scale);
  skeletonCache.set(look, resources);
  return resources;
}
