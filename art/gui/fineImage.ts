import { imagePackage, type PackageThing, type Picture } from "../workshop.ts";

/**
 * A single image that stays sharp on a large screen. Where the game draws it at the scale `drawnAt`, it has two stored
 * pixels for each pixel of the 1280 x 720 screen. It comes in a package of its own, because only packages can name a
 * density.
 */
export function fineImage(path: string, picture: Picture, drawnAt = 1): PackageThing {
  const density = 2 * drawnAt;
  const name = path.replace(/\.png$/, "");
  const images = { [name.slice(name.lastIndexOf("/") + 1)]: { ...picture, density } };
  return imagePackage(name, [{ path, density, images }]);
}
