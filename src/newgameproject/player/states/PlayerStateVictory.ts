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

/** The player cheers for a moment before the level ends. */
export class PlayerStateVictory extends FlyingState {
  readonly id = StateId.VICTORY;
  private readonly timer = new Timer(2);

  enterState(): void {
    this.timer.activate();
    this.play(0, 1);
    // The level counts as won now: the triggers are released, and the remaining coins fly to the player.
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
    // Move the player along, or he would sink off the screen, because the land still moves past.
    this.movement.applyMovement();
    if (!this.timer.update(1)) return null;
    this.timer.deactivate();
    flight.levelEndTimer.deactivate();
    showLevelClear();
    return null;
  }
}
