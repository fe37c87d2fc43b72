// Runs a TypeScript tool: node tools/run.mjs tools/<tool>.ts [arguments]. The tool finds its arguments in
// process.argv from index 3 on.
import { resolve } from "node:path";
import { runnerImport } from "vite";

const [tool] = process.argv.slice(2);
if (!tool) throw new Error("Which tool? node tools/run.mjs tools/<tool>.ts");
await runnerImport(resolve(tool), { configFile: false, logLevel: "warn" });
