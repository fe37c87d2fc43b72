import { AssetStore } from "../files/AssetStore.ts";
import { Bitmap } from "./Bitmap.ts";

/** An image that is stored finer than it is drawn lies in a package of its own name, which tells its size. */
export function openImage(path: string): Bitmap {
  if (!AssetStore.exists(path.replace(/(\.png)?$/, ".atlas"))) return new Bitmap(path);
  Bitmap.loadPackage(path);
  const image = new Bitmap(path);
  Bitmap.disposePackage(path);
  // It is never drawn much smaller, and a smaller copy would be soft and have a dark edge.
  image.texture?.setFilter("linear", "linear");
  return image;
}
