import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { basename, join, relative, resolve, sep } from "node:path";
import { type InputOptions, rolldown } from "rolldown";
import type { Product } from "../../../art/workshop.ts";
import { hashOf } from "../hashOf.ts";
import { loadProducts } from "./loadProducts.ts";

/** What a TypeScript file and all that it imports say. */
export interface Code {
  /** Of what is really used: comments and unused functions don't count. */
  readonly hash: string;
  /** Every file that went in, with the hash of its content. */
  readonly inputs: Readonly<Record<string, string>>;
}

/** Reads each file once per run, however many sources import it. */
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

/** Packages are left out. On Windows, the path of a file begins with a letter, too, but then with a colon. */
const PACKAGE = /^[^./](?!:[/\\])/;
const OPTIONS: InputOptions = { platform: "node", external: PACKAGE, logLevel: "silent" };

/** Gives back what it was `before` if none of its files has changed since. */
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

/** Holds what only this process needs. `run.mjs` removes it. */
const WORKPLACE = resolve("build", "tools", String(process.pid));

/**
 * Turns files and all that they import into modules that can be loaded, and tells where each one lies. What several of
 * them import is one module for all.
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

/** What a source makes, as it is now: who watches it asks again and again. */
export async function loadSource(source: string): Promise<Product[]> {
  const dir = mkdtempSync(join(WORKPLACE, "source-"));
  try {
    const modules = await bundleModules([source], basename(dir));
    return await loadProducts(modules.get(source) ?? "");
  } finally {
    rmSync(dir, { recursive: true });
  }
}
