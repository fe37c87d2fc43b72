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

/** Lets a figure tremble where it is hit. How it trembles is drawn: the bone of a small figure leads the way. */
export class HurtShake extends Part implements AnimationEventListener {
  private readonly motion: GameSkeleton | null;
  private readonly leader: Bone | null;
  private readonly bones: readonly Bone[];
  private shaken: Bone | null = null;
  private restX = 0;
  private restY = 0;

  constructor(owner: Entity) {
    super();
    const resources = SharedAssets.getSkeleton("Images/GameObjects/enemies/shakeSkeleton", 1);
    this.motion = resources && new GameSkeleton(this, resources);
    this.leader = this.motion?.skeleton.findBone("shake") ?? null;
    this.bones = findBones(owner);
  }

  start(source: Entity | null, isBig: boolean): void {
    this.stop();
    const bone = this.bones[findNearestBone(this.bones, source)];
    if (!bone || !this.motion) return;
    this.shaken = bone;
    this.restX = bone.x;
    this.restY = bone.y;
    this.motion.setAnimation(isBig ? BIG : SMALL, 1);
  }

  /** After the figure has taken its pose. */
  update(): void {
    if (!this.shaken) return;
    this.motion?.update();
    if (this.leader) this.shaken?.setPosition(this.restX + this.leader.x, this.restY + this.leader.y);
  }

  private stop(): void {
    this.shaken?.setPosition(this.restX, this.restY);
    this.shaken = null;
  }

  onAnimationComplete(): void {
    this.stop();
  }
  onAnimationEvent(): void {}
  onAnimationSwitched(): void {}

  deallocate(): void {
    this.motion?.dispose();
  }
}

/** "shakeBone", "shakeBone2", "shakeBone3" ... */
function findBones({ gameSkeleton }: Entity): Bone[] {
  const bones: Bone[] = [];
  const skeleton = gameSkeleton?.skeleton;
  for (let bone = skeleton?.findBone("shakeBone"); bone; ) {
    bones.push(bone);
    bone = skeleton?.findBone(`shakeBone${bones.length + 1}`);
  }
  return bones;
}
