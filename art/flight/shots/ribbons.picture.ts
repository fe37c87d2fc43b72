import { sprite } from "../../paint/picture.ts";
import { image } from "../../workshop.ts";
import { aimingLine } from "../signals/marks.ts";
import { BEAM, BOLT, beam, beamEnd, lightning } from "./beam.ts";
import { OURS, THEIRS } from "./family.ts";
import { RIBBON, ribbon, ribbons, tile } from "./ribbon.ts";

export const trails = ribbons.map((look, i) =>
  image(
    `Images/trails/t${i + 1}.png`,
    sprite(tile(RIBBON), (brush) => ribbon(brush, look)),
  ),
);

/** The light runs along the beam from frame to frame. */
export const beams = [0, 16, 32, 48].map((shift, i) =>
  image(
    `Images/lasers/animated/laser5/${i}.png`,
    sprite(tile(BEAM), (brush) => beam(brush, OURS, shift)),
  ),
);

/** Several drawings, so that lightning always looks different. */
export const bolts = [3, 8, 14, 21].map((seed, i) =>
  image(
    `Images/lasers/animated/thunder/${i}.png`,
    sprite(tile(BOLT), (brush) => lightning(brush, OURS, seed)),
  ),
);

/** Two flashes of lightning that twist round each other, for shots that jump from toy to toy. */
export const stormBolts = [5, 12, 27].map((seed, i) =>
  image(
    `Images/lasers/animated/storm/${i}.png`,
    sprite(tile(BOLT), (brush) => {
      lightning(brush, OURS, seed);
      lightning(brush, OURS, seed + 40);
    }),
  ),
);

export const warnings = [
  image(
    "Images/lasers/anticipations/laser.png",
    sprite(tile(BEAM), (brush) => beam(brush, THEIRS)),
  ),
  image(
    "Images/lasers/anticipations/laserEnd.png",
    sprite(tile({ width: 36, height: BEAM.height }), (brush) => beamEnd(brush, THEIRS)),
  ),
  image("Images/lasers/anticipations/ray.png", sprite(tile({ width: 64, height: 32 }), aimingLine)),
];
