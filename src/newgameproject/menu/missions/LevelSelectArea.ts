import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { type KindOfObject, MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { integer } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadSkeleton } from "../../assets/looseLoading.ts";
import { findLevel } from "../../levels/flights.ts";
import type { Level } from "../../levels/Level.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { addButton } from "../buttons/addButton.ts";
import { buttonSettings } from "../buttons/buttonSettings.ts";
import { type ButtonAnimations, GUIButtonAnimated } from "../buttons/GUIButtonAnimated.ts";
import { openLoadOut } from "../loadOut.ts";
import { startLevel } from "../startLevel.ts";

const FOLDER = "Images/GUI/viewLevelSelect/";
const AREA_TYPE = 1006;

export const levelAreaSettings = new Settings({
  /** The level's place in the list of races, or the number of a flight. */
  levelID: integer,
});

/** Returns the animation for a level: the player is there now, has been there, or can't go there yet. */
function findIdle({ boss, unlocked, completed }: Level): string {
  if (!unlocked) return boss ? "bossLockIcon" : "lockIcon";
  if (completed) return boss ? "bossRunningWeel" : "levelOpened";
  return boss ? "bossOpened" : "levelOpened1";
}

const animationsOf = (level: Level): ButtonAnimations => {
  const idle = findIdle(level);
  return { entry: idle, idle, clicked: "popUp", exit: idle };
};

/** The marker of a level on a map. */
class MissionSpot extends GUIButtonAnimated {
  constructor(
    resources: SkeletonResources,
    record: EntityMapInfo,
    protected readonly level: Level,
  ) {
    super(resources, record, AREA_TYPE, animationsOf(level));
    this.isLocked = !level.unlocked;
  }

  override get isWon(): boolean {
    return this.level.completed;
  }
}

/** A click pops the marker up and starts the level. */
export class LevelSelectArea extends MissionSpot {
  /** A map may give the marker an area that can be pressed. Otherwise the marker's figure counts. */
  override isPointInside(x: number, y: number): boolean {
    const bounds = this.mapInfo?.bounds;
    if (!bounds) return super.isPointInside(x, y);
    const [left, top, right, bottom] = bounds;
    const [dx, dy] = [x - this.position.x, y - this.position.y];
    return !this.isCovered() && dx > left && dx < right && dy > top && dy < bottom;
  }

  protected override onClicked(): void {
    super.onClicked();
    if (this.level.frozen) return;
    LevelInfo.currentLevel = this.level;
    LevelInfo.selectStoryMode();
    if (!openLoadOut(false)) startLevel();
  }

  override toString(): string {
    return this.level.toString();
  }
}

const kind: KindOfObject = {
  settings: [buttonSettings, levelAreaSettings],
  create(map, record) {
    const level = findLevel(record.read(levelAreaSettings).levelID);
    const resources = loadSkeleton(FOLDER, 1);
    return level && resources && addButton(map, new LevelSelectArea(resources, record, level));
  },
};
MapEntityFactory.register({ ...kind, type: "LEVELSELECTAREA" });
MapEntityFactory.register({ ...kind, name: "LEVELSELECTAREA" });
