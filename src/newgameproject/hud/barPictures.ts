import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const paths = new Map<string, string>();
const MISSING = new Bitmap();

/** A part of the health bars. Bars ask in each picture: only the first one writes the path. */
export function getBarPicture(name: string): Bitmap {
  let path = paths.get(name);
  if (path === undefined) {
    path = `Images/GUI/HealthBar/${name}.png`;
    paths.set(name, path);
  }
  return SharedAssets.getImage(path) ?? MISSING;
}
