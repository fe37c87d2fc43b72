import { encodeMp3, SAMPLE_RATE } from "../../tools/workshop/encodeMp3.ts";
import { file } from "../workshop.ts";

const SECONDS = 0.12;

/** A wooden tick with a bright little tone above it: heard at every click, so it is short and soft. */
function click(): Float32Array {
  return Float32Array.from({ length: Math.round(SECONDS * SAMPLE_RATE) }, (_, index) => {
    const time = index / SAMPLE_RATE;
    const phase = 2 * Math.PI * time;
    const wood = Math.sin(phase * (420 + 500 * Math.exp(-time * 160))) * Math.exp(-time * 70);
    const tone = Math.sin(phase * 1320) * Math.exp(-time * 38) * 0.35;
    const attack = Math.min(time / 0.001, 1);
    const end = Math.min((SECONDS - time) / 0.01, 1);
    return 0.5 * (wood + tone) * attack * end;
  });
}

export const buttonForward = file("audio/gui/buttonForward.mp3", () => encodeMp3([click()]));
