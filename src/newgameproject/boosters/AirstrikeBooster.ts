/*
 * Moves one reusable object from below the camera to above it and strikes enemies on the way.
 * begin() places it and forgets the last flight. update() then climbs, fits the box to the figure,
 * scatters blasts and flags the object for removal past the top. The damage is dealt in
 * onCollision(), not by the blast timer.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { BoosterParent } from "./BoosterParent.ts";
import { getBoosterSettings } from "./boosterSettings.ts";

const AIRSTRIKE_TYPE = 101010;
const DAMAGE = 50;
/** How far below the screen the pelican starts. */
const APPROACH = 550;
/** Half the width of the area in which its blasts appear and enemies are hit. */
const HALF_WIDTH = 500;
const SECONDS_BETWEEN_BLASTS = 0.25;
const BLASTS = ["blast_small", "blast_medium", "blast_big"].map((name) =>
  VFXData.getVFX(name, EffectKind.SKELETON_ADDITIVE),
);

/** A pelican flies up the whole screen and hits all enemies. */
export class AirstrikeBooster extends BoosterParent {
  private readonly climb = getBoosterSettings().AirStrikeVelocityY;
  private readonly box = new CollisionAABB(this);
  private readonly struck = new Set<number>();
  private readonly blastTimer = new Timer(SECONDS_BETWEEN_BLASTS);

  constructor() {
    super(AIRSTRIKE_TYPE);
    this.show("AirStrike", 1, "idle");
    this.box.setCollisionLayer("playerLayer");
    this.collision = this.box;
  }

  override begin(): void {
    super.begin();
    const { cameraRect } = CameraController;
    // Y grows downwards, so this starts below the screen. At the default speed of 10 and a time
    // scale of 1, position takes 55 steps to reach the bottom edge.
    this.position.setXY(cameraRect.getCenterX(), cameraRect.bottom + APPROACH);
    this.drawOrder = (this.player?.drawOrder ?? 0) + 5;
    // The same object flies again later, and enemies left in this set would be spared then.
    this.struck.clear();
    this.blastTimer.activate();
  }

  private get height(): number {
    return this.animation?.getHeight() ?? 0;
  }

  override get timeLeft(): number {
    const { cameraRect } = CameraController;
    const way = cameraRect.getHeight() + APPROACH + this.height / 2;
    // This is 1 at the start and 0 when the lower edge meets the top of the screen. With a still
    // camera 1000 high and a figure 100 high, way is 1600, and after a climb of 400 the result is
    // 0.75.
    return (this.position.y + this.height / 2 - cameraRect.top) / way;
  }

  override update(): void {
    const { position, timeScale, height, box } = this;
    position.y -= this.climb * timeScale;
    this.animation?.updateFrame();
    box.setSize(2 * HALF_WIDTH, height);
    if (this.blastTimer.update(timeScale)) this.blast();
    if (position.y + height / 2 < CameraController.cameraRect.top) this.setRemove(true);
  }

  private blast(): void {
    const { getRandom, getRandomInt, getRandomFloat } = PlatformService;
    const { x, y } = this.position;
    const place = { x: x + getRandomInt(-HALF_WIDTH, HALF_WIDTH), y: y + getRandomFloat(200, 400) };
    const look = BLASTS[getRandom(BLASTS.length)];
    if (look) VFXData.createVFX(look, place, { caller: this, scale: getRandomFloat(1, 2) });
  }

  override onCollision(other: GameObject): boolean {
    // The box can overlap an enemy for many steps, so the set allows one hit per flight instead of
    // one per step.
    if (!other.isEnemy || other.hp <= 0 || this.struck.has(other.uniqueId)) return false;
    this.struck.add(other.uniqueId);
    other.takeDamage(this, DAMAGE);
    return false;
  }

  /** Draws the pelican above everything else. */
  override paint(): void {
    PolygonMap.currentMap?.addToCacheDrawList(this);
  }

  override paintFromCache(batch: Batch, camera: Point): void {
    // Draws through the parent, since this class's own paint() would only queue the object again.
    super.paint(batch, camera);
  }
}
