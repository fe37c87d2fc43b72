import { FAR_SHADOW } from "../shadow.ts";
import { machine } from "./machine.ts";
import { pelican } from "./pelican.ts";

/** Sways up and down on the air. */
const gliding = {
  length: 1.2,
  way: [
    [0, { y: -3, rotate: -1.5 }],
    [0.3, { y: 0, scaleY: 0.97 }],
    [0.6, { y: 3, rotate: 1.5 }],
    [0.9, { y: 0, scaleY: 0.97 }],
  ],
} as const;

/** The pelican that flies along the upper edge of the screen and drops bombs. */
export const bomber = machine("Images/GameObjects/airstriker", {
  size: [208, 162],
  looks: { pelican },
  hooks: { explosionBone1: [-64, 10] },
  moves: { fly: gliding },
  shadow: FAR_SHADOW,
});

/** The pelican that flies up the whole screen and hits all enemies. It is larger than the other one. */
export const help = machine("Images/GameObjects/AirStrike", {
  size: [354, 275],
  looks: { pelican: (brush) => brush.at(0, 0, 0, 1.7, () => pelican(brush)) },
  moves: { idle: gliding },
  // The game turns this figure to the right, so its shadow is turned back. On the screen it falls like all others.
  shadow: { ...FAR_SHADOW, x: FAR_SHADOW.y, y: -FAR_SHADOW.x },
});
