import { Part } from "../../gamemanager/entity/Part.ts";
import { float, integer } from "../../platform/files/looseShapes.ts";
import { type Shape, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

type ValueSource = () => number;

/** A range of fractions reaches a little past its end. */
const BEYOND = Math.fround(0.1);

/** Values that come in turn, for one shot after the other. */
export class MultiValueList extends Part {
  private index = 0;

  constructor(private readonly sources: readonly ValueSource[]) {
    super();
  }

  next(): number {
    const source = this.sources[this.index]!;
    this.index = (this.index + 1) % this.sources.length;
    return source();
  }
}

/**
 * "5" is always 5, "5,10" alternates, "0-90" draws a whole number and "2f-4" any number in between. There are no negative
 * values.
 */
export const valueList: Shape<MultiValueList> = (value, place) =>
  new MultiValueList(
    text(value, place)
      .split(",")
      .map((item) => readSource(item, place)),
  );

function readSource(item: string, place: string): ValueSource {
  const [first, second] = item.split("-");
  if (second === undefined) {
    const constant = float(first, place);
    return () => constant;
  }
  if (/f/i.test(item)) {
    const low = float(first, place);
    const high = float(second, place) + BEYOND;
    return () => PlatformService.getRandomFloat(low, high);
  }
  const low = integer(first, place);
  const high = integer(second, place) + 1;
  return () => PlatformService.getRandomInt(low, high);
}
