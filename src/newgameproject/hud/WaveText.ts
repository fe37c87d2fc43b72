import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { getSecondsLeft } from "../score/flightClock.ts";
import { getWaveNumber, getWaveTarget } from "../waves/countWave.ts";
import { COUNT_X } from "./ClockText.ts";

const Y = 16;
const SCALE = 1;
/** So much larger as a new wave begins, and how much of that is left after each step. */
const JUMP = 0.8;
const SETTLES = 0.94;

/** Which wave the player is in. Where he flies against the clock, that stands in its place. */
export class WaveText {
  private wave: number | null = null;
  private text = "";
  private jump = 0;
  private readonly place = { worldX: COUNT_X, worldY: 0, scaleX: 1 };

  update(): void {
    this.jump *= SETTLES;
    const wave = getWaveNumber();
    if (wave === this.wave) return;
    this.wave = wave;
    this.text = wave === null ? "" : describe(wave);
    this.jump = JUMP;
  }

  paint(batch: Batch): void {
    const font = GameGlobals.defaultFont;
    if (this.text === "" || !font || getSecondsLeft() !== null) return;
    const { place } = this;
    place.scaleX = SCALE + this.jump;
    place.worldY = Y + (font.lineHeight * place.scaleX) / 2;
    font.drawStringOn(batch, this.text, place);
  }
}

function describe(wave: number): string {
  const target = getWaveTarget();
  const word = LocalizationManager.translate("Wave");
  return target === null ? `${word} ${wave}` : `${word} ${Math.min(wave, target)}/${target}`;
}
