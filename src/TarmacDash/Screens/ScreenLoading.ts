/*
 * Covers the race view while its level is prepared, then clears the way for the race. `load` opens
 * the chosen level and sets up the HUD, the sounds, the karts' road and the keyboard; `open` makes
 * the remaining overlays and asks the view to close this screen. The steps hand their results on
 * through the view and the shared `race`, not through return values.
 */
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { reportLevel } from "../../newgameproject/levels/reportLevel.ts";
import { LoadingOverlay } from "../../newgameproject/screens/LoadingOverlay.ts";
import type { LoadingLook } from "../../newgameproject/screens/LoadingPicture.ts";
import { registerGuiSounds } from "../../newgameproject/sound/guiSounds.ts";
import { playLevelMusic } from "../../newgameproject/sound/levelMusic.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { FIRST_PLAYER } from "../../platform/inputmapping/UserToInputMapper.ts";
import { Booster } from "../garage/Booster.ts";
import { loadLevel, openLevel } from "../level/RaceLoader.ts";
import { race } from "../race.ts";
import { registerKartSounds } from "../raceSounds.ts";
import type { ViewTarmacDashNew } from "../ViewTarmacDashNew.ts";

function getLook(): LoadingLook {
  const hasTouch = GameManager.isHandheld;
  // On phones, hands show the buttons during the race. Nothing there explains the keys, so this screen does.
  const keys = hasTouch ? null : "keys";
  // A pad decides the controls picture even on a handheld. Otherwise a handheld gets null and the
  // rest get "keys".
  return {
    picture: `Images/GUI/Title/${hasTouch ? "loading" : "loadingDesktop"}.png`,
    scene: "Images/GUI/LoadingScreen/sunset",
    controls: GameApp.device === "pad" ? "pad" : keys,
    rider: "Images/GUI/LoadingScreen/LBplane.png",
  };
}

/** Loads a race while the player looks at the controls. */
export class ScreenLoading extends LoadingOverlay {
  constructor(private readonly raceView: ViewTarmacDashNew) {
    super(raceView, getLook());
  }

  protected override load(): boolean {
    const { currentLevel } = LevelInfo;
    if (!currentLevel) throw new Error("No level was chosen.");
    // This comes first, so if no level is returned, `load` ends with the boosters, the HUD and the
    // sounds still untouched.
    const level = openLevel(currentLevel);
    if (!level) return false;
    Booster.deactivateAll();
    this.raceView.makeHud();
    registerGuiSounds();
    registerKartSounds();
    loadLevel(level);
    VFX.initVFXPool();
    KeyboardController.initControllers();
    if (race.playerCar) KeyboardController.assignListener(race.playerCar, FIRST_PLAYER);
    return true;
  }

  protected override open(): void {
    // The pause and result screens must exist before this screen closes, because the running race
    // opens them.
    this.raceView.makeOverlays();
    reportLevel("Level_Start");
    // Null means no overlay. The view only stores the request; its next `update` first passes
    // fingers that already rest on the buttons to the HUD, then closes this screen.
    this.raceView.requestScreenChange(null);
    playLevelMusic(race.musicPath ?? undefined);
  }

  protected override leave(): void {
    GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
  }

  protected override apologize(): void {
    GameGlobals.announce("Road closed", "This race can't be opened right now. Please try another one.");
  }
}
