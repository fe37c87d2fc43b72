import { nameSounds } from "./nameSounds.ts";

/** What the player of a flight sounds like. */
export const { ids: flightSounds, register: registerFlightSounds } = nameSounds({
  bulletHit: [229, "audio/surrounding/bulletHit"],
  shotBursts: [2291, "audio/explosion/toy2"],
  fireGun: [219, "audio/player/fireGun"],
  fireGunCritical: [2191, "audio/player/fireGunCritical"],
  gunEquipped: [155, "audio/flight/plane/gunEquipped"],
  gameOver: [151, "audio/gui/gameover"],
  levelCleared: [333, "audio/gui/levelCleared"],
  deathCry1: [361, "audio/player/deathCry1"],
  deathCry2: [362, "audio/player/deathCry2"],
  playerHurt: [363, "audio/player/hurt"],
  rideSiren: [365, "audio/flight/signal/siren"],
  chargeStart: [1551, "audio/flight/plane/chargeStart"],
  chargeEnd: [1552, "audio/flight/plane/chargeEnd"],
});
