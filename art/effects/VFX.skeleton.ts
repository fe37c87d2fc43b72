import { skeleton } from "../workshop.ts";
import { atKart } from "./atKart.ts";
import { boost } from "./boost.ts";
import { common } from "./common.ts";
import { UNIT } from "./effect.ts";
import { onRoad } from "./onRoad.ts";
import { Stage } from "./stage.ts";
import { words } from "./words.ts";

const shows = [onRoad, atKart, boost, words];
const acts = Object.assign({}, ...shows.map((show) => show.acts));
const wardrobe = Object.assign({}, common, ...shows.map((show) => show.wardrobe));
const stage = new Stage(wardrobe, acts, { unit: UNIT });

/**
 * All effects of the race. Those at a place on the road are drawn at a size that makes the box a quarter of the road's
 * width.
 */
export const effects = skeleton("Images/GameObjects/VFX", {
  bones: stage.bones,
  slots: [...stage.slots, { name: "boundingbox", bone: "root", box: [-220, -220, 220, 0] }],
  animations: stage.animations,
  needs: {
    animations: [
      ...["coinCollected", "randomVFX", "bulletImpact", "landDust", "carCollision"],
      ...["hitTray", "muzzle", "shield", "marker"],
      ...["boostLines_enter", "boostLines_loop", "boostLines_exit", "finalLap"],
      ...["popUp_0", "popUp_1", "popUp_2", "popUp_3", "popUp_4", "popUp_5", "popUp_6"],
    ],
    boxes: ["boundingbox"],
  },
});
