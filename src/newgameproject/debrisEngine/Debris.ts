/*
 * Moves and draws a single part that has broken off a figure. Objects are reused: throwOff takes
 * over the look of a slot and puts the part on the current map, update lets it slide, spin and
 * fade, and onDestroy hands it back through the release callback. To draw it with the usual
 * skeleton code, each part owns one bone and one slot, wrapped as a figure with a single entry in
 * its drawing order.
 */
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { surround } from "../../gamemanager/geometry/Edges.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Bone, type BoneHolder } from "../../skeletal/Bone.ts";
import { BoneData } from "../../skeletal/BoneData.ts";
import { Color } from "../../skeletal/Color.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { type DrawnFigure, Slot } from "../../skeletal/Slot.ts";
import { SlotData } from "../../skeletal/SlotData.ts";

const DEBRIS_TYPE = 352;
const FASTEST = 3;
const SPIN = 0.14;
/** The part of speed and spin that is left after each step. */
const SLIDE = 0.955;
/**
 * The lifetime, counted in time scale, so at half speed a part lasts 480 updates. The last 60
 * steps are the fade.
 */
const STEPS = 240;
const FADE = 60;
const REACH = 60;

const boneData = new BoneData(0, "debris", null);
const slotData = new SlotData(0, "debris", boneData);
/**
 * A bone needs a holder, but these bones have no real skeleton. All parts share this one, which
 * works because nothing here writes to it.
 */
const holder: BoneHolder = {
  bones: [],
  x: 0,
  y: 0,
  flipX: false,
  flipY: true,
  scaleX: 1,
  scaleY: 1,
  findBone: () => null,
  getAttachmentByIndex: () => null,
};

/** A part that has come off a figure. It slides over the land and stays there for a while. */
export class Debris extends GameObject {
  private readonly bone = new Bone(boneData, holder, null);
  private readonly slot = new Slot(slotData, this.bone);
  private readonly figure: DrawnFigure = { drawOrder: [this.slot], color: new Color() };
  private spin = 0;
  private age = 0;

  /**
   * The callback receives the part when it is destroyed, and from then on it may be thrown off
   * again for another figure.
   */
  constructor(private readonly release: (debris: Debris) => void) {
    super(DEBRIS_TYPE);
    // Nothing collides with it.
    this.gameObject = null;
  }

  /** Starts with the picture and pose of a slot. */
  throwOff({ attachment, color, bone: { a, b, c, d, worldX, worldY } }: Slot, drawOrder: number): void {
    // Takes the slot's finished world matrix, so the part starts with the same turn and size. The
    // numbers are copied, and later movement of the figure's bone doesn't affect it.
    Object.assign(this.bone, { a, b, c, d });
    this.slot.attachment = attachment;
    this.slot.color.setColor(color);
    this.position.setXYZ(worldX, worldY, drawOrder);
    this.drawOrder = drawOrder;
    // Each axis gets its own speed between -3 and 3. As 0.955 of it is left after each step, a
    // part slides at most about 3 / 0.045 = 67 units along an axis at normal time scale.
    this.velocity.setXY(
      PlatformService.getRandomInt(-FASTEST, FASTEST),
      PlatformService.getRandomInt(-FASTEST, FASTEST),
    );
    this.spin = PlatformService.getRandomFloat(-SPIN, SPIN);
    this.age = 0;
    // A reused part was marked for removal at the end of its last flight. The mark must be cleared
    // before it joins the map again.
    this.setRemove(false);
    PolygonMap.currentMap?.addEntity(this);
  }

  override update(): void {
    const { position, velocity, timeScale, bone } = this;
    position.setXY(position.x + velocity.x * timeScale, position.y + velocity.y * timeScale);
    velocity.setXY(velocity.x * SLIDE, velocity.y * SLIDE);
    bone.rotateWorld(this.spin * timeScale);
    // The bone has no parent that would place it, so its world position has to follow the object
    // by hand.
    bone.worldX = position.x;
    bone.worldY = position.y;
    this.spin *= SLIDE;
    this.age += timeScale;
    // Fully visible up to age 180, half at 210 because (240 - 210) / 60 = 0.5, and gone at 240.
    // The clamp holds it at 1 before the fade.
    this.figure.color.a = Utility.clamp((STEPS - this.age) / FADE, 0, 1);
    if (this.age > STEPS) this.setRemove(true);
  }

  override paint(batch: Batch, camera: Point): void {
    GameSkeleton.drawSkeleton(batch, this.figure, camera);
  }

  override onDestroy(): void {
    // Drops the picture before the release, so a part that waits for reuse doesn't keep hold of
    // it.
    this.slot.attachment = null;
    this.release(this);
  }

  /**
   * The bounds are a fixed distance around the position and don't depend on the size of the
   * picture.
   */
  override updateObjectBounds(): void {
    surround(this.edges, this.position, REACH);
  }

  /** Update it even off the screen, so that it ends in time. */
  override shouldUpdateObject(): boolean {
    return true;
  }
  override onCollision(): boolean {
    return false;
  }
}
