import { readFileSync } from "node:fs";
import { readFile } from "node:fs/promises";
import type { ServerResponse } from "node:http";
import { resolve, sep } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Plugin } from "vite";
import { HANGAR_MENU, PARKED_PLANES } from "../../src/newgameproject/flightBundles.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { FURTHER_MENUS } from "../../src/newgameproject/shellBundles.ts";
import { listOf, MENU_BUNDLE, START_BUNDLE } from "../../src/platform/files/AssetBundles.ts";
import { GARAGE } from "../../src/TarmacDash/raceBundles.ts";
import type { MakingQueue } from "./orders/MakingQueue.ts";

const WAITING_PAGE = "tools/assets/waiting.html";
const PUBLIC = resolve("build/public") + sep;
/**
 * Milliseconds between two signs that a list is still being made. The game gives up on a file if no byte arrives for a
 * while.
 */
const SIGN_OF_LIFE = 5000;
/**
 * Milliseconds after which a sound that isn't made yet has to be asked for again. Browsers open few connections, and
 * lists need them more than sounds.
 */
const TURN_OF_A_SOUND = 3000;

/**
 * The bundles of the views that "?view=" in the address can open. They come before the menu, which would have to wait
 * for them otherwise.
 */
const DOORS = new Map<number, readonly string[]>([
  [ViewId.SURVIVAL, [MENU_BUNDLE, ...HANGAR_MENU, `${PARKED_PLANES}/P1`]],
  [ViewId.GARAGE, [MENU_BUNDLE, FURTHER_MENUS, GARAGE]],
]);

/**
 * Serves the game's files while they are still being made. A request for a missing file waits until the file is there.
 */
export const serveAssets = (queue: MakingQueue): Plugin => ({
  name: "serve-assets",
  configureServer({ middlewares }) {
    middlewares.use(async (request, response, next) => {
      const { pathname, searchParams } = new URL(request.url ?? "/", "http://localhost");
      const further = DOORS.get(Number(searchParams.get("view"))) ?? [];
      if (pathname === "/progress") return response.end(JSON.stringify(countMissing(queue, further)));
      const isPage = pathname === "/" || pathname === "/index.html";
      if (isPage && countMissing(queue, further) !== 0) {
        response.setHeader("Content-Type", "text/html");
        return response.end(readFileSync(WAITING_PAGE));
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
  // Without this header, the browser holds back the first signs to find out the type of the file.
  response.setHeader("X-Content-Type-Options", "nosniff");
  response.setHeader("Content-Type", "text/plain");
  const signs = setInterval(() => response.write("\n"), SIGN_OF_LIFE);
  await queue.waitFor(name);
  clearInterval(signs);
  response.end(queue.makeList(name));
}

/** Counts what the page still waits for. Returns null until all sources have been read. */
function countMissing(queue: MakingQueue, further: readonly string[]): number | null {
  // The menu opens right after the start, and takes longer to make, so it is made early, too.
  queue.want([START_BUNDLE, MENU_BUNDLE, ...further].map(listOf));
  return queue.countMissing([START_BUNDLE, ...further].map(listOf));
}
