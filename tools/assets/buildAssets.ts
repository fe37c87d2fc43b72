import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { ASSETS, type BuiltFile, writeAsset } from "./assetFile.ts";
import { writeLists } from "./assetLists.ts";
import { checkConfiguration } from "./checks/checkConfiguration.ts";
import { checkData } from "./checks/checkData.ts";
import { checkFinished, RULES } from "./checks/checkFinished.ts";
import { checkMaps } from "./checks/checkMaps.ts";
import { findLeftovers } from "./findLeftovers.ts";
import { hashOf } from "./hashOf.ts";
import { withLock } from "./lock.ts";
import { explain, Mistake } from "./mistake.ts";
import { type Code, FileHashes, readCode } from "./orders/code.ts";
import { isForMenus, MakingQueue } from "./orders/MakingQueue.ts";
import { Orders } from "./orders/Orders.ts";
import { type Makers, putCopies } from "./orders/putCopies.ts";
import { ART, CACHE, filesBelow, findSources } from "./orders/sources.ts";
import type { Made } from "./orders/takeOrders.ts";
import { writeWhole } from "./writeWhole.ts";

const DATA = `${ART}/data`;
const RECORD = `${CACHE}/record.json`;
const LOCK = `${CACHE}/lock`;
const BETWEEN_RECORDS = 5000;
/** If the code of these files changes, so may all files they have made. */
const TOOLS = {
  maker: "tools/assets/makeProduct.ts",
  writer: "tools/assets/assetFile.ts",
  encoder: "tools/assets/pictures/encodePicture.ts",
};

interface BuildRecord {
  readonly tools?: Readonly<Record<keyof typeof TOOLS, Code>>;
  /** The hash of the files and rules for which `checkFinished` last found no mistake. */
  readonly approved?: string;
  readonly made: { readonly [source: string]: Made };
}

interface BuildReport {
  readonly files: readonly BuiltFile[];
  /** How many things were made again. */
  readonly made: number;
}

function readRecord(): BuildRecord {
  try {
    return JSON.parse(readFileSync(RECORD, "utf8"));
  } catch {
    return { made: {} };
  }
}

/** Returns a hash of the versions of all packages, because some of them paint, play and encode. */
function hashPackages(): string {
  const { packages } = JSON.parse(readFileSync("package-lock.json", "utf8"));
  // The game itself is in the list, too. Its name and scripts make no difference.
  delete packages[""];
  return hashOf(JSON.stringify(packages));
}

/** Saves what has been made so far, so that a stopped build can go on from there. */
const writeRecord = (record: BuildRecord) => writeWhole(RECORD, JSON.stringify(record));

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

/** Finds different files with the same path, of which the game would get only one. */
function findRivals(makers: Makers): string[] {
  const owners = new Map<string, readonly [source: string, server: string]>();
  const rivals: string[] = [];
  for (const [source, files] of makers) {
    for (const { path, server } of files) {
      const [owner, other] = owners.get(path) ?? [];
      if (other !== undefined && other !== server)
        rivals.push(`${source}: "${path}" also comes from ${owner}: change one of the paths.`);
      owners.set(path, [source, server]);
    }
  }
  return rivals;
}

/** Finds mistakes that only show when the files are compared with each other. */
function checkWhole(makers: Makers): string[] {
  const owners = new Map(
    makers.flatMap(([source, files]) => files.map(({ path, server }) => [path, { source, server }] as const)),
  );
  const readText = (path: string) => {
    const owner = owners.get(path);
    return owner ? readFileSync(`${ASSETS}/${owner.server}`, "utf8") : null;
  };
  const mistakes = [
    ...checkConfiguration(readText),
    ...checkMaps({ paths: new Set(owners.keys()), readText }),
  ];
  // Each begins with the path of a file. Its author needs the source, which may have quite another name.
  return mistakes.map((mistake) => {
    const owner = owners.get(mistake.slice(0, mistake.indexOf(":")));
    return owner ? `${owner.source}: ${mistake}` : mistake;
  });
}

function removeLeftovers(served: readonly string[], pictures: readonly string[]): void {
  const wanted = [...served.map((server) => `${ASSETS}/${server}`), ...pictures, RECORD, LOCK];
  for (const file of findLeftovers([ASSETS, CACHE].flatMap(filesBelow), wanted)) rmSync(file);
}

async function build(log: (line: string) => void, queue: MakingQueue): Promise<BuildReport> {
  const hashes = new FileHashes();
  const before = readRecord();
  const readTool = (name: keyof typeof TOOLS) => readCode(TOOLS[name], before.tools?.[name], hashes);
  const tools = {
    maker: await readTool("maker"),
    writer: await readTool("writer"),
    encoder: await readTool("encoder"),
  };
  const maker = hashOf(...Object.values(tools).map(({ hash }) => hash), hashPackages());
  // The writer chooses the names of the files. When it has changed, the old files have to go first, because a disk that
  // ignores capitals keeps the old spelling of a folder, and a release from there would miss its files on other disks.
  const isSameWriter = tools.writer.hash === before.tools?.writer.hash;
  if (!isSameWriter) rmSync(ASSETS, { recursive: true, force: true });
  const madeBefore = isSameWriter ? before.made : {};
  const mistakes: string[] = [];
  const data = copyData(mistakes);
  const made = new Map<string, Made>();

  let lastRecord = performance.now();
  /**
   * Writes the record every few seconds. The first build takes minutes, and one that is stopped early can go on from
   * there.
   */
  const onMade = () => {
    if (performance.now() - lastRecord < BETWEEN_RECORDS) return;
    writeRecord({ tools, made: { ...madeBefore, ...Object.fromEntries(made) } });
    lastRecord = performance.now();
  };
  const orders = new Orders({
    maker,
    encoder: tools.encoder.hash,
    hashes,
    before: madeBefore,
    made,
    mistakes,
    queue,
    onMade,
    log,
  });
  const sources = findSources();
  const forMenus = sources.filter((source) => isForMenus(readFileSync(source, "utf8")));
  queue.open(data);
  await orders.take(forMenus);
  const others = sources.filter((source) => !forMenus.includes(source));
  await Promise.all([orders.fulfil(), orders.take(others).then(queue.complete)]);
  // All menus may be finished before the other sources have been read, so do what came in since.
  await orders.fulfil();

  const written = [...made]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([source, { files: own }]) => [source, own] as const);
  // Report two things with the same name before they are copied. Otherwise every map with a copy would report them
  // again.
  const rivals = findRivals(written);
  const makers: Makers = [...putCopies(written, mistakes), [DATA, data]];
  mistakes.push(...findRivals(makers));
  const all = makers.flatMap(([, own]) => own);
  // A broken source has no files or old ones, so the checks would report everything that doesn't fit because of it.
  if (mistakes.length === 0) mistakes.push(...checkWhole(makers));
  const state = hashOf(
    [...all.map(({ server }) => server).sort(), ...RULES.map((file) => hashes.of(file))].join(),
  );
  const broken = state === before.approved ? [] : checkFinished(written);
  mistakes.push(...broken);

  mkdirSync(ASSETS, { recursive: true });
  const lists = writeLists(all);
  const kept = [...written.flatMap(([, own]) => own), ...data].map(({ server }) => server);
  const pictures = [...made.values()].flatMap((own) => own.pictures);
  removeLeftovers([...lists, ...kept], pictures);
  writeRecord({
    tools,
    approved: broken.length === 0 ? state : "",
    made: Object.fromEntries(made),
  });
  queue.close(all);
  const told = rivals.length > 0 ? rivals : mistakes;
  if (told.length > 0) throw new Mistake([...new Set(told)].sort().join("\n"));
  return { files: all, made: orders.changed };
}

/**
 * Brings the built files up to date. Mistakes in sources are collected and thrown at the end, one line each. All other
 * files are in place by then.
 */
export const buildAssets = (
  log: (line: string) => void = () => {},
  queue = new MakingQueue(),
): Promise<BuildReport> => withLock(LOCK, () => build(log, queue));
