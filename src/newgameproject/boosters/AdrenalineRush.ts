import { TimeScales } from "../../gamemanager/TimeScales.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { tellNews } from "../flight/flightNews.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { TimedBooster } from "./TimedBooster.ts";

const TYPE = 707070;
const SECONDS_TO_SLOW = 0.3;
/**
 * With this value of the shop's attribute, the world runs at half speed. With twice the value, it runs at a quarter.
 */
const SLOWDOWN = 10;
/** The opacity of the cold tint, and the last part of the time in which it fades: one eighth. */
const [COOL, FADE] = [80, 8];

/** Reads an upgrade from the armoury: 0 is how much the world slows down, 1 the seconds that this lasts. */
const read = (attribute: number, fallback: number) =>
  Number(InformationUnit.getItem("adrenaline")?.getAttributeValue(attribute) ?? fallback);

/** Slows down everything but the player for a few seconds. */
export class AdrenalineRush extends TimedBooster {
  constructor() {
    super(TYPE, read(1, 5));
  }

  override begin(): void {
    super.begin();
    TimeScales.setTimeScale(1, SLOWDOWN / 2 / read(0, SLOWDOWN), SECONDS_TO_SLOW);
    tellNews("Everybody else slows down!");
  }

  /** Its time runs with the player's, not with the world's. */
  override setDeltaTime(): void {
    super.setDeltaTime(TimeScales.playerTimeScale);
  }

  protected override help(): void {
    this.drawOrder = (this.player?.drawOrder ?? 0) - 1;
  }

  /** Gives everything but the player a cold, pale tint. */
  override paint(batch: Batch): void {
    const strength = Math.min(1, this.timeLeft * FADE);
    Bitmap.fillRect(batch, 0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 70, 130, 255, Math.round(COOL * strength));
  }

  protected override end(): void {
    TimeScales.setTimeScale(1, 1, SECONDS_TO_SLOW);
    super.end();
  }
}
