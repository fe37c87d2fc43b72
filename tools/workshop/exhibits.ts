/*
 * Makes exhibits for the pictures of a product: it paints or compiles the product at once and
 * leaves the drawing to a function that runs later on a given context. Sizes are divided by the
 * density, so pictures of different density appear at game scale.
 */
import type { Product } from "../../art/workshop.ts";
import { compileSkeleton } from "./compileSkeleton.ts";
import { type Exhibit, toCanvas } from "./drawSheet.ts";
import { makeFont } from "./makeFont.ts";
import { mistake } from "./mistake.ts";
import { type Painted, paintPicture } from "./paintPicture.ts";

/** A picture at its size in the game, with a cross on its anchor. */
function showPicture(label: string, painted: Painted): Exhibit {
  const { density, left, top } = painted;
  const canvas = toCanvas(painted);
  const [width, height] = [painted.width / density, painted.height / density];
  return {
    label: `${label}  ${Math.round(width)} x ${Math.round(height)}`,
    width,
    height,
    draw(context) {
      context.drawImage(canvas, 0, 0, width, height);
      context.strokeStyle = "#ff00aa";
      // Divided by the context's scale, the line stays one pixel wide: at scale 4 it is 0.25 units
      // and an arm 1.25.
      context.lineWidth = 1 / context.getTransform().a;
      const arm = 5 * context.lineWidth;
      // The edges are measured from the anchor: a left of -40 at density 2 puts it at x = 20.
      const [x, y] = [-left / density, -top / density];
      context.beginPath();
      context.moveTo(x - arm, y);
      context.lineTo(x + arm, y);
      context.moveTo(x, y - arm);
      context.lineTo(x, y + arm);
      context.stroke();
    },
  };
}

/** All pictures of a thing. */
export function exhibitPictures(product: Product): Exhibit[] {
  switch (product.kind) {
    case "image":
      return [showPicture(product.path, paintPicture(product.description, product.path))];
    case "frames":
      return Object.entries(product.description).map(([name, picture]) =>
        showPicture(name, paintPicture(picture, name)),
      );
    case "skeleton":
      return [...compileSkeleton(product.description).regions].map(([name, painted]) =>
        showPicture(name, painted),
      );
    case "font": {
      const { page } = makeFont(product.description);
      // With these values the page is shown pixel for pixel and the cross sits in its top left
      // corner.
      return [showPicture(product.path, { ...page, left: 0, top: 0, density: 1 })];
    }
    case "file":
      return mistake(`"${product.path}" is no picture.`);
  }
}
