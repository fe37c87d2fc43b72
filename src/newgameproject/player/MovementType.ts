import { Debug, LogTag } from "../../platform/Debug.ts";

/** Where a player moves. */
export type MovementType = "land" | "water" | "air";

/** Reads the type from a map, which may say "swim" or "water". Unknown types count as land. */
export function readMovementType(name: string, type: string): MovementType {
  if (type === "swim" || type === "water") return "water";
  if (type === "land" || type === "air") return type;
  Debug.log(`${name}: The playerType "${type}" is unknown, so the player walks on land.`, LogTag.WARNING);
  return "land";
}
