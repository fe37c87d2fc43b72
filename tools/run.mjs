// Runs a TypeScript tool: node tools/run.mjs tools/<tool>.ts [arguments]. The tool finds its arguments in
// process.argv from index 3 on.
import { rmSync } from "node:fs";
import { constants } from "node:os";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { rolldown } from "rolldown";

const [tool] = process.argv.slice(2);
if (!tool) throw new Error("Which tool? node tools/run.mjs tools/<tool>.ts");
const folder = resolve("build", "tools", String(process.pid));
process.on("exit", () => rmSync(folder, { recursive: true, force: true }));
// Otherwise a signal ends the process before anybody can tidy up.
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"])
  process.on(signal, () => process.exit(128 + constants.signals[signal]));
process.setSourceMapsEnabled(true);

const bundle = await rolldown({ input: tool, platform: "node", external: /^[^./]/, logLevel: "warn" });
const { output } = await bundle.write({
  dir: folder,
  format: "es",
  sourcemap: "inline",
  entryFileNames: "[name].mjs",
});
await bundle.close();
await import(pathToFileURL(resolve(folder, output[0].fileName)).href);
