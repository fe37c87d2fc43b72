// npm run tune: robots drive the races and fly the flights on all cores, and tables show the results. It needs the
// files that npm run assets makes, but reads races and maps from their sources.
//
// The arguments choose races, flights, skills, how many times each is played, and the first seed:
//   npm run tune -- 5 9-12 prologue flights good x20 seed1000
// Judge a race with other seeds than those it was tuned with. More words:
// - "upgraded" also drives races in a kart with all upgrades of the garage, and gives the chosen gun all of its own.
// - "idle" is a player who presses no key but Enter. He has to lose.
// - "gentle" only swings from side to side. He should win the first flight in two tries. "blind" doesn't even look.
// - "area7" flies the side missions by the rules of that area, with the gun that players have by then.
// - "quick" flies them against the clock.
// - "gun:alienGun" flies with that gun.
// - "toTheEnd" flies on as long as the plane survives, and buys hearts.
import { fileURLToPath } from "node:url";
import { launchers } from "../art/balance/launchers.ts";
import { races } from "../art/levels/races.file.ts";
import { GameGlobals } from "../src/gamemanager/GameGlobals.ts";
import { GameMode } from "../src/newgameproject/levels/GameMode.ts";
import { AssetStore } from "../src/platform/files/AssetStore.ts";
import { Storage } from "../src/platform/files/Storage.ts";
import { UpgradeManager } from "../src/TarmacDash/garage/UpgradeManager.ts";
import { explain } from "./assets/mistake.ts";
import type { FlightReport } from "./pilot/FlightLog.ts";
import { findFlight, flights, moveToArea, readMaps } from "./pilot/flights.ts";
import { flightHeadings, tellDeaths, tellFlights, tellWay } from "./pilot/flightTable.ts";
import { flyMap } from "./pilot/flyMap.ts";
import { blindSkill, gentleSkill, pilotSkills } from "./pilot/PilotSkill.ts";
import { endProgress, showProgress } from "./progress.ts";
import { driveRace, type RaceReport } from "./robot/driveRace.ts";
import { openHeadlessGame, pressEnterOnly, pressKey } from "./robot/headlessGame.ts";
import { poseBoxesOnly } from "./robot/poseBoxesOnly.ts";
import { skills } from "./robot/Skill.ts";
import { headings, tellRow } from "./robot/table.ts";
import { answerJobs, isWorker, runJobs, takeEach } from "./workers.ts";

const TIMES = 10;
const ALL_FLIGHTS = "flights";
const UPGRADED = "upgraded";
const QUICK = "quick";
const IDLE = "idle";
const TO_THE_END = "toTheEnd";

/** The tables may go into a file, so the progress goes elsewhere. */
const PROGRESS = process.stderr;

const drivers = { ...skills, gentle: skills.beginner, blind: skills.beginner, [IDLE]: skills.beginner };
const pilots = { ...pilotSkills, gentle: gentleSkill, blind: blindSkill, [IDLE]: pilotSkills.beginner };
type PlayerName = keyof typeof pilots;

interface Run {
  /** A race, from 1, or the name of a flight. */
  readonly level: number | string;
  readonly player: PlayerName;
  readonly seed: number;
  readonly isUpgraded: boolean;
  /** The area whose rules a side mission follows. 0 leaves it to the flight. */
  readonly area: number;
  /** The gun that the pilot has bought. */
  readonly gun?: string;
  readonly isToTheEnd: boolean;
  readonly isQuick: boolean;
}

const isPlayer = (text: string): text is PlayerName => text in pilots;
const isRace = (run: Run): run is Run & { readonly level: number } => typeof run.level === "number";

const USAGE = `npm run tune plays all races and flights. To choose, add words in any order: npm run tune -- 9-12 good x20

  5, 9-12      one race, or several, of 1-${races.length}
  ${ALL_FLIGHTS}      all flights, or name some:
               ${flights.map(({ name }) => name).join(", ")}
  good         a skill: ${Object.keys(pilots).join(", ")}
  x20          how often each is played; without it, ${TIMES} times
  seed1000     the first seed
  area7        the area of side missions
  gun:alienGun fly with this gun
  ${UPGRADED}     also race with all upgrades, and fly with all upgrades of the gun
  ${QUICK}        fly side missions against the clock
  ${TO_THE_END}     fly on for as long as the plane survives`;

/** Turns the arguments into runs. Returns null if one of them can't be understood. */
function readArguments(words: readonly string[]): Run[] | null {
  const chosen: (number | string)[] = [];
  const names: PlayerName[] = [];
  let times = TIMES;
  let firstSeed = 1;
  let area = 0;
  let gun: string | undefined;
  const isToTheEnd = words.includes(TO_THE_END);
  const hasUpgrades = words.includes(UPGRADED);
  const karts = hasUpgrades ? [false, true] : [false];
  const isQuick = words.includes(QUICK);
  const flightNames = flights.map(({ name }) => name);
  for (const word of words.filter((each) => each !== UPGRADED && each !== TO_THE_END && each !== QUICK)) {
    const [, option, value] = /^(x|seed|area)(\d+)$/.exec(word) ?? [];
    const [from = 0, to = from] = /^\d+(-\d+)?$/.test(word) ? word.split("-").map(Number) : [];
    if (isPlayer(word)) names.push(word);
    else if (word === ALL_FLIGHTS) chosen.push(...flightNames);
    else if (flightNames.includes(word)) chosen.push(word);
    else if (launchers.some(({ id }) => word === `gun:${id}`)) gun = word.slice(4);
    else if (option === "x") times = Number(value);
    else if (option === "seed") firstSeed = Number(value);
    else if (option === "area") area = Number(value);
    else if (from < 1 || to < from || to > races.length) return null;
    else for (let race = from; race <= to; race++) chosen.push(race);
  }
  if (chosen.length === 0) chosen.push(...races.map((_, index) => index + 1), ...flightNames);
  const seeds = Array.from({ length: times }, (_, index) => firstSeed + index);
  return chosen.flatMap((level) => {
    const usual: PlayerName[] =
      typeof level === "number" ? ["beginner", "good"] : ["beginner", "practised", "good"];
    const players = names.length > 0 ? names : usual;
    return (typeof level === "number" ? karts : [hasUpgrades && gun !== undefined]).flatMap((isUpgraded) =>
      players.flatMap((player) =>
        seeds.map((seed) => ({ level, player, seed, isUpgraded, area, gun, isToTheEnd, isQuick })),
      ),
    );
  });
}

/** The reports of races or of flights, by level and skill. */
class Results<Report> {
  private readonly rows = new Map<string, Report[]>();

  constructor(runs: readonly Run[]) {
    for (const run of runs) this.rows.set(nameOf(run), []);
  }

  add(run: Run, report: Report): void {
    this.rows.get(nameOf(run))?.push(report);
  }

  print(titles: string, tell: (reports: readonly Report[]) => string): void {
    if (this.rows.size === 0) return;
    const names = ["level  skill", ...this.rows.keys()];
    const width = 2 + Math.max(...names.map(({ length }) => length));
    console.log("level  skill".padEnd(width) + titles);
    for (const [name, reports] of this.rows) console.log(name.padEnd(width) + tell(reports));
  }
}

const nameOf = ({ level, player, isUpgraded }: Run) =>
  `${String(level).padStart(5)}  ${player}${isUpgraded ? " +" : ""}`;

/** Returns how a player presses keys. For an idle player, only Enter works. */
const handOf = (player: PlayerName) => (player === IDLE ? pressEnterOnly : pressKey);

async function tune() {
  const words = process.argv.slice(3);
  const runs = readArguments(words);
  if (!runs) {
    console.log(USAGE);
    if (!words.includes("--help")) process.exitCode = 1;
    return;
  }
  let played = 0;
  const playAll = async <Report>(chosen: readonly Run[]): Promise<Results<Report>> => {
    const results = new Results<Report>(chosen);
    await runJobs<Run, Report>(fileURLToPath(import.meta.url), takeEach(chosen), (run, report) => {
      results.add(run, report);
      showProgress(`${++played} of ${runs.length} played`, PROGRESS);
    });
    endProgress(PROGRESS);
    return results;
  };
  const driven = await playAll<RaceReport>(runs.filter(isRace));
  driven.print(headings, tellRow);
  const flown = await playAll<FlightReport>(runs.filter((run) => !isRace(run)));
  flown.print(flightHeadings, tellFlights);
  flown.print("hits by whom | in each ten seconds | seconds with nothing there", tellWay);
  flown.print("what took the last point, seconds since it was first seen, and when", tellDeaths);
}

type Play = (run: Run) => Promise<RaceReport | FlightReport>;

async function openRaces(): Promise<Play> {
  poseBoxesOnly();
  const frames = openHeadlessGame();
  await frames.step(10, false);
  for (const { path, description } of races) {
    // The pictures of the world aren't needed, so they don't have to be made yet.
    const race = { ...JSON.parse(String(await description())), deco: [], roadAssetsPath: "level1" };
    AssetStore.put(path, JSON.stringify(race));
  }
  return ({ level, player, seed, isUpgraded }) => {
    setUpgrades(isUpgraded ? "5" : "0");
    return driveRace(frames, Number(level) - 1, { skill: drivers[player], seed, press: handOf(player) });
  };
}

function setUpgrades(level: string) {
  for (const name of ["speed", "handling", "acceleration", "boost"])
    Storage.put(GameGlobals.equippedBike + name, level);
  UpgradeManager.loadUpgrades();
}

async function openFlights(): Promise<Play> {
  const frames = openHeadlessGame();
  await frames.step(10, false);
  await readMaps();
  return ({ level, player, seed, area, gun, isUpgraded, isToTheEnd, isQuick }) => {
    const flight = findFlight(String(level));
    const mode = isQuick && flight.map ? GameMode.TIME_CHALLENGE : flight.mode;
    return flyMap(frames, moveToArea({ ...flight, mode }, area), {
      skill: pilots[player],
      seed,
      press: handOf(player),
      gun,
      isUpgraded,
      isToTheEnd,
    });
  };
}

/** Plays what the first process asks for, either races or flights. */
function listen() {
  let opened: Promise<Play> | null = null;
  answerJobs(async (run: Run) => {
    opened ??= isRace(run) ? openRaces() : openFlights();
    return (await opened)(run);
  });
}

if (isWorker) listen();
else
  await tune().catch((failure) => {
    endProgress(PROGRESS);
    console.error(explain(failure));
    process.exit(1);
  });
