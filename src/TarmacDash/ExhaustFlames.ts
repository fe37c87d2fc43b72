import { needBone } from "../gamemanager/figures.ts";
import { Utility } from "../gamemanager/Utility.ts";
import type { Bone } from "../skeletal/Bone.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";

const BOOST_SIZE = 3;
const HASTE = 0.25;

/** The flames at the pipes of the player's kart: they grow while it boosts, whatever animation plays. */
export class ExhaustFlames {
  private readonly left: Bone;
  private readonly right: Bone;

  constructor(kart: GameSkeleton) {
    this.left = needBone(kart, "flameLeft");
    this.right = needBone(kart, "flameRight");
  }

  update(isBoosting: boolean): void {
    const size = Utility.lerp(this.left.scaleX, isBoosting ? BOOST_SIZE : 1, HASTE);
    this.left.setUniformScale(size);
    this.right.setUniformScale(size);
  }
}
