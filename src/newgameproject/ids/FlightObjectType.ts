/** Types of objects that only flights have, and that other files look for. */
export const FlightObjectType = {
  AIR_STRIKE_BOMB: 115,
  AIR_STRIKE_PLANE: 312,
  AIR_STRIKE: 337,
  BULLET_SPAWNER: 353,
  EMPTY_OBJECT: 8999,
  SWITCH: 9992,
  WAVE_MANAGER: 99998,
} as const;
