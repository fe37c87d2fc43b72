/*
 * Sends a pooled marker to a random place near the player whenever its timer runs out, and the
 * marker then calls its missile by itself. Switching the creator on refills the number of marks it
 * may still set. With onlyAtRest, a player who moves over the screen keeps starting the timer
 * over, so marks come only once he stays.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { ObjectPool } from "../../gamemanager/entity/ObjectPool.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { truce } from "../bullets/truce.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { markerKind, SniperMarker } from "./SniperMarker.ts";
import { markerCreatorSettings, sniperMarkerSettings } from "./sniperMarkerSettings.ts";

const MARKER_CREATOR_TYPE = 336;
/** How many markers can be on the map at once. */
const MARKERS = 6;
/** A player who has moved no further than this over the screen counts as resting. */
const NEAR = 70;

/** Marks places around the player, one after the other, while it is switched on. */
export class SniperMarkerCreator extends BoxObject {
  private readonly count: number;
  private readonly pauses: NumberPool<number>;
  private readonly timer = new Timer(0);
  private readonly onlyAtRest: boolean;
  /** The place on the screen where the player has been resting. */
  private readonly restingPlace = new Point();
  private readonly markers: ObjectPool<SniperMarker>;
  private countLeft: number;
  private active = false;

  constructor(record: EntityMapInfo) {
    super(MARKER_CREATOR_TYPE, record);
    this.count = record.read(sniperMarkerSettings, markerKind.texts).count;
    this.countLeft = this.count;
    const { timeInterval, onlyAtRest } = record.read(markerCreatorSettings);
    this.pauses = new NumberPool(timeInterval);
    this.onlyAtRest = onlyAtRest;
    // The markers read the creator's own record, so its settings hold for them too. They aren't
    // placed on the map, and so they move along with the player's climb.
    this.markers = new ObjectPool(() => new SniperMarker(record));
    this.markers.createObjects(MARKERS);
    this.timer.activate();
    this.waitForNext();
  }

  private waitForNext(): void {
    // If there is no next pause, it lasts 1 second.
    this.timer.setTime(this.pauses.getNext() ?? 1);
  }

  override update(): void {
    // Leaves before the timer's step, so no waiting time passes meanwhile. Only a count of exactly
    // 0 stops the marks: a negative one would go on falling and never end them.
    if (!this.active || this.countLeft === 0 || truce.isOn) return;
    const player = PlayerQuery.current?.getMainPlayer();
    // Comes before the timer's step, or a player who moves just as the pause ends would still be
    // marked.
    if (this.onlyAtRest && player && this.hasMoved(player)) this.timer.activate();
    if (!this.timer.update(1)) return;
    this.waitForNext();
    this.countLeft--;
    this.markers.getObject().appearNearPlayer();
  }

  /** True if the player has left his resting place. */
  private hasMoved(player: Player): boolean {
    const { left, top } = CameraController.cameraRect;
    const x = player.position.x - left;
    const y = player.position.y - top;
    const { restingPlace } = this;
    // The resting place stays put while he is near it, so slow drifting adds up. From (300,400) to
    // (340,430) is 50 and counts as rest, but (360,460) is about 85 away and becomes the new
    // resting place.
    if (player.isInCommand() && Math.hypot(x - restingPlace.x, y - restingPlace.y) <= NEAR) return false;
    restingPlace.setXY(x, y);
    return true;
  }

  protected override deallocateOwn(): void {
    this.markers._deallocateClass();
    super.deallocateOwn();
  }

  static override readonly orders = {
    activate: flag((creator, isOn) => {
      creator.active = isOn;
      // The timer isn't touched here and goes on from where it stood.
      if (isOn) creator.countLeft = creator.count;
    }),
  } satisfies Orders<SniperMarkerCreator>;
}

MapEntityFactory.register({
  name: "SNIPERMARKERCREATOR",
  settings: [sniperMarkerSettings, markerCreatorSettings],
  orders: SniperMarkerCreator.orders,
  create: (_map, description) => new SniperMarkerCreator(description),
});
