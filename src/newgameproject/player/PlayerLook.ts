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
/**
 * Parts that only flights show: the rotor of machines that have none on land, and the shadow on the ground far below.
 */
const FOR_FLIGHTS = ["flightRotor", "shadow"];
/** How many seconds a change from one lean to another takes. */
const LEAN_TIME = 0.12;
/** The sideways speed at which a plane leans over, in units per step. It comes back only at half of that. */
const LEAN_SPEED = 2.4;
const SMOOTHING = 0.3;

/** What players see of the player: his figure, how it leans, its afterimages and its health. */
export class PlayerLook {
  /** False if a level hides the player. */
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

  /** Makes a plane lean over while it flies sideways. */
  lean(dx: number): void {
    const { animation } = this.player;
    this.sideways += (dx - this.sideways) * SMOOTHING;
    if (!animation || !FLYING.includes(animation.currentAnimation)) return;
    const isLeaning = animation.currentAnimation !== LEVEL;
    const isSideways = Math.abs(this.sideways) > (isLeaning ? LEAN_SPEED / 2 : LEAN_SPEED);
    animation.setAnimation(isSideways ? BANKS[this.sideways < 0 ? 0 : 1] : LEVEL, false, -1);
  }

  /** Shows or hides the flames at the muzzles. */
  showCharge(isCharged: boolean): void {
    const skeleton = this.player.gameSkeleton?.skeleton;
    for (const slot of this.flareSlots)
      slot.attachment = isCharged ? (skeleton?.getAttachmentByIndex(slot.data.index, "flare") ?? null) : null;
  }

  /** Pale while the player blinks, red after a hit. */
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
    // The health text is drawn later, so that no smoke and no toy can cover it.
    PolygonMap.currentMap?.addToCacheDrawList(player);
  }
}
