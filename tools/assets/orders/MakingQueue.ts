import { EventEmitter, once } from "node:events";
import {
  AssetBundles,
  listOf,
  MENU_BUNDLE,
  parentOf,
  START_BUNDLE,
} from "../../../src/platform/files/AssetBundles.ts";
import { FIRST_RACE } from "../../../src/TarmacDash/raceBundles.ts";
import { type BuiltFile, isForPage, typeOf } from "../assetFile.ts";
import { makeLists } from "../assetLists.ts";
import type { Outline } from "./outline.ts";
import { copyPath, findPlaceOfCopy, putCopies, readNote } from "./putCopies.ts";
import type { Job } from "./worker.ts";

/** Something to make, or a source to read, which leads to further tasks. */
export interface Task extends Outline {
  readonly job: Job;
}

const STAGES = [[START_BUNDLE], [MENU_BUNDLE], FIRST_RACE];
const MENU_STAGE = 1;
/** Pictures with more pixels than this take so long that they are begun before all sources have been read. */
const LARGE = 3e6;

/**
 * Returns what the page asks for when it needs a file: a sound by its name, anything else by the list that holds it.
 */
function requestFor(path: string): string {
  if (typeOf(path).kind === "a") return path;
  return listOf(isForPage(path) ? START_BUNDLE : (AssetBundles.find(path) ?? parentOf(path)));
}

/** Returns the stage of the game in which a player first meets a file. */
function stageOf(path: string): number {
  const bundle = isForPage(path) ? START_BUNDLE : (AssetBundles.find(path) ?? "");
  const stage = STAGES.findIndex((bundles) => bundles.includes(bundle));
  return stage < 0 ? STAGES.length : stage;
}

/** True if a source makes files for the menus, judged by the paths in its text. So such sources can be run first. */
export const isForMenus = (source: string) =>
  [...source.matchAll(/["`]([^"`$\n]+)/g)].some(([, name = ""]) => stageOf(name) <= MENU_STAGE);

const isLook = ({ paths }: Task) => paths.length === 0;

/** Returns when a task has its turn, the lowest number first. */
function turnOf(task: Task): number {
  if (isLook(task)) return 1;
  const stage = stageOf(task.paths[0] ?? "");
  // Painted pictures fill the memory until they are stored, so they come first.
  return task.job.painting || (task.pixels > LARGE && stage <= MENU_STAGE) ? 0 : 2 + stage;
}

/** A thing that is also available in a second place. */
interface Copy {
  readonly name: string;
  readonly place: string;
}

const copiesOf = ({ paths }: Task, { name, place }: Copy) =>
  paths.flatMap((path) => copyPath(path, name, place) ?? []);

/**
 * Decides the order in which files are made: first those that a page waits for, then those that a player meets first.
 */
export class MakingQueue {
  private files: readonly BuiltFile[] = [];
  private isComplete = false;
  private waiting: Task[] = [];
  private readonly turns = new WeakMap<Task, number>();
  /** The unfinished tasks, each with all paths where the game looks for its files, copies included. */
  private readonly unfinished = new Map<Task, readonly string[]>();
  private copies: Copy[] = [];
  private readonly requests = new Set<string>();
  private readonly changes = new EventEmitter().setMaxListeners(0);

  /** Starts a new build. `files` exist already. */
  open(files: readonly BuiltFile[]): void {
    this.isComplete = false;
    this.waiting = [];
    this.unfinished.clear();
    this.copies = [];
    this.files = [];
    this.add([], files);
  }

  /** Adds tasks, and files that exist already. */
  add(tasks: readonly Task[], files: readonly BuiltFile[]): void {
    this.addTasks(tasks);
    for (const file of files) this.followNote(file);
    this.files = [...this.files, ...files];
    this.changes.emit("change");
  }

  /** Called when all sources have been added. */
  readonly complete = (): void => {
    this.isComplete = true;
    this.changes.emit("change");
  };

  private addTasks(tasks: readonly Task[]): void {
    const { turns } = this;
    for (const task of tasks) {
      turns.set(task, turnOf(task));
      this.unfinished.set(task, [
        ...task.paths.map((path) => findPlaceOfCopy(path) ?? path),
        ...this.copies.flatMap((copy) => copiesOf(task, copy)),
      ]);
    }
    this.waiting.push(...tasks);
    this.waiting.sort((a, b) => (turns.get(a) ?? 0) - (turns.get(b) ?? 0) || b.pixels - a.pixels);
  }

  readonly takeJob = (): Job | undefined => {
    // If a page waits for a list, all sources must be read first, because any of them could add to that list.
    const isWanted = (task: Task) =>
      isLook(task) || Boolean(this.unfinished.get(task)?.some((path) => this.requests.has(requestFor(path))));
    const next = this.requests.size > 0 ? this.waiting.findIndex(isWanted) : 0;
    return this.waiting.splice(Math.max(0, next), 1)[0]?.job;
  };

  /** Ends a task. `further` are tasks that it has led to. */
  finish(task: Task, files: readonly BuiltFile[], further: readonly Task[] = []): void {
    this.unfinished.delete(task);
    this.add(further, files);
  }

  /** Reads a note that asks for a copy. From then on, a page that waits for the copy waits for its original. */
  private followNote(file: BuiltFile): void {
    const place = findPlaceOfCopy(file.path);
    if (place === null) return;
    const copy = { name: readNote(file), place };
    this.copies.push(copy);
    for (const [task, places] of this.unfinished)
      this.unfinished.set(task, [...places, ...copiesOf(task, copy)]);
  }

  /** Ends the build: everything is made. */
  close(files: readonly BuiltFile[]): void {
    this.unfinished.clear();
    this.requests.clear();
    this.files = files;
    this.changes.emit("change");
  }

  /** Has the files for these requests made next. */
  want(requests: readonly string[]): void {
    for (const request of requests) this.requests.add(request);
  }

  /** Counts the things that are still missing for these requests. Returns null until all sources have been read. */
  countMissing(requests: readonly string[]): number | null {
    if (!this.isComplete || [...this.unfinished.keys()].some(isLook)) return null;
    const missing = [...this.unfinished].filter(([, places]) =>
      places.some((place) => requests.includes(requestFor(place))),
    );
    return new Set(missing.map(([{ path }]) => path)).size;
  }

  /** Has the files for a request made next, and waits for them. */
  async waitFor(request: string): Promise<void> {
    this.want([request]);
    while (this.countMissing([request]) !== 0) await once(this.changes, "change");
  }

  /**
   * Returns the list of a bundle. Sounds and folders are listed even before they are made, because their sizes don't
   * matter.
   */
  makeList(name: string): string | undefined {
    const foreseen = [...this.unfinished.values()].flat().map((path) => ({ path, server: path, size: 0 }));
    const files = putCopies([["", this.files]], []).flatMap(([, own]) => own);
    return makeLists([...files, ...foreseen]).get(name);
  }
}
