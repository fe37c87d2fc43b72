import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { flight } from "../flight/flight.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { forEachSpawner } from "./attachedSpawners.ts";
import type { PlayerBody } from "./PlayerBody.ts";

const EXIT = PlatformService.getAnimID("exit");

/** The level is won: the player flies out of the picture, and nobody can steer or hurt him any more. */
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
  // Nobody would tell when the player is gone.
  else flight.levelEndTimer.activate();
}

/** Who winced, or sat in a ride, when the level was won has been given another pose since: the level would never end. */
export function keepLeaving(player: PlayerBody): void {
  if (flight.levelEndTimer.active || player.currentAnimation === EXIT) return;
  flyOff(player);
}
