import { Animation } from "../../gamemanager/animation/Animation.ts";
import type { Measures } from "../../gamemanager/entity/Measures.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PictureCopy } from "../../platform/graphics/PictureCopy.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { type HitArea, measureHitArea } from "./hitArea.ts";
import { getImpactFeel, type ImpactFeel } from "./ImpactFeel.ts";
import { type BulletTrailMetaData, readTrails } from "./trails/BulletTrailMetaData.ts";

const FIGURES = {
  enemyBullets: () =>
    SharedAssets.getSkeleton(
      "Images/GameObjects/Bullets/enemyBullets",
      SharedAssets.figureScales.bulletsScale,
    ),
  playerBullets: () =>
    SharedAssets.getSkeleton(
      "Images/GameObjects/Bullets/playerBullets",
      SharedAssets.figureScales.bulletsScale,
    ),
  shotGunBullets: () =>
    SharedAssets.getSkeleton(
      "Images/GameObjects/Bullets/shotGunBullets",
      SharedAssets.figureScales.shotGunBulletScale,
    ),
  /** Shots that are drawn as light. */
  additive: () => SharedAssets.loadAdditiveVfxSkeletons(false),
  wave: () =>
    SharedAssets.getSkeleton(
      "Images/GameObjects/enemies/semiBosses/jumBoss/wave",
      SharedAssets.figureScales.jumBossWaveScale,
    ),
} satisfies Record<string, () => SkeletonResources | null>;

export type FigureName = keyof typeof FIGURES;

/** The place and pose in which a look is drawn. */
interface Shown {
  readonly position: Readonly<{ x: number; y: number }>;
  readonly measures: Readonly<Measures>;
  readonly isUpsideDown: boolean;
}

export function getShotFigure(name: FigureName): SkeletonResources {
  const figure = FIGURES[name]();
  if (!figure) throw new Error(`There is no figure "${name}" for shots.`);
  return figure;
}

/**
 * The look of all shots that play the same animation. Their one figure moves once in each step, and is drawn for every
 * shot.
 */
export class ShotLook extends Animation implements AnimationEventListener {
  private static readonly looks = new Map<FigureName, Map<number, ShotLook>>();
  /** Looks that have shots to draw in this frame. */
  private static readonly seen: ShotLook[] = [];
  private static step = 0;

  /** The ribbons that the shots draw behind them. */
  trails: readonly BulletTrailMetaData[] = [];
  readonly area: HitArea = { width: 0, height: 0, isCommon: true };
  readonly feel: ImpactFeel;
  private readonly figure: GameSkeleton;
  private readonly picture = new PictureCopy();
  private readonly shots: Shown[] = [];
  private lastStep = 0;

  private constructor(name: FigureName, animation: number) {
    super(null);
    this.figure = new GameSkeleton(this, getShotFigure(name));
    this.currentAnimation = animation;
    this.loopCount = -1;
    this.figure.begin(animation, -1);
    measureHitArea(this.figure.skeleton, this.area);
    this.feel = getImpactFeel(this.figure.skeleton.data, animation);
  }

  static get(figure: FigureName, animation: number): ShotLook {
    const looks = ShotLook.looks.get(figure) ?? new Map<number, ShotLook>();
    ShotLook.looks.set(figure, looks);
    const look = looks.get(animation) ?? new ShotLook(figure, animation);
    looks.set(animation, look);
    return look;
  }

  /** Returns the animation of a critical shot, or the plain one if there is none. */
  static getCritical(figure: FigureName, animation: string, name = `${animation}_CR`): number {
    const critical = PlatformService.getAnimID(name);
    return getShotFigure(figure).skeletonData?.findAnimationById(critical)
      ? critical
      : PlatformService.getAnimID(animation);
  }

  override getWidth(): number {
    return this.area.width;
  }

  override getHeight(): number {
    return this.area.height;
  }

  /** Lets every look move on by one step, the next time one of its shots asks for it. */
  static beginStep(): void {
    ShotLook.step++;
  }

  /** Plays the animation once from its beginning, for all shots of this look. */
  playOnce(): void {
    this.figure.beginAnew(this.currentAnimation, 1);
  }

  advanceFor({ measures }: Pick<Shown, "measures">): void {
    if (this.lastStep === ShotLook.step) return;
    this.lastStep = ShotLook.step;
    this.figure.setSpeedMultiplier(measures.timeScale);
    this.figure.updateWithFrameSkip(0);
  }

  // Painting.

  /** Draws the shot in the next frame. */
  show(shot: Shown): void {
    if (this.shots.length === 0) ShotLook.seen.push(this);
    this.shots.push(shot);
  }

  static paint(batch: Batch, camera: Point): void {
    const { seen } = ShotLook;
    for (let index = 0; index < seen.length; index++) seen[index]!.paintShots(batch, camera);
    while (seen.length > 0) seen.pop();
  }

  private paintShots(batch: Batch, camera: Point): void {
    const { picture, shots } = this;
    picture.clear();
    GameSkeleton.drawSkeleton(picture.batch, this.figure.skeleton);
    for (let piece = 0; piece < picture.pieceCount; piece++) {
      for (let index = 0; index < shots.length; index++) {
        const { position, measures, isUpsideDown } = shots[index]!;
        place.x = position.x - camera.x;
        place.y = position.y - camera.y;
        place.rotation = measures.rotation;
        place.scaleX = measures.scaleX;
        place.scaleY = isUpsideDown ? -measures.scaleY : measures.scaleY;
        picture.paintPiece(batch, piece, place);
      }
    }
    while (shots.length > 0) shots.pop();
  }

  // Events of the figure.

  onAnimationEvent({ text }: Readonly<AnimationEvent>): void {
    if (text.includes("trailEffect") && this.trails.length === 0)
      this.trails = readTrails(text.slice(text.indexOf(",") + 1), this.figure.skeleton);
  }

  // A look never changes its animation. Shots switch to another look instead.
  override setAnimation(): void {}
  override setLoopCount(): void {}
  override updateFrame(): void {}

  override deallocate(): void {
    this.figure.dispose();
  }

  static _deallocateStatic(): void {
    for (const looks of ShotLook.looks.values()) for (const look of looks.values()) look.deallocate();
    ShotLook.looks.clear();
    ShotLook.seen.length = 0;
  }
}

const place = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 };

registerStatics({
  name: "ShotLook",
  phase: "level",
  _deallocateStatic: ShotLook._deallocateStatic,
});
