import { needBone } from "../../gamemanager/gui/figures.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

const BOOST_SIZE = 2.6;
/** The flames stay off up to this speed, because the kart rolls a little before the count-down. */
const LEAST_SPEED = 10;
const HASTE = 0.25;

/** The flames at the exhaust pipes of the player's kart. They light as it drives off, and grow during a boost. */
export class ExhaustFlames {
  private size = 0;
  private readonly left: Bone;
  private readonly right: Bone;

  constructor(kart: GameSkeleton) {
    this.left = needBone(kart, "flameLeft");
    this.right = needBone(kart, "flameRight");
  }

  update(speed: number, isBoosting: boolean): void {
    const wanted = isBoosting ? BOOST_SIZE : Number(speed > LEAST_SPEED);
    this.size = Utility.lerp(this.size, wanted, HASTE);
    this.left.setUniformScale(this.size);
    this.right.setUniformScale(this.size);
  }
}
