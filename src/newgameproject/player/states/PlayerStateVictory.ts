import { Timer } from "../../../gamemanager/Timer.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { flight, showLevelClear } from "../../flight/flight.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { FlyingState, StateId } from "./PlayerState.ts";

const id = PlatformService.getAnimID;
const POSES = {
  land: [id("victoryPoseStart"), id("victoryPose")],
  air: [id("victoryPoseStart"), id("victoryPose")],
  water: [id("waterVictoryPoseStart"), id("waterVictoryPose")],
} as const;
const FOR_EVER = -1;

/** Cheers for a moment before the level is over. */
export class PlayerStateVictory extends FlyingState {
  readonly id = StateId.VICTORY;
  private readonly timer = new Timer(2);

  enterState(): void {
    this.timer.activate();
    this.play(0, 1);
    // He has let go of everything, and what was won flies to him.
    flight.levelExitStarted = true;
    MusicManager.fadeBehind();
  }

  private play(pose: 0 | 1, loops: number) {
    this.player.animation?.setAnimation(POSES[this.player.movementType][pose], true, loops);
  }

  override stateAnimationComplete(): void {
    this.play(1, FOR_EVER);
  }

  updateState(): number | null {
    // The land still runs past: he would sink out of the picture.
    this.movement.applyMovement();
    if (!this.timer.update(1)) return null;
    this.timer.deactivate();
    flight.levelEndTimer.deactivate();
    showLevelClear();
    return null;
  }
}
