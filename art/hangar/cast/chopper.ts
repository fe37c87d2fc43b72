/*
 * Describes a plane on the ready-made `bubble` body, whose single fitting is the mast under its
 * rotor.
 */
import { heart } from "../../cast/emblems.ts";
import { bubble } from "../../cast/frontBodies.ts";
import { solid } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [GREEN, RED, STEEL] = ["#9ad62a", "#f5402f", "#cfc8ea"];

/** Round as an apple, with a rotor to match. */
export const chopper: ParkedPlane = {
  number: 13,
  pilot: "pig",
  ride: {
    kart: bubble,
    colours: { body: GREEN, trim: "#fff3da", accent: RED, seat: RED, hub: "#ffd24a" },
    sign: heart,
  },
  rotor: [0, 244, 110],
  // The mast's top ball reaches 240 + 6 = 246, just past the rotor's middle at 244, so move both
  // together.
  equip(scene) {
    solid(
      scene,
      [0, 180, 128],
      STEEL,
      [
        [0, 80, 122, 8],
        [0, 240, 112, 6],
      ],
      -20,
    );
  },
};
