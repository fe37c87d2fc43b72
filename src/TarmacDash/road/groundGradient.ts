/*
 * Writes the four ground colours of road segments from a level's ranges. The ranges must come in
 * road order, because each gap is filled from the range before it. Segments before the first range
 * or after the last one are left as they are.
 */
import { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { LevelFile } from "../level/LevelFile.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";

type ColourRange = LevelFile["gradient"][number];

/** Colours the ground along the road. Between two ranges, the colour changes gradually from one to the other. */
export function applyGradient(ranges: LevelFile["gradient"]): void {
  let previous: ColourRange | null = null;
  for (const range of ranges) {
    if (previous) {
      const { end } = previous;
      // The end of a range is exclusive. With an end of 10 and a next start of 14, segments 10 to
      // 13 get the shares 0.25, 0.5, 0.75 and 1. Ranges that touch skip this loop, so the division
      // never sees a zero.
      for (let index = end; index < range.start; index++) {
        colourSegment(index, previous, range, (index - end + 1) / (range.start - end));
      }
    }
    for (let index = range.start; index < range.end; index++) colourSegment(index, range, range, 1);
    previous = range;
  }
}

function colourSegment(index: number, from: ColourRange, to: ColourRange, share: number) {
  const segment = RoadSegmentManager.getSegment(index);
  segment.groundLightLeft = mix(from.rgbLightLeft, to.rgbLightLeft, share);
  segment.groundDarkLeft = mix(from.rgbDarkLeft, to.rgbDarkLeft, share);
  segment.groundLightRight = mix(from.rgbLightRight, to.rgbLightRight, share);
  segment.groundDarkRight = mix(from.rgbDarkRight, to.rgbDarkRight, share);
}

function mix(from: ColorRGBA | null, to: ColorRGBA | null, share: number): ColorRGBA | null {
  // A colour that is null in either range is null through the whole gap, with no blending towards
  // it.
  if (!from || !to) return null;
  const blend = (start: number, end: number) => Math.trunc(Utility.lerp(start, end, share));
  return new ColorRGBA(blend(from.r, to.r), blend(from.g, to.g), blend(from.b, to.b), to.a);
}
