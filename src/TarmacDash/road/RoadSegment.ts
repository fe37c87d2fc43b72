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

/** From the camera. Things fade between these after the player, who is further away, has passed them. */
const SOLID_DEPTH = 3000;
const UNSEEN_DEPTH = 1500;

// Fractions travel in these: as arguments and results of calls they would be garbage, thousands of bytes a frame.
const onScreen = new ProjectedPoint();
const eye = new Point();
const sight = {
  /** Road units ahead of the camera. */
  depth: 0,
  /** Screen units for one road unit, as last projected. */
  scale: 0,
  visibility: 0,
  effectWidth: 0,
};

/** Stands beside the road, or across it. */
export interface Decoration {
  readonly image: Bitmap | null;
  /** The road hides what belongs to the background, so that is drawn before it. */
  paintBack(batch: Batch, segment: RoadSegment): void;
  paintFront(batch: Batch, segment: RoadSegment): void;
}

/** One of the equal pieces that the track is made of, with everything that stands, lies or drives on it. */
export class RoadSegment implements Stage {
  static readonly segmentLength = 1000;
  /** Half the road's width: the road spans x from -3500 to 3500. */
  static readonly roadWidth = 3500;
  static readonly laneCount = LANE_COUNT;

  readonly index: number;
  /** Sideways bend, positive to the right. */
  readonly curve: number;
  /** The bend of the whole road piece that this segment belongs to. */
  readonly pieceCurve: number;
  readonly near: RoadSegmentEdge;
  readonly far: RoadSegmentEdge;

  readonly objects: GameObject[] = [];
  readonly coins: RoadThing[] = [];
  readonly decos: Decoration[] = [];
  readonly raceLine: RaceLineNode[] = makeRaceLine();
  readonly laneSpeedFactors: number[] = [1, 1, 1, 1, 1];

  /** Sprites on this segment are cut below this screen line, where a nearer hill hides them. */
  clipY = SCREEN_HEIGHT;
  /** Sideways bend gathered between the camera and the two edges. */
  nearXOffset = 0;
  farXOffset = 0;
  /** Lies past the end of the track as the camera sees it. */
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

  /** Karts cut the bend: the lanes drift towards its inside, and everybody slows down a little. */
  private bendRaceLine(fraction: number) {
    const { curve, pieceCurve } = this;
    const ratio = Math.abs(curve) / pieceCurve;
    for (const node of this.raceLine) {
      node.x += Math.abs((curve > 0 ? node.rightTarget : node.leftTarget) - node.x) * ratio;
    }
    this.laneSpeedFactors.fill(1 - 0.1 * fraction);
  }

  /** Within the camera's reach, and not under it or passed. */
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
    // A quarter of the road.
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

  /** The camera as this segment sees it: before the start line when the camera isn't. Good until the next call. */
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

  /** The share of the segment that lies before the road position z. */
  percentAlong(z: number): number {
    return (z - this.near.worldZ) / (this.far.worldZ - this.near.worldZ);
  }

  static fractionInSegment(z: number, length: number): number {
    return (z % length) / length;
  }

  /** Adds on the closed track of length `limit`, which must be positive. */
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
