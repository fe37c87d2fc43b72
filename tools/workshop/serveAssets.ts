import { readFile } from "node:fs/promises";
import type { ServerResponse } from "node:http";
import { resolve, sep } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Plugin } from "vite";
import { HANGAR_MENU, PARKED_PLANES } from "../../src/newgameproject/flightBundles.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { listOf, MENU_BUNDLE, START_BUNDLE } from "../../src/platform/files/AssetBundles.ts";
import { GARAGE } from "../../src/TarmacDash/raceBundles.ts";
import type { MakingQueue } from "./orders/MakingQueue.ts";

const PUBLIC = resolve("build/public") + sep;
/** The game gives up a file of which no byte has come for a while. */
const SIGN_OF_LIFE = 5000;
/** A browser has few connections, and lists matter more than sounds: those must stand in line again and again. */
const TURN_OF_A_SOUND = 3000;

/** What is opened with "?view=" at the address comes after the menu, which would have to wait for it. */
const DOORS = new Map<number, readonly string[]>([
  [ViewId.SURVIVAL, [MENU_BUNDLE, ...HANGAR_MENU, `${PARKED_PLANES}/P1`]],
  [ViewId.GARAGE, [MENU_BUNDLE, GARAGE]],
]);

/** Serves the game's files while they are still being made: whoever asks for one waits until it is there. */
export const serveAssets = (queue: MakingQueue): Plugin => ({
  name: "serve-assets",
  configureServer({ middlewares }) {
    middlewares.use(async (request, response, next) => {
      const { pathname, searchParams } = new URL(request.url ?? "/", "http://localhost");
      if (pathname === "/" || pathname === "/index.html") {
        const page = tellProgress(queue, DOORS.get(Number(searchParams.get("view"))));
        if (!page) return next();
        response.setHeader("Content-Type", "text/html");
        response.end(page);
        return;
      }
      const path = pathname.replace("/assets/", "");
      if (/^\w+\.txt$/.test(path)) return sendList(queue, path, response);
      if (path.startsWith("audio/")) {
        const isMade = await Promise.race([
          queue.waitFor(path).then(() => true),
          sleep(TURN_OF_A_SOUND, false),
        ]);
        if (!isMade) return response.writeHead(307, { Location: request.url }).end();
      }
      const file = resolve(PUBLIC, `.${pathname}`);
      const content = file.startsWith(PUBLIC) ? await readFile(file).catch(() => null) : null;
      if (content) response.end(content);
      else next();
    });
  },
});

async function sendList(queue: MakingQueue, name: string, response: ServerResponse): Promise<void> {
  // Otherwise the browser keeps the first signs to itself, to find out what they are.
  response.setHeader("X-Content-Type-Options", "nosniff");
  response.setHeader("Content-Type", "text/plain");
  const signs = setInterval(() => response.write("\n"), SIGN_OF_LIFE);
  await queue.waitFor(name);
  clearInterval(signs);
  response.end(queue.makeList(name));
}

/** Null when the game can begin. */
function tellProgress(queue: MakingQueue, further: readonly string[] = []): string | null {
  const missing = queue.countWanted([START_BUNDLE, ...further].map(listOf));
  if (missing === 0) return null;
  const rest = missing === null ? "" : `<p>${missing} ${missing === 1 ? "thing" : "things"} to go`;
  return `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="refresh" content="1">
<title>Wimbrel Rally</title>
<link rel="icon" href="favicon.svg">
<body style="padding-top: 38vh; background: #4a2a8a; color: #fff2d9; font: 700 24px system-ui; text-align: center">
<p>The game's pictures are being painted. This happens only once.${rest}`;
}
