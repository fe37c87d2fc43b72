import { FLIGHT_LOADING } from "../flightBundles.ts";
import type { LoadingLook } from "./LoadingPicture.ts";

/** The squadron on its way, for all who wait for a flight or for the hangar. */
export const FLIGHT_LOOK: LoadingLook = {
  scene: `${FLIGHT_LOADING}/squadron`,
  rider: `${FLIGHT_LOADING}/rider.png`,
};
