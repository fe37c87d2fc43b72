import "../../tests/memoryStore.ts";
import { readdirSync, readFileSync } from "node:fs";
import { registerBundles } from "../../src/bundles.ts";
import { engine } from "../../src/gamemanager/engine.ts";
import { plugFlight } from "../../src/newgameproject/flight/plugFlight.ts";
import { plugShell } from "../../src/newgameproject/plugShell.ts";
import { AssetStore } from "../../src/platform/files/AssetStore.ts";
import { readPictureSize } from "../../src/platform/files/PictureFile.ts";
import { type AppPage, GameApp } from "../../src/platform/GameApp.ts";
import { PolygonBatch } from "../../src/platform/graphics/PolygonBatch.ts";
import { PlatformKey } from "../../src/platform/inputmapping/PlatformKey.ts";
import { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { PlatformUtilitiesHtml } from "../../src/platform/page/PlatformUtilitiesHtml.ts";
import { plugRace } from "../../src/TarmacDash/plugRace.ts";
import { ASSETS, readAsset } from "../assets/assetFile.ts";

const SCREEN = { width: 1280, height: 720 };

/** Opens the whole game without a page. It draws and plays nothing, and runs as fast as the processor allows. */
export function openHeadlessGame(): ManualFrames {
  Object.assign(globalThis, { window: new EventTarget() });
  if (!("navigator" in globalThis)) Object.assign(globalThis, { navigator: {} });
  registerBundles();
  for (const list of readdirSync(ASSETS).filter((name) => name.endsWith(".txt")))
    for (const line of readFileSync(`${ASSETS}/${list}`, "utf8").split("\n")) storeAsset(line);
  plugShell();
  plugRace();
  plugFlight();
  const batch = new PolygonBatch({ textureUnits: 8, clear() {}, draw() {} });
  const page: AppPage = {
    canvas: SCREEN,
    isFullScreen: false,
    canFillScreen: false,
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

/** Presses or releases a key, by its browser code. */
export function pressKey(code: string, isDown: boolean): void {
  const key = PlatformKey.fromBrowser(code);
  if (key === null) throw new Error(`The game knows no key "${code}".`);
  if (isDown) GameApp.instance.keyDown(key);
  else GameApp.instance.keyUp(key);
}

/** Passes on only Enter, for a player who does nothing but close panels. */
export function pressEnterOnly(code: string, isDown: boolean): void {
  if (code === "Enter") pressKey(code, isDown);
}

/** Stores a file from an asset list. Sounds are left out, and only the size of a picture is kept. */
function storeAsset(line: string) {
  const [kind, path = "", server = "", , type = ""] = line.split(":");
  if (kind === "d") AssetStore.knowFolder(path);
  else if (kind === "i") AssetStore.put(path, { ...readPictureSize(type), close() {} });
  else if (kind !== "a") {
    const bytes = readAsset({ path, server });
    AssetStore.put(path, kind === "t" ? bytes.toString() : bytes);
  }
}
