import { SHARP } from "../menus/screen.ts";
import { sprite } from "../paint/picture.ts";
import { type Animation, type Pose, skeleton } from "../workshop.ts";
import { basket, KEY_SIZE, pictureKey, spanner } from "./keys.ts";

const shop = (pressed: number) => keyPicture("SHOP", basket, "choose", pressed);
const tune = (pressed: number) => keyPicture("TUNE", spanner, "other", pressed);

function keyPicture(
  ...[words, icon, kind, pressed]: Parameters<typeof pictureKey> extends [unknown, ...infer Rest]
    ? Rest
    : never
) {
  return sprite({ width: 230, height: 140, density: SHARP, finish: null }, (brush) =>
    pictureKey(brush, words, icon, kind, pressed),
  );
}

const showing = (part: string): Pose => ({ slots: { key: { show: part } } });
const resting = (part: string): Animation => ({ length: 1, loop: true, poses: [[0, showing(part)]] });
/** The game acts when the key has come up again. */
const pushed = (up: string, down: string): Animation => ({
  poses: [
    [0, showing(down), "step"],
    [0.12, showing(up), "step"],
    [0.13, showing(up), "step"],
  ],
});

/** Below the panels: what leads to the shop and to the upgrades. */
export const keys = skeleton("Images/GUI/Buttons", {
  slots: [
    {
      name: "key",
      bone: "root",
      parts: {
        shop: { picture: shop(0) },
        shopDown: { picture: shop(1) },
        tune: { picture: tune(0) },
        tuneDown: { picture: tune(1) },
      },
    },
    {
      name: "boundingbox",
      bone: "root",
      box: [-KEY_SIZE.width / 2, -KEY_SIZE.height / 2, KEY_SIZE.width / 2, KEY_SIZE.height / 2],
    },
  ],
  animations: {
    shop: resting("shop"),
    customize: resting("tune"),
    shopPreassed: pushed("shop", "shopDown"),
    customizePreassed: pushed("tune", "tuneDown"),
  },
  needs: { animations: ["shop", "customize", "shopPreassed", "customizePreassed"] },
});
