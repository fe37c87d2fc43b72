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
import type { Job } from "../worker.ts";
import { copyPath, findPlaceOfCopy, putCopies, readNote } from "./putCopies.ts";

/** Something to make, and where its files will lie, as far as that is known before. */
interface Task {
  readonly job: Job;
  readonly paths: readonly string[];
}

const STAGES = [[START_BUNDLE, MENU_BUNDLE], FIRST_RACE];

/** What the page asks for when it wants a file: a sound by its name, anything else by the list that it comes with. */
function requestFor(path: string): string {
  if (typeOf(path).kind === "a") return path;
  return listOf(isForPage(path) ? START_BUNDLE : (AssetBundles.find(path) ?? parentOf(path)));
}

/**
 * By when a player meets a thing. Figures and packages take the longest: begun last, they would keep a single processor
 * busy and the player waiting.
 */
function rankOf({ paths: [path = ""] }: Task): number {
  const bundle = isForPage(path) ? START_BUNDLE : (AssetBundles.find(path) ?? "");
  const stage = STAGES.findIndex((bundles) => bundles.includes(bundle));
  return (stage < 0 ? STAGES.length : stage) + (/\.(skel|atlas)$/.test(path) ? 0 : 0.5);
}

/** What a player meets first is made first; before all that comes what a page waits for. */
export class MakingQueue {
  private files: readonly BuiltFile[] | null = null;
  private waiting: Task[] = [];
  /** With all places where the game looks for the files of each, those of copies, too. */
  private readonly unfinished = new Map<Task, readonly string[]>();
  private readonly requests = new Set<string>();
  private readonly changes = new EventEmitter().setMaxListeners(0);

  /** `files` are there already. */
  open(tasks: readonly Task[], files: readonly BuiltFile[]): void {
    this.waiting = [...tasks].sort((a, b) => rankOf(a) - rankOf(b));
    for (const task of tasks)
      this.unfinished.set(
        task,
        task.paths.map((path) => findPlaceOfCopy(path) ?? path),
      );
    for (const file of files) this.followNote(file);
    this.setFiles(files);
  }

  *takeJobs(): Iterable<Job> {
    const isWanted = (task: Task) =>
      Boolean(this.unfinished.get(task)?.some((path) => this.requests.has(requestFor(path))));
    while (this.waiting.length > 0) {
      const wanted = Math.max(0, this.waiting.findIndex(isWanted));
      for (const { job } of this.waiting.splice(wanted, 1)) yield job;
    }
  }

  finish(task: Task, files: readonly BuiltFile[]): void {
    this.unfinished.delete(task);
    for (const file of files) this.followNote(file);
    this.setFiles([...(this.files ?? []), ...files]);
  }

  /** Who waits for a copy has to wait for the original. */
  private followNote(file: BuiltFile): void {
    const place = findPlaceOfCopy(file.path);
    if (place === null) return;
    const name = readNote(file);
    for (const [task, places] of this.unfinished) {
      const copies = task.paths.flatMap((path) => copyPath(path, name, place) ?? []);
      if (copies.length > 0) this.unfinished.set(task, [...places, ...copies]);
    }
  }

  /** Everything is made. */
  close(files: readonly BuiltFile[]): void {
    this.unfinished.clear();
    this.requests.clear();
    this.setFiles(files);
  }

  /**
   * Has the files for these requests made next, and tells how many things are still missing. Unknown until it is clear
   * what there is.
   */
  countWanted(requests: readonly string[]): number | null {
    for (const request of requests) this.requests.add(request);
    if (!this.files) return null;
    return [...this.unfinished.values()].filter((paths) =>
      paths.some((path) => requests.includes(requestFor(path))),
    ).length;
  }

  /** Has the files for the request made next, and waits for them. */
  async waitFor(request: string): Promise<void> {
    while (this.countWanted([request]) !== 0) await once(this.changes, "change");
  }

  /** The list of a bundle. Sounds and folders are listed before they are made: their sizes don't matter. */
  makeList(name: string): string | undefined {
    const foreseen = [...this.unfinished.values()].flat().map((path) => ({ path, server: path, size: 0 }));
    const files = putCopies([["", this.files ?? []]], []).flatMap(([, own]) => own);
    return makeLists([...files, ...foreseen]).get(name);
  }

  private setFiles(files: readonly BuiltFile[]): void {
    this.files = files;
    this.changes.emit("change");
  }
}
