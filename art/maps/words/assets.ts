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

/** A picture that lies beside the map. */
export interface Texture {
  readonly name: string;
  readonly source: Picture | ImageThing;
  /** It goes on and on in both directions. */
  readonly repeats: boolean;
  /** Room at its edges that doesn't belong to what can be pressed. */
  readonly air?: number;
}

/** An animated figure that lies beside the map. */
export interface Figure {
  readonly name: string;
  readonly source: SkeletonDescription | SkeletonThing;
}

export interface Font {
  readonly name: string;
  readonly source: FontThing;
}

/** A picture of the map's own, or one that another source has made already. */
export const texture = (name: string, source: Texture["source"]): Texture => ({
  name,
  source,
  repeats: false,
});

/** A picture that fits to itself on all sides. Make it 256 or 512 wide and high. */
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

/** Larger pictures would spoil the colours of the others, with which they'd share a palette. */
const LARGE = 500;

/** All that the map shows, in the places where the game looks for it. What is shared is only copied there. */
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
