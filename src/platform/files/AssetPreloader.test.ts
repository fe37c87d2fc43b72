import { beforeEach, expect, test, vi } from "vitest";
import { AssetPreloader } from "./AssetPreloader.ts";
import { AssetStore } from "./AssetStore.ts";

const LIST = [
  "d:texts:texts:0:application/unknown:1",
  "t:texts/a.csv:texts/a-1.csv:3:text/csv:1",
  "b:texts/b.skel:texts/b-2.skel:2:application/unknown:1",
  "t:texts/empty.csv:texts/empty-3.csv:0:text/csv:1",
  "t:texts/later.csv:texts/later-4.csv:9:text/csv:0",
].join("\n");

/** How often each file is still to fail before it comes. */
let failures: Record<string, number>;
let requests: string[];

beforeEach(() => {
  AssetStore.clear();
  AssetPreloader.retryPauses = [1, 1];
  failures = {};
  requests = [];
  const files: Record<string, string> = {
    "list.txt": LIST,
    "folder.txt": "d:empty:empty:0:application/unknown:1",
    "page.txt": "<!doctype html>\n<p>Not found</p>",
    "texts/a-1.csv": "aä",
    "texts/b-2.skel": "\x01\x02",
    "texts/empty-3.csv": "",
  };
  vi.stubGlobal("fetch", async (address: string) => {
    const name = address.replace("base/", "").replace(/\?.*/, "");
    requests.push(name);
    const toFail = failures[name] ?? 0;
    failures[name] = toFail - 1;
    if (toFail === 1) throw new TypeError("offline");
    return new Response(files[name] ?? "", { status: toFail > 1 ? 503 : 200 });
  });
});

async function preload(list: string) {
  const progress: number[] = [];
  const errors: string[] = [];
  await new AssetPreloader("base/").preload(list, {
    update: ({ loadedBytes, totalBytes }) =>
      progress.push(loadedBytes === totalBytes ? 1 : loadedBytes / totalBytes),
    error: (file) => errors.push(file),
  });
  return { completions: progress.filter((share) => share === 1).length, errors };
}

test("files come after failed tries, under the names the game knows", async () => {
  failures = { "list.txt": 1, "texts/a-1.csv": 2 };
  expect(await preload("list.txt")).toEqual({ completions: 1, errors: [] });
  expect(AssetStore.getText("/texts//a.csv")).toBe("aä");
  expect(AssetStore.getBytes("texts/b.skel")).toEqual(new Uint8Array([1, 2]));
  expect(AssetStore.getText("texts/empty.csv")).toBe("");
  expect([AssetStore.exists("texts/later.csv"), AssetStore.isPresent("texts/later.csv")]).toEqual([
    true,
    false,
  ]);
  expect(AssetStore.list("texts")).toEqual([
    "texts/a.csv",
    "texts/b.skel",
    "texts/empty.csv",
    "texts/later.csv",
  ]);
});

test("a file that doesn't come is told once, and only it is fetched the next time", async () => {
  failures = { "texts/b-2.skel": 3 };
  expect(await preload("list.txt")).toEqual({ completions: 0, errors: ["texts/b.skel"] });
  requests = [];
  expect(await preload("list.txt")).toEqual({ completions: 1, errors: [] });
  expect(requests).toEqual(["list.txt", "texts/b-2.skel"]);
});

test.each([
  ["a list of an empty folder is complete at once", "folder.txt", { completions: 1, errors: [] }],
  ["a page in place of the list is a failure", "page.txt", { completions: 0, errors: ["page.txt"] }],
])("%s", async (_, list, result) => {
  expect(await preload(list)).toEqual(result);
});

test("a meter hears how much is to come before the first byte of it is here", async () => {
  const told: number[][] = [];
  await new AssetPreloader("base/").preload("list.txt", {
    update: ({ loadedBytes, totalBytes }) => told.push([loadedBytes, totalBytes]),
    error() {},
  });
  expect(told[0]).toEqual([0, 5]);
});
