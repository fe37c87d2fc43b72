import { registerBundles } from "./bundles.ts";
import { GameErrorNotifier } from "./debug/GameErrorNotifier.ts";
import { engine } from "./gamemanager/engine.ts";
import { plugFlight } from "./newgameproject/flight/plugFlight.ts";
import { plugHangar } from "./newgameproject/menu/plugHangar.ts";
import { plugShell } from "./newgameproject/plugShell.ts";
import { Debug } from "./platform/Debug.ts";
import { displayFrames } from "./platform/loop/FrameSource.ts";
import { ManualFrames } from "./platform/loop/ManualFrames.ts";
import { HtmlLauncher } from "./platform/page/HtmlLauncher.ts";
import { plugRace } from "./TarmacDash/plugRace.ts";

// This file connects the game's layers.

declare global {
  interface Window {
    /**
     * Tests drive the game with this object if the address contains "?manual". Releases don't have it, so that no link
     * can do this to a player.
     */
    wimbrel?: ManualFrames;
  }
  interface ImportMeta {
    readonly env: { readonly DEV: boolean; readonly MODE: string };
  }
}

Debug.tellsMissing = import.meta.env.DEV;
Debug.reportGameError = GameErrorNotifier.report;
registerBundles();
plugShell();
plugRace();
plugFlight();
plugHangar();

const parameters = new URLSearchParams(location.search);
if (import.meta.env.MODE !== "production" && parameters.has("manual")) window.wimbrel = new ManualFrames();
// Releases contain neither this line nor the file that it loads.
if (import.meta.env.DEV && (parameters.has("view") || parameters.has("map"))) {
  void import("./debug/openAskedView.ts").then(({ openAskedView }) => openAskedView(parameters));
}
if (import.meta.env.DEV && parameters.has("tools")) {
  const { DebugTools } = await import("./debug/DebugTools.ts");
  DebugTools.install();
}
HtmlLauncher.launch(engine, window.wimbrel ?? displayFrames);
