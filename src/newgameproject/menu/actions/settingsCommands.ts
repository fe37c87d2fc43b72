/*
 * Registers the commands of the settings page, which pass the player's choices on to the profile,
 * and a few that lead to platform services or adverts. Switches have one command for each state,
 * while volumes can also change in steps from their current value.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { Storage } from "../../../platform/files/Storage.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { registerCommands, registerPartialCommands } from "./commands.ts";

/**
 * A tenth of the range from 0, which "soundOff" sets, to 1, which "soundOn" sets.
 */
const STEP = 0.1;

/** Rewards for adverts would come from a games portal. There is none, so the game says that it can't reach it. */
const offerAdvert = () => GameGlobals.showNoInternetDialog(null);

registerCommands({
  soundOff: () => PlayerProfile.setSoundVolume(0),
  soundOn: () => {
    PlayerProfile.setSoundVolume(1);
    // Played after the volume is raised, so that the player hears that sound is back; before, it
    // would be silent.
    SoundRegistry.playSound(guiSound.click);
  },
  musicOff: () => PlayerProfile.setMusicVolume(0),
  musicOn: () => PlayerProfile.setMusicVolume(1),
  vibrationOff: () => {
    PlayerProfile.vibration = false;
  },
  vibrationOn: () => {
    PlayerProfile.vibration = true;
  },
  youtubeWithReward: PlatformService.openURL,
  feedback: PlatformService.writeToMakers,
  GPGSConnect: () => Storage.put("shouldConnectGPGS", "true"),
});

registerPartialCommands({
  // Steps start from the current volume, so 0.5 becomes 0.6. No limit is applied here: from 1, the
  // setter receives 1.1.
  incMusicMultiplier: () => PlayerProfile.setMusicVolume(PlayerProfile.musicVolume + STEP),
  decMusicMultiplier: () => PlayerProfile.setMusicVolume(PlayerProfile.musicVolume - STEP),
  incSoundMultiplier: () => PlayerProfile.setSoundVolume(PlayerProfile.soundVolume + STEP),
  decSoundMultiplier: () => PlayerProfile.setSoundVolume(PlayerProfile.soundVolume - STEP),
  // The words speak of the window, the setter of the full screen, so the values are reversed.
  windowedModeOff: () => PlayerProfile.setFullscreen(true),
  windowedModeOn: () => PlayerProfile.setFullscreen(false),
  showAdStamina: offerAdvert,
  showAdGold: offerAdvert,
  showAdGunTry: offerAdvert,
});
