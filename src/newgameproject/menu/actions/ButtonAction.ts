import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { ShellHooks } from "../../ShellHooks.ts";

/**
 * Something that a menu does after a click, at the end of a scene or after the answer to a dialog. Maps list such
 * actions as "type>parameter,type>parameter".
 */
export interface ButtonAction {
  /** `source` is the button that was pressed; actions that need none also run without. */
  execute(source: Entity | null): void;
}

/** A setting that holds such actions. The build reports unknown ones. */
export const actionsText = optional(text, null);

/** Reads the parameter once, when the map loads, and returns the function that runs at each click. */
type ActionMaker = (parameter: string | null, owner: Entity | null) => ButtonAction["execute"];

const makers = new Map<string, ActionMaker>();
/** Makes the actions whose type has no maker above. These are the custom commands. */
let makeCustom: (type: string, command: string | null) => ButtonAction["execute"] = () => () => {};

export function registerAction(type: string, make: ActionMaker): void {
  makers.set(type, make);
}

export function registerCustomActions(make: typeof makeCustom): void {
  makeCustom = make;
}

export function createAction(type: string, parameter: string | null, owner: Entity | null): ButtonAction {
  const make = makers.get(type);
  return { execute: make ? make(parameter, owner) : makeCustom(type, parameter) };
}

export function parseActions(written: string | null, owner: Entity | null): readonly ButtonAction[] {
  return Utility.parseButtonActions(written, owner, createAction);
}

export function runActions(actions: readonly ButtonAction[], source: Entity | null): void {
  for (const action of actions) action.execute(source);
}

ShellHooks.runMenuActions = (actions) => runActions(parseActions(actions, null), null);

/** Restores the signs of actions that are written within another action, such as "playSound#157@hide#cards". */
export function unfoldActions(folded: string): string {
  return folded.replaceAll("@", ",").replaceAll("#", ">");
}
