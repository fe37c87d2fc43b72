// npm run build: makes a release in dist/, which any web server can serve from any folder.
import { readdirSync, statSync } from "node:fs";
import { join, resolve } from "node:path";
import { build } from "vite";

await import("./assets.ts");
if (process.exitCode) process.exit();
await build({ configFile: resolve("vite.config.ts"), logLevel: "warn" });

const bytes = readdirSync("dist", { recursive: true, withFileTypes: true })
  .filter((entry) => entry.isFile())
  .reduce((sum, entry) => sum + statSync(join(entry.parentPath, entry.name)).size, 0);
console.log(`dist/ is ready: ${(bytes / 1e6).toFixed(1)} MB`);
