import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { registerCustomActions } from "./ButtonAction.ts";

/** Gets what follows the bar, as in "gameMode|Saviour". */
type Command = (argument: string, source: Entity | null) => void;

const exact = new Map<string, Command>();
const partial = new Map<string, Command>();

/** Commands of "customAction>soundOff" by their words. */
export function registerCommands(commands: Readonly<Record<string, Command>>): void {
  for (const [word, command] of Object.entries(commands)) exact.set(word, command);
}

/** Commands that only have to contain their word. */
export function registerPartialCommands(commands: Readonly<Record<string, Command>>): void {
  for (const [word, command] of Object.entries(commands)) partial.set(word, command);
}

/** Null for a command that nobody knows: it does nothing. */
function findCommand(text: string): Command | null {
  const known = exact.get(text);
  if (known) return known;
  for (const [word, command] of partial) if (text.includes(word)) return command;
  return null;
}

/** For the build, which tells authors of words that menus would pass over. */
export const isKnownCommand = (text: string): boolean => findCommand(text) !== null;

registerCustomActions((_type, text) => {
  const command = text === null ? null : findCommand(text);
  const argument = text?.split("|")[1] ?? "";
  return (source) => command?.(argument, source);
});
