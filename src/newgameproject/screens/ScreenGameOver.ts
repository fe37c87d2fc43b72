/*
 * Shows the result of a lost flight and offers two ways on. Entering the screen settles lives,
 * sound and the level report first, then fills the panel with the outcome, which depends on
 * whether there is a wave record. A click is handled by the name of its animation and leads either
 * through the fuel payment back into play or to the view on top of the back stack.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "../levels/GameMode.ts";
import { reportLevel } from "../levels/reportLevel.ts";
import { gradeForWaves, gradeLetter } from "../menu/grades.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flightSounds } from "../sound/flightSounds.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { flight } from "../views/flight.ts";
import { getWaveRecord } from "../waves/countWave.ts";
import { FlightResult } from "./FlightResult.ts";
import { payFuel } from "./payFuel.ts";

/** The flight is lost: once more, or back to where it was chosen. */
export class ScreenGameOver extends FlightResult {
  constructor(view: GameView) {
    super(405, "ScreenGameOver", view, {
      folder: "Images/GUI/GameOverScreen",
      idle: "levelFailedIdle",
      clicks: { resume_box: "resumeClick", LevelSelect_box: "levelSelectClick" },
    });
  }

  override onEnter(): void {
    const mode = GameMode.current;
    // Lends the saved lives only in a mode that stands alone. Any other mode, or none, lends 0.
    PlayerProfile.lendLives(mode?.standsAlone ? mode.savedLives : 0);
    SoundRegistry.stopAll();
    MusicManager.fadeBehind();
    reportLevel("Level_Fail");
    this.reason = flight.lostBecause;
    this.tellOutcome();
    // The checkpoint's score takes the flight's current coins in place of the number it held.
    if (flight.checkpoint) flight.checkpoint.score.coins = ScoreManager.flightCoins;
    SoundRegistry.playSound(flightSounds.gameOver);
  }

  protected override onClicked(animation: string): void {
    // Without fuel the player may come back to it.
    this.panel.rest();
    // The change to the play view is handed over as a callback, so it is up to payFuel when it
    // runs.
    if (animation === "resumeClick") payFuel(() => GameGlobals.requestViewChange(ViewId.PLAY));
    else GameGlobals.requestViewChange(ViewBackStack.pop());
  }

  /** A flight whose waves are kept goes on until the player is down: what counts is how far he has come. */
  private tellOutcome(): void {
    const record = getWaveRecord();
    // No record gives "lost", a record with isRecord set gives "record", and any other gives
    // "flown". Both slots below use this word as the attachment name, so the skeleton needs all
    // three names for each.
    const outcome = record ? (record.isRecord ? "record" : "flown") : "lost";
    for (const slot of ["ribbon", "title"]) this.panel.figure.skeleton.setAttachment(slot, outcome);
    const kills = String(ScoreManager.enemiesKilled);
    if (!record) {
      this.show(kills, "defeatStarIdle", "defeatStarIdle");
      return;
    }
    const { waves, best } = record;
    this.write(gradeLetter(gradeForWaves(waves)), "grade", this.stars);
    this.write(String(waves), "waves", this.stars);
    this.write(String(best), "best", this.stars);
    this.show(kills, "waves", "wavesIdle");
  }
}
