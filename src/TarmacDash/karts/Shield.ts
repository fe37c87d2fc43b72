import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Kart } from "./Kart.ts";

const SECONDS = 5;

/** A shield around a kart for a few seconds. Nothing slows the kart down, and karts that touch it are pushed aside. */
export class Shield {
  private readonly timer = new Timer(SECONDS);
  private effect: VFX | null = null;

  get isUp(): boolean {
    return this.timer.active;
  }

  raise(kart: Kart, animation: number): void {
    const { rootBone } = kart.figure;
    this.timer.activate();
    if (rootBone) {
      this.effect = VFX.createVFX(animation, rootBone, { caller: kart, loopCount: -1, keepsSize: true });
    }
  }

  update(timeScale: number): void {
    if (!this.timer.update(timeScale)) return;
    this.timer.deactivate();
    this.effect?.setRemove(true);
    this.effect = null;
  }

  /** Forgets the effect when it has ended, because it may soon be used for something else. */
  forgetEffect(effect: Entity): void {
    if (effect === this.effect) this.effect = null;
  }
}
