import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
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
import { getWaveNumber, getWaveTarget } from "../waves/countWave.ts";
import { FlightResult } from "./FlightResult.ts";
import { payFuel } from "./payFuel.ts";

/** The flight is lost: once more, or back to where it was chosen. */
export class ScreenGameOver extends FlightResult {
  protected override kills = "";

  constructor(view: GameView) {
    super(405, "ScreenGameOver", view, {
      folder: "Images/GUI/GameOverScreen",
      idle: "levelFailedIdle",
      starsIdle: "defeatStarIdle",
      clicks: { resume_box: "resumeClick", LevelSelect_box: "levelSelectClick" },
    });
  }

  override onEnter(): void {
    const mode = GameMode.current;
    PlayerProfile.lendLives(mode?.standsAlone ? mode.savedLives : 0);
    SoundRegistry.stopAll();
    MusicManager.fadeBehind();
    reportLevel("Level_Fail");
    this.heading = tellWaves();
    this.reason = flight.lostBecause;
    this.kills = String(ScoreManager.enemiesKilled);
    this.show("defeatStarIdle");
    if (flight.checkpoint) flight.checkpoint.score.coins = ScoreManager.flightCoins;
    SoundRegistry.playSound(flightSounds.gameOver);
  }

  protected override onClicked(animation: string): void {
    // Without fuel the player may come back to it.
    this.panel.rest();
    if (animation === "resumeClick") payFuel(() => GameGlobals.requestViewChange(ViewId.PLAY));
    else GameGlobals.requestViewChange(ViewBackStack.pop());
  }
}

/** How far the player has come where his waves are kept, and what that is worth: "Wave 23, Grade B". */
function tellWaves(): string {
  const wave = getWaveNumber();
  if (wave === null || getWaveTarget() !== null) return "";
  const grade = gradeLetter(gradeForWaves(PlayerProfile.survivedWaves));
  const [waveWord, gradeWord] = ["Wave", "Grade"].map((word) => LocalizationManager.translate(word));
  return `${waveWord} ${wave}, ${gradeWord} ${grade}`;
}
