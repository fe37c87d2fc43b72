/*
 * Turns the first touch of an area on the map into a restart point. The switches are read from the
 * map's record when the object is created, and the touch joins them with the level, the place, the
 * music and the score of that moment. The result goes into the one shared field of the flight,
 * from which a restart can be made.
 */
import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { flight } from "../flight/flight.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { landMusic } from "../sound/flight/LandMusic.ts";
import { MusicNode } from "../sound/flight/MusicNode.ts";

const CHECKPOINT_TYPE = 358;

export const checkpointSettings = new Settings({
  /** Switches that are switched on when a player starts from this checkpoint. */
  checkpointSwitchToActivate: optional(joined(",", text), []),
});

/** A player who has passed a checkpoint starts from it when he tries the level again. */
export class Checkpoint extends BoxObject {
  private readonly switches: readonly string[];
  private isReached = false;

  constructor(record: EntityMapInfo) {
    super(CHECKPOINT_TYPE, record);
    this.switches = record.read(checkpointSettings).checkpointSwitchToActivate;
    // A record without bounds gets four zeros, so the object can still be created.
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.collision.setCollisionLayer("onlyWithPlayer");
  }

  override onCollision(): boolean {
    // Only the first touch counts. Otherwise flying back to an earlier checkpoint would replace
    // the data of a later one.
    if (this.isReached) return false;
    this.isReached = true;
    const { x, y } = this.position;
    // Remember no music if the theme of the land plays, because that starts by itself.
    const musicNode = landMusic.isSilent ? MusicNode.lastPlayedName : null;
    // The whole record is replaced, so the checkpoint that was reached last counts. The level is 0
    // if there is no current one.
    flight.checkpointInfo = {
      level: LevelInfo.currentLevel?.index ?? 0,
      x,
      y,
      musicNode,
      switches: this.switches,
      score: ScoreManager.getFlightScore(),
    };
    return false;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    this.paintDebugText(batch, `checkpoint: ${this.isReached}`, 0, camera);
  }
}

MapEntityFactory.register({
  name: "CHECKPOINT",
  settings: [checkpointSettings],
  create: (_map, description) => new Checkpoint(description),
});
