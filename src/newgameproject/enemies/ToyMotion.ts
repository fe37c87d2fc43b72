/*
 * Moves a toy and then turns it. A parent bone decides the place if there is one, otherwise a
 * VelocityFlight may. The toy then faces the player, dashes on, or turns along its velocity, and
 * only the first of these that applies is done. A call of dashAt sets the velocity once, and later
 * updates carry the toy along it.
 */
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { followBone } from "../../gamemanager/entity/family.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { turnAlong } from "../../gamemanager/entity/turnAlong.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { angleToTarget } from "./aim.ts";
import type { CustomAnimSettings } from "./customAnimSettings.ts";
import type { Enemy } from "./Enemy.ts";
import { VelocityFlight } from "./VelocityFlight.ts";

const DASH_SPEED = 10;

/** Moves a toy and turns it. */
export class ToyMotion extends Part {
  private readonly flight: VelocityFlight;
  private readonly movesByVelocity: boolean;
  private dashStarted = false;

  constructor(
    private readonly toy: Enemy,
    private readonly settings: CustomAnimSettings,
  ) {
    super();
    this.flight = new VelocityFlight(toy, settings);
    // Read this after creating the flight, which gives the toy its first velocity. Dashing toys
    // are left out because the flight would ease their dash towards its own velocity.
    this.movesByVelocity = !toy.velocity.isZero() && !settings.dashPlayer;
  }

  update(): void {
    const { toy, settings } = this;
    const { targetPlayer, position, velocity } = toy;
    if (toy.parentBone)
      followBone(toy, toy.parentBone, !settings.dontRotateWithParentBone, !settings.ignoreParentBoneScale);
    else if (this.movesByVelocity || settings.moveInScreen) this.flight.update();
    if (settings.targetPlayer) {
      if (targetPlayer) this.lookAt(targetPlayer);
    } else if (this.dashStarted) {
      // A dash has a velocity of length 1, so the speed is the distance per update. A speed of 0
      // means 10.
      const speed = toy.speed || DASH_SPEED;
      position.setXY(position.x + velocity.x * speed, position.y + velocity.y * speed);
    } else if (this.movesByVelocity && !settings.moveInScreen && !velocity.isZero()) {
      turnAlong(toy, velocity);
    }
    // Comes last, to correct the x set above. With a lerp of 0.1, a toy at 100 and a player at 200
    // give 110, then 119.
    if (toy.followPlayerX && targetPlayer)
      position.x = Utility.lerp(position.x, targetPlayer.position.x, toy.followPlayerXLerp);
  }

  /** Turns the toy towards a target. Without rotation, figures look down the screen. */
  private lookAt(target: Entity): void {
    const { toy } = this;
    toy.rotation = angleToTarget(toy.position.x, toy.position.y, target) + 90;
  }

  /** Starts a dash at the target, but only once, when the toy is first seen. */
  dashAt(target: Entity): void {
    const { toy } = this;
    if (this.dashStarted) return;
    this.dashStarted = true;
    this.lookAt(target);
    // Angles grow upwards but y grows downwards, hence the minus. A target straight below is at
    // -90 degrees, which gives the velocity (0,1) and the rotation 0.
    const angle = (angleToTarget(toy.position.x, toy.position.y, target) * Math.PI) / 180;
    toy.velocity.setXY(Math.cos(angle), -Math.sin(angle));
  }
}
