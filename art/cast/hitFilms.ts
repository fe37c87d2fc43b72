import { during, hump, wave } from "../effects/moves.ts";
import { clamp, lerp, smooth } from "../paint/maths.ts";
import { type Film, spring } from "./Film.ts";
import { FLYING_PITCH, type KartPose, SKID_TURN } from "./pose.ts";

/** Seconds until a kart that was thrown up is back on the road. */
const DOWN = 0.55;

export function hitFilms(straight: KartPose): Record<string, Film> {
  const dizzy = (seconds: number) => during(seconds, 0, 0.1) * (1 - during(seconds, 0.85, 1));
  return {
    // The tail breaks away to one side, then to the other, and is caught. The driver is flung about a little later.
    skid: {
      length: 1,
      at: (seconds) => {
        const swing = (late: number) =>
          clamp(1.5 * wave(Math.max(0, seconds - late), 1.5), -1, 1) * (1 - smooth(during(seconds, 0.5, 1)));
        const [now, flung] = [swing(0), swing(0.06)];
        return {
          ...straight,
          turn: SKID_TURN * now,
          slide: -24 * flung,
          look: lerp(straight.look, -1.2 * Math.sign(flung), Math.min(1, 2 * Math.abs(flung))),
          tilt: -8 * now,
          lean: -17 * flung,
          hop: 5 * Math.abs(flung),
          ears: 18 * Math.abs(flung),
          sway: -26 * swing(0.12),
          tail: -14 * flung,
          wave: 1.8,
          phase: seconds * 5,
          cheer: seconds > 0.04 && seconds < 0.72,
          smoke: 1.25 * dizzy(seconds),
          dizzy: dizzy(seconds),
        };
      },
    },
    // An explosion throws the kart up and turns it over. It lands flat and bounces, and its driver is dazed.
    hurt: {
      length: 1,
      at: (seconds) => {
        const flight = during(seconds, 0, DOWN);
        const flies = flight < 1;
        const high = hump(flight ** 0.72);
        const since = Math.max(0, seconds - DOWN);
        const rest = flies ? 0 : 1 - during(seconds, DOWN, 1) ** 4;
        const late = rest * spring(since, 5, 3, 0.05);
        const reeling = rest * wave(since, 3.3);
        return {
          ...straight,
          pitch: flies ? FLYING_PITCH : 0,
          lift: 135 * high + 13 * hump(during(since, 0.08, 0.25)),
          tilt: -360 * smooth(during(seconds, 0.03, DOWN - 0.02)) + 6 * reeling,
          height: 1 + 0.2 * hump(during(seconds, 0, 0.2)) - 0.32 * rest * spring(since, 8, 3.4),
          look: flies ? 1.2 : lerp(straight.look, 1.2 * Math.sign(reeling), Math.abs(reeling)),
          lean: 12 * high - 13 * reeling,
          nod: -8 * reeling,
          hop: 4 * high - 10 * late,
          ears: 18 * high + 50 * Math.max(late, late / 2),
          sway: 30 * high + 22 * reeling,
          tail: 30 * high + 24 * reeling,
          wave: 1 + high,
          phase: seconds * 5,
          cheer: flies,
          smoke: 1.2 * hump(during(since, 0, 0.36) ** 0.5) * rest,
          dizzy: dizzy(seconds),
        };
      },
    },
  };
}
