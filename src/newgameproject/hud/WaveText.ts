import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { fadedWhite } from "../../platform/graphics/PackedColor.ts";
import { getSecondsLeft } from "../flight/flightClock.ts";
import { tellNews } from "../flight/flightNews.ts";
import { GameMode } from "../levels/GameMode.ts";
import { getLastWave, getWaveNumber } from "../waves/countWave.ts";
import { COUNT, PLATE } from "./countPlace.ts";
import { makePlateGlass } from "./makePlateGlass.ts";
import { makeWay } from "./makeWay.ts";
import { paintPlate } from "./paintPlate.ts";

/** How far the text moves to make room for the clock, in flights that have one. */
const BESIDE_CLOCK = -194;
/** How much larger the text is when a wave begins, and the part of that which is left after each step. */
const JUMP = 0.8;
const SETTLES = 0.94;

/** Shows the number of the current wave, and how many there are. */
export class WaveText {
  private wave: number | null = null;
  private text = "";
  private jump = 0;
  private readonly place = { worldX: 0, worldY: COUNT.y, scaleX: 1 };
  private readonly glass = makePlateGlass();
  private x: number = COUNT.x;

  update(): void {
    this.x = COUNT.x + (getSecondsLeft() === null ? 0 : BESIDE_CLOCK);
    this.glass.left = this.x - PLATE.width;
    this.glass.update();
    this.jump *= SETTLES;
    const wave = getWaveNumber();
    if (wave === this.wave) return;
    this.wave = wave;
    this.text = wave === null ? "" : describe(wave);
    this.jump = JUMP;
    if (wave !== null && wave > 1 && wave === getLastWave())
      tellNews(isBossRush() ? "The last boss!" : "The last wave!");
  }

  paint(batch: Batch): void {
    const font = GameGlobals.defaultFont;
    if (this.text === "" || !font) return;
    const { place, x } = this;
    // The text grows to the left, because the screen ends on its right.
    place.worldX = x - PLATE.width * this.jump;
    place.scaleX = 1 + this.jump;
    const alpha = makeWay(x, COUNT.y, PLATE.width, PLATE.height);
    paintPlate(batch, place.worldX, place.worldY, Math.min(alpha, this.glass.alpha), place.scaleX);
    font.drawStringOn(batch, this.text, place, fadedWhite(alpha));
  }
}

const isBossRush = () => GameMode.current?.id === GameMode.BOSS_RUSH;

function describe(wave: number): string {
  const last = getLastWave();
  if (last === 1) return "";
  const word = LocalizationManager.translate(isBossRush() ? "Boss" : "Wave");
  return last === null ? `${word} ${wave}` : `${word} ${Math.min(wave, last)}/${last}`;
}
