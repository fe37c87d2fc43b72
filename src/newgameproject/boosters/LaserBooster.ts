/*
 * Holds a beam between the player's head and the top of the screen while the timer runs. begin()
 * puts the beam on the map, starts the sound and sets the shared flag in flight; end() undoes all
 * three. In between, help() silences the player's spawners and aims the beam anew in each step.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { flight } from "../flight/flight.ts";
import { LaserBeam } from "../laserNode/LaserBeam.ts";
import { forEachSpawner } from "../player/attachedSpawners.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { HeldSound } from "../sound/flight/HeldSound.ts";
import { getBoosterSettings } from "./boosterSettings.ts";
import { TimedBooster } from "./TimedBooster.ts";

const LASER_TYPE = 404040;
const LOOK = {
  animation: "laser5",
  texture: "ray.png",
  impact: VFXData.getVFX("laserMuzzle", EffectKind.SKELETON_ADDITIVE),
};

/** A beam up to the edge of the screen, which replaces the player's guns. */
export class LaserBooster extends TimedBooster {
  private readonly beam: LaserBeam;
  private readonly hum = new HeldSound();

  constructor() {
    const { LaserTimer, LaserDamage } = getBoosterSettings();
    super(LASER_TYPE, LaserTimer);
    this.beam = new LaserBeam(new EntityMapInfo(), LaserDamage, true, LOOK);
  }

  override begin(): void {
    super.begin();
    this.beam.drawOrder = (this.player?.drawOrder ?? 0) - 1;
    this.beam.enterMap();
    flight.isLaserOn = true;
    this.hum.start(flightSounds.laser);
    // Aims the beam and stops the guns at once, without waiting for the first update().
    this.help();
  }

  protected override help(): void {
    const { player, beam } = this;
    // Comes before the check for a player, so that the sound is updated even when there is none.
    this.hum.update();
    if (!player) return;
    const { x, y } = player.position;
    // Some guns start again by themselves, for example when the player comes back.
    forEachSpawner(player, (spawner) => spawner.stopSpawning());
    beam.disabled = player.isDying();
    beam.aim(x, y - player.getHeadOffset(), x, CameraController.cameraRect.top);
  }

  protected override end(): void {
    super.end();
    this.beam.setRemove(true);
    this.hum.stop();
    flight.isLaserOn = false;
    const { player } = this;
    // end() also runs when the level exit starts, and then the guns must stay silent, as they must
    // for a dying player.
    if (player && !player.isDying() && !flight.levelExitStarted)
      forEachSpawner(player, (spawner) => spawner.resumeSpawning());
  }
}
