import { beetle } from "../army/army.ts";
import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { MIDDLE, row } from "../army/formations.ts";
import { journey } from "../journey.ts";
import { powerUp, siege, type Thing } from "../mapWorkshop.ts";
import { stage } from "../stage.ts";
import { comet } from "../survival/surprises.ts";

const land = journey("sea");
/** Leaves a thing out on small devices. Its wave then has one member less. */
const left = (out: Thing): Thing => ({ ...out, lines: { lowEndDevice: "true" } });

/**
 * All kinds of waves, one after the other: toys, a wave that is empty on small devices, a toy that is announced, a
 * boss, and a medal.
 */
export const arrivals = stage("maps/arrivals/arrivals", land, {
  things: siege([0, land.height - 800], {
    box: [400, 400, 880, 700],
    waves: [
      [[0.5, row(beetle, 3)]],
      [[0.5, left(beetle([MIDDLE, 0]))]],
      [[0.5, comet([MIDDLE, 0])]],
      announced(captainClaw(100)),
      [[0.5, powerUp([MIDDLE, 0, 12])]],
      [[0.5, beetle([MIDDLE, 0])]],
    ],
  }),
});
