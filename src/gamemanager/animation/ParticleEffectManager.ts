import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** Settings that all particles share. */
export class ParticleEffect {
  /** How many steps make up one second for particles. Slow motion takes more of them. */
  static timeStep = STEPS_PER_SECOND;
}

export class ParticleEffectManager {
  static setTimeStep(steps: number): void {
    ParticleEffect.timeStep = steps;
  }
}

registerStatics({
  name: "ParticleEffectManager",
  phase: "start",
  place: 20,
  _initStatic: () => ParticleEffectManager.setTimeStep(STEPS_PER_SECOND),
});
