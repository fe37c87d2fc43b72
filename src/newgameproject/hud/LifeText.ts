/*
 * Keeps the number of lives from the step before, so that a drop builds a message and starts a
 * timer, and paints that message for as long as the timer is active.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

const SECONDS = 3.5;
const PLACE = { worldX: SCREEN_CENTER_X, worldY: 200, scaleX: 1 } as const;

/** Who falls and flies on at once is told what that has cost him. */
export class LifeText {
  private readonly timer = new Timer(SECONDS);
  private lives = PlayerProfile.lives;
  private text = "";

  update(): void {
    if (this.timer.update(1)) this.timer.deactivate();
    const { lives } = PlayerProfile;
    if (lives === this.lives) return;
    if (lives < this.lives) {
      this.text = `One more try! ${lives} left`;
      this.timer.activate();
    }
    // A gain is stored without a message. Otherwise a later fall from 4 to 3 would be measured
    // against an older count.
    this.lives = lives;
  }

  paint(batch: Batch): void {
    if (this.timer.active) GameGlobals.defaultFont?.drawStringOn(batch, this.text, PLACE);
  }
}
