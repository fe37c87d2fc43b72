import { MIDDLE } from "../army/formations.ts";
import { map } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import { fly, medal } from "./flight.ts";

const { swarm, balloonFences, payday, mouseRace } = attacks;
const { ghostTrains, alarmClocks, chase, circus, thunderstorm, grandParade } = attacks;

/** Each beaten toy gives some seconds back: only who attacks gets to the end. */
export const timeTrial = map(
  "maps/survival/timeTrial/timeTrial",
  fly({
    turns: 2,
    worth: 4,
    lands: ["canyon", "canyon", "canyon", "canyon", "snow", "snow", "snow", "snow", "sea", "sea", "sea"],
    waves: [
      swarm,
      mouseRace,
      alarmClocks,
      circus,
      payday,
      balloonFences,
      chase,
      ghostTrains,
      thunderstorm,
      grandParade,
    ],
    way: [
      [8, medal()],
      [14, bombardment([MIDDLE, 0])],
      [16, medal(400)],
      [14, bombardment([MIDDLE, 0])],
    ],
  }),
);
