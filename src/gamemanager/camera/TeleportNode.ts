import { Debug, ReportKind } from "../../platform/Debug.ts";
import { cutInteger, float, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Point } from "../geometry/Point.ts";
import { players } from "../map/LevelPlayers.ts";
import { Respawner } from "../spawnpoints/Respawner.ts";
import { ScreenAnimImageDoor } from "../views/ScreenAnimImageDoor.ts";
import type { CameraRig } from "./CameraRig.ts";
import { CamNode } from "./CamNode.ts";
import type { CameraLimits } from "./NodeConfiguration.ts";
import { SecretLevelTimer } from "./SecretLevelTimer.ts";

/** The settings that only teleport nodes have. */
export const teleportNodeSettings = new Settings({
  spawnX: float,
  /** In levels, heights count upwards. */
  spawnY: float,
  /** Milliseconds that the players may stay. Then they leave by the exit node. */
  timer: optional(cutInteger, null),
  isBonusArea: given,
  // This setting has no effect.
  isBossArea: given,
  continueMusic: given,
  /** The name of the node that this one is the exit of. */
  belongsTo: optional(text, null),
});

/** Leads to another part of the level. A door closes, and behind it the players and the camera move there. */
export class TeleportNode extends CamNode {
  /** Called when the players leave for another place, where other music may play. */
  static onLeave: () => void = () => {};

  /** The name of the node that this one is the exit of. */
  readonly belongsTo: string | null;
  private readonly spawnPoint: Point;
  private readonly isBonusArea: boolean;
  private readonly continueMusic: boolean;
  private readonly timer: SecretLevelTimer | null;
  /** Null after the players have arrived. */
  private door: ScreenAnimImageDoor | null = null;

  constructor(record: EntityMapInfo) {
    super(record);
    const settings = record.read(teleportNodeSettings);
    this.belongsTo = settings.belongsTo;
    this.spawnPoint = new Point(settings.spawnX, -settings.spawnY);
    this.isBonusArea = settings.isBonusArea;
    this.continueMusic = settings.continueMusic;
    this.timer = settings.timer === null ? null : new SecretLevelTimer(settings.timer);
  }

  override isUsedUp(): boolean {
    return super.isUsedUp() || (this.isBonusArea && this.activationCount > 0);
  }

  override canTeleport(): boolean {
    return !this.door;
  }

  override activate({ live }: CameraRig, mapEdges: CameraLimits): void {
    this.activationCount++;
    const { isTrapPlayerX, isTrapPlayerY } = live;
    live.merge(this.configuration, mapEdges);
    live.isTrapPlayerX = isTrapPlayerX;
    live.isTrapPlayerY = isTrapPlayerY;
    if (this.isBonusArea) live.minZoom = live.zoom;
    this.door = new ScreenAnimImageDoor();
    this.timer?.rewind();
    if (!this.continueMusic) TeleportNode.onLeave();
  }

  override update(rig: CameraRig): CamNode | null {
    const { door, timer } = this;
    if (!door) {
      rig.update();
      return timer?.update() ? this.exitNode : null;
    }
    door.update();
    if (door.state === "closed") {
      this.teleport(rig);
      door.setState("opening");
    } else if (door.state === "open") {
      this.door = null;
      if (timer) timer.running = true;
    }
    return null;
  }

  private teleport(rig: CameraRig): void {
    const { spawnPoint, configuration } = this;
    Respawner._initStatic();
    players.current?.setPositionOfAll(spawnPoint.x, spawnPoint.y);
    if (!configuration.camPosition) {
      Debug.reportGameError(`${this.name} has no camera rect`, ReportKind.DIALOG);
    }
    rig.resetTargetToPlayer();
    rig.cut(configuration.camPosition);
    rig.placeScreenRelativeObjects();
  }

  override paintOverlay(batch: Batch): void {
    this.door?.paint(batch);
    this.timer?.paintOverlay(batch);
  }
}
