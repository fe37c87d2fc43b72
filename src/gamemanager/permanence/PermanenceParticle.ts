import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Entity } from "../entity/Entity.ts";
import { GameObject } from "../entity/GameObject.ts";
import type { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";

const LIFE_STEPS = 480;
const FADE_STEPS = 60;
const MOST_SPEED = 9;
const MOST_SPIN = 20;
/** The share of a movement that is left after each step. */
const DRAG = 0.92;
/** The size of pieces on the ground. It is far below the planes, and small pieces aren't mistaken for shots. */
const SIZE_BELOW = 0.4;

/** A piece that flies off an object, comes to rest, and stays in the level for a while. */
export class PermanenceParticle extends GameObject {
  /** True if the piece can be thrown again. */
  isFree = true;
  private picture: Bitmap | null = null;
  private readonly place = new ImagePlace();
  private age = 0;
  private spin = 0;

  constructor() {
    super(0);
  }

  throwFrom(owner: Entity, picture: Bitmap): void {
    this.isFree = false;
    this.setRemove(false);
    this.picture = picture;
    this.place.pivotX = picture.width / 2;
    this.place.pivotY = picture.height / 2;
    this.place.scaleX = this.place.scaleY = 1;
    this.age = 0;
    this.position.setPoint(owner.position);
    // Draw the piece below the objects that move over the ground.
    this.drawOrder = owner.drawOrder - 1;
    const random = (most: number) => PlatformService.getRandomFloat(-most, most);
    this.velocity.setXY(random(MOST_SPEED), random(MOST_SPEED));
    this.spin = random(MOST_SPIN);
  }

  override update(): void {
    const { position, velocity, timeScale, place } = this;
    this.age += timeScale;
    position.setXY(position.x + velocity.x * timeScale, position.y + velocity.y * timeScale);
    velocity.setXY(velocity.x * DRAG, velocity.y * DRAG);
    this.rotation += this.spin * timeScale;
    this.spin *= DRAG;
    place.scaleX = place.scaleY = Utility.lerp(place.scaleX, SIZE_BELOW, 1 - DRAG);
    if (this.age > LIFE_STEPS) this.setRemove(true);
  }

  override onDestroyCleanup(): void {
    this.isFree = true;
  }

  override paint(batch: Batch, camera: Point): void {
    const { picture, place } = this;
    if (!picture) return;
    place.x = this.position.x - camera.x;
    place.y = this.position.y - camera.y;
    place.rotation = this.rotation;
    place.alpha = Math.trunc(255 * Math.min(1, Math.max(0, LIFE_STEPS - this.age) / FADE_STEPS));
    Bitmap.drawBitmapAt(batch, picture, place);
  }

  override updateObjectBounds(): void {
    const { position, place } = this;
    this.left = position.x - place.pivotX;
    this.right = position.x + place.pivotX;
    this.top = position.y - place.pivotY;
    this.bottom = position.y + place.pivotY;
  }

  /** Updates the piece even off the screen, because its time runs everywhere. */
  override shouldUpdateObject(): boolean {
    return true;
  }

  override onCollision(): boolean {
    return false;
  }
}
