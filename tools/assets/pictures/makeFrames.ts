/*
 * Paints named pictures, cuts off their empty borders and packs the rest on one page, with a list
 * that keeps the order of the record and each picture's full size.
 */
import type { Picture } from "../../../art/workshop.ts";
import { pack } from "./pack.ts";
import { type Pixels, paintPicture, trim } from "./paintPicture.ts";
import { writeSprites } from "./writeSprites.ts";

export function makeFrames(pictures: Readonly<Record<string, Picture>>): { list: string; page: Pixels } {
  const frames = Object.entries(pictures).map(([name, picture]) => {
    const whole = paintPicture(picture, name);
    return { name, whole, painted: picture.untrimmed ? whole : trim(whole, name) };
  });
  const page = pack(new Map(frames.map(({ name, painted }) => [name, painted])));
  const list = writeSprites(
    frames.flatMap(({ name, whole, painted }) => {
      const place = page.places.get(name);
      if (!place) return [];
      // A square painted from (5, 10) keeps one empty pixel around it, so its offset in the whole
      // is (4, 9).
      const offset = [painted.left - whole.left, painted.top - whole.top] as const;
      return [{ name, place, offset, size: [whole.width, whole.height] }];
    }),
  );
  return { list, page };
}
