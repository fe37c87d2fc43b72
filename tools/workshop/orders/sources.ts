import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join, relative, sep } from "node:path";
import { rolldown } from "rolldown";

export const ART = "art";
export const CACHE = "build/cache";

/** art/karts/wimbrel.skeleton.ts and the like are sources; all other files there are helpers. */
const SOURCE = /\.(skeleton|picture|font|frames|sound|map|file)\.ts$/;

export const hashOf = (content: string | Uint8Array) => createHash("md5").update(content).digest("hex");

/** All files below a folder, in a fixed order, with "/" between names. */
export function filesBelow(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && !entry.name.startsWith("."))
    .map((entry) => join(entry.parentPath, entry.name).split(sep).join("/"))
    .sort();
}

/** To learn from and to test with; they don't come into the game. */
const EXAMPLES = `${ART}/example/`;

export const findSources = () =>
  filesBelow(ART).filter((file) => SOURCE.test(file) && !file.startsWith(EXAMPLES));

/** A TypeScript file and all it imports, as one JavaScript module. */
export interface Bundle {
  /** Hash of the code that is really used: comments and unused functions don't count. */
  readonly hash: string;
  readonly module: string;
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

/** Whether none of its files has changed since. */
export const isFresh = (bundle: Bundle, hashes: FileHashes): boolean =>
  existsSync(bundle.module) &&
  Object.entries(bundle.inputs).every(([file, hash]) => hashes.of(file) === hash);

export async function bundleSource(
  source: string,
  before: Bundle | undefined,
  hashes: FileHashes,
): Promise<Bundle> {
  if (before && isFresh(before, hashes)) return before;
  const build = await rolldown({ input: source, platform: "node", external: /^[^./]/, logLevel: "silent" });
  try {
    const [chunk] = (await build.generate({ format: "es", sourcemap: "inline" })).output;
    const bare = await build.generate({
      format: "es",
      minify: { compress: false, mangle: false, codegen: true },
    });
    const inputs = Object.fromEntries(
      chunk.moduleIds
        .filter((id) => !id.startsWith("\0"))
        .map((id) => relative(process.cwd(), id).split(sep).join("/"))
        .sort()
        .map((file) => [file, hashes.of(file)]),
    );
    const hash = hashOf(bare.output[0].code);
    const module = `${CACHE}/${hash}.mjs`;
    mkdirSync(CACHE, { recursive: true });
    writeFileSync(module, chunk.code);
    return { hash, module, inputs };
  } finally {
    await build.close();
  }
}
