import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { isPlayer } from "../../player/isPlayer.ts";
import { Bullet } from "../Bullet.ts";

/** A boss's shot that hits only the player, and hurts him for as long as it touches him. */
export class PlayerHunter extends Bullet {
  override onCollision(other: GameObject): boolean {
    if (isPlayer(other) && !other.isImmune && other.isHittable()) this.damageObject(other);
    return false;
  }

  protected override checkForTerrain(): void {}
}
