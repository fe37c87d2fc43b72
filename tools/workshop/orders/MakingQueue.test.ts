/*
 * Checks in which order `MakingQueue` hands out jobs and when a request counts as fulfilled. The
 * tests play the workers themselves: they take jobs from the generator and call `finish` by hand.
 * As `takeJobs` chooses a job only when the loop asks for it, a request made within the loop
 * changes what comes next.
 */
import { rmSync } from "node:fs";
import { expect, onTestFinished, test } from "vitest";
import { AssetBundles, listOf } from "../../../src/platform/files/AssetBundles.ts";
import { ASSETS, writeAsset } from "../assetFile.ts";
import { MakingQueue } from "./MakingQueue.ts";

const makeTask = (path: string) => ({ paths: [path], job: { module: path, index: 0 } });
/**
 * The "!" tells a finished file from a foreseen one in the lists, where a foreseen file has its
 * own path as `server`.
 */
const makeFile = (path: string) => ({ path, server: `${path}!`, size: 5 });

const MAP = "maps/GUI/gunTryMap";
const COPY = `${MAP}/gameData/testedKite`;

test("menus are made before races, what a page waits for before both; lists wait for their files", async () => {
  const tasks = ["Images/Sprites/shadow.png", "Images/close.png", "audio/go.mp3", "Images/new/a.png"].map(
    makeTask,
  );
  const [shadow, close, go] = tasks;
  const queue = new MakingQueue();
  let isRaceThere = false;
  // Asked before `open`, while the queue knows no files: the count is null, so this waits instead
  // of resolving at once. The request is kept and brings the shadow to the front.
  const race = queue.waitFor("race.txt").then(() => {
    isRaceThere = true;
  });
  queue.open(tasks, [makeFile("donotdelete/font.png")]);
  const taken: string[] = [];
  for (const { module } of queue.takeJobs()) {
    taken.push(module);
    // The sound is requested after the first job is taken, so it overtakes the two pictures still
    // waiting.
    if (taken.length === 1) void queue.waitFor("audio/go.mp3");
  }
  expect(taken).toEqual([shadow, go, close, tasks[3]].map((task) => task?.paths[0]));

  await queue.waitFor("assets.txt");
  expect(queue.makeList("assets.txt")).toContain("d:Images/new:");
  expect(queue.makeList("assets.txt")).toContain("a:audio/go.mp3:audio/go.mp3:0:");
  expect(isRaceThere).toBe(false);
  // Taking jobs finishes nothing: all four tasks are still open, but only the shadow belongs to
  // "race.txt".
  expect([queue.countWanted(["assets.txt"]), queue.countWanted(["assets.txt", "race.txt"])]).toEqual([0, 1]);
  queue.finish(tasks[0]!, [makeFile("Images/Sprites/shadow.png")]);
  await race;
  expect(queue.makeList("race.txt")).toContain("Images/Sprites/shadow.png!");
});

test("who waits for a copy gets its original next, and waits for nothing else", () => {
  const note = writeAsset({ path: `${COPY}.copy`, bytes: new TextEncoder().encode("shared/toys/kite") });
  onTestFinished(() => rmSync(`${ASSETS}/${note.server}`));
  const copy = makeTask(note.path);
  const original = makeTask("shared/toys/kite/skeleton.skel");
  const other = makeTask("Images/a.png");
  const request = listOf(AssetBundles.find(COPY) ?? "");
  const queue = new MakingQueue();
  queue.open([other, original, copy], []);
  // Only the note counts so far; which original it names is known once it is finished.
  expect(queue.countWanted([request])).toBe(1);
  const taken: string[] = [];
  for (const { module } of queue.takeJobs()) {
    taken.push(module);
    // Finishing the note adds the copy's place to the original's task, which is now wanted in its
    // stead. So the count below is 1 again.
    if (module === note.path) queue.finish(copy, [note]);
  }
  expect(taken).toEqual([copy, original, other].map(({ job }) => job.module));
  expect(queue.countWanted([request])).toBe(1);
  queue.finish(original, [makeFile("shared/toys/kite/skeleton.skel")]);
  expect(queue.countWanted([request])).toBe(0);
  // The copy is listed under its own path but served from the original's file.
  expect(queue.makeList(request)).toContain(`${COPY}/skeleton.skel:shared/toys/kite/skeleton.skel!`);
});
