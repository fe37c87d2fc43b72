import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** What all particles have in common. */
export class ParticleEffect {
  /** Steps that make up a second of theirs: more in slow motion. */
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
