import "../../tests/memoryStore.ts";
import { readdirSync, readFileSync } from "node:fs";
import { registerBundles } from "../../src/bundles.ts";
import { engine } from "../../src/gamemanager/engine.ts";
import { plugShell } from "../../src/newgameproject/plugShell.ts";
import { AssetStore } from "../../src/platform/files/AssetStore.ts";
import { type AppPage, GameApp } from "../../src/platform/GameApp.ts";
import { PolygonBatch } from "../../src/platform/graphics/PolygonBatch.ts";
import { PlatformKey } from "../../src/platform/inputmapping/PlatformKey.ts";
import { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { PlatformUtilitiesHtml } from "../../src/platform/page/PlatformUtilitiesHtml.ts";
import { plugRace } from "../../src/TarmacDash/plugRace.ts";
import { ASSETS } from "../workshop/assetFile.ts";

const SCREEN = { width: 1280, height: 720 };
/** Where the size of a PNG file is written. */
const [PNG_WIDTH, PNG_HEIGHT] = [16, 20];

/** The whole game without a page: nothing is drawn or heard, and time goes as fast as the processor. */
export function openHeadlessGame(): ManualFrames {
  Object.assign(globalThis, { window: new EventTarget() });
  registerBundles();
  for (const list of readdirSync(ASSETS).filter((name) => name.endsWith(".txt")))
    for (const line of readFileSync(`${ASSETS}/${list}`, "utf8").split("\n")) storeAsset(line);
  plugShell();
  plugRace();
  const batch = new PolygonBatch({ textureUnits: 8, clear() {}, draw() {} });
  const page: AppPage = {
    canvas: SCREEN,
    isFullScreen: false,
    toggleFullScreen() {},
    preload: (_, onProgress) => onProgress(1),
  };
  const app = new GameApp(new PlatformUtilitiesHtml(), page, batch, {
    ...engine,
    create() {
      const game = engine.create();
      game.manager.paint = game.manager.paintGUI = () => {};
      return game;
    },
  });
  const frames = new ManualFrames();
  frames.run((time) => app.render(time));
  return frames;
}

/** Presses a key or lets go of it, by its browser code. */
export function pressKey(code: string, isDown: boolean): void {
  const key = PlatformKey.fromBrowser(code);
  if (key === null) throw new Error(`The game knows no key "${code}".`);
  if (isDown) GameApp.instance.keyDown(key);
  else GameApp.instance.keyUp(key);
}

/** Sounds are for the page, and of pictures only the size counts. */
function storeAsset(line: string) {
  const [kind, path = "", server] = line.split(":");
  if (kind === "d") AssetStore.knowFolder(path);
  if (kind === "d" || kind === "a") return;
  const bytes = readFileSync(`${ASSETS}/${server}`);
  if (kind === "t") AssetStore.put(path, bytes.toString());
  else if (kind === "b") AssetStore.put(path, bytes);
  else {
    const [width, height] = [bytes.readUInt32BE(PNG_WIDTH), bytes.readUInt32BE(PNG_HEIGHT)];
    AssetStore.put(path, { width, height, close() {} });
  }
}
