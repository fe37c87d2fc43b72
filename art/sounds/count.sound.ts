import { encodeMp3, SAMPLE_RATE } from "../../tools/workshop/encodeMp3.ts";
import { file } from "../workshop.ts";

const SECONDS = 0.42;
const PITCH = 523.25;

/** A lamp of the starting lights goes on: a struck bar with a thump below it. */
function lamp(): Float32Array {
  return Float32Array.from({ length: Math.round(SECONDS * SAMPLE_RATE) }, (_, index) => {
    const time = index / SAMPLE_RATE;
    const phase = 2 * Math.PI * time;
    const bar = Math.sin(phase * PITCH) * Math.exp(-time * 11);
    const strike = Math.sin(phase * PITCH * 3.93) * Math.exp(-time * 45) * 0.35;
    const thump = Math.sin(phase * (70 + 110 * Math.exp(-time * 60))) * Math.exp(-time * 22) * 0.7;
    const attack = Math.min(time / 0.002, 1);
    const end = Math.min((SECONDS - time) / 0.03, 1);
    return 0.42 * (bar + strike + thump) * attack * end;
  });
}

export const count = file("audio/sounds/count.mp3", () => encodeMp3([lamp()]));
