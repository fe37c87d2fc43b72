import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { getShotFigure } from "../bullets/ShotLook.ts";
import { tellNews } from "../flight/flightNews.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { HintText } from "../tutorial/HintText.ts";
import { surfHint } from "../tutorial/lessonHints.ts";
import { mayTeach } from "../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../tutorial/showings.ts";

const HOVER_BOARD_TYPE = 310;
const HOVER = PlatformService.getAnimID("hoverBoard");
/** From its middle to that of a plane that touches it with a wing or its nose. */
const REACH = { x: 100, y: 160 } as const;
/** Part of the way to the plane that is left after each step. */
const SLIDES = 0.8;
/** The figure is made for small things, and a plane has to stand on this one. */
const SIZE = 1.4;
const SURFED = "surf";
const BREAKS = VFXData.getVFX("smallBlast", EffectKind.SKELETON_NORMAL);
/** From its middle to the words, which stay clear of the keys at the sides. */
const WORDS = { below: 84, sides: 112 } as const;

/** Lies in the level until a plane comes over it. Then it glides along below, and breaks when it takes a hit for the plane. */
export class HoverBoard extends BoxObject {
  private rider: Player | null = null;
  /** From the rider to the board: it slides below him. */
  private readonly gap = new Point();
  /** For who has never been on one. */
  private words = readShowings("lifetime", SURFED) === 0 ? new HintText(surfHint) : null;

  constructor(record: EntityMapInfo) {
    super(HOVER_BOARD_TYPE, record);
    const animation = new SkeletonAnimation(this, getShotFigure("playerBullets"));
    animation.begin(HOVER, -1);
    animation.rootBone?.setScale(SIZE * this.scaleX, SIZE * this.scaleY);
    this.animation = animation;
  }

  override update(): void {
    if (this.rider) this.follow(this.rider);
    else this.lookForRider();
    this.animation?.updateFrame();
  }

  private lookForRider(): void {
    const { position, gap } = this;
    const plane = PlayerQuery.current?.getMainPlayer();
    if (!plane?.isFlying() || plane.board) return;
    gap.setXY(position.x - plane.position.x, position.y - plane.position.y);
    if (Math.abs(gap.x) > REACH.x || Math.abs(gap.y) > REACH.y) return;
    this.rider = plane;
    plane.board = this;
    this.words = null;
    noteShowings("lifetime", SURFED, 1);
    tellNews("Surf's up! The board takes a hit for you");
  }

  private follow(rider: Player): void {
    // He falls, or has got into a machine.
    if (!rider.isFlying() || rider.shouldRemove()) {
      this.letGo(rider);
      return;
    }
    const { position, gap } = this;
    gap.setXY(gap.x * SLIDES, gap.y * SLIDES);
    position.setXY(rider.position.x + gap.x, rider.position.y + gap.y);
    this.drawOrder = rider.drawOrder - 1;
    // Who stands on it is no longer high up in the air.
    findShadow(rider)?.setAttachment(null);
  }

  private letGo(rider: Player): void {
    findShadow(rider)?.setToSetupPose();
    rider.board = null;
    this.rider = null;
  }

  takeHit(): void {
    const { rider, position } = this;
    if (!rider) return;
    this.letGo(rider);
    VFXData.createVFX(BREAKS, position, { caller: rider });
    this.setRemove(true);
    tellNews("The board took the hit!");
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
    if (this.words) PolygonMap.currentMap?.addToCacheDrawList(this);
  }

  /** Over the coins that fall on it. */
  override paintFromCache(batch: Batch, camera: Point): void {
    const { x, y } = this.position;
    const width = CameraController.cameraRect.getWidth();
    if (mayTeach()) this.words?.paint(batch, x - camera.x, y - camera.y + WORDS.below, width, WORDS.sides);
  }
}

const findShadow = (rider: Player) => rider.gameSkeleton?.skeleton.findSlot("shadow");

MapEntityFactory.register({
  name: "HOVERBOARD",
  create: (_map, description) => new HoverBoard(description),
});
