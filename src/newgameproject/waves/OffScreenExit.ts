import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";

export const SECONDS_OFF_SCREEN = 3;

/** Removes a hazard that has been off the screen for a while. Otherwise its wave would wait for it forever. */
export class OffScreenExit extends Part {
  private readonly timer = new Timer(SECONDS_OFF_SCREEN);

  constructor(private readonly owner: GameObject) {
    super();
    this.timer.activate();
    owner.offScreenTimer = this.timer;
  }

  update(): void {
    const { owner, timer } = this;
    if (!owner.wave || CameraController.cameraRect.overlaps(owner.edges)) return;
    if (timer.update(1)) owner.setRemove(true);
  }
}
