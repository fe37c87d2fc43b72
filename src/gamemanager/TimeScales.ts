import { STEPS_PER_SECOND } from "../platform/loop/StepClock.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";
import { AudioLevels } from "../platform/sound/AudioLevels.ts";
import { ParticleEffectManager } from "./animation/ParticleEffectManager.ts";
import { Easing } from "./Easing.ts";
import { GameHooks } from "./GameHooks.ts";

const STEP_MILLISECONDS = 16;
/** The volume of the music while time doesn't run at its normal speed. */
const DUCKED = 0.3;

interface EasedChange {
  readonly player: readonly [start: number, target: number];
  readonly world: readonly [start: number, target: number];
  /** Milliseconds. */
  readonly duration: number;
  elapsed: number;
}

/** The speed of time, for slow motion. The player may have a speed of his own. */
export class TimeScales {
  static worldTimeScale = 1;
  static playerTimeScale = 1;
  private static change: EasedChange | null = null;

  /** Changes both speeds gradually within this many seconds. A change that still runs ends at once. */
  static setTimeScale(player: number, world: number, seconds: number): void {
    TimeScales.applyMusicSlowMotion(player, world);
    TimeScales.change = null;
    if (seconds <= 0) {
      TimeScales.applyTimeScale(player, world);
      return;
    }
    TimeScales.change = {
      player: [TimeScales.playerTimeScale, player],
      world: [TimeScales.worldTimeScale, world],
      duration: Math.trunc(seconds * 1000),
      elapsed: 0,
    };
  }

  /** Runs once in each step of a level. */
  static updateTimeScaleEasing(): void {
    const change = TimeScales.change;
    if (!change) return;
    const { player, world, duration } = change;
    change.elapsed += STEP_MILLISECONDS;
    TimeScales.applyTimeScale(
      Easing.easeInOutCubic(player[0], player[1], change.elapsed, duration),
      Easing.easeInOutCubic(world[0], world[1], change.elapsed, duration),
    );
    if (change.elapsed >= duration) TimeScales.change = null;
  }

  private static applyTimeScale(player: number, world: number): void {
    TimeScales.playerTimeScale = player;
    TimeScales.worldTimeScale = world;
    ParticleEffectManager.setTimeStep(STEPS_PER_SECOND / world);
  }

  /** Makes the music quieter in slow motion. It stays as it is if one slow motion follows another. */
  private static applyMusicSlowMotion(player: number, world: number): void {
    if (TimeScales.worldTimeScale !== 1 && world !== 1) return;
    const factor = player === 1 && world === 1 ? 1 : DUCKED;
    if (factor === AudioLevels.musicDuckFactor) return;
    AudioLevels.musicDuckFactor = factor;
    GameHooks.refreshMusicVolume();
  }
}

registerStatics({
  name: "TimeScales",
  phase: "level",
  _initStatic: () => TimeScales.setTimeScale(1, 1, 0),
});
