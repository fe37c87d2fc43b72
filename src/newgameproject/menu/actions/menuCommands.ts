/*
 * Registers the commands by which menu buttons start flights, change views, choose modes and open
 * or close the missions. Most of them change shared state first, such as the level, the mode or
 * the selected slot, and then broadcast an event or request a view, so that whatever reacts finds
 * the new state. Commands that need an open menu do nothing in other views.
 */
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { LevelSelectNode } from "../../../gamemanager/camera/CamNode.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Swipe } from "../../../platform/inputmapping/Swipe.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { getFlight } from "../../levels/flights.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { ask, notify } from "../../screens/dialogs.ts";
import { withFuel } from "../../screens/payFuel.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { GUIButtonAbstract } from "../buttons/GUIButtonAbstract.ts";
import { GUIButtonToggle } from "../buttons/GUIButtonToggle.ts";
import { findEntity } from "../findEntity.ts";
import { GUIGameView } from "../GUIGameView.ts";
import { hangarHome } from "../hangarHome.ts";
import { hideLoadOutBackdrop, refreshLoadOutButtons } from "../loadOut.ts";
import { SideMission } from "../missions/SideMission.ts";
import { startLevel } from "../startLevel.ts";
import { parseActions, runActions } from "./ButtonAction.ts";
import { registerCommands, registerPartialCommands } from "./commands.ts";

/**
 * Fills the pointer argument of `handleSwipe` when a command causes the swipe instead of a finger.
 */
const NO_POINTER = -999;

/**
 * Sets the flag on every button of the current map, including the one just pressed. Without a map,
 * nothing happens.
 */
function stopAllClicks(): void {
  for (const button of PolygonMap.currentMap?.guiButtons ?? [])
    if (button instanceof GUIButtonAbstract) button.isClickStopped = true;
}

function drink(source: Entity | null): void {
  // With full stamina, the player gets a message and keeps the drink.
  if (PlayerProfile.hasStamina(PlayerProfile.maxStamina)) {
    notify("Full Stamina", " You have full stamina.");
    return;
  }
  // Passes on the pressed button, or null if the command came from something else.
  PlayerProfile.useEnergyDrink(source instanceof GUIButtonAbstract ? source : null);
  broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
}

function selectMode(name: string): void {
  LevelInfo.selectGameModeByName(name);
  broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
}

/** The open menu, or null if another view is open. */
const getMenu = () => (GameManager.currentView instanceof GUIGameView ? GameManager.currentView : null);

registerCommands({
  startGame: () => {
    // A side mission has to set out before the level starts; other modes skip this.
    if (GameMode.current?.sideMission) SideMission.current?.setOut();
    startLevel();
  },
  startPrologue: () => {
    // `startLevel` takes no arguments, so the level and the mode must both be set before the call.
    LevelInfo.currentLevel = getFlight(null);
    LevelInfo.selectStoryMode();
    startLevel();
  },
  /** Checks the energy first, so that the player doesn't prepare a plane that can't take off. */
  prepareFlight: () =>
    withFuel(() => GameGlobals.requestViewChange(ViewId.SKIN_SELECT), getFlight(GameMode.current)),
  changeRifleButtonActions: () => refreshLoadOutButtons(),
  onBackKey: (_, source) => getMenu()?.executeBackKeyActions(source),
  /** Moves the camera back to where the map of levels was opened. */
  resetLevelSelectNode: () => {
    // Takes the first node of this class in the list. A map without one keeps its camera where it
    // is.
    const first = CameraController.camNodes.find((node) => node instanceof LevelSelectNode);
    if (first) CameraController.setCameraNode(first.name);
  },
  noteMissions: () => {
    SideMission.areKnown.value = true;
  },
  /** Opens the missions from any menu. */
  showMissions() {
    const key = findEntity("missions.open", GUIButtonToggle);
    // If the open map has the missions' own toggle, flipping it is enough and the view stays.
    if (key) {
      key.flip();
      return;
    }
    // Set before the view changes, because the request leaves this map and only the static flag
    // can tell the next view what the player wanted.
    SideMission.areAskedFor = true;
    GameGlobals.requestViewChange(ViewId.SURVIVAL);
  },
  /** Closes the missions. The FLY button then starts the mode that it started before. */
  leaveMissions: () => selectMode(LevelInfo.hangarMode),
  /**
   * Asks before the player leaves the hangar, because no button leads back to it. From the pages around the hangar,
   * returns there without a question.
   */
  leaveHangar: () => {
    // Runs the action instead of requesting the view directly, because "changeView" lets an open
    // menu put itself away first.
    const go = () => runActions(parseActions("changeView>menu", null), null);
    if (!hangarHome.isOpen) go();
    else
      ask("Exit", "Are you sure you want to quit?", ["Yes", "No"], (choice) => {
        // 0 is the first answer, "Yes". Any other choice leaves the player in the hangar.
        if (choice === 0) go();
      });
  },
  setControlSelectScreen: () => GameGlobals.requestViewChange(ViewId.CONTROLS),
  reducedStaminaForLevel: stopAllClicks,
  resetCurrentLevel: () => {
    // The level is cleared before the broadcast, so that the refresh already sees that none is
    // chosen.
    LevelInfo.currentLevel = null;
    hideLoadOutBackdrop();
    broadcastGuiEvent(GuiEvent.REFRESH);
  },
});

registerPartialCommands({
  triggerGUIEvent: () => broadcastGuiEvent(GuiEvent.REFRESH),
  gameMode: selectMode,
  useEnergyDrink: (_, source) => drink(source),
  // Puts the menu away as a change of view does, but with an empty follow-up, so that no other
  // view is requested here.
  playEndAnim: () => getMenu()?.putAway(() => {}),
  setGuiMapScreen: () => getMenu()?.showDefaultScreen(),
  // Maps count the places from 1 and the code counts from 0: "setSlot|2" selects slot 1.
  setSlot: (number) => {
    GUIDecoImages.selectedSlot = Number(number) - 1;
  },
  leftSwipe: () => GameManager.currentView?.handleSwipe(Swipe.LEFT, NO_POINTER),
  rightSwipe: () => GameManager.currentView?.handleSwipe(Swipe.RIGHT, NO_POINTER),
});
