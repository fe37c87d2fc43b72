import { sandyBay } from "../worlds/sandyBay/world.ts";

// Until these worlds are painted, their races run along the bay.
export const lanternHarbour = { ...sandyBay, number: 5 };
export const jungleRuins = { ...sandyBay, number: 7 };
export const midnightFunfair = { ...sandyBay, number: 8 };
export const emberPeak = { ...sandyBay, number: 9 };
export const cloudIsles = { ...sandyBay, number: 10 };
