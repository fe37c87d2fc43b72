import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { TextPlace } from "../../gamemanager/text/Pen.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { fadedWhite, type Ink, packColor } from "../../platform/graphics/PackedColor.ts";
import type { Objective, RaceTally } from "../level/Objective.ts";
import { raceSound } from "../raceSounds.ts";

const DONE: Ink = { color: packColor(150, 255, 100, 255) };
/** The number swells by this share when the last jump or take-down is done, and settles in so many steps. */
const [SWELL, SETTLING] = [0.7, 50];

/**
 * The player's progress, over its sign. It is green while he would win as things stand: many jumps and take-downs are
 * done long before the finish, and whoever doesn't know it drives on in doubt.
 */
export class TaskNumber {
  private readonly swollen = { worldX: 0, worldY: 0, scaleX: 0 };
  private isDone = false;
  private swell = 0;

  update(objective: Objective, player: RaceTally): void {
    this.swell = Utility.moveTowards(this.swell, 0, SWELL / SETTLING);
    // Only the finish tells whether the time was enough.
    const isDone = objective.type !== "TIME_TRIAL" && objective.isMet(player, 0);
    // Places come and go.
    if (isDone && !this.isDone && objective.type !== "RACE") {
      this.swell = SWELL;
      SoundRegistry.playSound(raceSound.levelCleared, false);
    }
    this.isDone = isDone;
  }

  paint(batch: Batch, font: GameFont, text: string, { worldX, worldY, scaleX }: TextPlace): void {
    const { swollen } = this;
    swollen.worldX = worldX;
    swollen.worldY = worldY;
    swollen.scaleX = scaleX * (1 + this.swell);
    font.drawStringOn(batch, text, swollen, this.isDone ? DONE : fadedWhite(255));
  }
}
