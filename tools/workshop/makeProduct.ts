/*
 * Turns one product description into paths with bytes; nothing here writes them to disk. The path
 * is checked first, then the kind chooses a maker, whose pages go through `encodePicture` and
 * whose lists become UTF-8 text. A skeleton takes the longest way: it is compiled, checked, and
 * its pictures are packed on one page for each palette.
 */
import type { Product, SkeletonDescription } from "../../art/workshop.ts";
import { checkSkeleton } from "./checkSkeleton.ts";
import { compileSkeleton } from "./compileSkeleton.ts";
import { encodePicture } from "./encodePicture.ts";
import { makeFont } from "./makeFont.ts";
import { makeFrames } from "./makeFrames.ts";
import { makePackage } from "./makePackage.ts";
import { mistake } from "./mistake.ts";
import { pack } from "./pack.ts";
import { type Painted, paintPicture } from "./paintPicture.ts";
import { writeSkeleton } from "./writeSkeleton.ts";

export interface GameFile {
  readonly path: string;
  readonly bytes: Uint8Array;
}

const text = (path: string, content: string): GameFile => ({
  path,
  bytes: new TextEncoder().encode(content),
});

function makeSkeleton(folder: string, description: SkeletonDescription): GameFile[] {
  const skeleton = compileSkeleton(description);
  checkSkeleton(description, skeleton.file);
  // The entry for pictures without a palette comes first, so they lie on page 0. It stays even
  // without pictures: `pack` then gives a page of 1 x 1.
  const palettes = new Map<string, Map<string, Painted>>([["", new Map()]]);
  for (const [name, painted] of skeleton.regions) {
    const { palette = "" } = painted;
    palettes.set(palette, (palettes.get(palette) ?? new Map()).set(name, painted));
  }
  // A palette "night" gives "skeleton-night.png". Regions name their page by its position in this
  // array, so its order must be that of `atlas.pages`.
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
    ...pages.map(({ file, page }) => ({ path: `${folder}/${file}`, bytes: encodePicture(page) })),
  ];
}

/** Turns what a source exports into the files that the game reads. */
export async function makeProduct(product: Product): Promise<GameFile[]> {
  const { kind, path } = product;
  // Refuses "/a", "a/", "a//b", "a:b" and "a\b", since files are named by adding to this path.
  if (/^\/|\/$|[:\\]|\/\//.test(path))
    mistake(`Path "${path}" must go from folder to folder, without a "/" at its ends.`);
  switch (kind) {
    case "skeleton":
      return makeSkeleton(path, product.description);
    case "image":
      if (!/\.(png|tex)$/.test(path))
        mistake(`Image "${path}" must end in ".png", or in ".tex" if it repeats.`);
      return [{ path, bytes: encodePicture(paintPicture(product.description, path)) }];
    case "font":
    // Both makers give a list and a page, so "ui/digits" becomes "ui/digits.sprites" and
    // "ui/digits.png".
    case "frames": {
      const { list, page } =
        kind === "font" ? makeFont(product.description) : makeFrames(product.description);
      return [text(`${path}.sprites`, list), { path: `${path}.png`, bytes: encodePicture(page) }];
    }
    case "package": {
      // Only the atlas is named after `path`; the other files keep the paths that `makePackage`
      // gave them.
      const { atlas, files } = makePackage(product.description);
      return [text(`${path}.atlas`, JSON.stringify(atlas)), ...files];
    }
    case "file": {
      // Here the description is a function, and it runs only now. It may give text or finished
      // bytes.
      const content = await product.description();
      return [typeof content === "string" ? text(path, content) : { path, bytes: content }];
    }
  }
}
