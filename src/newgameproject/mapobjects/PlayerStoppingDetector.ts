import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { DirectionPointer } from "./DirectionPointer.ts";

/** Seconds after which a player who doesn't get on is shown the way. */
const PATIENCE = 10;
/** Units that count as getting on. */
const PROGRESS = 1000;

/** Notices that the camera no longer gets on although it could. The play view runs it once a step. */
export class PlayerStoppingDetector {
  private wasLocked = false;
  private lastX = 0;
  private readonly timer = new Timer(PATIENCE);
  private pointer: DirectionPointer | null = null;

  update(timeScale: number): void {
    const settings = CameraController.currentNode?.configuration;
    if (CameraController.cameraOverride || !settings) return;
    const x = CameraController.cameraRect.getCenterX();
    const isLocked = settings.lockScrollX === 1;
    if (this.wasLocked && !isLocked) {
      this.lastX = x;
      this.timer.activate();
    } else if (!this.wasLocked && isLocked) {
      this.timer.deactivate();
      this.pointer?.stop();
    }
    this.wasLocked = isLocked;
    if (Math.abs(x - this.lastX) >= PROGRESS) this.lastX = x;
    else if (this.timer.update(timeScale)) {
      this.lastX = x;
      this.showWay();
    }
  }

  private showWay(): void {
    const { cameraRect } = CameraController;
    const [x, y] = [cameraRect.getCenterX(), cameraRect.getCenterY()];
    if (!this.pointer) {
      this.pointer = DirectionPointer.createAt(x, y, players.current?.getHighestDrawOrder() ?? 0);
      PolygonMap.currentMap?.addEntity(this.pointer);
    } else if (!Utility.entityOverlapsRect(this.pointer, PolygonMap.paintRect)) {
      this.pointer.setPosition([x, y]);
    }
    this.pointer.start();
  }
}
