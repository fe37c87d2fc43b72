import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { registerMapPart } from "../../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import { STEPS_PER_SECOND } from "../../../platform/loop/StepClock.ts";
import { flight } from "../../flight/flight.ts";
import { type Land, landSettings, readLands } from "../../levels/flight/lands.ts";
import { MusicManager } from "../MusicManager.ts";

/** How long each theme plays at least, because lands change more quickly than a player can enjoy a tune. */
const STEPS_OF_THEME = 60 * STEPS_PER_SECOND;

/** Plays the theme of the land below the plane. If a boss has a tune of his own, that plays until he is beaten. */
class LandMusic {
  private landAt: ((y: number) => Land) | null = null;
  /** The land whose theme plays. */
  private land: Land | null = null;
  /** Steps until another theme may begin. */
  private stepsOfTheme = 0;
  private stepsOfCheers = 0;
  /** True while other music plays. */
  isSilent = false;

  begin(map: PolygonMap): void {
    const { lands } = landSettings.read(String(map.mapPaths), map.mapInfo);
    this.landAt = lands.length > 0 ? readLands(map) : null;
    this.resume();
  }

  makeWay(): void {
    this.isSilent = true;
  }

  /** Starts the theme again, after the given seconds of cheers. */
  resume(secondsOfCheers = 0): void {
    this.isSilent = false;
    this.land = null;
    this.stepsOfCheers = secondsOfCheers * STEPS_PER_SECOND;
  }

  update(): void {
    if (!this.landAt || this.isSilent || flight.levelExitStarted) return;
    if (this.stepsOfCheers > 0) {
      this.stepsOfCheers -= GameApp.speedFactor;
      return;
    }
    this.stepsOfTheme -= GameApp.speedFactor;
    if (this.land && this.stepsOfTheme > 0) return;
    const { top, bottom } = CameraController.cameraRect;
    const land = this.landAt((top + bottom) / 2);
    if (land === this.land) return;
    this.land = land;
    this.stepsOfTheme = STEPS_OF_THEME;
    MusicManager.changeTo(1, `audio/music/levels/${land}`, -1);
  }
}

export const landMusic = new LandMusic();

registerMapPart({
  place: "decorations",
  begin: (map) => landMusic.begin(map),
  update: () => landMusic.update(),
});
