/*
 * Turns an explosion into an invisible box that sends damage to what it touches for a few steps.
 * Each call of explode sets up the place, layer and size afresh and puts the object on the current
 * map. Collisions then deliver the damage until update removes the object.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";

const EXPLOSION_FRAME_TYPE = 309;
const STEPS = 3;
const USUAL_SIZE = 100;

interface Explosion {
  readonly at: Readonly<Point>;
  readonly damage: number;
  /** "enemyExplosion" hurts the player, "playerExplosion" his enemies. */
  readonly layer: string;
  readonly width?: number;
  readonly height?: number;
  readonly effect?: VFXData | null;
  readonly effectScale?: number;
  /** The size of the area as a multiple of the effect's size. With 0, `width` and `height` count. */
  readonly sizeFactor?: number;
}

/** The area of an explosion. For a moment, it hurts everything inside. Its owner can use it again and again. */
export class ExplosionFrame extends GameObject {
  private readonly box = new CollisionAABB(this);
  /**
   * Ids of the objects already hit by this explosion. They keep an object that stays in the box
   * from being hurt at every step.
   */
  private readonly struck = new Set<number>();
  private steps = 0;

  constructor() {
    super(EXPLOSION_FRAME_TYPE);
  }

  explode(explosion: Explosion): void {
    const { at, damage, layer, effect, effectScale: scale = 1, sizeFactor = 0 } = explosion;
    const { width = USUAL_SIZE, height = USUAL_SIZE } = explosion;
    this.position.setPoint(at);
    this.drawOrder = at.z;
    this.damage = damage;
    this.steps = 0;
    this.struck.clear();
    const shown = effect ? VFXData.createVFX(effect, at, { caller: this, scale }) : null;
    // Stays null if no effect was created or it has no animation, and then width and height count
    // after all.
    const size = sizeFactor > 0 ? (shown?.animation ?? null) : null;
    // With scale 1.5 and sizeFactor 0.5 the factor is 0.75, so an animation 200 wide gives a box
    // 150 wide.
    const factor = scale * sizeFactor;
    if (size) this.box.setSize(size.getWidth() * factor, size.getHeight() * factor);
    else this.box.setSize(width, height);
    this.box.setCollisionLayer(layer);
    this.collision = this.box;
    this.updateObjectBounds();
    // The last use ended with setRemove(true), which must be undone before the object joins the
    // map again.
    this.setRemove(false);
    if (PolygonMap.currentMap) MapEntityFactory.addGameObjectToMap(PolygonMap.currentMap, this, null);
  }

  override update(): void {
    this.steps++;
    // At a timeScale of 1 the fourth update removes it, at 0.5 the seventh.
    if (this.steps * this.timeScale > STEPS) this.setRemove(true);
  }

  override onCollision(other: GameObject): boolean {
    if (this.struck.has(other.uniqueId)) return false;
    this.struck.add(other.uniqueId);
    other.onExternalEvent(ExternalEvent.DAMAGE, this);
    return false;
  }

  override updateObjectBounds(): void {
    const { edges, box } = this;
    edges.left = box.left;
    edges.right = box.right;
    edges.top = box.top;
    edges.bottom = box.bottom;
  }

  override paint(): void {}

  /**
   * Keeps the steps counting off the screen too, so that the explosion ends there as well.
   */
  override shouldUpdateObject(): boolean {
    return true;
  }
}
