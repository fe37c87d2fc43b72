/*
 * Paints the two keys of the story through one helper, so that both share size and shadow.
 */
import { endShadow } from "../../gui/endShadow.ts";
import { fineImage } from "../../gui/fineImage.ts";
import { labelled } from "../../gui/keys.ts";
import { sprite } from "../../paint/picture.ts";

const key = (name: string, words: string, look: Parameters<typeof labelled>[6]) =>
  fineImage(
    `Images/GUI/story/${name}.png`,
    sprite({ width: 190, height: 96, finish: null }, (brush) => {
      // The key takes 160 by 64 of the picture's 190 by 96, which leaves 15 and 16 units around
      // it.
      labelled(brush, words, 0, 0, 160, 64, look);
      endShadow(brush, 48, 6);
    }),
  );

export const keys = [
  key("next", "NEXT", { icon: "play" }),
  key("skip", "SKIP", { kind: "other", icon: "next" }),
];
