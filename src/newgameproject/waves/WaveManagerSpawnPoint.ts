import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ScreenAnchor } from "../../gamemanager/camera/ScreenAnchor.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { followBone } from "../../gamemanager/entity/family.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import { RestingObject } from "../../gamemanager/entity/RestingObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { spawnPointSettings } from "./waveSettings.ts";

const SPAWN_POINT_TYPE = -1;
/** The size of the square that developers see. */
const SIZE = 100;

/** A place where members of waves appear. It can keep its place on the screen, or follow something that moves. */
export class WaveManagerSpawnPoint extends RestingObject {
  /** The name in small letters, because maps may use capitals or not. */
  readonly key = this.name.toLowerCase();
  readonly managers: readonly string[];
  isActive = true;
  private readonly turnsWithBone: boolean;
  private isLockedX: boolean;
  private isLockedY: boolean;
  private anchor: ScreenAnchor | null;

  constructor(record: EntityMapInfo) {
    super(SPAWN_POINT_TYPE, record);
    const settings = record.read(spawnPointSettings);
    this.managers = settings.belongsTo;
    this.turnsWithBone = !settings.dontRotateWithParentBone;
    this.isLockedX = settings.lockX;
    this.isLockedY = settings.lockY;
    this.anchor = settings.followCamera ? new ScreenAnchor(this) : null;
  }

  /** Works out where the point is now. Called only for points that are needed, because a flight can have hundreds. */
  findPlace(): void {
    this.updateScreenRelativePosition();
    this.updateAfterCinematic();
  }

  updateScreenRelativePosition(): void {
    if (!CameraController.cameraOverride) this.anchor?.place(this.position);
  }

  override updateAfterCinematic(): void {
    if (this.parentBone) followBone(this, this.parentBone, this.turnsWithBone);
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone) return;
    super.updateFromParent(this.isLockedX ? 0 : dx, this.isLockedY ? 0 : dy, angle, sine, cosine);
  }

  static override readonly orders = {
    lockX: flag((point, isOn) => {
      point.isLockedX = isOn;
    }),
    lockY: flag((point, isOn) => {
      point.isLockedY = isOn;
    }),
    activate: flag((point, isOn) => {
      point.isActive = isOn;
    }),
    followCamera: flag((point, isOn) => {
      point.findPlace();
      point.anchor = isOn ? (point.anchor ?? new ScreenAnchor(point)) : null;
      point.findPlace();
    }),
  } satisfies Orders<WaveManagerSpawnPoint>;

  override paintDebug(batch: Batch, camera: Point): void {
    this.findPlace();
    const x = this.position.x - SIZE / 2 - camera.x;
    const y = this.position.y - SIZE / 2 - camera.y;
    const brightness = this.isActive ? 255 : 96;
    Bitmap.drawRectF(batch, x, y, SIZE, SIZE, brightness, brightness, brightness, 2);
  }
}
