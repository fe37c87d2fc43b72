/** The place of one of the five lanes on a segment, in half-widths of the road from its middle. */
export interface RaceLineNode {
  x: number;
  /** Where the lane moves to in a right bend and in a left bend. */
  readonly rightTarget: number;
  readonly leftTarget: number;
}

export const LANE_COUNT = 5;

export function makeRaceLine(): RaceLineNode[] {
  return [
    { x: -0.6, rightTarget: 0.3, leftTarget: -0.6 },
    { x: -0.3, rightTarget: 0.3, leftTarget: -0.6 },
    { x: 0, rightTarget: 0.6, leftTarget: -0.6 },
    { x: 0.3, rightTarget: 0.6, leftTarget: -0.3 },
    { x: 0.6, rightTarget: 0.6, leftTarget: -0.3 },
  ];
}
