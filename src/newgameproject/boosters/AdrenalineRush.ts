import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { TimedBooster } from "./TimedBooster.ts";

const TYPE = 707070;
const SECONDS_TO_SLOW = 0.3;

/** By how much it slows down, and for how many seconds: what the player has made of it in the armoury. */
const read = (attribute: number, fallback: number) =>
  Number(InformationUnit.getItem("adrenaline")?.getAttributeValue(attribute) ?? fallback);

/** For the player a few seconds last longer than for everybody else. */
export class AdrenalineRush extends TimedBooster {
  constructor() {
    super(TYPE, read(1, 5));
  }

  override begin(): void {
    super.begin();
    TimeScales.setTimeScale(1, 1 / read(0, 2), SECONDS_TO_SLOW);
  }

  /** Its seconds are those of the player. */
  override setDeltaTime(): void {
    super.setDeltaTime(TimeScales.playerTimeScale);
  }

  protected override help(): void {}

  protected override end(): void {
    TimeScales.setTimeScale(1, 1, SECONDS_TO_SLOW);
    super.end();
  }
}
