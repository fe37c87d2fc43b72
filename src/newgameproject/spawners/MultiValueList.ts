import { Part } from "../../gamemanager/entity/Part.ts";
import { float, integer } from "../../platform/files/looseShapes.ts";
import { type Shape, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

interface ValueSource {
  getValue(): number;
}

export class SingleFloat implements ValueSource {
  constructor(private readonly value: number) {}

  getValue(): number {
    return this.value;
  }
}

/** Random whole numbers. Both ends are included. */
class RangeInt implements ValueSource {
  constructor(
    private readonly low: number,
    private readonly high: number,
  ) {}

  getValue(): number {
    return PlatformService.getRandomInt(this.low, this.high + 1);
  }
}

/** A random fraction may be this much above the range's upper end. */
const BEYOND = Math.fround(0.1);

class RangeFloat implements ValueSource {
  constructor(
    private readonly low: number,
    private readonly high: number,
  ) {}

  getValue(): number {
    return PlatformService.getRandomFloat(this.low, this.high + BEYOND);
  }
}

/** Values that take turns, one for each shot. */
export class MultiValueList extends Part {
  private index = 0;

  constructor(private readonly sources: readonly ValueSource[]) {
    super();
  }

  next(): number {
    const source = this.sources[this.index]!;
    this.index = (this.index + 1) % this.sources.length;
    return source.getValue();
  }
}

/**
 * Reads a list of values: "5" is always 5, "5,10" alternates, "0-90" is a random whole number and "2f-4" any number in
 * between. There are no negative values.
 */
export const valueList: Shape<MultiValueList> = (value, place) =>
  new MultiValueList(
    text(value, place)
      .split(",")
      .map((item) => readSource(item, place)),
  );

function readSource(item: string, place: string): ValueSource {
  const [first, second] = item.split("-");
  if (second === undefined) return new SingleFloat(float(first, place));
  return /f/i.test(item)
    ? new RangeFloat(float(first, place), float(second, place))
    : new RangeInt(integer(first, place), integer(second, place));
}
