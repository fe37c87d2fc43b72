import { GameGlobals } from "../../src/gamemanager/GameGlobals.ts";
import { GameManager } from "../../src/gamemanager/GameManager.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../src/newgameproject/levels/LevelInfo.ts";
import { KartAssetCache } from "../../src/TarmacDash/level/KartAssetCache.ts";
import { race } from "../../src/TarmacDash/race.ts";
import { RoadSegment } from "../../src/TarmacDash/road/RoadSegment.ts";
import { RoadSegmentManager } from "../../src/TarmacDash/road/RoadSegmentManager.ts";

declare global {
  interface Window {
    driveToSight: typeof driveToSight;
  }
}

const MOST_FRAMES = 5000;
/** From this segment on, the start arch is no longer on the screen. */
const FIRST_SEGMENT = 30;
/**
 * How many segments a rival stays ahead. Rivals drive left and right by turns, so that none hides the hero or gets in
 * his way.
 */
const leadOf = (rival: number) => 1.5 + rival * 2.5;
const RIVAL_LANE = 0.66;

async function stepUntil(isThere: () => boolean | undefined) {
  for (let frame = 0; frame < MOST_FRAMES; frame++) {
    await window.wimbrel?.step(1, false);
    if (isThere()) return;
  }
  throw new Error("The race takes too long.");
}

/** Drives until one of these pictures is the given number of segments away, and draws that moment without the HUD. */
async function driveToSight(level: number, pictures: readonly string[], distance: number): Promise<void> {
  await window.wimbrel?.step(10, false);
  LevelInfo.setCurrentLevel(level);
  GameGlobals.requestViewChange(ViewId.PLAY);
  await stepUntil(() => race.playerCar !== null);
  const { playerCar } = race;
  const view = GameManager.currentView;
  const { segments } = RoadSegmentManager.getInstance();
  const images = pictures.map((name) => KartAssetCache.getImage(`${name.toLowerCase()}.png`));
  const sight = segments.find(
    ({ index, decos }) => index >= FIRST_SEGMENT && decos.some(({ image }) => images.includes(image)),
  );
  if (!view || !playerCar || !sight)
    throw new Error(`Race ${level + 1} doesn't pass ${pictures.join(" or ")}.`);
  const goal = sight.index - distance;
  // Take the coins away, because their sparks and boosts would hide the world.
  for (const { coins } of segments.slice(0, goal + 3)) coins.length = 0;
  await stepUntil(() => {
    playerCar.position.x = 0;
    for (const [index, rival] of race.aiRacers.entries()) {
      rival.position.z = playerCar.position.z + leadOf(index) * RoadSegment.segmentLength;
      rival.lanePosition = (index + level) % 2 ? RIVAL_LANE : -RIVAL_LANE;
    }
    return playerCar.segment?.index === goal;
  });
  view.paintGUI = () => {};
  await window.wimbrel?.show();
}

window.driveToSight = driveToSight;
