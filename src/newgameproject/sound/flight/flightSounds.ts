import { nameSounds } from "../nameSounds.ts";

/** The sounds of the player in a flight. */
export const { ids: flightSounds, register: registerFlightSounds } = nameSounds({
  bulletHit: [229, "audio/surrounding/bulletHit"],
  shotBursts: [2291, "audio/explosion/toy2"],
  fireGun: [219, "audio/player/fireGun"],
  fireGunCritical: [2191, "audio/player/fireGunCritical"],
  engine: [2200, "audio/flight/plane/engine"],
  laser: [2192, "audio/flight/plane/laser"],
  pea: [2193, "audio/flight/shot/pea2"],
  scatter: [2194, "audio/flight/shot/scatter"],
  zap: [2195, "audio/flight/shot/zap"],
  bigZap: [2196, "audio/flight/shot/bigZap"],
  rocket: [2197, "audio/flight/shot/rocket"],
  bigRocket: [2198, "audio/flight/shot/bigRocket"],
  spin: [2199, "audio/flight/shot/spin"],
  gunEquipped: [155, "audio/flight/plane/gunEquipped"],
  gameOver: [151, "audio/gui/gameover"],
  levelCleared: [333, "audio/gui/levelCleared"],
  deathCry1: [361, "audio/player/deathCry1"],
  deathCry2: [362, "audio/player/deathCry2"],
  playerHurt: [363, "audio/player/hurt"],
  rideSiren: [365, "audio/flight/signal/siren"],
  chargeStart: [1551, "audio/flight/plane/chargeStart"],
  chargeEnd: [1552, "audio/flight/plane/chargeEnd"],
  boosterCalled: [1553, "audio/player/boosterCollected"],
});
