import { mistake } from "../../../tools/assets/mistake.ts";
import type {
  FontThing,
  ImageThing,
  PackagePage,
  Picture,
  Product,
  SkeletonDescription,
  SkeletonThing,
} from "../../workshop.ts";
import { copy, image, imagePackage, skeleton } from "../../workshop.ts";

/** A picture in the map's folder. */
export interface Texture {
  readonly name: string;
  readonly source: Picture | ImageThing;
  /** True if the picture repeats in both directions. */
  readonly repeats: boolean;
  /** Space at the picture's edges that isn't part of the area to press. */
  readonly air?: number;
}

/** An animated figure in the map's folder. */
export interface Figure {
  readonly name: string;
  readonly source: SkeletonDescription | SkeletonThing;
}

export interface Font {
  readonly name: string;
  readonly source: FontThing;
}

/** A picture that only this map has, or one from another source. */
export const texture = (name: string, source: Texture["source"]): Texture => ({
  name,
  source,
  repeats: false,
});

/** A picture that repeats without a seam. Make it 256 or 512 wide and high. */
export const tile = (name: string, picture: Picture): Texture => ({ name, source: picture, repeats: true });

export const figure = (name: string, source: Figure["source"]): Figure => ({ name, source });
export const font = (name: string, source: FontThing): Font => ({ name, source });

const isMade = <T extends object>(source: T | Product): source is Product & { readonly kind: string } =>
  "kind" in source && "path" in source;

export const pictureOf = ({ source }: Texture): Picture => ("kind" in source ? source.description : source);
export const skeletonOf = ({ source }: Figure): SkeletonDescription =>
  "kind" in source ? source.description : source;

function onceEach<Asset extends Texture | Figure | Font>(assets: Iterable<Asset>): Iterable<Asset> {
  const known = new Map<string, Asset>();
  for (const asset of assets) {
    const twin = known.get(asset.name);
    if (twin && twin.source !== asset.source)
      mistake(`Two pictures or figures of a map have the name "${asset.name}".`);
    known.set(asset.name, asset);
  }
  return known.values();
}

/**
 * Pictures larger than this have a palette of their own, because they would spoil the colours of others that shared it.
 */
const LARGE = 500;

/**
 * Returns everything that the map shows, at the paths where the game looks for it. Pictures from other sources are only
 * copied.
 */
export function assetsOf(
  folder: string,
  textures: Iterable<Texture>,
  others: Iterable<Figure | Font>,
): Product[] {
  const products: Product[] = [];
  const pages = new Map<string, { density: number; images: Record<string, Picture> }>();
  for (const { name, source, repeats } of onceEach(textures)) {
    const path = `${folder}/gameData/${name}`;
    if (isMade(source)) products.push(...copied(`${path}.png`, source));
    else if (repeats) products.push(image(`${path}.tex`, source));
    else {
      const { density = 1, width, height, palette = Math.max(width, height) > LARGE ? name : "" } = source;
      const key = [palette, density === 1 ? "" : density].filter((part) => part !== "").join("-");
      const page = pages.get(key) ?? { density, images: {} };
      pages.set(key, page);
      page.images[`gameData/${name}`] = { ...source, untrimmed: true };
    }
  }
  for (const { name, source } of onceEach(others)) {
    const path = `${folder}/gameData/${name}`;
    products.push(...(isMade(source) ? copied(path, source) : [skeleton(path, source)]));
  }
  const packed = [...pages].map(
    ([key, page]): PackagePage => ({ path: `${folder}/package${key && `-${key}`}.png`, ...page }),
  );
  return packed.length > 0 ? [...products, imagePackage(`${folder}/package`, packed)] : products;
}

const copied = (path: string, { path: original }: Product) =>
  path === original ? [] : [copy(path, original)];
