/*
 * Turns products of the workshop into exhibits, the labelled fields that a contact sheet is made
 * of. Pictures are painted when the exhibit is made, but a skeleton is posed only when its exhibit
 * is drawn. Exhibits of one skeleton share a puppet, so each sets its own pose again before
 * drawing. Their bounds are measured beforehand, as the sheet needs the sizes for its layout. A
 * product of the wrong kind is reported as a mistake.
 */
import { basename } from "node:path";
import type { Product, SkeletonThing } from "../../../art/workshop.ts";
import { mistake } from "../mistake.ts";
import { makeFont } from "../pictures/makeFont.ts";
import { type Painted, paintPicture, trim } from "../pictures/paintPicture.ts";
import { compileSkeleton } from "../skeleton/compileSkeleton.ts";
import { type Exhibit, toCanvas } from "./drawSheet.ts";
import { type Bounds, Puppet } from "./Puppet.ts";

/** Shows a picture at its size in the game, with a cross at its anchor. */
function showPicture(label: string, painted: Painted): Exhibit {
  const { density, left, top } = painted;
  const canvas = toCanvas(painted);
  // The density is the number of picture pixels to one unit of the game: 200 pixels at density 2
  // are 100 units wide.
  const [width, height] = [painted.width / density, painted.height / density];
  return {
    label: `${label}  ${Math.round(width)} x ${Math.round(height)}`,
    width,
    height,
    draw(context) {
      context.drawImage(canvas, 0, 0, width, height);
      context.strokeStyle = "#ff00aa";
      // Dividing by the scale keeps the cross one pixel thin, however much the sheet is scaled
      // down.
      context.lineWidth = 1 / context.getTransform().a;
      const arm = 5 * context.lineWidth;
      // `left` and `top` tell where the picture begins, seen from the anchor. With `left` at -40
      // and density 2, the anchor is 20 units from the left edge.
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

/** Returns how far a skeleton reaches over all these moments, its origin included. */
function measure(puppet: Puppet, animation: string | null, times: readonly number[]): Bounds {
  // The puppet has one pose at a time, so each moment is measured right after it is set. The zeros
  // below include the origin, and also keep the result finite when a pose shows nothing and its
  // edges are infinite.
  const all = times.map((time) => {
    puppet.pose(animation, time);
    return puppet.measure();
  });
  return {
    left: Math.min(0, ...all.map(({ left }) => left)),
    top: Math.min(0, ...all.map(({ top }) => top)),
    right: Math.max(0, ...all.map(({ right }) => right)),
    bottom: Math.max(0, ...all.map(({ bottom }) => bottom)),
  };
}

function withRoom({ left, top, right, bottom }: Bounds): Bounds {
  // Four units and 2% of the longer side: bounds of 200 x 100 get 8 units on each side.
  const room = 4 + Math.max(right - left, bottom - top) * 0.02;
  return { left: left - room, top: top - room, right: right + room, bottom: bottom + room };
}

function showPose(
  puppet: Puppet,
  label: string,
  animation: string | null,
  time: number,
  { left, top, right, bottom }: Bounds,
  innards: boolean,
): Exhibit {
  const [width, height] = [right - left, bottom - top];
  return {
    label,
    width,
    height,
    draw(context) {
      context.beginPath();
      context.rect(0, 0, width, height);
      context.clip();
      // Moves the skeleton's origin to its place in the field, so that the bounds' upper left
      // corner meets the field's.
      context.translate(-left, -top);
      context.fillStyle = "#00000030";
      // A line one pixel thin at the height of the origin, as a ground to compare poses against.
      context.fillRect(left, 0, width, 1 / context.getTransform().a);
      puppet.pose(animation, time);
      puppet.draw(context);
      if (innards) puppet.drawInnards(context);
    },
  };
}

/** Shows moments of an animation side by side at one scale, so that jumps and lost volume are easy to see. */
export function exhibitAnimation(product: Product, animation: string, count: number): Exhibit[] {
  if (product.kind !== "skeleton")
    return mistake(`"${product.path}" isn't a skeleton, so it has no animations.`);
  const puppet = new Puppet(compileSkeleton(product.description, true));
  const duration = puppet.durationOf(animation);
  // The end of a loop looks like its start, so it is left out. For one second and 4 moments, a
  // loop gives 0, 0.25, 0.5 and 0.75, while other animations give 0, 0.33, 0.67 and 1. The maximum
  // below avoids 0 / 0 for a single moment.
  const gaps = product.description.animations?.[animation]?.loop ? count : count - 1;
  const times = Array.from({ length: count }, (_, index) => (duration * index) / Math.max(1, gaps));
  // One set of bounds for all moments keeps the origin at the same spot in every field.
  const bounds = withRoom(measure(puppet, animation, times));
  return times.map((time) => showPose(puppet, `${time.toFixed(2)} s`, animation, time, bounds, false));
}

/** Shows single moments of a skeleton's animations at `scale`. */
export function exhibitMoments(
  { description }: SkeletonThing,
  moments: readonly (readonly [animation: string, time: number])[],
  scale: number,
): Exhibit[] {
  const puppet = new Puppet(compileSkeleton(description, true));
  return moments.map(([animation, time]) => {
    // Here each moment gets its own bounds, so the fields can differ in size.
    const bounds = withRoom(measure(puppet, animation, [time]));
    const { label, width, height, draw } = showPose(puppet, animation, animation, time, bounds, false);
    return {
      label,
      width: width * scale,
      height: height * scale,
      draw(context) {
        // The size above is already multiplied, so the drawing has to be scaled by the same factor
        // to fill its field.
        context.scale(scale, scale);
        draw(context);
      },
    };
  });
}

/** Shows all pictures of a product. For a package, only those with `only` in their names. */
export function exhibitPictures(product: Product, only = ""): Exhibit[] {
  switch (product.kind) {
    case "package":
      return product.description
        .flatMap(({ images }) => Object.entries(images))
        .filter(([name]) => name.includes(only))
        .map(([name, picture]) => {
          const painted = paintPicture(picture, name);
          return showPicture(name.replace(/.*\//, ""), picture.untrimmed ? painted : trim(painted, name));
        });
    case "image":
      return [showPicture(basename(product.path), paintPicture(product.description, product.path))];
    case "frames":
      return Object.entries(product.description).map(([name, picture]) =>
        showPicture(name, paintPicture(picture, name)),
      );
    case "skeleton": {
      const skeleton = compileSkeleton(product.description);
      const puppet = new Puppet(skeleton);
      // Without an animation, the pose is the setup pose and the time has no effect. Only this
      // exhibit shows boxes and bones.
      const built = showPose(puppet, "as built", null, 0, withRoom(measure(puppet, null, [0])), true);
      return [built, ...[...skeleton.regions].map(([name, painted]) => showPicture(name, painted))];
    }
    case "font": {
      const { page } = makeFont(product.description);
      // The page of a font gets no offset and density 1, so its cross is at the upper left corner.
      return [showPicture(product.path, { ...page, left: 0, top: 0, density: 1 })];
    }
    case "file":
      return mistake(`"${product.path}" isn't a picture.`);
  }
}
