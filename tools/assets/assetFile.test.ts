import { readFileSync, renameSync, rmSync } from "node:fs";
import { afterEach, expect, test, vi } from "vitest";
import { ASSETS, writeAsset } from "./assetFile.ts";
import { filesBelow } from "./orders/sources.ts";

vi.mock("node:fs", async (load) => {
  const fs = await load<typeof import("node:fs")>();
  return { ...fs, renameSync: vi.fn(fs.renameSync) };
});

const FOLDER = "workers";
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

test("a file that another program is reading is replaced as soon as that ends", () => {
  const write = (text: string) =>
    writeAsset({ path: `${FOLDER}/click.mp3`, bytes: new TextEncoder().encode(text) });
  write("old");
  vi.mocked(renameSync).mockImplementationOnce(() => {
    throw Object.assign(new Error("Windows refuses"), { code: "EPERM" });
  });
  const { server } = write("new");
  expect(readFileSync(`${ASSETS}/${server}`, "utf8")).toBe("new");
});

test("no two built files or their folders differ only in capitals, which many disks ignore", () => {
  const names = new Set(
    filesBelow(ASSETS).flatMap((file) => {
      const parts = file.split("/");
      return parts.map((_, index) => parts.slice(0, index + 1).join("/"));
    }),
  );
  const spellings = new Map([...names].map((name) => [name.toLowerCase(), name]));
  expect(names.size).toBeGreaterThan(0);
  expect([...names].filter((name) => spellings.get(name.toLowerCase()) !== name)).toEqual([]);
});
