import { AssetStore } from "../files/AssetStore.ts";
import { Bitmap } from "./Bitmap.ts";

/**
 * Opens an image. If it is stored with more pixels than it is drawn with, it is in a package of its own, which tells
 * its size.
 */
export function openImage(path: string): Bitmap {
  if (!AssetStore.exists(path.replace(/(\.png)?$/, ".atlas"))) return new Bitmap(path);
  Bitmap.loadPackage(path);
  const image = new Bitmap(path);
  Bitmap.disposePackage(path);
  // The image is never drawn much smaller, so it needs no smaller copies. These would be soft and have a dark edge.
  image.texture?.setFilter("linear", "linear");
  return image;
}
