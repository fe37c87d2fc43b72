import type { Stage } from "../../gamemanager/animation/Stage.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y, SCREEN_HEIGHT } from "../../platform/graphics/screen.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { ProjectedPoint } from "./ProjectedPoint.ts";
import { LANE_COUNT, makeRaceLine, type RaceLineNode } from "./RaceLineNode.ts";
import { RoadSegmentEdge } from "./RoadSegmentEdge.ts";
import type { RoadThing } from "./RoadThing.ts";
import type { WrapAroundFloat } from "./WrapAroundFloat.ts";

/** Distances from the camera. Things that the player has passed fade out between these two. */
const SOLID_DEPTH = 3000;
const UNSEEN_DEPTH = 1500;

// These objects carry fractions between functions. As arguments and results, fractions would allocate thousands of
// bytes a frame.
const onScreen = new ProjectedPoint();
const eye = new Point();
const sight = {
  /** The distance from the camera, in road units. */
  depth: 0,
  /** The factor from road units to screen units, from the last projection. */
  scale: 0,
  visibility: 0,
  effectWidth: 0,
};

/** An image beside the road, or across it. */
export interface Decoration {
  readonly image: Bitmap | null;
  /** Draws a decoration of the background. This runs before the road is drawn, which covers it. */
  paintBack(batch: Batch, segment: RoadSegment): void;
  paintFront(batch: Batch, segment: RoadSegment): void;
}

/** One piece of the track, with everything on it. All segments have the same length. */
export class RoadSegment implements Stage {
  static readonly segmentLength = 1000;
  /** Half the width of the road, which reaches from x = -3500 to 3500. */
  static readonly roadWidth = 3500;
  static readonly laneCount = LANE_COUNT;

  readonly index: number;
  /** How much the segment bends to the side. Positive is to the right. */
  readonly curve: number;
  /** The bend of the whole piece of road to which this segment belongs. */
  readonly pieceCurve: number;
  readonly near: RoadSegmentEdge;
  readonly far: RoadSegmentEdge;

  readonly objects: GameObject[] = [];
  readonly coins: RoadThing[] = [];
  readonly decos: Decoration[] = [];
  readonly raceLine: RaceLineNode[] = makeRaceLine();
  readonly laneSpeedFactors: number[] = [1, 1, 1, 1, 1];

  /** Things on this segment are hidden below this line of the screen, where a nearer hill is in front of them. */
  clipY = SCREEN_HEIGHT;
  /** How far the bends between the camera and this segment move its two edges to the side. */
  nearXOffset = 0;
  farXOffset = 0;
  /** True if the segment lies behind the end of the track, as seen from the camera. */
  wrapped = false;

  groundLightLeft: ColorRGBA | null = null;
  groundDarkLeft: ColorRGBA | null = null;
  groundLightRight: ColorRGBA | null = null;
  groundDarkRight: ColorRGBA | null = null;

  constructor(index: number, curve: number, pieceCurve: number, nearY: number, farY: number) {
    this.index = index;
    this.curve = curve;
    this.pieceCurve = pieceCurve;
    const textureV = (index % 10) / 10;
    this.near = new RoadSegmentEdge(nearY, index * RoadSegment.segmentLength, textureV);
    this.far = new RoadSegmentEdge(farY, (index + 1) * RoadSegment.segmentLength, textureV + 0.1);
    if (curve !== 0) this.bendRaceLine(curve / pieceCurve);
  }

  /** Moves the lanes towards the inside of the bend, and slows karts down a little. */
  private bendRaceLine(fraction: number) {
    const { curve, pieceCurve } = this;
    const ratio = Math.abs(curve) / pieceCurve;
    for (const node of this.raceLine) {
      node.x += Math.abs((curve > 0 ? node.rightTarget : node.leftTarget) - node.x) * ratio;
    }
    this.laneSpeedFactors.fill(1 - 0.1 * fraction);
  }

  /** True if the segment is within the camera's reach. It isn't if the camera is over it or has passed it. */
  isVisible(): boolean {
    const { segmentLength } = RoadSegment;
    const count = TarmacDashMap.trackLength / segmentLength;
    const ahead = this.index - Math.trunc(TarmacDashMap.position / segmentLength);
    return ahead !== 0 && (ahead < 0 ? ahead + count : ahead) < TarmacDashMap.drawDistance;
  }

  isPassed(): boolean {
    return !this.isVisible();
  }

  lookAt({ z }: Readonly<{ z: number }>): Readonly<typeof sight> {
    sight.depth = z - this.findCamera().z;
    sight.scale = Utility.lerp(this.near.scale, this.far.scale, this.percentAlong(z));
    // A quarter of the road's width.
    sight.effectWidth = SCREEN_CENTER_X * sight.scale * (RoadSegment.roadWidth / 2);
    sight.visibility = Utility.clamp((sight.depth - UNSEEN_DEPTH) / (SOLID_DEPTH - UNSEEN_DEPTH), 0, 1);
    return sight;
  }

  projectToScreen(point: { x: number; y: number; z: number }): void {
    const camera = this.findCamera();
    camera.x -= Utility.lerp(this.nearXOffset, this.farXOffset, this.percentAlong(point.z));
    RoadSegment.projectObject(onScreen.set(point.x, point.y, point.z), camera);
    point.x = onScreen.exactX;
    point.y = onScreen.exactY;
  }

  projectEdges(): void {
    const camera = this.findCamera();
    camera.x = TarmacDashMap.cameraX - this.nearXOffset;
    RoadSegment.project(this.near, camera);
    camera.x = TarmacDashMap.cameraX - this.farXOffset;
    RoadSegment.project(this.far, camera);
  }

  /**
   * Returns the camera's place for this segment. If the segment lies behind the end of the track, the camera is moved
   * back by one lap. The next call reuses the point.
   */
  findCamera(): Point {
    eye.x = TarmacDashMap.cameraX;
    eye.y = TarmacDashMap.roadYAtCamera + TarmacDashMap.cameraHeight;
    eye.z = TarmacDashMap.position - (this.wrapped ? TarmacDashMap.trackLength : 0);
    return eye;
  }

  removeObject(object: GameObject): void {
    Utility.removeFrom(this.objects, object);
  }

  laneSpeedFactor(lane: number): number {
    return this.laneSpeedFactors[lane] as number;
  }

  /** Returns which part of the segment lies before the road position z. */
  percentAlong(z: number): number {
    return (z - this.near.worldZ) / (this.far.worldZ - this.near.worldZ);
  }

  static fractionInSegment(z: number, length: number): number {
    return (z % length) / length;
  }

  /** Adds two positions on a closed track of length `limit`, which must be positive. */
  static wrapAdd(a: number, b: number, limit: number): number {
    const sum = a + b;
    return sum - limit * Math.floor(sum / limit);
  }

  static wrapAddCountingLap(a: number, b: number, limit: number, wrap: WrapAroundFloat): number {
    if (a + b >= limit) wrap.wrapped = true;
    return RoadSegment.wrapAdd(a, b, limit);
  }

  static easeInOut(a: number, b: number, t: number): number {
    return a + ((b - a) * (1 - Math.cos(Math.PI * t))) / 2;
  }

  static project(edge: RoadSegmentEdge, camera: Readonly<Point>): void {
    edge.cameraX = edge.worldX - camera.x;
    edge.cameraY = edge.worldY - camera.y;
    edge.cameraZ = edge.worldZ - camera.z;
    edge.scale = TarmacDashMap.cameraDepth / edge.cameraZ;
    edge.screenX = SCREEN_CENTER_X + edge.scale * edge.cameraX * SCREEN_CENTER_X;
    edge.screenY = SCREEN_CENTER_Y - edge.scale * edge.cameraY * SCREEN_CENTER_Y;
    edge.screenWidth = edge.scale * RoadSegment.roadWidth * SCREEN_CENTER_X;
  }

  /** Replaces the world position in `point` by its place on the screen and its depth. */
  static projectObject(point: ProjectedPoint, camera: Readonly<Point>): void {
    const depth = point.z - camera.z;
    const scale = TarmacDashMap.cameraDepth / depth;
    point.exactX = SCREEN_CENTER_X + scale * (point.x - camera.x) * SCREEN_CENTER_X;
    point.exactY = SCREEN_CENTER_Y - scale * (point.y - camera.y) * SCREEN_CENTER_Y;
    point.x = Math.round(point.exactX);
    point.y = Math.round(point.exactY);
    point.z = depth;
  }

  /** Turns a projected point back into world x and y, relative to the camera, at its depth. */
  static unproject(point: ProjectedPoint, offsetX: number, offsetY: number): void {
    const reach = point.z / TarmacDashMap.cameraDepth;
    point.x = Math.round(((point.exactX - SCREEN_CENTER_X) / SCREEN_CENTER_X) * reach + offsetX);
    point.y = Math.round(((SCREEN_CENTER_Y - point.exactY) / SCREEN_CENTER_Y) * reach + offsetY);
  }
}
