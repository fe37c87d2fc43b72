import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { float, integer } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadSkeleton } from "../../assets/looseLoading.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { Area } from "../../levels/Area.ts";
import { getDuellist } from "../../levels/duellists.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { addButton } from "../buttons/addButton.ts";
import { buttonSettings } from "../buttons/buttonSettings.ts";
import { GUIButtonAnimated } from "../buttons/GUIButtonAnimated.ts";
import { setHiddenWithChildren } from "../customDecorations/setHiddenWithChildren.ts";
import { openLoadOut } from "../loadOut.ts";
import { SideMission } from "./SideMission.ts";

const FOLDER = "Images/GUI/SideMission/";
const SPOT_TYPE = 1006;

export const sideMissionSpotSettings = new Settings({
  /** Id of the mode that the mission is flown in. */
  gameMode: float,
  /** Without this setting, the mission belongs to the area that is shown. */
  area: optional(integer, null),
});

const LOOKS: Readonly<Record<number, string>> = {
  [GameMode.BOSS_CHALLENGE]: "Skull",
  [GameMode.WAVE_CHALLENGE]: "Shield",
  [GameMode.TIME_CHALLENGE]: "clock",
};

/** Offers one mission of the shown area: a boss, waves, or waves against the clock. */
export class SideMissionSpots extends GUIButtonAnimated {
  mission: SideMission | null = null;
  private readonly mode: number;
  private readonly ownArea: number | null;

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    const { gameMode, area } = record.read(sideMissionSpotSettings);
    const look = LOOKS[gameMode] ?? "Skull";
    super(resources, record, SPOT_TYPE, { entry: look, idle: look, clicked: look, exit: look });
    this.mode = gameMode;
    this.ownArea = area;
    this.offer();
  }

  /** All missions on the open menu. */
  private static get all(): readonly SideMissionSpots[] {
    const buttons = PolygonMap.currentMap?.guiButtons.toArray() ?? [];
    return buttons.filter((button) => button instanceof SideMissionSpots);
  }

  static find(mode: number): SideMissionSpots | null {
    return SideMissionSpots.all.find((spot) => spot.mode === mode) ?? null;
  }

  /** True if the missions are on the screen. Their board waits above it until the player asks for them. */
  static get areShown(): boolean {
    return SideMissionSpots.all.some((spot) => !spot.isCovered() && spot.getCenterY() > 0);
  }

  /**
   * Offers the area's mission of this kind. The chosen mission stays until it is won, then the next one takes its
   * place. If the player turns to another area, the choice goes with him: the mission of the same kind is chosen there.
   */
  private offer(): void {
    const number = this.ownArea ?? SideMission.shownArea;
    const area = Area.getArea(number);
    const info = area?.missions.find(({ mode }) => mode === this.mode);
    const { current } = SideMission;
    const isSame = current !== null && current.info === info;
    const isChosen = isSame || (this.ownArea === null && current?.info.mode === this.mode);
    if (isSame && !current.isPast) this.mission = current;
    else this.mission = area && info ? new SideMission(area, info) : null;
    if (isChosen) SideMission.current = this.mission;
    const boss = this.mode === GameMode.BOSS_CHALLENGE ? getDuellist(number) : null;
    this.gameSkeleton?.showPart("boss", boss);
  }

  override get isChosen(): boolean {
    return this.mission !== null && this.mission === SideMission.current;
  }

  override get isWon(): boolean {
    return this.mission?.info.isWon ?? false;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    for (const child of this.children) child.forgetHideConditions();
  }

  /** Shows and hides everything that is attached to the mission along with it. */
  protected override updateButtonState(): void {
    super.updateButtonState();
    setHiddenWithChildren(this, this.hidden);
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH) this.offer();
  }

  override onPointerReleased(): void {
    if (!this.mission) return;
    this.playClick();
    this.mission.choose();
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
    openLoadOut(true);
  }
}

MapEntityFactory.register({
  name: "SIDEMISSIONSPOT",
  settings: [buttonSettings, sideMissionSpotSettings],
  create(map, record) {
    const resources = loadSkeleton(FOLDER, 1);
    return resources && addButton(map, new SideMissionSpots(resources, record));
  },
});
