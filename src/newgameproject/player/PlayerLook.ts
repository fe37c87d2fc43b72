import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { ColorValue } from "../../skeletal/Color.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import { HitFlash } from "../effects/HitFlash.ts";
import { HealthText } from "./HealthText.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import { PlayerGhost } from "./PlayerGhost.ts";
import type { PlayerHealth } from "./PlayerHealth.ts";

const id = PlatformService.getAnimID;
const LEVEL = id("idle");
const BANKS = [id("bankLeft"), id("bankRight")] as const;
const FLYING = [LEVEL, ...BANKS];
/** The rotor of machines that have none on land, and the shadow of who is high above it. */
const FOR_FLIGHTS = ["flightRotor", "shadow"];
/** Seconds from one lean to another. */
const LEAN_TIME = 0.12;
/** Units a step, smoothed, from which a plane leans over; it comes back only at half of that. */
const LEAN_SPEED = 2.4;
const SMOOTHING = 0.3;

/** What is seen of a player: his figure, how it leans, its shadows of the past and its health. */
export class PlayerLook {
  /** Levels may hide him. */
  visibleFlag: boolean;
  readonly ghosts: PlayerGhost[] = [];
  readonly healthText: HealthText;
  hitFlash: HitFlash | null = null;
  private flareSlots: readonly Slot[] = [];
  private flightSlots: readonly Slot[] = [];
  private sideways = 0;

  constructor(
    private readonly player: PlayerBody,
    private readonly health: PlayerHealth,
  ) {
    this.visibleFlag = player.config.visible;
    this.healthText = new HealthText(player, health);
  }

  loadSkeleton(figure: SkeletonResources): void {
    const { player } = this;
    const animation = new SkeletonAnimation(player, figure);
    const { gameSkeleton } = animation;
    player.animation = animation;
    this.createPlayerCollision(gameSkeleton.skeleton);
    this.flareSlots = gameSkeleton.skeleton.slots.filter(({ data }) => data.name.startsWith("Flare"));
    this.flightSlots = gameSkeleton.skeleton.slots.filter(({ data }) => FOR_FLIGHTS.includes(data.name));
    this.ghosts.length = 0;
    this.ghosts.push(new PlayerGhost(gameSkeleton, 16, 0.3), new PlayerGhost(gameSkeleton, 8, 0.5));
    for (const ghost of this.ghosts) gameSkeleton.attachedObjects.add(ghost);
    for (const from of FLYING)
      for (const to of FLYING) if (from !== to) gameSkeleton.setMixIfExists(from, to, LEAN_TIME);
    this.hitFlash = new HitFlash(player);
  }

  private createPlayerCollision(skeleton: Skeleton): void {
    const { player } = this;
    player.collision = new CollisionSkeletonAABB(skeleton, player);
    player.collision.setCollisionLayer("playerLayer");
  }

  update(): void {
    const { player } = this;
    const { animation, scaleX, scaleY } = player;
    if (animation?.gameSkeleton) {
      animation.gameSkeleton.skeleton.flipX = player.facing === -1;
      animation.gameSkeleton.skeleton.getRootBone()?.setScale(scaleX, scaleY);
    }
    this.updateFrame();
    for (let index = 0; index < this.ghosts.length; index++) this.ghosts[index]!.follow(player);
    player.collision?.update();
  }

  updateFrame(): void {
    this.player.animation?.updateFrame();
    if (PolygonMap.currentMap?.isOnLand)
      for (let index = 0; index < this.flightSlots.length; index++)
        this.flightSlots[index]!.attachment = null;
    this.hitFlash?.update();
  }

  /** A plane that flies sideways leans into it. */
  lean(dx: number): void {
    const { animation } = this.player;
    this.sideways += (dx - this.sideways) * SMOOTHING;
    if (!animation || !FLYING.includes(animation.currentAnimation)) return;
    const isLeaning = animation.currentAnimation !== LEVEL;
    const isSideways = Math.abs(this.sideways) > (isLeaning ? LEAN_SPEED / 2 : LEAN_SPEED);
    animation.setAnimation(isSideways ? BANKS[this.sideways < 0 ? 0 : 1] : LEVEL, false, -1);
  }

  /** Flames at the muzzles while the charge lasts. */
  showCharge(isCharged: boolean): void {
    const skeleton = this.player.gameSkeleton?.skeleton;
    for (const slot of this.flareSlots)
      slot.attachment = isCharged ? (skeleton?.getAttachmentByIndex(slot.data.index, "flare") ?? null) : null;
  }

  /** Pale while he blinks, and red from a hit. */
  get tint(): Readonly<ColorValue> {
    const { tint } = this.health;
    return this.hitFlash?.getTint(tint) ?? tint;
  }

  paint(batch: Batch, camera: Point): void {
    const { player, ghosts } = this;
    const skeleton = player.gameSkeleton?.skeleton;
    if (skeleton && this.visibleFlag) {
      for (let index = 0; index < ghosts.length; index++) ghosts[index]!.paint(batch, camera);
      skeleton.setColor(this.tint);
      GameSkeleton.drawSkeleton(batch, skeleton, camera);
    }
    // No smoke and no toy may hide how he is.
    PolygonMap.currentMap?.addToCacheDrawList(player);
  }
}
