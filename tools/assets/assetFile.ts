import { existsSync, readFileSync } from "node:fs";
import { extname, posix } from "node:path";
import { deflateSync, inflateSync } from "node:zlib";
import { hashOf } from "./hashOf.ts";
import { writeWhole } from "./writeWhole.ts";

export interface GameFile {
  readonly path: string;
  readonly bytes: Uint8Array;
  /** Only pictures have a width and a height. */
  readonly width?: number;
  readonly height?: number;
}

/** Holds everything that is served beside the page's own files. */
const PUBLIC = "build/public";
export const ASSETS = `${PUBLIC}/assets`;
/** Sources put pictures for the page itself here. "page/logo.png" is served beside the page, as "logo.png". */
const PAGE = "page/";

/** A finished file. The game asks for `path`, and the server has the file as `server`. */
export interface BuiltFile {
  readonly path: string;
  readonly server: string;
  readonly size: number;
  /** Only pictures have a width and a height. */
  readonly width?: number;
  readonly height?: number;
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
  if (extension === ".png" || extension === ".tex") return { kind: "i", mime: "image/webp" };
  return { kind: extension === ".skel" ? "b" : "t", mime: "application/unknown" };
}

/**
 * Returns the name of a file on the server. A changed file gets a new name, so browsers may keep the old one forever.
 * Only sounds and files of the page keep their names.
 *
 * The new name has only small letters, because many disks take folders such as "bullets" and "Bullets" for one.
 */
function serverName(path: string, bytes: Uint8Array): string {
  if (isForPage(path)) return posix.relative("assets", path.slice(PAGE.length));
  if (isAudio(path)) return path;
  const hash = hashOf(bytes);
  const extension = extname(path);
  const name = path.slice(0, path.length - extension.length);
  return `${name}-${hash}${typeOf(path).kind === "i" ? ".webp" : extension}`.toLowerCase();
}

/** True for skeletons. They shrink to a third, and few servers compress files of a type that they don't know. */
const isCompressed = (path: string) => typeOf(path).kind === "b";

export function readAsset({ path, server }: Pick<BuiltFile, "path" | "server">): Buffer {
  const file = readFileSync(`${ASSETS}/${server}`);
  return isCompressed(path) ? inflateSync(file) : file;
}

export function writeAsset({ path, bytes: content, ...size }: GameFile): BuiltFile {
  const bytes = isCompressed(path) ? deflateSync(content, { level: 9 }) : content;
  const server = serverName(path, bytes);
  const target = `${ASSETS}/${server}`;
  if (isAudio(path) || isForPage(path) || !existsSync(target)) writeWhole(target, bytes);
  return { path, server, size: bytes.length, ...size };
}
