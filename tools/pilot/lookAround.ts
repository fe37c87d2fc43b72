import { CameraController } from "../../src/gamemanager/camera/CameraController.ts";
import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../src/gamemanager/map/PolygonMap.ts";
import { Bullet } from "../../src/newgameproject/bullets/Bullet.ts";
import { CustomBulletManager } from "../../src/newgameproject/bullets/CustomBulletManager.ts";
import { ReturningShot } from "../../src/newgameproject/bullets/enemybullets/ReturningShot.ts";
import { CustomVFX } from "../../src/newgameproject/effects/CustomVFX.ts";
import { Enemy } from "../../src/newgameproject/enemies/Enemy.ts";
import { SniperMarker } from "../../src/newgameproject/enemies/SniperMarker.ts";
import { LaserBeam } from "../../src/newgameproject/laserNode/LaserBeam.ts";
import { BombSite } from "../../src/newgameproject/mapobjects/BombSite.ts";
import { Coin } from "../../src/newgameproject/pickups/Coin.ts";
import { PowerUps } from "../../src/newgameproject/pickups/PowerUps.ts";
import { PlayerRide } from "../../src/newgameproject/player/rides/PlayerRide.ts";
import { PlatformService } from "../../src/platform/page/PlatformService.ts";

/**
 * Something on the screen at the moment when it was seen. Places are those of the screen, and speeds are in pixels a
 * step.
 */
export interface Sight {
  readonly object: GameObject;
  readonly x: number;
  readonly y: number;
  readonly speedX: number;
  readonly speedY: number;
  readonly halfWidth: number;
  readonly halfHeight: number;
  /** True if the plane shouldn't touch it. */
  readonly isDanger: boolean;
  /** How much it is worth to fly to it, or to shoot at it. */
  readonly worth: number;
}

interface Judgement {
  readonly isDanger: boolean;
  readonly worth: number;
  /** Half the size of the dangerous part, if the object has no size of its own. */
  readonly reach?: number;
}

const SHOT: Judgement = { isDanger: true, worth: 0 };
const COIN: Judgement = { isDanger: false, worth: 1 };
const POWER_UP: Judgement = { isDanger: false, worth: 4 };
const TOY = 2;
/** The mark of a missile that will come down here. */
const MARK: Judgement = { isDanger: true, worth: 0, reach: 110 };

const BOMB: Judgement = { isDanger: false, worth: 40 };
/** A pilot in a ride can take many more hits. */
const EMPTY_RIDE: Judgement = { isDanger: false, worth: 30 };
const QUIET = ["idle", "bombDefused"].map(PlatformService.getAnimID);

function judge(object: GameObject): Judgement | null {
  if (object instanceof BombSite)
    return QUIET.includes(object.animation?.currentAnimation ?? 0) ? null : BOMB;
  if (object instanceof Coin) return COIN;
  if (object instanceof PowerUps) return POWER_UP;
  if (object instanceof SniperMarker) return MARK;
  // Only effects that can hurt count, such as flocks of light. Others just shine.
  if (object instanceof CustomVFX) return object.collision && object.damage > 0 ? SHOT : null;
  if (object instanceof PlayerRide) return object.occupied ? null : EMPTY_RIDE;
  if (!(object instanceof Enemy) || object.hp <= 0) return null;
  return {
    isDanger: object.contactDamage,
    worth: object.targetable && !object.isImmune ? TOY + object.secondsToWin : 0,
  };
}

/** Half of a beam's thickness, and half of the distance between its pieces. */
const BEAM = 22;

/** Half the width of a bomb that comes down. */
const STRIP = 20;

/** Splits a beam into pieces, because a slanting one leaves room on both of its sides. */
function followBeam(object: LaserBeam): Sight[] {
  const { startPoint, endPoint } = object;
  const { left, top, right, bottom } = CameraController.cameraRect;
  const length = Math.hypot(endPoint.x - startPoint.x, endPoint.y - startPoint.y);
  const pieces = Math.ceil(length / (2 * BEAM));
  return Array.from({ length: pieces + 1 }, (_, piece): Sight => {
    const part = piece / Math.max(pieces, 1);
    const x = startPoint.x + (endPoint.x - startPoint.x) * part - left;
    const y = startPoint.y + (endPoint.y - startPoint.y) * part - top;
    return { object, x, y, speedX: 0, speedY: 0, halfWidth: BEAM, halfHeight: BEAM, ...SHOT };
  }).filter(({ x, y }) => x > 0 && y > 0 && x < right - left && y < bottom - top);
}

/** Turns the sign at the edge of the screen into a danger for the whole strip in which the shot will come down. */
function readSign(object: ReturningShot): Sight {
  const { left, top, bottom } = CameraController.cameraRect;
  const halfHeight = (bottom - top) / 2;
  const place = { x: object.landing.x - left, y: halfHeight, speedX: 0, speedY: 0 };
  return { object, ...place, halfWidth: STRIP, halfHeight, ...SHOT };
}

/** Sees what a player sees: everything on the screen that can hurt him or is useful to him. */
export class Eyes {
  /** Where things were one step ago, which gives their speed. */
  private places = new Map<GameObject, readonly [x: number, y: number]>();

  look(): readonly Sight[] {
    const seen: Sight[] = [];
    const places = new Map<GameObject, readonly [x: number, y: number]>();
    const { cameraRect } = CameraController;
    const note = (object: GameObject, { isDanger, worth, reach }: Judgement) => {
      const { left, top, right, bottom } = cameraRect;
      const collision = reach ? null : object.collision;
      const halfWidth = reach ?? (collision?.getWidth() ?? 0) / 2;
      const halfHeight = reach ?? (collision?.getHeight() ?? 0) / 2;
      // Arms and wings reach further to one side than to the other, so take the middle of the hit area.
      const middleX = collision ? collision.getLeft() + halfWidth : object.position.x;
      const middleY = collision ? collision.getTop() + halfHeight : object.position.y;
      if (middleX + halfWidth < left || middleX - halfWidth > right) return;
      if (middleY + halfHeight < top || middleY - halfHeight > bottom) return;
      const [x, y] = [middleX - left, middleY - top];
      const [lastX, lastY] = this.places.get(object) ?? [x, y];
      places.set(object, [x, y]);
      const [speedX, speedY] = [x - lastX, y - lastY];
      seen.push({ object, x, y, speedX, speedY, halfWidth, halfHeight, isDanger, worth });
    };
    for (const shot of CustomBulletManager.customBullets)
      if (shot instanceof ReturningShot && shot.isAnnounced) seen.push(readSign(shot));
      else note(shot, SHOT);
    // Beams of the player's guns are left out, and the map doesn't list any beams among its objects.
    for (const beam of PolygonMap.currentMap?.entities ?? [])
      if (beam instanceof LaserBeam && !beam.disabled && !CustomBulletManager.playerLaserBeams.includes(beam))
        seen.push(...followBeam(beam));
    for (const object of PolygonMap.currentMap?.gameObjects ?? []) {
      const judgement = object instanceof Bullet || !object.activated ? null : judge(object);
      if (judgement) note(object, judgement);
    }
    this.places = places;
    return seen;
  }
}
