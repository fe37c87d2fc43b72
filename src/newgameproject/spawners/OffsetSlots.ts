import { Part } from "../../gamemanager/entity/Part.ts";

/** Places side by side, from which the shots start in turn. */
export class OffsetSlots extends Part {
  private readonly span: number;
  private index = 0;
  private step = 1;

  /**
   * With `swings`, the places are used to and fro, and those at the ends twice in a row. Without it, they begin again
   * from the first.
   */
  constructor(
    private readonly count: number,
    gap: number,
    private readonly swings: boolean,
  ) {
    super();
    this.span = count > 1 ? gap * (count - 1) : 0;
  }

  next(): number {
    const { count, span } = this;
    if (span === 0) return 0;
    const offset = (this.index * span) / (count - 1) - span / 2;
    this.index += this.step;
    if (this.index >= 0 && this.index < count) return offset;
    if (this.swings) {
      this.step = -this.step;
      this.index += this.step;
    } else this.index = 0;
    return offset;
  }
}
