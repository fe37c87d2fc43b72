/*
 * Paints the sandy bay world and exports the result as pictures.
 */
import { sandyBay } from "./sandyBay/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(sandyBay);
