import type { RoadSegment } from "../RoadSegment.ts";

export interface PowerUpBoxSettings {
  /** "shootable", "dropable", "shield", or "---" for any of them. */
  readonly type: string;
  /** Keys of the items given, "---" for one of the level's. */
  readonly shootable: string;
  readonly dropable: string;
  /** 1 on the left to 3 on the right. */
  readonly lane: number;
  readonly offsetY: number;
}

export function addPowerUpBox(_segment: RoadSegment, _settings: PowerUpBoxSettings): void {}
