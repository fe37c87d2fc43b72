/*
 * Turns one product, chosen by its kind, into files with a path and bytes, or into paintings with
 * a path and pixels that still have to be encoded. Skeletons, fonts, frames and packages yield a
 * description as text or bytes beside their pictures, while an image or a plain file yields a
 * single item. Unusable paths end in `mistake`, which throws, so no partial result is returned.
 */
import type { Product, SkeletonDescription } from "../../art/workshop.ts";
import { type GameFile, isForPage } from "./assetFile.ts";
import { mistake } from "./mistake.ts";
import { encodeForPage } from "./pictures/encodePicture.ts";
import { makeFont } from "./pictures/makeFont.ts";
import { makeFrames } from "./pictures/makeFrames.ts";
import { makePackage } from "./pictures/makePackage.ts";
import { pack } from "./pictures/pack.ts";
import { type Painted, type Pixels, paintPicture } from "./pictures/paintPicture.ts";
import { checkSkeleton } from "./skeleton/checkSkeleton.ts";
import { compileSkeleton } from "./skeleton/compileSkeleton.ts";
import { writeSkeleton } from "./skeleton/writeSkeleton.ts";

/** A picture that is painted but not encoded. Encoding takes much longer than painting. */
export interface Painting {
  readonly path: string;
  readonly pixels: Pixels;
}

const text = (path: string, content: string): GameFile => ({
  path,
  bytes: new TextEncoder().encode(content),
});

/**
 * Packs the regions into one page for each palette, then describes all pages in one atlas. A
 * region refers to its page by the position in `pages`, so both lists must keep the same order.
 */
function makeSkeleton(folder: string, description: SkeletonDescription): (GameFile | Painting)[] {
  const skeleton = compileSkeleton(description);
  checkSkeleton(description, skeleton.file);
  // The palette without a name is entered first, so page 0 is "skeleton.png" even if every region
  // names a palette.
  const palettes = new Map<string, Map<string, Painted>>([["", new Map()]]);
  for (const [name, painted] of skeleton.regions) {
    const { palette = "" } = painted;
    palettes.set(palette, (palettes.get(palette) ?? new Map()).set(name, painted));
  }
  // The palette "" gives "skeleton.png", and "red" would give "skeleton-red.png".
  const pages = [...palettes].map(([palette, pictures]) => ({
    file: `skeleton${palette && `-${palette}`}.png`,
    page: pack(pictures),
  }));
  const atlas = {
    pages: pages.map(({ file, page }) => ({ file, w: page.width, h: page.height })),
    regions: pages.flatMap(({ page }, number) =>
      [...page.places].map(([name, { x, y, width, height }]) => ({
        name,
        page: number,
        x,
        y,
        w: width,
        h: height,
      })),
    ),
  };
  return [
    { path: `${folder}/skeleton.skel`, bytes: writeSkeleton(skeleton.file) },
    text(`${folder}/skeleton.atlas`, JSON.stringify(atlas)),
    ...pages.map(({ file, page }) => ({ path: `${folder}/${file}`, pixels: page })),
  ];
}

/**
 * A PNG for the page is encoded at once, and so comes back as a finished file. This case must be
 * tested first, because the next one would accept the same path as a painting.
 */
function makeImage(path: string, pixels: Pixels): GameFile | Painting {
  if (isForPage(path) && path.endsWith(".png")) return { path, bytes: encodeForPage(pixels) };
  if (isForPage(path) || /\.(png|tex)$/.test(path)) return { path, pixels };
  mistake(`Image "${path}" must end in ".png", or in ".tex" if it repeats.`);
}

/**
 * Turns a product of a source into the files that the game reads. Pictures are returned as paintings, without their
 * files.
 */
export async function makeProduct(product: Product): Promise<(GameFile | Painting)[]> {
  const { kind, path } = product;
  // Refuses "/a", "a/", "a//b", "a:b" and "a\b" before anything is painted.
  if (/^\/|\/$|[:\\]|\/\//.test(path))
    mistake(`Path "${path}" must go from folder to folder, without a "/" at its ends.`);
  switch (kind) {
    case "skeleton":
      return makeSkeleton(path, product.description);
    case "image":
      return [makeImage(path, paintPicture(product.description, path))];
    case "font":
    case "frames": {
      const { list, page } =
        kind === "font" ? makeFont(product.description) : makeFrames(product.description);
      // The path has no ending of its own here: "a/b" gives "a/b.sprites" and "a/b.png".
      return [text(`${path}.sprites`, list), { path: `${path}.png`, pixels: page }];
    }
    case "package": {
      const { atlas, pages } = makePackage(product.description);
      return [text(`${path}.atlas`, JSON.stringify(atlas)), ...pages];
    }
    case "file": {
      // The description of a plain file is a function, which may take its time. Text is stored as
      // UTF-8, bytes as they are.
      const content = await product.description();
      return [typeof content === "string" ? text(path, content) : { path, bytes: content }];
    }
  }
}
