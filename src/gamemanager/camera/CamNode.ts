import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { truncate } from "../geometry/truncate.ts";
import type { CameraRig, Transition } from "./CameraRig.ts";
import { type CameraLimits, camNodeSettings, NodeConfiguration } from "./NodeConfiguration.ts";

/** An area of a level. When the camera's target enters it, the area changes how the camera moves. */
export class CamNode {
  readonly name: string;
  readonly nodeRect: Rect;
  readonly configuration: NodeConfiguration;
  protected readonly transition: Transition = "eased";
  private readonly isTouchedByCamera: boolean;
  protected activationCount = 0;
  /** The node that the players leave to when their time here is up. */
  exitNode: CamNode | null = null;

  constructor(record: EntityMapInfo) {
    this.name = record.name;
    const { x, y } = record.position;
    const [left, top, right, bottom] = record.bounds ?? [0, 0, 0, 0];
    const nodeX = truncate(left + x);
    const nodeY = truncate(top + y);
    this.nodeRect = new Rect(nodeX, nodeY, truncate(right + x) - nodeX, truncate(bottom + y) - nodeY);
    this.configuration = new NodeConfiguration(record);
    this.isTouchedByCamera = record.read(camNodeSettings).activateBy === "cameraCollision";
  }

  isTouched(cameraRect: Rect, target: Point): boolean {
    const { nodeRect } = this;
    if (!this.isTouchedByCamera) return nodeRect.containsPoint(target);
    return (
      cameraRect.left < nodeRect.right &&
      cameraRect.right > nodeRect.left &&
      cameraRect.top < nodeRect.bottom &&
      cameraRect.bottom > nodeRect.top
    );
  }

  /** True if the node has been activated as often as it may be. */
  isUsedUp(): boolean {
    const { maxActivation } = this.configuration;
    return maxActivation !== null && this.activationCount >= maxActivation;
  }

  /** True if another node may take over the camera now. */
  canTeleport(): boolean {
    return true;
  }

  /** Applies the node's settings to the camera. If the node asks for it, the map's edges limit the camera. */
  activate(rig: CameraRig, mapEdges: CameraLimits): void {
    this.activationCount++;
    rig.live.merge(this.configuration, mapEdges);
    rig.changeCourse(this.configuration.camPosition ? this.transition : null);
  }

  /** Moves the camera by one step. Returns the node that the camera leaves for, or null. */
  update(rig: CameraRig): CamNode | null {
    rig.update();
    return null;
  }

  paintOverlay(_batch: Batch): void {}
}

/** A place on the map of levels. The screen moves there at an even speed. */
export class LevelSelectNode extends CamNode {
  protected override readonly transition = "linear";
}
