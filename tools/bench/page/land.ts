import { registerMapView } from "../../../src/debug/ViewMap.ts";
import type { Entity } from "../../../src/gamemanager/entity/Entity.ts";
import { GameGlobals } from "../../../src/gamemanager/GameGlobals.ts";
import { GameManager } from "../../../src/gamemanager/GameManager.ts";
import { writeMapRecords } from "../../../src/gamemanager/map/mapText.ts";
import { PolygonMap } from "../../../src/gamemanager/map/PolygonMap.ts";
import { ViewId } from "../../../src/newgameproject/ids/ViewId.ts";
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import { GameApp } from "../../../src/platform/GameApp.ts";

declare global {
  interface Window {
    land: typeof bench;
  }
}

const VIEW = 9001;
/** The folder of a level whose pictures and figures are used for all measured lands. */
const FOLDER = "maps/episode1/prologue";
const PICTURES = 12;
const WIDTH = 1280;
/** The share of objects that can be seen. The others are walls. */
const VISIBLE_PART = 0.9;
/** The painted part is a tenth higher than the screen. */
const PAINTED_HEIGHT = 720 * 1.1;
const DEPTHS = [-300, -4, 0, 5, 12, 200];
const MOST_FRAMES_TO_OPEN = 2000;

type MapRecord = Record<string, string>;

const step = async () => window.wimbrel?.step(1, false);

/** Returns random numbers that are the same in every run. */
function makeRandom(): (end: number) => number {
  let state = 1;
  return (end) => {
    state = (state * 48271) % 2147483647;
    return (state / 2147483647) * end;
  };
}

/**
 * Makes an object. Of ten objects, six are images, and the others are a surface, a moving figure, a wheel and a wall.
 */
function makeObject(number: number, x: string, y: string): MapRecord {
  const depth = DEPTHS[number % DEPTHS.length];
  const common = {
    name: `thing.${number}`,
    position: `(${x},${y},${depth})`,
    texture: `bench${number % PICTURES}`,
  };
  const corners = "(-40,-40,0),(40,-40,0),(40,40,0),(-40,40,0)";
  const surface = { ...common, bounds: "(-40,-40,40,40)", vertices: corners };
  const mesh = {
    ...surface,
    type: "DECORATIONPOLYGON",
    triangles: "0,1,2,0,2,3",
    uvs: "(0,0),(1,0),(1,1),(0,1)",
  };
  const standing = { position: `(${x},${y},5)` };
  switch (number % 10) {
    case 0:
      return mesh;
    case 1:
      return { ...common, ...standing, type: "DECORATIONANIMATION", texture: "beetle" };
    case 2:
      return { ...mesh, ...standing, attributes: "subType=moving;rotationType=loop;angularVelocity=2;" };
    case 3:
      return { ...surface, type: "COLLIDER", edges: "(0,1),(1,2),(2,3),(3,0)" };
    default:
      return { ...common, type: "DECORATIONIMAGE" };
  }
}

function makeLand(count: number, inSight: number): string {
  const height = Math.round(((count * VISIBLE_PART) / inSight) * PAINTED_HEIGHT);
  const random = makeRandom();
  // Objects come in the order of the way, as in real levels, and are hardly ever on whole units.
  const things = Array.from({ length: count }, (_, number) =>
    makeObject(number, random(WIDTH).toFixed(2), ((height * (number + random(1))) / count).toFixed(2)),
  );
  const vertices = `(0,0),(${WIDTH},0),(${WIDTH},${height}),(0,${height})`;
  return writeMapRecords([{ type: "MAPINFO", position: "(0,0,0)", vertices }, ...things]);
}

function makePicture(number: number): ImageBitmap {
  const canvas = new OffscreenCanvas(64 + number * 4, 64);
  const context = canvas.getContext("2d");
  if (!context) throw new Error("The browser has no canvas.");
  context.fillStyle = `hsl(${number * 30} 80% 50%)`;
  context.fillRect(1, 1, canvas.width - 2, 62);
  return canvas.transferToImageBitmap();
}

const isOpen = (id: number) => GameManager.currentView?.id === id;

async function open(id: number): Promise<void> {
  const before = GameManager.currentView;
  if (id !== ViewId.MAIN_MENU) GameGlobals.requestViewChange(id);
  for (let frame = 0; !isOpen(id) || GameManager.currentView === before; frame++) {
    if (frame > MOST_FRAMES_TO_OPEN) throw new Error(`View ${id} didn't open.`);
    await step();
  }
}

/** Counts the objects that were painted in the last step. */
function countPainted(): number {
  const map = PolygonMap.currentMap;
  const objects: Entity[] = map ? [...map.entities, ...map.staticEntities] : [];
  const last = objects.reduce((latest, { listedStep }) => Math.max(latest, listedStep), 1);
  return objects.filter(({ listedStep }) => listedStep === last).length;
}

/**
 * A land over which the camera flies. The game paints everything into the batch, but the graphics card gets nothing.
 */
const bench = {
  /** Opens a land, and returns how many of its objects are painted. */
  async start(count: number, inSight: number): Promise<number> {
    if (!PolygonMap.currentMap) await open(ViewId.MAIN_MENU);
    const path = `${FOLDER}/bench${count}.map`;
    AssetStore.put(path, makeLand(count, inSight));
    registerMapView(VIEW, path);
    await open(VIEW);
    await step();
    return countPainted();
  },

  /** Marks each frame, and returns the highest number of draw calls. */
  async run(frames: number): Promise<number> {
    let drawCalls = 0;
    for (let frame = 0; frame < frames; frame++) {
      console.timeStamp("begin");
      await step();
      console.timeStamp("end");
      drawCalls = Math.max(drawCalls, GameApp.instance.batch.renderCalls);
    }
    return drawCalls;
  },
};

for (let number = 0; number < PICTURES; number++) {
  AssetStore.put(`${FOLDER}/gameData/bench${number}.png`, makePicture(number));
}
window.land = bench;
