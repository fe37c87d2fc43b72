// npm run tune: a robot drives the races on all cores, and a table tells how it fared. It needs the files that npm run
// assets makes, but reads the races from their sources. Arguments choose races, skills, how often each is driven and
// the first seed, so that races can be judged by other drives than they were tuned with:
// npm run tune -- 5 9-12 good x20 seed1000
import { fileURLToPath } from "node:url";
import { isMainThread, parentPort } from "node:worker_threads";
import { races } from "../art/levels/races.file.ts";
import { AssetStore } from "../src/platform/files/AssetStore.ts";
import { driveRace, type RaceReport } from "./robot/driveRace.ts";
import { openHeadlessGame, pressKey } from "./robot/headlessGame.ts";
import { poseBoxesOnly } from "./robot/poseBoxesOnly.ts";
import { type SkillName, skills } from "./robot/Skill.ts";
import { headings, tellRow } from "./robot/table.ts";
import { runJobs } from "./workshop/workers.ts";

const TIMES = 10;
const FIRST_COLUMNS = 16;

interface Drive {
  /** From 1. */
  readonly race: number;
  readonly skill: SkillName;
  readonly seed: number;
}

const isSkill = (text: string): text is SkillName => text in skills;

function readArguments(words: readonly string[]): Drive[] {
  const chosen: number[] = [];
  const names: SkillName[] = [];
  let times = TIMES;
  let firstSeed = 1;
  for (const word of words) {
    const [from = 0, to = from] = word.split("-").map(Number);
    if (isSkill(word)) names.push(word);
    else if (word.startsWith("x")) times = Number(word.slice(1));
    else if (word.startsWith("seed")) firstSeed = Number(word.slice("seed".length));
    else for (let race = from; race <= to; race++) chosen.push(race);
  }
  if (chosen.length === 0) chosen.push(...races.map((_, index) => index + 1));
  if (names.length === 0) names.push("beginner", "good");
  const seeds = Array.from({ length: times }, (_, index) => firstSeed + index);
  return chosen.flatMap((race) => names.flatMap((skill) => seeds.map((seed) => ({ race, skill, seed }))));
}

async function tune() {
  const drives = readArguments(process.argv.slice(3));
  const rows = new Map<string, RaceReport[]>();
  for (const { race, skill } of drives) rows.set(`${String(race).padStart(4)}  ${skill}`, []);
  await runJobs<Drive, RaceReport>(fileURLToPath(import.meta.url), drives, ({ race, skill }, report) => {
    rows.get(`${String(race).padStart(4)}  ${skill}`)?.push(report);
  });
  console.log("race  skill".padEnd(FIRST_COLUMNS) + headings);
  for (const [name, reports] of rows) console.log(name.padEnd(FIRST_COLUMNS) + tellRow(reports));
}

/** Drives whatever the main thread asks for. */
async function listen() {
  poseBoxesOnly();
  const frames = openHeadlessGame();
  await frames.step(10, false);
  for (const { path, description } of races) {
    // Nobody sees the world, which needn't be painted yet.
    const race = { ...JSON.parse(String(await description())), deco: [], roadAssetsPath: "level1" };
    AssetStore.put(path, JSON.stringify(race));
  }
  parentPort?.on("message", async ({ race, skill, seed }: Drive) => {
    const report = await driveRace(frames, race - 1, { skill: skills[skill], seed, press: pressKey });
    parentPort?.postMessage(report);
  });
}

if (isMainThread) await tune();
else await listen();
