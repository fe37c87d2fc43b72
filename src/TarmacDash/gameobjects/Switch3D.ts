import type { RoadSegment } from "../RoadSegment.ts";

export interface SwitchSettings {
  readonly name: string;
  /** Folder of the skeleton, and the key of its size. */
  readonly assetId: string;
  /** What happens to whom when a kart touches the switch. */
  readonly actorAttributes: string;
  readonly animToSet: string;
  /** 1 on the left to 3 on the right; any other is the middle. */
  readonly lane?: number;
  /** Without a lane: across the road in half-widths. */
  readonly offsetX?: number;
}

export function addSwitch(_segment: RoadSegment, _settings: SwitchSettings): void {}
