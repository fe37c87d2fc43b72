import { GameGlobals } from "../../../src/gamemanager/GameGlobals.ts";
import { ViewId } from "../../../src/newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../../src/newgameproject/levels/LevelInfo.ts";
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import { GameApp } from "../../../src/platform/GameApp.ts";
import { race } from "../../../src/TarmacDash/race.ts";
import { DecoSprite } from "../../../src/TarmacDash/road/DecoSprite.ts";
import { RoadSegmentManager } from "../../../src/TarmacDash/road/RoadSegmentManager.ts";
import { Robot } from "../../robot/Robot.ts";
import { skills } from "../../robot/Skill.ts";

declare global {
  interface Window {
    race: typeof bench;
  }
}

/** More frames than loading and count-down take. */
const MOST_FRAMES_TO_START = 1000;
/** Laps and a target that can't be reached while the race is measured. */
const ENDLESS = 999;

const step = async () => window.wimbrel?.step(1, false);

const robot = new Robot(skills.good, (code, isDown) => {
  window.dispatchEvent(new KeyboardEvent(isDown ? "keydown" : "keyup", { code }));
});

async function open(level: number, isOpen: () => boolean | undefined) {
  robot.letGo();
  LevelInfo.setCurrentLevel(level);
  GameGlobals.requestViewChange(ViewId.PLAY);
  await step();
  for (let frame = 0; !isOpen(); frame++) {
    if (frame > MOST_FRAMES_TO_START) throw new Error(`Race ${level + 1} didn't start.`);
    await step();
  }
}

/** A race in the running game. The game paints everything into the batch, but the graphics card gets nothing. */
const bench = {
  /** Returns how many things there are on a segment of the level, on average. */
  async measureFullness(level: number): Promise<number> {
    await open(level, () => race.playerCar !== null);
    const { segments } = RoadSegmentManager.getInstance();
    return (
      segments.flatMap(({ decos, coins, objects }) => [...decos, ...coins, ...objects]).length /
      segments.length
    );
  },

  /**
   * Starts a level that was loaded before, with this many karts. The rivals are all ahead of the player, and about as
   * fast.
   */
  async start(level: number, karts: number): Promise<void> {
    const info = LevelInfo.getLevelByIndex(level);
    if (!info) throw new Error(`There is no race ${level + 1}.`);
    const path = `${LevelInfo.getMapPath(info)}.json`;
    const file = JSON.parse(AssetStore.getText(path) ?? "");
    Object.assign(file.opponentInfo, {
      totalRacers: karts - 1,
      playerPosition: karts,
      minSpeed: 135,
      maxSpeed: 145,
    });
    AssetStore.put(
      path,
      JSON.stringify({ ...file, laps: ENDLESS, objective: { ...file.objective, target: ENDLESS } }),
    );
    await open(level, () => race.hud?.countDownEnded);
  },

  /**
   * Lets the robot drive. Marks each frame without the robot's own work, and returns the highest number of draw calls.
   */
  async run(frames: number): Promise<number> {
    const { raceClock } = race;
    let drawCalls = 0;
    let decorations = 0;
    for (let frame = 0; frame < frames; frame++) {
      robot.drive();
      DecoSprite.drawnCount = 0;
      console.timeStamp("begin");
      await step();
      console.timeStamp("end");
      drawCalls = Math.max(drawCalls, GameApp.instance.batch.renderCalls);
      decorations += DecoSprite.drawnCount;
    }
    if (race.raceClock - raceClock !== frames) throw new Error("The race stopped while it was measured.");
    if (decorations < frames) throw new Error("The race wasn't painted.");
    return drawCalls;
  },
};

window.race = bench;
