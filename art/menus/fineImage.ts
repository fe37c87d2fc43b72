import { imagePackage, type PackageThing, type Picture } from "../workshop.ts";

const DENSITY = 2;

/** A single image that stays sharp on a large screen. Alone in a package, it keeps its size in the game. */
export function fineImage(path: string, picture: Picture): PackageThing {
  const name = path.replace(/\.png$/, "");
  const images = { [name.slice(name.lastIndexOf("/") + 1)]: { ...picture, density: DENSITY } };
  return imagePackage(name, [{ path, density: DENSITY, images }]);
}
