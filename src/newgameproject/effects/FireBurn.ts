import type { VFX } from "../../gamemanager/animation/VFX.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { FireVFX } from "./FireVFX.ts";

/** The width for which the flames are drawn. */
const USUAL_WIDTH = 80;
/** The largest scale of the flames, so that they don't cover the face of a large toy. */
const MOST = 1.3;
/** The flames are drawn for planes, which fly up the screen and leave them behind. So turn them round. */
const UPWARDS = 180;

/** Sets a machine on fire, at its bones with "fire" in their names. */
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
