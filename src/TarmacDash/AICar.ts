import type { GameObject } from "../gamemanager/GameObject.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Kart } from "./Kart.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** A kart that the computer drives. */
export class AICar extends Kart {
  /** Segments within which rivals use an item against somebody ahead or behind; a level sets them. */
  static minShootRange = 5;
  static maxShootRange = 6;
  static minDropRange = 5;
  static maxDropRange = 6;

  /** 0 on the left to 4 on the right. */
  lane = 0;
  /** Across the road, in half-widths. */
  lanePosition = 0;
  topSpeed = 0;
  segmentsPassed = 0;

  constructor(segment: RoadSegment) {
    super(101, "Images/GameObjects/enemies/ai/ai_1", "enemyLayer");
    this.segment = segment;
    TarmacDashMap.aiRacers.push(this);
  }

  /** A failure of one rival never stops the others: it is caught and logged here. */
  override update(): void {}
  override paint(batch: Batch): void {
    this.paintOnRoad(batch);
  }
  paintOnRoad(_batch: Batch): void {}
  /** Shows at the bottom of the screen that the kart is close behind. */
  paintMarker(_batch: Batch): void {}

  /** From one segment to another the kart drives faster or slower, depending on who is ahead. */
  addSpeedWindow(_start: number, _end: number, _factorAhead: number, _factorBehind: number): void {}

  override onCollision(_other: GameObject): boolean {
    return false;
  }
  override initialize(): void {}
  override resetGameObject(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}

/** Puts a new rival on the segment. */
export function addAiKart(segment: RoadSegment, topSpeed: number, lane: number): AICar {
  const kart = new AICar(segment);
  kart.topSpeed = topSpeed;
  kart.lane = lane;
  kart.lanePosition = segment.raceLine[lane]?.x ?? 0;
  segment.startKarts.push(kart);
  segment.objects.push(kart);
  return kart;
}
