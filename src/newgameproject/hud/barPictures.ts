import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const paths = new Map<string, string>();
const MISSING = new Bitmap();

/** Returns a part of the health bars. The paths are kept, because bars ask for them in each frame. */
export function getBarPicture(name: string): Bitmap {
  let path = paths.get(name);
  if (path === undefined) {
    path = `Images/GUI/HealthBar/${name}.png`;
    paths.set(name, path);
  }
  return SharedAssets.getImage(path) ?? MISSING;
}
