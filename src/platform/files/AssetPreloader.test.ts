/*
 * Runs the preloader against a stubbed `fetch` that serves files from a table and fails as often
 * as a test asks. Each test loads a list, then looks at the reported progress and errors, the
 * requests made and the contents of the asset store. The store is static and outlives a preloader,
 * whereas fetched contents are shared only within one preloader, so it matters whether a test
 * makes one or several.
 */
import { zlibSync } from "fflate";
import { beforeEach, expect, test, vi } from "vitest";
import { AssetPreloader } from "./AssetPreloader.ts";
import { AssetStore } from "./AssetStore.ts";
import { FileFetcher } from "./FileFetcher.ts";

/** Makes the beginning of a WebP file, which says how long the file is. */
function makePicture(length: number): Uint8Array<ArrayBuffer> {
  const file = new Uint8Array(length);
  file.set(new TextEncoder().encode("RIFF"));
  // The length field of a RIFF file is little-endian and leaves out the first 8 bytes, so a file
  // of 50 bytes says 42.
  new DataView(file.buffer).setUint32(4, length - 8, true);
  return file;
}

const SKELETON = zlibSync(new Uint8Array([1, 2]));
/**
 * The fields are kind, path in the game, name on the server, bytes, type and whether to fetch now.
 * `later.csv` ends in 0, so it becomes known without being fetched.
 */
const LIST = [
  "d:texts:texts:0:application/unknown:1",
  "t:texts/a.csv:texts/a-1.csv:3:text/csv:1",
  `b:texts/b.skel:texts/b-2.skel:${SKELETON.length}:application/unknown:1`,
  "t:texts/empty.csv:texts/empty-3.csv:0:text/csv:1",
  "t:texts/later.csv:texts/later-4.csv:9:text/csv:0",
  "i:sign.png:sign-5.webp:50:image/webp;40x20:1",
].join("\n");

/** How many times each file still has to fail before it loads. */
let failures: Record<string, number>;
let requests: string[];
let files: Record<string, string | Uint8Array<ArrayBuffer>>;

beforeEach(() => {
  AssetStore.clear();
  // Two pauses make three tries, so a file with 3 failures doesn't load in one go, and one with 2
  // does.
  FileFetcher.retryPauses = [1, 1];
  failures = {};
  requests = [];
  files = {
    "list.txt": LIST,
    "folder.txt": "d:empty:empty:0:application/unknown:1",
    "page.txt": "<!doctype html>\n<p>Not found</p>",
    "texts/a-1.csv": "aä",
    "texts/b-2.skel": SKELETON,
    "texts/empty-3.csv": "",
    "sign-5.webp": makePicture(50),
  };
  vi.stubGlobal("fetch", async (address: string) => {
    const name = address.replace("base/", "").replace(/\?.*/, "");
    requests.push(name);
    const toFail = failures[name] ?? 0;
    failures[name] = toFail - 1;
    // The last failure is a broken connection and those before it are a 503, so a count of 2
    // covers both kinds.
    if (toFail === 1) throw new TypeError("offline");
    return new Response(files[name] ?? "", { status: toFail > 1 ? 503 : 200 });
  });
});

async function preload(list: string) {
  const progress: number[] = [];
  const errors: string[] = [];
  await new AssetPreloader("base/").preload(list, {
    // An empty list has 0 of 0 bytes, which would give NaN as a share, so equal numbers count as
    // complete.
    update: ({ loadedBytes, totalBytes }) =>
      progress.push(loadedBytes === totalBytes ? 1 : loadedBytes / totalBytes),
    error: (file) => errors.push(file),
  });
  return { completions: progress.filter((share) => share === 1).length, errors };
}

test("files load after failed tries, under the names that the game uses", async () => {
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

test("a file that doesn't load is reported once, and only this file is fetched the next time", async () => {
  failures = { "texts/b-2.skel": 3 };
  expect(await preload("list.txt")).toEqual({ completions: 0, errors: ["texts/b.skel"] });
  requests = [];
  expect(await preload("list.txt")).toEqual({ completions: 1, errors: [] });
  // The second call uses a new preloader, so the other files are skipped because the store has
  // them.
  expect(requests).toEqual(["list.txt", "texts/b-2.skel"]);
});

test.each<[string, string, string | Uint8Array<ArrayBuffer>, string]>([
  ["short", "texts/a-1.csv", "a", "texts/a.csv"],
  ["long", "texts/a-1.csv", "<!doctype html>", "texts/a.csv"],
  ["short", "sign-5.webp", makePicture(50).slice(0, 20), "sign.png"],
])("a file that comes too %s was no download: %s", async (_, name, content, path) => {
  files[name] = content;
  expect(await preload("list.txt")).toEqual({ completions: 0, errors: [path] });
  expect(AssetStore.isPresent(path)).toBe(false);
});

test("a picture under two names is fetched once and becomes one picture", async () => {
  files["twins.txt"] = [
    "i:top/debris.png:sign-5.webp:50:image/webp;40x20:1",
    "i:worm/debris.png:sign-5.webp:50:image/webp;40x20:1",
  ].join("\n");
  failures = { "sign-5.webp": 3 };
  // One preloader serves all three calls, because another would not know the picture already
  // fetched.
  const preloader = new AssetPreloader("base/");
  const ignore = { update() {}, error() {} };
  await preloader.preload("twins.txt", ignore);
  // Both names wait for the same failed fetch. It has to be forgotten afterwards, or the next call
  // would get the old failure again.
  expect(AssetStore.isPresent("worm/debris.png")).toBe(false);
  requests = [];
  await preloader.preload("twins.txt", ignore);
  await preloader.preload("list.txt", ignore);
  expect(requests.filter((name) => name === "sign-5.webp")).toHaveLength(1);
  const picture = AssetStore.getImage("sign.png");
  expect(picture).not.toBeNull();
  expect(AssetStore.getImage("top/debris.png")).toBe(picture);
  expect(AssetStore.getImage("worm/debris.png")).toBe(picture);
});

test("a picture that the server has compressed again is accepted", async () => {
  files["sign-5.webp"] = makePicture(99);
  expect(await preload("list.txt")).toEqual({ completions: 1, errors: [] });
  // The made picture holds no dimensions, so 40 and 20 come from the type field of the list.
  expect(AssetStore.getImage("sign.png")).toMatchObject({ width: 40, height: 20 });
});

test.each([
  ["a list of an empty folder is complete at once", "folder.txt", { completions: 1, errors: [] }],
  ["a page in place of the list is a failure", "page.txt", { completions: 0, errors: ["page.txt"] }],
])("%s", async (_, list, result) => {
  expect(await preload(list)).toEqual(result);
});

test("the total size is reported before the first byte arrives", async () => {
  const told: number[][] = [];
  await new AssetPreloader("base/").preload("list.txt", {
    // The numbers are copied, because the preloader passes the same state object each time and
    // goes on changing it.
    update: ({ loadedBytes, totalBytes }) => told.push([loadedBytes, totalBytes]),
    error() {},
  });
  // 53 is 3 for `a.csv`, 0 for `empty.csv` and 50 for the picture; the 9 bytes of `later.csv`
  // don't count.
  expect(told[0]).toEqual([0, 53 + SKELETON.length]);
});
