/*
 * Hands the canyon's world to `paintWorld` and exports the pictures it returns.
 */
import { redCanyon } from "./redCanyon/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(redCanyon);
