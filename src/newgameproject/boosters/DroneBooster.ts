/*
 * Flies a drone beside the player with a bullet spawner as its child. The constructor builds the
 * gun from a made-up map record, and begin() puts it on the map anew for each use. While the time
 * runs, help() draws the drone towards its place. end() stops the gun and starts the exit
 * animation, whose completion removes the drone.
 */
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { BulletSpawner } from "../spawners/BulletSpawner.ts";
import { getBoosterSettings } from "./boosterSettings.ts";
import { TimedBooster } from "./TimedBooster.ts";

const SCALE = 0.2;
/**
 * The values are strings because they are put into the attributes of a map record, from which the
 * spawner is built.
 */
const GUN = {
  parentBone: "shoot",
  angleRange: "90",
  animation: "playerBullet11",
  bulletDamage: "2",
  bulletSpeedRange: "35",
  playerBullets: "true",
  spawnInterval: "0.1",
  simultaneousBullets: "2",
  offsetXGap: "50",
  offsetXNoOfBullets: "2",
};

const sides = {
  right: { typeId: 505050, exit: "exit_right", offset: ["LeftOffsetX", "LeftOffsetY"] },
  left: { typeId: 606060, exit: "exit_left", offset: ["RightOffsetX", "RightOffsetY"] },
} as const;

/** One of the two drones that fly at the player's sides and shoot up the screen. */
export class DroneBooster extends TimedBooster {
  private readonly settings = getBoosterSettings();
  private readonly exit: number;
  private readonly offsetX: number;
  private readonly offsetY: number;
  private readonly gun: BulletSpawner;

  constructor(side: keyof typeof sides) {
    const { typeId, exit, offset } = sides[side];
    super(typeId, getBoosterSettings().DroneTimer);
    this.exit = PlatformService.getAnimID(exit);
    this.offsetX = this.settings[offset[0]];
    this.offsetY = this.settings[offset[1]];
    this.show("Drone", SCALE, "idle");
    const record = new EntityMapInfo();
    record.name = `bulletSpawner.booster.${this.uniqueId}`;
    for (const [key, value] of Object.entries(GUN)) record.attributes.put(key, value);
    this.gun = new BulletSpawner(record);
  }

  override begin(): void {
    super.begin();
    const { player, gun } = this;
    if (player) this.position.setXY(player.position.x, player.position.y);
    this.drawOrder = (player?.drawOrder ?? 0) + 1;
    gun.drawOrder = this.drawOrder - 1;
    // end() flagged the gun for removal in the last run, so the flag must go before the gun joins
    // the map again.
    gun.setRemove(false);
    this.addChild(gun);
    PolygonMap.currentMap?.addEntity(gun);
    gun.initializeAfterLoad();
    gun.restart();
  }

  protected override help(): void {
    const { player, position, settings } = this;
    // Once end() has flagged the gun, the drone no longer follows the player, although update()
    // still calls help() during the exit animation.
    if (!player || this.gun.shouldRemove()) return;
    // Covers a fixed part of the remaining way in each step. With the player at 500, an offset of
    // 120 and a factor of 0.2, x goes from 500 to 524 and then to 543.2.
    position.x += (player.position.x + this.offsetX - position.x) * settings.MovementLerpX;
    position.y += (player.position.y + this.offsetY - position.y) * settings.MovementLerpY;
  }

  protected override end(): void {
    // Doesn't call super.end(), which would remove the drone before its exit animation could play.
    this.gun.setRemove(true);
    this.animation?.setAnimation(this.exit, true, 1);
  }

  override animationStateComplete(animation: number): void {
    if (animation === this.exit) this.setRemove(true);
  }
}
