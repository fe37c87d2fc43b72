// npm start: makes the game's files, serves the game and prints its address. Changes of the code show at once;
// after changes in art/, "npm run assets" makes the new files.
import { resolve } from "node:path";
import { createServer } from "vite";

// A mistake in one source is told and leaves the rest of the game as it was.
await import("./assets.ts");

const server = await createServer({ configFile: resolve("vite.config.ts"), logLevel: "warn" });
await server.listen();
const { local = [], network = [] } = server.resolvedUrls ?? {};
console.log("\nWimbrel Rally runs at");
for (const address of local) console.log(`  ${address}`);
for (const address of network) console.log(`  ${address}  (for other devices in this network)`);
console.log("\nCtrl+C stops it.");
