/*
 * Shows the state of a switch as a figure. The switch calls show when it goes on or off. A lamp
 * changes its picture at once, while a lever first plays a movement, and the switch must pass the
 * end of that movement to onComplete so that the lever comes to rest.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { GameIds } from "../ids/GameIds.ts";
import { nameSounds } from "../sound/nameSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const { ids: sound, register } = nameSounds({ flip: [379, "audio/surrounding/switch"] });

const ids = GameIds.initSwitchAnimIds();
const LAMP = { on: ids.on, off: ids.off };
const LEVER = {
  on: ids.lever_on_idle,
  off: ids.lever_off_idle,
  turnsOn: ids.lever_off_to_on,
  turnsOff: ids.lever_on_to_off,
};

/** A lamp that is on or off, or a lever that moves from one side to the other. */
export class SwitchLook extends SkeletonAnimation {
  private constructor(
    owner: GameObject,
    resources: NonNullable<ReturnType<typeof SharedAssets.getSkeleton>>,
    private readonly isLever: boolean,
  ) {
    super(owner, resources);
    this.gameSkeleton.skeleton.color.setColor(owner.tintColor);
    this.begin(isLever ? LEVER.off : LAMP.off, -1);
  }

  /** Returns null for a switch that is invisible. */
  static create(owner: GameObject, kind: string): SwitchLook | null {
    if (kind !== "lights" && kind !== "lever") return null;
    register();
    const { switchScale } = SharedAssets.figureScales;
    const resources = SharedAssets.getSkeleton("Images/GameObjects/Switch/", switchScale);
    // Without the figure's resources the result is null as well, and the switch is treated as
    // invisible.
    return resources && new SwitchLook(owner, resources, kind === "lever");
  }

  show(isOn: boolean, isSilent: boolean): void {
    // The lever plays its movement whatever isSilent says, and without the sound of the lamp.
    if (this.isLever) {
      this.setAnimation(isOn ? LEVER.turnsOn : LEVER.turnsOff, true, 1);
      return;
    }
    const picture = isOn ? LAMP.on : LAMP.off;
    // A lamp that already shows this picture neither restarts it nor makes a sound.
    if (picture === this.currentAnimation) return;
    this.setAnimation(picture, false, -1);
    if (!isSilent) SoundRegistry.playSound(sound.flip);
  }

  /** Called when the lever has reached the other side. */
  onComplete(animationId: number): void {
    // Replaces the finished movement by the matching resting animation. The ends of other
    // animations are ignored.
    if (animationId === LEVER.turnsOn) this.setAnimation(LEVER.on, false, -1);
    if (animationId === LEVER.turnsOff) this.setAnimation(LEVER.off, false, -1);
  }
}
