/** What surrounds a level. */
export const Environment = { UNKNOWN: 0, WATER: 11, AIR: 22, LAND: 33 } as const;
export type Environment = (typeof Environment)[keyof typeof Environment];

/** Returns the environment for the "levelType" of a map. */
export function getEnvironment(levelType: string): Environment {
  const name = levelType.toLowerCase();
  if (name === "water") return Environment.WATER;
  return name === "air" ? Environment.AIR : Environment.LAND;
}
