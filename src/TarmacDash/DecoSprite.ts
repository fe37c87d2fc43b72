import type { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { RoadSegment } from "./RoadSegment.ts";

/** Something that stands beside the road, or across it. */
export class DecoSprite {
  /** How much larger than on the road the images are drawn, by their names. */
  static exportScales: DictionaryKeyValue<string, string> | null = null;

  readonly image: Bitmap | null = null;
}

/** Stands a decoration on the segment, so many road half-widths from its centre. */
export function addDeco(
  _segment: RoadSegment,
  _image: string,
  _xOffset: number,
  _yOffset: number,
  _drawOnBg: boolean,
): void {}
