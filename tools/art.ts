// npm run art: opens a page that plays any skeleton and follows every change of its source.
import type { ServerResponse } from "node:http";
import { resolve } from "node:path";
import { createServer, type Plugin } from "vite";
import { makeProduct } from "./assets/makeProduct.ts";
import { explain, mistake } from "./assets/mistake.ts";
import { loadSource } from "./assets/orders/code.ts";
import { ART, filesBelow } from "./assets/orders/sources.ts";
import { encodePicture } from "./assets/pictures/encodePicture.ts";
import { watchArt } from "./watchArt.ts";

const listSkeletons = () => filesBelow(ART).filter((file) => file.endsWith(".skeleton.ts"));

async function loadSkeletons(source: string) {
  // The name comes from the page's query, so only a file that is in the list right now gets as far
  // as loadSource, which runs code.
  if (!listSkeletons().includes(source)) mistake(`There is no source "${source}".`);
  return (await loadSource(source)).filter(({ kind }) => kind === "skeleton");
}

/**
 * Finds the skeleton by its path, makes its files and returns their contents by path, as base64
 * because JSON can't hold bytes. Files that come as pixels are encoded as pictures first.
 */
async function makeFiles(source: string, path: string): Promise<Record<string, string>> {
  const product = (await loadSkeletons(source)).find((candidate) => candidate.path === path);
  const files = (await makeProduct(product ?? mistake(`There is no "${path}".`))).map(async (file) => {
    const { bytes } = "pixels" in file ? await encodePicture(file.pixels) : file;
    return [file.path, Buffer.from(bytes).toString("base64")];
  });
  return Object.fromEntries(await Promise.all(files));
}

/** The page's requests. Each is answered with JSON. */
const ANSWERS: Readonly<Record<string, (query: URLSearchParams) => unknown>> = {
  "/sources": listSkeletons,
  "/things": async (query) => (await loadSkeletons(query.get("source") ?? "")).map(({ path }) => path),
  "/files": (query) => makeFiles(query.get("source") ?? "", query.get("path") ?? ""),
};

/** The open pages, which are told of changes. */
const pages = new Set<ServerResponse>();

/**
 * The empty line ends a server-sent event; without it the browser would go on waiting for the
 * rest. The message doesn't say what has changed.
 */
function tellPages(): void {
  for (const page of pages) page.write("data: changed\n\n");
}

const preview: Plugin = {
  name: "preview",
  configureServer(server) {
    // The response is never ended here, so it stays open as a stream. Once the page closes it, it
    // leaves the set, and tellPages no longer writes to it.
    server.middlewares.use("/changes", (request, response) => {
      response.writeHead(200, { "Content-Type": "text/event-stream" });
      pages.add(response);
      request.on("close", () => pages.delete(response));
    });
    server.middlewares.use(async (request, response, next) => {
      const { pathname, searchParams } = new URL(request.url ?? "/", "http://localhost");
      const answer = ANSWERS[pathname];
      // Whatever isn't a request of ANSWERS goes on to Vite, which serves the page itself.
      if (!answer) return next();
      response.setHeader("Content-Type", "application/json");
      try {
        // The await has to be inside the try: a promise that fails then becomes a 500 with its
        // explanation, and an unawaited one would be written as {}.
        response.end(JSON.stringify(await answer(searchParams)));
      } catch (error) {
        response.statusCode = 500;
        response.end(JSON.stringify(explain(error)));
      }
    });
  },
};

const server = await createServer({
  configFile: false,
  root: resolve("tools/preview"),
  logLevel: "warn",
  plugins: [preview, watchArt(tellPages)],
  server: { port: 5180, fs: { allow: [resolve(".")] } },
});
await server.listen();
console.log(`The preview runs at ${server.resolvedUrls?.local[0]}\nCtrl+C stops it.`);
