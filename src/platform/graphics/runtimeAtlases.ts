import { attempt } from "../attempt.ts";
import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Debug, LogTag, ReportKind } from "../Debug.ts";
import { GraphicsDevice } from "./GraphicsDevice.ts";
import { RuntimePacker } from "./RuntimePacker.ts";

const LARGE = 4096;
const SMALL = 2048;
const PADDING = 2;

/** Shared pages for small pictures that are made at run time. Without pictures it takes no memory. */
export class PixmapAtlas extends RuntimePacker {
  constructor(width: number, height: number) {
    super(width, height, PADDING);
  }

  /** Writes the atlas's pages into the developers' log. */
  savePages(name: string): void {
    for (const [page, { width, height }] of this.atlas.textures.entries())
      Debug.log(`${name}${page}.png: ${width} x ${height}`, LogTag.ENGINE);
  }
}

/** One atlas is for the world and its menus, the other for the HUD. */
export const runtimeAtlases = new DictionaryKeyValue<"DEFAULT" | "HUD", PixmapAtlas>();

export function createRuntimeAtlases(): void {
  if (runtimeAtlases.size > 0) {
    Debug.reportGameError("ATLAS INITIALZIED WITHOUT DEALLOCATING PREVIOUS", ReportKind.DIALOG);
    runtimeAtlases.clear();
  }
  const size = GraphicsDevice.maxTextureSize >= LARGE ? LARGE : SMALL;
  runtimeAtlases.put("DEFAULT", new PixmapAtlas(size, size));
  runtimeAtlases.put("HUD", new PixmapAtlas(SMALL, SMALL));
}

export function disposeRuntimeAtlases(): void {
  for (const atlas of runtimeAtlases.values())
    attempt("Bitmap->disposeRuntimeAtlases", () => disposeRuntimeAtlas(atlas));
  runtimeAtlases.clear();
}

export function disposeRuntimeAtlas(atlas: PixmapAtlas | null): void {
  atlas?.dispose();
}

export function dumpRuntimeAtlas(atlas: PixmapAtlas | null, name: string): void {
  atlas?.savePages(name);
}
