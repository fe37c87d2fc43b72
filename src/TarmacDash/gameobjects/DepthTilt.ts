import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";

export interface TiltSettings {
  /** How far the bone moves at most, in units of the skeleton. */
  readonly x: number;
  readonly y: number;
  /** Up to this many segments from the player, the view from above has its full effect. */
  readonly nearSegments: number;
  /** True if the figure is mirrored when the camera is on its left. */
  readonly mirrors: boolean;
}

/** Tilts skeletons with a bone named "3d", which shears them as if they were seen from the side and from above. */
export class DepthTilt {
  private readonly skeleton: Skeleton;
  private readonly bone: Bone | null;
  private readonly settings: TiltSettings;

  constructor(skeleton: Skeleton, settings: TiltSettings) {
    this.skeleton = skeleton;
    this.bone = skeleton.findBone("3d");
    this.settings = settings;
  }

  follow(place: Point, height: number): void {
    const { bone, skeleton, settings } = this;
    if (!bone) return;
    const { cameraX, cameraHeight, roadYAtCamera, baseCameraHeight, maxHeightLift } = TarmacDashMap;
    const { segmentLength, roadWidth } = RoadSegment;
    const above = roadYAtCamera + cameraHeight - (place.y - height);
    const segmentsAway = Math.abs(place.z - (race.playerCar?.position.z ?? 0)) / segmentLength;
    const nearness = Math.min(1, settings.nearSegments / segmentsAway);
    const across = Math.min(1, Math.abs(cameraX - place.x) / roadWidth);
    const fromAbove = Math.min(1, Math.abs(above) / (baseCameraHeight + maxHeightLift));
    bone.x = bone.data.x + settings.x * across;
    bone.y = bone.data.y + settings.y * fromAbove * nearness;
    if (settings.mirrors) skeleton.setFlipX(cameraX < place.x);
  }
}
