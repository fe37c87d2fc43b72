/*
 * Assigns the game's functions to the slots of GameHooks, and registers four views and one route
 * with GameGlobals. Two of the views are built from classes imported at the top, while the other
 * two bring in their modules through a dynamic import. The hook before a view's step leads to the
 * item builder and then to the recharge timers.
 */
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameHooks } from "../gamemanager/GameHooks.ts";
import { GameStartUp } from "./GameStartUp.ts";
import { ViewId } from "./ids/ViewId.ts";
import { choosePlayView } from "./levels/playView.ts";
import { rechargeTimers } from "./profile/RechargeTimer.ts";
import { CREDITS, FURTHER_MENUS, LOADING_SCREEN, PORTRAITS } from "./shellBundles.ts";
import { ItemBuilder } from "./shop/ItemBuilder.ts";
import { guiSound } from "./sound/guiSounds.ts";
import { MusicManager } from "./sound/MusicManager.ts";
import { pauseAudio, resumeAudio } from "./sound/pageAudio.ts";
import { SoundRegistry } from "./sound/SoundRegistry.ts";
import { ViewBackStack } from "./ViewBackStack.ts";
import { ViewCharacterSelect } from "./views/ViewCharacterSelect.ts";
import { ViewCredits } from "./views/ViewCredits.ts";

/** Connects the engine with the game: the start, sounds and music, the way back, and the shell's own views. */
export function plugShell(): void {
  // The static methods below are handed over without their class, so this wouldn't refer to that
  // class inside them. They have to name it instead.
  GameHooks.startGame = GameStartUp.init;
  GameHooks.beforeViewStep = finishWhatIsDue;
  GameHooks.afterViewStep = MusicManager.updateFade;
  GameHooks.viewRequested = ViewBackStack.push;
  GameHooks.playClick = () => SoundRegistry.playSound(guiSound.click);
  GameHooks.pauseAudio = pauseAudio;
  GameHooks.resumeAudio = resumeAudio;
  GameHooks.refreshMusicVolume = MusicManager.refreshVolume;
  GameGlobals.routeView(ViewId.PLAY, choosePlayView);
  GameGlobals.registerView(ViewId.CREDITS, () => new ViewCredits(), [FURTHER_MENUS, CREDITS]);
  GameGlobals.registerView(ViewId.RACER_SELECT, () => new ViewCharacterSelect(), [FURTHER_MENUS, PORTRAITS]);
  // The import runs when the loader is called, not when plugShell is.
  const loadTitle = async () => (await import("./views/ViewTitle.ts")).ViewTitle;
  const loadDownloader = async () => (await import("./views/ViewDownloader.ts")).ViewDownloader;
  GameGlobals.registerLazyView(ViewId.TITLE, loadTitle, [LOADING_SCREEN]);
  GameGlobals.registerLazyView(ViewId.DOWNLOADER, loadDownloader, [LOADING_SCREEN]);
}

/** Finishes builds and refills that are due, whichever view the player is in. */
function finishWhatIsDue(): void {
  ItemBuilder.processCompletedBuilds();
  // Each timer compares its saved time with the clock and adds what has come due, up to a full
  // supply, so the steps needn't be regular.
  for (let index = 0; index < rechargeTimers.length; index++) rechargeTimers[index]?.update();
}
