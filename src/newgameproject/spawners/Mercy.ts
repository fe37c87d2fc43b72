import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import type { BulletData } from "../bullets/BulletData.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

/** In which somebody sees a shot, makes up his mind and gets out of its way. */
const STEPS_TO_DODGE = 0.5 * STEPS_PER_SECOND;
/** Half of a plane, half of a shot, and some room: nobody keeps quite still. */
const REACH = 90;
/** From further away, all shots can be dodged. */
const NEAR = 360;
/** The plane passes by a gun on the land in less time: who is beside one for longer wants to be there. */
const PATIENCE = 6 * STEPS_PER_SECOND;

/** A gun leaves out the shots that nobody could answer, but not for ever: beside it is no place to rest. */
export class Mercy extends Part {
  private stepsNear = 0;

  constructor(private readonly gun: Entity) {
    super();
  }

  update(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    const isNear = player && Utility.distanceBetweenPoints(this.gun.position, player.position) < NEAR;
    this.stepsNear = isNear ? this.stepsNear + 1 : 0;
  }

  /** Whether a shot of this speed is left out. */
  spares(shot: BulletData, speed: number): boolean {
    return this.stepsNear < PATIENCE && isUnavoidable(shot, speed);
  }
}

/** Whether it would hit the plane, if it kept its place on the screen, before anybody could answer it. */
function isUnavoidable({ positionX, positionY, velocityX, velocityY }: BulletData, speed: number): boolean {
  const query = PlayerQuery.current;
  const player = query?.getMainPlayer();
  if (!query || !player) return false;
  const x = player.position.x - positionX;
  const y = player.position.y - positionY;
  const speedX = velocityX * speed;
  const speedY = velocityY * speed - query.getClimb();
  const nearest = (x * speedX + y * speedY) / (speedX ** 2 + speedY ** 2 || 1);
  const steps = Utility.clamp(nearest, 0, STEPS_TO_DODGE);
  return Math.hypot(x - speedX * steps, y - speedY * steps) < REACH;
}
