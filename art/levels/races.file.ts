import { file } from "../workshop.ts";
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

const series = [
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
];
const levels = series.flat();

/** The level files of all races, in their order. */
export const races = levels.map((level) => level.file);

export const levelList = file("jsonFiles/levelInfo.json", () =>
  JSON.stringify({ levels: levels.map(({ entry }) => entry) }, null, 2),
);

/** The pictures beside the road come in one package for each world. This list says which race needs which package. */
export const levelPackages = file("jsonFiles/levelVsPackage.json", () =>
  JSON.stringify({
    levelInfo: { ...series.flatMap((races, world) => races.map(() => ({ package: world + 1 }))) },
  }),
);

export const levelSplit = file("jsonFiles/levelSplit.json", () =>
  JSON.stringify(
    series.slice(1).map(([first]) => first && `${first.entry.area}-${Number(first.entry.Mission)}`),
  ),
);
