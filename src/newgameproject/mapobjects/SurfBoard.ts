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
/** How far the middle of the plane may be from that of the board to get on it. */
const REACH = { x: 100, y: 160 } as const;
/** The part of the distance to the plane that is left after each step. */
const SLIDES = 0.8;
const SURFED = "surf";
/**
 * How far the words are below the board's middle, and how far they stay away from the buttons at the screen's sides.
 */
const WORDS = { below: 84, sides: 112 } as const;

/**
 * A hover board as seen from above. It lies in the level until a plane flies over it. From then on it glides along
 * below the plane.
 */
export class SurfBoard extends BoxObject {
  private rider: Player | null = null;
  /** The distance from the rider to the board, which shrinks until the board is below him. */
  private readonly gap = new Point();
  /** Explains the board to players who have never been on one. */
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
    // The player has fallen, or has got into a machine.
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

  /** The words are drawn late, so that falling coins don't cover them. */
  override paintFromCache(batch: Batch, camera: Point): void {
    const { x, y } = this.position;
    const width = CameraController.cameraRect.getWidth();
    if (mayTeach()) this.words?.paint(batch, x - camera.x, y - camera.y + WORDS.below, width, WORDS.sides);
  }
}

/** The plane's shadow. It is hidden during the ride, because it lies far below the plane. */
const findShadow = (rider: Player) => rider.gameSkeleton?.skeleton.findSlot("shadow");

MapEntityFactory.register({
  name: "HOVERBOARD",
  create: (map, description) => (map.isOnLand ? new HoverBoard(description) : new SurfBoard(description)),
});
