import { resolve } from "node:path";
import { build, type Plugin } from "vite";

/** Code that lets tests load any module or fixture in the running page. It is added to the game's own code. */
const DOOR = `
const modules = import.meta.glob(["../src/**/*.ts", "../tests/browser/fixtures/*.ts", "!**/*.test.ts", "!**/*Fixture.ts"]);
window.loadModule = (path) => modules["../" + path]();
`;

declare global {
  interface Window {
    loadModule?: (path: string) => Promise<unknown>;
  }
}

const openDoor: Plugin = {
  name: "open-door",
  enforce: "pre",
  transform: (code, id) => (id.endsWith("/web/game.ts") ? code + DOOR : null),
};

/**
 * Builds the page and its code into a few files, and returns them by name. Hundreds of single modules would take
 * seconds to load.
 */
export async function bundleGame(): Promise<ReadonlyMap<string, string | Uint8Array>> {
  const result = await build({
    configFile: resolve("vite.config.ts"),
    mode: "test",
    logLevel: "error",
    plugins: [openDoor],
    build: {
      write: false,
      minify: false,
      rolldownOptions: { shimMissingExports: true, output: { codeSplitting: false } },
    },
  });
  if (!("output" in result)) throw new Error("The bundler made more than one game.");
  return new Map(
    result.output.map((file) => [file.fileName, file.type === "chunk" ? file.code : file.source]),
  );
}
