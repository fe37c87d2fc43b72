import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { float, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";

export const dieExplosionSettings = new Settings({
  randomBlasts: optional(joined(",", text), ["smallBlast", "inAirExplosionBIG"]),
  /** Seconds between two blasts. */
  dieBlastTime: optional(float, 0.2),
});

export type BlastSettings = ReturnType<typeof dieExplosionSettings.read>;

const BIG_BLAST = VFXData.getVFX("inAirExplosionBIG", EffectKind.SKELETON_NORMAL);
const BIG_SIZE = 1.5;

/** Blows up a beaten object bit by bit, at its bones with the name "explosion". */
export class DieExplosions extends Part {
  /** The number of the event with which figures ask for the big blast. */
  static readonly BIG_BLAST = 70;

  private readonly timer: Timer;
  private readonly blasts: readonly VFXData[];
  private readonly bones: readonly Bone[];

  constructor(
    private readonly owner: Entity,
    { randomBlasts, dieBlastTime }: BlastSettings,
  ) {
    super();
    this.timer = new Timer(dieBlastTime);
    this.blasts = randomBlasts.map((name) => VFXData.getVFX(name, EffectKind.SKELETON_NORMAL));
    const bones = owner.gameSkeleton?.skeleton.bones ?? [];
    this.bones = bones.filter(({ data }) => data.name.includes("explosion"));
  }

  start(): void {
    if (!this.timer.active) this.timer.activate();
  }

  stop(): void {
    this.timer.deactivate();
  }

  update(): void {
    if (!this.timer.update(1)) return;
    const bone = draw(this.bones);
    const blast = draw(this.blasts);
    if (bone && blast) VFXData.createVFX(blast, bone, { caller: this.owner, scale: bone.scaleX });
  }

  /** The last and biggest explosion, at the bones that the figure names, or at all of them. */
  bigBlast(names = ""): void {
    this.stop();
    const { owner, bones } = this;
    const named = names === "" ? bones : bones.filter(({ data }) => names.includes(data.name));
    const places = named.length > 0 ? named : [owner.position];
    for (const place of places) VFXData.createVFX(BIG_BLAST, place, { caller: owner, scale: BIG_SIZE });
  }
}

const draw = <T>(list: readonly T[]): T | null => list[PlatformService.getRandom(list.length)] ?? null;
