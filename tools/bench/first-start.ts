import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { cpSync, readdirSync, rmSync } from "node:fs";
import { resolve } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { servedPath } from "../withBrowser.ts";
import type { Measurement } from "./Measurement.ts";

const COPY = resolve("build/first-start");
const MADE = ["build", "dist", "node_modules"];

/** Measures how long `npm start` takes to show the main menu in a fresh copy, where no pictures are made yet. */
export const measure: Measurement = async (browser) => {
  rmSync(COPY, { recursive: true, force: true });
  for (const name of readdirSync("."))
    if (!MADE.includes(name) && !name.startsWith(".")) cpSync(name, `${COPY}/${name}`, { recursive: true });
  const start = performance.now();
  const server = spawn(process.execPath, ["tools/run.mjs", "tools/start.ts"], { cwd: COPY });
  const stop = () => server.kill("SIGINT");
  process.once("exit", stop);
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    await page.goto(await readAddress(server));
    while (!(await showsMenu(page))) await sleep(100);
    const seconds = (performance.now() - start) / 1000;
    await page.close();
    return [{ figure: "first-start", value: seconds.toFixed(1), unit: "s", goal: 30 }];
  } finally {
    stop();
    if (server.exitCode === null) await once(server, "exit");
    // On Windows, the server's workers run on for a moment, and their files can't be removed until they end.
    rmSync(COPY, { recursive: true, force: true, maxRetries: 10 });
  }
};

function readAddress({ stdout, stderr }: ChildProcess): Promise<string> {
  stderr?.pipe(process.stderr);
  return new Promise((found, reject) => {
    let text = "";
    stdout?.on("data", (part) => {
      text += part;
      const [address] = /http:\S+/.exec(text) ?? [];
      if (address) found(address);
    });
    stdout?.on("end", () => reject(new Error(`The server has ended: ${text}`)));
  });
}

/** This is a text, because the bundler would change the import in a function. */
const SHOWN_VIEW = `document.querySelector("canvas") &&
  import("${servedPath(`${COPY}/src/gamemanager/GameManager.ts`)}").then(
    ({ GameManager }) => !GameManager.waitsForFiles && GameManager.currentView?.id)`;

const showsMenu = async (page: Page) => (await page.evaluate(SHOWN_VIEW)) === ViewId.MAIN_MENU;
