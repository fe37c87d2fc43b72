import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { tellNews } from "../flight/flightNews.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { HintText } from "../tutorial/HintText.ts";
import { surfHint } from "../tutorial/lessonHints.ts";
import { mayTeach } from "../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../tutorial/showings.ts";
import { HOVER_BOARD_TYPE, HoverBoard, showBoard } from "./HoverBoard.ts";

const FROM_ABOVE = PlatformService.getAnimID("hoverBoard");
/** From its middle to that of a plane that touches it with a wing or its nose. */
const REACH = { x: 100, y: 160 } as const;
/** Part of the way to the plane that is left after each step. */
const SLIDES = 0.8;
const SURFED = "surf";
/** From its middle to the words, which stay clear of the keys at the sides. */
const WORDS = { below: 84, sides: 112 } as const;

/** Seen from above, a hover board lies in the level until a plane comes over it. Then it glides along below. */
export class SurfBoard extends BoxObject {
  private rider: Player | null = null;
  /** From the rider to the board: it slides below him. */
  private readonly gap = new Point();
  /** For who has never been on one. */
  private words = readShowings("lifetime", SURFED) === 0 ? new HintText(surfHint) : null;

  constructor(record: EntityMapInfo) {
    super(HOVER_BOARD_TYPE, record);
    showBoard(this, FROM_ABOVE);
  }

  override update(): void {
    if (this.rider) this.follow(this.rider);
    else this.lookForRider();
    this.animation?.updateFrame();
  }

  private lookForRider(): void {
    const { position, gap } = this;
    const plane = PlayerQuery.current?.getMainPlayer();
    if (!plane?.isFlying() || plane.isOnBoard) return;
    gap.setXY(position.x - plane.position.x, position.y - plane.position.y);
    if (Math.abs(gap.x) > REACH.x || Math.abs(gap.y) > REACH.y) return;
    this.rider = plane;
    plane.isOnBoard = true;
    this.words = null;
    noteShowings("lifetime", SURFED, 1);
    tellNews("Surf's up!");
  }

  private follow(rider: Player): void {
    // He falls, or has got into a machine.
    if (!rider.isFlying() || rider.shouldRemove()) {
      this.letGo(rider);
      return;
    }
    const { position, gap } = this;
    gap.setXY(gap.x * SLIDES, gap.y * SLIDES);
    position.setXY(rider.position.x + gap.x, rider.shownY + gap.y);
    this.drawOrder = rider.drawOrder - 1;
    findShadow(rider)?.setAttachment(null);
  }

  private letGo(rider: Player): void {
    findShadow(rider)?.setToSetupPose();
    rider.isOnBoard = false;
    this.rider = null;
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

/** Who stands on a board is no longer high up in the air. */
const findShadow = (rider: Player) => rider.gameSkeleton?.skeleton.findSlot("shadow");

MapEntityFactory.register({
  name: "HOVERBOARD",
  create: (map, description) => (map.isOnLand ? new HoverBoard(description) : new SurfBoard(description)),
});
