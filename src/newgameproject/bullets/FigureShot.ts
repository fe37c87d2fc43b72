import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { Bullet } from "./Bullet.ts";
import type { BulletKind } from "./BulletKind.ts";
import { type HitArea, measureHitArea } from "./hitArea.ts";
import { getShotFigure } from "./ShotLook.ts";

/** A shot with a figure of its own, which plays animations from their beginning and learns when they end. */
export abstract class FigureShot extends Bullet {
  protected readonly figure: SkeletonAnimation;
  private readonly area: HitArea = { width: 0, height: 0, isCommon: true };

  constructor(kind: BulletKind) {
    super(kind);
    this.figure = new SkeletonAnimation(this, getShotFigure(kind.traits.figure));
  }

  /** Does nothing, because each shot already has its figure. */
  override prepareLooks(): void {}

  protected override showAnimation(id: number, loops = this.kind.traits.playsOnce ? 1 : -1): void {
    const { figure, area } = this;
    const { skeleton } = figure.gameSkeleton;
    this.animation = figure;
    skeleton.setToSetupPose();
    figure.rootBone?.setScale(1, 1);
    figure.rootBone?.setRotation(0);
    figure.begin(id, loops);
    measureHitArea(skeleton, area);
    this.box.area = area;
    figure.rootBone?.setScale(this.scaleX, this.scaleY);
    figure.updateFrame();
  }
}
