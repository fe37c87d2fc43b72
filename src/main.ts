import { engine } from "./gamemanager/engine.ts";
import { displayFrames } from "./platform/FrameSource.ts";
import { HtmlLauncher } from "./platform/HtmlLauncher.ts";
import { ManualFrames } from "./platform/ManualFrames.ts";

// The one place that plugs the game's layers together.

declare global {
  interface Window {
    /** Only on a page opened with "?manual": tests drive the game with it. */
    wimbrel?: ManualFrames;
  }
}

if (new URLSearchParams(location.search).has("manual")) window.wimbrel = new ManualFrames();
new HtmlLauncher(engine, window.wimbrel ?? displayFrames).start();
