/*
 * Sets up a battle of constant size and steps the game through it, so that the cost of a frame can
 * be measured. `start` has to come first: it waits for the menu, opens a flight, replaces the
 * map's text with a battlefield and opens the flight again. `run` then fills up the shots before
 * each frame and marks the frame for the tracer. Both share `army`, whose places are true map
 * positions only after the battlefield is written. An unexpected state throws, so that no figure
 * comes from the wrong scene.
 */
import { GameGlobals } from "../../../src/gamemanager/GameGlobals.ts";
import { GameManager } from "../../../src/gamemanager/GameManager.ts";
import { writeMapRecords } from "../../../src/gamemanager/map/mapText.ts";
import { PolygonMap } from "../../../src/gamemanager/map/PolygonMap.ts";
import { BulletData } from "../../../src/newgameproject/bullets/BulletData.ts";
import { CustomBulletManager } from "../../../src/newgameproject/bullets/CustomBulletManager.ts";
import { customBullets } from "../../../src/newgameproject/bullets/enemybullets/CustomBullet.ts";
import { flight } from "../../../src/newgameproject/flight/flight.ts";
import { ViewId } from "../../../src/newgameproject/ids/ViewId.ts";
import { getFlight } from "../../../src/newgameproject/levels/flights.ts";
import { LevelInfo } from "../../../src/newgameproject/levels/LevelInfo.ts";
import { PlayView } from "../../../src/newgameproject/levels/playView.ts";
import { PlayerQuery } from "../../../src/newgameproject/player/PlayerQuery.ts";
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import { TextFileIO } from "../../../src/platform/files/TextFileIO.ts";
import { GameApp } from "../../../src/platform/GameApp.ts";
import { PlatformService } from "../../../src/platform/page/PlatformService.ts";

declare global {
  interface Window {
    flight: typeof bench;
  }
}

const ENEMIES = 40;
const THEIR_SHOTS = 400;
const OUR_SHOTS = 100;
const MOST_FRAMES_TO_OPEN = 3000;
/** Toys that can't be beaten hover in five rows in front of the plane. */
const COLUMNS = 8;
/**
 * `plane` is the distance from the farthest row to the plane. The five rows span 4 * 60 = 240, so
 * the nearest one hovers 310 - 240 = 70 above the plane, just beyond the point 60 above it where
 * our shots begin.
 */
const GAP = { column: 140, row: 60, plane: 310 };
/** How far the plane hovers above the place where the flight begins. */
const AHEAD = 160;

const LOOKS = [
  "energyBall3",
  "enemyBullet11",
  "enemyBullet69",
  "smallGuy_enemyBullet5",
  "scifiBullet11_1",
].map(PlatformService.getAnimID);
const OUR_LOOK = PlatformService.getAnimID("playerBullet5");

/**
 * Until `window.wimbrel` exists this does nothing but still resolves, so a waiting loop counts it
 * as a frame.
 */
const step = async () => window.wimbrel?.step(1, false);

/** The places of the toys. */
const army = Array.from({ length: ENEMIES }, (_, index) => ({
  x: (1 + (index % COLUMNS)) * GAP.column,
  y: Math.floor(index / COLUMNS) * GAP.row,
}));
const OBJECT = { type: "GAMEOBJECT", bounds: "(-60,-60,60,60)" };

/**
 * Writes the battlefield: the land of the first flight with a plane that stands still and a whole army, and nothing
 * else.
 */
function writeBattlefield(): void {
  const path = LevelInfo.getMapPath(getFlight(null));
  const text = TextFileIO.readText(path);
  if (text === null) throw new Error(`There is no map ${path}.`);
  // Without a match this is Number(undefined), which is NaN, so the next line catches a missing
  // plane too.
  const start = Number(/\.player\.1\s+position:\(\d+,(\d+)/.exec(text)?.[1]);
  if (Number.isNaN(start)) throw new Error(`There is no plane in ${path}.`);
  const plane = {
    ...OBJECT,
    name: "bench.player.1",
    position: `(640,${start - AHEAD},10)`,
    attributes: "playerType=air;flyUpwardVelocity=0;",
  };
  const enemies = army.map((place, index) => {
    // This changes `army` itself, because `fire` lets the shots begin at the same places. A second
    // call would move them again, so write the battlefield only once per page.
    place.y += start - AHEAD - GAP.plane;
    return {
      ...OBJECT,
      name: `bench.enemyCustomAnim.${index}`,
      position: `(${place.x},${place.y},8)`,
      texture: "beetle",
      attributes: "HP=1000000000;velocityY=0;",
    };
  });
  // The lookahead leaves each separator at the head of its record, so joining the rest with
  // nothing between gives valid map text again. The map's own plane goes too, as a GAMEOBJECT.
  const land = text.split(/(?======###=====)/).filter((record) => !/type:(GAMEOBJECT|SWITCH)/.test(record));
  AssetStore.put(path, land.join("") + writeMapRecords([plane, ...enemies]));
}

const data = new BulletData();
let fired = 0;

/**
 * Spreads the shots by a running number instead of by chance, so the pattern is the same in each
 * run. With `fired` at 41, an enemy's shot begins at toy 41 % 40 = 1; the number is then 42, which
 * picks look 42 % 5 = 2 and makes the shot destroyable.
 */
function fire(isPlayerBullet: boolean): void {
  const angle = fired * 2.4;
  const { x, y } = army[fired % ENEMIES]!;
  const plane = PlayerQuery.current?.getMainPlayer();
  fired++;
  data.isPlayerBullet = isPlayerBullet;
  data.positionX = isPlayerBullet ? (plane?.position.x ?? 0) + Math.sin(angle) * 300 : x;
  data.positionY = isPlayerBullet ? (plane?.position.y ?? 0) - 60 : y;
  data.velocityX = isPlayerBullet ? 0 : Math.cos(angle);
  data.velocityY = isPlayerBullet ? -1 : Math.sin(angle);
  data.movementSpeed = isPlayerBullet ? 8 : 2.5;
  data.animationState = isPlayerBullet ? OUR_LOOK : (LOOKS[fired % LOOKS.length] ?? 0);
  data.isDestroyable = fired % 2 === 0;
  data.impactVFX = PlatformService.getAnimID(isPlayerBullet ? "impact_blue1" : "impact");
  // Going on without a new shot would keep the loops in `refill` running for ever.
  if (!customBullets.generateBullet(data)) throw new Error("There are too few shots.");
}

/** Fires until the wanted number of shots is in the air again, and keeps the plane alive. */
function refill(): void {
  const plane = PlayerQuery.current?.getMainPlayer();
  if (!plane || flight.screens.currentScreen) throw new Error("The flight is over.");
  plane.health.ignoreHits = true;
  while (CustomBulletManager.customBullets.length < THEIR_SHOTS) fire(false);
  while (CustomBulletManager.playerCustomBullets.length < OUR_SHOTS) fire(true);
}

/** A plane in the middle of a battle. The game paints everything into the batch, but the graphics card gets nothing. */
const bench = {
  async start(): Promise<void> {
    for (let frame = 0; GameManager.currentView?.id !== ViewId.MAIN_MENU; frame++) {
      if (frame > MOST_FRAMES_TO_OPEN) throw new Error("The menu didn't open.");
      await step();
    }
    LevelInfo.currentLevel = getFlight(null);
    GameGlobals.requestViewChange(PlayView.FLIGHT);
    await until(() => PlayerQuery.current !== null && flight.screens.currentScreen === null);
    writeBattlefield();
    GameGlobals.requestViewChange(PlayView.FLIGHT);
    // `until` checks before it steps. Without this frame, it would first look at the flight that
    // is still open.
    await step();
    await until(
      () => (PolygonMap.currentMap?.enemies.size ?? 0) >= ENEMIES && flight.screens.currentScreen === null,
    );
  },

  /** Marks each frame, and returns the highest number of draw calls. */
  async run(frames: number): Promise<number> {
    let drawCalls = 0;
    for (let frame = 0; frame < frames; frame++) {
      // This stays outside the two stamps, so that firing doesn't count towards the frame's CPU
      // time.
      refill();
      console.timeStamp("begin");
      await step();
      console.timeStamp("end");
      drawCalls = Math.max(drawCalls, GameApp.instance.batch.renderCalls);
    }
    return drawCalls;
  },
};

async function until(isReady: () => boolean): Promise<void> {
  for (let frame = 0; !isReady(); frame++) {
    if (frame > MOST_FRAMES_TO_OPEN) throw new Error("The flight did not open.");
    await step();
  }
}

// This comes last because the benchmark waits for this name in `window` before it calls anything.
window.flight = bench;
