import { readConfiguration } from "../../configuration.ts";
import type { Information } from "../../shop/Information.ts";
import { ItemKind } from "../../shop/ItemKind.ts";
import type { ButtonAction } from "../actions/ButtonAction.ts";
import { readActions } from "../buttons/states/GUIButtonState.ts";
import type { GUIEntity } from "../GUIEntity.ts";

const groupsOfKinds: Readonly<Record<number, string>> = {
  [ItemKind.PISTOL]: "guns",
  [ItemKind.RIFLE]: "guns",
  [ItemKind.MELEE]: "melee",
  [ItemKind.CHARACTER]: "character",
};

/** Packs of a gadget, such as "airstrikeX3", have the actions of the single one. */
const getGroup = ({ id, kind }: Information) =>
  kind === ItemKind.GADGET ? id.split("X")[0] : groupsOfKinds[kind];

/** What a click on the item's card does besides choosing it. */
export function getItemActions(item: Information, card: GUIEntity): readonly ButtonAction[] {
  const groups = new Map(readConfiguration("jsonFiles/scrollingButton.json"));
  return readActions(groups.get(getGroup(item) ?? "") ?? [], card);
}
