/*
 * Holds the words of hints as one text per input device and looks them up by scene or booster.
 * TutorialScene passes its name to `findLessonHint` and wraps the result in a HintText, which
 * picks the text for the device in use. Names in square brackets must be ones that
 * `TX4Action.fromString` knows, because `parseParts` drops the others. Everything outside brackets
 * is painted as plain words.
 */
import type { HintWords } from "./HintText.ts";

const forAll = (words: string): HintWords => ({ keyboard: words, pad: words, pointer: words });

/** The hint for a booster. `key` is the one that the scene shows. */
const callBooster = (key: string): HintWords => ({
  keyboard: `Press ${key} to call it`,
  pad: "D-pad to choose, View to call it",
  pointer: "Tap it to call it",
});

/**
 * `[JUMP]` shows the key of SHOOT when JUMP has no key left, so these words stay right after such
 * a change.
 */
export const rideHints = {
  getIn: {
    keyboard: "Hold [UP] over it to get in",
    pad: "Hold the stick up over it to get in",
    pointer: "Tap it to fly there and get in",
  },
  getOut: {
    keyboard: "Hold [DOWN], then [JUMP] to get out",
    pad: "Hold the stick down, then [JUMP] to get out",
    pointer: "Tap it to get out",
  },
} as const satisfies Record<string, HintWords>;

export const surfHint = forAll("Fly onto the board to surf");

/** The boosters that the buttons over a flight start, and what each of them does. */
const boosters = {
  shield: ["Shield", "nothing can hurt you"],
  laser: ["Laser", "one long beam"],
  airstrike: ["Airstrike", "a pelican clears the sky"],
  drone: ["Drones", "two helpers shoot too"],
  magnet: ["Magnet", "all ¤coins fly to you"],
  health: ["Heart", "repairs your plane"],
} as const;

/** The hint for one booster. `key` starts it. */
export function boosterHint(booster: keyof typeof boosters, key: string): HintWords {
  const [name, deed] = boosters[booster];
  // `key` goes in without brackets, so it is painted as a word and not on a button. "laser" with
  // key "2" gives "Laser (2): one long beam" for the keyboard; the other two texts ignore `key`.
  return {
    keyboard: `${name} (${key}): ${deed}`,
    pad: `${name} (D-pad, View): ${deed}`,
    pointer: `${name}: ${deed}`,
  };
}

export const gadgetsHint: HintWords = {
  keyboard: "Press [USE_GADGET] to use a gadget",
  pad: "Press the right stick to use a gadget",
  pointer: "Tap a gadget to use it",
};

/**
 * Also the hint of the scene "gun_switching", so new words here change that scene too.
 */
export const nextGunHint: HintWords = {
  keyboard: "Press [CYCLE_GUNS] for the next gun",
  pad: "Press [CYCLE_GUNS] for the next gun",
  pointer: "Tap the gun's picture for the next gun",
};

export const melonHint: HintWords = {
  keyboard: "Press [THROW] to throw a melon",
  pad: "Press [THROW] to throw a melon",
  pointer: "Tap here to throw a melon",
};

export const sparePlanesHint = forAll("If you crash, a spare life brings a new plane");

export const flyOnHint: HintWords = {
  keyboard: "Press any key to fly on",
  pad: "Press any button to fly on",
  pointer: "Tap to fly on",
};

/** Hints for the small scenes, by name. Scenes that explain themselves have none. */
const hints: Readonly<Record<string, HintWords>> = {
  airStrike: callBooster("4"),
  drone: callBooster("6"),
  explosive: forAll("Fly below a barrel: your darts blow it up"),
  gun_switching: nextGunHint,
  tankEntry: rideHints.getIn,
  tankExit: rideHints.getOut,
};

/**
 * The case of the name counts: "airStrike" is a scene, "airstrike" a booster. On null,
 * TutorialScene paints its figure without words.
 */
export const findLessonHint = (scene: string): HintWords | null => hints[scene] ?? null;
