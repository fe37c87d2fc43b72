/*
 * Creates power-ups at intervals and adds them to the current level. When the timer is due, drop
 * fills a new map record with a name from the pool, a starting place at the edge of the camera and
 * attributes for its movement, then lets the level build the entity.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { EnemySettings } from "./enemySettings.ts";

/** The heights at which power-ups fly in from the side, as parts of the screen's height from its top. */
const HEIGHTS = [0.2, 0.3] as const;
const ABOVE_PLAYER = 20;

/** Sends the player power-ups from time to time, as long as its owner lives. */
export class PowerUpDrops extends Part {
  private readonly powerUpNames: NumberPool<string>;
  private readonly powerUpTimer: Timer;

  constructor(
    names: readonly string[],
    private readonly settings: EnemySettings,
  ) {
    super();
    this.powerUpNames = new NumberPool(names);
    this.powerUpTimer = new Timer(settings.powerUpInterval);
    this.powerUpTimer.activate();
  }

  stop(): void {
    // Stopping the timer is all that is needed, because drop is called from nowhere but update.
    this.powerUpTimer.deactivate();
  }

  update(): void {
    if (this.powerUpTimer.update(1)) this.drop();
  }

  private drop(): void {
    const { powerUpRangeX, powerUpFlySpeed, moveInScreen } = this.settings;
    const { cameraRect } = CameraController;
    const record = new EntityMapInfo();
    record.name = this.powerUpNames.getNext() ?? "";
    record.attributes.put("removeOnTimer", "true");
    // With a range, the power-up starts at the top edge. For a range of 0.25 to 0.75 and a camera
    // 400 wide with its left edge at 100, x lies between 200 and 400.
    if (powerUpRangeX) {
      record.attributes.put("moveInScreen", String(moveInScreen));
      const [from = 0, to = 1] = powerUpRangeX;
      const x = cameraRect.left + cameraRect.getWidth() * PlatformService.getRandomFloat(from, to);
      record.position.setXY(x, cameraRect.top);
    } else {
      const [from, to] = HEIGHTS;
      const y = cameraRect.top + cameraRect.getHeight() * PlatformService.getRandomFloat(from, to);
      record.attributes.put("isFlying", "true");
      // Otherwise, the power-up would fall and stay at the edge.
      record.attributes.put("moveInScreen", "true");
      record.attributes.put("flySpeed", String(powerUpFlySpeed));
      // It starts at the edge it flies away from: a positive speed means from the left, any other
      // from the right.
      record.position.setXY(powerUpFlySpeed > 0 ? cameraRect.left : cameraRect.right, y);
    }
    // Drawn 20 above the player, or at 20 if there is no player.
    record.position.z = (PlayerQuery.current?.getMainPlayer()?.drawOrder ?? 0) + ABOVE_PLAYER;
    const powerUp = level.current?.createPowerUp(record);
    if (powerUp) level.current?.addEntity(powerUp);
  }
}
