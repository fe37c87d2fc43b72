import { GameManager } from "../../../gamemanager/GameManager.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { flight } from "../../flight/flight.ts";
import { describeDeed } from "../../flight/flightGoal.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { gradeForRun } from "../../levels/grades.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { reportLevel } from "../../levels/reportLevel.ts";
import { countStars } from "../../levels/stars.ts";
import { keepLeaving } from "../../player/leaveLevel.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { ShellHooks } from "../../ShellHooks.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { FlightResult } from "./FlightResult.ts";

/** The signs at the second and the third star, which say how to earn them. */
const STAR_SIGNS = ["middleNeed", "rightNeed"];

/** The results of a flight that the player has won. */
export class ScreenLevelClear extends FlightResult {
  constructor(view: GameView) {
    super(404, "ScreenLevelClear", view, {
      folder: "Images/GUI/LevelClearScreen/panel",
      idle: "levelClearIdle",
      clicks: { resume_box: "nextClick" },
    });
  }

  override onEnter(): void {
    const { currentLevel } = LevelInfo;
    const { enemiesKilled, enemiesSeen, bossKills, levelCoins, accuracy, deaths } = ScoreManager;
    // In a duel only the boss counts, even if other toys flew past.
    const isDuel = GameMode.current?.id === GameMode.BOSS_CHALLENGE;
    const [beaten, seen] = isDuel ? [bossKills, bossKills] : [enemiesKilled, enemiesSeen];
    flight.checkpointInfo = null;
    const percent = (beaten / seen) * 100;
    LevelInfo.updateStars(percent);
    ScoreManager.logCurrencySource(levelCoins, currentLevel?.displayName ?? "");
    MusicManager.fadeBehind();
    if (currentLevel) {
      currentLevel.markCompleted();
      const grade = gradeForRun(deaths, accuracy.getAccuracy());
      LevelInfo.setBestGrade(currentLevel, Math.max(currentLevel.bestGrade, grade));
    }
    reportLevel("Level_Clear", { lives: "NA", currency: ScoreManager.coins });
    const stars = countStars(percent);
    for (const [place, sign] of STAR_SIGNS.entries())
      this.stars.showPart(sign, place + 1 < stars ? null : sign);
    this.show({
      kills: `${beaten}/${seen}`,
      // Add the percentage if stars are missing, so that the player can compare it with what they ask for.
      deed: [describeDeed(), stars < STAR_SIGNS.length + 1 && `${Math.floor(percent)}% of the toys shot down`]
        .filter(Boolean)
        .join(", "),
      above: [`${stars}Star`, "victoryStarIdle"],
      won: ShellHooks.rewardSideMission(),
    });
    SoundRegistry.playSound(flightSounds.levelCleared);
    // The plane would be half hidden behind the board, so let it fly off.
    const winner = PlayerQuery.current?.getMainPlayer();
    if (winner) keepLeaving(winner);
  }

  override updateScreen(): void {
    super.updateScreen();
    PlayerQuery.current?.updateAnimationOfAll();
  }

  protected override onClicked(): void {
    // Make the button ready again, because the player stays here until the next page can open.
    this.panel.rest();
    GameManager.returningPlayer = true;
    this.goBack();
  }
}
