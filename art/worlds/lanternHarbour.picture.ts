/*
 * Paints the lantern harbour world and exports the resulting pictures.
 */
import { lanternHarbour } from "./lanternHarbour/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(lanternHarbour);
