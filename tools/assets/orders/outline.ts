import type { Part, Picture, Product, SkeletonDescription } from "../../../art/workshop.ts";
import type { Painting } from "../makeProduct.ts";

/** What is known about a thing before it is made. */
export interface Outline {
  readonly path: string;
  /** The paths of its files, as far as they can be foreseen. */
  readonly paths: readonly string[];
  /** How many pixels have to be painted. The more there are, the longer it takes. */
  readonly pixels: number;
}

function foreseePaths({ kind, path, description }: Product): string[] {
  if (kind === "skeleton") return [`${path}/skeleton.skel`];
  if (kind === "font" || kind === "frames") return [`${path}.sprites`];
  return kind === "package" ? [`${path}.atlas`, ...description.map((page) => page.path)] : [path];
}

const pictureOf = (part: Part): Picture[] => {
  if ("picture" in part) return [part.picture];
  return "mesh" in part ? [part.mesh.picture] : [];
};

const partsOf = ({ slots }: SkeletonDescription): Part[] =>
  slots.flatMap((slot) => ("parts" in slot ? Object.values(slot.parts) : [slot]));

function listPictures({ kind, description }: Product): Picture[] {
  if (kind === "skeleton") return partsOf(description).flatMap(pictureOf);
  if (kind === "package") return description.flatMap(({ images }) => Object.values(images));
  if (kind === "frames") return Object.values(description);
  return kind === "image" ? [description] : [];
}

const countPixels = ({ width, height, density = 1 }: Picture) => width * height * density ** 2;

export const outline = (product: Product): Outline => ({
  path: product.path,
  paths: foreseePaths(product),
  pixels: [...new Set(listPictures(product))].reduce((sum, picture) => sum + countPixels(picture), 0),
});

export const outlinePainting = (path: string, { path: file, pixels }: Painting): Outline => ({
  path,
  paths: [file],
  pixels: pixels.width * pixels.height,
});
