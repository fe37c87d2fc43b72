/*
 * Passes the emberPeak world to paintWorld and exports the result.
 */
import { emberPeak } from "./emberPeak/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(emberPeak);
