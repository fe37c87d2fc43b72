/*
 * Turns each plane description into a skeleton of its own, through one shared helper. The first
 * plane is exported apart from the rest.
 */
import { skeleton } from "../../workshop.ts";
import { airship } from "./airship.ts";
import { chopper } from "./chopper.ts";
import { dustHopper } from "./dustHopper.ts";
import { flyingCastle } from "./flyingCastle.ts";
import { gladiator } from "./gladiator.ts";
import { lockHead } from "./lockHead.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";
import { parkedFigure } from "./parkedFigure.ts";
import { phantom } from "./phantom.ts";
import { punk } from "./punk.ts";
import { ramzy } from "./ramzy.ts";
import { scarZ } from "./scarZ.ts";
import { starlight } from "./starlight.ts";
import { starPredator } from "./starPredator.ts";
import { sunRazer } from "./sunRazer.ts";

/**
 * The path comes from the plane's own number, not from its position in the list: lockHead has
 * number 2 and becomes P2. The list can be reordered freely, but two planes with the same number
 * would claim the same path.
 */
const parked = (plane: ParkedPlane) =>
  skeleton(`Images/GUI/storeItemAssets/animations/P${plane.number}`, parkedFigure(plane));

/** The plane that every player has. */
export const firstPlane = parked(dustHopper);

/** The other planes. The hangar shows the one that the player has chosen. */
export const planes = [
  lockHead,
  flyingCastle,
  ramzy,
  starPredator,
  scarZ,
  airship,
  punk,
  sunRazer,
  starlight,
  gladiator,
  phantom,
  chopper,
].map(parked);
