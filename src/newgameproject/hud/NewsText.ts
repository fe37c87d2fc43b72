import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { flightNews, silenceNews } from "../score/flightNews.ts";

/** Below the bars of bosses. */
const Y = 170;
const STEPS = 150;
const SCALE = 1.5;
/** It comes in so much larger, and leaves in so many steps. */
const JUMP = 1.2;
const SETTLES = 0.86;
const LEAVES = 20;

/** Tells the player in the middle of the flight what he has just done. */
export class NewsText {
  private readonly place = { worldX: SCREEN_CENTER_X, worldY: Y, scaleX: SCALE };
  private text = "";

  constructor() {
    silenceNews();
  }

  update(): void {
    if (flightNews.steps >= STEPS) return;
    if (flightNews.steps === 0) this.text = LocalizationManager.translate(flightNews.text);
    const left = Math.min(1, (STEPS - flightNews.steps) / LEAVES);
    this.place.scaleX = (SCALE + JUMP * SETTLES ** flightNews.steps) * left;
    flightNews.steps++;
  }

  paint(batch: Batch): void {
    if (flightNews.steps < STEPS) GameGlobals.defaultFont?.drawStringOn(batch, this.text, this.place);
  }
}
