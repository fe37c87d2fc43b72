import { GameManager } from "../../../gamemanager/GameManager.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import { MyGesture } from "../../../platform/inputmapping/MyGesture.ts";
import { Swipe } from "../../../platform/inputmapping/Swipe.ts";
import { DailyLoginRecord } from "../../dailyReward/DailyLoginRecord.ts";
import { DayRewards } from "../../dailyReward/DayRewards.ts";
import { GuiScreenDailyReward } from "../../dailyReward/GuiScreenDailyReward.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { GUIButtonToggle } from "../../menu/buttons/GUIButtonToggle.ts";
import { findEntity } from "../../menu/findEntity.ts";
import { GUIGameView } from "../../menu/GUIGameView.ts";
import { hangarHome } from "../../menu/hangarHome.ts";
import { layers } from "../../menu/layers.ts";
import { showInArmoury } from "../../menu/lists/listCommands.ts";
import { SideMission } from "../../menu/missions/SideMission.ts";
import { SideMissionSpots } from "../../menu/missions/SideMissionSpots.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { ScreenRankUp } from "../../ranks/ScreenRankUp.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";

const SCREEN = 2007;

const PURCHASE_SCENES = [
  "Cinematic_Node.003",
  "Cinematic_Node.001",
  "Cinematic_Node.007",
  "Cinematic_Node.018",
  "Cinematic_Node.020",
  "s_Cinematic_Node.28621",
  "s_Cinematic_Node.001",
];

/**
 * Opens the missions for a player who comes back from one. If he hasn't won all sizes of that mission, it stays chosen.
 */
function showMissions(played: SideMission | null): void {
  findEntity("missions.open", GUIButtonToggle)?.flip();
  if (played && !played.info.isWon) SideMission.current?.choose();
  broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
}

/** The hangar, where the player chooses a mode and prepares his plane. */
export class ViewSurvival extends GUIGameView {
  override readonly purchaseScenes = PURCHASE_SCENES;

  constructor() {
    hangarHome.isOpen = true;
    // Remember the mission before the menu opens, because every menu resets the mode to the story.
    const played = GameMode.current?.sideMission ? SideMission.current : null;
    super(ViewId.SURVIVAL, SCREEN, {
      initialFocusName: "survivalOptionPanel_GUI_Button.001",
    });
    LevelInfo.selectGameModeByName(LevelInfo.hangarMode);
    SideMission.openLastArea();
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
    hangarHome.isHome = true;
    hangarHome.isRacing = false;
    GameApp.instance.gesture = new MyGesture();
    this.showNews();
    const weapon =
      GameManager.previousViewId === ViewId.GUN_TRY
        ? GUIDecoImages.selectedItem
        : GUIDecoImages.nextInArmoury;
    GUIDecoImages.nextInArmoury = null;
    if (weapon) showInArmoury(weapon);
    else if (played || SideMission.areAskedFor) showMissions(played);
    SideMission.areAskedFor = false;
  }

  /** Shows the news that waits for the player, one after the other. */
  private showNews(): void {
    DailyLoginRecord.forgiveClock();
    if (ScreenRankUp.isDue) this.showScreen(new ScreenRankUp(this));
    // A player who hasn't flown yet has enough to look at, so he gets no daily reward.
    else if (PlayerProfile.prologuePlayed && DayRewards.arePending)
      this.showScreen(new GuiScreenDailyReward(this));
  }

  override showDefaultScreen(): void {
    super.showDefaultScreen();
    this.showNews();
  }

  /** The page was hidden, perhaps until after midnight, so there may be news. */
  override resume(): void {
    if (this.currentScreen === this.defaultScreen && !layers.isOpen && !this.activeTutorial) this.showNews();
  }

  /** A swipe over the missions changes the area. Elsewhere, it scrolls cards. */
  override handleSwipe(direction: number): void {
    if (!SideMissionSpots.areShown) return;
    if (direction === Swipe.LEFT) SideMission.showArea(1);
    if (direction === Swipe.RIGHT) SideMission.showArea(-1);
  }

  override deallocate(): void {
    hangarHome.isOpen = false;
    super.deallocate();
  }

  /** Only the hangar's own button leads back to the race. */
  override setPendingViewId(id: number): void {
    if (id === ViewId.MAIN_MENU) hangarHome.isHome = false;
    super.setPendingViewId(id);
  }
}
