import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { EverPresentObject } from "../../gamemanager/entity/EverPresentObject.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

/** Figures of boosters look to the right, but flights go up the screen. */
const UPWARDS = -90;

/** Helps the player for a few seconds. */
export abstract class BoosterParent extends EverPresentObject {
  private look = 0;

  /** The part of its time that is left, from 1 to 0. */
  abstract get timeLeft(): number;

  /** Starts to help the player. Boosters are used again and again. */
  begin(): void {
    this.setRemove(false);
    this.gameSkeleton?.begin(this.look, -1);
  }

  protected show(figure: string, scale: number, animation: string): void {
    const resources = SharedAssets.getSkeleton(`Images/GameObjects/${figure}/`, scale);
    if (!resources) return;
    this.rotation = UPWARDS;
    this.animation = new SkeletonAnimation(this, resources);
    this.look = PlatformService.getAnimID(animation);
  }

  /** Ask each time, because the player may have boarded a ride. */
  protected get player(): Player | null {
    return PlayerQuery.current?.getMainPlayer() ?? null;
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }

  override onCollision(_other: GameObject): boolean {
    return false;
  }
}
