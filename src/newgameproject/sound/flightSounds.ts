import { nameSounds } from "./nameSounds.ts";

/** What the player of a flight sounds like. */
export const { ids: flightSounds, register: registerFlightSounds } = nameSounds({
  bulletHit: [229, "audio/surrounding/bulletHit"],
  fireGun: [219, "audio/player/fireGun"],
  fireGunCritical: [2191, "audio/player/fireGunCritical"],
  gunEquipped: [155, "audio/player/gunEquipped"],
  levelCleared: [333, "audio/gui/levelCleared"],
  deathCry1: [361, "audio/player/deathCry1"],
  deathCry2: [362, "audio/player/deathCry2"],
  playerHurt: [363, "audio/player/hurt"],
  rideSiren: [365, "audio/player/rideSiren"],
  chargeStart: [1551, "audio/player/chargeStart"],
  chargeEnd: [1552, "audio/player/chargeEnd"],
});
