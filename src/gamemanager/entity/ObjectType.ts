/** Kinds of objects that every level asks for. A kind that nobody asks for keeps its number to itself. */
export const ObjectType = {
  /** The plane alone: each ride has a number of its own. */
  PLAYER: 100,
  PARACHUTE: 111,
  /** A boss that no barrel stops. */
  UNSTOPPABLE: 4003,
  TRUCK: 9001,
  STATIC_LIGHT: 9997,
} as const;
