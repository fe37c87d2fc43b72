import { readMixing } from "../../gamemanager/animation/animationTexts.ts";
import type { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { DepthBox, getParallaxFactor } from "../../gamemanager/decorations/DepthBox.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import type { Edges } from "../../gamemanager/geometry/Edges.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { CustomAnimSettings } from "./customAnimSettings.ts";
import type { Enemy } from "./Enemy.ts";
import { findTargetBones } from "./TargetBones.ts";

const DEFAULT = PlatformService.getAnimID("default");
/** How far the bounds reach around the hit areas. */
const MARGIN = 20;

/** Draws a toy at its place, with its rotation and depth. */
export class ToyFigure extends Part {
  /** The bone with which it aims. */
  readonly eye: Bone | null;
  private readonly shadow: Bone | null;
  /** The bone that moves the whole toy except its shadow. */
  private readonly whole: Bone | null;
  /** -1 if the figure is mirrored. */
  facingSign: number;
  private readonly depth: DepthBox;
  private readonly paintPosition = new Point();

  constructor(
    private readonly toy: Enemy,
    private readonly animation: SkeletonAnimation,
    private readonly settings: CustomAnimSettings,
  ) {
    super();
    const { skeleton } = animation.gameSkeleton;
    this.eye = findTargetBones(skeleton.bones)[0] ?? null;
    this.shadow = skeleton.findBone("shadow");
    this.whole = skeleton.findBone("whole");
    this.facingSign = toy.facing;
    this.depth = new DepthBox(toy.position);
    if (settings.mixing) readMixing(animation.gameSkeleton, settings.mixing, toy.name);
    this.playStart();
    this.readDepth();
  }

  /**
   * Plays the first animation. "entry*1" plays once, and then the next one follows. The animation of a toy that arrives
   * in a plane also plays only once.
   */
  private playStart(): void {
    // A switch may have changed the record since the settings were read.
    const text = this.toy.mapInfo?.attributes.get("animToSet") ?? this.settings.animToSet;
    const [name = "", loops = text.includes("plane") ? "1" : "-1"] = text.split("*");
    const isKnown = this.animation.gameSkeleton.skeleton.data.findAnimation(name) !== null;
    this.animation.begin(isKnown ? PlatformService.getAnimID(name) : DEFAULT, Number(loops));
  }

  override comeBack(): void {
    this.playStart();
  }

  private readDepth(): void {
    const { depth, toy, animation, settings } = this;
    if (settings.moveWithPlayer !== null) {
      toy.moveWithPlayer = true;
      toy.position.z = settings.moveWithPlayer;
    }
    depth.lockX = settings.lockX;
    depth.lockY = settings.lockY;
    depth.parallaxFactor = getParallaxFactor(toy.position.z);
    depth.setSize(animation.getWidth() * toy.scaleX, animation.getHeight() * toy.scaleY);
  }

  update(): void {
    const { toy, animation, settings, depth, paintPosition } = this;
    animation.rootBone?.setScale(toy.scaleX, toy.scaleY);
    animation.gameSkeleton.skeleton.setFlipX(this.facingSign < 0);
    if (settings.fixedTargetBoneRotation !== 0 && !settings.rotateTargetBone)
      this.eye?.setRotation(settings.fixedTargetBoneRotation);
    depth.measureOffset(CameraController.cameraRect);
    paintPosition.setXY(toy.position.x + depth.offsetX, toy.position.y + depth.offsetY);
    animation.setSkeletonTransform(paintPosition, toy.rotation);
    this.dropShadow();
  }

  /**
   * Keeps the shadow on the same side however the toy turns, because the sun doesn't move. The shadow follows leaps to
   * the side, but not upwards.
   */
  private dropShadow(): void {
    const { shadow, whole } = this;
    if (!shadow) return;
    const { x, y } = shadow.data;
    const angle = (this.toy.rotation * Math.PI) / 180;
    const sine = Math.sin(angle);
    const cosine = Math.cos(angle);
    shadow.setPosition(x * cosine + y * sine + (whole?.x ?? 0), y * cosine - x * sine);
  }

  measure(edges: Edges): void {
    const { collision } = this.toy;
    if (!collision || this.depth.parallaxFactor !== 0) {
      this.depth.spread(edges);
      return;
    }
    edges.left = collision.getLeft() - MARGIN;
    edges.right = collision.getRight() + MARGIN;
    edges.top = collision.getTop() - MARGIN;
    edges.bottom = collision.getBottom() + MARGIN;
  }
}
