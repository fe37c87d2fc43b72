// npm start: serves the game and prints its address. What the page needs first is made first; changes of the code and of
// art/ show at once.
import { watch } from "node:fs";
import { resolve } from "node:path";
import { createServer } from "vite";
import { makeAssets } from "./assets/makeAssets.ts";
import { MakingQueue } from "./assets/orders/MakingQueue.ts";
import { ART } from "./assets/orders/sources.ts";
import { serveAssets } from "./assets/serveAssets.ts";

const queue = new MakingQueue();
const server = await createServer({
  configFile: resolve("vite.config.ts"),
  logLevel: "warn",
  plugins: [serveAssets(queue)],
});
await server.listen();
const { local = [], network = [] } = server.resolvedUrls ?? {};
console.log("\nWimbrel Rally runs at");
for (const address of local) console.log(`  ${address}`);
for (const address of network) console.log(`  ${address}  (for other devices in this network)`);
console.log("\nCtrl+C stops it.\n");

// A mistake in one source is told and leaves the rest of the game as it was.
await makeAssets(queue);

let pause: NodeJS.Timeout | undefined;
watch(ART, { recursive: true }, () => {
  clearTimeout(pause);
  pause = setTimeout(async () => {
    if (await makeAssets(queue)) server.ws.send({ type: "full-reload" });
  }, 200);
});
