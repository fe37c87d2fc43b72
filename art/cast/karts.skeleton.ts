import { kart } from "./kartSkeleton.ts";
import { bunny, corgi, panda, pig, tiger, wimbrel } from "./racers/index.ts";

/** In the order in which the game numbers them. */
export const karts = [wimbrel, bunny, corgi, panda, pig, tiger].map((racer, i) =>
  kart(`Images/Player/gamePlay/${i + 1}`, racer),
);
