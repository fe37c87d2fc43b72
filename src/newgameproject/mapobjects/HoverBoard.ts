import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { getShotFigure } from "../bullets/ShotLook.ts";
import { isPlayer } from "../player/isPlayer.ts";
import { tellNews } from "../score/flightNews.ts";
import { HintText } from "../tutorial/HintText.ts";
import { surfHint } from "../tutorial/lessonHints.ts";
import { mayTeach } from "../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../tutorial/showings.ts";

const HOVER_BOARD_TYPE = 310;
const HOVER = PlatformService.getAnimID("hoverBoard");
/** It keeps up with who flies calmly; who dashes away leaves it behind. */
const GRIP = 9;
/** The figure is made for small things, and a plane has to stand on this one. */
const SIZE = 1.4;
const SURFED = "surf";
/** From its middle to the words, which stay clear of the keys at the sides. */
const WORDS = { below: 84, sides: 112 } as const;

/** Lies in the level until a plane comes over it, and then glides along below. */
export class HoverBoard extends BoxObject {
  private rider: GameObject | null = null;
  /** Since its last step. */
  private isTouched = false;
  private wasRidden = false;
  /** For who has never been on one. */
  private words = readShowings("lifetime", SURFED) === 0 ? new HintText(surfHint) : null;

  constructor(record: EntityMapInfo) {
    super(HOVER_BOARD_TYPE, record);
    const animation = new SkeletonAnimation(this, getShotFigure("playerBullets"));
    animation.begin(HOVER, -1);
    animation.rootBone?.setScale(SIZE * this.scaleX, SIZE * this.scaleY);
    this.animation = animation;
    this.collision = new CollisionAABB(this);
    this.collision.setCollisionLayer("bulletIgnorePlatform");
  }

  override update(): void {
    if (!this.isTouched) this.letGo();
    this.isTouched = false;
    if (this.rider) this.follow(this.rider);
    this.animation?.updateFrame();
    this.collision?.update();
  }

  private letGo(): void {
    findShadow(this.rider)?.setToSetupPose();
    this.rider = null;
  }

  private follow({ position: { x, y }, drawOrder }: GameObject): void {
    const { position } = this;
    this.drawOrder = drawOrder - 1;
    position.x += Utility.clamp(x - position.x, -GRIP, GRIP);
    position.y += Utility.clamp(y - position.y, -GRIP, GRIP);
  }

  override onCollision(other: GameObject): boolean {
    if (!isPlayer(other) || !other.isHittable()) return false;
    if (other !== this.rider) this.letGo();
    this.rider = other;
    this.isTouched = true;
    if (!this.wasRidden) this.greet();
    // Who stands on it is no longer high up in the air.
    findShadow(other)?.setAttachment(null);
    return false;
  }

  private greet(): void {
    this.wasRidden = true;
    this.words = null;
    noteShowings("lifetime", SURFED, 1);
    // It is just for fun, and mustn't be taken for a machine that one gets into.
    tellNews("Surf's up! Enjoy the ride");
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
    const { x, y } = this.position;
    const width = CameraController.cameraRect.getWidth();
    if (mayTeach()) this.words?.paint(batch, x - camera.x, y - camera.y + WORDS.below, width, WORDS.sides);
  }
}

const findShadow = (rider: GameObject | null) => rider?.gameSkeleton?.skeleton.findSlot("shadow");

MapEntityFactory.register({
  name: "HOVERBOARD",
  create: (_map, description) => new HoverBoard(description),
});
