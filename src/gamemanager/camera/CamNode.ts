import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { truncate } from "../geometry/truncate.ts";
import type { CameraRig, Transition } from "./CameraRig.ts";
import { type CameraLimits, camNodeSettings, NodeConfiguration } from "./NodeConfiguration.ts";

/** An area of a level that changes how the camera moves, from when the camera's target comes into it. */
export class CamNode {
  readonly name: string;
  readonly nodeRect: Rect;
  readonly configuration: NodeConfiguration;
  protected readonly transition: Transition = "eased";
  private readonly isTouchedByCamera: boolean;
  protected activationCount = 0;
  /** Leads out of here when the players' time is up. */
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

  /** Whether it has been reached as often as it may be. */
  isUsedUp(): boolean {
    const { maxActivation } = this.configuration;
    return maxActivation !== null && this.activationCount >= maxActivation;
  }

  /** Whether another node may take the camera over now. */
  canTeleport(): boolean {
    return true;
  }

  /** The edges of the map are the camera's limits at nodes that ask for them. */
  activate(rig: CameraRig, mapEdges: CameraLimits): void {
    this.activationCount++;
    rig.live.merge(this.configuration, mapEdges);
    rig.changeCourse(this.configuration.camPosition ? this.transition : null);
  }

  /** One step of the camera. Answers the node that it leaves for, if there is one. */
  update(rig: CameraRig): CamNode | null {
    rig.update();
    return null;
  }

  paintOverlay(_batch: Batch): void {}
}

/** A place on the map of levels: the whole picture glides there, at an even pace. */
export class LevelSelectNode extends CamNode {
  protected override readonly transition = "linear";
}
