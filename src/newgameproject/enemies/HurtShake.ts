import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { findNearestBone } from "../effects/findNearestBone.ts";

const SMALL = PlatformService.getAnimID("test");
const BIG = PlatformService.getAnimID("test2");

/** Shakes a figure where it is hit. The movement comes from a small figure, whose bone leads the way. */
export class HurtShake extends Part implements AnimationEventListener {
  private readonly shakeSkeleton: GameSkeleton | null;
  private readonly leader: Bone | null;
  private readonly shakeBones: readonly Bone[];
  private shakenBone: Bone | null = null;
  /** The bone's place at rest. */
  private shakenBoneX = 0;
  private shakenBoneY = 0;

  constructor(owner: Entity) {
    super();
    const resources = SharedAssets.getSkeleton("Images/GameObjects/enemies/shakeSkeleton", 1);
    this.shakeSkeleton = resources && new GameSkeleton(this, resources);
    this.leader = this.shakeSkeleton?.skeleton.findBone("shake") ?? null;
    this.shakeBones = findBones(owner);
  }

  start(source: Entity | null, isBig: boolean): void {
    this.stop();
    const bone = this.shakeBones[findNearestBone(this.shakeBones, source)];
    if (!bone || !this.shakeSkeleton) return;
    this.shakenBone = bone;
    this.shakenBoneX = bone.x;
    this.shakenBoneY = bone.y;
    this.shakeSkeleton.setAnimation(isBig ? BIG : SMALL, 1);
  }

  /** Call this after the figure has taken its pose. */
  update(): void {
    if (!this.shakenBone) return;
    this.shakeSkeleton?.update();
    // The update may have ended the shake.
    if (this.leader)
      this.shakenBone?.setPosition(this.shakenBoneX + this.leader.x, this.shakenBoneY + this.leader.y);
  }

  private stop(): void {
    this.shakenBone?.setPosition(this.shakenBoneX, this.shakenBoneY);
    this.shakenBone = null;
  }

  onAnimationComplete(): void {
    this.stop();
  }

  deallocate(): void {
    this.shakeSkeleton?.dispose();
  }
}

/** Returns the bones "shakeBone", "shakeBone2", "shakeBone3" and so on. */
function findBones({ gameSkeleton }: Entity): Bone[] {
  const bones: Bone[] = [];
  const skeleton = gameSkeleton?.skeleton;
  for (let bone = skeleton?.findBone("shakeBone"); bone; ) {
    bones.push(bone);
    bone = skeleton?.findBone(`shakeBone${bones.length + 1}`);
  }
  return bones;
}
