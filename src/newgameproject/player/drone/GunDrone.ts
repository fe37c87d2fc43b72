/*
 * Eases the gun bones of a drone towards its target, or upwards when it has none. `aim` moves only
 * the picture: a shot's direction is worked out separately, from the muzzle to the target.
 */
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { DroneOwner } from "../PlayerDrones.ts";
import { Drone, type DroneTraits } from "./Drone.ts";
import { turnGun, UP } from "./turnGun.ts";

const STEPS_BETWEEN_LOOKS = 30;

export interface GunDroneTraits extends DroneTraits {
  /** Bones that turn towards the target. */
  readonly guns: readonly string[];
}

/** A drone whose guns turn towards its target. */
export class GunDrone extends Drone {
  private readonly guns: readonly (Bone | null)[];
  private aimAngle = UP;

  constructor(owner: DroneOwner, traits: GunDroneTraits) {
    super(owner, traits);
    this.delayedUpdatePeriod = STEPS_BETWEEN_LOOKS;
    // The skeleton exists only after `super`. A bone that isn't found stays null, and `turnGun`
    // skips it.
    this.guns = traits.guns.map((name) => this.gameSkeleton?.skeleton.findBone(name) ?? null);
  }

  override begin(owner: DroneOwner): void {
    super.begin(owner);
    this.aimAngle = UP;
  }

  protected override aim(): void {
    const { guns, aimAngle, position, target } = this;
    // The guns turn by the angle from the step before, and the new one is stored afterwards. From
    // 90 towards 0, a gun goes to 85.5 and then to about 81.2.
    for (let index = 0; index < guns.length; index++) turnGun(guns[index]!, aimAngle);
    this.aimAngle = target ? Utility.normalizeAngle(Utility.angleToPoint(position, target.position)) : UP;
  }

  protected override getShotAngle({ worldX, worldY }: Bone, { position }: GameObject): number {
    return Utility.angleBetweenPoints(worldX, worldY, position.x, position.y);
  }
}
