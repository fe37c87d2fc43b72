import { nameSounds } from "../sound/nameSounds.ts";

export const { ids: pickUpSounds, register: registerPickUpSounds } = nameSounds({
  coin: [111, "audio/player/coinCollected"],
  powerUp: [222, "audio/player/coinCollected"],
});
