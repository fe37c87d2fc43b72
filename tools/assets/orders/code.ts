import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { basename, join, relative, resolve, sep } from "node:path";
import { type InputOptions, rolldown } from "rolldown";
import type { Product } from "../../../art/workshop.ts";
import { hashOf } from "../hashOf.ts";
import { loadProducts } from "./loadProducts.ts";

/** The code of a TypeScript file and of everything that it imports. */
export interface Code {
  /** The hash of the code that is really used, without comments and unused functions. */
  readonly hash: string;
  /** Every file that is part of it, with the hash of its content. */
  readonly inputs: Readonly<Record<string, string>>;
}

/** Returns the hash of a file. Each file is read only once in a run, however many sources import it. */
export class FileHashes {
  private readonly known = new Map<string, string>();

  of(file: string): string {
    let hash = this.known.get(file);
    if (hash === undefined) {
      hash = existsSync(file) ? hashOf(readFileSync(file)) : "";
      this.known.set(file, hash);
    }
    return hash;
  }
}

/**
 * Matches packages, which are left out. On Windows, the path of a file begins with a letter, too, but a colon follows
 * it.
 */
const PACKAGE = /^[^./](?!:[/\\])/;
const OPTIONS: InputOptions = { platform: "node", external: PACKAGE, logLevel: "silent" };

/** Reads the code of a file. Returns `before` if none of its files has changed since. */
export async function readCode(file: string, before: Code | undefined, hashes: FileHashes): Promise<Code> {
  if (before && Object.entries(before.inputs).every(([input, hash]) => hashes.of(input) === hash))
    return before;
  const build = await rolldown({ ...OPTIONS, input: file });
  try {
    const [chunk] = (
      await build.generate({ format: "es", minify: { compress: false, mangle: false, codegen: true } })
    ).output;
    const inputs = chunk.moduleIds
      .filter((id) => !id.startsWith("\0"))
      .map((id) => relative(process.cwd(), id).split(sep).join("/"))
      .sort()
      .map((input) => [input, hashes.of(input)]);
    return { hash: hashOf(chunk.code), inputs: Object.fromEntries(inputs) };
  } finally {
    await build.close();
  }
}

/** Holds files that only this process needs. `run.mjs` removes the folder. */
const WORKPLACE = resolve("build", "tools", String(process.pid));

/**
 * Turns files and everything that they import into modules that can be loaded, and returns where each one is. Code that
 * several files import becomes one shared module.
 */
export async function bundleModules(
  files: readonly string[],
  folder: string,
): Promise<ReadonlyMap<string, string>> {
  const dir = join(WORKPLACE, folder);
  const build = await rolldown({ ...OPTIONS, input: [...files] });
  try {
    const { output } = await build.write({
      dir,
      format: "es",
      sourcemap: "inline",
      preserveModules: true,
      entryFileNames: "[name].mjs",
    });
    const places = new Map(
      output.map((chunk) => [chunk.type === "chunk" && chunk.facadeModuleId, join(dir, chunk.fileName)]),
    );
    return new Map(files.map((file) => [file, places.get(resolve(file)) ?? ""]));
  } finally {
    await build.close();
  }
}

/** Returns what a source makes now. It is loaded again each time, because tools watch sources while they change. */
export async function loadSource(source: string): Promise<Product[]> {
  const dir = mkdtempSync(join(WORKPLACE, "source-"));
  try {
    const modules = await bundleModules([source], basename(dir));
    return await loadProducts(modules.get(source) ?? "");
  } finally {
    rmSync(dir, { recursive: true });
  }
}
