import { needBone } from "../../../gamemanager/gui/figures.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { flight, restartLevel } from "../../flight/flight.ts";
import { describeDeed } from "../../flight/flightGoal.ts";
import { getBossAtEnd, getWayFlown, getWayToGate } from "../../flight/flightWay.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { gradeForWaves, gradeLetter } from "../../levels/grades.ts";
import { reportLevel } from "../../levels/reportLevel.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { openArmoury } from "../../shop/openArmoury.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { getWaveRecord } from "../../waves/countWave.ts";
import { payFuel } from "../payFuel.ts";
import { FlightResult } from "./FlightResult.ts";
import { TipMessage } from "./TipMessage.ts";

/** The place of the tip beside the board. */
const TIP = { x: 163, y: 360 } as const;

/** The results of a lost flight. The player can try again, or go back to where he chose it. */
export class ScreenGameOver extends FlightResult {
  private tip: TipMessage | null = null;

  constructor(view: GameView) {
    super(405, "ScreenGameOver", view, {
      folder: "Images/GUI/GameOverScreen",
      idle: "levelFailedIdle",
      clicks: {
        resume_box: "resumeClick",
        LevelSelect_box: "levelSelectClick",
        boundingbox3: "upgradeClick",
      },
    });
  }

  override onEnter(): void {
    const mode = GameMode.current;
    PlayerProfile.lendLives(mode?.standsAlone ? mode.savedLives : 0);
    SoundRegistry.stopAll();
    MusicManager.fadeBehind();
    reportLevel("Level_Fail");
    this.tellOutcome();
    this.tip = TipMessage.createShopTips(TIP.x, TIP.y);
    if (flight.checkpointInfo) flight.checkpointInfo.score.coins = ScoreManager.flightCoins;
    SoundRegistry.playSound(flightSounds.gameOver);
  }

  protected override onClicked(animation: string): void {
    // Make the buttons ready again, because without energy the player stays on this screen.
    this.panel.rest();
    if (animation === "resumeClick") payFuel(restartLevel);
    else if (animation === "upgradeClick") openArmoury();
    else this.goBack();
  }

  override paintScreenGUI(batch: Batch): void {
    super.paintScreenGUI(batch);
    this.tip?.paint(batch);
  }

  private tellOutcome(): void {
    const deed = [flight.lostBecause, describeDeed()].filter(Boolean).join(": ");
    const kills = String(ScoreManager.enemiesKilled);
    const record = getWaveRecord();
    const mode = GameMode.current?.id;
    if (!record) {
      this.call("lost");
      this.show({
        kills,
        deed,
        above: ["defeatStarIdle", "defeatStarIdle"],
        notes: { wayPart: this.showWay() },
      });
      return;
    }
    const { waves, best, isRecord } = record;
    const grade = gradeForWaves(waves);
    // Flights with a record only end when the player is down, so what counts is how far he has come.
    this.call(isRecord ? "record" : grade === gradeForWaves(0) ? "lost" : "flown");
    this.stars.showPart("beaten", mode === GameMode.BOSS_RUSH ? "bosses" : "waves");
    const notes = { grade: gradeLetter(grade), waves: String(waves), best: String(best) };
    this.show({ kills, deed, above: ["waves", "wavesIdle"], notes });
  }

  private call(outcome: "lost" | "flown" | "record"): void {
    for (const slot of ["ribbon", "title"]) this.panel.figure.showPart(slot, outcome);
  }

  /** Puts the plane at the point of the way where the flight ended, and returns the part of the way in percent. */
  private showWay(): string {
    const [from, to] = [needBone(this.stars, "wayFrom").x, needBone(this.stars, "wayTo").x];
    const part = getWayFlown();
    needBone(this.stars, "wayPlane").setX(from + (to - from) * part);
    const gate = getWayToGate();
    needBone(this.stars, "wayGate").setX(from + (to - from) * (gate ?? 0));
    this.stars.showPart("wayGate", gate === null ? null : "wayGate");
    this.stars.showPart("wayEnd", getBossAtEnd() ?? "flag");
    return `${Math.floor(part * 100)}%`;
  }
}
