/**
 * Types of objects that the engine or several parts of the game look for. All other types are defined by the classes
 * that use them.
 */
export const ObjectType = {
  /** Only the plane. Each ride has its own type. */
  PLAYER: 100,
  PARACHUTE: 111,
  /** A boss that barrels can't stop. */
  UNSTOPPABLE: 4003,
  TRUCK: 9001,
  STATIC_LIGHT: 9997,
} as const;
