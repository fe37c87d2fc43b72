/** Kinds of objects that others ask for. A kind that nobody asks for keeps its number to itself. */
export const ObjectType = {
  /** The plane alone: each ride has a number of its own. */
  PLAYER: 100,
  PARACHUTE: 111,
  AIR_STRIKE_BOMB: 115,
  AIR_STRIKE_PLANE: 312,
  AIR_STRIKE: 337,
  BULLET_SPAWNER: 353,
  EMPTY_OBJECT: 8999,
  TRUCK: 9001,
  SWITCH: 9992,
  WAVE_MANAGER: 99998,
} as const;
