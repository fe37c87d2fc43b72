import { cloudIslesRaces } from "./cloudIsles.ts";
import { emberPeakRaces } from "./emberPeak.ts";
import { jungleRuinsRaces } from "./jungleRuins.ts";
import { lanternHarbourRaces } from "./lanternHarbour.ts";
import { midnightFunfairRaces } from "./midnightFunfair.ts";
import { pineLakeRaces } from "./pineLake.ts";
import { redCanyonRaces } from "./redCanyon.ts";
import { sandyBayRaces } from "./sandyBay.ts";
import { snowbellPassRaces } from "./snowbellPass.ts";
import { sunflowerFarmRaces } from "./sunflowerFarm.ts";

/** The level files of all races, in their order. */
export const races = [
  sandyBayRaces,
  sunflowerFarmRaces,
  pineLakeRaces,
  redCanyonRaces,
  lanternHarbourRaces,
  snowbellPassRaces,
  jungleRuinsRaces,
  midnightFunfairRaces,
  emberPeakRaces,
  cloudIslesRaces,
].flat();
