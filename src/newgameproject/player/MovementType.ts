import { Debug, LogTag } from "../../platform/Debug.ts";

/** Where a player is at home. */
export type MovementType = "land" | "water" | "air";

/** Maps write "swim" as well as "water". What no player can do counts as land. */
export function readMovementType(name: string, type: string): MovementType {
  if (type === "swim" || type === "water") return "water";
  if (type === "land" || type === "air") return type;
  Debug.log(`${name}: there is no player for "${type}"`, LogTag.WARNING);
  return "land";
}
