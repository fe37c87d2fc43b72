/*
 * Paints the pictures of the funfair world and exports them.
 */
import { midnightFunfair } from "./midnightFunfair/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(midnightFunfair);
