/** What figures of the flight ask the game to do at a moment of an animation. The numbers are for `signal`. */
export const Order = {
  KILL_ALL: 40,
  KILL_SHOTS_AND_LINKED: 50,
  PLAYER_WINS: 55,
  /** Stops enemies from firing, for as many seconds as the text of the event says. */
  TRUCE: 58,
  SIREN_ENDS: 60,
  RIDER_OUT: 65,
  BIG_BLAST: 70,
  MOUNTED_GUN: 100,
  CRY: 169,
  COINS: 404,
} as const;
