import { readFileSync } from "node:fs";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import type { Connect } from "vite";

export const PACK = "/pack";

/** Answers with several files in one: first the length of each, then the files. */
export const servePacks: Connect.NextHandleFunction = async (request, response, next) => {
  if (request.url !== PACK) return next();
  try {
    const files = (await text(request))
      .split("\n")
      .map((path) => readFileSync(join("build/public", join("/", path))));
    const lengths = Uint32Array.from(files, ({ length }) => length);
    response.end(Buffer.concat([Buffer.from(lengths.buffer), ...files]));
  } catch {
    response.statusCode = 404;
    response.end();
  }
};

/**
 * Runs in the page before the game. Hundreds of requests would take longer than the game itself, so all files of an
 * asset list come with one request. Files that this can't deliver are fetched as usual.
 */
export function fetchPacks(pack: string): void {
  const { fetch } = window;
  const files = new Map<string, Promise<ArrayBuffer | undefined>>();

  function order(list: string, folder: string) {
    const entries = list
      .trim()
      .split("\n")
      .map((line) => line.split(":"));
    const paths = entries
      .filter(([kind, , , , , isFetched]) => kind !== "d" && isFetched === "1")
      .map(([, , name]) => folder + name)
      .filter((path) => !files.has(path));
    if (paths.length === 0) return;
    const answer = fetch(pack, { method: "POST", body: paths.join("\n") }).then((response) =>
      response.ok ? response.arrayBuffer() : null,
    );
    for (const [index, path] of paths.entries())
      files.set(
        path,
        answer.then((bytes) => {
          if (!bytes) return;
          const lengths = new Uint32Array(bytes, 0, paths.length);
          const start = lengths.slice(0, index).reduce((sum, length) => sum + length, lengths.byteLength);
          return bytes.slice(start, start + (lengths[index] ?? 0));
        }),
      );
  }

  window.fetch = async (address, options) => {
    const { pathname } = new URL(String(address), location.href);
    const file = await files.get(pathname);
    if (file) return new Response(file);
    const response = await fetch(address, options);
    if (response.ok && /^\/assets\/[^/]+\.txt$/.test(pathname))
      order(await response.clone().text(), "/assets/");
    return response;
  };
}
