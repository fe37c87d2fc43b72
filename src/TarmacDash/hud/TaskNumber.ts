import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { TextPlace } from "../../gamemanager/text/Pen.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { fadedWhite, type Ink, packColor } from "../../platform/graphics/PackedColor.ts";
import type { Objective, RaceTally } from "../level/Objective.ts";
import { raceSound } from "../raceSounds.ts";

const DONE: Ink = { color: packColor(150, 255, 100, 255) };
/**
 * When the last jump or take-down is done, the number grows by this part of its size, and shrinks back in this many
 * steps.
 */
const [SWELL, SETTLING] = [0.7, 50];

/**
 * The player's progress, drawn over the sign of his task. It is green while he would win if the race ended now, because
 * many jumps and take-downs are done long before the finish.
 */
export class TaskNumber {
  private readonly swollen = { worldX: 0, worldY: 0, scaleX: 0 };
  private isDone = false;
  private stepsToSettle = 0;

  update(objective: Objective, player: RaceTally): void {
    if (this.stepsToSettle > 0) this.stepsToSettle -= 1;
    // In a time trial, only the finish shows if the time was enough.
    const isDone = objective.type !== "TIME_TRIAL" && objective.isMet(player, 0);
    // A good place can be lost again, so it isn't celebrated.
    if (isDone && !this.isDone && objective.type !== "RACE") {
      this.stepsToSettle = SETTLING;
      SoundRegistry.playSound(raceSound.levelCleared, false);
    }
    this.isDone = isDone;
  }

  paint(batch: Batch, font: GameFont, text: string, place: TextPlace): void {
    const ink = this.isDone ? DONE : fadedWhite(255);
    font.drawNumberOn(batch, text, this.stepsToSettle > 0 ? this.swell(place) : place, ink);
  }

  private swell({ worldX, worldY, scaleX }: TextPlace): TextPlace {
    const { swollen } = this;
    swollen.worldX = worldX;
    swollen.worldY = worldY;
    swollen.scaleX = scaleX * (1 + (SWELL * this.stepsToSettle) / SETTLING);
    return swollen;
  }
}
