/*
 * Checks in which order the queue hands out jobs, and when its lists count as complete. Each test
 * opens a queue, adds tasks, and mostly takes all jobs in one go while reporting some as finished
 * or asking for a file on the way. Taking a job and finishing it are separate steps: a list still
 * misses a file whose job was taken but not finished.
 */
import { rmSync } from "node:fs";
import { expect, onTestFinished, test } from "vitest";
import { AssetBundles, listOf } from "../../../src/platform/files/AssetBundles.ts";
import { ASSETS, writeAsset } from "../assetFile.ts";
import { isForMenus, MakingQueue } from "./MakingQueue.ts";

/**
 * The path also serves as the job's module, so the order of taken jobs can be read as a list of
 * paths.
 */
const makeTask = (path: string, pixels = 0) => ({
  path,
  paths: [path],
  pixels,
  job: { module: path, index: 0, encoder: "" },
});
/**
 * The "!" makes the server's name differ from the path, so that a test can see which of them a
 * list contains.
 */
const makeFile = (path: string) => ({ path, server: `${path}!`, size: 5 });

const MAP = "maps/GUI/gunTryMap";
const COPY = `${MAP}/gameData/testedKite`;

/** Takes all jobs in the queue, and returns their modules. */
function takeAll(queue: MakingQueue, onTaken: (module: string) => void = () => {}): string[] {
  const taken: string[] = [];
  for (let job = queue.takeJob(); job; job = queue.takeJob()) {
    taken.push(job.module);
    // This runs between two jobs, so a test can change what comes next while the queue is being
    // emptied.
    onTaken(job.module);
  }
  return taken;
}

test("menus are made before races, but what a page waits for comes first", async () => {
  const tasks = [
    makeTask("Images/Sprites/shadow.png"),
    makeTask("Images/close.png"),
    makeTask("audio/go.mp3"),
    makeTask("Images/menu/skeleton.skel", 9000),
    makeTask("Images/new/a.png"),
  ];
  const [shadow] = tasks;
  const queue = new MakingQueue();
  let isRaceThere = false;
  const race = queue.waitFor("race.txt").then(() => {
    isRaceThere = true;
  });
  queue.open([makeFile("donotdelete/font.png")]);
  queue.add(tasks, []);
  queue.complete();
  const taken = takeAll(queue, (module) => {
    if (module === shadow?.paths[0]) void queue.waitFor("audio/go.mp3");
  });
  // The shadow comes first because race.txt is being waited for. Taking it triggers the wait for
  // the sound, which then overtakes both menu pictures. Of these, the one with 9000 pixels
  // precedes the one with 0.
  expect(taken).toEqual([0, 2, 3, 1, 4].map((at) => tasks[at]?.paths[0]));

  await queue.waitFor("assets.txt");
  expect(queue.makeList("assets.txt")).toContain("d:Images/new:");
  expect(queue.makeList("assets.txt")).toContain("a:audio/go.mp3:audio/go.mp3:0:");
  expect(isRaceThere).toBe(false);
  // Nothing has been finished yet. That doesn't hold up assets.txt, but race.txt still lacks the
  // shadow.
  expect([queue.countMissing(["assets.txt"]), queue.countMissing(["assets.txt", "race.txt"])]).toEqual([
    0, 1,
  ]);
  queue.finish(tasks[0]!, [makeFile("Images/Sprites/shadow.png")]);
  await race;
  expect(queue.makeList("race.txt")).toContain("Images/Sprites/shadow.png!");
});

test("large pictures of the menus are made before other sources are read", () => {
  expect(isForMenus('skeleton("Images/menu", menu)')).toBe(true);
  expect(isForMenus('skeleton("Images/Player/gamePlay/1", kart)')).toBe(false);
  // This task names no paths, so the queue can't tell beforehand which files it will bring. Until
  // it is finished, the count for the menus is null, which means unknown.
  const kart = { path: "", paths: [], pixels: 0, job: { module: "kart", encoder: "" } };
  const queue = new MakingQueue();
  queue.open([]);
  queue.add([makeTask("Images/close.png", 100), makeTask("Images/menu/skeleton.skel", 1e7)], []);
  // The menus may need more things, from a source that hasn't been read yet.
  expect(queue.countMissing(["menus.txt"])).toBe(null);
  queue.add([kart], []);
  queue.complete();
  expect(takeAll(queue)).toEqual(["Images/menu/skeleton.skel", "kart", "Images/close.png"]);
  expect(queue.countMissing(["menus.txt"])).toBe(null);
  queue.finish(kart, []);
  // Now the number is certain: both menu pictures were taken, but neither was finished.
  expect(queue.countMissing(["menus.txt"])).toBe(2);
});

test("a page that waits for a copy gets its original next", () => {
  // The note is really written to the disk, and its content names the folder of the original. It
  // has to be removed after the test.
  const note = writeAsset({ path: `${COPY}.copy`, bytes: new TextEncoder().encode("shared/toys/kite") });
  onTestFinished(() => rmSync(`${ASSETS}/${note.server}`));
  const copy = makeTask(note.path);
  const original = makeTask("shared/toys/kite/skeleton.skel");
  const other = makeTask("Images/a.png");
  const request = listOf(AssetBundles.find(COPY) ?? "");
  const queue = new MakingQueue();
  queue.open([]);
  queue.add([other, original, copy], []);
  queue.complete();
  queue.want([request]);
  expect(queue.countMissing([request])).toBe(1);
  const taken = takeAll(queue, (module) => {
    // Finishing the note at once tells the queue which original is needed, so that one overtakes
    // `other`, although `other` was added first.
    if (module === note.path) queue.finish(copy, [note]);
  });
  expect(taken).toEqual([copy, original, other].map(({ job }) => job.module));
  // The note is there, but now the original is missing in its place.
  expect(queue.countMissing([request])).toBe(1);
  const painting = {
    path: "shared/toys/kite/skeleton.png",
    pixels: { width: 1, height: 1, data: new Uint8ClampedArray(4) },
  };
  const picture = { ...makeTask(painting.path), job: { ...original.job, painting } };
  // Finishing a task can add further ones. The picture goes with the skeleton that the page waits
  // for, so it comes before the other task, despite that one's 1e9 pixels and earlier place.
  queue.finish(
    original,
    [makeFile("shared/toys/kite/skeleton.skel")],
    [makeTask("Images/a.png", 1e9), picture],
  );
  expect(queue.countMissing([request])).toBe(1);
  expect(queue.takeJob()?.painting).toBe(painting);
  queue.finish(picture, [makeFile(painting.path)]);
  expect(queue.countMissing([request])).toBe(0);
  // The copy's path leads to the original's file on the server.
  expect(queue.makeList(request)).toContain(`${COPY}/skeleton.skel:shared/toys/kite/skeleton.skel!`);
});
