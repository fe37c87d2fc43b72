import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import type { Player } from "../player/Player.ts";

/** Who has gone no further than this over the screen hasn't moved. */
const NEAR = 70;
/** Who stays for so many seconds is an easy mark, and each hit takes so many times as much. */
const LONG = 3;
const HARM = 2;

/** Notes whether the player stays in one place of the screen. */
export class RestWatch extends Part {
  private readonly place = new Point();
  private steps = 0;

  /** False in each step in which he has got away from where he was. */
  update(player: Player): boolean {
    const { left, top } = CameraController.cameraRect;
    const x = player.position.x - left;
    const y = player.position.y - top;
    this.steps++;
    if (!player.isInCommand() || Math.hypot(x - this.place.x, y - this.place.y) > NEAR) {
      this.place.setXY(x, y);
      this.steps = 0;
    }
    player.damageMultiplier = this.steps > LONG * STEPS_PER_SECOND ? HARM : 1;
    return this.steps > 0;
  }
}
