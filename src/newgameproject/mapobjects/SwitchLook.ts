import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { initSwitchAnimIds } from "../ids/animationIds.ts";
import { nameSounds } from "../sound/nameSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const { ids: sound, register } = nameSounds({ flip: [379, "audio/surrounding/switch"] });

/** A lamp that is on or off, or a lever that moves from one side to the other. */
export class SwitchLook extends SkeletonAnimation {
  private readonly ids = initSwitchAnimIds();

  private constructor(
    owner: GameObject,
    resources: NonNullable<ReturnType<typeof SharedAssets.getSkeleton>>,
    private readonly isLever: boolean,
  ) {
    super(owner, resources);
    this.gameSkeleton.skeleton.color.setColor(owner.tintColor);
    this.begin(isLever ? this.ids.lever_off_idle : this.ids.off, -1);
  }

  /** Null for a switch that can't be seen. */
  static create(owner: GameObject, kind: string): SwitchLook | null {
    if (kind !== "lights" && kind !== "lever") return null;
    register();
    const { switchScale } = SharedAssets.figureScales;
    const resources = SharedAssets.getSkeleton("Images/GameObjects/Switch/", switchScale);
    return resources && new SwitchLook(owner, resources, kind === "lever");
  }

  show(isOn: boolean, isSilent: boolean): void {
    const { ids, isLever } = this;
    if (isLever) {
      this.setAnimation(isOn ? ids.lever_off_to_on : ids.lever_on_to_off, true, 1);
      return;
    }
    this.setAnimation(isOn ? ids.on : ids.off, false, -1);
    if (!isSilent) SoundRegistry.playSound(sound.flip);
  }

  /** The lever has arrived. */
  onComplete(animationId: number): void {
    const { ids } = this;
    if (animationId === ids.lever_off_to_on) this.setAnimation(ids.lever_on_idle, false, -1);
    if (animationId === ids.lever_on_to_off) this.setAnimation(ids.lever_off_idle, false, -1);
  }
}
