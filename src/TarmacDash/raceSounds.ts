import { nameSounds } from "../newgameproject/sound/nameSounds.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";

/**
 * The sounds of a race. Menus use some of the same numbers for other sounds, so these are registered when a race
 * begins.
 */
export const { ids: raceSound, register: registerKartSounds } = nameSounds({
  coinOfMaps: [111, "audio/player/coinCollected"],
  boosterOfMaps: [222, "audio/player/boosterCollected"],
  levelCleared: [223, "audio/gui/levelCleared"],
  lost: [224, "audio/gui/gameover"],
  rivalHit: [380, "audio/surrounding/jumpOver"],
  burst1: [381, "audio/sounds/bombExplosion1"],
  burst2: [382, "audio/sounds/bombExplosion2"],
  burst3: [383, "audio/sounds/bombExplosion3"],
  burst4: [384, "audio/sounds/bombExplosion4"],
  contact1: [385, "audio/sounds/collision1"],
  contact2: [386, "audio/sounds/collision2"],
  shot1: [387, "audio/sounds/shoot1"],
  shot2: [388, "audio/sounds/shoot2"],
  itemReady: [389, "audio/sounds/powerupRecieved"],
  coin: [390, "audio/sounds/coinCollected"],
  drop: [391, "audio/sounds/drop"],
  go: [392, "audio/sounds/go"],
  spikes: [393, "audio/sounds/spikeCollision"],
  finalLap: [394, "audio/sounds/finalLap"],
  boostStart: [395, "audio/sounds/ohyeah"],
  takedown1: [396, "audio/sounds/nice"],
  takedown2: [397, "audio/sounds/great"],
  engine: [398, "audio/sounds/carLoop"],
  won: [399, "audio/sounds/levelclearscreen"],
  boost: [400, "audio/surrounding/nitroLooped"],
  jump: [401, "audio/sounds/jump"],
  sail: [402, "audio/sounds/sail"],
  landing: [403, "audio/sounds/landing"],
  skid: [404, "audio/sounds/skid"],
});

/** Plays one of two sounds at random, so that frequent events don't always sound the same. */
export function playOneOf(sounds: readonly [number, number]): void {
  SoundRegistry.playSound(sounds[PlatformService.getRandom(2)] ?? sounds[0], false);
}
