/*
 * Runs a list of actions that a map stores in an entity's record. The constructor reads the
 * record, and initializeEntity turns the action text into actions and finds the named toggles.
 * After that a script action, a direct call of runActions or a successful checkAllButtonsOff sets
 * them off. Until initializeEntity has run, both lists are empty and there is nothing to run.
 */
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { Cinematic } from "../../gamemanager/entity/EntityWorld.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { actionsText, type ButtonAction, parseActions, runActions } from "./actions/ButtonAction.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { findEntity } from "./findEntity.ts";

const GLOBAL_ACTION_TYPE = 100;

const globalActionSettings = new Settings({
  action: actionsText,
  toggleButtonsToCheck: optional(text, null),
});

/**
 * Actions that belong to no button. A scene or another button runs them, or the last of several toggles that goes off.
 */
export class GlobalGUIAction extends BoxObject {
  private readonly settings: ReturnType<typeof globalActionSettings.read>;
  private actions: readonly ButtonAction[] = [];
  private toggles: readonly GUIButtonToggle[] = [];

  constructor(record: EntityMapInfo) {
    super(GLOBAL_ACTION_TYPE, record);
    this.settings = record.read(globalActionSettings);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.actions = parseActions(this.settings.action, null);
    // Names are split at commas without trimming, so "a, b" looks for " b" with its space. Names
    // for which findEntity returns null are dropped.
    const names = this.settings.toggleButtonsToCheck?.split(",") ?? [];
    this.toggles = names.map((name) => findEntity(name, GUIButtonToggle)).filter((toggle) => toggle !== null);
  }

  override onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    // The action's name and parameters matter only to the base class.
    super.onScriptAction(action, params, cinematic);
    this.runActions();
  }

  /** Ignores the word that a scene says, because any word runs the actions. */
  override onSwitchEvent(): void {}

  checkAllButtonsOff(): void {
    // Without the setting this never runs the actions. The null check is needed because every() is
    // true for an empty list.
    if (this.settings.toggleButtonsToCheck !== null && this.toggles.every(({ isOn }) => !isOn))
      this.runActions();
  }

  runActions(): void {
    runActions(this.actions, null);
  }
}

MapEntityFactory.register({
  name: "GUIGLOBALACTION",
  settings: [globalActionSettings],
  create: (_map, record) => new GlobalGUIAction(record),
});
