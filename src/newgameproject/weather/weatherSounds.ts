/*
 * Pairs each sound of the weather with a number and a file path.
 */
import { nameSounds } from "../sound/nameSounds.ts";

export const { ids: weatherSounds, register: registerWeatherSounds } = nameSounds({
  rain: [2210, "audio/flight/weather/rain"],
  gust: [2211, "audio/flight/weather/gust"],
  thunder: [2212, "audio/flight/weather/thunder"],
});
