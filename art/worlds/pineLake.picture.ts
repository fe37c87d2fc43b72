/*
 * Paints the pine lake world and exports the resulting pictures.
 */
import { pineLake } from "./pineLake/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(pineLake);
