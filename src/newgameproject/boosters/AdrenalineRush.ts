import { TimeScales } from "../../gamemanager/TimeScales.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { tellNews } from "../flight/flightNews.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { TimedBooster } from "./TimedBooster.ts";

const TYPE = 707070;
const SECONDS_TO_SLOW = 0.3;
/** So much of it makes everybody else's second last two of the player's, twice as much four. */
const SLOWDOWN = 10;
/** How much of the colour lies over them, and the part of its time, turned round, in which that goes. */
const [COOL, FADE] = [80, 8];

/** How much it slows them down, and for how many seconds: what the player has made of it in the armoury. */
const read = (attribute: number, fallback: number) =>
  Number(InformationUnit.getItem("adrenaline")?.getAttributeValue(attribute) ?? fallback);

/** For the player a few seconds last longer than for everybody else. */
export class AdrenalineRush extends TimedBooster {
  constructor() {
    super(TYPE, read(1, 5));
  }

  override begin(): void {
    super.begin();
    TimeScales.setTimeScale(1, SLOWDOWN / 2 / read(0, SLOWDOWN), SECONDS_TO_SLOW);
    tellNews("Everybody else slows down!");
  }

  /** Its seconds are those of the player. */
  override setDeltaTime(): void {
    super.setDeltaTime(TimeScales.playerTimeScale);
  }

  protected override help(): void {
    this.drawOrder = (this.player?.drawOrder ?? 0) - 1;
  }

  /** Everybody but the player turns cool and pale. */
  override paint(batch: Batch): void {
    const strength = Math.min(1, this.timeLeft * FADE);
    Bitmap.fillRect(batch, 0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 70, 130, 255, Math.round(COOL * strength));
  }

  protected override end(): void {
    TimeScales.setTimeScale(1, 1, SECONDS_TO_SLOW);
    super.end();
  }
}
