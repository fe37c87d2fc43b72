import { resolve } from "node:path";
import { defineConfig } from "vite";

const here = (path: string) => resolve(import.meta.dirname, path);

export default defineConfig({
  root: here("web"),
  // A missing file is an error, not another way to the first page.
  appType: "mpa",
  // Relative addresses: the release runs from any folder of any server.
  base: "./",
  // The asset build puts everything here that the page fetches under its own name.
  publicDir: here("build/public"),
  server: { host: true, fs: { allow: [here(".")] } },
  build: { outDir: here("dist"), emptyOutDir: true, target: "es2022", assetsDir: "code" },
});
