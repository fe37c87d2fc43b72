import { sprite } from "../../paint/picture.ts";
import { frames } from "../../workshop.ts";
import { BEAM, fireBeam } from "./beam.ts";
import { ours, RIBBON, ribbon, theirs, tile } from "./ribbon.ts";

/** Six frames of running fire. */
export const fire = frames(
  "Images/trails/animated/fireTrail/fireTrail",
  Object.fromEntries(
    [0, 1, 2, 3, 4, 5].map((step) => [
      `fire${step + 1}`,
      sprite(tile(BEAM), (brush) => fireBeam(brush, (step / 6) * BEAM.width)),
    ]),
  ),
);

/** The trails of things that steer themselves. */
export const ribbons = Object.entries({ arms: ours, trail: theirs }).map(([name, look]) =>
  frames(`Images/GameObjects/Trail/${name}`, {
    [`${name}1`]: sprite(tile(RIBBON), (brush) => ribbon(brush, look)),
  }),
);
