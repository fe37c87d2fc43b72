import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { flight } from "../flight/flight.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { forEachSpawner } from "./attachedSpawners.ts";
import type { PlayerBody } from "./PlayerBody.ts";

const EXIT = PlatformService.getAnimID("exit");

/** Ends a level that was won. The player flies off the screen, and can't be steered or hurt any more. */
export function leaveLevel(player: PlayerBody): void {
  if (flight.levelExitStarted) return;
  flight.levelExitStarted = true;
  MusicManager.fadeBehind();
  SoundRegistry.playSound(flightSounds.levelCleared);
  player.velocity.y = 0;
  KeyboardController.releaseAndLock(player.playerId);
  player.collision?.setCollisionLayer("ignoreCollisions");
  forEachSpawner(player, (spawner) => {
    spawner.stopSpawning();
    spawner.removeBeams();
  });
  flyOff(player);
}

function flyOff(player: PlayerBody): void {
  if (player.gameSkeleton?.skeleton.data.findAnimationById(EXIT))
    player.animation?.setAnimation(EXIT, true, 1);
  // Without an exit animation, a timer ends the level.
  else flight.levelEndTimer.activate();
}

/**
 * Starts the exit again if another animation has replaced it, or the level would never end. Wincing and leaving a ride
 * do that.
 */
export function keepLeaving(player: PlayerBody): void {
  if (flight.levelEndTimer.active || player.currentAnimation === EXIT) return;
  flyOff(player);
}
