import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const FIGURE = "Images/GameObjects/FormationBlasts";
const GROUPS = ["A", "B", "C", "D", "E", "F"];

/** Blasts that run along some bones, one after the other. */
interface FormationBlastSet {
  readonly effect: VFXData;
  readonly timer: Timer;
  readonly loopCount: number;
  readonly followsBone: boolean;
  readonly bones: readonly Bone[];
  next: number;
}

/** The blasts that a boss sets off around it. An invisible figure at one of its bones controls where and when. */
export class FormationBlasts extends Part implements AnimationEventListener {
  private readonly figure: GameSkeleton | null;
  private readonly groups = new Map<string, readonly Bone[]>();
  private readonly running: FormationBlastSet[] = [];

  constructor(
    private readonly ownerBone: Bone,
    private readonly owner: Entity,
  ) {
    super();
    const resources = SharedAssets.getSkeleton(FIGURE, SharedAssets.figureScales.formationAttackScale);
    this.figure = resources && new GameSkeleton(this, resources);
    for (const letter of GROUPS) this.groups.set(letter, this.getGroup(letter));
  }

  /** Returns the bones A1, A2, A3 and so on. */
  private getGroup(letter: string): Bone[] {
    const bones: Bone[] = [];
    for (let bone = this.findBone(`${letter}1`); bone; bone = this.findBone(`${letter}${bones.length + 1}`))
      bones.push(bone);
    return bones;
  }

  private findBone(name: string): Bone | null {
    return this.figure?.skeleton.findBone(name) ?? null;
  }

  playAnimation(name: string): void {
    this.figure?.setAnimation(PlatformService.getAnimID(name), 1);
  }

  update(): void {
    const { figure, ownerBone, owner, running } = this;
    figure?.skeleton.setPosition(ownerBone.worldX, ownerBone.worldY);
    figure?.update();
    for (let index = running.length - 1; index >= 0; index--) {
      const set = running[index]!;
      if (set.timer.update(owner.timeScale)) this.fire(set);
      if (set.next >= set.bones.length) running.splice(index, 1);
    }
  }

  /** Sets off the next blast, or all at once if there is no time between them. */
  private fire(set: FormationBlastSet): void {
    const { bones, timer } = set;
    const last = timer.limit === 0 ? bones.length : set.next + 1;
    for (; set.next < last; set.next++) this.blast(set, bones[set.next]!);
  }

  private blast({ effect, loopCount, followsBone }: FormationBlastSet, bone: Bone): void {
    VFXData.createVFX(effect, followsBone ? bone : { x: bone.worldX, y: bone.worldY }, {
      caller: this.owner,
      loopCount,
      scale: bone.getWorldScaleX() * this.ownerBone.getWorldScaleX(),
    });
  }

  /**
   * Reads "kind|animation|seconds|bones". Before the bones, there may be the number of loops, and whether the blast
   * follows its bone.
   */
  onAnimationEvent({ text }: Readonly<AnimationEvent>): void {
    const fields = text.split("|");
    const [kind, animation, seconds] = fields;
    if (animation === undefined || seconds === undefined) return;
    const [loops = "1", follows = "false"] = fields.slice(3, -1);
    const timer = new Timer(Number.parseFloat(seconds));
    timer.activate();
    this.running.push({
      effect: VFXData.getVFX(
        animation,
        kind === "additive" ? EffectKind.SKELETON_ADDITIVE : EffectKind.SKELETON_NORMAL,
      ),
      timer,
      loopCount: Number.parseInt(loops, 10),
      followsBone: follows.toLowerCase() === "true",
      bones: this.findBones(fields.at(-1) ?? ""),
      next: 0,
    });
  }

  /** Returns a whole group for "A", or some bones of it for "A1,A3". */
  private findBones(names: string): readonly Bone[] {
    const group = this.groups.get(names.charAt(0)) ?? [];
    if (names.length <= 1) return group;
    return names.split(",").flatMap((name) => group.filter(({ data }) => data.name === name));
  }

  deallocate(): void {
    this.figure?.dispose();
  }
}
