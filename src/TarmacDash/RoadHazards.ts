import type { Kart } from "./Kart.ts";
import type { PowerUpData } from "./PowerUpData.ts";
import type { RoadSegment } from "./RoadSegment.ts";

/** A hazard that lies on the road from the start. */
export interface DropableSettings {
  /** Key of the item. */
  readonly name: string;
  /** Across the road in road units, or else in half-widths. */
  readonly positionX?: number;
  readonly offsetX?: number;
}

/** Somebody has dropped the item. */
export function addHazard(_segment: RoadSegment, _owner: Kart | null, _x: number, _item: PowerUpData): void {}

export function addDropable(_segment: RoadSegment, _settings: DropableSettings): void {}

/** Fires at a target, or straight ahead: 90 degrees is along the road. */
export function addBullet(
  _segment: RoadSegment,
  _shooter: Kart,
  _item: PowerUpData,
  _angle: number,
  _target: Kart | null,
): void {}
