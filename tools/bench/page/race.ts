import { GameGlobals } from "../../../src/gamemanager/GameGlobals.ts";
import { LevelInfo } from "../../../src/newgameproject/LevelInfo.ts";
import { AssetStore } from "../../../src/platform/AssetStore.ts";
import { GameApp } from "../../../src/platform/GameApp.ts";
import { HTMLAssetsFilter } from "../../../src/platform/HTMLAssetsFilter.ts";
import { ViewTarmacDashNew } from "../../../src/TarmacDash/ViewTarmacDashNew.ts";

declare global {
  interface Window {
    race: typeof race;
  }
}

const VIEW_RACE = 500;
/** More frames than loading and count-down take. */
const COUNT_DOWN = 600;

const step = async (frames: number) => window.wimbrel?.step(frames, false);

/** One frame, with the player in the middle of the road. */
async function drive() {
  const { playerCar } = ViewTarmacDashNew;
  if (playerCar) playerCar.position.x = 0;
  await step(1);
}

/** Frames of a race in the running game, without the work of the graphics card. */
const race = {
  /** Starts the first race with so many karts, all of them about as quick as the player. */
  async start(karts: number): Promise<void> {
    LevelInfo.setCurrentLevel(0);
    if (!LevelInfo.currentLevel) throw new Error("There is no first race.");
    const path = `${LevelInfo.getMapPath(LevelInfo.currentLevel)}.json`;
    HTMLAssetsFilter.queueOrStart(path.slice(0, path.lastIndexOf("/")));
    while (!AssetStore.isPresent(path)) await step(1);
    const level = JSON.parse(AssetStore.getText(path) ?? "");
    const field = { totalRacers: karts - 1, playerPosition: karts, minSpeed: 124, maxSpeed: 126 };
    const opponentInfo = { ...level.opponentInfo, ...field };
    AssetStore.put(path, JSON.stringify({ ...level, laps: 99, opponentInfo }));
    GameGlobals.requestViewChange(VIEW_RACE);
    await step(COUNT_DOWN);
    if (!ViewTarmacDashNew.instance?.hud.countDownEnded) throw new Error("The race didn't start.");
  },

  async run(frames: number): Promise<void> {
    for (let frame = 0; frame < frames; frame++) await drive();
  },

  /** Milliseconds for each frame. */
  async time(frames: number): Promise<number[]> {
    const times: number[] = [];
    for (let frame = 0; frame < frames; frame++) {
      const start = performance.now();
      await drive();
      times.push(performance.now() - start);
    }
    return times;
  },

  drawCalls: () => GameApp.instance.batch.renderCalls,
};

window.race = race;
