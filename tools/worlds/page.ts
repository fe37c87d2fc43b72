import { GameGlobals } from "../../src/gamemanager/GameGlobals.ts";
import { LevelInfo } from "../../src/newgameproject/LevelInfo.ts";
import { KartAssetCache } from "../../src/TarmacDash/KartAssetCache.ts";
import { RoadSegmentManager } from "../../src/TarmacDash/RoadSegmentManager.ts";
import { ViewTarmacDashNew } from "../../src/TarmacDash/ViewTarmacDashNew.ts";

declare global {
  interface Window {
    driveToSight: typeof driveToSight;
  }
}

const VIEW_RACE = 500;
const MOST_FRAMES = 5000;
/** The start arch is out of the picture from here on. */
const FIRST_SEGMENT = 30;
/** Segments from the kart to the sight. */
const DISTANCE = 13;

async function stepUntil(isThere: () => boolean | undefined) {
  for (let frame = 0; frame < MOST_FRAMES; frame++) {
    await window.wimbrel?.step(1, false);
    if (isThere()) return;
  }
  throw new Error("The race doesn't go on.");
}

/** Drives along the middle of the road until one of these pictures is near, and draws that without the read-outs. */
async function driveToSight(level: number, pictures: readonly string[]): Promise<void> {
  await window.wimbrel?.step(10, false);
  LevelInfo.setCurrentLevel(level);
  GameGlobals.requestViewChange(VIEW_RACE);
  await stepUntil(() => ViewTarmacDashNew.playerCar !== null);
  const { instance: view, playerCar } = ViewTarmacDashNew;
  const { segments } = RoadSegmentManager.getInstance();
  const images = pictures.map((name) => KartAssetCache.getImage(`${name.toLowerCase()}.png`));
  const sight = segments.find(
    ({ index, decos }) => index >= FIRST_SEGMENT && decos.some(({ image }) => images.includes(image)),
  );
  if (!view || !playerCar || !sight)
    throw new Error(`Race ${level + 1} doesn't pass ${pictures.join(" or ")}.`);
  const goal = sight.index - DISTANCE;
  // Sparks and boosts would hide the world.
  for (const { coins } of segments.slice(0, goal + 3)) coins.length = 0;
  await stepUntil(() => {
    playerCar.position.x = 0;
    return playerCar.segment?.index === goal;
  });
  view.paintGUI = () => {};
  await window.wimbrel?.step(1);
}

window.driveToSight = driveToSight;
