import { Utility } from "../../gamemanager/Utility.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Player } from "../player/Player.ts";
import { angleToTarget } from "./aim.ts";

const NAME = "targetBone";

/** Eyes and guns of a toy that follow the player. */
export class TargetBones {
  private readonly bones: readonly Bone[];
  private readonly turns: readonly number[];

  /**
   * `turns` is the share of the remaining angle that the bones turn in each step: one number for all, or
   * "bone-0.1,otherBone-0.2".
   */
  constructor(bones: readonly Bone[], turns: string) {
    this.bones = findTargetBones(bones);
    const items = turns.split(",").map((item) => item.split("-"));
    const common = items.find((item) => item.length === 1)?.[0];
    this.turns = this.bones.map(({ data }) => {
      const own = items.find(([name, turn]) => turn !== undefined && name === data.name)?.[1];
      return readNumber(own ?? common ?? "0") || 0;
    });
  }

  update(player: Player): void {
    for (let index = 0; index < this.bones.length; index++) {
      const bone = this.bones[index]!;
      const current = Utility.normalizeAngle(-bone.getWorldRotationX());
      const wanted = Utility.normalizeAngle(angleToTarget(bone.worldX, bone.worldY, player));
      const step = Utility.angleDifference(current, wanted) * this.turns[index]!;
      bone.rotation += bone.skeleton.flipX ? -step : step;
    }
  }
}

export const findTargetBones = (bones: readonly Bone[]): Bone[] =>
  bones.filter(({ data }) => data.name.includes(NAME));
