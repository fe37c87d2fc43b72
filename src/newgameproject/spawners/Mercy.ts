import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import type { BulletData } from "../bullets/BulletData.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

/** How many steps a player needs to see a shot, decide and get out of its way. */
const STEPS_TO_DODGE = 0.5 * STEPS_PER_SECOND;
/**
 * How near a shot has to pass to count as a hit: half of a plane, half of a shot, and some room for small movements.
 */
const REACH = 90;
/** How close the player must be to count as beside the gun. Shots from further away can always be dodged. */
const NEAR = 360;
/**
 * How long a player beside the gun is spared. Flying past a gun on land takes less time, so one who is there for longer
 * means to stay.
 */
const PATIENCE = 6 * STEPS_PER_SECOND;

/**
 * Makes a gun leave out the shots that the player couldn't dodge. This ends after a while, or beside a gun he would be
 * safe.
 */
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

  /** True if a shot of this speed is left out. */
  spares(shot: BulletData, speed: number): boolean {
    return this.stepsNear < PATIENCE && isUnavoidable(shot, speed);
  }
}

/** True if the shot would hit a plane that keeps its place on the screen before the player could react. */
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
