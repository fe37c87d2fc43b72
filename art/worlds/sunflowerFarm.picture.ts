/*
 * Paints the pictures of the sunflower farm from its world description.
 */
import { sunflowerFarm } from "./sunflowerFarm/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(sunflowerFarm);
