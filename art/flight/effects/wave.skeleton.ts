/*
 * Builds a skeleton with one shock wave in three sizes from the shared flight pictures, and adds a
 * bone without settings and a box that it declares as needed.
 */
import { UNIT } from "../../effects/effect.ts";
import { Stage } from "../../effects/stage.ts";
import { skeleton } from "../../workshop.ts";
import { wave } from "./hits.ts";
import { light } from "./light.ts";

/**
 * The size scales the reach: shards fly out to 91, 130 and 195.
 */
const acts = { wave_small: wave(0.7), wave_medium: wave(1), wave_big: wave(1.5) };
const stage = new Stage(light, acts, { unit: UNIT, lights: 1, near: 4 });

/** The shock wave of a boss that stamps its foot. */
export const waves = skeleton("Images/GameObjects/enemies/semiBosses/jumBoss/wave", {
  bones: { ...stage.bones, bloodBone: {} },
  slots: [...stage.slots, { name: "boundingbox", bone: "root", box: [-200, -200, 200, 200] }],
  animations: stage.animations,
  needs: { animations: Object.keys(acts), bones: ["bloodBone"], boxes: ["boundingbox"] },
});
