/*
 * Exports the pictures that paintWorld makes of the snowbellPass world.
 */
import { snowbellPass } from "./snowbellPass/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(snowbellPass);
