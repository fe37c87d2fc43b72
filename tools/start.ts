// npm start: serves the game and prints its address. Files that the page needs first are made first. Changes of the
// code and of art/ show at once. To choose the port: npm start -- --port 5199
import { resolve } from "node:path";
import { parseArgs } from "node:util";
import { createServer } from "vite";
import { makeAssets } from "./assets/makeAssets.ts";
import { MakingQueue } from "./assets/orders/MakingQueue.ts";
import { serveAssets } from "./assets/serveAssets.ts";
import { watchArt } from "./watchArt.ts";

const USAGE = "npm start takes only a port, such as: npm start -- --port 5199";
const HIGHEST_PORT = 65535;

/**
 * Returns the port that was asked for, or undefined for the usual one. Ends the process if it can't read the arguments.
 */
function readPort(): number | undefined {
  try {
    const { values } = parseArgs({ args: process.argv.slice(3), options: { port: { type: "string" } } });
    if (values.port === undefined) return;
    if (/^\d+$/.test(values.port) && Number(values.port) <= HIGHEST_PORT) return Number(values.port);
  } catch {
    // The usage below explains what is allowed.
  }
  console.error(USAGE);
  process.exit(1);
}

const port = readPort();
const queue = new MakingQueue();
let work = Promise.resolve(true);
let hasNews = false;

/** Makes what has changed in art/. Changes that come while files are being made are done together afterwards. */
async function makeAnew(): Promise<void> {
  if (hasNews) return;
  hasNews = true;
  await work;
  hasNews = false;
  work = makeAssets(queue);
  if (await work) server.ws.send({ type: "full-reload" });
}

const server = await createServer({
  configFile: resolve("vite.config.ts"),
  logLevel: "warn",
  server: { port },
  plugins: [serveAssets(queue), watchArt(makeAnew)],
});
await server.listen();
const { local = [], network = [] } = server.resolvedUrls ?? {};
console.log("\nWimbrel Rally runs at");
for (const address of local) console.log(`  ${address}`);
for (const address of network) console.log(`  ${address}  (for other devices in this network)`);
console.log("\nCtrl+C stops it.\n");

// A mistake in one source is printed, and the rest of the game stays as it was.
work = makeAssets(queue);
