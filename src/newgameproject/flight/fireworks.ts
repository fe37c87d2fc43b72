import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { AdditiveVFX } from "../effects/AdditiveVFX.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const BURST = VFXData.getVFX(AdditiveVFX.PLAYER_POWER_UP, EffectKind.SKELETON_ADDITIVE);
/** How many steps lie between two bursts. */
const PAUSE = 13;
/** The size of the bursts, and how far they stay away from the edges of the screen. */
const [SMALL, LARGE] = [2.2, 4.2];
const MARGIN = 120;

const place = { x: 0, y: 0 };
let steps = 0;

/** One step of the fireworks, which play between the winner's exit and his results. */
export function playFireworks(winner: Entity): void {
  if (steps++ % PAUSE !== 0) return;
  const { left, top, right, bottom } = CameraController.cameraRect;
  place.x = PlatformService.getRandomFloat(left + MARGIN, right - MARGIN);
  place.y = PlatformService.getRandomFloat(top + MARGIN, bottom - MARGIN);
  VFXData.createVFX(BURST, place, {
    caller: winner,
    scale: PlatformService.getRandomFloat(SMALL, LARGE),
  });
  SoundRegistry.playSound(flightSounds.shotBursts);
}
