import { imagePackage, type PackageThing, type Picture } from "../workshop.ts";

/**
 * A single image that stays sharp on a large screen: two stored pixels meet one of 1280 x 720 where the game draws it
 * at the scale `drawnAt`. Alone in a package, it keeps its size in the game.
 */
export function fineImage(path: string, picture: Picture, drawnAt = 1): PackageThing {
  const density = 2 * drawnAt;
  const name = path.replace(/\.png$/, "");
  const images = { [name.slice(name.lastIndexOf("/") + 1)]: { ...picture, density } };
  return imagePackage(name, [{ path, density, images }]);
}
