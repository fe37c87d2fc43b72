import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Measures } from "../../gamemanager/entity/Measures.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { ShotLook } from "./ShotLook.ts";

const FIZZLE = PlatformService.getAnimID("fizzle");
const SECONDS = 0.5;

class Puff {
  readonly position = new Point();
  readonly measures = new Measures();
  readonly isUpsideDown = false;
}

/**
 * The puffs of shots that fizzle out. Hundreds of shots do so together, so all puffs share one animation, and later
 * ones join in the middle of it.
 */
export class Puffs {
  private readonly puffs: Puff[] = [];
  private count = 0;
  private readonly end = new Timer(SECONDS);

  add({ position, rotation }: GameObject): void {
    if (this.count === 0) {
      this.end.activate();
      this.look.playOnce();
    }
    this.puffs[this.count] ??= new Puff();
    const puff = this.puffs[this.count++]!;
    puff.position.setPoint(position);
    puff.measures.rotation = rotation;
  }

  private get look(): ShotLook {
    return ShotLook.get("additive", FIZZLE);
  }

  clear(): void {
    this.count = 0;
  }

  update(): void {
    if (this.count === 0) return;
    if (this.end.update(1)) this.clear();
    else this.look.advanceFor(this.puffs[0]!);
  }

  paint(): void {
    for (let index = 0; index < this.count; index++) this.look.show(this.puffs[index]!);
  }
}
