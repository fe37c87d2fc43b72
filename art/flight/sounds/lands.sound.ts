import { effect } from "../../sounds/effect.ts";
import { filter, mix, noise, shape } from "../../synth.ts";

const LOOPS = { loops: true } as const;
const SECONDS = 10;

/** The loudness of waves, which rise quickly and run out slowly. `count` of them roll in while the sound lasts. */
const waves = (count: number, start: number) => (time: number) => {
  const turn = 2 * Math.PI * ((count * time) / SECONDS + start);
  return (0.5 + 0.5 * Math.sin(turn + 0.5 * Math.sin(turn))) ** 2;
};

/** The sea, far below the planes. Its two swells have different speeds, so that no rhythm is heard. */
export const surf = effect("audio/flight/land/surf.mp3", { loudness: -30, loops: true }, () => {
  const near = waves(2, 0);
  const far = waves(3, 0.4);
  const roll = filter(noise(SECONDS, 31), "around", 260, LOOPS);
  const foam = filter(noise(SECONDS, 32), "around", (time) => 900 + 500 * near(time), LOOPS);
  const spray = filter(noise(SECONDS, 33), "around", 2400, LOOPS);
  return mix([
    [0, 1, shape(roll, (time) => 0.35 + 0.4 * near(time) + 0.25 * far(time))],
    [0, 0.45, shape(foam, (time) => 0.2 + 0.8 * near(time))],
    [0, 0.12, shape(spray, (time) => 0.1 + 0.9 * far(time))],
  ]);
});
