import { alarm, beetle, crab, drum, jack, kite, piggy, type Toy } from "../army/army.ts";
import { bothSides, fence, MIDDLE, row, swoop, wedge } from "../army/formations.ts";
import {
  type Attack,
  barrel,
  basket,
  customVfx,
  formation,
  group,
  objectSpawner,
  type Place,
  type Things,
  tell,
  trigger,
} from "../mapWorkshop.ts";

// Attacks that arrive in unusual ways: announced, on parachutes, or as a flock of light.

/** A toy that falls fast. A line shows where, four seconds before. */
export const comet: Toy = (place, settings) =>
  kite(place, { spawnAtPlayerX: true, showWarningLine: true, velocityY: 15, velocityLerp: 1, ...settings });

/**
 * A comet falls where the player is. So he has to leave the gap in a fence in time, or wait for the comet before he
 * flies through.
 */
export const comets: Attack = [
  [0.4, fence(440), comet([MIDDLE, 0])],
  [1.2, fence(860), wedge(beetle, 5)],
  // A fence takes half a minute to drift past, so the next wave waits only for these toys.
  [1.4, comet([MIDDLE, 0]), swoop(1, 4)],
];

const chutist: Toy = (place, settings) => jack(place, { spawnWithParachute: true, ...settings });

/** These toys shoot on their way down. */
export const landing: Attack = [
  [0.4, bothSides((x) => chutist([x, 0]))],
  [1.6, chutist([MIDDLE, 0]), swoop(1, 3)],
  [2.4, row(chutist, 3, 300)],
  [2, swoop(-1, 3)],
];

/** A flock of light that grows out of a point and drifts down. Shots can't harm it. */
export const flock = (formationName: string, [x, y]: Place, speedX = 0) =>
  formation([x, y, 9], { formationName, speedX, speedY: 1.5, removeTime: 9, size: 0.3 });

export const starfall: Attack = [
  [0.4, flock("star", [340, 60]), wedge(beetle, 5, 110, 900)],
  [2.4, flock("ring", [940, 60]), wedge(beetle, 5, 110, 380)],
  [2, row(alarm, 2, 300)],
  [2, flock("vee", [MIDDLE, 0]), swoop(1, 4)],
];

/**
 * The farmers roll one barrel after the other into the way. A player who hits a barrel in time beats the toys near it.
 */
const model = barrel([0, 0, 5]);
const barrels = {
  ...objectSpawner([MIDDLE, 0], { objects: model, count: 8, isGlobal: true }),
  companions: [model],
};

export const cellar: Attack = [
  [0.4, barrels, drum([MIDDLE, 0])],
  [2.4, crab([380, 0]), row(beetle, 4, 120, 900)],
  [2.6, crab([900, 0])],
  [2, bothSides((x) => drum([x, 0]))],
];

/** Three toys guard a hidden treasure, which glitters and chimes. It appears when all three are beaten. */
export function treasure(place: Place): Things {
  const hoard = basket([0, 150]);
  const hidden = piggy([0, 0], { visible: false, isImmune: true, velocityY: 0 });
  const glitter = customVfx([0, 0, 7], { animationName: "hoard", damage: 0, soundLooping: true });
  const guards = [
    drum([-170, 20], { parent: hoard }),
    drum([170, 20], { parent: hoard }),
    jack([0, -120], { parent: hoard }),
  ];
  const find = [tell(hidden, "visible", 1), tell(hidden, "isImmune", 0), tell(glitter, "activate", 0)];
  return [
    group(
      place,
      hoard,
      guards,
      hidden,
      glitter,
      trigger([0, 150], [0, 0, 0, 0], find, {
        belongsTo: hoard,
        activationType: "rewardBasket",
        deactivationType: "never",
      }),
    ),
  ];
}
