import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { registerCustomActions } from "./ButtonAction.ts";

/** `argument` is the text after the bar, as in "gameMode|Saviour". */
type Command = (argument: string, source: Entity | null) => void;

const exact = new Map<string, Command>();
const partial = new Map<string, Command>();

/** Registers commands by their exact words, such as "soundOff" for "customAction>soundOff". */
export function registerCommands(commands: Readonly<Record<string, Command>>): void {
  for (const [word, command] of Object.entries(commands)) exact.set(word, command);
}

/** Registers commands that run for any text that contains their word. */
export function registerPartialCommands(commands: Readonly<Record<string, Command>>): void {
  for (const [word, command] of Object.entries(commands)) partial.set(word, command);
}

/** Returns null for an unknown command, which does nothing. */
function findCommand(text: string): Command | null {
  const known = exact.get(text);
  if (known) return known;
  for (const [word, command] of partial) if (text.includes(word)) return command;
  return null;
}

/** Lets the build report words that menus would ignore. */
export const isKnownCommand = (text: string): boolean => findCommand(text) !== null;

registerCustomActions((_type, text) => {
  const command = text === null ? null : findCommand(text);
  const argument = text?.split("|")[1] ?? "";
  return (source) => command?.(argument, source);
});
