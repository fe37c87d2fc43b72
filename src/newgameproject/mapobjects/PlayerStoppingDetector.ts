import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { DirectionPointer } from "./DirectionPointer.ts";

/** Seconds without progress after which the player is shown the way. */
const PATIENCE = 10;
/** How far the camera must move to count as progress. */
const PROGRESS = 1000;

/** Notices if the camera could move on but doesn't. The flight updates it in each step. */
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
