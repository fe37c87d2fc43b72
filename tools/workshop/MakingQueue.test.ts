/*
 * Drives one MakingQueue through a whole round: a wait that begins before the queue is opened,
 * jobs taken in order of need, and lists read before and after a task is finished.
 */
import { expect, test } from "vitest";
import { MakingQueue } from "./MakingQueue.ts";

const makeTask = (path: string) => ({ paths: [path], job: { module: path, index: 0 } });
/**
 * The "!" makes the server's name differ from the path, so the last check proves that the list has
 * the name that finish was given.
 */
const makeFile = (path: string) => ({ path, server: `${path}!`, size: 5 });

test("menus are made before races, what a page waits for before both; lists wait for their files", async () => {
  const tasks = ["Images/Sprites/shadow.png", "Images/close.png", "audio/go.mp3", "Images/new/a.png"].map(
    makeTask,
  );
  const [shadow, close, go] = tasks;
  const queue = new MakingQueue();
  let isRaceThere = false;
  const race = queue.waitFor("race.txt").then(() => {
    isRaceThere = true;
  });
  queue.open(tasks, [makeFile("donotdelete/font.png")]);
  const taken: string[] = [];
  for (const { module } of queue.takeJobs()) {
    taken.push(module);
    // Asks in the middle of the loop, so go.mp3 can come second only if takeJobs picks each job
    // when it is asked for.
    if (taken.length === 1) void queue.waitFor("audio/go.mp3");
  }
  expect(taken).toEqual([shadow, go, close, tasks[3]].map((task) => task?.paths[0]));

  await queue.waitFor("assets.txt");
  expect(queue.makeList("assets.txt")).toContain("d:Images/new:");
  // No task is finished yet, but this list is already there.
  expect(queue.makeList("assets.txt")).toContain("a:audio/go.mp3:audio/go.mp3:0:");
  expect(isRaceThere).toBe(false);
  expect([queue.countWanted(["assets.txt"]), queue.countWanted(["assets.txt", "race.txt"])]).toEqual([0, 1]);
  queue.finish(tasks[0]!, [makeFile("Images/Sprites/shadow.png")]);
  await race;
  expect(queue.makeList("race.txt")).toContain("Images/Sprites/shadow.png!");
});
