import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { ASSETS, type BuiltFile, writeAsset } from "./assetFile.ts";
import { writeLists } from "./assetLists.ts";
import { checkConfiguration } from "./checks/checkConfiguration.ts";
import { checkData } from "./checks/checkData.ts";
import { checkFinished, RULES } from "./checks/checkFinished.ts";
import { checkLevels } from "./checks/checkLevels.ts";
import { checkMaps } from "./checks/checkMaps.ts";
import { withLock } from "./lock.ts";
import { explain, Mistake } from "./mistake.ts";
import { fulfilOrders } from "./orders/fulfilOrders.ts";
import { MakingQueue } from "./orders/MakingQueue.ts";
import { putCopies } from "./orders/putCopies.ts";
import {
  ART,
  type Bundle,
  bundleSource,
  CACHE,
  FileHashes,
  filesBelow,
  findSources,
  hashOf,
} from "./orders/sources.ts";
import { type Made, takeOrders } from "./orders/takeOrders.ts";

const DATA = `${ART}/data`;
const RECORD = `${CACHE}/record.json`;
const BETWEEN_RECORDS = 5000;
const WORKER = "tools/workshop/worker.ts";
const SCOUT = "tools/workshop/orders/scout.ts";
const PACKAGES = "package-lock.json";

interface BuildRecord {
  readonly worker?: Bundle;
  readonly scout?: Bundle;
  /** Stands for the versions of the packages that paint, play and encode. */
  readonly packages?: string;
  /** Stands for the files and rules with which `checkFinished` last found nothing. */
  readonly approved?: string;
  readonly made: { readonly [source: string]: Made };
}

interface BuildReport {
  readonly files: readonly BuiltFile[];
  /** How many things were made anew. */
  readonly made: number;
}

/** What other versions of the packages have made counts for nothing. */
function readRecord(packages: string): BuildRecord {
  try {
    const record: BuildRecord = JSON.parse(readFileSync(RECORD, "utf8"));
    return record.packages && record.packages !== packages ? { made: {} } : record;
  } catch {
    return { made: {} };
  }
}

/** Who stops the build in the middle of a file finds the last whole one. */
function writeRecord(record: BuildRecord): void {
  const part = `${RECORD}.part`;
  writeFileSync(part, JSON.stringify(record));
  renameSync(part, RECORD);
}

function copyData(mistakes: string[]): BuiltFile[] {
  return filesBelow(DATA).flatMap((source) => {
    const path = source.slice(DATA.length + 1);
    const bytes = readFileSync(source);
    try {
      checkData(path, bytes);
      return [writeAsset({ path, bytes })];
    } catch (error) {
      mistakes.push(`${source}: ${explain(error)}`);
      return [];
    }
  });
}

/** Two different files with the same path would take turns in the game. */
function findRivals(makers: Iterable<readonly [source: string, files: readonly BuiltFile[]]>): string[] {
  const owners = new Map<string, readonly [source: string, server: string]>();
  const rivals: string[] = [];
  for (const [source, files] of makers) {
    for (const { path, server } of files) {
      const [owner, other] = owners.get(path) ?? [];
      if (other !== undefined && other !== server)
        rivals.push(`${source}: It makes "${path}", and so does ${owner}.`);
      owners.set(path, [source, server]);
    }
  }
  return rivals;
}

/** Finds what doesn't fit together between the files. */
function checkWhole(files: readonly BuiltFile[]): string[] {
  const servers = new Map(files.map(({ path, server }) => [path, `${ASSETS}/${server}`]));
  const readText = (path: string) => {
    const file = servers.get(path);
    return file === undefined ? null : readFileSync(file, "utf8");
  };
  const gameFiles = { paths: new Set(servers.keys()), readText };
  return [...checkConfiguration(readText), ...checkLevels(gameFiles), ...checkMaps(gameFiles)];
}

function removeLeftovers(record: BuildRecord, served: readonly string[]): void {
  const wanted = new Set(served.map((server) => `${ASSETS}/${server}`));
  for (const file of filesBelow(ASSETS)) if (!wanted.has(file)) rmSync(file);
  const modules = new Set(
    [record.worker, record.scout, ...Object.values(record.made).map((made) => made.bundle)].map(
      (bundle) => bundle?.module,
    ),
  );
  for (const file of filesBelow(CACHE)) if (file.endsWith(".mjs") && !modules.has(file)) rmSync(file);
}

async function build(log: (line: string) => void, queue: MakingQueue): Promise<BuildReport> {
  const hashes = new FileHashes();
  const packages = hashes.of(PACKAGES);
  const before = readRecord(packages);
  const worker = await bundleSource(WORKER, before.worker, hashes);
  const scout = await bundleSource(SCOUT, before.scout, hashes);
  const mistakes: string[] = [];
  const data = copyData(mistakes);
  const made = new Map<string, Made>();
  const circumstances = { before: before.made, workshop: worker.hash, hashes, scout: scout.module };
  const orders = await takeOrders(circumstances, made, mistakes);

  const there = [...[...made.values()].flatMap(({ files }) => files), ...data];
  let lastRecord = performance.now();
  /** The first build takes minutes: whoever ends it early goes on from there. */
  const onMade = () => {
    if (performance.now() - lastRecord < BETWEEN_RECORDS) return;
    writeRecord({ worker, scout, packages, made: { ...before.made, ...Object.fromEntries(made) } });
    lastRecord = performance.now();
  };
  const workshop = { worker, before: before.made, there, queue, onMade, log };
  const count = await fulfilOrders(orders, workshop, made, mistakes);

  const written = [...made]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([source, { files: own }]) => [source, own] as const);
  const makers = putCopies(written, mistakes);
  mistakes.push(...findRivals([...makers, [DATA, data]]));
  const all = [...makers.flatMap(([, own]) => own), ...data];
  // Where a source has made nothing yet, its mistake would drown in all that is missing because of it.
  if (findSources().every((source) => made.get(source)?.files.length)) mistakes.push(...checkWhole(all));
  const state = hashOf(
    [...all.map(({ server }) => server).sort(), ...RULES.map((file) => hashes.of(file))].join(),
  );
  const broken = state === before.approved ? [] : checkFinished(written);
  mistakes.push(...broken);

  const record = {
    worker,
    scout,
    packages,
    approved: broken.length === 0 ? state : "",
    made: Object.fromEntries(made),
  };
  mkdirSync(ASSETS, { recursive: true });
  const lists = writeLists(all);
  const kept = [...written.flatMap(([, own]) => own), ...data].map(({ server }) => server);
  removeLeftovers(record, [...lists, ...kept]);
  writeRecord(record);
  queue.close(all);
  if (mistakes.length > 0) throw new Mistake(mistakes.sort().join("\n"));
  return { files: all, made: count };
}

/**
 * Brings the built files up to date. Mistakes in sources are collected and thrown at the end, one line each; all other
 * files are in place by then.
 */
export const buildAssets = (
  log: (line: string) => void = () => {},
  queue = new MakingQueue(),
): Promise<BuildReport> => withLock(`${CACHE}/lock`, () => build(log, queue));
