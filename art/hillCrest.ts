import type { Slot } from "./workshop.ts";

/**
 * Cuts a thing on the road off where a crest hides its foot: the race raises the bone "clip" and shows the mask. It
 * belongs before all other slots; `last` is the last one that it cuts.
 */
export const hillCrest = (last: string): Slot => ({
  name: "mask",
  bone: "clip",
  hidden: true,
  setByCode: true,
  until: last,
  clip: [
    [-2000, -4000],
    [2000, -4000],
    [2000, 0],
    [-2000, 0],
  ],
});
