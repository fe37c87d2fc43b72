import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { isWarned } from "../flight/flight.ts";
import { flightNews, NEWS_STEPS, silenceNews, updateNews } from "../flight/flightNews.ts";
import { paintBand } from "../tutorial/paintBand.ts";

/** News lies below the health bars of bosses and the hints of lessons. */
const Y = 225;
const SCALE = 1.2;
/** The size of the dark band behind the news. */
const BAND = { height: 50, margin: 16 } as const;
const LARGE_SCALE = 1.8;
/** News comes in larger by `JUMP`, settles, and shrinks again in its last steps. */
const JUMP = 0.8;
const SETTLES = 0.86;
const LEAVES = 20;

/** Shows the player short messages about what he has just done. */
export class NewsText {
  private readonly place = { worldX: SCREEN_CENTER_X, worldY: Y, scaleX: SCALE };
  private text = "";
  private isShown = false;

  constructor() {
    silenceNews();
  }

  update(): void {
    const mayTell = !isWarned();
    if (mayTell) updateNews();
    this.isShown = mayTell && flightNews.steps < NEWS_STEPS;
    if (!this.isShown) return;
    const { steps, text, isLarge } = flightNews;
    if (steps === 0) this.text = LocalizationManager.translate(text);
    const scale = (isLarge ? LARGE_SCALE : SCALE) + JUMP * SETTLES ** steps;
    this.place.scaleX = scale * Math.min(1, (NEWS_STEPS - steps) / LEAVES);
  }

  paint(batch: Batch): void {
    const font = GameGlobals.defaultFont;
    if (!this.isShown || !font) return;
    const { text, place } = this;
    const width = place.scaleX * (font.getStringWidth(text) + 2 * BAND.margin);
    paintBand(batch, place.worldX - width / 2, Y, width, place.scaleX * BAND.height);
    font.drawStringOn(batch, text, place);
  }
}
