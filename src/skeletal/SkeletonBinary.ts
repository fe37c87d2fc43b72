/*
 * Returns a new, empty `SkeletonData` on every call, whatever file name or scale it is given.
 */
import type { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
import { SkeletonData } from "./SkeletonData.ts";

/** Reads ".skel" files. */
export class SkeletonBinary {
  constructor(private readonly atlas: TextureAtlas) {}

  setScale(_scale: number): void {}

  readSkeletonData(_file: string): SkeletonData {
    void this.atlas;
    return new SkeletonData();
  }
}
