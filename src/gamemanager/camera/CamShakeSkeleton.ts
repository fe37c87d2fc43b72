import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

/** If the bone moves further than this in one step, another animation has begun, so the camera doesn't follow. */
const LONGEST_STEP = 20;

/** A shake that an artist has animated. The camera follows a bone of a skeleton. */
export class CamShakeSkeleton implements AnimationEventListener {
  active = false;
  /** The camera's offset from its place, its turn in degrees, and its zoom. */
  offsetX = 0;
  offsetY = 0;
  turn = 0;
  scale = 1;
  private gameSkeleton: GameSkeleton | null = null;
  bone: Bone | null = null;
  private loopsDone = 0;
  private loopsWanted = 1;
  private lastX = 0;
  private lastY = 0;
  private lastRotation = 0;

  constructor(private readonly loadResources = () => new SkeletonResources("Images/cameraShake", 1)) {}

  /** Loads the shake ahead. Levels call this, because the first shake would otherwise load at the moment of a hit. */
  load(): GameSkeleton {
    this.gameSkeleton ??= new GameSkeleton(this, this.loadResources());
    return this.gameSkeleton;
  }

  start(animationId: number, loops: number): void {
    const gameSkeleton = this.load();
    const { skeleton } = gameSkeleton;
    skeleton.setPosition(SCREEN_CENTER_X, SCREEN_CENTER_Y);
    skeleton.updateWorldTransform();
    this.bone = skeleton.findBone("cameraBone");
    if (!this.bone) return;
    this.stop();
    this.active = true;
    this.loopsDone = 0;
    this.loopsWanted = loops;
    this.remember(this.bone);
    gameSkeleton.setAnimation(animationId, 1);
  }

  private stop(): void {
    this.active = false;
    this.offsetX = 0;
    this.offsetY = 0;
    this.turn = 0;
    this.scale = 1;
  }

  private remember(bone: Bone): void {
    this.lastX = bone.worldX;
    this.lastY = bone.worldY;
    this.lastRotation = bone.getWorldRotationX();
  }

  update(): void {
    const { bone } = this;
    if (!this.active || !bone) return;
    this.gameSkeleton?.update();
    if (!this.active) return;
    const dx = this.lastX - bone.worldX;
    const dy = this.lastY - bone.worldY;
    if (Math.abs(dx) <= LONGEST_STEP && Math.abs(dy) <= LONGEST_STEP) {
      this.offsetX += dx;
      this.offsetY += dy;
    }
    this.turn += this.lastRotation - bone.getWorldRotationX();
    this.scale = bone.getWorldScaleX();
    this.remember(bone);
  }

  onAnimationComplete(animationId: number): void {
    this.loopsDone++;
    if (this.loopsDone >= this.loopsWanted) this.stop();
    else this.gameSkeleton?.setAnimation(animationId, 1);
  }
}
