import { Timer } from "../../../gamemanager/Timer.ts";
import { Color } from "../../../skeletal/Color.ts";
import { DieExplosions } from "../../effects/DieExplosions.ts";
import { FireBurn } from "../../effects/FireBurn.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { Player } from "../Player.ts";
import type { RideSettings } from "./rideSettings.ts";

const RED = new Color(0.9, 0.25, 0.2, 1);
const WHITE = new Color();
const SILENT = -1;
/** Seconds between two blinks when the driver has to hurry. */
const FAST_BLINK = 0.13;

/** The end of a lost ride. It burns, howls and blinks until the driver's time to get out is over, and then bursts. */
export class RideEnding {
  private readonly explosions: DieExplosions;
  private readonly fireBurn: FireBurn;
  private readonly getOutTimer: Timer;
  private readonly tintTimer: Timer;
  private readonly hurryTimer: Timer;
  private destructSound = SILENT;

  constructor(
    private readonly ride: Player,
    settings: RideSettings,
  ) {
    this.explosions = new DieExplosions(ride, settings);
    this.fireBurn = new FireBurn(ride);
    this.tintTimer = new Timer(settings.maxTimeToTint);
    this.hurryTimer = new Timer(settings.fastBlinkAfter);
    this.getOutTimer = new Timer(settings.maxTimeToGetOut);
  }

  begin(): void {
    this.getOutTimer.activate();
    this.tintTimer.activate();
    this.hurryTimer.activate();
    this.explosions.start();
    this.fireBurn.start();
    this.destructSound = SoundRegistry.playSound(flightSounds.rideSiren, true);
  }

  /** Returns true in the step in which the driver's time to get out is over. */
  update(): boolean {
    const { ride, explosions, tintTimer, hurryTimer, getOutTimer } = this;
    explosions.update();
    if (hurryTimer.update(ride.timeScale)) {
      hurryTimer.deactivate();
      tintTimer.setTime(FAST_BLINK);
    }
    if (tintTimer.update(1)) ride.tintColor.setColor(ride.tintColor.g < 1 ? WHITE : RED);
    if (!getOutTimer.update(ride.timeScale)) return false;
    getOutTimer.deactivate();
    return true;
  }

  burst(): void {
    this.tintTimer.deactivate();
    this.ride.tintColor.setColor(WHITE);
    this.fireBurn.stop();
  }

  bigBlast(): void {
    this.explosions.bigBlast();
  }

  stopSiren(): void {
    if (this.destructSound !== SILENT) SoundRegistry.stopSound(flightSounds.rideSiren, this.destructSound);
    this.destructSound = SILENT;
  }

  clear(): void {
    this.stopSiren();
    this.fireBurn.stop();
  }
}
