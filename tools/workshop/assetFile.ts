import { createHash } from "node:crypto";
import { existsSync, mkdirSync, renameSync, writeFileSync } from "node:fs";
import { dirname, extname, posix } from "node:path";

/** What the page is served beside its own files. */
const PUBLIC = "build/public";
export const ASSETS = `${PUBLIC}/assets`;
/** Sources put pictures of the page itself here: "page/logo.png" is served beside the page, under that very name. */
const PAGE = "page/";

/** A finished file. The game asks for `path`; the server has it under `server`. */
export interface BuiltFile {
  readonly path: string;
  readonly server: string;
  readonly size: number;
}

export const isForPage = (path: string) => path.startsWith(PAGE);
const isAudio = (path: string) => /\.(ogg|mp3|wav)$/.test(path);

interface Type {
  readonly kind: "i" | "b" | "a" | "t";
  readonly mime: string;
}

export function typeOf(path: string): Type {
  if (isAudio(path)) return { kind: "a", mime: "audio/mpeg" };
  const extension = extname(path);
  if (extension === ".png" || extension === ".tex") return { kind: "i", mime: "image/png" };
  return { kind: extension === ".skel" ? "b" : "t", mime: "application/unknown" };
}

/** A changed file gets a new name, so browsers may keep the old one for ever. Audio and the page know no hashes. */
function serverName(path: string, bytes: Uint8Array): string {
  if (isForPage(path)) return posix.relative("assets", path.slice(PAGE.length));
  if (isAudio(path)) return path;
  const hash = createHash("md5").update(bytes).digest("hex");
  const extension = extname(path);
  return `${path.slice(0, path.length - extension.length)}-${hash}${extension}`;
}

export function writeAsset(path: string, bytes: Uint8Array): BuiltFile {
  const server = serverName(path, bytes);
  const target = `${ASSETS}/${server}`;
  if (isAudio(path) || isForPage(path) || !existsSync(target)) {
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(`${target}.part`, bytes);
    renameSync(`${target}.part`, target);
  }
  return { path, server, size: bytes.length };
}
