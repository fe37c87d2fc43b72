import type { PlayerQuery } from "../player/PlayerQuery.ts";

/** What everybody in a flight may ask for. */
export const flight = {
  playerQuery: null as PlayerQuery | null,
};
