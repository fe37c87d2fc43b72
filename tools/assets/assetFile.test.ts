import { readFileSync, renameSync, rmSync } from "node:fs";
import { afterEach, expect, test, vi } from "vitest";
import { ASSETS, writeAsset } from "./assetFile.ts";

vi.mock("node:fs", async (load) => {
  const fs = await load<typeof import("node:fs")>();
  return { ...fs, renameSync: vi.fn(fs.renameSync) };
});

const FOLDER = "twoWorkers";
afterEach(() => rmSync(`${ASSETS}/${FOLDER}`, { recursive: true, force: true }));

test("two workers can make the same file at the same time", () => {
  const file = { path: `${FOLDER}/same.map`, bytes: new TextEncoder().encode("same") };
  const rename = vi.mocked(renameSync);
  const once = rename.getMockImplementation();
  // The second worker comes in after the first one has written its bytes, but before the file has its final name.
  rename.mockImplementationOnce((from, to) => {
    writeAsset(file);
    once?.(from, to);
  });
  const { server } = writeAsset(file);
  expect(readFileSync(`${ASSETS}/${server}`, "utf8")).toBe("same");
});
