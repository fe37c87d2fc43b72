/*
 * Paints the pictures of the cloud world as the module loads.
 */
import { cloudIsles } from "./cloudIsles/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(cloudIsles);
