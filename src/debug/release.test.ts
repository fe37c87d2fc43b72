/*
 * Builds the game in memory as a release and searches the resulting code for debug modules and
 * switch names.
 */
import { resolve } from "node:path";
import { build } from "vite";
import { expect, test, vi } from "vitest";
import { optionNames } from "./options.ts";

test("players don't download the developers' tools or the names of their switches", async () => {
  // Vitest sets this variable to "test", and Vite would otherwise take that over into the build.
  vi.stubEnv("NODE_ENV", "production");
  const result = await build({
    configFile: resolve("vite.config.ts"),
    publicDir: false,
    logLevel: "error",
    build: { write: false },
  });
  // Vite may return one result or several, and a watcher has no output, so all are brought into
  // one list.
  const chunks = [result].flat().flatMap((part) => ("output" in part ? part.output : []));
  const code = chunks.filter((chunk) => chunk.type === "chunk");
  const modules = code
    .flatMap((chunk) => Object.keys(chunk.modules))
    .filter((id) => id.includes("/src/debug/"));
  expect(modules.map((id) => id.slice(id.lastIndexOf("/") + 1))).toEqual(["GameErrorNotifier.ts"]);
  // Leave out names that are so short that other code may contain them, too.
  const names = optionNames.filter((name) => !["FPS", "Keyboard", "Sounds"].includes(name));
  expect(names.filter((name) => code.some((chunk) => chunk.code.includes(`"${name}"`)))).toEqual([]);
}, 60_000);
