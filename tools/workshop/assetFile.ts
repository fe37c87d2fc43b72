import { createHash } from "node:crypto";
import { existsSync, mkdirSync, renameSync, writeFileSync } from "node:fs";
import { dirname, extname } from "node:path";

export const ASSETS = "build/assets";

/** A finished file. The game asks for `path`; the server has it under `server`. */
export interface BuiltFile {
  readonly path: string;
  readonly server: string;
  readonly size: number;
}

const isAudio = (path: string) => /\.(ogg|mp3|wav)$/.test(path);

interface Type {
  readonly kind: "i" | "b" | "a" | "t";
  readonly mime: string;
}

export function typeOf(path: string): Type {
  if (isAudio(path)) return { kind: "a", mime: "audio/mpeg" };
  const extension = extname(path);
  if (extension === ".png") return { kind: "i", mime: "image/png" };
  return { kind: extension === ".skel" ? "b" : "t", mime: "application/unknown" };
}

/** A changed file gets a new name, so browsers may keep the old one for ever. Audio is fetched by its plain name. */
export function writeAsset(path: string, bytes: Uint8Array): BuiltFile {
  const hash = createHash("md5").update(bytes).digest("hex");
  const extension = extname(path);
  const server = isAudio(path)
    ? path
    : `${path.slice(0, path.length - extension.length)}-${hash}${extension}`;
  const target = `${ASSETS}/${server}`;
  if (isAudio(path) || !existsSync(target)) {
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(`${target}.part`, bytes);
    renameSync(`${target}.part`, target);
  }
  return { path, server, size: bytes.length };
}
