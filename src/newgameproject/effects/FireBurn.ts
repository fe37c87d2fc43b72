import type { VFX } from "../../gamemanager/animation/VFX.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { FireVFX } from "./FireVFX.ts";

/** Flames are made for something of this width. */
const USUAL_WIDTH = 80;
/** On whoever is larger, they leave his face free. */
const MOST = 1.3;
/** They are painted for planes, which fly up the screen and leave them behind. */
const UPWARDS = 180;

/** Sets a machine on fire, at those of its bones that have "fire" in their names. */
export class FireBurn extends Part {
  private readonly bones: readonly Bone[];
  private readonly flames: VFX[] = [];

  constructor(private readonly target: Entity) {
    super();
    const bones = target.gameSkeleton?.skeleton.bones ?? [];
    this.bones = bones.filter(({ data }) => Utility.containsIgnoreCase(data.name, "fire"));
  }

  get burning(): boolean {
    return this.flames.length > 0;
  }

  start(): void {
    if (this.burning) return;
    const { target: caller, bones } = this;
    const width = (caller.animation?.getWidth() ?? 0) / bones.length;
    const scale = Utility.clamp(width / USUAL_WIDTH, 1, MOST);
    for (const bone of bones) {
      const settings = { caller, loopCount: -1, rotation: UPWARDS, scale };
      const flame = FireVFX.createFireVFX(FireVFX.FIRE_BIG, bone, settings);
      if (flame) this.flames.push(flame);
    }
  }

  stop(): void {
    for (const flame of this.flames) flame.setRemove(true);
    while (this.flames.length > 0) this.flames.pop();
  }
}
