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
  private wasScrollLocked = false;
  private referenceX = 0;
  private readonly stopTimer = new Timer(PATIENCE);
  private pointer: DirectionPointer | null = null;

  update(timeScale: number): void {
    const settings = CameraController.currentNode?.configuration;
    if (CameraController.cameraOverride || !settings) return;
    const x = CameraController.cameraRect.getCenterX();
    const isLocked = settings.lockScrollX === 1;
    if (this.wasScrollLocked && !isLocked) {
      this.referenceX = x;
      this.stopTimer.activate();
    } else if (!this.wasScrollLocked && isLocked) {
      this.stopTimer.deactivate();
      this.pointer?.stop();
    }
    this.wasScrollLocked = isLocked;
    if (Math.abs(x - this.referenceX) >= PROGRESS) this.referenceX = x;
    else if (this.stopTimer.update(timeScale)) {
      this.referenceX = x;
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
