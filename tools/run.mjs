// Runs a TypeScript tool: node tools/run.mjs tools/<tool>.ts [arguments]. The tool finds its arguments in process.argv
// from index 3 on.
import { existsSync, readdirSync, rmSync } from "node:fs";
import { constants } from "node:os";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { rolldown } from "rolldown";

const [tool] = process.argv.slice(2);
if (!tool) {
  console.error("Usage: node tools/run.mjs tools/<tool>.ts [arguments]");
  process.exit(1);
}
/** Each process keeps its bundled tool in a folder that has the number of the process as its name. */
const FOLDERS = resolve("build", "tools");
const folder = join(FOLDERS, String(process.pid));
process.on("exit", () => rmSync(folder, { recursive: true, force: true }));
// Without these handlers, a signal would end the process before it can tidy up.
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"])
  process.on(signal, () => process.exit(128 + constants.signals[signal]));
process.setSourceMapsEnabled(true);

// A killed process couldn't remove its folder, so remove it now.
for (const number of existsSync(FOLDERS) ? readdirSync(FOLDERS) : [])
  if (!isRunning(Number(number))) rmSync(join(FOLDERS, number), { recursive: true, force: true });

/** @param {number} number */
function isRunning(number) {
  try {
    return process.kill(number, 0);
  } catch (error) {
    // Any other reason means that the process runs, but belongs to another user.
    return error.code !== "ESRCH";
  }
}

/**
 * Matches packages, which are left out. On Windows, the path of a file begins with a letter, too, but a colon follows
 * it.
 */
const PACKAGE = /^[^./](?!:[/\\])/;
const bundle = await rolldown({ input: tool, platform: "node", external: PACKAGE, logLevel: "warn" });
const { output } = await bundle.write({
  dir: folder,
  format: "es",
  sourcemap: "inline",
  entryFileNames: "[name].mjs",
});
await bundle.close();
await import(pathToFileURL(resolve(folder, output[0].fileName)).href);
