import { Stage } from "../effects/stage.ts";
import { hillCrest } from "../hillCrest.ts";
import { type Animation, skeleton } from "../workshop.ts";
import { itemButton, ON_CARD, used } from "./itemButton.ts";
import { roadCard } from "./roadCard.ts";

// One skeleton for two things: the card that spins on the road, and the player's item button.

/** Half the width of the area that karts and fingers touch. */
const HALF = 132;

const stage = new Stage(
  { ...itemButton.wardrobe, ...roadCard.wardrobe },
  { ...itemButton.acts, ...roadCard.acts },
  { on: "main" },
);

/**
 * The button lies around the skeleton's origin, while the road's card stands on it. So the button's area is moved down.
 */
const onButtonArea = (name: string): Animation => {
  const animation = stage.animations[name];
  const bones = { ...animation?.bones, area: { move: [[0, 0, HALF]] as const } };
  return { ...animation, bones: name === "powerUpPress" ? { ...bones, card: used } : bones };
};

export const powerUp = skeleton("Images/GameObjects/powerUp", {
  bones: {
    clip: {},
    main: {},
    area: {},
    card: { on: "main" },
    ...stage.bones,
    ...Object.fromEntries(Array.from({ length: ON_CARD }, (_, i) => [`actor${i + 1}`, { on: "card" }])),
  },
  slots: [
    hillCrest(stage.last),
    ...stage.slots,
    { name: "boundingbox", bone: "area", box: [-HALF, -2 * HALF, HALF, 0] },
  ],
  animations: {
    ...stage.animations,
    ...Object.fromEntries(Object.keys(itemButton.acts).map((name) => [name, onButtonArea(name)])),
  },
  needs: {
    animations: [
      ...["cardSpin", "blank", "powerUpPress"],
      ...["shield", "oilSpill", "banana", "redSpikeBomb", "fireBall", "dropBomb", "purpleBomb"].flatMap(
        (name) => [`powerupShuffle_${name}`, `powerupShuffle_${name}_idle`],
      ),
    ],
    bones: ["main", "clip"],
    slots: ["mask"],
    boxes: ["boundingbox"],
    events: [7],
  },
});
