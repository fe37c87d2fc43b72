/*
 * Flies a plane once across the map's painted area while it drops bombs over the visible screen.
 * `begin` sets the strength and the starting place, `update` moves the plane on and lets a timer
 * decide when `dropBomb` runs, and the plane removes itself beyond the right edge. The plane
 * enters the enemies that it hits in `AirStrikeBomb.damagedObjects`, a static set that `begin`
 * empties.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { AirStrikeBomb, airStrikeBombs } from "../bullets/playerbullets/AirStrikeBomb.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import type { Player } from "../player/Player.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { BoosterParent } from "./BoosterParent.ts";

const file = new ConfigrationAttributes("Configs/GameObjects/Player/AirStrikePlane.csv");
const settings = new Settings({
  /** Seconds between two bombs. */
  timeInterval: optional(float, 0.25),
  speed: optional(float, 14),
  damage: optional(float, 2),
  impactVFX: optional(text, null),
});

/**
 * The plane flies along the upper edge of the screen, and the bombs fall to near the lower one. Both numbers are parts
 * of the screen's height.
 */
const UPPER_EDGE = 0.07;
const LOWER_EDGE = 0.9;
/** Columns of the screen on which the bombs fall. No column is hit twice in a row. */
const COLUMNS = Array.from({ length: 10 }, (_, column) => column);
const BOMB_SIZE = 1.3;

/** Returns the factor for its damage, from the upgrades in the armoury and sometimes a lucky throw. */
function getUpgrade(): number {
  // The attributes are percentages. With 20 for attribute 1 and 150 for attribute 2, one throw in
  // five gives a factor of 1.5, and the others give 1. Without the item the chance is 0.
  const read = (attribute: number) =>
    Number(InformationUnit.getItem("airstrike")?.getAttributeValue(attribute) ?? 0) / 100;
  const luck = PlatformService.getRandomFloat(0, 1) < read(1) ? read(2) : 1;
  return InformationUnit.getGrowth("airstrike", 0) * luck;
}

/** A pelican that drops bombs out of its bill. Together they hurt each enemy once. */
export class AirStrikePlane extends BoosterParent {
  /**
   * Has to stay above `bombTimer`, whose initializer reads the interval from it. On the right
   * side, `settings` is the constant of the module.
   */
  private readonly settings = settings.read("AirStrikePlane", file.texts);
  private strength = 0;
  private readonly columnPool = new NumberPool(COLUMNS);
  private readonly bombTimer = new Timer(this.settings.timeInterval);
  /**
   * One record serves for all bombs. What they have in common is set in the constructor and in
   * `begin`, and `dropBomb` fills in the rest.
   */
  private readonly bomb = new BulletData();
  private readonly dropBone: Bone | null;
  private owner: Player | null = null;

  constructor() {
    super(FlightObjectType.AIR_STRIKE_PLANE);
    this.show("airstriker", SharedAssets.figureScales.airStrikePlaneScale, "fly");
    // The figure is drawn looking to the left.
    this.rotation = 0;
    const skeleton = this.gameSkeleton?.skeleton;
    if (skeleton) skeleton.flipX = true;
    this.dropBone = skeleton?.findBone("explosionBone1") ?? null;
    this.collision = new CollisionAABB(this);
    this.collision.setCollisionLayer("playerBullet");
    this.bomb.owner = this;
    this.bomb.isAimedByPlayer = false;
    this.bomb.impactVfxData = VFXData.parse(this.settings.impactVFX, EffectKind.SKELETON_ADDITIVE);
    airStrikeBombs.fillPool();
  }

  override begin(): void {
    super.begin();
    this.owner = this.player;
    this.bomb.player = this.owner;
    // The lucky throw is made once for each flight, so the plane and all its bombs share one
    // strength. Damage 2 with growth 1.5 and luck 2 makes 6.
    this.strength = this.settings.damage * getUpgrade();
    // Two above the player leaves the number between them to the bombs, which get one less than
    // the plane.
    this.drawOrder = (this.owner?.drawOrder ?? 0) + 2;
    this.position.x = mapRects.paint.left;
    this.bombTimer.activate();
    // Enemies that an earlier air strike hurt can be hurt again by this one.
    AirStrikeBomb.damagedObjects.clear();
  }

  /**
   * This is the part of the way that is left, not seconds. In an area from 0 to 2000, it is 0.75
   * at x = 500. It falls below 0 while the plane leaves the area.
   */
  override get timeLeft(): number {
    return (mapRects.paint.right - this.position.x) / mapRects.paint.getWidth();
  }

  override update(): void {
    const { position, timeScale, owner, animation } = this;
    const { cameraRect } = CameraController;
    // When the player is moved along automatically, his speed is added, so that the plane still
    // gains on him at its own speed.
    const carried = owner?.movement.autoMoves ? owner.movement.autoMoveSpeed : 0;
    position.x += (this.settings.speed + carried) * timeScale;
    // The height is taken from the camera in each update, so the plane keeps its place on the
    // screen when the camera moves up or down.
    position.y = cameraRect.top + UPPER_EDGE * cameraRect.getHeight();
    if (this.bombTimer.update(timeScale)) this.dropBomb();
    animation?.updateFrame();
    this.collision?.update();
    // Waits for one more width of the figure, so that it doesn't vanish at the edge while it is
    // partly inside.
    if (position.x > mapRects.paint.right + (animation?.getWidth() ?? 0)) this.setRemove(true);
  }

  private dropBomb(): void {
    const { cameraRect } = CameraController;
    const { dropBone, position, bomb } = this;
    // Aims at the middle of a column: column 3 of 10 gives 0.35 of the screen's width.
    const column = ((this.columnPool.getNext() ?? 0) + 0.5) / COLUMNS.length;
    // Only the height comes from the bone. The bomb starts at a random x on the screen, so it
    // usually falls at a slant.
    const x = cameraRect.left + PlatformService.getRandomFloat(0, cameraRect.getWidth());
    const y = dropBone?.worldY ?? position.y;
    const dx = cameraRect.left + column * cameraRect.getWidth() - x;
    const dy = cameraRect.top + LOWER_EDGE * cameraRect.getHeight() - y;
    // Dividing by the distance leaves a direction of length 1. With dx = -300 and dy = 400 the
    // distance is 500, which gives -0.6 and 0.8.
    const way = Math.hypot(dx, dy);
    bomb.setBulletdata({
      x,
      y,
      velocityX: dx / way,
      velocityY: dy / way,
      scale: BOMB_SIZE,
      damage: this.strength,
      drawOrder: this.drawOrder - 1,
    });
    airStrikeBombs.generateBullet(bomb);
  }

  /**
   * Returns false even after a hit. The set of ids is what keeps an enemy that the plane touches
   * for many frames from being hurt in each of them.
   */
  override onCollision(other: GameObject): boolean {
    const { damagedObjects } = AirStrikeBomb;
    if (!other.isEnemy || other.hp <= 0 || damagedObjects.has(other.uniqueId)) return false;
    damagedObjects.add(other.uniqueId);
    other.takeDamage(this, this.strength);
    return false;
  }
}
