/*
 * A rocket rises until it is above the painted area, jumps to a random x in one of two zones,
 * hangs there nose down while a timer runs, and then falls at half its speed. The flag isUp
 * separates the climb from everything after it. The next zone is shared by all rockets, so each
 * turn uses the other zone than the turn before, whichever rocket makes it.
 */
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";
import { ReturningShot } from "./ReturningShot.ts";

const NOSE_DOWN = 90;
/** Two parts of the screen's width, in which rockets come down in turn. */
const ZONES = [
  [0.05, 0.4],
  [0.4, 0.7],
] as const;

/** Leaves through the top of the screen and comes down elsewhere. */
export class KomodoAirBullet extends ReturningShot {
  static nextZone = 0;

  private isUp = false;
  private readonly waitTimer = new Timer(0);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.isUp = false;
    this.waitTimer.deactivate();
  }

  /** The sign appears only once the rocket has turned back, because its landing place isn't chosen before. */
  override get isAnnounced(): boolean {
    return this.isUp && super.isAnnounced;
  }

  protected override updateBullet(): void {
    // Waits until the rocket is three quarters of its box height above the painted area. With a
    // top of 0 and a height of 40, it turns once y is below -30. Without isUp it would turn again
    // in each step while it hangs there.
    if (!this.isUp && this.position.y < mapRects.paint.top - 0.75 * this.box.area.height) this.turnBack();
    if (this.waitTimer.update(this.timeScale)) {
      this.waitTimer.deactivate();
      this.velocity.y = this.speed / 2;
    }
    this.fly();
  }

  private turnBack(): void {
    this.isUp = true;
    this.setPositionX();
    this.velocity.setXY(0, 0);
    this.rotation = NOSE_DOWN;
    startTimer(this.waitTimer, this.kind.config.waitTime);
  }

  private setPositionX(): void {
    const { left, width } = CameraController.cameraRect;
    const [from, to] = ZONES[KomodoAirBullet.nextZone]!;
    KomodoAirBullet.nextZone = 1 - KomodoAirBullet.nextZone;
    // With left at 100 and a width of 1000, zone 0 gives an x between 150 and 500, zone 1 one
    // between 500 and 800.
    this.position.x = PlatformService.getRandomInt(
      Math.trunc(left + from * width),
      Math.trunc(left + to * width),
    );
    // The warning sign is placed by landing, so it needs the same x as the rocket.
    this.landing.x = this.position.x;
  }
}

export const komodoAirBullets = new BulletKind({
  name: "KomodoAirBullet",
  typeId: 616,
  side: Side.ENEMY,
  pool: "komodoAirBulletPool",
  file: "EnemyBullets/KomodoAirBullet.csv",
  figure: "enemyBullets",
  animation: "rocket7",
  explodes: true,
  make: (kind) => new KomodoAirBullet(kind),
});

registerStatics({
  name: "KomodoAirBullet",
  phase: "level",
  _initStatic: () => {
    KomodoAirBullet.nextZone = 0;
  },
});
