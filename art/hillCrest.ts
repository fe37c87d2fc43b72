import type { Slot } from "./workshop.ts";

/**
 * Cuts off the lower part of a thing on the road when a hill hides it: the race raises the bone "clip" and shows the
 * mask. This slot must come before all others; `last` is the last one that it cuts.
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
