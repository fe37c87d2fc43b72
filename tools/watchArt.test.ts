/*
 * Runs watchArt in a real Vite server on a temporary folder and replaces one source there by
 * renaming, three times over, expecting a call each time.
 */
import { mkdtempSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createServer } from "vite";
import { expect, onTestFinished, test, vi } from "vitest";
import { watchArt } from "./watchArt.ts";

test("a source that an editor replaces is noticed each time", async () => {
  const folder = mkdtempSync(join(tmpdir(), "art-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const source = join(folder, "source.ts");
  writeFileSync(source, "");
  const tell = vi.fn();
  const server = await createServer({
    configFile: false,
    root: folder,
    server: { middlewareMode: true, ws: false },
    plugins: [watchArt(tell, folder)],
  });
  onTestFinished(() => server.close());
  const replace = () => {
    writeFileSync(`${source}~`, "");
    renameSync(`${source}~`, source);
    expect(tell).toHaveBeenCalled();
  };
  for (const _time of ["first", "second", "third"]) {
    // A try replaces the file and checks at once, so a call shows up only in a later try. The
    // interval of 300 ms must stay longer than the 100 ms pause in watchArt, or each try would
    // restart its timer before it fires.
    await vi.waitFor(replace, { interval: 300, timeout: 5000 });
    tell.mockClear();
  }
});
