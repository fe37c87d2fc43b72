/*
 * Registers the two actions that lead to another view: one lets an open menu put itself away
 * first, the other switches at once.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { GameIds } from "../../ids/GameIds.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";
import { GUIGameView } from "../GUIGameView.ts";
import { registerAction } from "./ButtonAction.ts";

registerAction("changeView", (name) => {
  const id = GameIds.getViewIdByScreenName(name ?? "");
  // The stack is popped only when the change happens, because "lastView" depends on where the
  // player has been by then.
  const go = () => GameGlobals.requestViewChange(name === "lastView" ? ViewBackStack.pop() : id);
  return () => {
    const view = GameManager.currentView;
    if (view instanceof GUIGameView) view.putAway(go);
    else go();
  };
});

registerAction("exitCurrentViewAndSetView", (name) => () => {
  const id = GameIds.getViewIdByScreenName(name ?? "");
  // Does nothing if that view is already open.
  if (id !== GameManager.currentView?.id) GameGlobals.requestViewChange(id);
});
