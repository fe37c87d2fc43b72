/*
 * Hands the jungle ruins world to paintWorld and exports the result.
 */
import { jungleRuins } from "./jungleRuins/world.ts";
import { paintWorld } from "./World.ts";

export const pictures = paintWorld(jungleRuins);
