import { nameSounds } from "../sound/nameSounds.ts";

export const { ids: pickUpSounds, register: registerPickUpSounds } = nameSounds({
  coin: [111, "audio/player/coinCollected"],
  powerUp: [222, "audio/player/coinCollected"],
  /** Rings after the sound of a new gun, because that is worth more than a coin. */
  chime: [376, "audio/surrounding/carPickUp"],
});
